/** A range of indexes that includes both ends. Without arguments, the range is empty. */
export class MathSection {
  constructor(
    public left = Number.NEGATIVE_INFINITY,
    public right = Number.NEGATIVE_INFINITY,
  ) {}

  adjust(): void {
    if (this.left > this.right) [this.left, this.right] = [this.right, this.left];
  }

  isNullRange(): boolean {
    return this.left === Number.NEGATIVE_INFINITY && this.right === Number.NEGATIVE_INFINITY;
  }

  length(): number {
    return this.right - this.left;
  }

  /** Returns the intersection of both ranges. */
  and(other: MathSection): MathSection {
    if (this.isNullRange() || other.isNullRange()) return new MathSection();
    this.adjust();
    other.adjust();
    const left = Math.max(this.left, other.left);
    const right = Math.min(this.right, other.right);
    return left > right ? new MathSection() : new MathSection(left, right);
  }

  /** Returns the part of `other` that isn't covered by this range. Both ranges must have one end in common. */
  Invert(other: MathSection): MathSection {
    if (this.isNullRange()) return other;
    const sameLeft = this.left === other.left;
    const sameRight = this.right === other.right;
    if (sameLeft === sameRight) return new MathSection();
    return sameLeft
      ? new MathSection(this.right + 1, other.right)
      : new MathSection(other.left, this.left - 1);
  }
}
