/**
 * A mutable width and height that the setter and scaling methods change in place and return for
 * chaining, while `clone` gives an independent copy.
 */
export class Size {
  width: number;
  height: number;

  constructor(width = 0, height = 0) {
    this.width = width;
    this.height = height;
  }

  /**
   * Without a height, the current one stays: `setVal(800)` turns 750 x 1334 into 800 x 1334.
   */
  setVal(width: number, height = this.height): this {
    this.width = width;
    this.height = height;
    return this;
  }

  mulSelf(f: number): this {
    return this.setVal(this.width * f, this.height * f);
  }

  multiplySelf(fw: number, fh: number): this {
    return this.setVal(this.width * fw, this.height * fh);
  }

  clone(): Size {
    return new Size(this.width, this.height);
  }

  equals(s: Size): boolean {
    return this.width === s.width && this.height === s.height;
  }
}
