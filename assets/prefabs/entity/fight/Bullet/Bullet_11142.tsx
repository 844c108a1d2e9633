import { BoomerangBullet } from '#game/module/fight/Bullet/BoomerangBullet';
import { Shot } from '#kit';

export default (
  <Shot name="Bullet_11142" reach={44}>
    <BoomerangBullet isRotate={1100} />
  </Shot>
);
