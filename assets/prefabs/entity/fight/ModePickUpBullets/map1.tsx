import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Gate, Machine, Plank } from '#kit';

/** Gates: the farther the hand dares to go from the hero, the more comes out. */
export default (
  <Machine
    name="map1"
    ground="img/map/ground01"
    setting={<MPUBMapSetting hand_left_x={-240} hand_right_x={240} />}
  >
    <node name="hand_box" x={-235} y={430} />
    <Gate factor={2} x={-100} y={240} />
    <Gate factor={2} x={60} y={240} />
    <Gate factor={2} x={60} y={80} />
    <Gate factor={3} x={228} y={240} />
    <Gate factor={3} x={228} y={80} sweep={65} />
    <Plank from={[375, -110]} to={[-120, -238]} />
  </Machine>
);
