import { MAOAMapSetting } from '#game/module/ModeAllOutAttack/level/MAOAMapSetting';
import { ArmyBattlefield, Gate, SlidingDoor, SoldierSwallowingWall } from '#kit';

/**
 * This level of All Out Attack introduces moving walls. The best gate is behind a sliding door, and the safe route
 * leads past a wall that swallows soldiers.
 */
export default (
  <ArmyBattlefield
    name="map2"
    groundImagePath="img/map/ground02"
    gates={[
      <Gate bulletMultiplier={4} x={-205} y={-240} width={230} />,
      <Gate bulletMultiplier={2} x={-205} y={40} width={230} />,
      <Gate bulletMultiplier={2} x={205} y={-240} width={230} />,
    ]}
    setting={<MAOAMapSetting xAxisRange={[-275, -155]} />}
  >
    <SlidingDoor x={-215} y={-380} count={60} openingDirection={-1} />
    <SoldierSwallowingWall x={150} y={40} count={40} moveDistance={100} seconds={2.5} />
  </ArmyBattlefield>
);
