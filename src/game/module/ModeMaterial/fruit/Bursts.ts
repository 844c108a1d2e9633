import { type Color, type Node, type Point, Skeleton } from '#engine';

/** Short effects of one kind over the fruits; their nodes are used again. */
export class Bursts {
  private readonly idle: Node[] = [];

  constructor(
    private readonly template: Node,
    private readonly layer: Node,
  ) {}

  /** At a place in the world. */
  show(world: Point, scale: number, color: Color): void {
    const node = this.idle.pop() ?? this.template.copy();
    node.parent = this.layer;
    node.setAttribute({ active: true, worldPosition: world, scale, color });
    const skeleton = node.getComponent(Skeleton)!;
    skeleton.setCompleteListener(() => {
      node.removeFromParent();
      this.idle.push(node);
    });
    skeleton.setAnimation(0, 'animation', false);
  }

  end(): void {
    for (const node of this.idle) node.destroy();
  }
}
