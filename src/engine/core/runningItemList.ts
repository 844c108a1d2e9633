/**
 * A list of items that are updated once per frame. Items that are added during an update have to wait for the next one.
 */
export class RunningItemList<T extends { isDone: boolean }> {
  private items: T[] = [];

  constructor(private readonly advance: (item: T, dt: number) => void) {}

  add(item: T): void {
    this.items.push(item);
  }

  step(dt: number): void {
    const { items } = this;
    const count = items.length;
    let keptCount = 0;
    for (let i = 0; i < count; i++) {
      const item = items[i];
      if (!item.isDone) this.advance(item, dt);
      if (!item.isDone) items[keptCount++] = item;
    }
    if (keptCount === count) return;
    for (let i = count; i < items.length; i++) items[keptCount++] = items[i];
    items.length = keptCount;
  }

  some(matches: (item: T) => boolean): boolean {
    return this.items.some((item) => !item.isDone && matches(item));
  }

  forEach(visit: (item: T) => void): void {
    for (const item of [...this.items]) if (!item.isDone) visit(item);
  }

  clear(): void {
    for (const item of this.items) item.isDone = true;
  }
}
