import { Color, type Graphics, Rect } from '#engine';
import type { FCollider } from './FCollider';

const MAX_DEPTH = 4;
const MAX_CHILDREN = 10;
/** By depth, for the drawing. */
const COLORS = ['#000000', '#ff0000', '#0000ff', '#ffa500', '#00ff00'].map((hex) => Color.hex(hex));

/** The quarters: upper left, lower left, lower right, upper right. */
const IS_RIGHT = [false, false, true, true];
const IS_UPPER = [true, false, false, true];

/**
 * Sorts colliders by place: a leaf that gets too many hands them to its four quarters, and who reaches into several
 * stands in each. Quarters and lists are kept for the next pass.
 */
export class QuadTree {
  /** Those of a leaf; only the first `count` are of this pass. */
  readonly children: FCollider[] = [];
  count = 0;
  /** A bit for each group that is in the leaf. */
  groups = 0;
  private readonly bounds = new Rect();
  private middleX = 0;
  private middleY = 0;
  private quarters: QuadTree[] | null = null;
  private isSplit = false;

  constructor(private readonly depth = 0) {}

  /** Empties it for the next pass over this area. */
  clear({ x, y, width, height }: Readonly<Rect>): void {
    this.begin(x, y, width, height);
  }

  private begin(x: number, y: number, width: number, height: number): void {
    const { bounds } = this;
    bounds.x = x;
    bounds.y = y;
    bounds.width = width;
    bounds.height = height;
    this.middleX = x + width / 2;
    this.middleY = y + height / 2;
    this.count = 0;
    this.groups = 0;
    this.isSplit = false;
  }

  insert(collider: FCollider): void {
    if (this.isSplit) {
      this.handDown(collider);
      return;
    }
    this.children[this.count++] = collider;
    this.groups |= 1 << collider.node.groupIndex;
    if (this.count > MAX_CHILDREN && this.depth < MAX_DEPTH) this.subdivide();
  }

  /** Adds the colliders of each leaf that has any: only those may touch each other. */
  getAllNeedTestColliders(found: FCollider[][] = []): FCollider[][] {
    this.forEachLeaf(({ children, count }) => found.push(children.slice(0, count)));
    return found;
  }

  forEachLeaf(visit: (leaf: QuadTree) => void): void {
    if (this.isSplit) for (const quarter of this.quarters!) quarter.forEachLeaf(visit);
    else if (this.count > 0) visit(this);
  }

  /** The leaf in which a place lies; those beyond the area belong to the leaves at its edge. */
  leafAt(x: number, y: number): QuadTree {
    let leaf: QuadTree = this;
    while (leaf.isSplit) {
      const isUpper = y >= leaf.middleY;
      leaf = leaf.quarters![x >= leaf.middleX ? (isUpper ? 3 : 2) : isUpper ? 0 : 1];
    }
    return leaf;
  }

  /** Adds everybody in the leaves that the collider reaches into, each once. */
  retrieve(collider: FCollider, found: FCollider[] = []): FCollider[] {
    if (this.isSplit) {
      for (let i = 0; i < 4; i++) if (this.reaches(collider, i)) this.quarters![i].retrieve(collider, found);
    } else {
      for (let i = 0; i < this.count; i++) found.add(this.children[i]);
    }
    return found;
  }

  render(graphics: Graphics): void {
    if (this.isSplit) for (const quarter of this.quarters!) quarter.render(graphics);
    const { x, y, width, height } = this.bounds;
    graphics.lineWidth = 8 - this.depth;
    graphics.strokeColor = COLORS[this.depth];
    graphics.rect(x, y, width, height);
    graphics.stroke();
  }

  /** Hands everybody in this leaf down to its quarters. */
  subdivide(): void {
    if (this.isSplit) return;
    this.quarters ??= IS_RIGHT.map(() => new QuadTree(this.depth + 1));
    this.isSplit = true;
    const { bounds, middleX, middleY } = this;
    for (let i = 0; i < 4; i++) {
      const x = IS_RIGHT[i] ? middleX : bounds.x;
      const y = IS_UPPER[i] ? middleY : bounds.y;
      this.quarters[i].begin(x, y, bounds.width / 2, bounds.height / 2);
    }
    for (let i = 0; i < this.count; i++) this.handDown(this.children[i]);
    this.count = 0;
  }

  private handDown(collider: FCollider): void {
    for (let i = 0; i < 4; i++) if (this.reaches(collider, i)) this.quarters![i].insert(collider);
  }

  /** What lies outside belongs to the quarters on its side, what touches a middle line to both of its sides. */
  private reaches({ aabb }: FCollider, quarter: number): boolean {
    const isBeside = IS_RIGHT[quarter] ? aabb.x + aabb.width >= this.middleX : aabb.x <= this.middleX;
    return isBeside && (IS_UPPER[quarter] ? aabb.y + aabb.height >= this.middleY : aabb.y <= this.middleY);
  }
}
