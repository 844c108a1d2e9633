import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Gate, Machine, Plank } from '#kit';

/** Gates: who stands still in the middle misses them all. */
export default (
  <Machine
    name="map1"
    ground="img/map/ground01"
    setting={<MPUBMapSetting hand_box="hand_box" hand_left_x={-300} hand_right_x={300} />}
  >
    <node name="hand_box" y={450} />
    <Gate factor={2} x={-230} y={260} />
    <Gate factor={3} x={210} y={260} />
    <Gate factor={2} x={230} y={90} />
    <Plank from={[375, -110]} to={[-120, -245]} />
  </Machine>
);
