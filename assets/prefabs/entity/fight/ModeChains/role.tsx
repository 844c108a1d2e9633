import { MCRole } from '#game/module/ModeChains/game/MCRole';
import { Fighter } from '#kit';

export default (
  <Fighter name="role" group="Role" drawn={1.3}>
    <MCRole />
  </Fighter>
);
