import { MCBoss } from '#game/module/ModeChains/game/MCBoss';
import { Fighter } from '#kit';

export default (
  <Fighter name="Boss" group="Monsetr">
    <MCBoss />
  </Fighter>
);
