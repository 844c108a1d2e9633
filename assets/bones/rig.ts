import type { RigKeyframe as Key, RigAnimation as Motion, RigSlot as Slot } from '#engine/assets/SkeletonRig';

export type { RigBone as Bone, SkeletonRig as Rig } from '#engine/assets/SkeletonRig';
export type { Key, Motion, Slot };
export type BoneAnimations = NonNullable<Motion['bones']>;

/**
 * Returns keyframes that swing back and forth around the rest pose. A full cycle takes `seconds`. `firstDirection` is
 * the direction of the first swing.
 */
export const createSwayKeyframes = (amount: number, seconds: number, firstDirection: 1 | -1 = 1): Key[] => [
  [0, 0, 'sine'],
  [seconds * 0.25, amount * firstDirection, 'sine'],
  [seconds * 0.75, -amount * firstDirection, 'sine'],
  [seconds, 0],
];

/** Returns keyframes that repeat `keys`. The first and the last value of `keys` have to be the same. */
export const repeat = (keys: readonly Key[], times: number): Key[] => {
  const [, , firstEasing] = keys[0];
  const [seconds, lastValue] = keys[keys.length - 1];
  const repeatedKeys = [...keys.slice(0, -1), [seconds, lastValue, firstEasing] as const];
  return Array.from({ length: times }, (_, i) =>
    repeatedKeys.slice(i && 1).map(([at, value, ease]): Key => [at + i * seconds, value, ease]),
  ).flat();
};

/** Returns keyframes that pulse between 1 and `size`, like breathing. */
export const createBreathingKeyframes = (size: number, seconds: number): Key[] => [
  [0, 1, 'sine'],
  [seconds / 2, size, 'sine'],
  [seconds, 1],
];

/** Returns keyframes that pass through the given values at equal intervals. */
export const createEvenlySpacedKeyframes = (seconds: number, ...values: number[]): Key[] =>
  values.map((value, i) => [(i * seconds) / (values.length - 1), value, 'sine']);

/**
 * Returns the keyframes of an attack that hits in the middle of its animation. The arm is drawn back slowly. Then it
 * swings forward very fast and slightly too far, and returns.
 */
export const createStrikeKeyframes = (seconds: number, back: number, forward: number): Key[] => [
  [0, 0, 'sine'],
  [seconds * BACKSWING_SHARE_OF_STRIKE_TIME, back, 'in'],
  [seconds * (BACKSWING_SHARE_OF_STRIKE_TIME + 0.1), forward, 'out'],
  [seconds * (BACKSWING_SHARE_OF_STRIKE_TIME + 0.18), forward * 1.15, 'sine'],
  [seconds, 0],
];
const BACKSWING_SHARE_OF_STRIKE_TIME = 0.6;
/** Returns the time in seconds at which an attack with `createStrikeKeyframes` hits. */
export const getSecondsUntilStrikeLands = (seconds: number): number =>
  seconds * (BACKSWING_SHARE_OF_STRIKE_TIME + 0.1);

/**
 * Returns the keyframes of an attack that hits at the beginning of its animation, because bullets are fired in the
 * first frame. The attack pose is held briefly, and then changes back to the rest pose.
 */
export const createRecoilKeyframes = (seconds: number, forward: number): Key[] => [
  [0, forward, 'out'],
  [seconds * 0.25, forward * 1.12, 'sine'],
  [seconds * 0.75, forward * -0.12, 'sine'],
  [seconds, 0],
];

/** Converts the keyframes of an offset, which is 0 at rest, to keyframes of a scale, which is 1 at rest. */
export const convertOffsetKeyframesToScale = (keys: readonly Key[]): Key[] =>
  keys.map(([at, value, ease]) => [at, 1 + value, ease]);

/**
 * Returns the motion of one foot of a walking character. The foot is lifted in one half of the cycle, while the other
 * foot stays on the ground. `isFirst` selects the first half.
 */
export const step = (
  seconds: number,
  isFirst: boolean,
  stride: number,
  liftHeight: number,
): BoneAnimations[string] => {
  const half = seconds / 2;
  const up = isFirst ? 0 : half;
  const down = up + half;
  const rest: Key[] = isFirst ? [[seconds, 0]] : [[0, 0]];
  const raised: Key[] = [
    [up, 0, 'out'],
    [up + half / 2, liftHeight, 'in'],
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

/** Returns keyframes that fade out all slots between the times `from` and `to`. */
export const createSlotFadeOut = (slots: readonly Slot[], from: number, to: number): Motion['slots'] =>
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
