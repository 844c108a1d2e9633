import type { AnyFields } from './component';

/** Parts of the values that a tween can move besides plain numbers. */
const PARTS = [
  ['x', 'y'],
  ['width', 'height'],
  ['r', 'g', 'b', 'a'],
] as const;

type Numbers = Record<string, number>;

/** The way of one field, from its value when the step begins. */
export interface Track {
  begin(target: object): void;
  apply(target: object, share: number): void;
  copy(): Track;
}

/** Values are copied now: callers pass vectors that they go on using. */
export function tracksOf(fields: AnyFields, isRelative: boolean): Track[] {
  return Object.entries(fields).flatMap(([key, value]): Track[] => {
    if (typeof value !== 'object') return [new NumberTrack(key, Number(value), isRelative)];
    if (key === 'scale') return tracksOf({ scaleX: value.x, scaleY: value.y }, isRelative);
    const parts = PARTS.find((names) => names.every((name) => name in value));
    if (!parts) throw new Error(`A tween cannot move "${key}" to ${JSON.stringify(value)}`);
    return [
      new RecordTrack(
        key,
        parts.map((part) => new NumberTrack(part, value[part], isRelative)),
      ),
    ];
  });
}

class NumberTrack implements Track {
  private from = 0;
  private shareBefore = 0;

  constructor(
    private readonly key: string,
    private readonly value: number,
    private readonly isRelative: boolean,
  ) {}

  begin(target: object): void {
    this.from = (target as Numbers)[this.key];
    this.shareBefore = 0;
  }

  apply(target: object, share: number): void {
    const numbers = target as Numbers;
    if (this.isRelative) {
      // Differences add up with whatever else moves the field.
      numbers[this.key] += this.value * (share - this.shareBefore);
      this.shareBefore = share;
    } else {
      numbers[this.key] = share === 1 ? this.value : this.from + (this.value - this.from) * share;
    }
  }

  copy(): Track {
    return new NumberTrack(this.key, this.value, this.isRelative);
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
