import { fill, picture } from '../../style/draw';
import { ellipse } from '../../style/path';

const SIDE = 500;
const FLAKES = 34;

/** Flakes at places that only look accidental; none crosses the edge, so that the picture joins itself. */
const flakes = Array.from({ length: FLAKES }, (_, i) => {
  const r = 3 + ((i * 7) % 5);
  const x = r + ((i * 0.618) % 1) * (SIDE - 2 * r);
  const y = r + ((i * 0.3819 + i / FLAKES) % 1) * (SIDE - 2 * r);
  return fill(ellipse(x, y, r), '#ffffff', 0.55 + (i % 4) * 0.12);
}).join('');

export default { 'img/fx/snowfall': picture(SIDE, SIDE, flakes, { alone: true }) };
