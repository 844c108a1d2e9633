import type { Bone, Key, Motion, Rig, Slot } from './rig';

/** One or more copies of a picture that appear, move and fade. */
interface Layer {
  image: string;
  /** Copies, spread evenly around the middle. */
  count?: number;
  /** Distance from the middle at the beginning and at the end. */
  reach?: readonly [number, number];
  /** Size at the beginning and at the end. */
  size?: readonly [number, number];
  /** Degrees it turns in its time. */
  spin?: number;
  /** First direction of the copies; each picture points its own way with `outward`. */
  turn?: number;
  outward?: boolean;
  /** Seconds from which and for how long it shows; default: all the time. */
  at?: number;
  for?: number;
  /** Visibility at the beginning, in the middle and at the end. */
  alpha?: readonly [number, number, number];
  x?: number;
  y?: number;
  /** Height it rises by, or falls. */
  rise?: number;
}

export function effect(
  size: readonly [number, number],
  length: number,
  layers: readonly Layer[],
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
  layers.forEach((layer, number) => {
    const {
      count = 1,
      reach = [0, 0],
      size: grow = [1, 1],
      spin = 0,
      turn = 90,
      outward = false,
      x = 0,
      y = 0,
      rise = 0,
    } = layer;
    const from = layer.at ?? 0;
    const to = from + (layer.for ?? length - from);
    const alpha = layer.alpha ?? (loop ? [1, 1, 1] : [1, 1, 0]);
    // Bursts are quick at first and then linger.
    const run = (a: number, b: number): Key[] => [
      [from, a],
      [from + (to - from) * 0.3, a + (b - a) * 0.66],
      [to, b],
    ];
    for (let i = 0; i < count; i++) {
      const id = `${number}.${i}`;
      const angle = turn + (i * 360) / count;
      const [dx, dy] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)];
      bones.push({ name: id, parent: 'root', x, y, angle: outward ? angle : 0 });
      slots.push({ name: id, bone: id, image: layer.image, alpha: from > 0 ? 0 : alpha[0] });
      motion.bones[id] = {
        x: run(dx * reach[0], dx * reach[1]),
        y: run(dy * reach[0], dy * reach[1] + rise),
        scaleX: run(grow[0], grow[1]),
        scaleY: run(grow[0], grow[1]),
        ...(spin && {
          angle: [
            [from, 0],
            [to, spin],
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
  return { size, centred: true, bones, slots, animations: { [name]: motion } };
}

export const fx = (name: string): string => `img/fx/${name}`;
export type Colour = 'white' | 'yellow' | 'blue' | 'purple' | 'green' | 'red';
export const SQUARE = [220, 220] as const;

/** Light, ring and stars that burst out: something got better. */
export function celebration(colour: Colour, size: readonly [number, number] = SQUARE): Rig {
  const k = size[0] / SQUARE[0];
  return effect(size, 0.7, [
    { image: fx(`rays_${colour}`), size: [0.3 * k, 1.1 * k], spin: 50, alpha: [0.9, 0.9, 0] },
    { image: fx(`ring_${colour}`), size: [0.2 * k, 1.35 * k], alpha: [1, 0.8, 0] },
    { image: fx(`star_${colour}`), count: 5, reach: [14 * k, 112 * k], size: [0.5 * k, 1.1 * k], spin: 160 },
    {
      image: fx(`star_${colour}`),
      count: 5,
      reach: [8 * k, 76 * k],
      size: [0.3 * k, 0.65 * k],
      spin: -200,
      turn: 54,
      at: 0.05,
    },
  ]);
}

/** Turns behind something that is worth a look. */
export const halo = (colour: Colour): Rig =>
  effect(
    SQUARE,
    4,
    [
      { image: fx(`glow_${colour}`), alpha: [0.7, 1, 0.7], size: [1, 1] },
      { image: fx(`rays_${colour}`), spin: 360, alpha: [0.8, 0.8, 0.8] },
    ],
    'animation',
    true,
  );

export const blast = (size: number): Rig =>
  effect([200, 200], 0.45, [
    { image: fx('glow_yellow'), size: [0.6 * size, 1.2 * size], alpha: [1, 0.7, 0] },
    { image: fx('bang'), size: [0.35 * size, 1.05 * size], spin: 24, for: 0.3, alpha: [1, 1, 0] },
    {
      image: fx('puff'),
      count: 7,
      reach: [34 * size, 78 * size],
      size: [1.15 * size, 0.55 * size],
      spin: 40,
      at: 0.12,
    },
  ]);
