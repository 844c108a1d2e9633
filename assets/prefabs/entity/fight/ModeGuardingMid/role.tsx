import { MGuardingRole } from '#game/module/ModeGuardingMid/game/MGuardingRole';
import { Fighter } from '#kit';

export default (
  <Fighter name="role" group="Role" skeletonScale={1.3}>
    <MGuardingRole />
  </Fighter>
);
