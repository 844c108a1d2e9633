import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { chutes, Lock, Machine, Mouth, Plank } from '#kit';

const { places, nodes } = chutes({
  factors: [3, 2, 3, 2, 3, 2],
  columns: [-70, 70, 210],
  rows: [60, -30],
  width: 140,
});

/** Locks and a mouth: locks give back what they take, but the best gates may lie behind the mouth. */
export default (
  <Machine
    name="map4"
    ground="img/map/ground04"
    setting={<MPUBMapSetting hand_left_x={-270} hand_right_x={270} changePosNodes={places} />}
  >
    <node name="hand_box" x={-255} y={430} />
    <Lock level="map4" x={-70} y={200} count={8} />
    <Mouth x={70} y={230} num={8} />
    <Lock level="map4" x={210} y={200} count={16} />
    {nodes}
    <Plank from={[375, -110]} to={[-120, -238]} />
  </Machine>
);
