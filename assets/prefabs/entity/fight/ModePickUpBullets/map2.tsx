import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { chutes, Gate, Landing, Machine, Plank, Spring } from '#kit';

const { places, nodes } = chutes({
  factors: [3, 2, 3, 3],
  columns: [25, 115, 205, 295],
  rows: [300],
  width: 90,
});

/** Springs: there is one more gate under the roof, for whatever they throw. */
export default (
  <Machine
    name="map2"
    ground="img/map/ground02"
    setting={<MPUBMapSetting hand_left_x={-300} hand_right_x={330} changePosNodes={places} />}
  >
    <node name="hand_box" x={-295} y={430} />
    {nodes}
    <Plank from={[-45, 340]} to={[-230, 290]} />
    <Landing x={-135} y={150} size={[220, 30]} />
    <Gate factor={3} x={-135} y={90} width={220} />
    <Spring x={205} y={-90} angle={69} power={743} width={84} />
    <Spring x={295} y={-90} angle={64} power={770} width={84} />
    <Plank from={[375, -130]} to={[-120, -238]} />
  </Machine>
);
