import { Vec2 } from '#engine';

/**
 * What a caller asked for, with vectors of its own: the node comes in a later frame, and many callers pass a shared
 * vector that says another place by then.
 */
export function keepPlaces<T extends object>(asked: T): T {
  const kept = { ...asked } as Record<string, unknown>;
  for (const key in kept) if (kept[key] instanceof Vec2) kept[key] = kept[key].clone();
  return kept as T;
}
