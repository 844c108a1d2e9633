import { type Point, Vec2 } from './vec2';

/** Assigns a value to a field by name. A vector is copied into the owner's existing vector. */
export function assignField(owner: object, key: string, value: unknown): void {
  const record = owner as Record<string, unknown>;
  if (value !== null && typeof value === 'object' && 'x' in value) {
    // Read the coordinates first. Reading a field such as `worldPosition` overwrites a shared vector, which may be
    // `value` itself.
    const { x, y } = value as Point;
    const own = record[key];
    if (own instanceof Vec2) {
      record[key] = own.setVal(x, y);
      return;
    }
  }
  record[key] = value;
}
