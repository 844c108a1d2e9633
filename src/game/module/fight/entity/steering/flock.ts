import { Vec2 } from '#engine';
import type { MoveEntity } from '../MoveEntity';
import { seek } from './motions';

/*
 * How neighbours keep together. Only marked ones count, and never the vehicle itself or whom it is after. Results are
 * shared: use them before the next call.
 */

const force = new Vec2();
const away = new Vec2();

const isNeighbour = (vehicle: MoveEntity, target: MoveEntity | null, other: MoveEntity): boolean =>
  other.ID !== vehicle.ID && other.isTag && other !== target;

/** Toward the middle of the group. */
export function cohesion(
  vehicle: MoveEntity,
  target: MoveEntity | null,
  others: readonly MoveEntity[],
): Vec2 {
  let count = 0;
  force.set(Vec2.ZERO);
  for (const other of others) {
    if (!isNeighbour(vehicle, target, other)) continue;
    force.addSelf(other.position);
    count++;
  }
  return count > 0 ? force.set(seek(vehicle, force.mulSelf(1 / count))).normalizeSelf() : force;
}

/** Away from whoever is too near, the more so the nearer. */
export function separation(
  vehicle: MoveEntity,
  target: MoveEntity | null,
  others: readonly MoveEntity[],
): Vec2 {
  force.set(Vec2.ZERO);
  for (const other of others) {
    if (!isNeighbour(vehicle, target, other)) continue;
    const distance = away.set(vehicle.position).subSelf(other.position).length();
    if (distance > 0) force.addSelf(away.mulSelf(1 / (distance * distance)));
  }
  return force;
}

/** Where the others are heading. */
export function alignment(
  vehicle: MoveEntity,
  target: MoveEntity | null,
  others: readonly MoveEntity[],
): Vec2 {
  let count = 0;
  force.set(Vec2.ZERO);
  for (const other of others) {
    if (!isNeighbour(vehicle, target, other)) continue;
    force.addSelf(other.heading);
    count++;
  }
  return count > 0 ? force.mulSelf(1 / count).subSelf(vehicle.heading) : force;
}
