import { director, type Point, Vec2 } from '#engine';
import { mgr } from './current';

const place = new Vec2();

/** The place in the fight beneath a point of the screen, in one shared vector: copy what you keep. */
export function touchToGamePos(screen: Point): Vec2 {
  const { position, cutZoomRatio } = mgr!.gameCamera;
  return place
    .set(screen)
    .subSelf(director.center)
    .mulSelf(1 / cutZoomRatio)
    .addSelf(position);
}
