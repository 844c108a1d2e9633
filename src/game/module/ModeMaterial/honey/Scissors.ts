import { Color, type Node, type Point } from '#engine';

const DEGREE = Math.PI / 180;
const INK = new Color(0, 0, 0, 0x99);
const LINE_OPACITY = 157;

/** Shows a swipe: scissors at both of its ends, and the line between them. */
export class Scissors {
  constructor(
    private readonly first: Node,
    private readonly second: Node,
    private readonly line: Node,
  ) {
    this.hide();
  }

  begin(at: Point): void {
    this.first.setAttribute({ position: at, active: true });
    this.line.position = at;
  }

  reach(to: Point): void {
    const { first, second, line } = this;
    const { x, y } = first;
    const angle = 90 - this.rotationTarget(first.position, to);
    const length = Math.hypot(to.x - x, to.y - y);
    line.setAttribute({ color: INK, angle, width: length, opacity: length > 0 ? LINE_OPACITY : 0 });
    first.angle = angle;
    second.setAttribute({ position: to, angle, active: true });
  }

  /** Degrees from straight up to the way between two places, clockwise. */
  rotationTarget(from: Point, to: Point): number {
    return 90 - Math.atan2(to.y - from.y, to.x - from.x) / DEGREE;
  }

  hide(): void {
    this.first.active = this.second.active = false;
    this.line.setAttribute({ width: 0, opacity: 0 });
  }
}
