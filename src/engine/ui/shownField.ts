/*
 * Builds a decorator that registers the field and then puts an accessor on the prototype. The
 * value itself lives on each instance under the key with an underscore in front.
 */
import { type FieldType, field } from '../core/registry';

/** A designer field whose every new value runs the component's `changed()`. */
export function shownField(type: FieldType) {
  return (prototype: { changed(): void }, key: string): void => {
    field(type)(prototype, key);
    const slot = `_${key}`;
    Object.defineProperty(prototype, key, {
      configurable: true,
      enumerable: true,
      get(this: Record<string, unknown>) {
        return this[slot];
      },
      set(this: Record<string, unknown> & { changed(): void }, value: unknown) {
        // Strict equality: an object altered in place and assigned again does not run `changed()`.
        if (this[slot] === value) return;
        this[slot] = value;
        this.changed();
      },
    });
  };
}
