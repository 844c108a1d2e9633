import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Gate, Lock, Machine, Mouth, Plank } from '#kit';

/** A lock and a mouth: who can wait gets it all back, many times over. */
export default (
  <Machine
    name="map4"
    ground="img/map/ground04"
    setting={<MPUBMapSetting MPUBGoodsBullets2GeneraTime={0.4} hand_left_x={-310} hand_right_x={310} />}
  >
    <node name="hand_box" x={-300} y={430} />
    <Lock level="map4" x={-30} y={180} count={12} />
    <Gate factor={4} x={-30} y={50} width={180} />
    <Mouth x={255} y={250} num={15} />
    <Gate factor={3} x={255} y={120} width={130} />
    <Gate factor={3} x={255} y={20} width={130} />
    <Plank from={[375, -110]} to={[-120, -245]} />
  </Machine>
);
