import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { Gate, Landing, Machine, Plank, Spring } from '#kit';

/** Springs: the best gate lies under a roof, and only a throw from the far end reaches it. */
export default (
  <Machine
    name="map2"
    ground="img/map/ground02"
    setting={<MPUBMapSetting hand_left_x={-240} hand_right_x={240} />}
  >
    <node name="hand_box" x={-235} y={430} />
    <Plank from={[-10, 350]} to={[-185, 300]} />
    <Landing x={-125} y={150} size={[230, 30]} />
    <Gate factor={5} x={-125} y={90} width={170} />
    <Gate factor={2} x={70} y={220} />
    <Gate factor={2} x={232} y={150} />
    <Spring x={232} y={-90} power={740} width={110} />
    <Plank from={[375, -130]} to={[-120, -238]} />
  </Machine>
);
