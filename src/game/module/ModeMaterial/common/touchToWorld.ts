import { Camera, type GameTouchEvent, type Vec2 } from '#engine';

/**
 * Converts a touch to a world position, using the camera that renders `node`. By default, `node` is the node that
 * handles the touch.
 */
export function touchToWorld({ current, location }: GameTouchEvent, node = current): Vec2 {
  return Camera.findCameraShowing(node)?.toWorld(location) ?? location;
}
