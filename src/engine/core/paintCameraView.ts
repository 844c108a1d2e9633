import type { Camera } from './camera';
import { MaskEnd, updateDrawOrder } from './drawOrder';
import { log } from './log';
import type { Node } from './node';
import type { Painter } from './painter';
import type { RenderComponent } from './renderComponent';
import { scene } from './scene';

/** Draws all nodes that the camera shows, in drawing order. */
export function paintCameraView(camera: Camera, painter: Painter): void {
  for (const section of updateDrawOrder(scene.root)) {
    for (const item of section) {
      if (!camera.showsGroup(item.drawnGroupIndex)) continue;
      if (item.renderer) paintNode(item, item.renderer, painter);
      else if (item instanceof MaskEnd) painter.popMask();
    }
  }
}

function paintNode(node: Node, renderer: RenderComponent, painter: Painter): void {
  const alpha = node.worldAlpha;
  // Transparent nodes aren't drawn, except for masks. Each mask has to begin, because `popMask` will be called for it.
  if (alpha === 0 && !renderer.maskEnd) return;
  const special = renderer.materialWithOwnDrawCall;
  if (special) painter.setMaterial(special);
  try {
    renderer.draw(painter, node.worldMatrix, alpha);
  } catch (error) {
    log.report(`${renderer.lifecycle.debugName}, draw`, error);
  }
  if (special) painter.setMaterial(null);
}
