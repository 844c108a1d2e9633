/**
 * Rigid bodies, for the game modes that need them. Other code must not import this folder, so that it is only
 * downloaded with these modes. The bodies only move while `director.isPhysicsEnabled` is true.
 */

export type { BodyContact, ContactListener } from './contacts';
export { PhysicsBoxCollider } from './PhysicsBoxCollider';
export { PhysicsCircleCollider } from './PhysicsCircleCollider';
export { PhysicsCollider } from './PhysicsCollider';
export { PhysicsPolygonCollider } from './PhysicsPolygonCollider';
export { RigidBody } from './RigidBody';
export { physicsSimulation } from './simulation';
