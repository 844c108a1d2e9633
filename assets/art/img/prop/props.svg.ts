import { equipment } from '../../../tables/facts/equipment';
import { GRID_PIECES, Grid } from '../../../tables/facts/grid';
import { CELL, extent, glass, ground, shapes } from '../../style/cells';
import { fill, picture, place, toon } from '../../style/draw';
import { hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon } from '../../style/path';
import { things } from '../../style/things';
import {
  arrow,
  axeHead,
  blade,
  glove,
  guard,
  handle,
  mine,
  pommel,
  spear,
  weapons,
} from '../../style/weapons';

const at = (x: number, y: number, scale: number, art: () => string, angle = 0, flip = false) =>
  place(x, y, scale, art, angle, flip);
const big = (id: number, x: number, y: number, scale: number, angle = 0): string =>
  at(x, y, scale, weapons[id].art, angle);

/** Upright, its fins in the arms of the T and its tail below. */
function standingShark(): string {
  const half = (): string =>
    toon(blob('40,-96! 96,-126 152,-104! 156,-82 150,-66! 110,-76 46,-46!'), hues.blue, {
      shade: 7,
      rim: 5,
    }) + toon(blob('0,104! 12,108 34,136 50,158! 22,156 0,144!'), hues.blue, { shade: 6, rim: 4 });
  const face = (): string =>
    fill(ellipse(24, -108, 9, 11), INK) +
    fill(ellipse(21, -113, 3.4, 4), '#ffffff') +
    fill(ellipse(33, -90, 8, 5), hues.pink.base, 0.7);
  return at(
    165,
    165,
    1,
    () =>
      at(0, 0, 1, half) +
      at(0, 0, 1, half, 0, true) +
      toon(
        blob('0,-160! 32,-138 50,-90 50,-30 36,40 14,112 0,134 -14,112 -36,40 -50,-30 -50,-90 -32,-138'),
        hues.blue,
        {
          shade: 8,
          rim: 6,
          inside: fill(blob('0,-92 34,-76 38,-20 24,50 0,112 -24,50 -38,-20 -34,-76'), hues.white.base),
        },
      ) +
      toon(blob('-29,-82! 0,-72 29,-82! 22,-56 0,-46 -22,-56'), hues.red, {
        shade: 0,
        rim: 0,
        inside: fill(polygon('-32,-86 -22,-66 -14,-78 -5,-62 0,-76 5,-62 14,-78 22,-66 32,-86'), '#ffffff'),
      }) +
      at(0, 0, 1, face) +
      at(0, 0, 1, face, 0, true),
  );
}

/** Things that fill their cells in a way of their own. */
const large: Record<number, () => string> = {
  1001: () => at(62, 58, 1.1, glove) + at(158, 56, 1.1, glove, 0, true),
  1003: () => big(1003, 106, 54, 1.88, 84),
  1004: () => big(1004, 55, 66, 0.98) + [-26, 0, 26].map((x) => at(55 + x, 166, 0.92, arrow)).join(''),
  1005: () =>
    toon(polygon('134,46 190,28 198,34 198,90 190,96 134,78', 5), hues.ice, { shade: 7, rim: 4 }) +
    toon(box(188, 20, 20, 84, 8), hues.blue, { shade: 6, rim: 3 }) +
    big(1005, 74, 64, 1.26),
  1006: () => big(1006, 55, 108, 1.36),
  1007: () =>
    toon(box(37, 22, 18, 292, 8), hues.wood, { shade: 5, rim: 3 }) +
    toon(box(35, 262, 22, 40, 6), hues.leather, { shade: 4, rim: 2 }) +
    at(46, 88, 1.34, axeHead),
  1008: () => big(1008, 121, 96, 2.15, 45),
  1009: () => big(1009, 110, 110, 2.15),
  1010: () =>
    toon(box(170, 44, 130, 15, 5), hues.steel, { shade: 4, rim: 2 }) +
    toon(box(292, 37, 26, 29, 6), hues.night, { shade: 4, rim: 2 }) +
    toon(box(206, 40, 16, 24, 4), hues.night, { shade: 3, rim: 2 }) +
    big(1010, 100, 49, 1.65),
  1011: () => big(1011, 126, 126, 1.85, 38),
  1012: () => big(1012, 98, 122, 1.95, 42),
  1013: () =>
    at(
      55,
      0,
      1,
      () => handle(360, 410) + pommel(414, hues.red) + blade(62, 14, 350, hues.ice) + guard(352, 92),
    ),
  1014: () => big(1014, 103, 104, 2.1, 45),
  1015: () => at(55, 56, 1.05, mine) + at(55, 164, 1.05, mine),
  1017: () => big(1017, 50, 112, 2.05),
  1018: () => big(1018, 110, 110, 2.1),
  1019: () => at(55, 110, 1.9, () => spear(180)),
  5000: standingShark,
};

/** Others are drawn in the middle of their cells, as large as these are wide. */
function fitted(id: number, [width, height]: [number, number]): string {
  const scale = Math.min(Math.sqrt(width * height), 1.4 * Math.min(width, height)) / CELL;
  return at(width / 2, height / 2, scale, things[id]);
}

const TREASURES: Record<number, Grid> = { 5000: Grid.Tee };
const shapeOf = (id: number): Grid =>
  equipment.find((piece) => piece.id === id)?.grid ?? TREASURES[id] ?? Grid.One;

const pictures: Record<string, string> = {};
for (const id of Object.keys(things).map(Number)) {
  if (id === 2000) continue;
  const cells = shapes[shapeOf(id)];
  const size = extent(cells);
  pictures[`img/prop/${id}`] = picture(...size, glass(cells) + (large[id]?.() ?? fitted(id, size)));
}
for (const [id, shape] of GRID_PIECES) {
  const cells = shapes[shape];
  pictures[`img/prop/${id}`] = picture(...extent(cells), ground(cells));
}

/** Things as they lie in the pack, as large as the cells they take. */
export default pictures;
