import { Bullet_HitReflex } from '#game/module/fight/Bullet/Bullet_HitReflex';
import { BulletNode } from '#kit';

export default (
  <BulletNode name="Bullet_68000" colliderSize={26}>
    <Bullet_HitReflex />
  </BulletNode>
);
