import { MAOAMapSetting } from '#game/module/ModeAllOutAttack/level/MAOAMapSetting';
import { ArmyBattlefield, Gate, Portal, SoldierSwallowingWall } from '#kit';

/**
 * In this level of All Out Attack, the gates serve both armies. They also multiply enemies that pass through them. The
 * portal lets soldiers bypass the battle.
 */
export default (
  <ArmyBattlefield
    name="map3"
    groundImagePath="img/map/ground09"
    gates={[
      <Gate bulletMultiplier={3} x={-205} y={-360} width={230} />,
      <Gate bulletMultiplier={4} x={205} y={-400} width={230} />,
      <Gate bulletMultiplier={2} x={205} y={-180} width={230} />,
    ]}
    setting={<MAOAMapSetting xAxisRange={[155, 275]} isOtherDouble />}
  >
    <Portal x={-205} y={-160} distanceToExit={240} />
    <SoldierSwallowingWall x={0} y={-300} count={50} width={130} />
  </ArmyBattlefield>
);
