import { Pet } from '#game/module/fight/entity/Pet';
import { Fighter } from '#kit';

export default (
  <Fighter name="Pet" group="Role">
    <Pet />
  </Fighter>
);
