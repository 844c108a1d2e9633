import type { Camera } from './camera';
import { firstPlace } from './drawOrder';
import { log } from './log';
import type { Painter } from './painter';
import type { RenderComponent } from './renderComponent';

/** Draws everything that the camera shows, in order. */
export function paintCamera(camera: Camera, painter: Painter): void {
  for (let place = firstPlace(); place; place = place.next) {
    if (!camera.shows(place.group)) continue;
    if (place.endsMask) painter.popMask();
    else paintOne(place.renderer, painter);
  }
}

function paintOne(renderer: RenderComponent, painter: Painter): void {
  const { node } = renderer;
  const alpha = node.worldAlpha;
  // A mask is taken off later, so it has to be put on.
  if (alpha === 0 && !renderer.maskEnd) return;
  const special = renderer.specialMaterial;
  if (special) painter.setMaterial(special);
  try {
    renderer.draw(painter, node.worldMatrix, alpha);
  } catch (error) {
    log.report(`${renderer.engineLife.where}, draw`, error);
  }
  if (special) painter.setMaterial(null);
}
