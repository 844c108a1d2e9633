import { ThrowBullet } from '#game/module/fight/Bullet/ThrowBullet';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_9997" colliderSize={40}>
    <ThrowBullet isRotate={420} />
  </BulletNode>
);
