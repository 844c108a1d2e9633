import { clip, fill, line, outline, place, toon } from './draw';
import { headgear } from './headgear';
import { type Haircut, type HeroLook, heroes } from './heroLook';
import { type Hue, hues, INK } from './palette';
import { blob, box, curve, ellipse, polygon } from './path';
import { heldSword } from './weapons';

const eye = (x: number, iris: Hue): string => {
  const d = ellipse(x, 6, 7.5, 10);
  return (
    fill(d, INK) +
    clip(d, fill(ellipse(x, 11, 6, 7), iris.base) + fill(ellipse(x, 14.5, 4, 3.5), iris.light)) +
    fill(ellipse(x - 2.2, 1.5, 3, 3.4), '#ffffff') +
    fill(ellipse(x + 2.6, 9, 1.5, 1.7), '#ffffff')
  );
};

type Mood = 'happy' | 'sad' | 'brave' | 'scared';

/** Wide open, the iris small. */
const staring = (x: number): string => {
  const d = ellipse(x, 4, 9.5, 12);
  return fill(d, '#ffffff') + fill(ellipse(x, 5, 3.6, 4.4), INK) + outline(d, INK, 3);
};

function face(look: HeroLook, mood: Mood): string {
  const skin = look.skin ?? hues.skin;
  const ear = (x: number): string => toon(ellipse(x, 8, 7, 8), skin, { shade: 3, rim: 0 });
  const eyes: Partial<Record<Mood, string>> = {
    sad: outline('M-20 2L-10 8L-20 13M20 2L10 8L20 13'),
    scared: staring(-14) + staring(14),
  };
  const brows: Partial<Record<Mood, string>> = {
    brave: line('-23,-9 -8,-5', INK, 4.5) + line('23,-9 8,-5', INK, 4.5),
    scared: line('-25,-10 -16,-17 -9,-17', INK, 4) + line('25,-10 16,-17 9,-17', INK, 4),
  };
  const mouths: Record<Mood, string> = {
    happy: toon(
      blob('-8,19! 8,19! 6,27 0,30 -6,27'),
      { light: hues.red.dark, base: hues.red.dark, dark: hues.red.dark },
      { shade: 0, rim: 0, inside: fill(ellipse(0, 29, 5, 4), hues.pink.base) },
    ),
    brave: line('-7,21 1,23 9,18'),
    sad: line('-7,26 0,21 7,26'),
    scared: toon(
      blob('-12,25! -8,19 0,17 8,19 12,25! 6,28 0,26 -6,28'),
      { light: hues.red.dark, base: hues.red.dark, dark: hues.red.dark },
      { shade: 0, rim: 0 },
    ),
  };
  return (
    ear(-34) +
    ear(34) +
    toon(blob('-34,-4 -28,-30 0,-38 28,-30 34,-4 30,18 16,32 0,35 -16,32 -30,18'), skin, {
      shade: 6,
      rim: 0,
    }) +
    fill(ellipse(-22, 18, 6, 3.5), hues.pink.base, 0.65) +
    fill(ellipse(22, 18, 6, 3.5), hues.pink.base, 0.65) +
    (eyes[mood] ?? eye(-14, look.eyes) + eye(14, look.eyes)) +
    (brows[mood] ?? line('-22,-8 -15,-11 -8,-9', INK, 4) + line('22,-8 15,-11 8,-9', INK, 4)) +
    mouths[mood]
  );
}

/** Head around (0, 0), about 90 wide. */
export function heroHead(look: HeroLook, mood: Mood = 'brave'): string {
  const gear = headgear[look.cut];
  return gear.back(look) + face(look, mood) + gear.front(look);
}

/** How far each haircut reaches beyond the face. */
const portraitFit: Record<Haircut, readonly [scale: number, y: number]> = {
  spiky: [0.84, 9],
  ponytail: [0.78, 6],
  hood: [0.73, 9],
  helmet: [0.82, 14],
  hat: [0.74, 21],
  tricorn: [0.74, 17],
  crown: [0.78, 17],
};

/** Head around (0, 0) that fits a slot of 100. */
export function heroPortrait(look: HeroLook, mood: Mood = 'brave'): string {
  const [scale, y] = portraitFit[look.cut];
  return place(look.cut === 'ponytail' ? -8 : 0, y, scale, () => heroHead(look, mood));
}

export function heroHeadBack(look: HeroLook): string {
  const skin = look.skin ?? hues.skin;
  return (
    toon(ellipse(-36, 8, 7, 8), skin, { shade: 3, rim: 0 }) +
    toon(ellipse(36, 8, 7, 8), skin, { shade: 3, rim: 0 }) +
    headgear[look.cut].behind(look)
  );
}

/** Trunk, the neck at (0, 0). */
export function heroBody(look: HeroLook, back = false): string {
  const d = blob('-16,0! -24,20 -25,44! 0,49 25,44! 24,20 16,0!');
  return (
    toon(d, look.shirt, {
      shade: 6,
      rim: 3,
      inside:
        (back ? '' : fill(polygon('-9,-2 9,-2 0,14'), look.skin?.base ?? hues.skin.base)) +
        fill(box(-30, 29, 60, 8), look.trim.dark) +
        fill(box(-30, 27, 60, 8), look.trim.base),
    }) + (back ? '' : toon(box(-7, 25, 14, 13, 4), look.trim, { shade: 3, rim: 2 }))
  );
}

/** Arm from the shoulder at (0, 0) down to the fist. */
export function heroArm(look: HeroLook): string {
  return (
    toon(blob('-8,-5 8,-5 10,18! -10,18!'), look.shirt, { shade: 4, rim: 2 }) +
    toon(ellipse(0, 25, 9.5, 9), look.trim, { shade: 4, rim: 2 })
  );
}

/** Leg from the hip at (0, 0) down to the sole. */
export function heroLeg(look: HeroLook): string {
  return (
    toon(box(-8, -6, 16, 22, 4), hues.night, { shade: 3, rim: 0 }) +
    toon(blob('-10,10! 9,10! 11,22 14,28 8,31 -10,31 -12,24'), look.trim, { shade: 4, rim: 2 })
  );
}

/** A cape that flies to the left, its clasp at (0, 0). */
export function cape(hue: Hue, wind = 1): string {
  return toon(
    blob(
      [
        [16, -2],
        [-18, 0],
        [-46, 10],
        [-74, 2],
        [-96, 16],
        [-84, 32],
        [-92, 54],
        [-62, 58],
        [-40, 74],
        [-10, 62],
        [18, 68],
        [24, 20],
      ].map(([x, y]) => [x! < 0 ? x! * (0.35 + 0.65 * wind) : x!, y!] as const),
    ),
    hue,
    {
      shade: 10,
      rim: 4,
      inside:
        outline(
          curve([
            [-14, 12],
            [-34 * wind, 30],
            [-70 * wind, 34],
          ]),
          hue.dark,
          4,
        ) +
        outline(
          curve([
            [-4, 24],
            [-20 * wind, 46],
            [-44 * wind, 56],
          ]),
          hue.dark,
          4,
        ),
    },
  );
}

export interface Pose {
  /** Degrees a limb is turned from hanging down; positive = towards the right. */
  left?: number;
  right?: number;
  head?: number;
  mood?: Mood;
  back?: boolean;
  held?: string;
  heldAngle?: number;
  caped?: boolean;
}

/** A whole figure standing on (0, 0), about 150 tall: portraits, title picture, result pictures. */
export function heroFigure(look: HeroLook, pose: Pose = {}): string {
  const {
    left = 20,
    right = -24,
    head = 0,
    mood = 'brave',
    back = false,
    held = '',
    heldAngle = 0,
    caped = false,
  } = pose;
  const raised = right < -90;
  const limb = (x: number, y: number, angle: number, art: () => string): string => place(x, y, 1, art, angle);
  const rightArm = limb(
    21,
    -68,
    right,
    () => (held ? `<g transform="translate(0 25) rotate(${heldAngle})">${held}</g>` : '') + heroArm(look),
  );
  return (
    (caped && !back ? place(-2, -72, 1, () => cape(look.cloth)) : '') +
    limb(-21, -68, left, () => heroArm(look)) +
    limb(-11, -30, 4, () => heroLeg(look)) +
    limb(11, -30, -4, () => heroLeg(look)) +
    place(0, -75, 1, () => heroBody(look, back)) +
    (raised ? '' : rightArm) +
    (caped && back ? place(0, -74, 1, () => cape(look.cloth, 0.3)) : '') +
    place(0, -106, 1, () => (back ? heroHeadBack(look) : heroHead(look, mood)), head) +
    (raised ? rightArm : '')
  );
}

/** The player's own hero from behind, his sword raised against what he faces. */
export const heroFromBehind = (): string =>
  heroFigure(heroes.shuai, { back: true, caped: true, right: -60, held: heldSword(), heldAngle: 72 });
