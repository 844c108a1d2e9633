import { MPUBMonster } from '#game/module/ModePickUpBullets/game/MPUBMonster';
import { Fighter } from '#kit';

export default (
  <Fighter name="Monster" group="Monsetr">
    <MPUBMonster />
  </Fighter>
);
