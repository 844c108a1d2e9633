import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { SkeletonBulletNode } from '#kit';

/** A bullet that flies straight ahead and is displayed by a skeleton. */
export default (
  <SkeletonBulletNode name="Bullet_11221" colliderSize={[30, 80]}>
    <Bullet />
  </SkeletonBulletNode>
);
