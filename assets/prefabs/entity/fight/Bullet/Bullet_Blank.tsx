import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';

/** An invisible bullet, which only causes damage. The visible effect is a separate node. */
export default (
  <node name="Bullet_Blank" group="Bullet">
    <Bullet />
    <FBoxCollider size={[60, 60]} />
  </node>
);
