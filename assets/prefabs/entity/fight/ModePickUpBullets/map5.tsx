import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Gate, Landing, Machine, Mouth, Plank, Spring } from '#kit';

/** A weapon to set free, among all that the other levels have. */
export default (
  <Machine
    name="map5"
    ground="img/map/ground05"
    setting={
      <MPUBMapSetting
        MPUBGoodsBullets2GeneraTime={0.6}
        MPUBGoodsBullets2GravityScale={2.5}
        hand_left_x={-240}
        hand_right_x={240}
      />
    }
  >
    <node name="hand_box" x={-235} y={430} />
    <Mouth x={-70} y={250} num={12} weaponOf={1004} />
    <Gate factor={2} x={80} y={240} />
    <Gate factor={2} x={80} y={110} sweep={60} />
    <Gate factor={2} x={235} y={170} />
    <Landing x={-110} y={80} size={[230, 30]} />
    <Gate factor={2} x={-110} y={20} width={170} />
    <Spring x={235} y={-90} power={730} width={110} />
    <Plank from={[375, -130]} to={[-120, -238]} />
  </Machine>
);
