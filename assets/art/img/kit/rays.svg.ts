import { gradient, picture } from '../../style/draw';
import { polygon } from '../../style/path';

const SIDE = 640;
const RAYS = 12;

/** Beams that turn behind what was won. */
const ray = (i: number): string => {
  const [middle, half] = [SIDE / 2, 46];
  const beam = polygon(`${middle},${middle} ${middle - half},0 ${middle + half},0`);
  const light = gradient(
    beam,
    [0, 0, 0, middle],
    [
      [0, '#ffe27a', 0],
      [0.35, '#ffe27a', 0.55],
      [1, '#fff6c9', 0.8],
    ],
  );
  return `<g transform="rotate(${(i * 360) / RAYS} ${middle} ${middle})">${light}</g>`;
};

export default {
  'img/kit/rays': picture(SIDE, SIDE, Array.from({ length: RAYS }, (_, i) => ray(i)).join(''), {
    scale: 1,
    alone: true,
  }),
};
