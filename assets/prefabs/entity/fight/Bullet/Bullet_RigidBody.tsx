import { Bullet_RigidBody } from '#game/module/duels/Bullet_RigidBody';
import { Shot } from '#kit';
import { PhysicsCircleCollider, RigidBody } from '#physics';

export default (
  <Shot name="Bullet_RigidBody" reach={14}>
    <Bullet_RigidBody />
    <RigidBody type="dynamic" gravityScale={0} fixedRotation bullet hearsContacts />
    <PhysicsCircleCollider radius={14} friction={0} restitution={1} />
  </Shot>
);
