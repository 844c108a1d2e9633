import { Bullet_FollowTarget } from '#game/module/fight/Bullet/Bullet_FollowTarget';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_11083" colliderSize={[26, 80]}>
    <Bullet_FollowTarget />
  </BulletNode>
);
