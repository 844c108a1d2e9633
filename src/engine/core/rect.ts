/*
 * Holds a rectangle's position and size, and answers geometric queries from their current values.
 */
import { type Point, Vec2 } from './vec2';

/** An axis-aligned rectangle. `x` and `y` are its lower left corner. */
export class Rect {
  x: number;
  y: number;
  width: number;
  height: number;

  constructor(x = 0, y = 0, width = 0, height = 0) {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
  }

  get center(): Vec2 {
    // A new vector on each read, so changing it doesn't move the rectangle.
    return new Vec2(this.x + this.width / 2, this.y + this.height / 2);
  }

  contains(p: Point): boolean {
    // Points on an edge count as inside. A negative width or height contains nothing.
    return p.x >= this.x && p.x <= this.x + this.width && p.y >= this.y && p.y <= this.y + this.height;
  }

  intersects(r: Rect): boolean {
    // Touching is enough: x ranges 0..10 and 10..15 pass, since 10 <= 10 and 15 >= 0.
    return (
      r.x <= this.x + this.width &&
      r.x + r.width >= this.x &&
      r.y <= this.y + this.height &&
      r.y + r.height >= this.y
    );
  }
}
