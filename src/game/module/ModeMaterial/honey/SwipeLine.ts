import { Color, type Node, type Point } from '#engine';

const RADIANS_PER_DEGREE = Math.PI / 180;
const SWIPE_LINE_COLOR = new Color(0, 0, 0, 0x99);
const SWIPE_LINE_OPACITY = 157;

/** Displays a swipe: scissors at both ends, and a line between them. */
export class SwipeLine {
  constructor(
    private readonly first: Node,
    private readonly second: Node,
    private readonly line: Node,
  ) {
    this.hide();
  }

  startAt(at: Point): void {
    this.first.setAttribute({ position: at, active: true });
    this.line.position = at;
  }

  extendLineTo(to: Point): void {
    const { first, second, line } = this;
    const { x, y } = first;
    const angle = 90 - this.rotationTarget(first.position, to);
    const length = Math.hypot(to.x - x, to.y - y);
    line.setAttribute({
      color: SWIPE_LINE_COLOR,
      angle,
      width: length,
      opacity: length > 0 ? SWIPE_LINE_OPACITY : 0,
    });
    first.angle = angle;
    second.setAttribute({ position: to, angle, active: true });
  }

  /** Returns the direction from one position to another, in degrees clockwise from straight up. */
  rotationTarget(from: Point, to: Point): number {
    return 90 - Math.atan2(to.y - from.y, to.x - from.x) / RADIANS_PER_DEGREE;
  }

  hide(): void {
    this.first.active = this.second.active = false;
    this.line.setAttribute({ width: 0, opacity: 0 });
  }
}
