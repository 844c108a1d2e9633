import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { Shot } from '#kit';

/** Flies straight: most looks differ only in their picture. */
export default (
  <Shot name="Bullet_11000" reach={[26, 70]}>
    <Bullet />
  </Shot>
);
