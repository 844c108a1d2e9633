import { type Point, Size } from '#engine';
import { getRotationTowards } from '#game/module/fight/skill/directions';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import type { BulletBase } from './BulletBase';

const tempColliderSize = new Size();

/**
 * Sets the length of a beam, which is the height of its node. The collider covers the beam and extends beyond its end
 * by `extraColliderLength`.
 */
export function setBeamLength({ node, collider }: BulletBase, length: number, extraColliderLength = 0): void {
  node.height = length;
  if (!(collider instanceof FBoxCollider)) return;
  collider.size = tempColliderSize.setVal(collider.size.width, length + extraColliderLength);
  collider.offset.y = (length + extraColliderLength) / 2;
}

/** Places a beam of the given length at `from` and points it at `to`. */
export function placeBeam(beam: BulletBase, from: Point, to: Point, length: number): void {
  setBeamLength(beam, length);
  beam.node.angle = getRotationTowards(from, to);
  beam.node.setPosition(from.x, from.y);
}
