import { MPUBGoodsBullet } from '#game/module/ModePickUpBullets/ammo/MPUBGoodsBullet';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { Picture } from '#kit';
import { PhysicsCircleCollider, RigidBody } from '#physics';

export default (
  <node name="MPUBGoodsBullet" group="Goods">
    <MPUBGoodsBullet />
    <RigidBody type="dynamic" gravityScale={2.5} fixedRotation />
    <PhysicsCircleCollider radius={10} friction={0} restitution={0.3} />
    <FCircleCollider radius={10} />
    <Picture image="img/mini/bullet_ball" />
  </node>
);
