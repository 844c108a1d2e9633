import { ArcBullet } from '#game/module/fight/Bullet/ArcBullet';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_11002" colliderSize={30}>
    <ArcBullet />
  </BulletNode>
);
