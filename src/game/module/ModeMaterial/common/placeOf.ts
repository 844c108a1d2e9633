import { Camera, type TouchEvent, type Vec2 } from '#engine';

/** Where the finger is, in the world of the node, or else of the one that hears it. */
export function placeOf({ current, location }: TouchEvent, node = current): Vec2 {
  return Camera.findCamera(node)?.toWorld(location) ?? location;
}
