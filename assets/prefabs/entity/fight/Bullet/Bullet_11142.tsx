import { BoomerangBullet } from '#game/module/fight/Bullet/BoomerangBullet';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_11142" colliderSize={44}>
    <BoomerangBullet isRotate={1100} />
  </BulletNode>
);
