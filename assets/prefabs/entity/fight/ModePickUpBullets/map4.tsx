import { MPUBMapSetting } from '#game/module/ModePickUpBullets/level/MPUBMapSetting';
import { BulletSwallowingMouth, createChutes, Gate, LockedChamber, Machine, Plank } from '#kit';

/**
 * This level of Bullet Rain introduces locks and mouths, which block the path below the moving gate. Locks collect
 * bullets and release them later. Mouths swallow bullets forever.
 */
export default (
  <Machine
    name="map4"
    groundImagePath="img/map/ground04"
    color="#5fb86a"
    setting={<MPUBMapSetting hand_left_x={-270} hand_right_x={270} />}
    gates={[
      <Gate bulletMultiplier={7} x={70} y={385} width={90} moveDistance={180} seconds={2.2} />,
      ...createChutes({ gateMultiplier: 2, columns: [-70, 70, 210], y: 20, width: 140 }),
    ]}
  >
    <node name="hand_box" x={-255} y={460} />
    <LockedChamber level="map4" x={-70} y={200} count={6} />
    <BulletSwallowingMouth x={70} y={230} requiredBulletCount={6} />
    <LockedChamber level="map4" x={210} y={200} count={10} />
    <Plank from={[375, -110]} to={[-120, -238]} />
  </Machine>
);
