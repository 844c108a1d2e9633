/**
 * Turns linear progress into eased progress, using either a named curve from a table or a function
 * supplied by the caller.
 */
const BACK_EASING_OVERSHOOT = 1.70158;
const BACK_IN_OUT_EASING_OVERSHOOT = BACK_EASING_OVERSHOOT * 1.525;

/** Standard easing functions. They convert the elapsed time to the progress of the animation, both from 0 to 1. */
export const easings = {
  linear: (t: number) => t,
  sineIn: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  sineOut: (t: number) => Math.sin((t * Math.PI) / 2),
  sineInOut: (t: number) => (1 - Math.cos(t * Math.PI)) / 2,
  // Dips below 0 before rising: t = 0.5 gives about -0.088. Callers must accept progress outside 0
  // to 1.
  backIn: (t: number) => t * t * ((BACK_EASING_OVERSHOOT + 1) * t - BACK_EASING_OVERSHOOT),
  backOut: (t: number): number => 1 - easings.backIn(1 - t),
  backInOut(t: number) {
    const curve = (u: number) =>
      (u * u * ((BACK_IN_OUT_EASING_OVERSHOOT + 1) * u - BACK_IN_OUT_EASING_OVERSHOOT)) / 2;
    return t < 0.5 ? curve(t * 2) : 1 - curve(2 - t * 2);
  },
  bounceOut(t: number) {
    // Each parabola is lowest at `middle / 2.75` and meets its neighbours at 1, so the curve has
    // no jumps.
    const bounce = (middle: number, floor: number) => 7.5625 * (t - middle / 2.75) ** 2 + floor;
    if (t < 1 / 2.75) return bounce(0, 0);
    if (t < 2 / 2.75) return bounce(1.5, 0.75);
    if (t < 2.5 / 2.75) return bounce(2.25, 0.9375);
    return bounce(2.625, 0.984375);
  },
  // At t = 1 the formula would give only about 0.999, so the end is returned exactly.
  expoOut: (t: number) => (t >= 1 ? 1 : 1 - 2 ** (-10 * t)),
} satisfies Record<string, (t: number) => number>;

export type Easing = keyof typeof easings | ((t: number) => number);

export function toEasingFunction(easing: Easing = 'linear'): (t: number) => number {
  return typeof easing === 'function' ? easing : easings[easing];
}
