import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';

/** An invisible, elliptical bullet, which only causes damage. The visible effect is a separate node. */
export default (
  <node name="Bullet_Elliptic" group="Bullet">
    <Bullet />
    <FBoxCollider size={[160, 90]} />
  </node>
);
