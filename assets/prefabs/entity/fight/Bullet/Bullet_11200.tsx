import { ReflexBullet } from '#game/module/fight/Bullet/ReflexBullet';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_11200" colliderSize={[52, 60]}>
    <ReflexBullet />
  </BulletNode>
);
