import { MAOAMapSetting } from '#game/module/ModeAllOutAttack/level/MAOAMapSetting';
import { ArmyField, DeadWall, Gate, SlidingDoor } from '#kit';

/** Walls that move: the best gate lies behind a door, the safe way leads past a hungry wall. */
export default (
  <ArmyField
    name="map2"
    ground="img/map/ground02"
    gates={[
      <Gate factor={4} x={-205} y={-240} width={230} />,
      <Gate factor={2} x={-205} y={40} width={230} />,
      <Gate factor={2} x={205} y={-240} width={230} />,
    ]}
    setting={<MAOAMapSetting xAxisRange={[-275, -155]} />}
  >
    <SlidingDoor x={-215} y={-380} count={60} side={-1} />
    <DeadWall x={150} y={40} count={40} sweep={100} seconds={2.5} />
  </ArmyField>
);
