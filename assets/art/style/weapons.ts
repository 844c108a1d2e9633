import { fill, line, outline, place, shine, toon } from './draw';
import { sparkle } from './money';
import { type Hue, hues, INK } from './palette';
import { blob, box, curve, ellipse, polygon, star, taper } from './path';

/** Weapons and gear around (0, 0), about 92 long: blades point up, guns point right. */

const flame = (x: number, y: number, size: number): string => {
  const tongue = (s: number): string =>
    blob([
      [x, y - 22 * s],
      [x + 8 * s, y - 8 * s],
      [x + 11 * s, y + 4 * s],
      [x, y + 12 * s],
      [x - 11 * s, y + 4 * s],
      [x - 6 * s, y - 6 * s],
    ]);
  return toon(tongue(size), hues.orange, { shade: 4, rim: 2 }) + fill(tongue(size * 0.55), hues.yellow.light);
};

export const handle = (from: number, to: number, hue: Hue = hues.leather): string =>
  toon(box(-5.5, from, 11, to - from, 3), hue, { shade: 3, rim: 2 }) +
  Array.from({ length: Math.max(0, Math.floor((to - from - 5) / 8)) }, (_, i) =>
    outline(`M-5 ${from + 7 + i * 8}L5 ${from + 4 + i * 8}`, hue.dark, 2.5),
  ).join('');

export const blade = (width: number, top: number, bottom: number, hue: Hue = hues.steel): string => {
  const w = width / 2;
  return toon(
    polygon(
      [
        [0, top],
        [w, top + width],
        [w, bottom],
        [-w, bottom],
        [-w, top + width],
      ],
      3,
    ),
    hue,
    {
      shade: 0,
      rim: 0,
      inside: fill(
        polygon([
          [0, top],
          [-w, top + width],
          [-w, bottom],
          [0, bottom],
        ]),
        hue.light,
      ),
    },
  );
};

export const guard = (y: number, width: number, hue: Hue = hues.yellow): string =>
  toon(box(-width / 2, y - 5, width, 11, 5), hue, { shade: 3, rim: 2 });

export const pommel = (y: number, hue: Hue = hues.yellow): string =>
  toon(ellipse(0, y, 7, 6.5), hue, { shade: 3, rim: 2 });

const dagger = (): string => handle(16, 36) + pommel(39) + blade(22, -46, 14) + guard(14, 38);

const heroSword = (): string =>
  handle(20, 38) +
  pommel(41, hues.red) +
  blade(27, -58, 18) +
  outline('M0 -36L0 4', '#9db0d3', 4) +
  toon(blob('-20,8! -11,13 0,11 11,13 20,8! 19,21 9,24 0,29 -9,24 -19,21', 0.3), hues.yellow, {
    shade: 4,
    rim: 2,
  }) +
  toon(ellipse(0, 19, 4.5), hues.red, { shade: 0, rim: 0 });

export const glove = (): string =>
  toon(box(-22, 20, 40, 22, 6), hues.white, { shade: 5, rim: 2 }) +
  toon(blob('-26,22! -34,-4 -30,-30 -6,-42 20,-38 34,-20 32,4 18,22!'), hues.red, { shade: 9, rim: 4 }) +
  toon(blob('-34,-6 -44,-14 -40,-28 -28,-26 -18,-10 -16,4 -26,8'), hues.red, { shade: 5, rim: 3 }) +
  line('-2,-6 14,-8 30,-6', hues.red.dark, 4) +
  shine(2, -29, 11, 5, -14);

const dart = (): string =>
  toon(star(0, 0, 46, 13, 4, -90, 3), hues.steel, {
    shade: 7,
    rim: 3,
  }) +
  toon(ellipse(0, 0, 10), hues.purple, { shade: 3, rim: 2 }) +
  fill(ellipse(0, 0, 4), INK);

const bottle = (): string =>
  flame(4, -36, 0.85) +
  toon(polygon('-6,-34 8,-34 10,-18 -8,-18', 2), hues.cream, { shade: 3 }) +
  toon(blob('-8,-22! 8,-22! 9,-8 22,6 23,38 14,43 -14,43 -23,38 -22,6 -9,-8'), hues.leaf, {
    shade: 7,
    rim: 4,
    inside:
      fill(box(-24, 8, 48, 22), hues.cream.base) + fill(blob('0,10 7,20 3,27 -3,27 -7,20'), hues.red.base),
  }) +
  shine(-14, 2, 6, 3, -60);

export const arrow = (): string =>
  outline('M0 36L0 -34', INK, 10) +
  outline('M0 36L0 -34', hues.wood.base, 4) +
  toon(polygon('0,-48 12,-26 0,-31 -12,-26', 2), hues.steel, { shade: 3, rim: 0 }) +
  toon(polygon('0,22 11,30 11,44 0,36 -11,44 -11,30', 2), hues.red, { shade: 3, rim: 0 });

export const cartridge = (hue: Hue): string =>
  toon(blob('-9,-4! -8,-16 0,-30 8,-16 9,-4!'), hue, { shade: 4, rim: 3 }) +
  toon(box(-10, -7, 20, 24, 3), hues.yellow, { shade: 4, rim: 3 }) +
  toon(box(-11, 14, 22, 8, 3), hues.yellow, { shade: 3, rim: 0 });

const bow = (): string =>
  outline('M-42 18L0 30L42 18', INK, 6) +
  outline('M-42 18L0 30L42 18', hues.white.light, 2.5) +
  arrow() +
  toon(
    taper([
      [-46, 20, 7],
      [-34, -6, 12],
      [0, -20, 14],
      [34, -6, 12],
      [46, 20, 7],
    ]),
    hues.leaf,
    { shade: 4, rim: 3 },
  ) +
  toon(box(-9, -28, 18, 16, 5), hues.yellow, { shade: 3, rim: 2 });

const gunGrip = (x: number, hue: Hue): string =>
  toon(
    polygon(
      [
        [x, 4],
        [x + 17, 4],
        [x + 11, 34],
        [x - 7, 34],
      ],
      5,
    ),
    hue,
    { shade: 4, rim: 2 },
  );

const iceGun = (): string =>
  gunGrip(-22, hues.night) +
  toon(blob('-14,-12 -16,-34 0,-42 16,-34 14,-12'), hues.ice, { shade: 5, rim: 3 }) +
  snowflake(0, -26) +
  toon(polygon('-40,-14 18,-14 24,-9 24,8 18,12 -40,12', 6), hues.blue, { shade: 7, rim: 4 }) +
  toon(box(22, -10, 20, 17, 4), hues.white, { shade: 4, rim: 2 }) +
  toon(box(38, -13, 8, 23, 3), hues.ice, { shade: 3, rim: 0 }) +
  shine(-26, -6, 8, 2.6, 0);

function snowflake(x: number, y: number): string {
  return [0, 60, 120]
    .map((a) => `<g transform="translate(${x} ${y}) rotate(${a})">${outline('M0 -8L0 8', '#ffffff', 3)}</g>`)
    .join('');
}

const vest = (): string =>
  toon(
    blob('-20,-42! -8,-26 8,-26 20,-42! 34,-36! 30,-14 38,4 36,42! -36,42! -38,4 -30,-14 -34,-36!'),
    hues.leaf,
    {
      shade: 8,
      rim: 4,
      inside: outline('M0 -30L0 44', hues.leaf.dark, 4),
    },
  ) +
  toon(box(-29, 10, 22, 22, 5), hues.wood, { shade: 4, rim: 2 }) +
  toon(box(7, 10, 22, 22, 5), hues.wood, { shade: 4, rim: 2 }) +
  toon(star(-17, -8, 9, 4.5, 5, -90, 1), hues.yellow, { shade: 0, rim: 0 });

export const axeHead = (): string =>
  toon(blob('-2,-32! 18,-34 36,-46! 44,-20 36,8! 18,-6 -2,-8!'), hues.steel, {
    shade: 0,
    rim: 0,
    inside: fill(blob('26,-54! 34,-20 26,16! 60,16! 60,-54!'), hues.steel.light),
  }) +
  toon(blob('-2,-30! -16,-32 -28,-26! -26,-14 -16,-8 -2,-10!'), hues.steel, { shade: 4, rim: 2 }) +
  toon(box(-9, -35, 18, 30, 5), hues.red, { shade: 4, rim: 2 });

const axe = (): string => toon(box(-6, -44, 12, 90, 5), hues.wood, { shade: 4, rim: 2 }) + axeHead();

const boomerang = (): string =>
  toon(polygon('-44,24 -2,-42 10,-42 44,26 30,34 2,-8 -30,34', 9), hues.orange, {
    shade: 7,
    rim: 4,
    inside:
      fill(polygon('-46,22 -34,4 -20,18 -30,36'), hues.cream.base) +
      fill(polygon('46,24 34,4 20,18 30,36'), hues.cream.base),
  }) + fill(star(4, -24, 7, 3.4), hues.cream.light);

const shield = (): string => {
  const edge = blob('-38,-34! 0,-44 38,-34! 37,4 22,30 0,46! -22,30 -37,4');
  return (
    toon(edge, hues.steel, { shade: 7, rim: 4 }) +
    toon(blob('-28,-25! 0,-33 28,-25! 27,2 16,22 0,34! -16,22 -27,2'), hues.blue, {
      shade: 0,
      rim: 0,
      inside: fill(polygon('0,-40 40,-40 40,40 0,40'), hues.blue.dark),
    }) +
    toon(star(0, -2, 17, 8.5, 5, -90, 2), hues.yellow, { shade: 4, rim: 2 })
  );
};

const sniper = (): string =>
  toon(polygon('-48,-4 -22,-6 -18,8 -30,12 -46,20', 4), hues.wood, { shade: 5, rim: 2 }) +
  gunGrip(-14, hues.wood) +
  toon(box(-24, -8, 44, 17, 5), hues.grey, { shade: 5, rim: 3 }) +
  toon(box(18, -4, 28, 8, 3), hues.steel, { shade: 3, rim: 0 }) +
  toon(box(40, -7, 9, 14, 3), hues.night, { shade: 3, rim: 0 }) +
  toon(box(-16, -25, 32, 12, 5), hues.night, { shade: 4, rim: 2 }) +
  toon(ellipse(16, -19, 6, 8), hues.ice, { shade: 2, rim: 0 });

const stick = (x: number): string =>
  toon(box(x - 9, -22, 18, 62, 5), hues.red, { shade: 5, rim: 3 }) +
  fill(box(x - 5, -19, 10, 4, 2), hues.red.light);

const dynamite = (): string =>
  outline(curve('0,-22 2,-36 14,-38 18,-44'), INK, 9) +
  outline(curve('0,-22 2,-36 14,-38 18,-44'), hues.cream.dark, 3) +
  stick(-18) +
  stick(18) +
  stick(0) +
  toon(box(-30, 2, 60, 13, 4), hues.yellow, { shade: 4, rim: 2 }) +
  fill(star(19, -43, 12, 5, 8, 0, 1), hues.yellow.base) +
  fill(star(19, -43, 6, 3, 8), '#ffffff');

const laser = (): string =>
  gunGrip(-24, hues.purple) +
  toon(blob('-44,-4 -38,-20 -10,-22 16,-14 24,-2 16,10 -30,12 -42,8'), hues.white, { shade: 7, rim: 3 }) +
  toon(blob('-30,-14 -10,-16 6,-9 -10,-4 -28,-4'), hues.red, { shade: 3, rim: 2 }) +
  [22, 32, 41].map((x, i) => toon(ellipse(x, -2, 5, 16 - i * 4), hues.red, { shade: 2, rim: 0 })).join('') +
  toon(ellipse(47, -2, 5), hues.yellow, { shade: 0, rim: 0 });

const greatSword = (): string =>
  handle(24, 40) +
  pommel(43, hues.red) +
  blade(38, -48, 22, hues.ice) +
  outline('M0 -22L0 8', hues.ice.dark, 5) +
  guard(22, 54);

const flyingSword = (): string => {
  // Three feathers a side: it flies by itself.
  const wing = (): string =>
    toon(blob('4,22! 18,26 30,24 38,14! 35,28 22,36 6,34!'), hues.white, { shade: 4, rim: 0 }) +
    toon(blob('4,16! 20,18 34,12 43,-2! 41,16 26,28 6,28!'), hues.white, { shade: 4, rim: 0 }) +
    toon(blob('4,8! 22,8 36,-4 42,-22! 45,0 32,18 6,21!'), hues.white, { shade: 4, rim: 0 });
  return (
    place(0, 0, 1, wing) +
    place(0, 0, 1, wing, 0, true) +
    handle(24, 42, hues.leather) +
    pommel(44, hues.teal) +
    blade(20, -50, 20, hues.teal) +
    toon(blob('-13,14! 0,9 13,14! 11,25 0,30 -11,25'), hues.yellow, { shade: 4, rim: 2 }) +
    toon(ellipse(0, 19, 4.5), hues.red, { shade: 0, rim: 0 })
  );
};

export const mine = (): string =>
  toon(blob('-44,20 -34,4 34,4 44,20 36,34 -36,34'), hues.night, { shade: 7, rim: 3 }) +
  toon(blob('-30,6 -22,-14 22,-14 30,6 14,13 -14,13'), hues.grey, { shade: 6, rim: 3 }) +
  toon(blob('-12,-12 -10,-26 10,-26 12,-12 0,-7'), hues.red, { shade: 4, rim: 2 }) +
  shine(-4, -21, 4, 2, -20) +
  [-28, 0, 28].map((x) => fill(ellipse(x, 24 - Math.abs(x) / 14, 4), hues.yellow.base)).join('') +
  sparkle(16, -30, 8, hues.yellow.light);

const ring = (): string =>
  toon(
    `${ellipse(0, 12, 33, 32)}M-19 12C-19 24 -10 32 0 32C10 32 19 24 19 12C19 0 10 -8 0 -8C-10 -8 -19 0 -19 12Z`,
    hues.yellow,
    { shade: 6, rim: 3 },
  ) +
  fill('M-19 12C-19 24 -10 32 0 32C10 32 19 24 19 12C19 0 10 -8 0 -8C-10 -8 -19 0 -19 12Z', INK, 0.001) +
  toon(polygon('-20,-32 -10,-44 10,-44 20,-32 0,-10', 3), hues.red, { shade: 5, rim: 3 }) +
  sparkle(12, -38, 9);

const katana = (): string =>
  toon(
    taper([
      [-4, 20, 13],
      [0, -8, 13],
      [8, -34, 10],
      [18, -50, 2],
    ]),
    hues.steel,
    { shade: 4, rim: 3 },
  ) +
  `<g transform="rotate(-4)">${handle(20, 46, hues.purple)}</g>` +
  toon(ellipse(-3, 20, 14, 5.5), hues.yellow, { shade: 3, rim: 2 });

const hoop = (): string => {
  const hole = 'M-22 0C-22 13 -13 22 0 22C13 22 22 13 22 0C22 -13 13 -22 0 -22C-13 -22 -22 -13 -22 0Z';
  return (
    [45, 135, 225, 315].map((a) => `<g transform="rotate(${a})">${flame(0, -36, 0.7)}</g>`).join('') +
    toon(ellipse(0, 0, 35) + hole, hues.yellow, { shade: 6, rim: 3 }) +
    [0, 90, 180, 270]
      .map(
        (a) =>
          `<g transform="rotate(${a})">${toon(ellipse(0, -28.5, 6), hues.red, { shade: 2, rim: 2 })}</g>`,
      )
      .join('')
  );
};

export const spear = (length = 68): string =>
  toon(box(-4.5, -20, 9, length, 4), hues.red, { shade: 3, rim: 2 }) +
  toon(blob('-10,-16! 10,-16! 15,2 6,-4 0,8! -6,-4 -15,2'), hues.orange, { shade: 3, rim: 2 }) +
  toon(polygon('0,-50 12,-30 5,-15 -5,-15 -12,-30', 2), hues.steel, { shade: 5, rim: 3 });

const shark = (): string =>
  toon(blob('6,-20! 18,-44! 30,-16!'), hues.blue, { shade: 4 }) +
  toon(blob('-30,4! -48,-16! -44,4 -50,26! -30,14!'), hues.blue, { shade: 4 }) +
  toon(blob('-34,8 -10,-18 20,-22 44,-4 46,8 24,24 -10,22'), hues.blue, {
    shade: 0,
    rim: 4,
    inside: fill(blob('-40,12 0,10 50,6 50,40 -20,40'), hues.white.base),
  }) +
  toon(polygon('14,10 46,8 36,22 20,20', 3), hues.red, { shade: 0, rim: 0 }) +
  fill(polygon('16,10 22,16 28,10 33,15 39,9'), '#ffffff') +
  fill(ellipse(24, -6, 5, 6), INK) +
  fill(ellipse(22.5, -8, 2), '#ffffff');

const moonCake = (): string =>
  toon(star(0, 4, 42, 36, 10, -90, 10), hues.wood, { shade: 10, rim: 4 }) +
  toon(
    star(0, -2, 38, 32, 10, -90, 10),
    { light: '#ffe0a8', base: '#f3b35e', dark: '#d98a3a' },
    { shade: 0, rim: 4 },
  ) +
  outline(ellipse(0, -2, 22), '#c97a35', 4) +
  outline(star(0, -2, 14, 6, 5, -90, 2), '#c97a35', 4);

const gatling = (): string =>
  gunGrip(-16, hues.night) +
  [-12, -4, 4].map((y) => toon(box(4, y - 3, 38, 8, 3), hues.steel, { shade: 3, rim: 0 })).join('') +
  toon(box(34, -18, 8, 28, 3), hues.yellow, { shade: 3, rim: 0 }) +
  toon(box(-42, -20, 48, 32, 9), hues.orange, { shade: 7, rim: 4 });

export interface Weapon {
  art: () => string;
  /** Turn that shows it best in an icon. */
  tilt: number;
  /** Size in an icon; 0.92 unless the weapon reaches further out. */
  size?: number;
}

export const swordOfTheHero = heroSword;
/** By its grip, as figures hold it. */
export const heldSword = (): string => `<g transform="translate(0 -32)">${heroSword()}</g>`;

/** By equipment id. */
export const weapons: Record<number, Weapon> = {
  1000: { art: dagger, tilt: 40 },
  1001: { art: glove, tilt: 0 },
  1002: { art: dart, tilt: 16 },
  1003: { art: bottle, tilt: 14, size: 0.84 },
  1004: { art: bow, tilt: 42 },
  1005: { art: iceGun, tilt: -16 },
  1006: { art: vest, tilt: 0 },
  1007: { art: axe, tilt: 14, size: 0.86 },
  1008: { art: boomerang, tilt: -14 },
  1009: { art: shield, tilt: 0 },
  1010: { art: sniper, tilt: -26 },
  1011: { art: dynamite, tilt: 10, size: 0.86 },
  1012: { art: laser, tilt: -16 },
  1013: { art: greatSword, tilt: 40 },
  1014: { art: flyingSword, tilt: 40 },
  1015: { art: mine, tilt: 0 },
  1016: { art: ring, tilt: 0 },
  1017: { art: katana, tilt: 32 },
  1018: { art: hoop, tilt: 0 },
  1019: { art: () => spear(), tilt: 40 },
  2000: { art: gatling, tilt: -14 },
  5000: { art: shark, tilt: 0, size: 0.88 },
  5020: { art: moonCake, tilt: 0 },
};

/** A weapon as its icon shows it, around (0, 0). */
export function weaponIcon(id: number): string {
  const weapon = weapons[id];
  if (!weapon) throw new Error(`assets/art/style/weapons.ts draws no weapon ${id}`);
  return place(0, 0, weapon.size ?? 0.92, weapon.art, weapon.tilt);
}
