import type { Monster } from './Monster';

/** A target is too close if it is nearer than this fraction of the attack range. */
const MIN_TARGET_DISTANCE_FRACTION = 0.1;

/**
 * Implements `isInAttackRange` for monsters that move up or down the screen. Only the vertical distance to the target
 * matters, and the monster's own radius doesn't count.
 */
export function isInVerticalAttackRange({ steering, node, property }: Monster): -1 | 0 | 1 {
  const target = steering.targetAgent1;
  if (!target) return -1;
  const distance = Math.abs(node.y - target.node.y);
  const range = property!.cut.atkArea + target.radius;
  if (distance > range) return -1;
  return distance < MIN_TARGET_DISTANCE_FRACTION * range ? 1 : 0;
}
