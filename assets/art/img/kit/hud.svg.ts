import { clip, fill, gradient, outline, picture, shine, toon, withPen } from '../../style/draw';
import { type Hue, hues, INK } from '../../style/palette';
import { box, ellipse, polygon, shift } from '../../style/path';
import { signs } from '../../style/signs';

const k = 'img/kit/';
const NIGHT: Hue = { light: '#6a5a9c', base: '#3d2c62', dark: INK };

/** Sunken dark field with a pale edge: it stands out from snow and from night alike. */
function pill(width: number, height: number, radius: number): string {
  const whole = box(1.5, 1.5, width - 3, height - 3, radius);
  return (
    fill(whole, NIGHT.base, 0.92) +
    clip(whole, fill(box(0, 0, width, 7), INK, 0.7)) +
    outline(whole, '#ffffff', 2.5)
  );
}

/** A thin bar's filling, white so that its node says the colour. */
function tintable(width: number, height: number): string {
  const whole = box(0, 0, width, height, height / 2);
  return clip(
    whole,
    fill(whole, '#e4e4ee') +
      fill(box(0, 0, width, height * 0.5), '#ffffff') +
      fill(box(0, height * 0.76, width, height), '#b4b4cc'),
  );
}

/** Soft light around a button or card, brightest at its edge. */
const halo = (size: number, colour: string): string =>
  Array.from({ length: 16 }, (_, ring) => {
    const inset = 3 * ring;
    return fill(
      box(inset, inset, size - 2 * inset, size - 2 * inset, 76 - inset),
      colour,
      0.02 + ring * 0.007,
    );
  }).join('');

/** A golden rim with light around it, and nothing within. */
const calling = (size: number): string => {
  const rim = (inset: number, colour: string, width: number): string =>
    outline(box(inset, inset, size - 2 * inset, size - 2 * inset, 42 - inset), colour, width);
  const light = Array.from({ length: 5 }, (_, ring) => rim(4 + 4 * ring, '#ffb52e', 4.5));
  return (
    light.map((ring, i) => `<g opacity="${0.1 + 0.14 * i}">${ring}</g>`).join('') +
    rim(25, INK, 12) +
    rim(25, '#ffae1f', 7) +
    rim(24, '#fff0a8', 2.5)
  );
};

/** Night between two golden edges, as wide as the screen: what lies on it is lit, the fight above and below goes on. */
const table = (height: number, edge: number): string => {
  const [width, lower] = [16, height - edge];
  const shadow = (from: number, to: number): string =>
    gradient(
      box(0, Math.min(from, to), width, edge),
      [0, from, 0, to],
      [
        [0, '#22104d', 0],
        [1, '#22104d', 0.6],
      ],
    );
  const line = (y: number): string =>
    fill(box(0, y - 4, width, 8), INK) +
    fill(box(0, y - 2.5, width, 5), '#ffb52e') +
    fill(box(0, y - 2.5, width, 2), '#fff0a8');
  const ground = box(0, edge, width, height - 2 * edge);
  return (
    shadow(0, edge) +
    shadow(height, lower) +
    gradient(
      ground,
      [0, edge, 0, lower],
      [
        [0, '#5a58c8', 0.97],
        [0.3, '#2f2c86', 0.95],
        [0.7, '#25206e', 0.95],
        [1, '#1a1450', 0.97],
      ],
    ) +
    line(edge) +
    line(lower)
  );
};

/** Horned head at a boss's bar. */
const horned = (): string =>
  toon(polygon('-30,-14 -40,-40 -16,-28', 5), hues.cream, { shade: 4, rim: 3 }) +
  toon(polygon('30,-14 40,-40 16,-28', 5), hues.cream, { shade: 4, rim: 3 }) +
  toon(ellipse(0, 0, 33, 31), hues.red, { shade: 8, rim: 4 }) +
  fill(polygon('-22,-10 -5,-2 -18,5', 2), INK) +
  fill(polygon('22,-10 5,-2 18,5', 2), INK) +
  fill(ellipse(-13, -1, 3), hues.yellow.base) +
  fill(ellipse(13, -1, 3), hues.yellow.base) +
  toon(polygon('-16,12 16,12 12,22 6,15 0,23 -6,15 -12,22', 1.5), hues.white, { shade: 0, rim: 0 });

const around = (x: number, y: number, art: string): string =>
  `<g transform="translate(${x} ${y})">${art}</g>`;

/** What stands at the edges of lobby and fight. */
export default {
  [`${k}pill`]: picture(60, 52, pill(60, 52, 23), { border: { left: 27, right: 27, top: 25, bottom: 25 } }),
  /** A quiet ground for small pictures, whatever the fight's own looks like. */
  [`${k}mat`]: picture(64, 64, fill(box(0, 0, 64, 64, 22), INK, 0.4), { border: 24 }),
  /** Covers what is still locked. */
  [`${k}shade`]: picture(64, 64, fill(box(0, 0, 64, 64, 20), INK, 0.72), { border: 24 }),
  [`${k}glow`]: picture(160, 160, halo(160, '#ffe766'), { border: 76 }),
  /** Around what waits to be taken: its ground stays in sight. */
  [`${k}calling`]: picture(120, 120, calling(120), { border: 52 }),
  [`${k}table`]: picture(16, 240, table(240, 40), { border: { left: 4, right: 4, top: 110, bottom: 110 } }),
  /** White, so that its node says the colour. */
  [`${k}aura`]: picture(160, 160, halo(160, '#ffffff'), { border: 76 }),
  [`${k}life_back`]: picture(
    110,
    20,
    fill(box(0, 0, 110, 20, 10), INK) + fill(box(4, 4, 102, 12, 6), '#5d4a80'),
  ),
  [`${k}life_fill`]: picture(102, 12, tintable(102, 12)),
  [`${k}boss_back`]: picture(
    60,
    44,
    toon(box(3, 3, 54, 38, 19), hues.yellow, { shade: 6, rim: 3 }) + fill(box(10, 10, 40, 23, 11.5), INK),
    { border: { left: 28, right: 28, top: 21, bottom: 21 } },
  ),
  [`${k}boss_head`]: picture(92, 84, around(46, 46, horned())),
  /** Dark round button: its white rim shows on any ground. */
  [`${k}round`]: picture(
    92,
    92,
    fill(ellipse(46, 46, 45), INK) +
      fill(ellipse(46, 46, 41), '#ffffff') +
      clip(
        ellipse(46, 46, 36),
        gradient(
          ellipse(46, 46, 36),
          [0, 10, 0, 82],
          [
            [0, hues.night.base],
            [1, hues.night.dark],
          ],
        ) + fill(shift(ellipse(46, 46, 36), 0, 58), INK, 0.35),
      ) +
      shine(31, 24, 9, 4, -32),
  ),
  [`${k}row`]: picture(48, 48, fill(box(0, 0, 48, 48, 14), '#ffffff', 0.14), { border: 18 }),
  [`${k}stage`]: picture(
    64,
    120,
    fill(box(0, 6, 64, 114), NIGHT.dark) +
      gradient(
        box(0, 10, 64, 110),
        [0, 10, 0, 120],
        [
          [0, hues.night.base],
          [1, hues.night.dark],
        ],
      ) +
      fill(box(0, 10, 64, 5), hues.night.light),
    { border: { left: 20, right: 20, top: 40, bottom: 40 } },
  ),
  [`${k}star`]: picture(
    56,
    56,
    withPen(4, () => around(28, 28, signs.star())),
  ),
};
