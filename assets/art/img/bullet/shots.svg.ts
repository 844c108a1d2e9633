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

/** Air that burns behind a shot: coloured flames around a white core, so that it is seen on every ground. */
const wake = (hue: Hue, width: number, from: number, to: number): string => {
  const tongue = (w: number, end: number): string =>
    blob(
      `0,${from}! ${w / 2},${from + w * 0.55} ${w * 0.36},${from + (end - from) * 0.5} ${w * 0.34},${from + (end - from) * 0.74}! ${w * 0.12},${from + (end - from) * 0.66} 0,${end}! ${-w * 0.12},${from + (end - from) * 0.6} ${-w * 0.32},${from + (end - from) * 0.84}! ${-w * 0.36},${from + (end - from) * 0.46} ${-w / 2},${from + w * 0.55}`,
      0.3,
    );
  const run = (d: string, colour: string, end: number): string =>
    gradient(
      d,
      [0, from, 0, end],
      [
        [0, colour, 0.95],
        [0.55, colour, 0.85],
        [1, colour, 0.1],
      ],
    );
  return (
    run(tongue(width, to), hue.base, to) +
    run(tongue(width * 0.66, from + (to - from) * 0.8), hue.light, from + (to - from) * 0.8) +
    run(tongue(width * 0.34, from + (to - from) * 0.6), '#ffffff', from + (to - from) * 0.6)
  );
};

/** What a spinning edge leaves in the air: crescents behind its tips, which turn clockwise. */
const whirl = (hue: Hue, radius: number, arms: number): string => {
  const crescent = (start: number, span: number, width: number): string => {
    const steps = 14;
    const edge = (depth: (t: number) => number): [number, number][] =>
      Array.from({ length: steps + 1 }, (_, i) => {
        const angle = start - (i / steps) * span;
        const reach = radius * (1 - depth(i / steps));
        return [Math.cos(angle) * reach, Math.sin(angle) * reach];
      });
    const inner = edge((t) => width * Math.min(1, 7 * t) * (1 - t));
    return polygon([...edge(() => 0), ...inner.reverse()]);
  };
  return Array.from({ length: arms }, (_, i) => {
    const start = (i * 2 * Math.PI) / arms - Math.PI / 2;
    const span = (1.8 * Math.PI) / arms;
    return (
      fill(crescent(start, span, 0.42), hue.base, 0.9) + fill(crescent(start, span * 0.8, 0.2), '#ffffff')
    );
  }).join('');
};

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

/** Ice in three spikes: blue, or it would be lost on snow and sand. */
const shard = (): string => {
  const spike = (scale: number, hue: Hue): string =>
    place(0, 0, scale, () =>
      toon(polygon('0,-44 13,-10 7,28 0,38 -7,28 -13,-10', 2), hue, {
        shade: 0,
        rim: 0,
        inside: fill(polygon('0,-46 -15,-10 -7,30 0,40'), '#ffffff', 0.9),
      }),
    );
  return (
    `<g transform="translate(-13 16) rotate(-16)">${spike(0.55, hues.blue)}</g>` +
    `<g transform="translate(13 16) rotate(16)">${spike(0.55, hues.blue)}</g>` +
    spike(1, hues.blue)
  );
};

/** A weapon itself, thrown; most turn in flight. */
const thrown =
  (id: number, scale = 0.42): (() => string) =>
  () =>
    place(0, 0, scale, weapons[id].art);

const merged = (scale: number, hue: Hue, art: string): string =>
  place(0, -18, scale, () => wake(hue, 46, -48, 78) + art);

const ball = (hue: Hue): string =>
  trail(hue.light) + toon(ellipse(0, -12, 17), hue, { shade: 6, rim: 4 }) + shine(-6, -19, 5, 3);

/** Little bolts that leap off a ball of lightning. */
const sparks = (colour: string): string =>
  outline('M-30 -34L-22 -24L-28 -16L-18 -8M30 -30L20 -22L27 -12L17 -4M-6 -44L2 -36L-3 -28', INK, 7) +
  outline('M-30 -34L-22 -24L-28 -16L-18 -8M30 -30L20 -22L27 -12L17 -4M-6 -44L2 -36L-3 -28', colour, 3.5);

const orb = (hue: Hue, tail = wake(hue, 46, -38, 62)): string =>
  tail + toon(ellipse(0, -14, 16), hue, { shade: 5, rim: 4 }) + fill(star(-1, -15, 9, 4, 4), '#ffffff', 0.9);

/** The head of a bolt: short, heavy, golden. */
const bolt = (hue: Hue): string =>
  streak(hues.orange.base, 26, -10, 84) +
  outline('M0 30L0 -24', INK, 13) +
  outline('M0 30L0 -24', hues.wood.base, 6) +
  toon(polygon('0,-50 17,-18 7,-20 0,-14 -7,-20 -17,-18', 2), hue, { shade: 4, rim: 3 }) +
  toon(polygon('0,12 14,22 14,36 0,28 -14,36 -14,22', 2), hues.red, { shade: 3, rim: 0 });

const tracer = (hue: Hue, size: number): string =>
  wake(hues.orange, 28 * size, -44 * size, 84 * size) + place(0, -22 * size, size, () => cartridge(hue));

/** The air that a heavy blow pushes ahead. */
const bow = (hue: Hue, half: number, y: number): string => {
  const arc = (w: number, thick: number): string =>
    blob(
      `${-w},${y + w * 0.6}! ${-w * 0.72},${y} 0,${y - w * 0.36} ${w * 0.72},${y} ${w},${y + w * 0.6}! ${w * 0.6},${y + thick} 0,${y - w * 0.36 + thick} ${-w * 0.6},${y + thick}`,
      0.32,
    );
  return fill(arc(half, half * 0.36), hue.base, 0.9) + fill(arc(half * 0.9, half * 0.2), '#ffffff');
};

/** It burns: sparks around the end of a fuse. */
const fuse = (x: number, y: number): string =>
  place(
    x,
    y,
    1,
    () => fill(star(0, 0, 17, 7, 7), hues.orange.base) + fill(star(0, 0, 11, 5, 7), hues.yellow.light),
  );

const cannonball = (): string =>
  wake(hues.orange, 50, -36, 64) +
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

/** As long as a dragon is short, and it shines. */
const greatSword = (): string =>
  place(
    0,
    0,
    2.3,
    () =>
      fill(polygon('0,-95 31,-50 32,58 -32,58 -31,-50', 4), hues.blue.base, 0.75) +
      fill(polygon('0,-95 26,-50 27,50 0,62 -27,50 -26,-50', 4), '#ffffff', 0.9) +
      handle(56, 82) +
      pommel(86, hues.red) +
      blade(40, -94, 56, hues.ice) +
      outline('M0 -44L0 36', hues.blue.base, 6) +
      guard(56, 64),
  );

/** What the hero's short sword sends ahead: an edge of light, and its glow behind it. */
const swordLight = (): string =>
  wake(hues.orange, 76, -50, 98) +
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
        [0, INK, 0.9],
        [0.65, INK, 0.7],
        [1, INK, 0],
      ]) + art(),
  );

const shots: Record<string, Shot> = {
  // Merged daggers: each burns in its own colour.
  2: sized(74, 200, () => merged(1.45, hues.blue, dagger(hues.ice, hues.purple))),
  3: sized(80, 210, () => merged(1.55, hues.purple, dagger(hues.green, hues.leather))),
  4: sized(90, 220, () => merged(1.7, hues.red, dagger(hues.yellow, hues.red))),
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
  21: sized(130, 130, () => whirl(hues.orange, 62, 2) + place(0, 0, 1.1, weapons[1003].art)),
  211: sized(
    130,
    210,
    () => wake(hues.red, 100, -70, 100) + bow(hues.yellow, 60, -64) + place(0, -24, 1.15, weapons[1001].art),
  ),
  221: sized(120, 120, () => whirl(hues.purple, 56, 4) + place(0, 0, 0.9, weapons[1002].art)),
  241: large(52, 180, () => wake(hues.yellow, 36, -52, 88) + place(0, -14, 1.15, arrow)),
  251: large(64, 160, () => wake(hues.blue, 46, -30, 78) + place(0, -22, 1, shard)),
  261: large(40, 150, () => tracer(hues.yellow, 1)),
  271: sized(150, 150, () => whirl(hues.red, 72, 2) + place(0, 0, 1.15, weapons[1007].art)),
  281: sized(130, 130, () => whirl(hues.orange, 62, 3) + place(0, 0, 0.95, weapons[1008].art)),
  291: sized(130, 130, () => whirl(hues.blue, 62, 3) + place(0, 0, 0.95, weapons[1009].art)),
  301: sized(
    90,
    420,
    () =>
      wake(hues.red, 64, -196, 206) +
      bow(hues.yellow, 40, -190) +
      place(0, -150, 1.7, () => cartridge(hues.red)),
  ),
  311: sized(96, 110, () => fuse(30, -44) + place(0, 0, 1, weapons[1011].art)),
  331: sized(160, 440, greatSword),
  341: sized(
    44,
    140,
    () => wake(hues.teal, 40, -62, 68) + place(0, -22, 1, () => dagger(hues.teal, hues.teal)),
  ),
  351: sized(84, 70, thrown(1015, 0.85)),
  361: large(56, 130, () => orb(hues.pink)),
  371: sized(180, 90, crescent),
  381: sized(130, 130, () => whirl(hues.yellow, 62, 4) + place(0, 0, 0.95, weapons[1018].art)),
  391: sized(80, 230, () => wake(hues.orange, 56, -90, 112) + place(0, -20, 1.7, weapons[1019].art)),
  // The boss's: on grass, so none is green, and each burns a dark hole into whatever flies there.
  6640: threat(
    150,
    230,
    () => place(0, 0, 1.75, () => orb(hues.purple, trail(hues.purple.base))) + sparks(hues.yellow.light),
  ),
  6660: threat(120, 230, () => place(0, 0, 1.8, () => orb(hues.purple, trail(hues.purple.base)))),
  6680: threat(130, 180, () => place(0, 0, 1.75, () => flame(hues.orange, hues.yellow.light))),
  6700: threat(160, 200, () => place(0, 0, 2.05, () => flame(hues.red, hues.yellow.light))),
  6740: threat(180, 220, () => place(0, 0, 1.75, () => slash(hues.red))),
  6760: threat(180, 220, () => place(0, 0, 1.75, () => slash(hues.purple))),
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
  70,
  200,
  place(35, 76, 1.4, () => wake(hues.yellow, 40, -46, 86) + dagger(hues.steel, hues.leather)),
);

/** Everything that flies, pointing up; by row of the table of bullets. */
export default pictures;
