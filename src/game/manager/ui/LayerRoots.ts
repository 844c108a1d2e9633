import { director, Node, type Size } from '#engine';
import { MVC } from '#game/framework/MVC';

const { eUILayer } = MVC;

/** The node under which every view stands: one root a layer, each as large as the screen and kept for the whole run. */
export class LayerRoots {
  private readonly root = new Node('_UIRoot');
  private readonly layers = new Map<MVC.eUILayer, Node>();

  constructor() {
    director.scene.addChild(this.root);
    director.addPersistRootNode(this.root);
    this.resetRootPos();
    for (let layer = eUILayer.Scene; layer < eUILayer.Max; layer++) {
      const node = this.addSubCanvas(eUILayer[layer]);
      // Fight scenes are drawn by the fight's camera, everything above them by the screen's.
      if (layer > eUILayer.Scene) node.group = 'UI';
      this.layers.set(layer, node);
    }
  }

  of(layer: MVC.eUILayer): Node {
    return this.layers.get(layer)!;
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
    this.root.position = director.center;
  }

  /** Gives the layers, and the views that fill them, the size of the visible area. */
  resize(): void {
    const { width, height } = director.windowSize;
    for (const layer of this.layers.values()) {
      const before = layer.size.clone();
      for (const view of layer.children) follow(view, before, width, height);
      layer.setContentSize(width, height);
      layer.position = { x: 0, y: 0 };
      layer.angle = 0;
    }
    this.root.setContentSize(width, height);
  }
}

/** A view, its backdrop and its content fill the screen, and so do its pages; smaller parts keep their size. */
function follow(part: Node, before: Size, width: number, height: number): void {
  if (!part.size.equals(before)) return;
  part.setContentSize(width, height);
  for (const child of part.children) follow(child, before, width, height);
}
