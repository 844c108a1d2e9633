import { MGuardingRolePet } from '#game/module/ModeGuardingMid/game/MGuardingRolePet';
import { Fighter } from '#kit';

export default (
  <Fighter name="rolePet" group="Role">
    <MGuardingRolePet />
  </Fighter>
);
