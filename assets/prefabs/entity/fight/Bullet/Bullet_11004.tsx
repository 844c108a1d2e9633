import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import { AnimatedBulletNode } from '#kit';

/** A bullet that remains on the ground for a while after it has landed, such as fire. */
export default (
  <AnimatedBulletNode name="Bullet_11004" colliderSize={90}>
    <BulletBase isBanRotate />
  </AnimatedBulletNode>
);
