/**
 * Rigid bodies, for the modes that need them: nothing else may import this folder, so that it loads with those modes
 * only. They move while `director.hasPhysics` is on.
 */

export type { BodyContact, ContactHearer } from './contacts';
export { PhysicsBoxCollider } from './PhysicsBoxCollider';
export { PhysicsCircleCollider } from './PhysicsCircleCollider';
export { PhysicsCollider } from './PhysicsCollider';
export { PhysicsPolygonCollider } from './PhysicsPolygonCollider';
export { RigidBody } from './RigidBody';
export { type RayHit, simulation } from './simulation';
