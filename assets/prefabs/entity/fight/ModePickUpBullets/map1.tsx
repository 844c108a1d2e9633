import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { chutes, Machine, Plank } from '#kit';

const { places, nodes } = chutes({
  factors: [3, 2, 3, 2, 2, 3, 2, 3],
  columns: [-110, 10, 130, 250],
  rows: [230, 80],
  width: 120,
});

/** Gates: anywhere but where the hand begins, bullets multiply. */
export default (
  <Machine
    name="map1"
    ground="img/map/ground01"
    setting={<MPUBMapSetting hand_left_x={-270} hand_right_x={270} changePosNodes={places} />}
  >
    <node name="hand_box" x={-255} y={430} />
    {nodes}
    <Plank from={[375, -110]} to={[-120, -238]} />
  </Machine>
);
