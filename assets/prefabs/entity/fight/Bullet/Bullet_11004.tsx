import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import { SkeletonBulletNode } from '#kit';

/** A bullet that stays where it lands for a while, such as fire. */
export default (
  <SkeletonBulletNode name="Bullet_11004" colliderSize={90}>
    <BulletBase isBanRotate />
  </SkeletonBulletNode>
);
