import { MBRMonster } from '#game/module/ModeBulletsRebound/game/MBRMonster';
import { AimLine, Fighter } from '#kit';

export default (
  <Fighter name="monster" group="Monsetr">
    <MBRMonster />
    <AimLine image="img/bullet/sight_red" />
  </Fighter>
);
