import type { Bone, Key, Motion, Rig, Slot } from './rig';

/** One or more copies of a picture that appear, move and fade. */
interface Layer {
  image: string;
  /** Copies around the middle; no two of them quite alike. */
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
  /** Height it rises by, or falls; `arch` throws it up on its way. */
  rise?: number;
  arch?: number;
}

/** From 0 to 1, and always the same for one piece: pictures and downloads stay as they are. */
export function chance(piece: number): number {
  let mixed = Math.imul(piece + 1, 0x9e3779b1);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32;
}

/** Around 1. */
const vary = (piece: number, amount: number): number => 1 + amount * (2 * chance(piece) - 1);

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
      arch = 0,
    } = layer;
    const alpha = layer.alpha ?? (loop ? [1, 1, 1] : [1, 1, 0]);
    const mixed = count > 1 ? 1 : 0;
    for (let i = 0; i < count; i++) {
      const id = `${number}.${i}`;
      const piece = 20 * number + 4 * i;
      const span = layer.for ?? length - (layer.at ?? 0);
      const from = (layer.at ?? 0) + mixed * span * 0.08 * chance(piece);
      const to = (layer.at ?? 0) + span * (1 - mixed * 0.2 * chance(piece + 1));
      const angle = turn + ((i + mixed * (vary(piece, 0.36) - 1)) * 360) / count;
      const [dx, dy] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)];
      const far = vary(piece + 2, 0.26 * mixed);
      const big = vary(piece + 3, 0.32 * mixed);
      // Bursts are quick at first and then linger.
      const run = (a: number, b: number): Key[] => [
        [from, a, 'out'],
        [to, b],
      ];
      const climb = (a: number, b: number): Key[] => [
        [from, a, 'out'],
        [from + (to - from) * 0.4, a + (b - a) * 0.5 + arch * far, 'in'],
        [to, b],
      ];
      const rest = outward ? angle : mixed * 90 * chance(piece + 3);
      bones.push({ name: id, parent: 'root', x, y, angle: rest });
      slots.push({ name: id, bone: id, image: layer.image, alpha: from > 0 ? 0 : alpha[0] });
      motion.bones[id] = {
        x: run(dx * reach[0], dx * reach[1] * far),
        y: (arch ? climb : run)(dy * reach[0], dy * reach[1] * far + rise),
        scaleX: run(grow[0] * big, grow[1] * big),
        scaleY: run(grow[0] * big, grow[1] * big),
        ...(spin && {
          angle: [
            [from, 0],
            [to, spin * big],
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

/** White for two frames: the eye is there before the pieces fly. */
export const flash = (size: number): Layer => ({
  image: fx('flash'),
  size: [size, size],
  for: 0.05,
  alpha: [1, 1, 0],
});

/** Light, ring and stars that burst out: something got better. */
export function celebration(colour: Colour, size: readonly [number, number] = SQUARE): Rig {
  const k = size[0] / SQUARE[0];
  return effect(size, 0.7, [
    { image: fx(`rays_${colour}`), size: [0.3 * k, 1.1 * k], spin: 50, alpha: [0.9, 0.9, 0] },
    { image: fx(`ring_${colour}`), size: [0.2 * k, 1.35 * k], alpha: [1, 0.8, 0] },
    {
      image: fx(`star_${colour}`),
      count: 9,
      reach: [10 * k, 104 * k],
      size: [0.9 * k, 0.5 * k],
      spin: 200,
    },
    {
      image: fx('spark'),
      count: 6,
      reach: [20 * k, 96 * k],
      size: [1.2 * k, 0.4 * k],
      outward: true,
      for: 0.4,
    },
    flash(0.9 * k),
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

/** A wave of pressure, fire that billows into smoke, and splinters that glow. */
export const blast = (size: number): Rig =>
  effect([200, 200], 0.5, [
    {
      image: fx('smoke'),
      count: 7,
      reach: [40 * size, 104 * size],
      size: [1.9 * size, 1.1 * size],
      spin: 50,
      at: 0.08,
    },
    { image: fx('ring_yellow'), size: [0.5 * size, 1.9 * size], alpha: [1, 0.9, 0], for: 0.32 },
    {
      image: fx('fire'),
      count: 7,
      reach: [20 * size, 78 * size],
      size: [2.3 * size, 0.8 * size],
      spin: 70,
      turn: 70,
      for: 0.42,
    },
    { image: fx('bang'), size: [0.6 * size, 1.15 * size], spin: 24, for: 0.24, alpha: [1, 1, 0] },
    {
      image: fx('spark'),
      count: 9,
      reach: [40 * size, 150 * size],
      size: [2.2 * size, 0.8 * size],
      outward: true,
      for: 0.42,
    },
    flash(1.25 * size),
  ]);
