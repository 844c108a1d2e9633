import { type Point, Vec2 } from '#engine';
import type { MoveEntity } from '../MoveEntity';
import { Deceleration } from './BehaviorType';

/*
 * The behaviours that lead to a point or an entity. Each gives the change of velocity that it wants, in one vector that
 * all share: use it before the next call.
 */

const force = new Vec2();
const point = new Vec2();

/** Nearer, it has arrived. */
const ARRIVED = 0.01;
/** Facing each other so well, two meet without anybody looking ahead. */
const HEAD_ON = -0.95;
const FEARED_FROM = 200;
/** How far behind an obstacle it hides. */
const COVER = 30;

export function seek(vehicle: MoveEntity, to: Point): Vec2 {
  force.setVal(to.x - vehicle.node.x, to.y - vehicle.node.y).normalizeSelf();
  return force.mulSelf(vehicle.maxSpeed).subSelf(vehicle.velocity);
}

export function flee(vehicle: MoveEntity, from: Point): Vec2 {
  force.setVal(vehicle.node.x - from.x, vehicle.node.y - from.y).normalizeSelf();
  return force.mulSelf(vehicle.maxSpeed).subSelf(vehicle.velocity);
}

/** Slows down on the last stretch. */
export function arrive(vehicle: MoveEntity, to: Point, deceleration: Deceleration): Vec2 {
  const distance = vehicle.position.distance(to);
  if (distance <= ARRIVED) return force.set(Vec2.ZERO);
  const speed = Math.min(distance / (0.3 * deceleration), vehicle.maxSpeed);
  force.setVal(to.x - vehicle.node.x, to.y - vehicle.node.y).mulSelf(speed / distance);
  return force.subSelf(vehicle.velocity);
}

/** Where an entity will be by the time that the vehicle could reach it. */
function ahead(vehicle: MoveEntity, of: MoveEntity): Vec2 {
  const seconds = vehicle.position.distance(of.position) / (vehicle.maxSpeed + of.velocity.length());
  const { x, y } = of.position;
  return point.setVal(x + of.velocity.x * seconds, y + of.velocity.y * seconds);
}

export function pursuit(vehicle: MoveEntity, prey: MoveEntity | null): Vec2 {
  if (!prey) return force.set(Vec2.ZERO);
  const isAhead = point.set(prey.position).subSelf(vehicle.position).dot(vehicle.heading) > 0;
  const meets = isAhead && vehicle.heading.dot(prey.heading) < HEAD_ON;
  return seek(vehicle, meets ? prey.position : ahead(vehicle, prey));
}

/** Keeps its place in a formation. */
export function offsetPursuit(
  vehicle: MoveEntity,
  leader: MoveEntity | null,
  offset: Vec2,
  deceleration: Deceleration,
): Vec2 {
  if (!leader) return force.set(Vec2.ZERO);
  point.setVal(leader.side.dot(offset), leader.heading.dot(offset)).addSelf(leader.position);
  const seconds = vehicle.position.distance(point) / vehicle.maxSpeed;
  point.setVal(point.x + leader.velocity.x * seconds, point.y + leader.velocity.y * seconds);
  return arrive(vehicle, point, deceleration);
}

export function evade(vehicle: MoveEntity, hunter: MoveEntity): Vec2 {
  const isFar = vehicle.position.distanceSqr(hunter.position) > FEARED_FROM * FEARED_FROM;
  return isFar ? force.set(Vec2.ZERO) : flee(vehicle, ahead(vehicle, hunter));
}

/** The place behind an obstacle, seen from the hunter. */
export function hidingPlace(obstacle: Point, radius: number, hunter: Point, out = new Vec2()): Vec2 {
  out.setVal(obstacle.x - hunter.x, obstacle.y - hunter.y).normalizeSelf();
  return out.mulSelf(radius + COVER).addSelf(obstacle);
}

export function hide(vehicle: MoveEntity, hunter: MoveEntity, obstacles: readonly MoveEntity[]): Vec2 {
  const best = new Vec2();
  const place = new Vec2();
  let least = Number.POSITIVE_INFINITY;
  for (const obstacle of obstacles) {
    hidingPlace(obstacle.position, obstacle.radius, hunter.position, place);
    const distance = vehicle.position.distanceSqr(place);
    if (distance >= least) continue;
    least = distance;
    best.set(place);
  }
  return obstacles.length > 0 ? arrive(vehicle, best, Deceleration.FAST) : evade(vehicle, hunter);
}
