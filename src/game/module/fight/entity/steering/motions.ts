import { type Point, Vec2 } from '#engine';
import type { MoveEntity } from '../MoveEntity';
import { Deceleration } from './BehaviorType';

/*
 * Steering behaviours that refer to a single point or entity. Each function returns the required change in velocity.
 * The returned vector is shared, so use it before the next call.
 */

const force = new Vec2();
const point = new Vec2();

/** A vehicle has arrived when it is this close to its target point. */
const ARRIVAL_DISTANCE = 0.01;
/**
 * If the dot product of two headings is lower than this, the entities are moving towards each other. They will meet, so
 * no prediction is needed.
 */
const MAX_DOT_PRODUCT_WHEN_HEAD_ON = -0.95;
const EVADE_DISTANCE = 200;
/** Distance between the edge of an obstacle and the hiding position behind it. */
const HIDING_DISTANCE_FROM_OBSTACLE = 30;

export function seek(vehicle: MoveEntity, to: Point): Vec2 {
  force.setVal(to.x - vehicle.node.x, to.y - vehicle.node.y).normalizeSelf();
  return force.mulSelf(vehicle.maxSpeed).subSelf(vehicle.velocity);
}

export function flee(vehicle: MoveEntity, from: Point): Vec2 {
  force.setVal(vehicle.node.x - from.x, vehicle.node.y - from.y).normalizeSelf();
  return force.mulSelf(vehicle.maxSpeed).subSelf(vehicle.velocity);
}

/** Steers to the point and slows down shortly before reaching it. */
export function arrive(vehicle: MoveEntity, to: Point, deceleration: Deceleration): Vec2 {
  const distance = vehicle.position.distance(to);
  if (distance <= ARRIVAL_DISTANCE) return force.set(Vec2.ZERO);
  const speed = Math.min(distance / (0.3 * deceleration), vehicle.maxSpeed);
  force.setVal(to.x - vehicle.node.x, to.y - vehicle.node.y).mulSelf(speed / distance);
  return force.subSelf(vehicle.velocity);
}

/** Predicts where the entity will be by the time the vehicle can reach it. */
function predictFuturePosition(vehicle: MoveEntity, target: MoveEntity): Vec2 {
  const seconds = vehicle.position.distance(target.position) / (vehicle.maxSpeed + target.velocity.length());
  const { x, y } = target.position;
  return point.setVal(x + target.velocity.x * seconds, y + target.velocity.y * seconds);
}

export function pursuit(vehicle: MoveEntity, prey: MoveEntity | null): Vec2 {
  if (!prey) return force.set(Vec2.ZERO);
  const isAhead = point.set(prey.position).subSelf(vehicle.position).dot(vehicle.heading) > 0;
  const isHeadOn = isAhead && vehicle.heading.dot(prey.heading) < MAX_DOT_PRODUCT_WHEN_HEAD_ON;
  return seek(vehicle, isHeadOn ? prey.position : predictFuturePosition(vehicle, prey));
}

/** Keeps the vehicle in a formation, at a fixed offset from the leader. */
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
  const isFar = vehicle.position.distanceSquared(hunter.position) > EVADE_DISTANCE * EVADE_DISTANCE;
  return isFar ? force.set(Vec2.ZERO) : flee(vehicle, predictFuturePosition(vehicle, hunter));
}

/** Returns a position behind the obstacle, as seen from the hunter. */
export function findHidingPosition(obstacle: Point, radius: number, hunter: Point, out = new Vec2()): Vec2 {
  out.setVal(obstacle.x - hunter.x, obstacle.y - hunter.y).normalizeSelf();
  return out.mulSelf(radius + HIDING_DISTANCE_FROM_OBSTACLE).addSelf(obstacle);
}

export function hide(vehicle: MoveEntity, hunter: MoveEntity, obstacles: readonly MoveEntity[]): Vec2 {
  const best = new Vec2();
  const position = new Vec2();
  let shortest = Number.POSITIVE_INFINITY;
  for (const obstacle of obstacles) {
    findHidingPosition(obstacle.position, obstacle.radius, hunter.position, position);
    const distance = vehicle.position.distanceSquared(position);
    if (distance >= shortest) continue;
    shortest = distance;
    best.set(position);
  }
  return obstacles.length > 0 ? arrive(vehicle, best, Deceleration.FAST) : evade(vehicle, hunter);
}
