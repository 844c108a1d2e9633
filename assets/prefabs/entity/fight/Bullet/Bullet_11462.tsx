import { CircleBullet } from '#game/module/fight/Bullet/CircleBullet';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_11462" colliderSize={30}>
    <CircleBullet />
  </BulletNode>
);
