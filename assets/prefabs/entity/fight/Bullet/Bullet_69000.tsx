import { Bullet_Path } from '#game/module/fight/Bullet/Bullet_Path';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_69000" colliderSize={60}>
    <Bullet_Path isRotate={200} />
  </BulletNode>
);
