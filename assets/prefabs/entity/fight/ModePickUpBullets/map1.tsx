import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Gate, Machine, Plank } from '#kit';

/** Gates: the farther the hand dares to go from the hero, the more comes out. */
export default (
  <Machine
    name="map1"
    ground="img/map/ground01"
    setting={<MPUBMapSetting MPUBGoodsBullets2GeneraTime={0.5} hand_left_x={-310} hand_right_x={310} />}
  >
    <node name="hand_box" x={-300} y={430} />
    <Gate factor={2} x={-130} y={240} />
    <Gate factor={2} x={50} y={240} />
    <Gate factor={2} x={50} y={80} />
    <Gate factor={3} x={250} y={240} />
    <Gate factor={3} x={250} y={80} sweep={70} />
    <Plank from={[375, -110]} to={[-120, -245]} />
  </Machine>
);
