import { type Node, type Point, Vec2 } from '#engine';
import { type DragonAssetPaths, SegmentedDragon } from './SegmentedDragon';

/** Number of path points between two neighbouring segments. */
const PATH_POINTS_PER_DRAGON_SEGMENT = 5;
const PATH_POINT_SPACING = 10;

/** Converts the corners of a path into evenly spaced points. */
export function resamplePath(corners: readonly Point[]): Vec2[] {
  return corners.slice(1).flatMap((to, i) => {
    const from = new Vec2(corners[i].x, corners[i].y);
    const length = from.distance(to);
    const pointCount = Math.max(1, Math.ceil(length / PATH_POINT_SPACING));
    return Array.from({ length: pointCount }, (_, n) =>
      from.lerp(to, Math.min(1, ((n + 1) * PATH_POINT_SPACING) / length)),
    );
  });
}

/** A dragon that crawls along its path during the battle. */
export class M37_Dragon extends SegmentedDragon {
  private progress = 0;

  constructor(
    parent: Node,
    assetPaths: DragonAssetPaths,
    private readonly path: readonly Point[],
  ) {
    super(parent, assetPaths, 'anger');
  }

  get isAtPathEnd(): boolean {
    return this.progress >= this.path.length;
  }

  /**
   * Moves each part of the dragon to its next path point. If `isSlow` is true, the parts only move half of the
   * distance.
   */
  update(isSlow = false): void {
    this.bodyParts.forEach((part, i) => {
      const pointIndex = Math.min(
        Math.max(this.progress - PATH_POINTS_PER_DRAGON_SEGMENT * i, 0),
        this.path.length - 1,
      );
      let { x, y } = this.path[pointIndex];
      if (isSlow) {
        x = (x + part.x) / 2;
        y = (y + part.y) / 2;
      }
      if (Math.abs(x - part.x) > 0.1) part.scaleX = x > part.x ? 1 : -1;
      part.setPosition(x, y);
    });
    if (!isSlow) this.progress++;
  }
}
