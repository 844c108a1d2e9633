import { Bullet_Arrow } from '#game/module/fight/Bullet/Bullet_Arrow';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_40000" colliderSize={[20, 70]}>
    <Bullet_Arrow />
  </BulletNode>
);
