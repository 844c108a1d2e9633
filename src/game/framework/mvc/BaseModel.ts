/** Base of every feature's state. Each model is one for the whole run, reached through its class's `instance`. */
export class BaseModel {
  refreshdata(): void {}
  reset(): void {}

  /** Sorts in place by the first field of the order that both items hold: 1 = rising, -1 = falling. */
  sort<T extends object>(list: T[], order: { [K in keyof T]?: number }): T[] {
    const fields = Object.keys(order) as (keyof T)[];
    return list.sort((a, b) => {
      const field = fields.find((name) => a[name] != null && b[name] != null);
      return field ? order[field]! * ((a[field] as number) - (b[field] as number)) : 0;
    });
  }
}
