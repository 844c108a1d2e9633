import type { RigKeyframe as Key, RigAnimation as Motion, RigSlot as Slot } from '#engine/assets/SkeletonRig';

export type { RigBone as Bone, SkeletonRig as Rig } from '#engine/assets/SkeletonRig';
export type { Key, Motion, Slot };
export type BoneAnimations = NonNullable<Motion['bones']>;

/**
 * Returns keyframes that swing back and forth around the rest pose, once in `seconds`. `from` is the direction of the
 * first swing.
 */
export const swayKeys = (amount: number, seconds: number, from: 1 | -1 = 1): Key[] => [
  [0, 0, 'sine'],
  [seconds * 0.25, amount * from, 'sine'],
  [seconds * 0.75, -amount * from, 'sine'],
  [seconds, 0],
];

/** Returns keyframes that repeat `keys`. The last value has to be the same as the first one. */
export const repeat = (keys: readonly Key[], times: number): Key[] => {
  const [, , begins] = keys[0];
  const [seconds, last] = keys[keys.length - 1];
  const round = [...keys.slice(0, -1), [seconds, last, begins] as const];
  return Array.from({ length: times }, (_, i) =>
    round.slice(i && 1).map(([at, value, ease]): Key => [at + i * seconds, value, ease]),
  ).flat();
};

/** Returns keyframes that pulse between 1 and `size`, like breathing. */
export const breatheKeys = (size: number, seconds: number): Key[] => [
  [0, 1, 'sine'],
  [seconds / 2, size, 'sine'],
  [seconds, 1],
];

/** Returns keyframes that pass through the given values at equal intervals. */
export const keysThrough = (seconds: number, ...values: number[]): Key[] =>
  values.map((value, i) => [(i * seconds) / (values.length - 1), value, 'sine']);

/**
 * An attack that hits in the middle of its animation. The arm is drawn back slowly, swings forward in an instant and
 * slightly too far, and then returns.
 */
export const strikeKeys = (seconds: number, back: number, forward: number): Key[] => [
  [0, 0, 'sine'],
  [seconds * HIT_SHARE, back, 'in'],
  [seconds * (HIT_SHARE + 0.1), forward, 'out'],
  [seconds * (HIT_SHARE + 0.18), forward * 1.15, 'sine'],
  [seconds, 0],
];
const HIT_SHARE = 0.6;
/** Returns the time at which a `strikeKeys` hits. */
export const getHitTime = (seconds: number): number => seconds * (HIT_SHARE + 0.1);

/**
 * An attack that hits at the beginning of its animation, because bullets are fired in the first frame. The pose is held
 * briefly, and then returns to the rest pose.
 */
export const recoilKeys = (seconds: number, forward: number): Key[] => [
  [0, forward, 'out'],
  [seconds * 0.25, forward * 1.12, 'sine'],
  [seconds * 0.75, forward * -0.12, 'sine'],
  [seconds, 0],
];

/** Converts keyframes into those of a scale, whose rest value is 1 instead of 0. */
export const toScaleKeys = (keys: readonly Key[]): Key[] =>
  keys.map(([at, value, ease]) => [at, 1 + value, ease]);

/**
 * Moves one foot of a walking character. It is lifted in the first or in the second half of the cycle, while the other
 * foot stays on the ground.
 */
export const step = (
  seconds: number,
  isFirst: boolean,
  stride: number,
  lift: number,
): BoneAnimations[string] => {
  const half = seconds / 2;
  const up = isFirst ? 0 : half;
  const down = up + half;
  const rest: Key[] = isFirst ? [[seconds, 0]] : [[0, 0]];
  const raised: Key[] = [
    [up, 0, 'out'],
    [up + half / 2, lift, 'in'],
    [down, 0],
  ];
  return {
    y: isFirst ? [...raised, ...rest] : [...rest, ...raised],
    angle: isFirst
      ? [
          [0, -stride, 'sine'],
          [half, stride],
          [seconds, -stride],
        ]
      : [
          [0, stride],
          [half, -stride, 'sine'],
          [seconds, stride],
        ],
  };
};

/** Fades out all slots between two moments. */
export const fadeOutSlots = (slots: readonly Slot[], from: number, to: number): Motion['slots'] =>
  Object.fromEntries(
    slots.map(({ name, alpha = 1 }) => [
      name,
      {
        alpha: [
          [from, alpha],
          [to, 0],
        ] as const,
      },
    ]),
  );
