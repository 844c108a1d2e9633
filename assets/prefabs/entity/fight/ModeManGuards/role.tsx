import { MMGRole } from '#game/module/ModeManGuards/game/MMGRole';
import { AimLine, Fighter } from '#kit';

export default (
  <Fighter name="role" group="Role">
    <MMGRole />
    <AimLine image="img/bullet/sight" />
  </Fighter>
);
