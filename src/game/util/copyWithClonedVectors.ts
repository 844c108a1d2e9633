import { Vec2 } from '#engine';

/**
 * Copies an object and the vectors that it contains. Functions that first load an asset use this for their options,
 * because many callers pass a shared vector that has changed by then.
 */
export function copyWithClonedVectors<T extends object>(options: T): T {
  const copy = { ...options } as Record<string, unknown>;
  for (const key in copy) if (copy[key] instanceof Vec2) copy[key] = copy[key].clone();
  return copy as T;
}
