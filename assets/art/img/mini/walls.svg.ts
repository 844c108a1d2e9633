import { album, fill, line, outline, shine, toon, withPen } from '../../style/draw';
import { gate, pillar } from '../../style/gate';
import { type Hue, hues, INK } from '../../style/palette';
import { box, ellipse, polygon } from '../../style/path';
import { block } from '../../style/widgets';

const { pictures, draw } = album('img/mini');

// Walls: stretch to any size.
draw(
  'wall_wood',
  80,
  80,
  () =>
    block(
      hues.wood,
      80,
      80,
      12,
      line('-40,-8 40,-6', hues.wood.dark, 3) + line('-40,16 40,14', hues.wood.dark, 3),
    ),
  { border: 26 },
);
/** Seen from afar on pale ground, whatever its size. */
const edged = (hue: Hue, edge: string) => (): string =>
  toon(box(-37, -37, 74, 74, 15), hue, { shade: 9, rim: 0 }) + outline(box(-28, -28, 56, 54, 8), edge, 5);
draw('wall_gilt', 80, 80, edged(hues.wood, hues.yellow.base), { border: 26 });
draw('wall_beam', 80, 80, edged(hues.leather, hues.wood.light), { border: 26 });
draw(
  'wall_steel',
  80,
  80,
  () =>
    block(hues.steel, 80, 80, 12) +
    [-24, 24].flatMap((x) => [-24, 24].map((y) => fill(ellipse(x, y, 4), hues.steel.dark))).join(''),
  { border: 34 },
);
draw(
  'wall_red',
  80,
  80,
  () =>
    block(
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
  { border: 26 },
);
// Glass that shows what runs through it.
draw(
  'tube',
  80,
  80,
  () =>
    fill(box(-37, -37, 74, 74, 14), hues.ice.base, 0.22) +
    fill(box(-28, -30, 10, 60, 5), '#ffffff', 0.35) +
    outline(box(-37, -37, 74, 74, 14), hues.ice.light, 5),
  { border: 26 },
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
);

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
draw('bullet_ball', 34, 34, () =>
  withPen(3, () => toon(ellipse(0, 0, 13.5), hues.yellow, { shade: 4, rim: 3 }) + shine(-5, -6, 3.4, 2)),
);
/** Above whom one has to hit. */
draw('target', 70, 60, () => toon(polygon('-27,-20 27,-20 0,22', 9), hues.red, { shade: 6, rim: 5 }));
/** Waits for pieces from above. */
draw('mouth', 130, 80, () => {
  const teeth = [-36, -18, 0, 18, 36].map((x) =>
    fill(
      polygon([
        [x - 8, -14],
        [x + 8, -14],
        [x, 2],
      ]),
      hues.white.base,
    ),
  );
  return (
    toon(box(-60, -34, 120, 68, 24), hues.purple, { shade: 8, rim: 5 }) +
    toon(box(-46, -18, 92, 40, 14), hues.night, { shade: 0, rim: 0, inside: teeth.join('') }) +
    toon(ellipse(-34, -32, 11), hues.white, { shade: 2, rim: 0, inside: fill(ellipse(-33, -33, 5), INK) }) +
    toon(ellipse(34, -32, 11), hues.white, { shade: 2, rim: 0, inside: fill(ellipse(33, -33, 5), INK) })
  );
});

/** Walls that stretch to any size, gates, and what shots meet on their way. */
export default {
  ...pictures,
  // What gives, and what takes.
  'img/ModeTideDefend/img_blb03': gate(hues.blue),
  'img/ModeTideDefend/img_blb02': gate(hues.red),
  'img/mini/gate_orange': gate(hues.orange),
  'img/mini/gate_gold': gate(hues.yellow),
  'img/mini/gate_pillar': pillar(),
};
