import { MCRole } from '#game/module/ModeChains/game/MCRole';
import { Fighter } from '#kit';

export default (
  <Fighter name="role" group="Role" skeletonScale={1.3}>
    <MCRole />
  </Fighter>
);
