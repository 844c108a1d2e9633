import { type Point, Vec2 } from '#engine';

/** All smoothers share this vector, so it is only valid until the next call of `onUpdate`. */
const tempSampleAverage = new Vec2();

/** Calculates the average of the latest vectors, so that short fluctuations are smoothed out. */
export class Smoother {
  private readonly _list: Vec2[] = [];
  private _nextUpdateSlot = 0;

  constructor(private readonly _maxSampleSize: number) {}

  onUpdate(sample: Point): Vec2 {
    this._list[this._nextUpdateSlot] ??= new Vec2();
    this._list[this._nextUpdateSlot].set(sample);
    this._nextUpdateSlot = (this._nextUpdateSlot + 1) % this._maxSampleSize;
    tempSampleAverage.setVal(0, 0);
    for (const each of this._list) tempSampleAverage.addSelf(each);
    return tempSampleAverage.mulSelf(1 / this._list.length);
  }
}
