import { MAOAMapSetting } from '#game/module/ModeAllOutAttack/level/MAOAMapSetting';
import { ArmyBattlefield, Gate } from '#kit';

/** The first level of All Out Attack introduces gates. The better gates are on the side where the enemies appear. */
export default (
  <ArmyBattlefield
    name="map1"
    groundImagePath="img/map/ground01"
    gates={[
      <Gate bulletMultiplier={2} x={-215} y={-300} width={200} />,
      <Gate bulletMultiplier={3} x={205} y={-300} width={230} />,
      <Gate bulletMultiplier={2} x={205} y={-60} width={230} />,
    ]}
    setting={<MAOAMapSetting xAxisRange={[155, 275]} />}
  />
);
