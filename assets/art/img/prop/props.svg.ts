import { CELL, extent, glass, ground, shapes } from '../../style/cells';
import { picture, place, toon } from '../../style/draw';
import { hues } from '../../style/palette';
import { box } from '../../style/path';
import { things } from '../../style/things';
import { arrow, axe, blade, glove, guard, handle, mine, pommel, spear, weapons } from '../../style/weapons';

const at = (x: number, y: number, scale: number, art: () => string, angle = 0, flip = false) =>
  place(x, y, scale, art, angle, flip);
const big = (id: number, x: number, y: number, scale: number, angle = 0): string =>
  at(x, y, scale, weapons[id]!.art, angle);

/** Things of more than one cell: their shape, and how they fill it. */
const large: Record<number, [shape: number, art: () => string]> = {
  1001: [21, () => at(62, 58, 1.1, glove) + at(158, 56, 1.1, glove, 0, true)],
  1003: [21, () => big(1003, 106, 55, 1.95, 84)],
  1004: [22, () => big(1004, 55, 70, 1.08) + [-26, 0, 26].map((x) => at(55 + x, 166, 0.92, arrow)).join('')],
  1005: [21, () => big(1005, 106, 60, 1.42, -4)],
  1006: [22, () => big(1006, 55, 108, 1.36)],
  1007: [32, () => toon(box(36, 150, 18, 164, 8), hues.wood, { shade: 4, rim: 2 }) + at(45, 96, 1.4, axe)],
  1008: [33, () => big(1008, 121, 96, 2.15, 45)],
  1009: [4, () => big(1009, 110, 110, 2.15)],
  1010: [
    31,
    () =>
      toon(box(170, 44, 130, 15, 5), hues.steel, { shade: 4, rim: 2 }) +
      toon(box(292, 37, 26, 29, 6), hues.night, { shade: 4, rim: 2 }) +
      toon(box(206, 40, 16, 24, 4), hues.night, { shade: 3, rim: 2 }) +
      big(1010, 100, 48, 1.7),
  ],
  1011: [34, () => big(1011, 130, 128, 1.95, 38)],
  1012: [35, () => big(1012, 98, 122, 1.95, 42)],
  1013: [
    42,
    () =>
      at(
        55,
        0,
        1,
        () => handle(360, 410) + pommel(414, hues.red) + blade(62, 14, 350, hues.ice) + guard(352, 92),
      ),
  ],
  1014: [36, () => big(1014, 100, 104, 2.2, 45)],
  1015: [22, () => at(55, 56, 1.05, mine) + at(55, 164, 1.05, mine)],
  1017: [22, () => big(1017, 50, 112, 2.05)],
  1018: [4, () => big(1018, 110, 110, 2.1)],
  1019: [42, () => at(55, 110, 1.9, () => spear(180))],
  5000: [50, () => big(5000, 166, 118, 2.6)],
};

const pieces: Record<number, number> = {
  20000: 1,
  20001: 21,
  20002: 22,
  20003: 31,
  20004: 32,
  20005: 33,
  20006: 34,
  20007: 35,
  20008: 36,
};

const pictures: Record<string, string> = {};
for (const id of Object.keys(things).map(Number)) {
  if (id === 2000) continue;
  const [shape, art] = large[id] ?? [1, () => at(CELL / 2, CELL / 2, 1, things[id]!)];
  const cells = shapes[shape]!;
  pictures[`img/prop/${id}`] = picture(...extent(cells), glass(cells) + art());
}
for (const [id, shape] of Object.entries(pieces)) {
  const cells = shapes[shape]!;
  pictures[`img/prop/${id}`] = picture(...extent(cells), ground(cells));
}

/** Things as they lie in the pack, as large as the cells they take. */
export default pictures;
