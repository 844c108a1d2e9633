import { chest, chests } from '../../style/chest';
import { album, fill, line, outline, place, shine, toon, withPen } from '../../style/draw';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon, star } from '../../style/path';
import { block } from '../../style/widgets';

const { pictures, draw } = album('img/mini');

// The jumping ball: pegs, cells, stars.
draw('cell', 120, 90, () => block(hues.purple, 116, 86, 18), { border: 34 });
draw('cell_good', 120, 90, () => block(hues.green, 116, 86, 18), { border: 34 });
draw('cell_bad', 120, 90, () => block(hues.red, 116, 86, 18), { border: 34 });
draw('star_on', 90, 90, () => toon(star(0, 2, 40, 20, 5, -90, 6), hues.yellow, { shade: 8, rim: 5 }));
draw('star_off', 90, 90, () => toon(star(0, 2, 40, 20, 5, -90, 6), hues.grey, { shade: 8, rim: 0 }));
draw(
  'basket',
  170,
  130,
  () =>
    toon(polygon('-72,-40 72,-40 54,52 -54,52', 12), hues.orange, {
      shade: 10,
      rim: 5,
      inside:
        [-30, 0, 30]
          .map((x) =>
            line(
              [
                [x * 1.3, -50],
                [x, 60],
              ],
              hues.orange.dark,
              4,
            ),
          )
          .join('') + line('-80,6 80,6', hues.orange.dark, 4),
    }) + toon(box(-80, -54, 160, 22, 10), hues.yellow, { shade: 5, rim: 4 }),
);

// The honey level.
const wing = (side: number): string =>
  `<g transform="rotate(${side * 30})">${toon(ellipse(side * 13, -26, 11, 18), hues.ice, { shade: 0, rim: 3 })}</g>`;
draw(
  'bee',
  90,
  90,
  () =>
    wing(-1) +
    wing(1) +
    toon(ellipse(0, 6, 26, 23), hues.yellow, {
      shade: 6,
      rim: 4,
      inside: fill(box(-8, -30, 9, 70), INK) + fill(box(9, -30, 9, 70), INK),
    }) +
    fill(ellipse(-16, 2, 4, 5), INK) +
    fill(ellipse(-17, 0, 1.6), '#ffffff') +
    line('-20,11 -16,14 -12,12', INK, 3),
);
draw('honey', 30, 30, () =>
  withPen(3, () =>
    toon(ellipse(0, 0, 12), { light: '#ffe08a', base: '#ffb52e', dark: '#e08512' }, { shade: 4, rim: 3 }),
  ),
);
draw(
  'jar',
  190,
  220,
  () =>
    toon(blob('-60,-74! 60,-74! 72,-50 78,60 60,92 -60,92 -78,60 -72,-50'), hues.ice, {
      shade: 0,
      rim: 6,
      inside: fill(blob('40,-90 90,-90 90,110 30,110 56,0'), hues.ice.dark, 0.35),
    }) +
    shine(-52, -10, 8, 34, 4, 0.8) +
    outline(box(-66, -92, 132, 22, 8), INK, 4),
);
draw('jar_lid', 160, 40, () => toon(box(-74, -15, 148, 30, 9), hues.red, { shade: 6, rim: 4 }));
draw(
  'scissors',
  120,
  120,
  () =>
    `<g transform="rotate(24)">${toon(polygon('-6,-54 6,-48 7,14 -5,14', 3), hues.steel, { shade: 3, rim: 3 })}${outline(ellipse(-8, 34, 15), INK, 16)}${outline(ellipse(-8, 34, 15), hues.red.base, 8)}</g><g transform="rotate(-24)">${toon(polygon('6,-54 -6,-48 -7,14 5,14', 3), hues.steel, { shade: 3, rim: 3 })}${outline(ellipse(8, 34, 15), INK, 16)}${outline(ellipse(8, 34, 15), hues.red.base, 8)}</g>${toon(ellipse(0, 8, 6), hues.yellow, { shade: 0, rim: 0 })}`,
);

const wax: Hue = { light: '#ffe7a6', base: '#ffc95c', dark: '#e59a2c' };
const comb = (d: string): string =>
  toon(d, wax, {
    shade: 10,
    rim: 6,
    inside: Array.from({ length: 60 }, (_, i) => {
      const row = Math.floor(i / 8);
      return outline(
        polygon(
          Array.from({ length: 6 }, (_, k): [number, number] => [
            (i % 8) * 42 - 150 + (row % 2) * 21 + Math.cos((k * 60 + 30) * (Math.PI / 180)) * 22,
            row * 37 - 140 + Math.sin((k * 60 + 30) * (Math.PI / 180)) * 22,
          ]),
        ),
        wax.dark,
        3,
      );
    }).join(''),
  });
draw('comb', 300, 260, () => comb(blob('-136,-20 -96,-108 0,-118 100,-104 138,-10 96,104 0,116 -100,100')));
draw('comb_star', 260, 260, () => comb(star(0, 8, 122, 62, 5, -90, 18)));

// Stage of the fruit levels.
const plank = (y: number, joint: number): string =>
  fill(box(-90, y - 30, 180, 60), hues.wood.base) +
  fill(box(-90, y - 30, 180, 5), hues.wood.light) +
  fill(box(-90, y + 24, 180, 6), hues.wood.dark) +
  fill(box(joint - 2, y - 30, 4, 60), hues.wood.dark) +
  [-12, 12].map((x) => fill(ellipse(joint + x, y, 3.5), hues.wood.dark)).join('') +
  line(
    [
      [joint + 34, y - 6],
      [joint + 62, y - 4],
      [joint + 84, y - 8],
    ],
    hues.wood.dark,
    2,
  );
draw('planks', 180, 120, () => plank(-30, -50) + plank(30, 40));
draw('dot', 16, 16, () => fill(ellipse(0, 0, 8), INK) + fill(ellipse(0, 0, 5.5), '#ffffff'));
draw('limit', 60, 12, () => fill(box(-18, -5, 36, 10, 5), '#ffffff'));

/** Boxes that are opened on the way: closed and open, poor to rich. */
[chests.wood, chests.blue, chests.purple, chests.gold].forEach((look, i) => {
  draw(`box${i + 1}`, 170, 170, () => place(0, 18, 1.6, () => chest(look)));
  draw(`box${i + 1}_open`, 170, 190, () => place(0, 28, 1.6, () => chest({ ...look, open: true })));
});

const eggs = [
  [-56, 14, 'white'],
  [-8, 24, 'yellow'],
  [44, 16, 'blue'],
  [-32, -24, 'blue'],
  [20, -18, 'white'],
  [66, -26, 'yellow'],
  [-70, -34, 'yellow'],
] as const;
const egg = (x: number, y: number, hue: Hue): string =>
  toon(
    blob([
      [x, y - 34],
      [x + 24, y],
      [x, y + 26],
      [x - 24, y],
    ]),
    hue,
    { shade: 7, rim: 4 },
  );

/** Capsule machine. */
draw(
  'egg_machine',
  260,
  340,
  () =>
    toon(box(-92, 40, 184, 122, 22), hues.red, { shade: 12, rim: 6 }) +
    toon(box(-34, 88, 68, 50, 12), hues.night, { shade: 0, rim: 0 }) +
    toon(ellipse(64, 84, 15), hues.yellow, { shade: 4, rim: 3 }) +
    toon(ellipse(0, -48, 104, 100), hues.ice, {
      shade: 0,
      rim: 6,
      inside: eggs.map(([x, y, name]) => egg(x, y, hues[name])).join(''),
    }) +
    shine(-52, -104, 28, 13, -36) +
    toon(box(-100, 26, 200, 26, 12), hues.yellow, { shade: 6, rim: 4 }),
);

/** Boards, boxes and tools of the puzzles. */
export default pictures;
