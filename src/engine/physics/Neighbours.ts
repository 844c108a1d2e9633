import { AABB, BroadPhase, type FixtureProxy, type RayCastCallback, type RayCastInput } from 'planck';

/** In the simulation's units: whoever rests on a wall lies a hair above it. */
const MARGIN = 0.01;

const byHeight = (a: FixtureProxy, b: FixtureProxy): number => a.aabb.lowerBound.y - b.aabb.lowerBound.y;

/**
 * Tells the world whose boxes overlap. The library's own tree is made for worlds in which little moves: with hundreds
 * that fall it took almost half of each step. This answers what the simulation asks, and no `queryAABB`.
 */
export class Neighbours extends BroadPhase {
  /** By their ids. */
  private readonly proxies: FixtureProxy[] = [];
  private readonly freeIds: number[] = [];
  /** The lowest first: from step to step hardly any change places. */
  private readonly rising: FixtureProxy[] = [];

  override createProxy(aabb: AABB, proxy: FixtureProxy): number {
    const id = this.freeIds.pop() ?? this.proxies.length;
    this.proxies[id] = proxy;
    this.rising.push(proxy);
    this.moveProxy(id, aabb);
    return id;
  }

  override destroyProxy(id: number): void {
    this.rising.splice(this.rising.indexOf(this.proxies[id]), 1);
    // With it would stay all that its collider knows: a whole level.
    this.proxies[id] = undefined!;
    this.freeIds.push(id);
  }

  /** The box is the proxy's own, and was just measured. */
  override moveProxy(_id: number, aabb: AABB): void {
    AABB.extend(aabb, MARGIN);
  }

  /** All pairs are told each time. */
  override touchProxy(): void {}

  override updatePairs(tell: (a: FixtureProxy, b: FixtureProxy) => void): void {
    const { rising } = this;
    rising.sort(byHeight);
    for (let i = 0; i < rising.length; i++) {
      const a = rising[i];
      const { lowerBound, upperBound } = a.aabb;
      for (let j = i + 1; j < rising.length; j++) {
        const b = rising[j];
        const { lowerBound: low, upperBound: high } = b.aabb;
        if (low.y > upperBound.y) break;
        if (low.x <= upperBound.x && lowerBound.x <= high.x) tell(a, b);
      }
    }
  }

  override testOverlap(a: number, b: number): boolean {
    return AABB.testOverlap(this.proxies[a].aabb, this.proxies[b].aabb);
  }

  override getUserData(id: number): FixtureProxy {
    return this.proxies[id];
  }

  /** Whoever asks wants everybody on the way. */
  override rayCast(ray: RayCastInput, meet: RayCastCallback): void {
    for (const { proxyId } of this.rising) meet(ray, proxyId);
  }
}
