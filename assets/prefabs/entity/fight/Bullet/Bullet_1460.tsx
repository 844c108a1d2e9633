import { SkeletonBullet } from '#game/module/fight/Bullet/SkeletonBullet';
import { AnimatedBulletNode } from '#kit';

/** An explosion or an attack from above. The bullet is removed when its animation finishes. */
export default (
  <AnimatedBulletNode name="Bullet_1460" colliderSize={100}>
    <SkeletonBullet isBanRotate />
  </AnimatedBulletNode>
);
