import { album, fill, glow, gradient, outline, toon } from '../../style/draw';
import { type Hue, hues, INK } from '../../style/palette';
import { box, ellipse, polygon } from '../../style/path';

const { pictures, draw } = album('img/bullet');

/** Light around a white core: it stretches between its round ends. */
const ray = (hue: Hue, width: number): string =>
  fill(box(-width / 2, -60, width, 120, width / 2), hue.base, 0.35) +
  fill(box(-width * 0.34, -57, width * 0.68, 114, width * 0.34), hue.base, 0.75) +
  fill(box(-width * 0.16, -54, width * 0.32, 108, width * 0.16), '#ffffff');

draw('link', 56, 120, () => ray(hues.blue, 52), { border: { left: 27, right: 27, top: 30, bottom: 30 } });
draw('dragonray', 124, 120, () => ray(hues.purple, 116), {
  border: { left: 58, right: 58, top: 58, bottom: 58 },
});

/** A duellist's ball with what it leaves behind; its lower end leads. */
draw(
  'ball',
  72,
  220,
  () =>
    gradient(
      polygon('-16,2 -3,-108 3,-108 16,2'),
      [0, 0, 0, -108],
      [
        [0, hues.orange.base, 0.9],
        [1, hues.yellow.light, 0],
      ],
    ) +
    glow(0, 0, 35, [
      [0.4, hues.orange.base, 0.75],
      [1, hues.yellow.base, 0],
    ]) +
    toon(ellipse(0, 0, 15), hues.yellow, { shade: 4, rim: 3 }),
);

/** A piece of the line along which a duellist aims. */
const dash = (hue: Hue) => (): string =>
  fill(box(-7, -15, 14, 30, 7), INK, 0.7) + fill(box(-4.5, -12.5, 9, 25, 4.5), hue.base);
draw('sight', 16, 40, dash(hues.yellow));
draw('sight_red', 16, 40, dash(hues.red));

/** A moment of a thrown knife's way; its node says whose. */
draw('dot', 26, 26, () => fill(ellipse(0, 0, 12), INK, 0.7) + fill(ellipse(0, 0, 8.5), '#ffffff'));

/** Where a sniper's shot will go: fine at the muzzle, gone in the distance. */
draw('aim', 10, 200, () =>
  gradient(
    box(-2.5, -100, 5, 200),
    [0, 100, 0, -100],
    [
      [0, hues.red.base, 0.9],
      [0.6, hues.red.light, 0.4],
      [1, hues.red.light, 0],
    ],
  ),
);

/** Links that repeat, and the hook at their upper end. */
draw(
  'chain',
  46,
  130,
  () =>
    Array.from({ length: 4 }, (_, i) => {
      const link = ellipse(0, 54 - i * 22, 7, 14);
      return outline(link, INK, 10) + outline(link, hues.steel.base, 4.5);
    }).join('') + toon('M0 -62L18 -36L8 -38L8 -18L-8 -18L-8 -38L-18 -36Z', hues.steel, { shade: 4, rim: 3 }),
  { border: { left: 0, right: 0, top: 52, bottom: 0 } },
);

/** What shots draw from one place to another. */
export default pictures;
