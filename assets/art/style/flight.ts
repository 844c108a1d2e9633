import { fill, glow, gradient, place, toon } from './draw';
import { type Hue, hues } from './palette';
import { blob, ellipse, polygon, star } from './path';
import { cartridge } from './weapons';

/** Air that lights up behind whatever is fast, fading out downwards. */
export const streak = (colour: string, width: number, from: number, to: number): string =>
  gradient(
    blob(
      `0,${from} ${width / 2},${from + width / 2} ${width / 3},${(from + to) / 2} 0,${to}! ${-width / 3},${(from + to) / 2} ${-width / 2},${from + width / 2}`,
      0.3,
    ),
    [0, from, 0, to],
    [
      [0, colour, 0],
      [0.25, colour, 0.85],
      [1, colour, 0],
    ],
  );

/** Air that burns behind a shot: coloured flames around a white core, so that it is seen on every ground. */
export const wake = (hue: Hue, width: number, from: number, to: number): string => {
  const tongue = (w: number, end: number): string =>
    blob(
      `0,${from}! ${w / 2},${from + w * 0.55} ${w * 0.36},${from + (end - from) * 0.5} ${w * 0.34},${from + (end - from) * 0.74}! ${w * 0.12},${from + (end - from) * 0.66} 0,${end}! ${-w * 0.12},${from + (end - from) * 0.6} ${-w * 0.32},${from + (end - from) * 0.84}! ${-w * 0.36},${from + (end - from) * 0.46} ${-w / 2},${from + w * 0.55}`,
      0.3,
    );
  const run = (d: string, colour: string, end: number): string =>
    gradient(
      d,
      [0, from, 0, end],
      [
        [0, colour, 0.95],
        [0.55, colour, 0.85],
        [1, colour, 0.1],
      ],
    );
  return (
    run(tongue(width, to), hue.base, to) +
    run(tongue(width * 0.66, from + (to - from) * 0.8), hue.light, from + (to - from) * 0.8) +
    run(tongue(width * 0.34, from + (to - from) * 0.6), '#ffffff', from + (to - from) * 0.6)
  );
};

/** What a spinning edge leaves in the air: crescents behind its tips, which turn clockwise. */
export const whirl = (hue: Hue, radius: number, arms: number): string => {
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
  return Array.from({ length: arms }, (_, i) => {
    const start = (i * 2 * Math.PI) / arms - Math.PI / 2;
    const span = (1.8 * Math.PI) / arms;
    return (
      fill(crescent(start, span, 0.42), hue.base, 0.9) + fill(crescent(start, span * 0.8, 0.2), '#ffffff')
    );
  }).join('');
};

/** Light that trails behind whatever flies. */
export const trail = (colour: string): string =>
  streak(colour, 26, -14, 66) +
  glow(0, -12, 26, [
    [0, colour, 0.75],
    [1, colour, 0],
  ]);

/** The air that a heavy blow pushes ahead. */
export const bow = (hue: Hue, half: number, y: number): string => {
  const arc = (w: number, thick: number): string =>
    blob(
      `${-w},${y + w * 0.6}! ${-w * 0.72},${y} 0,${y - w * 0.36} ${w * 0.72},${y} ${w},${y + w * 0.6}! ${w * 0.6},${y + thick} 0,${y - w * 0.36 + thick} ${-w * 0.6},${y + thick}`,
      0.32,
    );
  return fill(arc(half, half * 0.36), hue.base, 0.9) + fill(arc(half * 0.9, half * 0.2), '#ffffff');
};

/** Magic: a ball around a star. */
export const orb = (hue: Hue, tail = wake(hue, 46, -38, 62)): string =>
  tail + toon(ellipse(0, -14, 16), hue, { shade: 5, rim: 4 }) + fill(star(-1, -15, 9, 4, 4), '#ffffff', 0.9);

/** A cartridge that burns the air. */
export const tracer = (hue: Hue, size: number): string =>
  wake(hues.orange, 28 * size, -44 * size, 84 * size) + place(0, -22 * size, size, () => cartridge(hue));
