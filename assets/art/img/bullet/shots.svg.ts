import { fill, glow, gradient, outline, picture, place, shine, toon, withPen } from '../../style/draw';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, ellipse, polygon, star } from '../../style/path';
import { arrow, blade, cartridge, guard, handle, pommel, weapons } from '../../style/weapons';

const WIDTH = 40;
const HEIGHT = 90;

const dagger = (steel: Hue, hilt: Hue): string =>
  handle(16, 34, hilt) + pommel(37, hues.yellow) + blade(20, -42, 14, steel) + guard(14, 30);

/** Air that lights up behind whatever is fast, fading out downwards. */
const streak = (colour: string, width: number, from: number, to: number): string =>
  gradient(
    blob(
      `0,${from} ${width / 2},${from + width / 2} ${width / 3},${(from + to) / 2} 0,${to}! ${-width / 3},${(from + to) / 2} ${-width / 2},${from + width / 2}`,
      0.3,
    ),
    [0, from, 0, to],
    [
      [0, colour, 0],
      [0.25, colour, 0.85],
      [1, colour, 0],
    ],
  );

/** Light that trails behind whatever flies. */
const trail = (colour: string): string =>
  streak(colour, 26, -14, 66) +
  glow(0, -12, 26, [
    [0, colour, 0.75],
    [1, colour, 0],
  ]);

/** A ball of fire, its tongues behind it. */
const flame = (outer: Hue, inner: string): string =>
  toon(blob('0,-40 14,-32 18,-15 13,2 16,22! 6,12 1,42! -5,13 -15,24! -13,2 -18,-15 -14,-32', 0.34), outer, {
    shade: 0,
    rim: 3,
  }) +
  fill(blob('0,-33 10,-25 11,-13 5,-2 1,16! -5,-2 -11,-13 -10,-25'), inner) +
  fill(ellipse(0, -19, 5.5, 7), '#ffffff');

/** What a claw tears through the air. */
const slash = (hue: Hue): string =>
  toon(blob('-18,22! -17,-12 0,-34 17,-12 18,22! 10,-2 0,-12 -10,-2'), hue, { shade: 0, rim: 4 }) +
  fill(blob('-11,-4 0,-24 11,-4 0,-15'), '#ffffff');

const shard = (): string =>
  toon(polygon('0,-38 11,-12 6,26 0,36 -6,26 -11,-12', 2), hues.ice, {
    shade: 0,
    rim: 0,
    inside: fill(polygon('0,-40 -14,-12 -6,28 0,38'), '#ffffff', 0.75),
  });

/** A weapon itself, thrown; most turn in flight. */
const thrown =
  (id: number, scale = 0.42): (() => string) =>
  () =>
    place(0, 0, scale, weapons[id].art);
const upright =
  (id: number, scale: number): (() => string) =>
  () =>
    place(0, 0, scale, weapons[id].art);

const ball = (hue: Hue): string =>
  trail(hue.light) + toon(ellipse(0, -12, 17), hue, { shade: 6, rim: 4 }) + shine(-6, -19, 5, 3);

/** Little bolts that leap off a ball of lightning. */
const sparks = (colour: string): string =>
  outline('M-30 -34L-22 -24L-28 -16L-18 -8M30 -30L20 -22L27 -12L17 -4M-6 -44L2 -36L-3 -28', INK, 7) +
  outline('M-30 -34L-22 -24L-28 -16L-18 -8M30 -30L20 -22L27 -12L17 -4M-6 -44L2 -36L-3 -28', colour, 3.5);

const orb = (hue: Hue): string =>
  trail(hue.base) +
  toon(ellipse(0, -14, 16), hue, { shade: 5, rim: 4 }) +
  fill(star(-1, -15, 9, 4, 4), '#ffffff', 0.9);

/** The head of a bolt: short, heavy, golden. */
const bolt = (hue: Hue): string =>
  streak(hues.orange.base, 26, -10, 84) +
  outline('M0 30L0 -24', INK, 13) +
  outline('M0 30L0 -24', hues.wood.base, 6) +
  toon(polygon('0,-50 17,-18 7,-20 0,-14 -7,-20 -17,-18', 2), hue, { shade: 4, rim: 3 }) +
  toon(polygon('0,12 14,22 14,36 0,28 -14,36 -14,22', 2), hues.red, { shade: 3, rim: 0 });

const tracer = (hue: Hue, size: number): string =>
  streak(hues.orange.light, 19 * size, -10 * size, 80 * size) +
  place(0, -22 * size, size, () => cartridge(hue));

const cannonball = (): string =>
  trail(hues.orange.base) +
  toon(ellipse(0, -12, 19), hues.night, { shade: 7, rim: 5 }) +
  shine(-7, -20, 5, 3);

/** A blade of light without a hilt: what a swift cut leaves behind. */
const crescent = (): string =>
  gradient(
    blob('-86,34! -64,-14 0,-40 64,-14 86,34! 48,8 0,-6 -48,8', 0.34),
    [0, -40, 0, 34],
    [
      [0, '#ffffff', 1],
      [0.45, hues.ice.light, 0.95],
      [1, hues.blue.base, 0.25],
    ],
  );

/** As long as a dragon is short. */
const greatSword = (): string =>
  place(
    0,
    0,
    2.3,
    () =>
      handle(56, 82) +
      pommel(86, hues.red) +
      blade(40, -94, 56, hues.ice) +
      outline('M0 -44L0 36', hues.blue.base, 6) +
      guard(56, 64),
  );

/** What the hero's short sword sends ahead: an edge of light, and its glow behind it. */
const swordLight = (): string =>
  streak(hues.orange.base, 74, -44, 78) +
  streak(hues.yellow.light, 30, -40, 98) +
  toon(blob('-45,14! -40,-20 -22,-46 0,-62 22,-46 40,-20 45,14! 24,-10 0,-18 -24,-10', 0.32), hues.yellow, {
    shade: 0,
    rim: 0,
    inside: fill(blob('-38,-4 -18,-34 0,-48 18,-34 38,-4 20,-20 0,-27 -20,-20', 0.32), '#ffffff'),
  });

type Shot = (() => string) | { size: [width: number, height: number]; art: () => string };
const sized = (width: number, height: number, art: () => string): Shot => ({ size: [width, height], art });

/** Drawn at their usual size, shown larger: at a phone's size they are few pixels wide. */
const large = (width: number, height: number, art: () => string): Shot =>
  sized(width * LARGER, height * LARGER, () => place(0, 0, LARGER, art));
const LARGER = 1.4;

const threat = (width: number, height: number, art: () => string): Shot =>
  sized(
    width,
    height,
    () =>
      glow(0, -16, width / 2, [
        [0, INK, 0.55],
        [0.6, INK, 0.35],
        [1, INK, 0],
      ]) + art(),
  );

const shots: Record<string, Shot> = {
  2: () => dagger(hues.ice, hues.purple),
  3: () => dagger(hues.green, hues.leather),
  4: () => dagger(hues.yellow, hues.red),
  16: sized(100, 200, swordLight),
  10: large(
    50,
    130,
    () => trail(hues.yellow.base) + place(0, -8, 0.72, () => dagger(hues.steel, hues.leather)),
  ),
  11: large(44, 170, () => bolt(hues.yellow)),
  12: large(40, 150, () => tracer(hues.orange, 0.9)),
  13: large(56, 130, () => orb(hues.blue)),
  14: large(56, 130, cannonball),
  15: large(56, 130, () => ball(hues.ice)),
  21: sized(64, 110, upright(1003, 1.05)),
  211: sized(100, 130, () => streak(hues.red.light, 60, 0, 62) + place(0, -14, 0.95, weapons[1001].art)),
  221: sized(84, 84, thrown(1002, 0.86)),
  241: large(40, 170, () => streak(hues.yellow.light, 20, -20, 84) + place(0, -8, 0.98, arrow)),
  251: large(40, 150, () => streak(hues.ice.light, 24, 0, 74) + place(0, -14, 0.95, shard)),
  261: large(40, 150, () => tracer(hues.yellow, 0.85)),
  271: sized(100, 100, upright(1007, 0.95)),
  281: sized(80, 80, thrown(1008, 0.8)),
  291: sized(84, 84, thrown(1009, 0.82)),
  301: sized(
    54,
    240,
    () => streak(hues.red.light, 24, -50, 118) + place(0, -74, 1.3, () => cartridge(hues.red)),
  ),
  311: sized(76, 90, thrown(1011, 0.8)),
  331: sized(160, 440, greatSword),
  341: sized(
    44,
    140,
    () => streak(hues.teal.light, 22, 0, 68) + place(0, -22, 1, () => dagger(hues.teal, hues.teal)),
  ),
  351: sized(84, 70, thrown(1015, 0.85)),
  361: large(56, 130, () => orb(hues.pink)),
  371: sized(180, 90, crescent),
  381: sized(80, 80, thrown(1018, 0.8)),
  391: sized(60, 190, () => streak(hues.orange.light, 24, 30, 94) + place(0, -2, 1.6, weapons[1019].art)),
  // The boss's: on grass, so none is green, and each burns a dark hole into it.
  6640: threat(100, 170, () => place(0, 0, 1.3, () => orb(hues.purple)) + sparks(hues.yellow.light)),
  6660: threat(80, 182, () => place(0, 0, 1.4, () => orb(hues.purple))),
  6680: threat(80, 140, () => place(0, 0, 1.2, () => flame(hues.orange, hues.yellow.light))),
  6700: threat(110, 140, () => place(0, 0, 1.5, () => flame(hues.red, hues.yellow.light))),
  6740: threat(130, 110, () => place(0, 0, 1.3, () => slash(hues.red))),
  6760: threat(130, 110, () => place(0, 0, 1.3, () => slash(hues.purple))),
};

const pictures: Record<string, string> = {};
for (const [id, shot] of Object.entries(shots)) {
  const { size, art } = typeof shot === 'function' ? { size: [WIDTH, HEIGHT], art: shot } : shot;
  const [width, height] = size;
  pictures[`img/bullet/${id}`] = picture(
    width,
    height,
    withPen(3, () => place(width / 2, height / 2, 1, art)),
  );
}
pictures['img/ModeBackpackHero/dagger'] = picture(
  50,
  170,
  place(25, 70, 1.25, () => streak(hues.yellow.light, 24, -20, 76) + dagger(hues.steel, hues.leather)),
);

/** Everything that flies, pointing up; by row of the table of bullets. */
export default pictures;
