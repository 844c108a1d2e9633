import { type Color, type Node, type Point, Skeleton } from '#engine';

/** Shows short effects of one type over the fruits, and reuses their nodes. */
export class EffectPool {
  private readonly freeNodes: Node[] = [];

  constructor(
    private readonly template: Node,
    private readonly layer: Node,
  ) {}

  /** Shows an effect at a world position. */
  show(world: Point, scale: number, color: Color): void {
    const node = this.freeNodes.pop() ?? this.template.copy();
    node.parent = this.layer;
    node.setAttribute({ active: true, worldPosition: world, scale, color });
    const skeleton = node.getComponent(Skeleton)!;
    skeleton.setCompletionListener(() => {
      node.removeFromParent();
      this.freeNodes.push(node);
    });
    skeleton.setAnimation(0, 'animation', false);
  }

  destroyFreeNodes(): void {
    for (const node of this.freeNodes) node.destroy();
  }
}
