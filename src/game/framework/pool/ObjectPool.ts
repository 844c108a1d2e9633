/** A pool of plain objects. Objects aren't reset, so a reused object still has its old contents. */
export class ObjectPool<T> {
  private readonly freeObjects: T[] = [];

  constructor(private readonly create: () => T) {}

  pop(): T {
    return this.freeObjects.pop() ?? this.create();
  }

  push(object: T): void {
    this.freeObjects.push(object);
  }

  clear(): void {
    this.freeObjects.length = 0;
  }
}
