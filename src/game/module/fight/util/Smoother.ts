import { type Point, Vec2 } from '#engine';

/** All smoothers share this vector, so it is only valid until the next call of `onUpdate`. */
const tempSampleAverage = new Vec2();

/** Calculates the average of the latest vectors, so that short fluctuations are smoothed out. */
export class Smoother {
  /** x and y of each vector. */
  private readonly _list: Float64Array;
  private sampleCount = 0;
  private _nextUpdateSlot = 0;

  constructor(private readonly _maxSampleSize: number) {
    this._list = new Float64Array(2 * _maxSampleSize);
  }

  onUpdate({ x, y }: Point): Vec2 {
    const { _list } = this;
    _list[2 * this._nextUpdateSlot] = x;
    _list[2 * this._nextUpdateSlot + 1] = y;
    this._nextUpdateSlot = (this._nextUpdateSlot + 1) % this._maxSampleSize;
    this.sampleCount = Math.min(this.sampleCount + 1, this._maxSampleSize);
    let sumX = 0;
    let sumY = 0;
    for (let i = 0; i < 2 * this.sampleCount; i += 2) {
      sumX += _list[i];
      sumY += _list[i + 1];
    }
    return tempSampleAverage.setVal(sumX, sumY).mulSelf(1 / this.sampleCount);
  }
}
