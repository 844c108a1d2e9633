/** A pool of plain objects. Objects aren't reset, so a reused object still has its old contents. */
export class ObjectPool<T> {
  private readonly unusedObjects: T[] = [];

  constructor(private readonly create: () => T) {}

  pop(): T {
    return this.unusedObjects.pop() ?? this.create();
  }

  push(object: T): void {
    this.unusedObjects.push(object);
  }

  clear(): void {
    this.unusedObjects.length = 0;
  }
}
