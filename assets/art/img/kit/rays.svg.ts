import { glow, gradient, picture } from '../../style/draw';
import { polygon } from '../../style/path';

const SIDE = 640;
const RAYS = 12;
const MIDDLE = SIDE / 2;

/** Beams that turn behind what was won: gold that cools to rose, since yellow alone turns grey on the violet dusk. */
const ray = (i: number): string => {
  const half = 46;
  const beam = polygon(`${MIDDLE},${MIDDLE} ${MIDDLE - half},0 ${MIDDLE + half},0`);
  const light = gradient(
    beam,
    [0, 0, 0, MIDDLE],
    [
      [0, '#e0489a', 0],
      [0.3, '#f25c86', 0.5],
      [0.62, '#ff9a3c', 0.8],
      [1, '#ffe27a', 1],
    ],
  );
  return `<g transform="rotate(${(i * 360) / RAYS} ${MIDDLE} ${MIDDLE})">${light}</g>`;
};

/** Its heart, which warms all around it. */
const heart = glow(MIDDLE, MIDDLE, MIDDLE, [
  [0, '#fffbe0', 1],
  [0.22, '#ffe27a', 0.85],
  [0.5, '#ff9a3c', 0.4],
  [0.8, '#c23fae', 0.2],
  [1, '#c23fae', 0],
]);

export default {
  'img/kit/rays': picture(SIDE, SIDE, Array.from({ length: RAYS }, (_, i) => ray(i)).join('') + heart, {
    scale: 1,
    alone: true,
  }),
};
