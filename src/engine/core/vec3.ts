export class Vec3 {
  x: number;
  y: number;
  z: number;

  constructor(x = 0, y = 0, z = 0) {
    this.x = x;
    this.y = y;
    this.z = z;
  }

  clone(): Vec3 {
    return new Vec3(this.x, this.y, this.z);
  }

  equals(v: Vec3): boolean {
    return this.x === v.x && this.y === v.y && this.z === v.z;
  }

  setVal(x: number, y: number, z: number): this {
    this.x = x;
    this.y = y;
    this.z = z;
    return this;
  }
}

/** A 4×4 matrix in column-major order. */
export class Mat4 {
  static readonly IDENTITY: Readonly<Mat4> = Object.freeze(new Mat4());

  readonly m = new Float64Array([1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1]);

  /** Combines two transforms. The result applies `o` first, then this one. */
  multiply(o: Mat4): Mat4 {
    const result = new Mat4();
    for (let column = 0; column < 4; column++) {
      for (let row = 0; row < 4; row++) {
        let sum = 0;
        for (let k = 0; k < 4; k++) sum += this.m[k * 4 + row] * o.m[column * 4 + k];
        result.m[column * 4 + row] = sum;
      }
    }
    return result;
  }

  /** Returns null if the matrix can't be inverted. */
  getInverse(): Mat4 | null {
    const left = Float64Array.from(this.m);
    const result = new Mat4();
    const right = result.m;
    for (let pivot = 0; pivot < 4; pivot++) {
      let best = pivot;
      for (let c = pivot + 1; c < 4; c++) {
        if (Math.abs(left[c * 4 + pivot]) > Math.abs(left[best * 4 + pivot])) best = c;
      }
      const divisor = left[best * 4 + pivot];
      if (divisor === 0) return null;
      for (let row = 0; row < 4; row++) {
        for (const m of [left, right]) {
          const held = m[pivot * 4 + row];
          m[pivot * 4 + row] = m[best * 4 + row] / divisor;
          if (best !== pivot) m[best * 4 + row] = held;
        }
      }
      for (let c = 0; c < 4; c++) {
        const factor = left[c * 4 + pivot];
        if (c === pivot || factor === 0) continue;
        for (let row = 0; row < 4; row++) {
          left[c * 4 + row] -= factor * left[pivot * 4 + row];
          right[c * 4 + row] -= factor * right[pivot * 4 + row];
        }
      }
    }
    return result;
  }

  transform(v: Vec3): Vec3 {
    const { m } = this;
    const w = m[3] * v.x + m[7] * v.y + m[11] * v.z + m[15] || 1;
    return new Vec3(
      (m[0] * v.x + m[4] * v.y + m[8] * v.z + m[12]) / w,
      (m[1] * v.x + m[5] * v.y + m[9] * v.z + m[13]) / w,
      (m[2] * v.x + m[6] * v.y + m[10] * v.z + m[14]) / w,
    );
  }

  clone(): Mat4 {
    const copy = new Mat4();
    copy.m.set(this.m);
    return copy;
  }
}
