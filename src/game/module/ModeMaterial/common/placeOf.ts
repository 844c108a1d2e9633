import { Camera, type TouchEvent, type Vec2 } from '#engine';

/** Where the finger is, in the world of the node that hears it. */
export function placeOf({ current, location }: TouchEvent): Vec2 {
  return Camera.findCamera(current)?.toWorld(location) ?? location;
}
