/** A map that preserves the insertion order and caches its values in an array. */
export class TMap<K, V> {
  private readonly _map: Map<K, V>;
  private readonly _arr: V[] = [];
  /** Increases with every change. If `arrID` is different, the cached array is outdated. */
  changeID = 0;
  arrID = 0;

  constructor(entries?: Iterable<readonly [K, V]>) {
    this._map = new Map(entries);
    if (this._map.size) this.changeID++;
  }

  get map(): Map<K, V> {
    return this._map;
  }

  get size(): number {
    return this._map.size;
  }

  /** All values in a cached array. The array is reused after the next change, so don't store or modify it. */
  get arr(): V[] {
    return this.arrID === this.changeID ? this._arr : this.getArr();
  }

  getArr(): V[] {
    this._arr.length = 0;
    for (const value of this._map.values()) this._arr.push(value);
    this.arrID = this.changeID;
    return this._arr;
  }

  get(key: K): V | undefined {
    return this._map.get(key);
  }

  /** Returns the value, or the fallback if the value is missing or falsy. */
  getor(key: K, fallback: V): V {
    return this._map.get(key) || fallback;
  }

  has(key: K): boolean {
    return this._map.has(key);
  }

  set(key: K, value: V): this {
    this._map.set(key, value);
    this.changeID++;
    return this;
  }

  add(this: TMap<K, number>, key: K, amount = 1): void {
    this.set(key, this.getor(key, 0) + amount);
  }

  delete(key: K): boolean {
    this.changeID++;
    return this._map.delete(key);
  }

  clear(): void {
    this.changeID++;
    this._map.clear();
  }

  forEach(visit: (value: V, position: number, key: K) => void, receiver?: unknown): void {
    let position = 0;
    for (const [key, value] of this._map) visit.call(receiver, value, position++, key);
  }

  filter(test: (value: V) => boolean): V[] {
    return this.arr.filter(test);
  }

  find(test: (value: V) => boolean): V | undefined {
    return this.arr.find(test);
  }

  getFirst(): V | undefined {
    return this._map.values().next().value;
  }
}
