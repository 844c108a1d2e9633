import type { Camera } from './camera';
import { updateDrawOrder } from './drawOrder';
import { log } from './log';
import type { Node } from './node';
import type { Painter } from './painter';
import type { RenderComponent } from './renderComponent';
import { scene } from './scene';

/** Draws all nodes that the camera shows, in drawing order. */
export function paintCameraView(camera: Camera, painter: Painter): void {
  for (let entry = updateDrawOrder(scene.root); entry; entry = entry.next) {
    if (!camera.showsGroup(entry.group)) continue;
    const { node } = entry;
    if (!node) painter.popMask();
    else if (node.renderer) paintNode(node, node.renderer, painter);
  }
}

function paintNode(node: Node, renderer: RenderComponent, painter: Painter): void {
  const alpha = node.worldAlpha;
  // Transparent nodes aren't drawn, except for masks. Each mask has to begin, because `popMask` will be called for it.
  if (alpha === 0 && !renderer.maskEndMarker) return;
  const special = renderer.materialWithOwnDrawCall;
  if (special) painter.setMaterial(special);
  try {
    renderer.draw(painter, node.worldMatrix, alpha);
  } catch (error) {
    log.report(`${renderer.lifecycle.debugName}, draw`, error);
  }
  if (special) painter.setMaterial(null);
}
