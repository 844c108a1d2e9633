import { AABB, BroadPhase, type FixtureProxy, type RayCastCallback, type RayCastInput } from 'planck';

/**
 * Margin around each bounding box, in simulation units. Without it, a body that rests on a wall wouldn't touch the
 * wall's box, because the library leaves a small gap between them.
 */
const BOUNDING_BOX_MARGIN = 0.01;

const compareLowerEdges = (a: FixtureProxy, b: FixtureProxy): number =>
  a.aabb.lowerBound.y - b.aabb.lowerBound.y;

/**
 * Finds pairs of overlapping bounding boxes for the physics library. The library's own implementation is designed for
 * worlds where little moves. With hundreds of falling bodies, it took almost half the time of each step. This class
 * only implements the methods that the simulation needs, so `queryAABB` doesn't work.
 */
export class SweepAndPrune extends BroadPhase {
  /** All proxies by id. Each proxy has the bounding box of one shape. */
  private readonly proxies: FixtureProxy[] = [];
  private readonly unusedIds: number[] = [];
  /** All proxies, sorted from bottom to top. The order hardly changes from one step to the next. */
  private readonly sortedProxies: FixtureProxy[] = [];

  override createProxy(aabb: AABB, proxy: FixtureProxy): number {
    const id = this.unusedIds.pop() ?? this.proxies.length;
    this.proxies[id] = proxy;
    this.sortedProxies.push(proxy);
    this.moveProxy(id, aabb);
    return id;
  }

  override destroyProxy(id: number): void {
    this.sortedProxies.delete(this.proxies[id]);
    // Clear the reference. Otherwise, the collider would stay in memory, along with its whole level.
    this.proxies[id] = undefined!;
    this.unusedIds.push(id);
  }

  /** Adds the margin to the proxy's bounding box, which the library has just updated. */
  override moveProxy(_id: number, aabb: AABB): void {
    AABB.extend(aabb, BOUNDING_BOX_MARGIN);
  }

  /** Not needed, because `updatePairs` reports all pairs each time. */
  override touchProxy(): void {}

  override updatePairs(report: (a: FixtureProxy, b: FixtureProxy) => void): void {
    const { sortedProxies } = this;
    sortedProxies.sort(compareLowerEdges);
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

  /** Calls the callback for all proxies. The callback itself tests whether the ray hits the shape. */
  override rayCast(ray: RayCastInput, callback: RayCastCallback): void {
    for (const { proxyId } of this.sortedProxies) callback(ray, proxyId);
  }
}
