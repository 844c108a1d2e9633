import { MPUBGoodsBullet2 } from '#game/module/ModePickUpBullets/ammo/MPUBGoodsBullet2';
import { FCircleCollider } from '#game/util/collider-system/FCircleCollider';
import { Picture } from '#kit';
import { PhysicsCircleCollider, RigidBody } from '#physics';

/** A bullet in the Bullet Rain machine. It points up. */
export default (
  <node name="MPUBGoodsBullet2" group="Goods">
    <MPUBGoodsBullet2 />
    <RigidBody type="dynamic" fixedRotation />
    <PhysicsCircleCollider radius={10} friction={0} restitution={0.2} />
    <FCircleCollider radius={10} />
    <Picture image="img/fight/img_bullet" size={[18, 30]} />
  </node>
);
