import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { BulletNode } from '#kit';

/** A bullet that spins while it flies, such as an axe, a star or a ring. */
export default (
  <BulletNode name="Bullet_11080" colliderSize={36}>
    <Bullet isRotate={900} />
  </BulletNode>
);
