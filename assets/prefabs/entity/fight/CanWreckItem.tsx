import { Monster } from '#game/module/fight/entity/Monster';
import { Fighter } from '#kit';

export default (
  <Fighter name="CanWreckItem" group="Monsetr">
    <Monster />
  </Fighter>
);
