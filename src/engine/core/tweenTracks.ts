import type { AnyFields } from './component';
import { accessTo, type FieldAccess, type Numbers } from './fieldAccess';

/** Parts of the values that a tween can move besides plain numbers. */
const PARTS = [
  ['x', 'y'],
  ['width', 'height'],
  ['r', 'g', 'b', 'a'],
] as const;

/** The way of one field, from its value when the step begins. */
export interface Track {
  begin(target: object): void;
  apply(target: object, share: number): void;
  copy(): Track;
}

/** Values are copied now: callers pass vectors that they go on using. */
export function tracksOf(fields: AnyFields, isRelative: boolean): Track[] {
  return Object.entries(fields).flatMap(([key, value]): Track[] => {
    if (typeof value !== 'object') return [new NumberTrack(accessTo(key), Number(value), isRelative)];
    if (key === 'scale') return tracksOf({ scaleX: value.x, scaleY: value.y }, isRelative);
    const parts = PARTS.find((names) => names.every((name) => name in value));
    if (!parts) throw new Error(`A tween cannot move "${key}" to ${JSON.stringify(value)}`);
    return [
      new RecordTrack(
        key,
        parts.map((part) => new NumberTrack(accessTo(part), value[part], isRelative)),
      ),
    ];
  });
}

class NumberTrack implements Track {
  private from = 0;
  private shareBefore = 0;

  constructor(
    private readonly field: FieldAccess,
    private readonly value: number,
    private readonly isRelative: boolean,
  ) {}

  begin(target: object): void {
    this.from = this.field.get(target as Numbers);
    this.shareBefore = 0;
  }

  apply(target: object, share: number): void {
    const numbers = target as Numbers;
    if (this.isRelative) {
      // Differences add up with whatever else moves the field.
      this.field.set(numbers, this.field.get(numbers) + this.value * (share - this.shareBefore));
      this.shareBefore = share;
    } else {
      const { from, value } = this;
      this.field.set(numbers, share === 1 ? value : from + (value - from) * share);
    }
  }

  copy(): Track {
    return new NumberTrack(this.field, this.value, this.isRelative);
  }
}

/** A vector, size or colour, part by part. */
class RecordTrack implements Track {
  constructor(
    private readonly key: string,
    private readonly parts: readonly Track[],
  ) {}

  begin(target: object): void {
    const record = (target as AnyFields)[this.key];
    for (const part of this.parts) part.begin(record);
  }

  apply(target: object, share: number): void {
    const fields = target as AnyFields;
    const record = fields[this.key];
    for (let i = 0; i < this.parts.length; i++) this.parts[i].apply(record, share);
    // Some fields read as copies and take the value when it is assigned.
    fields[this.key] = record;
  }

  copy(): Track {
    return new RecordTrack(
      this.key,
      this.parts.map((part) => part.copy()),
    );
  }
}
