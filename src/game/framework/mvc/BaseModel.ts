/** Base class of all models. A model stores the state of a feature. Models are singletons, available as `instance`. */
export class BaseModel {
  refreshdata(): void {}
  reset(): void {}

  /** Sorts in place by the first field of `order` that has a value in both items. 1 means ascending, -1 descending. */
  sort<T extends object>(list: T[], order: { [K in keyof T]?: number }): T[] {
    const fields = Object.keys(order) as (keyof T)[];
    return list.sort((a, b) => {
      const field = fields.find((name) => a[name] != null && b[name] != null);
      return field ? order[field]! * ((a[field] as number) - (b[field] as number)) : 0;
    });
  }
}
