import { MBRRole } from '#game/module/ModeBulletsRebound/game/MBRRole';
import { AimLine, Fighter } from '#kit';

export default (
  <Fighter name="role" group="Role">
    <MBRRole />
    <AimLine image="img/bullet/sight" />
  </Fighter>
);
