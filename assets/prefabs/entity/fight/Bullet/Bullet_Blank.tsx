import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';

/** Only hurts: what is seen comes from elsewhere. */
export default (
  <node name="Bullet_Blank" group="Bullet">
    <Bullet />
    <FBoxCollider size={[60, 60]} />
  </node>
);
