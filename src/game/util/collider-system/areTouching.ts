/*
 * Decides whether two colliders touch, first by their bounding boxes and then by the test that
 * suits both shapes.
 */
import { ColliderType } from './ColliderType';
import type { FCircleCollider } from './FCircleCollider';
import type { FCollider } from './FCollider';
import { Intersection } from './Intersection';

const { Circle } = ColliderType;

/** Whether two colliders touch, according to their latest shapes. */
export function areTouching(a: FCollider, b: FCollider): boolean {
  if (!Intersection.rectRect(a.aabb, b.aabb)) return false;
  if (a.type === Circle) {
    return b.type === Circle
      ? Intersection.circleCircle(a as FCircleCollider, b as FCircleCollider)
      : Intersection.polygonCircle(b.worldPoints, a as FCircleCollider);
  }
  if (b.type === Circle) return Intersection.polygonCircle(a.worldPoints, b as FCircleCollider);
  // Axis-aligned shapes count as filling their boxes, which have already passed the test above.
  if (a.isAxisAligned && b.isAxisAligned) return true;
  // Separating axes are conclusive only for convex shapes, so one concave polygon requires the
  // general test.
  return a.isConvex && b.isConvex
    ? Intersection.satPolygonPolygon(a.worldPoints, b.worldPoints, a.worldEdge, b.worldEdge)
    : Intersection.polygonPolygon(a.worldPoints, b.worldPoints);
}
