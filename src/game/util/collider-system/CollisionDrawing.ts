import { Color, director, Graphics, Node } from '#engine';
import { ColliderType } from './ColliderType';
import type { FCircleCollider } from './FCircleCollider';
import type { FCollider } from './FCollider';
import type { QuadTree } from './QuadTree';

const RED = new Color(255, 0, 0);
const LINE_WIDTH = 16;

/** Shows a collision world over the fight, for whoever works on it. */
export class CollisionDrawing {
  showsColliders = false;
  showsTree = false;
  private graphics: Graphics | null = null;

  constructor(
    private readonly colliders: readonly FCollider[],
    private readonly tree: QuadTree,
  ) {}

  update(): void {
    if (this.showsColliders) this.drawColliders();
    if (this.showsTree) this.drawQuadTree();
    if (!this.showsColliders && !this.showsTree && this.graphics) this.end();
  }

  drawColliders(): void {
    const graphics = this.begin();
    graphics.lineWidth = LINE_WIDTH;
    graphics.strokeColor = RED;
    for (const collider of this.colliders) if (collider.isActive) outline(graphics, collider);
  }

  /** Over the colliders, where they are shown. */
  drawQuadTree(): void {
    this.tree.render(this.showsColliders && this.graphics ? this.graphics : this.begin());
  }

  private begin(): Graphics {
    if (!this.graphics?.isValid) this.graphics = makeGraphics();
    this.graphics.clear();
    return this.graphics;
  }

  private end(): void {
    if (this.graphics?.isValid) this.graphics.node.destroy();
    this.graphics = null;
  }
}

function makeGraphics(): Graphics {
  const node = new Node('FCOLLISION_MANAGER_DEBUG_DRAW');
  node.zIndex = Node.MAX_ZINDEX;
  director.addPersistRootNode(node);
  return node.addComponent(Graphics);
}

function outline(graphics: Graphics, collider: FCollider): void {
  if (collider.type === ColliderType.Circle) {
    const { worldPosition, worldRadius } = collider as FCircleCollider;
    graphics.circle(worldPosition.x, worldPosition.y, worldRadius);
  } else {
    const { worldPoints } = collider;
    for (const [i, { x, y }] of worldPoints.entries())
      i === 0 ? graphics.moveTo(x, y) : graphics.lineTo(x, y);
    graphics.close();
  }
  graphics.stroke();
}
