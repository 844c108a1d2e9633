import { Color, director, Graphics, Node } from '#engine';
import { ColliderType } from './ColliderType';
import type { FCircleCollider } from './FCircleCollider';
import type { FCollider } from './FCollider';
import type { QuadTree } from './QuadTree';

const COLLIDER_COLOR = new Color(255, 0, 0);
const COLLIDER_LINE_WIDTH = 16;

/** Draws the colliders and the quadtree on top of the fight, for debugging. */
export class CollisionDebugRenderer {
  showsColliders = false;
  showsQuadTree = false;
  private graphics: Graphics | null = null;

  constructor(
    private readonly colliders: readonly FCollider[],
    private readonly tree: QuadTree,
  ) {}

  update(): void {
    if (this.showsColliders) this.drawColliders();
    if (this.showsQuadTree) this.drawQuadTree();
    if (!this.showsColliders && !this.showsQuadTree && this.graphics) this.removeGraphics();
  }

  drawColliders(): void {
    const graphics = this.prepareGraphics();
    graphics.lineWidth = COLLIDER_LINE_WIDTH;
    graphics.strokeColor = COLLIDER_COLOR;
    for (const collider of this.colliders) if (collider.isActive) drawColliderOutline(graphics, collider);
  }

  /** Draws the quadtree on top of the colliders, if they are visible. */
  drawQuadTree(): void {
    this.tree.render(this.showsColliders && this.graphics ? this.graphics : this.prepareGraphics());
  }

  private prepareGraphics(): Graphics {
    if (!this.graphics?.isValid) this.graphics = createDebugGraphics();
    this.graphics.clear();
    return this.graphics;
  }

  private removeGraphics(): void {
    if (this.graphics?.isValid) this.graphics.node.destroy();
    this.graphics = null;
  }
}

function createDebugGraphics(): Graphics {
  const node = new Node('FCOLLISION_MANAGER_DEBUG_DRAW');
  node.zIndex = Node.MAX_Z_INDEX;
  director.addPersistentNode(node);
  return node.addComponent(Graphics);
}

function drawColliderOutline(graphics: Graphics, collider: FCollider): void {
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
