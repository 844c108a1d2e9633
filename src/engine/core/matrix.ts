import { type Point, Vec2 } from './vec2';

/** 2D transform: x' = a·x + c·y + tx, y' = b·x + d·y + ty. */
export class Matrix {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;

  transformPoint(p: Point, out = new Vec2()): Vec2 {
    const { x, y } = p;
    out.x = this.a * x + this.c * y + this.tx;
    out.y = this.b * x + this.d * y + this.ty;
    return out;
  }

  /** Combines two transforms. The result applies `inner` first, then this one. `out` may be one of the two. */
  multiply(inner: Matrix, out = new Matrix()): Matrix {
    const { a, b, c, d, tx, ty } = this;
    const { a: ia, b: ib, c: ic, d: id, tx: ix, ty: iy } = inner;
    out.a = a * ia + c * ib;
    out.b = b * ia + d * ib;
    out.c = a * ic + c * id;
    out.d = b * ic + d * id;
    out.tx = a * ix + c * iy + tx;
    out.ty = b * ix + d * iy + ty;
    return out;
  }

  /** Returns null if the transform can't be inverted, for example because its scale is 0. */
  getInverse(out = new Matrix()): Matrix | null {
    const { a, b, c, d, tx, ty } = this;
    const determinant = a * d - b * c;
    if (determinant === 0 || !Number.isFinite(determinant)) return null;
    out.a = d / determinant;
    out.b = -b / determinant;
    out.c = -c / determinant;
    out.d = a / determinant;
    out.tx = (c * ty - d * tx) / determinant;
    out.ty = (b * tx - a * ty) / determinant;
    return out;
  }
}
