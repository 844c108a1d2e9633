import { LigatureBullet } from '#game/module/fight/Bullet/LigatureBullet';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_11303" reach={44}>
    <LigatureBullet />
  </Shot>
);
