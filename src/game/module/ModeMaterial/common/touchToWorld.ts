import { Camera, type TouchEvent, type Vec2 } from '#engine';

/**
 * Converts a touch to a world position, using the camera that renders `node`. By default, `node` is the node that
 * handles the touch.
 */
export function touchToWorld({ current, location }: TouchEvent, node = current): Vec2 {
  return Camera.findCameraShowing(node)?.toWorld(location) ?? location;
}
