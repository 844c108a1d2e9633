import { ReflexBullet } from '#game/module/fight/Bullet/ReflexBullet';
import { BulletNode } from '#kit';

/** A spinning bullet that bounces off the edges of the screen. */
export default (
  <BulletNode name="Bullet_11082" colliderSize={40}>
    <ReflexBullet isRotate={700} />
  </BulletNode>
);
