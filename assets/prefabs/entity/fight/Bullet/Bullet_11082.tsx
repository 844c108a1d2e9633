import { ReflexBullet } from '#game/module/fight/Bullet/ReflexBullet';
import { Shot } from '#kit';

/** Spins between the edges of the screen. */
export default (
  <Shot name="Bullet_11082" reach={40}>
    <ReflexBullet isRotate={700} />
  </Shot>
);
