import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { AnimatedBulletNode } from '#kit';

/** A bullet with a skeletal animation. It flies straight ahead. */
export default (
  <AnimatedBulletNode name="Bullet_11221" colliderSize={[30, 80]}>
    <Bullet />
  </AnimatedBulletNode>
);
