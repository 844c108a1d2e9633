export type Numbers = Record<string, number>;

/** Reads and writes one numeric field. */
export interface FieldAccess {
  get(owner: Numbers): number;
  set(owner: Numbers, value: number): void;
}

/** What tweens move most, each with code of its own: several times as fast as access by name. */
const common: Record<string, FieldAccess> = {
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
const accesses = new Map(Object.entries(common));

export function accessTo(key: string): FieldAccess {
  let access = accesses.get(key);
  if (!access) {
    access = {
      get: (owner) => owner[key],
      set(owner, value) {
        owner[key] = value;
      },
    };
    accesses.set(key, access);
  }
  return access;
}
