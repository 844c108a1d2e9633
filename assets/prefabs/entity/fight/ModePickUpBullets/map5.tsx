import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { BulletSwallowingMouth, createChutes, Gate, Machine, Plank } from '#kit';

/** In this level of Bullet Rain, the player first has to free the weapon, and then needs many bullets. */
export default (
  <Machine
    name="map5"
    groundImagePath="img/map/ground05"
    color="#f07fb0"
    setting={<MPUBMapSetting MPUBGoodsBullets2GravityScale={2.5} hand_left_x={-270} hand_right_x={270} />}
    gates={[
      <Gate bulletMultiplier={7} x={60} y={345} width={80} moveDistance={190} seconds={2.2} />,
      ...createChutes({ gateMultiplier: 2, columns: [-100, 20, 140, 260], y: 80, width: 120 }),
    ]}
  >
    <node name="hand_box" x={-255} y={430} />
    <BulletSwallowingMouth x={-100} y={250} requiredBulletCount={8} weaponTableRowId={1004} />
    <Plank from={[375, -130]} to={[-120, -238]} />
  </Machine>
);
