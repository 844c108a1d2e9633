import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';

/** An invisible, round bullet, which only causes damage. The visible effect is a separate node. */
export default (
  <node name="Bullet_Round" group="Bullet">
    <Bullet />
    <FCircleCollider radius={75} />
  </node>
);
