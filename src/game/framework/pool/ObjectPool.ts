/** Plain objects that are out of use, kept for the next time with what they hold. */
export class ObjectPool<T> {
  private readonly stored: T[] = [];

  constructor(private readonly create: () => T) {}

  pop(): T {
    return this.stored.pop() ?? this.create();
  }

  push(object: T): void {
    this.stored.push(object);
  }

  clear(): void {
    this.stored.length = 0;
  }
}
