import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { BulletNode } from '#kit';

/** A bullet that flies straight ahead. Most bullets use this prefab with a different picture. */
export default (
  <BulletNode name="Bullet_11000" colliderSize={[26, 70]}>
    <Bullet />
  </BulletNode>
);
