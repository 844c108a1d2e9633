import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Gate, Lock, Machine, Mouth, Plank } from '#kit';

/** A lock and a mouth: who can wait gets it all back, many times over. */
export default (
  <Machine
    name="map4"
    ground="img/map/ground04"
    setting={<MPUBMapSetting MPUBGoodsBullets2GeneraTime={0.6} hand_left_x={-240} hand_right_x={240} />}
  >
    <node name="hand_box" x={-235} y={430} />
    <Lock level="map4" x={-20} y={180} count={12} />
    <Gate factor={4} x={-20} y={40} width={180} />
    <Mouth x={235} y={250} num={12} />
    <Gate factor={3} x={235} y={120} width={130} />
    <Gate factor={3} x={235} y={10} width={130} />
    <Plank from={[375, -110]} to={[-120, -238]} />
  </Machine>
);
