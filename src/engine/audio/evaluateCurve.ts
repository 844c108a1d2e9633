import type { Curve } from './SoundRecipe';

/** Returns the value of a curve at a time. The value is constant before the first point and after the last one. */
export function evaluateCurve(curve: Curve, time: number): number {
  if (typeof curve === 'number') return curve;
  const next = curve.findIndex(([at]) => at > time);
  if (next === 0) return curve[0][1];
  if (next < 0) return curve.at(-1)?.[1] ?? 0;
  const [t0, v0] = curve[next - 1];
  const [t1, v1] = curve[next];
  return v0 + ((v1 - v0) * (time - t0)) / (t1 - t0);
}
