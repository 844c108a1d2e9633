import type { AnyFields } from './component';
import { type FieldAccessor, getFieldAccessor, type NumericFields } from './fieldAccessors';

/** Numeric fields of vectors, sizes and colours. Tweens change each of these fields separately. */
const NUMERIC_FIELD_GROUPS = [
  ['x', 'y'],
  ['width', 'height'],
  ['r', 'g', 'b', 'a'],
] as const;

/** Changes one field of the target, starting from its value when the step begins. */
export interface PropertyTrack {
  recordStartValues(target: object): void;
  applyProgress(target: object, progress: number): void;
  copy(): PropertyTrack;
}

/** Creates a track for each field. The values are copied, because callers may change their vectors afterwards. */
export function createPropertyTracks(fields: AnyFields, isRelative: boolean): PropertyTrack[] {
  return Object.entries(fields).flatMap(([key, value]): PropertyTrack[] => {
    if (typeof value !== 'object')
      return [new NumberPropertyTrack(getFieldAccessor(key), Number(value), isRelative)];
    if (key === 'scale') return createPropertyTracks({ scaleX: value.x, scaleY: value.y }, isRelative);
    const fieldNames = NUMERIC_FIELD_GROUPS.find((names) => names.every((name) => name in value));
    if (!fieldNames) throw new Error(`A tween cannot change "${key}" to ${JSON.stringify(value)}`);
    return [
      new VectorPropertyTrack(
        key,
        fieldNames.map((part) => new NumberPropertyTrack(getFieldAccessor(part), value[part], isRelative)),
      ),
    ];
  });
}

class NumberPropertyTrack implements PropertyTrack {
  private from = 0;
  private previousProgress = 0;

  constructor(
    private readonly field: FieldAccessor,
    private readonly value: number,
    private readonly isRelative: boolean,
  ) {}

  recordStartValues(target: object): void {
    this.from = this.field.get(target as NumericFields);
    this.previousProgress = 0;
  }

  applyProgress(target: object, progress: number): void {
    const numbers = target as NumericFields;
    if (this.isRelative) {
      // Add only the difference from the previous frame, so that other code can change the field at the same time.
      this.field.set(numbers, this.field.get(numbers) + this.value * (progress - this.previousProgress));
      this.previousProgress = progress;
    } else {
      const { from, value } = this;
      this.field.set(numbers, progress === 1 ? value : from + (value - from) * progress);
    }
  }

  copy(): PropertyTrack {
    return new NumberPropertyTrack(this.field, this.value, this.isRelative);
  }
}

/** Changes a vector, size or colour by changing each of its numeric fields. */
class VectorPropertyTrack implements PropertyTrack {
  constructor(
    private readonly key: string,
    private readonly fieldTracks: readonly PropertyTrack[],
  ) {}

  recordStartValues(target: object): void {
    const record = (target as AnyFields)[this.key];
    for (const part of this.fieldTracks) part.recordStartValues(record);
  }

  applyProgress(target: object, progress: number): void {
    const fields = target as AnyFields;
    const record = fields[this.key];
    for (let i = 0; i < this.fieldTracks.length; i++) this.fieldTracks[i].applyProgress(record, progress);
    // Some properties, such as `color`, return a copy. A changed copy has no effect until it is assigned.
    fields[this.key] = record;
  }

  copy(): PropertyTrack {
    return new VectorPropertyTrack(
      this.key,
      this.fieldTracks.map((part) => part.copy()),
    );
  }
}
