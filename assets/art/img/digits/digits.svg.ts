import { fill, gradient, outline, picture, toon, withPen } from '../../style/draw';
import { letters } from '../../style/letters';
import { hues, INK } from '../../style/palette';
import { polygon } from '../../style/path';

const names: Record<string, string> = {
  '+': 'plus',
  '-': 'minus',
  '%': 'percent',
  '.': 'dot',
  ',': 'comma',
  '/': 'slash',
  K: 'k',
  M: 'm',
  B: 'b',
};

const WIDTH = 28;
const HEIGHT = 36;
/** Signs that reach below the line: their scale, and how far they are lifted. */
const reachBelow: Record<string, readonly [number, number]> = { '/': [0.29, -2], ',': [0.35, -7] };
/** The widest signs are squeezed to fit. */
const ROOM = WIDTH - 5;

interface Look {
  top: string;
  bottom: string;
  line: string;
  /** Outlines of the sign, and of what surrounds it. */
  weight: number;
}

const looks: Record<string, Look> = {
  '': { top: hues.white.light, bottom: hues.white.light, line: INK, weight: 3 },
  // Damage is never taken for what a dragon has left.
  hit_: { top: '#fffbd0', bottom: '#ffd84a', line: '#7a3410', weight: 3 },
  crit_: { top: '#ffe45c', bottom: '#ff5a1f', line: '#6b0f1f', weight: 5 },
};

function digit(character: string, { top, bottom, line, weight }: Look): string {
  const [advance, d] = letters[character];
  const [tall, lift] = reachBelow[character] ?? [0.37, 0];
  const wide = Math.min(tall, ROOM / (advance - 8));
  const at = (dy: number): string =>
    `translate(${WIDTH / 2 - (advance / 2) * wide} ${HEIGHT / 2 - 51 * tall + lift + dy}) scale(${wide} ${tall})`;
  const ink = outline(d, line, 12 + weight);
  const body =
    top === bottom
      ? fill(d, top) + outline(d, top, weight)
      : gradient(
          d,
          [0, 12, 0, 92],
          [
            [0, top],
            [1, bottom],
          ],
        );
  return `<g transform="${at(0.8)}">${ink}</g><g transform="${at(0)}">${ink}${body}</g>`;
}

/** Stands before a critical hit. */
function burst(): string {
  const rays = Array.from({ length: 16 }, (_, i): [number, number] => {
    const reach = i % 2 ? 8 : 14;
    const turn = (i * Math.PI) / 8;
    return [WIDTH / 2 + reach * Math.sin(turn), HEIGHT / 2 - reach * Math.cos(turn)];
  });
  return withPen(2.5, () => toon(polygon(rays, 1), hues.yellow, { shade: 2, rim: 1 }));
}

/** The signs of quickly changing numbers; labels set them side by side, one outline apart. */
export default {
  ...Object.fromEntries(
    Object.entries(looks).flatMap(([set, look]) =>
      [...'0123456789x', ...Object.keys(names)].map((character) => [
        `img/digits/${set}${names[character] ?? character}`,
        picture(WIDTH, HEIGHT, digit(character, look)),
      ]),
    ),
  ),
  'img/digits/crit_crit': picture(WIDTH, HEIGHT, burst()),
};
