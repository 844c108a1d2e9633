import type { Bone, Key, Motion, Rig, Slot } from './rig';

/** A picture that appears, moves and fades. An effect can display several copies of it. */
interface EffectLayer {
  image: string;
  /** Number of copies around the middle, each with slight variations. Default: 1. */
  count?: number;
  /** Distance of the copies from the middle, at the beginning and at the end. */
  distance?: readonly [number, number];
  /** Scale of the copies at the beginning and at the end. */
  size?: readonly [number, number];
  /** Angle by which each copy rotates during the effect, in degrees. */
  rotation?: number;
  /** Direction from the middle to the first copy, in degrees. */
  startAngle?: number;
  /** Whether each copy points away from the middle. */
  pointsOutward?: boolean;
  /** Start time in seconds. Default: 0. */
  at?: number;
  /** Duration in seconds. Default: until the end of the effect. */
  duration?: number;
  /** Opacity at the beginning, in the middle and at the end. */
  alpha?: readonly [number, number, number];
  x?: number;
  y?: number;
  /** Distance that the copies move up, or down if it is negative. */
  riseHeight?: number;
  /** Height to which the copies are thrown before they fall, so that they fly in an arc. */
  arcHeight?: number;
}

/** Returns a pseudorandom number from 0 to 1. It only depends on `seed`, so that every build creates the same files. */
export function getSeededRandom(seed: number): number {
  let hash = Math.imul(seed + 1, 0x9e3779b1);
  hash = Math.imul(hash ^ (hash >>> 15), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/** Returns a random factor between 1 - `amount` and 1 + `amount`. */
const getSeededRandomFactor = (seed: number, amount: number): number =>
  1 + amount * (2 * getSeededRandom(seed) - 1);

export function effect(
  size: readonly [number, number],
  length: number,
  layers: readonly EffectLayer[],
  name = 'animation',
  loop = false,
): Rig {
  const bones: Bone[] = [{ name: 'root', x: 0, y: 0 }];
  const slots: Slot[] = [];
  const motion: Motion & { bones: NonNullable<Motion['bones']>; slots: NonNullable<Motion['slots']> } = {
    length,
    bones: {},
    slots: {},
  };
  layers.forEach((layer, layerIndex) => {
    const {
      count = 1,
      distance = [0, 0],
      size: scaleRange = [1, 1],
      rotation = 0,
      startAngle = 90,
      pointsOutward = false,
      x = 0,
      y = 0,
      riseHeight = 0,
      arcHeight = 0,
    } = layer;
    const alpha = layer.alpha ?? (loop ? [1, 1, 1] : [1, 1, 0]);
    const variation = count > 1 ? 1 : 0;
    for (let i = 0; i < count; i++) {
      const id = `${layerIndex}.${i}`;
      const seed = 20 * layerIndex + 4 * i;
      const span = layer.duration ?? length - (layer.at ?? 0);
      const from = (layer.at ?? 0) + variation * span * 0.08 * getSeededRandom(seed);
      const to = (layer.at ?? 0) + span * (1 - variation * 0.2 * getSeededRandom(seed + 1));
      const angle = startAngle + ((i + variation * (getSeededRandomFactor(seed, 0.36) - 1)) * 360) / count;
      const [dx, dy] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)];
      const distanceFactor = getSeededRandomFactor(seed + 2, 0.26 * variation);
      const sizeFactor = getSeededRandomFactor(seed + 3, 0.32 * variation);
      // Pieces move quickly at first and then slow down.
      const easeOut = (a: number, b: number): Key[] => [
        [from, a, 'out'],
        [to, b],
      ];
      const arc = (a: number, b: number): Key[] => [
        [from, a, 'out'],
        [from + (to - from) * 0.4, a + (b - a) * 0.5 + arcHeight * distanceFactor, 'in'],
        [to, b],
      ];
      const restAngle = pointsOutward ? angle : variation * 90 * getSeededRandom(seed + 3);
      bones.push({ name: id, parent: 'root', x, y, angle: restAngle });
      slots.push({ name: id, bone: id, image: layer.image, alpha: from > 0 ? 0 : alpha[0] });
      motion.bones[id] = {
        x: easeOut(dx * distance[0], dx * distance[1] * distanceFactor),
        y: (arcHeight ? arc : easeOut)(dy * distance[0], dy * distance[1] * distanceFactor + riseHeight),
        scaleX: easeOut(scaleRange[0] * sizeFactor, scaleRange[1] * sizeFactor),
        scaleY: easeOut(scaleRange[0] * sizeFactor, scaleRange[1] * sizeFactor),
        ...(rotation && {
          angle: [
            [from, 0],
            [to, rotation * sizeFactor],
          ],
        }),
      };
      motion.slots[id] = {
        alpha: [
          ...(from > 0 ? ([[0, 0, 'step']] as const) : []),
          [from, alpha[0]],
          [(from + to) / 2, alpha[1]],
          [to, alpha[2]],
        ],
      };
    }
  });
  return { size, hasCenteredOrigin: true, bones, slots, animations: { [name]: motion } };
}

export const getEffectImagePath = (name: string): string => `img/fx/${name}`;
export type EffectColor = 'white' | 'yellow' | 'blue' | 'purple' | 'green' | 'red';
export const DEFAULT_EFFECT_SIZE = [220, 220] as const;

/** Creates a white flash that lasts 0.05 seconds. It attracts the player's attention before the pieces fly apart. */
export const createFlashLayer = (size: number): EffectLayer => ({
  image: getEffectImagePath('flash'),
  size: [size, size],
  duration: 0.05,
  alpha: [1, 1, 0],
});

/**
 * Creates the effect that is played when the player has improved something. It consists of light, a ring, and stars
 * that burst out.
 */
export function createCelebrationEffect(
  color: EffectColor,
  size: readonly [number, number] = DEFAULT_EFFECT_SIZE,
): Rig {
  const scale = size[0] / DEFAULT_EFFECT_SIZE[0];
  return effect(size, 0.7, [
    {
      image: getEffectImagePath(`rays_${color}`),
      size: [0.3 * scale, 1.1 * scale],
      rotation: 50,
      alpha: [0.9, 0.9, 0],
    },
    { image: getEffectImagePath(`ring_${color}`), size: [0.2 * scale, 1.35 * scale], alpha: [1, 0.8, 0] },
    {
      image: getEffectImagePath(`star_${color}`),
      count: 9,
      distance: [10 * scale, 104 * scale],
      size: [0.9 * scale, 0.5 * scale],
      rotation: 200,
    },
    {
      image: getEffectImagePath('spark'),
      count: 6,
      distance: [20 * scale, 96 * scale],
      size: [1.2 * scale, 0.4 * scale],
      pointsOutward: true,
      duration: 0.4,
    },
    createFlashLayer(0.9 * scale),
  ]);
}

/** Creates light that rotates behind something important. */
export const createHaloEffect = (color: EffectColor): Rig =>
  effect(
    DEFAULT_EFFECT_SIZE,
    4,
    [
      { image: getEffectImagePath(`glow_${color}`), alpha: [0.7, 1, 0.7], size: [1, 1] },
      { image: getEffectImagePath(`rays_${color}`), rotation: 360, alpha: [0.8, 0.8, 0.8] },
    ],
    'animation',
    true,
  );

/** Creates an explosion with a shock wave, fire that turns into smoke, and glowing splinters. */
export const createExplosionEffect = (size: number): Rig =>
  effect([200, 200], 0.5, [
    {
      image: getEffectImagePath('smoke'),
      count: 7,
      distance: [40 * size, 104 * size],
      size: [1.9 * size, 1.1 * size],
      rotation: 50,
      at: 0.08,
    },
    {
      image: getEffectImagePath('ring_yellow'),
      size: [0.5 * size, 1.9 * size],
      alpha: [1, 0.9, 0],
      duration: 0.32,
    },
    {
      image: getEffectImagePath('fire'),
      count: 7,
      distance: [20 * size, 78 * size],
      size: [2.3 * size, 0.8 * size],
      rotation: 70,
      startAngle: 70,
      duration: 0.42,
    },
    {
      image: getEffectImagePath('bang'),
      size: [0.6 * size, 1.15 * size],
      rotation: 24,
      duration: 0.24,
      alpha: [1, 1, 0],
    },
    {
      image: getEffectImagePath('spark'),
      count: 9,
      distance: [40 * size, 150 * size],
      size: [2.2 * size, 0.8 * size],
      pointsOutward: true,
      duration: 0.42,
    },
    createFlashLayer(1.25 * size),
  ]);
