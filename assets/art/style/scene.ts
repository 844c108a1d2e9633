import { clip, drawGlow, fillPath, fillWithGradient, place, strokePath, withPenWidth } from './draw';
import type { Landscape } from './landscapes';
import { box, polygon } from './path';
import { createRandomGenerator } from './random';
import { drawCloud, drawHill, drawMountain } from './scenery';

interface SceneOptions {
  width: number;
  height: number;
  seed: number;
  /** Y coordinate of the horizon. */
  horizonY: number;
  /** SVG markup of an enemy. It stands on the ground in front of the hills, behind the trees. */
  enemyDrawing?: string;
  /** SVG markup that is drawn in front of everything else. */
  foregroundDrawing?: string;
  cornerRadius?: number;
}

/**
 * Draws a landscape from the side. It consists of the sky with the sun, mountains, two hills, and a foreground with
 * plants.
 */
export function scene(
  land: Landscape,
  {
    width,
    height,
    seed,
    horizonY,
    enemyDrawing = '',
    foregroundDrawing = '',
    cornerRadius = 0,
  }: SceneOptions,
): string {
  const random = createRandomGenerator(seed);
  const [top, middle, bottom] = land.sky;
  const sunX = width * (0.2 + random() * 0.6);
  const sunY = horizonY * (0.42 + random() * 0.3);
  const createSkyline = (y: number, maxOffset: number): [number, number][] =>
    [-0.05, 0.17, 0.4, 0.62, 0.85, 1.05].map((part) => [part * width, y + (random() - 0.5) * maxOffset]);
  const inset = cornerRadius ? 2 : 0;
  const frame = box(inset, inset, width - inset * 2, height - inset * 2, cornerRadius);
  const rays = Array.from({ length: 12 }, (_, i) => {
    const at = (turn: number): [number, number] => [
      sunX + Math.cos(turn) * width * 1.5,
      sunY + Math.sin(turn) * width * 1.5,
    ];
    return fillPath(
      polygon([[sunX, sunY], at((i * Math.PI) / 6), at((i * Math.PI) / 6 + 0.22)]),
      '#ffffff',
      0.1,
    );
  }).join('');
  const groundY = horizonY + (height - horizonY) * 0.36;
  const tallObjects = [0.04, 0.96, 0.13, 0.88]
    .map((part, i) => {
      const art = land.tallDecorationPainters[i % land.tallDecorationPainters.length];
      return place(part * width, groundY + (height - horizonY) * (0.2 + i * 0.1), 0.8 + i * 0.1, art);
    })
    .join('');
  const smallObjects = Array.from({ length: 7 }, (_, i) =>
    withPenWidth(3, () =>
      place(
        random() * width,
        groundY + 40 + random() * (height - groundY - 50),
        0.8,
        land.smallDecorationPainters[i % land.smallDecorationPainters.length],
      ),
    ),
  ).join('');
  return (
    clip(
      frame,
      fillWithGradient(
        frame,
        [0, 0, 0, horizonY],
        [
          [0, top],
          [0.6, middle],
          [1, bottom],
        ],
      ) +
        rays +
        drawGlow(sunX, sunY, width * 0.2, [
          [0, '#fffbe0', 1],
          [0.35, '#fff2b0', 0.95],
          [0.45, '#ffe98a', 0.4],
          [1, '#ffe98a', 0],
        ]) +
        place(width * random(), horizonY * 0.25, width / 900, () => drawCloud(...(land.cloudColors ?? []))) +
        place(width * random(), horizonY * 0.55, width / 1200, () => drawCloud(...(land.cloudColors ?? []))) +
        drawMountain(
          width * 0.2,
          horizonY + 20,
          width * 0.5,
          horizonY * 0.5,
          land.distantHillsHue,
          land.peakColors,
        ) +
        drawMountain(
          width * 0.78,
          horizonY + 20,
          width * 0.6,
          horizonY * 0.62,
          land.distantHillsHue,
          land.peakColors,
        ) +
        drawHill(createSkyline(horizonY, 26), land.distantHillsHue, 8) +
        drawHill(createSkyline(horizonY + (height - horizonY) * 0.2, 30), land.middleHillsHue, 10) +
        drawHill(createSkyline(groundY, 22), land.groundHue, 12) +
        smallObjects +
        enemyDrawing +
        tallObjects +
        foregroundDrawing,
    ) + (cornerRadius ? strokePath(frame) : '')
  );
}
