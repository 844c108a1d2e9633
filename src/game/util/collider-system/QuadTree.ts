import { Color, type Graphics, Rect } from '#engine';
import type { FCollider } from './FCollider';

const MAX_TREE_DEPTH = 4;
const MAX_COLLIDERS_PER_LEAF = 10;
const DEPTH_COLORS = ['#000000', '#ff0000', '#0000ff', '#ffa500', '#00ff00'].map((hex) => Color.fromHex(hex));

/** Whether each quadrant is on the right. The order is upper left, lower left, lower right, upper right. */
const QUADRANT_IS_RIGHT = [false, false, true, true];
const QUADRANT_IS_UPPER = [true, false, false, true];

/**
 * Sorts colliders by position. A leaf with too many colliders is split into four quadrants. A collider that overlaps
 * several quadrants is stored in each of them. Quadrants and lists are reused in the next pass.
 */
export class QuadTree {
  /** The colliders in a leaf. Only the first `count` entries belong to the current pass. */
  readonly children: FCollider[] = [];
  count = 0;
  /** Bit mask of the collision groups in the leaf. */
  colliderGroupMask = 0;
  private readonly bounds = new Rect();
  private middleX = 0;
  private middleY = 0;
  private quadrants: QuadTree[] | null = null;
  private isSplit = false;

  constructor(private readonly depth = 0) {}

  /** Empties the tree and sets the area that it covers. */
  clear({ x, y, width, height }: Readonly<Rect>): void {
    this.reset(x, y, width, height);
  }

  private reset(x: number, y: number, width: number, height: number): void {
    const { bounds } = this;
    bounds.x = x;
    bounds.y = y;
    bounds.width = width;
    bounds.height = height;
    this.middleX = x + width / 2;
    this.middleY = y + height / 2;
    this.count = 0;
    this.colliderGroupMask = 0;
    this.isSplit = false;
  }

  insert(collider: FCollider): void {
    if (this.isSplit) {
      this.insertIntoQuadrants(collider);
      return;
    }
    this.children[this.count++] = collider;
    this.colliderGroupMask |= 1 << collider.node.groupIndex;
    if (this.count > MAX_COLLIDERS_PER_LEAF && this.depth < MAX_TREE_DEPTH) this.subdivide();
  }

  /**
   * Adds a list of colliders to `found` for each leaf that isn't empty. Only colliders in the same list can touch each
   * other.
   */
  getAllNeedTestColliders(found: FCollider[][] = []): FCollider[][] {
    this.forEachOccupiedLeaf(({ children, count }) => found.push(children.slice(0, count)));
    return found;
  }

  forEachOccupiedLeaf(visit: (leaf: QuadTree) => void): void {
    if (this.isSplit) for (const quadrant of this.quadrants!) quadrant.forEachOccupiedLeaf(visit);
    else if (this.count > 0) visit(this);
  }

  /** Returns the leaf that contains the point. Points outside the tree's area belong to the leaves at its edge. */
  getLeafAt(x: number, y: number): QuadTree {
    let leaf: QuadTree = this;
    while (leaf.isSplit) {
      const isUpper = y >= leaf.middleY;
      leaf = leaf.quadrants![x >= leaf.middleX ? (isUpper ? 3 : 2) : isUpper ? 0 : 1];
    }
    return leaf;
  }

  /** Adds all colliders to `found` that share a leaf with this collider, without duplicates. */
  retrieve(collider: FCollider, found: FCollider[] = []): FCollider[] {
    if (this.isSplit) {
      for (let i = 0; i < 4; i++)
        if (this.overlapsQuadrant(collider, i)) this.quadrants![i].retrieve(collider, found);
    } else {
      for (let i = 0; i < this.count; i++) found.add(this.children[i]);
    }
    return found;
  }

  render(graphics: Graphics): void {
    if (this.isSplit) for (const quadrant of this.quadrants!) quadrant.render(graphics);
    const { x, y, width, height } = this.bounds;
    graphics.lineWidth = 8 - this.depth;
    graphics.strokeColor = DEPTH_COLORS[this.depth];
    graphics.rect(x, y, width, height);
    graphics.stroke();
  }

  /** Splits the leaf into four quadrants and moves its colliders there. */
  subdivide(): void {
    if (this.isSplit) return;
    this.quadrants ??= QUADRANT_IS_RIGHT.map(() => new QuadTree(this.depth + 1));
    this.isSplit = true;
    const { bounds, middleX, middleY } = this;
    for (let i = 0; i < 4; i++) {
      const x = QUADRANT_IS_RIGHT[i] ? middleX : bounds.x;
      const y = QUADRANT_IS_UPPER[i] ? middleY : bounds.y;
      this.quadrants[i].reset(x, y, bounds.width / 2, bounds.height / 2);
    }
    for (let i = 0; i < this.count; i++) this.insertIntoQuadrants(this.children[i]);
    this.count = 0;
  }

  private insertIntoQuadrants(collider: FCollider): void {
    for (let i = 0; i < 4; i++) if (this.overlapsQuadrant(collider, i)) this.quadrants![i].insert(collider);
  }

  /**
   * Whether a collider overlaps a quadrant. A collider outside the tree's area belongs to the nearest quadrants. A
   * collider that touches a centre line belongs to the quadrants on both sides.
   */
  private overlapsQuadrant({ aabb }: FCollider, quadrant: number): boolean {
    const isBeside = QUADRANT_IS_RIGHT[quadrant]
      ? aabb.x + aabb.width >= this.middleX
      : aabb.x <= this.middleX;
    return (
      isBeside &&
      (QUADRANT_IS_UPPER[quadrant] ? aabb.y + aabb.height >= this.middleY : aabb.y <= this.middleY)
    );
  }
}
