import { SkeletonBullet } from '#game/module/fight/Bullet/SkeletonBullet';
import { SkeletonBulletNode } from '#kit';

/** An explosion or an attack from above, which ends together with its animation. */
export default (
  <SkeletonBulletNode name="Bullet_1460" colliderSize={100}>
    <SkeletonBullet isBanRotate />
  </SkeletonBulletNode>
);
