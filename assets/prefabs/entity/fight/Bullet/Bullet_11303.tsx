import { LigatureBullet } from '#game/module/fight/Bullet/LigatureBullet';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_11303" colliderSize={44}>
    <LigatureBullet />
  </BulletNode>
);
