import { type Point, Size } from '#engine';
import { angleTo } from '#game/module/fight/skill/spread';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import type { BulletBase } from './BulletBase';

const size = new Size();

/** A beam is as long as its node is high; the collider covers it, and more at its end when told so. */
export function stretch({ node, collider }: BulletBase, length: number, beyond = 0): void {
  node.height = length;
  if (!(collider instanceof FBoxCollider)) return;
  collider.size = size.setVal(collider.size.width, length + beyond);
  collider.offset.y = (length + beyond) / 2;
}

/** Puts a beam between two places. */
export function lay(beam: BulletBase, from: Point, to: Point, length: number): void {
  stretch(beam, length);
  beam.node.angle = angleTo(from, to);
  beam.node.setPosition(from.x, from.y);
}
