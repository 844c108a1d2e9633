import { AABB, BroadPhase, type FixtureProxy, type RayCastCallback, type RayCastInput } from 'planck';

/**
 * Distance that is added to each side of a box, in the simulation's units, because a body that rests on a wall is
 * slightly above it.
 */
const BOX_MARGIN = 0.01;

const compareHeights = (a: FixtureProxy, b: FixtureProxy): number =>
  a.aabb.lowerBound.y - b.aabb.lowerBound.y;

/**
 * Finds the pairs of overlapping boxes for the physics world. The library's own tree is designed for worlds in which
 * little moves, and took almost half the time of each step with hundreds of falling bodies. This class only implements
 * what the simulation needs, so `queryAABB` doesn't work.
 */
export class SweepAndPrune extends BroadPhase {
  /** The proxies by their ids. */
  private readonly proxies: FixtureProxy[] = [];
  private readonly freeIds: number[] = [];
  /** The proxies from the lowest to the highest. Their order hardly changes from one step to the next. */
  private readonly sortedProxies: FixtureProxy[] = [];

  override createProxy(aabb: AABB, proxy: FixtureProxy): number {
    const id = this.freeIds.pop() ?? this.proxies.length;
    this.proxies[id] = proxy;
    this.sortedProxies.push(proxy);
    this.moveProxy(id, aabb);
    return id;
  }

  override destroyProxy(id: number): void {
    this.sortedProxies.splice(this.sortedProxies.indexOf(this.proxies[id]), 1);
    // Clear the reference, because it would keep the collider in memory, and with it a whole level.
    this.proxies[id] = undefined!;
    this.freeIds.push(id);
  }

  /** Adds the margin to the box, which belongs to the proxy and has just been updated. */
  override moveProxy(_id: number, aabb: AABB): void {
    AABB.extend(aabb, BOX_MARGIN);
  }

  /** Not needed, because `updatePairs` reports all pairs each time. */
  override touchProxy(): void {}

  override updatePairs(report: (a: FixtureProxy, b: FixtureProxy) => void): void {
    const { sortedProxies } = this;
    sortedProxies.sort(compareHeights);
    for (let i = 0; i < sortedProxies.length; i++) {
      const a = sortedProxies[i];
      const { lowerBound, upperBound } = a.aabb;
      for (let j = i + 1; j < sortedProxies.length; j++) {
        const b = sortedProxies[j];
        const { lowerBound: low, upperBound: high } = b.aabb;
        if (low.y > upperBound.y) break;
        if (low.x <= upperBound.x && lowerBound.x <= high.x) report(a, b);
      }
    }
  }

  override testOverlap(a: number, b: number): boolean {
    return AABB.testOverlap(this.proxies[a].aabb, this.proxies[b].aabb);
  }

  override getUserData(id: number): FixtureProxy {
    return this.proxies[id];
  }

  /**
   * Calls the callback for all proxies, because callers want everything along the ray. The callback itself tests
   * whether the ray hits them.
   */
  override rayCast(ray: RayCastInput, callback: RayCastCallback): void {
    for (const { proxyId } of this.sortedProxies) callback(ray, proxyId);
  }
}
