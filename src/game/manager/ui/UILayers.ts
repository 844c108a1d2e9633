import { director, Node, type Size } from '#engine';
import { MVC } from '#game/framework/MVC';

const { eUILayer } = MVC;

/**
 * Contains all views. The root node is never destroyed. It has a child for each layer, and all layers are as large as
 * the screen.
 */
export class UILayers {
  private readonly root = new Node('_UIRoot');
  private readonly layerNodes = new Map<MVC.eUILayer, Node>();

  constructor() {
    director.scene.addChild(this.root);
    director.addPersistentNode(this.root);
    this.resetRootPos();
    for (let layer = eUILayer.Scene; layer < eUILayer.Max; layer++) {
      const node = this.addSubCanvas(eUILayer[layer]);
      // Fight scenes are drawn by the fight camera, all other layers by the UI camera.
      if (layer > eUILayer.Scene) node.group = 'UI';
      this.layerNodes.set(layer, node);
    }
  }

  of(layer: MVC.eUILayer): Node {
    return this.layerNodes.get(layer)!;
  }

  addSubCanvas(name: string): Node {
    const node = new Node(`${name}_Root`);
    const { width, height } = director.windowSize;
    node.setContentSize(width, height);
    node.parent = this.root;
    return node;
  }

  resetRootPos(): void {
    const { width, height } = director.windowSize;
    this.root.setContentSize(width, height);
    this.root.position = director.screenCenter;
  }

  /** Resizes the layers, and the views that fill them, to the visible area. */
  fitToWindow(): void {
    const { width, height } = director.windowSize;
    for (const layer of this.layerNodes.values()) {
      const oldSize = layer.size.clone();
      for (const view of layer.children) resizeFullScreenNodes(view, oldSize, width, height);
      layer.setContentSize(width, height);
      layer.position = { x: 0, y: 0 };
      layer.angle = 0;
    }
    this.root.setContentSize(width, height);
  }
}

/** Resizes a view and those of its children that also fill the screen. Smaller nodes keep their size. */
function resizeFullScreenNodes(part: Node, oldSize: Size, width: number, height: number): void {
  if (!part.size.equals(oldSize)) return;
  part.setContentSize(width, height);
  for (const child of part.children) resizeFullScreenNodes(child, oldSize, width, height);
}
