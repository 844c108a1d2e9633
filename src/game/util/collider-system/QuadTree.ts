import { Color, type Graphics, Rect } from '#engine';
import type { FCollider } from './FCollider';

const MAX_TREE_DEPTH = 4;
const MAX_COLLIDERS_PER_LEAF = 10;
const DEPTH_COLORS = ['#000000', '#ff0000', '#0000ff', '#ffa500', '#00ff00'].map((hex) => Color.fromHex(hex));

/** Bit masks of quadrants. Their order is upper left, lower left, lower right, upper right. */
const LEFT_QUADRANTS = 0b0011;
const RIGHT_QUADRANTS = 0b1100;
const LOWER_QUADRANTS = 0b0110;
const UPPER_QUADRANTS = 0b1001;

/**
 * Sorts colliders by position. An area with too many colliders is split into four quadrants, but only when a search
 * reaches it. A collider that overlaps several quadrants is stored in each of them. Quadrants and lists are reused in
 * the next pass.
 */
export class QuadTree {
  /** The colliders in an area that isn't split. Only the first `count` entries belong to the current pass. */
  readonly children: FCollider[] = [];
  count = 0;
  /** Bit mask of the groups to which the colliders in this area belong. */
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

  /** Removes all references to colliders, including those of earlier passes, so that they can be garbage-collected. */
  release(): void {
    this.reset(0, 0, 0, 0);
    this.children.length = 0;
    this.quadrants = null;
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
    this.colliderGroupMask |= collider.groupBit;
    if (this.isSplit) this.insertIntoQuadrants(collider);
    else this.children[this.count++] = collider;
  }

  /**
   * Adds a list of colliders to `found` for each leaf that isn't empty. Only colliders in the same list can touch each
   * other.
   */
  getAllNeedTestColliders(found: FCollider[][] = []): FCollider[][] {
    this.forEachOccupiedLeaf(({ children, count }) => found.push(children.slice(0, count)));
    return found;
  }

  /**
   * Calls `visit` for each leaf that isn't empty. `isRelevant` receives the groups in an area as a bit mask. If it returns
   * false, the area is skipped, which also saves the time for splitting it.
   */
  forEachOccupiedLeaf(
    visit: (leaf: QuadTree) => void,
    isRelevant: (colliderGroupMask: number) => boolean = () => true,
  ): void {
    if (!isRelevant(this.colliderGroupMask)) return;
    this.splitIfCrowded();
    if (this.isSplit) for (const quadrant of this.quadrants!) quadrant.forEachOccupiedLeaf(visit, isRelevant);
    else if (this.count > 0) visit(this);
  }

  /**
   * Returns the smallest area that contains the point. Points outside the tree's area belong to the areas at its edge.
   */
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
    this.splitIfCrowded();
    if (this.isSplit) {
      const overlapped = this.getOverlappedQuadrants(collider);
      for (let i = 0; i < 4; i++) if (overlapped & (1 << i)) this.quadrants![i].retrieve(collider, found);
    } else {
      for (let i = 0; i < this.count; i++) found.add(this.children[i]);
    }
    return found;
  }

  render(graphics: Graphics): void {
    this.splitIfCrowded();
    if (this.isSplit) for (const quadrant of this.quadrants!) quadrant.render(graphics);
    const { x, y, width, height } = this.bounds;
    graphics.lineWidth = 8 - this.depth;
    graphics.strokeColor = DEPTH_COLORS[this.depth];
    graphics.rect(x, y, width, height);
    graphics.stroke();
  }

  private splitIfCrowded(): void {
    if (this.count > MAX_COLLIDERS_PER_LEAF && this.depth < MAX_TREE_DEPTH) this.subdivide();
  }

  /** Splits the area into four quadrants and moves its colliders there. */
  subdivide(): void {
    if (this.isSplit) return;
    this.quadrants ??= Array.from({ length: 4 }, () => new QuadTree(this.depth + 1));
    this.isSplit = true;
    const { bounds, middleX, middleY } = this;
    for (let i = 0; i < 4; i++) {
      const x = RIGHT_QUADRANTS & (1 << i) ? middleX : bounds.x;
      const y = UPPER_QUADRANTS & (1 << i) ? middleY : bounds.y;
      this.quadrants[i].reset(x, y, bounds.width / 2, bounds.height / 2);
    }
    for (let i = 0; i < this.count; i++) this.insertIntoQuadrants(this.children[i]);
    this.count = 0;
  }

  private insertIntoQuadrants(collider: FCollider): void {
    const overlapped = this.getOverlappedQuadrants(collider);
    for (let i = 0; i < 4; i++) if (overlapped & (1 << i)) this.quadrants![i].insert(collider);
  }

  /**
   * Returns the quadrants that a collider overlaps, as a bit mask. A collider outside the tree's area belongs to the
   * nearest quadrants. A collider that touches a centre line belongs to the quadrants on both sides.
   */
  private getOverlappedQuadrants({ aabb }: FCollider): number {
    const { x, y, width, height } = aabb;
    const left = x <= this.middleX ? LEFT_QUADRANTS : 0;
    const right = x + width >= this.middleX ? RIGHT_QUADRANTS : 0;
    const lower = y <= this.middleY ? LOWER_QUADRANTS : 0;
    const upper = y + height >= this.middleY ? UPPER_QUADRANTS : 0;
    return (left | right) & (lower | upper);
  }
}
