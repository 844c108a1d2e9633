import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { SkeletonBulletNode } from '#kit';

/** A bullet with a skeletal animation. It flies straight ahead. */
export default (
  <SkeletonBulletNode name="Bullet_11221" colliderSize={[30, 80]}>
    <Bullet />
  </SkeletonBulletNode>
);
