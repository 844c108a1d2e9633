import { type Point, Vec2 } from './vec2';

/** Assigns a value by field name; a vector is copied into the owner's own vector. */
export function assignField(owner: object, key: string, value: unknown): void {
  const record = owner as Record<string, unknown>;
  if (value !== null && typeof value === 'object' && 'x' in value) {
    // Read first: both may be the one vector that world positions are read into.
    const { x, y } = value as Point;
    const own = record[key];
    if (own instanceof Vec2) {
      record[key] = own.setVal(x, y);
      return;
    }
  }
  record[key] = value;
}
