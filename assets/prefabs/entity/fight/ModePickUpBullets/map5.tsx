import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { chutes, Gate, Machine, Mouth, Plank } from '#kit';

/** A weapon to set free, and then many bullets for it. */
export default (
  <Machine
    name="map5"
    ground="img/map/ground05"
    colour="#f07fb0"
    setting={<MPUBMapSetting MPUBGoodsBullets2GravityScale={2.5} hand_left_x={-270} hand_right_x={270} />}
    gates={[
      <Gate factor={7} x={60} y={345} width={80} sweep={190} seconds={2.2} />,
      ...chutes({ factor: 2, columns: [-100, 20, 140, 260], y: 80, width: 120 }),
    ]}
  >
    <node name="hand_box" x={-255} y={430} />
    <Mouth x={-100} y={250} num={8} weaponOf={1004} />
    <Plank from={[375, -130]} to={[-120, -238]} />
  </Machine>
);
