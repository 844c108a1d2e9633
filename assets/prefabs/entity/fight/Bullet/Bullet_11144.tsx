import { Bullet_RandomMove } from '#game/module/fight/Bullet/Bullet_RandomMove';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_11144" colliderSize={40}>
    <Bullet_RandomMove />
  </BulletNode>
);
