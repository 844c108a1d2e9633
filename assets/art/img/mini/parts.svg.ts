import { chest, chests } from '../../style/chest';
import { fill, glow, line, outline, picture, place, shine, toon, tube, withPen } from '../../style/draw';
import { heroes } from '../../style/hero';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, box, curve, ellipse, polygon, star } from '../../style/path';
import { cloud } from '../../style/scenery';
import { weapons } from '../../style/weapons';

/** Walls, machines and things of the small modes. */
const pictures: Record<string, string> = {};
const draw = (name: string, width: number, height: number, art: () => string, border?: number): void => {
  pictures[`img/mini/${name}`] = picture(width, height, place(width / 2, height / 2, 1, art), { border });
};

const slab = (hue: Hue, width: number, height: number, radius: number, inside = ''): string =>
  toon(box(-width / 2 + 3, -height / 2 + 3, width - 6, height - 6, radius), hue, {
    shade: 7,
    rim: 4,
    inside,
  });

// Walls: stretch to any size.
draw(
  'wall_wood',
  80,
  80,
  () =>
    slab(
      hues.wood,
      80,
      80,
      12,
      line('-40,-8 40,-6', hues.wood.dark, 3) + line('-40,16 40,14', hues.wood.dark, 3),
    ),
  26,
);
draw(
  'wall_stone',
  80,
  80,
  () =>
    slab(
      hues.grey,
      80,
      80,
      12,
      fill(ellipse(-12, -8, 7, 5), hues.grey.dark) + fill(ellipse(14, 12, 6, 4), hues.grey.dark),
    ),
  26,
);
draw(
  'wall_steel',
  80,
  80,
  () =>
    slab(hues.steel, 80, 80, 12) +
    [-24, 24].flatMap((x) => [-24, 24].map((y) => fill(ellipse(x, y, 4), hues.steel.dark))).join(''),
  34,
);
draw(
  'wall_red',
  80,
  80,
  () =>
    slab(
      hues.red,
      80,
      80,
      12,
      [-2, -1, 0, 1, 2]
        .map((i) =>
          fill(
            polygon([
              [i * 34 - 8, 44],
              [i * 34 + 8, 44],
              [i * 34 + 44, -44],
              [i * 34 + 28, -44],
            ]),
            hues.red.light,
            0.4,
          ),
        )
        .join(''),
    ),
  26,
);
draw('wall_blue', 80, 80, () => slab(hues.blue, 80, 80, 12), 26);
draw(
  'wall_ice',
  80,
  80,
  () => slab(hues.ice, 80, 80, 12, fill(polygon('-40,10 10,-40 26,-40 -40,26'), '#ffffff', 0.6)),
  26,
);
draw(
  'spring',
  90,
  60,
  () =>
    outline('M-26 22L26 14L-26 6L26 -2L-26 -10', INK, 12) +
    outline('M-26 22L26 14L-26 6L26 -2L-26 -10', hues.steel.base, 5) +
    toon(box(-40, -26, 80, 16, 7), hues.red, { shade: 4, rim: 3 }) +
    toon(box(-40, 16, 80, 12, 5), hues.night, { shade: 3, rim: 2 }),
);
draw(
  'spikes',
  80,
  44,
  () =>
    [-26, 0, 26]
      .map((x) =>
        toon(
          polygon(
            [
              [x - 14, 18],
              [x, -18],
              [x + 14, 18],
            ],
            2,
          ),
          hues.steel,
          { shade: 5, rim: 3 },
        ),
      )
      .join('') + toon(box(-40, 10, 80, 10, 4), hues.night, { shade: 2, rim: 0 }),
  undefined,
);

/** Pipe that looks down; the other directions are turned. */
const pipe = (turn: number) => (): string =>
  place(
    0,
    0,
    1,
    () =>
      toon(box(-24, -44, 48, 70, 4), hues.green, { shade: 8, rim: 5 }) +
      toon(box(-33, 20, 66, 26, 7), hues.green, { shade: 6, rim: 4 }) +
      fill(ellipse(0, 43, 22, 4), INK),
    turn,
  );
draw('pipe_down', 100, 100, pipe(0));
draw('pipe_up', 100, 100, pipe(180));
draw('pipe_left', 100, 100, pipe(90));
draw('pipe_right', 100, 100, pipe(-90));
draw(
  'cup',
  130,
  130,
  () =>
    toon(polygon('-52,-44 52,-44 36,52 -36,52', 9), hues.ice, {
      shade: 0,
      rim: 5,
      inside: fill(polygon('20,-60 70,-60 70,70 4,70'), hues.ice.dark, 0.4),
    }) +
    toon(box(-58, -56, 116, 17, 8), hues.blue, { shade: 4, rim: 3 }) +
    shine(-34, -8, 6, 20, 8, 0.9),
);
draw('bullet_ball', 28, 28, () =>
  withPen(3, () => toon(ellipse(0, 0, 11), hues.yellow, { shade: 4, rim: 3 })),
);
draw(
  'magnet',
  90,
  90,
  () =>
    tube('-24,34 -26,-6 0,-30 26,-6 24,34', hues.red, 20) +
    toon(box(-36, 22, 24, 16, 3), hues.white, { shade: 3, rim: 0 }) +
    toon(box(12, 22, 24, 16, 3), hues.white, { shade: 3, rim: 0 }),
);
draw(
  'rope',
  20,
  60,
  () =>
    toon(box(-5, -30, 10, 60), hues.wood, {
      shade: 0,
      rim: 0,
      inside: [-24, -12, 0, 12, 24]
        .map((y) =>
          line(
            [
              [-7, y + 4],
              [7, y - 4],
            ],
            hues.wood.dark,
            3,
          ),
        )
        .join(''),
    }),
  8,
);

/** Hand that holds a gun, pointing up. */
const glove = (): string =>
  toon(blob('-22,0 -8,-14 16,-12 26,4 22,30! -18,30!'), hues.white, { shade: 6, rim: 0 }) +
  toon(box(-24, 28, 50, 30, 6), heroes.shuai.shirt, { shade: 6, rim: 3 }) +
  outline('M-10 -2L14 0M-10 9L16 10', INK, 3);
const armed = (id: number) => (): string =>
  place(0, -30, 1.2, weapons[id]!.art, -90) + place(0, 26, 1, glove);
draw('launcher0', 130, 170, armed(1005));
draw('launcher1', 130, 170, armed(1010));
draw('launcher2', 130, 170, armed(2000));

/** Cannon of the all-out attack: carriage, and barrel that points up with its pivot in the middle. */
draw(
  'cannon',
  170,
  110,
  () =>
    toon(blob('-70,44! -62,-10 -30,-34 30,-34 62,-10 70,44!'), hues.night, { shade: 10, rim: 5 }) +
    [-46, 46]
      .map(
        (x) =>
          toon(ellipse(x, 30, 20), hues.wood, { shade: 6, rim: 4 }) +
          toon(ellipse(x, 30, 6), hues.yellow, { shade: 2, rim: 0 }),
      )
      .join(''),
);
draw(
  'cannon_top',
  110,
  170,
  () =>
    toon(polygon('-26,-70 26,-70 36,40 -36,40', 12), hues.blue, { shade: 9, rim: 5 }) +
    toon(box(-36, -82, 72, 22, 9), hues.yellow, { shade: 5, rim: 4 }) +
    toon(star(0, 4, 19, 9, 5, -90, 2), hues.yellow, { shade: 3, rim: 2 }),
);

const fort = (hue: Hue) => (): string =>
  toon(box(-110, -40, 220, 106, 6), hues.cream, {
    shade: 12,
    rim: 0,
    inside: [-20, 14, 48]
      .map(
        (y, i) =>
          line(
            [
              [-120, y],
              [120, y],
            ],
            hues.cream.dark,
            3,
          ) +
          [-70, -10, 50]
            .map((x) =>
              line(
                [
                  [x + i * 16, y],
                  [x + i * 16, y + 34],
                ],
                hues.cream.dark,
                3,
              ),
            )
            .join(''),
      )
      .join(''),
  }) +
  [-92, -46, 0, 46, 92]
    .map((x) => toon(box(x - 17, -62, 34, 30, 4), hues.cream, { shade: 5, rim: 0 }))
    .join('') +
  toon(blob('-28,68! -28,14 0,-8 28,14 28,68!'), hues.wood, { shade: 7, rim: 4 }) +
  [-92, 92]
    .map(
      (x) =>
        toon(box(x - 3, -118, 6, 60, 2), hues.wood, { shade: 0, rim: 0 }) +
        toon(
          polygon(
            [
              [x + 3, -116],
              [x + 44, -104],
              [x + 3, -90],
            ],
            2,
          ),
          hue,
          { shade: 4, rim: 2 },
        ),
    )
    .join('');
draw('fort_red', 280, 250, () => `<g transform="translate(0 40)">${fort(hues.red)()}</g>`);
draw('fort_blue', 280, 250, () => `<g transform="translate(0 40)">${fort(hues.blue)()}</g>`);
draw(
  'portal',
  120,
  160,
  () =>
    glow(0, 0, 76, [
      [0, hues.purple.light, 0.9],
      [1, hues.purple.base, 0],
    ]) +
    toon(ellipse(0, 0, 42, 64), hues.purple, { shade: 0, rim: 6 }) +
    fill(ellipse(0, 0, 31, 50), hues.night.dark) +
    outline(curve('0,-34 20,-16 14,12 -6,20 -14,4 -2,-8'), hues.pink.base, 6),
);

// Barrels and chests that shots wear down.
draw(
  'barrel',
  120,
  140,
  () =>
    toon(blob('-42,-54! 42,-54! 54,0 42,54! -42,54! -54,0'), hues.wood, {
      shade: 10,
      rim: 5,
      inside: [-22, 0, 22]
        .map((x) =>
          line(
            [
              [x, -60],
              [x * 1.2, 0],
              [x, 60],
            ],
            hues.wood.dark,
            3,
          ),
        )
        .join(''),
    }) +
    [-36, 30].map((y) => toon(box(-50, y - 6, 100, 14, 5), hues.steel, { shade: 4, rim: 3 })).join('') +
    toon(ellipse(0, -55, 42, 10), hues.wood, { shade: 3, rim: 3 }),
);
draw(
  'crate',
  120,
  120,
  () =>
    slab(hues.wood, 116, 116, 10, outline('M-50 50L50 -50', hues.wood.dark, 13)) +
    outline(box(-42, -42, 84, 84, 4), hues.wood.dark, 4),
);
draw('chest', 130, 120, () => place(0, 0, 1.25, () => chest(chests.gold)));

// The dragon war: clouds between the field and the arena, locks.
draw('cloud', 260, 140, () => place(0, 20, 1.2, () => cloud()));
draw(
  'chain_lock',
  110,
  130,
  () =>
    outline('M-24 -10L-24 -28C-24 -56 24 -56 24 -28L24 -10', INK, 22) +
    outline('M-24 -10L-24 -28C-24 -56 24 -56 24 -28L24 -10', hues.steel.base, 12) +
    toon(box(-42, -14, 84, 68, 16), hues.yellow, { shade: 9, rim: 5 }) +
    fill(ellipse(0, 14, 9), INK) +
    fill(polygon('-5,16 5,16 8,36 -8,36', 2), INK),
);

// The jumping ball: pegs, cells, stars.
draw('cell', 120, 90, () => slab(hues.purple, 116, 86, 18), 34);
draw('cell_good', 120, 90, () => slab(hues.green, 116, 86, 18), 34);
draw('cell_bad', 120, 90, () => slab(hues.red, 116, 86, 18), 34);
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
draw('shelf', 60, 60, () => slab(hues.cream, 60, 60, 14), 22);
draw('limit', 60, 12, () => fill(box(-28, -4, 36, 8, 4), hues.red.base), undefined);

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

export default pictures;
