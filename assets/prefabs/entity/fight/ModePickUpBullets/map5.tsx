import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Gate, Landing, Machine, Mouth, Plank, Spring } from '#kit';

/** A weapon to set free, and all that the other levels have. */
export default (
  <Machine
    name="map5"
    ground="img/map/ground05"
    setting={
      <MPUBMapSetting
        MPUBGoodsBullets2GeneraTime={0.4}
        MPUBGoodsBullets2GravityScale={2.5}
        hand_left_x={-310}
        hand_right_x={310}
      />
    }
  >
    <node name="hand_box" x={-300} y={430} />
    <Mouth x={-60} y={240} num={16} weaponOf={1004} />
    <Gate factor={2} x={110} y={240} />
    <Gate factor={2} x={110} y={100} sweep={60} />
    <Gate factor={3} x={270} y={170} />
    <Landing x={-110} y={90} size={[230, 30]} />
    <Gate factor={2} x={-110} y={30} width={170} />
    <Spring x={270} y={-95} power={730} width={110} />
    <Plank from={[375, -130]} to={[-120, -245]} />
  </Machine>
);
