export type NumericFields = Record<string, number>;

/** Reads and writes one numeric field of any object. */
export interface FieldAccessor {
  get(owner: NumericFields): number;
  set(owner: NumericFields, value: number): void;
}

/**
 * Accessors for the fields that tweens change most often. They are several times faster than access by a computed name.
 */
const commonFieldAccessors: Record<string, FieldAccessor> = {
  x: {
    get: (owner) => owner.x,
    set(owner, value) {
      owner.x = value;
    },
  },
  y: {
    get: (owner) => owner.y,
    set(owner, value) {
      owner.y = value;
    },
  },
  scale: {
    get: (owner) => owner.scale,
    set(owner, value) {
      owner.scale = value;
    },
  },
  angle: {
    get: (owner) => owner.angle,
    set(owner, value) {
      owner.angle = value;
    },
  },
  opacity: {
    get: (owner) => owner.opacity,
    set(owner, value) {
      owner.opacity = value;
    },
  },
};
const accessorsByField = new Map(Object.entries(commonFieldAccessors));

export function getFieldAccessor(key: string): FieldAccessor {
  let accessor = accessorsByField.get(key);
  if (!accessor) {
    accessor = {
      get: (owner) => owner[key],
      set(owner, value) {
        owner[key] = value;
      },
    };
    accessorsByField.set(key, accessor);
  }
  return accessor;
}
