import { director, type Point, Vec2 } from '#engine';
import { mgr } from './currentWorld';

const result = new Vec2();

/** Converts a point on the screen to a position in the fight. The returned vector is reused, so clone it to keep it. */
export function touchToGamePos(screen: Point): Vec2 {
  const { position, cutZoomRatio } = mgr!.gameCamera;
  return result
    .set(screen)
    .subSelf(director.screenCenter)
    .mulSelf(1 / cutZoomRatio)
    .addSelf(position);
}
