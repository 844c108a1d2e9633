import type { Camera } from './camera';
import { getUpdatedDrawOrder } from './drawOrder';
import { log } from './log';
import type { Node } from './node';
import type { Painter } from './painter';
import type { RenderComponent } from './renderComponent';
import { scene } from './scene';

/** Draws all nodes that the camera shows, in drawing order. */
export function paintCameraView(camera: Camera, painter: Painter): void {
  for (let entry = getUpdatedDrawOrder(scene.root); entry; entry = entry.next) {
    if (!camera.showsGroup(entry.group)) continue;
    const { node } = entry;
    if (!node) painter.popMask();
    else if (node.renderer) paintNode(node, node.renderer, painter);
  }
}

function paintNode(node: Node, renderer: RenderComponent, painter: Painter): void {
  const alpha = node.worldAlpha;
  // Transparent nodes aren't drawn, except for masks. Each mask has to begin, because `popMask` will be called for it.
  if (alpha === 0 && !renderer.maskEndEntry) return;
  const special = renderer.materialWithEffects;
  if (special) painter.setMaterial(special);
  try {
    renderer.draw(painter, node.worldMatrix, alpha);
  } catch (error) {
    log.report(`${renderer.engineLifecycle.debugName}, draw`, error);
  }
  if (special) painter.setMaterial(null);
}
