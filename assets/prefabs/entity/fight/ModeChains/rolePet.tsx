import { MCRolePet } from '#game/module/ModeChains/game/MCRolePet';
import { Fighter } from '#kit';

export default (
  <Fighter name="rolePet" group="Role">
    <MCRolePet />
  </Fighter>
);
