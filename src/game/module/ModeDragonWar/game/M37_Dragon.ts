import { type Node, type Point, Vec2 } from '#engine';
import { DragonFigure, type DragonLook } from './DragonFigure';

/** Points of the way from one section to the next, and units from point to point. */
const SPACING = 5;
const STRIDE = 10;

/** A way in even strides. */
export function pavedWay(corners: readonly Point[]): Vec2[] {
  return corners.slice(1).flatMap((to, i) => {
    const from = new Vec2(corners[i].x, corners[i].y);
    const length = from.distance(to);
    const strides = Math.max(1, Math.ceil(length / STRIDE));
    return Array.from({ length: strides }, (_, n) => from.lerp(to, Math.min(1, ((n + 1) * STRIDE) / length)));
  });
}

/** A dragon of the battle: it crawls along its way. */
export class M37_Dragon extends DragonFigure {
  private strides = 0;

  constructor(
    parent: Node,
    look: DragonLook,
    private readonly way: readonly Point[],
  ) {
    super(parent, look, 'anger');
  }

  get isAtEnd(): boolean {
    return this.strides >= this.way.length;
  }

  /** Slowly, it only comes nearer to its next place. */
  update(isSlow = false): void {
    this.parts.forEach((part, i) => {
      const at = Math.min(Math.max(this.strides - SPACING * i, 0), this.way.length - 1);
      let { x, y } = this.way[at];
      if (isSlow) {
        x = (x + part.x) / 2;
        y = (y + part.y) / 2;
      }
      if (Math.abs(x - part.x) > 0.1) part.scaleX = x > part.x ? 1 : -1;
      part.setPosition(x, y);
    });
    if (!isSlow) this.strides++;
  }
}
