import { MMGMonster } from '#game/module/ModeManGuards/game/MMGMonster';
import { AimLine, Fighter } from '#kit';

export default (
  <Fighter name="monster" group="Monsetr">
    <MMGMonster />
    <AimLine image="img/bullet/sight_red" />
  </Fighter>
);
