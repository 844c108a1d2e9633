import { type FieldType, field } from '../core/registry';

/**
 * Declares a field that prefabs can set, like `@field`. In addition, the component's `refresh()` is called whenever the
 * value changes.
 */
export function fieldWithRefresh(type: FieldType) {
  return (prototype: { refresh(): void }, key: string): void => {
    field(type)(prototype, key);
    const storageKey = `_${key}`;
    Object.defineProperty(prototype, key, {
      configurable: true,
      enumerable: true,
      get(this: Record<string, unknown>) {
        return this[storageKey];
      },
      set(this: Record<string, unknown> & { refresh(): void }, value: unknown) {
        if (this[storageKey] === value) return;
        this[storageKey] = value;
        this.refresh();
      },
    });
  };
}
