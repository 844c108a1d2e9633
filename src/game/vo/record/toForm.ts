import { Vec2 } from '#engine';

/** The same data with a vector in the place of every stored point. */
export function toForm(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const { x, y } = value as { x?: number; y?: number };
  if (x != null && y != null) return new Vec2(x, y);
  if (Array.isArray(value)) return value.map(toForm);
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, toForm(part)]));
}
