import { Vec2 } from '#engine';

/** Returns a copy that contains vectors instead of plain objects with x and y. */
export function restoreVectors(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const { x, y } = value as { x?: number; y?: number };
  if (x != null && y != null) return new Vec2(x, y);
  if (Array.isArray(value)) return value.map(restoreVectors);
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, restoreVectors(part)]));
}
