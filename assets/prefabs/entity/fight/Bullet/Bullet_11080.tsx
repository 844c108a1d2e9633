import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { Shot } from '#kit';

/** Spins on its way: axes, stars, rings. */
export default (
  <Shot name="Bullet_11080" reach={36}>
    <Bullet isRotate={900} />
  </Shot>
);
