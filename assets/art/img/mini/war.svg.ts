import { chest, chests } from '../../style/chest';
import { album, fill, glow, line, outline, place, toon } from '../../style/draw';
import { heroes } from '../../style/heroLook';
import { type Hue, hues, INK } from '../../style/palette';
import { blob, box, curve, ellipse, polygon, star } from '../../style/path';
import { cloud } from '../../style/scenery';
import { weapons } from '../../style/weapons';
import { block } from '../../style/widgets';

const { pictures, draw } = album('img/mini');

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
    block(hues.wood, 116, 116, 10, outline('M-50 50L50 -50', hues.wood.dark, 13)) +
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

/** Guns, forts, and what stands between armies. */
export default pictures;
