import { Bullet } from '#game/module/fight/Bullet/Bullet';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';

/** Only hurts: what is seen comes from elsewhere. */
export default (
  <node name="Bullet_Round" group="Bullet">
    <Bullet />
    <FCircleCollider radius={75} />
  </node>
);
