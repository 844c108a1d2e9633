import { Vec2 } from './vec2';

/** Assigns a value by field name; a vector is copied into the owner's own vector. */
export function assignField(owner: object, key: string, value: unknown): void {
  const record = owner as Record<string, unknown>;
  const current = value !== null && typeof value === 'object' ? record[key] : undefined;
  if (current instanceof Vec2) current.set(value as Vec2);
  else record[key] = value;
}
