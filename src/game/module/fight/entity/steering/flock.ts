import { Vec2 } from '#engine';
import type { MoveEntity } from '../MoveEntity';
import { seek } from './motions';

/*
 * Steering behaviours for groups. They only consider neighbours with `isTag`, but never the vehicle itself or its
 * target. The returned vector is shared, so use it before the next call.
 */

const force = new Vec2();
const tempNeighborOffset = new Vec2();

const isTaggedNeighbor = (vehicle: MoveEntity, target: MoveEntity | null, other: MoveEntity): boolean =>
  other.ID !== vehicle.ID && other.isTag && other !== target;

/** Steers towards the centre of the group. */
export function cohesion(
  vehicle: MoveEntity,
  target: MoveEntity | null,
  others: readonly MoveEntity[],
): Vec2 {
  let count = 0;
  force.set(Vec2.ZERO);
  for (const other of others) {
    if (!isTaggedNeighbor(vehicle, target, other)) continue;
    force.addSelf(other.position);
    count++;
  }
  return count > 0 ? force.set(seek(vehicle, force.mulSelf(1 / count))).normalizeSelf() : force;
}

/** Steers away from neighbours. The nearer they are, the stronger the force. */
export function separation(
  vehicle: MoveEntity,
  target: MoveEntity | null,
  others: readonly MoveEntity[],
): Vec2 {
  force.set(Vec2.ZERO);
  for (const other of others) {
    if (!isTaggedNeighbor(vehicle, target, other)) continue;
    const distance = tempNeighborOffset.set(vehicle.position).subSelf(other.position).length();
    if (distance > 0) force.addSelf(tempNeighborOffset.mulSelf(1 / (distance * distance)));
  }
  return force;
}

/** Steers in the average direction of the neighbours. */
export function alignment(
  vehicle: MoveEntity,
  target: MoveEntity | null,
  others: readonly MoveEntity[],
): Vec2 {
  let count = 0;
  force.set(Vec2.ZERO);
  for (const other of others) {
    if (!isTaggedNeighbor(vehicle, target, other)) continue;
    force.addSelf(other.heading);
    count++;
  }
  return count > 0 ? force.mulSelf(1 / count).subSelf(vehicle.heading) : force;
}
