import { TornadoBullet } from '#game/module/fight/Bullet/TornadoBullet';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_11341" colliderSize={60}>
    <TornadoBullet />
  </BulletNode>
);
