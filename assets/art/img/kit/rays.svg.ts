import { createPicture, drawGlow, fillWithGradient } from '../../style/draw';
import { polygon } from '../../style/path';

const PICTURE_SIZE = 640;
const RAY_COUNT = 12;
const CENTER = PICTURE_SIZE / 2;

/**
 * Draws one of the rays that rotate behind rewards. It fades from gold to pink, because plain yellow would look grey on
 * the violet background.
 */
const drawRay = (i: number): string => {
  const halfWidth = 46;
  const rayOutline = polygon(`${CENTER},${CENTER} ${CENTER - halfWidth},0 ${CENTER + halfWidth},0`);
  const light = fillWithGradient(
    rayOutline,
    [0, 0, 0, CENTER],
    [
      [0, '#e0489a', 0],
      [0.3, '#f25c86', 0.5],
      [0.62, '#ff9a3c', 0.8],
      [1, '#ffe27a', 1],
    ],
  );
  return `<g transform="rotate(${(i * 360) / RAY_COUNT} ${CENTER} ${CENTER})">${light}</g>`;
};

/** Bright centre from which the rays spread, with a warm glow around it. */
const centerGlow = drawGlow(CENTER, CENTER, CENTER, [
  [0, '#fffbe0', 1],
  [0.22, '#ffe27a', 0.85],
  [0.5, '#ff9a3c', 0.4],
  [0.8, '#c23fae', 0.2],
  [1, '#c23fae', 0],
]);

export default {
  'img/kit/rays': createPicture(
    PICTURE_SIZE,
    PICTURE_SIZE,
    Array.from({ length: RAY_COUNT }, (_, i) => drawRay(i)).join('') + centerGlow,
    {
      scale: 1,
      excludeFromAtlas: true,
    },
  ),
};
