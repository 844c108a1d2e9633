import { drawGlow, drawShadedShape, fillPath, fillWithGradient, place } from './draw';
import { type Hue, hues } from './palette';
import { closedCurve, ellipse, polygon, star } from './path';
import { drawCartridge } from './weapons';

/** Draws the trail of light behind a fast object. The trail fades out downwards. */
export const drawLightStreak = (color: string, width: number, from: number, to: number): string =>
  fillWithGradient(
    closedCurve(
      `0,${from} ${width / 2},${from + width / 2} ${width / 3},${(from + to) / 2} 0,${to}! ${-width / 3},${(from + to) / 2} ${-width / 2},${from + width / 2}`,
      0.3,
    ),
    [0, from, 0, to],
    [
      [0, color, 0],
      [0.25, color, 0.85],
      [1, color, 0],
    ],
  );

/**
 * Draws the flames behind a flying bullet. They are coloured on the outside and white in the middle, so that they are
 * visible on any ground.
 */
export const drawFlameTrail = (hue: Hue, width: number, from: number, to: number): string => {
  const getFlameOutline = (w: number, end: number): string =>
    closedCurve(
      `0,${from}! ${w / 2},${from + w * 0.55} ${w * 0.36},${from + (end - from) * 0.5} ${w * 0.34},${from + (end - from) * 0.74}! ${w * 0.12},${from + (end - from) * 0.66} 0,${end}! ${-w * 0.12},${from + (end - from) * 0.6} ${-w * 0.32},${from + (end - from) * 0.84}! ${-w * 0.36},${from + (end - from) * 0.46} ${-w / 2},${from + w * 0.55}`,
      0.3,
    );
  const drawGradientFlame = (d: string, color: string, end: number): string =>
    fillWithGradient(
      d,
      [0, from, 0, end],
      [
        [0, color, 0.95],
        [0.55, color, 0.85],
        [1, color, 0.1],
      ],
    );
  return (
    drawGradientFlame(getFlameOutline(width, to), hue.base, to) +
    drawGradientFlame(
      getFlameOutline(width * 0.66, from + (to - from) * 0.8),
      hue.light,
      from + (to - from) * 0.8,
    ) +
    drawGradientFlame(
      getFlameOutline(width * 0.34, from + (to - from) * 0.6),
      '#ffffff',
      from + (to - from) * 0.6,
    )
  );
};

/** Draws the trail of a blade that spins clockwise, with a crescent behind each of its tips. */
export const drawSpinTrail = (hue: Hue, radius: number, bladeCount: number): string => {
  const crescent = (start: number, span: number, width: number): string => {
    const steps = 14;
    const edge = (depth: (t: number) => number): [number, number][] =>
      Array.from({ length: steps + 1 }, (_, i) => {
        const angle = start - (i / steps) * span;
        const reach = radius * (1 - depth(i / steps));
        return [Math.cos(angle) * reach, Math.sin(angle) * reach];
      });
    const inner = edge((t) => width * Math.min(1, 7 * t) * (1 - t));
    return polygon([...edge(() => 0), ...inner.reverse()]);
  };
  return Array.from({ length: bladeCount }, (_, i) => {
    const start = (i * 2 * Math.PI) / bladeCount - Math.PI / 2;
    const span = (1.8 * Math.PI) / bladeCount;
    return (
      fillPath(crescent(start, span, 0.42), hue.base, 0.9) +
      fillPath(crescent(start, span * 0.8, 0.2), '#ffffff')
    );
  }).join('');
};

/** Draws a glow and a trail of light for a flying object. */
export const drawLightTrail = (color: string): string =>
  drawLightStreak(color, 26, -14, 66) +
  drawGlow(0, -12, 26, [
    [0, color, 0.75],
    [1, color, 0],
  ]);

/** Draws the shock wave in front of a heavy punch. */
export const drawShockWave = (hue: Hue, halfWidth: number, y: number): string => {
  const getArcOutline = (w: number, thickness: number): string =>
    closedCurve(
      `${-w},${y + w * 0.6}! ${-w * 0.72},${y} 0,${y - w * 0.36} ${w * 0.72},${y} ${w},${y + w * 0.6}! ${w * 0.6},${y + thickness} 0,${y - w * 0.36 + thickness} ${-w * 0.6},${y + thickness}`,
      0.32,
    );
  return (
    fillPath(getArcOutline(halfWidth, halfWidth * 0.36), hue.base, 0.9) +
    fillPath(getArcOutline(halfWidth * 0.9, halfWidth * 0.2), '#ffffff')
  );
};

/** Draws a magic ball with a star in it. */
export const drawMagicBall = (hue: Hue, trail = drawFlameTrail(hue, 46, -38, 62)): string =>
  trail +
  drawShadedShape(ellipse(0, -14, 16), hue, { shadeWidth: 5, highlightWidth: 4 }) +
  fillPath(star(-1, -15, 9, 4, 4), '#ffffff', 0.9);

/** Draws a cartridge with flames behind it. */
export const drawTracerBullet = (hue: Hue, size: number): string =>
  drawFlameTrail(hues.orange, 28 * size, -44 * size, 84 * size) +
  place(0, -22 * size, size, () => drawCartridge(hue));
