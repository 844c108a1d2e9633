/**
 * Provides the 2D maths for positions and directions: `Point` is the minimal shape that operands
 * need, and `Vec2` adds the operations. Methods that change a vector pass their results through
 * `setVal` and return the same object, so calls can be chained. `normalize`, `lerp` and `rotate`
 * run the changing version on a clone, which leaves the original untouched.
 */
export interface Point {
  x: number;
  y: number;
}

/**
 * A mutable 2D vector. Methods such as `add` return a new vector, while `addSelf` and similar methods change this one.
 */
export class Vec2 implements Point {
  /**
   * Shared and frozen: `Readonly` still lets callers use methods such as `addSelf`, but these
   * throw a TypeError here. Clone the constant first to get a vector that can change.
   */
  static readonly ZERO: Readonly<Vec2> = Object.freeze(new Vec2());
  static readonly ONE: Readonly<Vec2> = Object.freeze(new Vec2(1, 1));

  x: number;
  y: number;

  constructor(x = 0, y = 0) {
    this.x = x;
    this.y = y;
  }

  add(v: Point): Vec2 {
    return new Vec2(this.x + v.x, this.y + v.y);
  }

  addSelf(v: Point): this {
    return this.setVal(this.x + v.x, this.y + v.y);
  }

  sub(v: Point): Vec2 {
    return new Vec2(this.x - v.x, this.y - v.y);
  }

  subSelf(v: Point): this {
    return this.setVal(this.x - v.x, this.y - v.y);
  }

  mul(f: number): Vec2 {
    return new Vec2(this.x * f, this.y * f);
  }

  mulSelf(f: number): this {
    return this.setVal(this.x * f, this.y * f);
  }

  normalize(): Vec2 {
    return this.clone().normalizeSelf();
  }

  /** Scales this vector to a length of 1. A zero vector stays unchanged. */
  normalizeSelf(): this {
    const length = this.length();
    return length > 0 ? this.setVal(this.x / length, this.y / length) : this;
  }

  lerp(to: Point, t: number): Vec2 {
    return this.clone().lerpSelf(to, t);
  }

  /**
   * `t` is not clamped: from x = 2 to x = 6, 0.25 gives 3 and 1.5 overshoots to 8.
   */
  lerpSelf(to: Point, t: number): this {
    return this.setVal(this.x + (to.x - this.x) * t, this.y + (to.y - this.y) * t);
  }

  /** Returns this vector rotated counter-clockwise. */
  rotate(radians: number): Vec2 {
    return this.clone().rotateSelf(radians);
  }

  rotateSelf(radians: number): this {
    const cos = Math.cos(radians);
    const sin = Math.sin(radians);
    // Both arguments are computed before `setVal` assigns anything, so the y formula still uses
    // the old x.
    return this.setVal(this.x * cos - this.y * sin, this.x * sin + this.y * cos);
  }

  dot(v: Point): number {
    return this.x * v.x + this.y * v.y;
  }

  /**
   * Positive if `v` lies counter-clockwise from this vector: (1, 0) and (0, 1) give 1, and
   * swapping them gives -1.
   */
  cross(v: Point): number {
    return this.x * v.y - this.y * v.x;
  }

  length(): number {
    return Math.sqrt(this.x * this.x + this.y * this.y);
  }

  lengthSquared(): number {
    return this.x * this.x + this.y * this.y;
  }

  distance(v: Point): number {
    return Math.sqrt(this.distanceSquared(v));
  }

  distanceSquared(v: Point): number {
    const x = this.x - v.x;
    const y = this.y - v.y;
    return x * x + y * y;
  }

  /** Returns the angle from this vector to `v` in radians. Counter-clockwise angles are positive. */
  getSignedAngleTo(v: Point): number {
    // Both arguments scale with the two lengths, so neither vector has to be normalized first.
    return Math.atan2(this.cross(v), this.dot(v));
  }

  equals(v: Point): boolean {
    return this.x === v.x && this.y === v.y;
  }

  clone(): Vec2 {
    return new Vec2(this.x, this.y);
  }

  set(v: Point): this {
    return this.setVal(v.x, v.y);
  }

  setVal(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  setX(x: number): this {
    this.x = x;
    return this;
  }

  setY(y: number): this {
    this.y = y;
    return this;
  }
}
