import type { Camera } from './camera';
import { firstPlace } from './drawOrder';
import { log } from './log';
import type { Node } from './node';
import type { Painter } from './painter';
import type { RenderComponent } from './renderComponent';
import { scene } from './scene';

/** Draws everything that the camera shows, in order. */
export function paintCamera(camera: Camera, painter: Painter): void {
  for (let place = firstPlace(scene.root); place; place = place.next) {
    if (!camera.shows(place.group)) continue;
    const { node } = place;
    if (!node) painter.popMask();
    else if (node.renderer) paintOne(node, node.renderer, painter);
  }
}

function paintOne(node: Node, renderer: RenderComponent, painter: Painter): void {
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
