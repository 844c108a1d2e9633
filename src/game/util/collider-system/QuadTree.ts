import { type Graphics, Rect } from '#engine';
import type { FCollider } from './FCollider';

const MAX_DEPTH = 4;
const MAX_CHILDREN = 10;

/**
 * Sorts colliders by place: a leaf that gets too many hands them to its four quarters, and who reaches into several
 * stands in each. Quarters are kept for the next pass.
 */
export class QuadTree {
  /** Those of a leaf. */
  readonly children: FCollider[] = [];
  /** A bit for each group that is in the leaf. */
  groups = 0;
  readonly bounds = new Rect();
  /** Upper left, lower left, lower right, upper right. */
  private quarters: QuadTree[] | null = null;
  private isSplit = false;

  constructor(private readonly depth = 0) {}

  /** Empties it for the next pass over this area. */
  clear({ x, y, width, height }: Rect): void {
    const { bounds } = this;
    bounds.x = x;
    bounds.y = y;
    bounds.width = width;
    bounds.height = height;
    this.children.length = 0;
    this.groups = 0;
    this.isSplit = false;
  }

  insert(collider: FCollider): void {
    if (this.isSplit) {
      this.handDown(collider);
      return;
    }
    this.children.push(collider);
    this.groups |= 1 << collider.node.groupIndex;
    if (this.children.length > MAX_CHILDREN && this.depth < MAX_DEPTH) this.split();
  }

  /** Adds each leaf that holds anybody, and notes its place on those that it holds. */
  collectLeaves(leaves: QuadTree[]): void {
    if (this.isSplit) {
      for (const quarter of this.quarters!) quarter.collectLeaves(leaves);
      return;
    }
    if (this.children.length === 0) return;
    for (const collider of this.children) collider.cindex.push(leaves.length);
    leaves.push(this);
  }

  render(graphics: Graphics): void {
    if (this.isSplit) for (const quarter of this.quarters!) quarter.render(graphics);
    const { x, y, width, height } = this.bounds;
    graphics.lineWidth = 8 - this.depth;
    graphics.rect(x, y, width, height);
    graphics.stroke();
  }

  private split(): void {
    this.quarters ??= Array.from({ length: 4 }, () => new QuadTree(this.depth + 1));
    this.isSplit = true;
    const { x, y, width, height } = this.bounds;
    quarter.width = width / 2;
    quarter.height = height / 2;
    for (let i = 0; i < 4; i++) {
      quarter.x = i < 2 ? x : x + quarter.width;
      quarter.y = i === 1 || i === 2 ? y : y + quarter.height;
      this.quarters[i].clear(quarter);
    }
    for (const collider of this.children) this.handDown(collider);
    this.children.length = 0;
  }

  /** What lies outside belongs to the quarters on its side, what touches a middle line to both. */
  private handDown(collider: FCollider): void {
    const { x, y, width, height } = collider.aabb;
    const { bounds } = this;
    const middleX = bounds.x + bounds.width / 2;
    const middleY = bounds.y + bounds.height / 2;
    const [upperLeft, lowerLeft, lowerRight, upperRight] = this.quarters!;
    if (x <= middleX) {
      if (y + height >= middleY) upperLeft.insert(collider);
      if (y <= middleY) lowerLeft.insert(collider);
    }
    if (x + width >= middleX) {
      if (y <= middleY) lowerRight.insert(collider);
      if (y + height >= middleY) upperRight.insert(collider);
    }
  }
}

const quarter = new Rect();
