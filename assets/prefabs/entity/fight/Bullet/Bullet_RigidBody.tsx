import { Bullet_RigidBody } from '#game/module/duels/Bullet_RigidBody';
import { BulletNode } from '#kit';
import { PhysicsCircleCollider, RigidBody } from '#physics';

export default (
  <BulletNode name="Bullet_RigidBody" colliderSize={14}>
    <Bullet_RigidBody />
    <RigidBody type="dynamic" gravityScale={0} fixedRotation bullet listensToContacts />
    <PhysicsCircleCollider radius={14} friction={0} restitution={1} />
  </BulletNode>
);
