import { clip, fill, line, outline, place, shine, toon } from './draw';
import { type Hue, hues, INK } from './palette';
import { blob, box, curve, ellipse, polygon } from './path';

export type Haircut = 'spiky' | 'ponytail' | 'hood' | 'helmet' | 'hat';

/** What makes one fighter differ from another; all share one build. */
export interface HeroLook {
  cut: Haircut;
  hair: Hue;
  shirt: Hue;
  trim: Hue;
  /** Scarf or cape. */
  cloth: Hue;
  eyes: Hue;
  skin?: Hue;
}

export const heroes = {
  /** The hero of the title picture. */
  shuai: {
    cut: 'spiky',
    hair: hues.hair,
    shirt: hues.blue,
    trim: hues.yellow,
    cloth: hues.red,
    eyes: hues.blue,
  },
  hei: {
    cut: 'hood',
    hair: hues.night,
    shirt: hues.night,
    trim: hues.purple,
    cloth: hues.purple,
    eyes: hues.purple,
  },
  mei: {
    cut: 'ponytail',
    hair: hues.pink,
    shirt: hues.white,
    trim: hues.pink,
    cloth: hues.teal,
    eyes: hues.teal,
  },
  archer: {
    cut: 'hood',
    hair: hues.yellow,
    shirt: hues.leaf,
    trim: hues.wood,
    cloth: hues.leaf,
    eyes: hues.leaf,
  },
  gunner: {
    cut: 'helmet',
    hair: hues.grey,
    shirt: hues.steel,
    trim: hues.orange,
    cloth: hues.orange,
    eyes: hues.blue,
  },
  mage: {
    cut: 'hat',
    hair: hues.steel,
    shirt: hues.purple,
    trim: hues.yellow,
    cloth: hues.blue,
    eyes: hues.purple,
  },
  captive: {
    cut: 'spiky',
    hair: hues.orange,
    shirt: hues.cream,
    trim: hues.leather,
    cloth: hues.leather,
    eyes: hues.leaf,
  },
  soldier: {
    cut: 'helmet',
    hair: hues.blue,
    shirt: hues.blue,
    trim: hues.yellow,
    cloth: hues.blue,
    eyes: hues.blue,
  },
  raider: {
    cut: 'helmet',
    hair: hues.red,
    shirt: hues.red,
    trim: hues.night,
    cloth: hues.red,
    eyes: hues.red,
  },
  /** Against the divine dragon, and in the lava. */
  golden: {
    cut: 'helmet',
    hair: hues.yellow,
    shirt: hues.yellow,
    trim: hues.red,
    cloth: hues.red,
    eyes: hues.blue,
  },
  fiery: {
    cut: 'spiky',
    hair: hues.red,
    shirt: hues.night,
    trim: hues.orange,
    cloth: hues.orange,
    eyes: hues.orange,
  },
  scientist: {
    cut: 'spiky',
    hair: hues.steel,
    shirt: hues.white,
    trim: hues.teal,
    cloth: hues.teal,
    eyes: hues.teal,
  },
  /** Opponents in duels. */
  rival: { cut: 'hood', hair: hues.red, shirt: hues.red, trim: hues.night, cloth: hues.red, eyes: hues.red },
  bandit: {
    cut: 'hat',
    hair: hues.leather,
    shirt: hues.wood,
    trim: hues.red,
    cloth: hues.leather,
    eyes: hues.leather,
  },
  pirate: {
    cut: 'ponytail',
    hair: hues.orange,
    shirt: hues.night,
    trim: hues.yellow,
    cloth: hues.red,
    eyes: hues.leaf,
  },
} satisfies Record<string, HeroLook>;

export type HeroName = keyof typeof heroes;

const eye = (x: number, iris: Hue): string => {
  const d = ellipse(x, 6, 7.5, 10);
  return (
    fill(d, INK) +
    clip(d, fill(ellipse(x, 11, 6, 7), iris.base) + fill(ellipse(x, 14.5, 4, 3.5), iris.light)) +
    fill(ellipse(x - 2.2, 1.5, 3, 3.4), '#ffffff') +
    fill(ellipse(x + 2.6, 9, 1.5, 1.7), '#ffffff')
  );
};

type Mood = 'happy' | 'sad' | 'brave';

function face(look: HeroLook, mood: Mood): string {
  const skin = look.skin ?? hues.skin;
  const ear = (x: number): string => toon(ellipse(x, 8, 7, 8), skin, { shade: 3, rim: 0 });
  const eyes =
    mood === 'sad'
      ? outline('M-20 2L-10 8L-20 13M20 2L10 8L20 13')
      : eye(-14, look.eyes) + eye(14, look.eyes);
  const brows =
    mood === 'brave'
      ? line('-23,-9 -8,-5', INK, 4.5) + line('23,-9 8,-5', INK, 4.5)
      : line('-22,-8 -15,-11 -8,-9', INK, 4) + line('22,-8 15,-11 8,-9', INK, 4);
  const mouths: Record<Mood, string> = {
    happy: toon(
      blob('-8,19! 8,19! 6,27 0,30 -6,27'),
      { light: hues.red.dark, base: hues.red.dark, dark: hues.red.dark },
      { shade: 0, rim: 0, inside: fill(ellipse(0, 29, 5, 4), hues.pink.base) },
    ),
    brave: line('-7,21 1,23 9,18'),
    sad: line('-7,26 0,21 7,26'),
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
    eyes +
    brows +
    mouths[mood]
  );
}

const band = (look: HeroLook): string =>
  toon(blob('-35,-15! -20,-21 0,-23 20,-21 35,-15! 35,-5! 20,-11 0,-13 -20,-11 -35,-5!'), look.cloth, {
    shade: 3,
    rim: 2,
  }) + toon(polygon('0,-26 9,-17 0,-8 -9,-17', 2), look.trim, { shade: 3, rim: 2 });

const headgear: Record<
  Haircut,
  { back: (l: HeroLook) => string; front: (l: HeroLook) => string; behind: (l: HeroLook) => string }
> = {
  spiky: {
    back: (l) =>
      toon(
        blob(
          '-38,12! -46,-8 -54,-26! -40,-26 -40,-48! -22,-42 -12,-62! 2,-46 22,-58! 26,-42 46,-44! 40,-24 54,-14! 42,-2 38,12!',
          0.3,
        ),
        l.hair,
        { shade: 7, rim: 4 },
      ),
    front: (l) =>
      toon(
        blob(
          '-38,-8! -40,-28 -24,-44 2,-48 28,-42 40,-26 38,-8! 30,-24 20,-12! 12,-25 0,-11! -8,-26 -22,-12! -28,-24',
          0.3,
        ),
        l.hair,
        { shade: 5, rim: 4 },
      ) +
      band({ ...l, cloth: l.cloth }).replace(/^/, '<g transform="translate(0 -13)">') +
      '</g>',
    behind: (l) =>
      toon(
        blob(
          '-36,20! -46,-4 -52,-24! -40,-26 -40,-48! -22,-42 -12,-62! 2,-46 22,-58! 26,-42 46,-44! 40,-24 52,-12! 44,4 36,20! 24,28 14,38! 4,30 -8,40! -18,28',
          0.3,
        ),
        l.hair,
        { shade: 8, rim: 4 },
      ) +
      toon(blob('-42,-12! -20,-5 20,-5 42,-12! 43,0! 20,7 -20,7 -43,0!'), l.cloth, { shade: 3, rim: 2 }) +
      toon(blob('2,2! 18,14 14,32! 5,26 -4,34! -8,18'), l.cloth, { shade: 4, rim: 2 }) +
      toon(ellipse(0, 2, 7, 6), l.cloth, { shade: 2, rim: 2 }),
  },
  ponytail: {
    back: (l) =>
      toon(blob('26,-30 52,-40 66,-14 58,16 66,36! 44,28 40,0'), l.hair, { shade: 8, rim: 4 }) +
      toon(blob('-40,24! -46,-10 -34,-40 0,-52 34,-40 46,-10 40,24! 20,10 -20,10'), l.hair, {
        shade: 7,
        rim: 4,
      }),
    front: (l) =>
      toon(
        blob('-38,10! -42,-22 -24,-44 4,-48 30,-41 42,-20 38,10! 32,-8 24,-20 -2,-26! -14,-14 -30,-10', 0.3),
        l.hair,
        { shade: 5, rim: 4 },
      ) + toon(blob('28,-44! 40,-62 52,-50 38,-40 50,-30 38,-22 28,-34'), l.cloth, { shade: 4, rim: 2 }),
    behind: (l) =>
      toon(blob('-40,22! -46,-10 -34,-40 0,-52 34,-40 46,-10 40,22! 22,32 0,30 -22,32'), l.hair, {
        shade: 8,
        rim: 4,
      }) +
      toon(blob('-10,-22 12,-22 22,10 14,40 2,58! -14,38 -20,8'), l.hair, { shade: 8, rim: 4 }) +
      toon(blob('0,-22! -18,-36 -24,-20 -18,-8 0,-20! 18,-8 24,-20 18,-36'), l.cloth, { shade: 4, rim: 2 }),
  },
  hood: {
    back: (l) =>
      toon(blob('-42,28! -50,-10 -34,-44 0,-58! 34,-44 50,-10 42,28! 0,44'), l.cloth, { shade: 8, rim: 4 }),
    front: (l) =>
      toon(blob('-30,-12! -22,-28 0,-30 22,-28 30,-12! 18,-20 8,-8! -2,-22 -14,-10!', 0.3), l.hair, {
        shade: 3,
        rim: 2,
      }) +
      toon(
        `${blob('-44,26! -50,-10 -34,-44 0,-58! 34,-44 50,-10 44,26! 34,22 34,-6 24,-30 0,-37 -24,-30 -34,-6 -34,22')}`,
        l.cloth,
        { shade: 6, rim: 4 },
      ),
    behind: (l) =>
      toon(blob('-42,26! -50,-10 -34,-44 0,-60! 34,-44 50,-10 42,26! 20,40 0,46! -20,40'), l.cloth, {
        shade: 9,
        rim: 4,
        inside: line('0,-56 -3,-20 0,10', l.cloth.dark, 3),
      }),
  },
  helmet: {
    back: () => '',
    front: (l) =>
      toon(blob('-40,2! -42,-28 -24,-48 0,-52 24,-48 42,-28 40,2! 30,-6 30,-16 -30,-16 -30,-6'), l.hair, {
        shade: 7,
        rim: 4,
      }) +
      toon(blob('-40,-20! 0,-26 40,-20! 41,-9! 0,-15 -41,-9!'), l.trim, { shade: 3, rim: 2 }) +
      toon(blob('-5,-50! -10,-66 8,-72 22,-62! 10,-60 5,-50!'), l.cloth, { shade: 4, rim: 2 }) +
      shine(-22, -36, 8, 4),
    behind: (l) =>
      toon(blob('-40,18! -44,-20 -24,-48 0,-52 24,-48 44,-20 40,18! 0,28'), l.hair, { shade: 9, rim: 4 }) +
      toon(blob('-42,-8! 0,0 42,-8! 42,4! 0,12 -42,4!'), l.trim, { shade: 3, rim: 2 }) +
      toon(blob('-5,-44! -12,-66 8,-74 22,-62! 10,-58 5,-44!'), l.cloth, { shade: 4, rim: 2 }) +
      shine(-22, -34, 8, 4),
  },
  hat: {
    back: (l) =>
      toon(blob('-38,30! -44,-4 -30,-36 30,-36 44,-4 38,30! 20,22 -20,22'), l.hair, { shade: 6, rim: 4 }),
    front: (l) =>
      toon(blob('-36,4! -34,-24 34,-24 36,4! 26,-12 10,-6! 0,-16 -14,-6! -26,-14', 0.3), l.hair, {
        shade: 3,
        rim: 2,
      }) + wizardHat(l),
    behind: (l) =>
      toon(blob('-38,28! -44,-4 -30,-36 30,-36 44,-4 38,28! 20,38 0,32 -20,38'), l.hair, {
        shade: 8,
        rim: 4,
      }) + wizardHat(l),
  },
};

function wizardHat(l: HeroLook): string {
  return (
    toon(blob('-32,-26! -18,-54 -2,-80 20,-86 34,-74! 20,-70 22,-50 32,-26!'), l.cloth, {
      shade: 8,
      rim: 4,
    }) +
    toon(blob('-56,-18 -30,-32 0,-35 30,-32 56,-18 30,-12 0,-15 -30,-12'), l.cloth, { shade: 5, rim: 3 }) +
    toon(blob('-30,-38! 0,-44 30,-38! 32,-27! 0,-33 -32,-27!'), l.trim, { shade: 3, rim: 2 })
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
  hood: [0.88, 6],
  helmet: [0.82, 14],
  hat: [0.74, 21],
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
