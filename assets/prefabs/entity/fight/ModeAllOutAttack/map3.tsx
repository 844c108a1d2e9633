import { MAOAMapSetting } from '#game/module/ModeAllOutAttack/level/MAOAMapSetting';
import { ArmyField, DeadWall, Gate, Portal } from '#kit';

/** Gates serve both armies: whoever lets the enemy through meets twice as many. The portal leads past the battle. */
export default (
  <ArmyField
    name="map3"
    ground="img/map/ground09"
    gates={[
      <Gate factor={3} x={-205} y={-360} width={230} />,
      <Gate factor={4} x={205} y={-400} width={230} />,
      <Gate factor={2} x={205} y={-180} width={230} />,
    ]}
    setting={<MAOAMapSetting xAxisRange={[155, 275]} isOtherDouble />}
  >
    <Portal x={-205} y={-160} reach={240} />
    <DeadWall x={0} y={-300} count={50} width={130} />
  </ArmyField>
);
