import { host, isGone, log, type Skeleton } from '#engine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';

/** Seconds until a figure that didn't come is asked for again. */
const ASK_AGAIN = 2;
/** Seconds for which a fight goes on with somebody in it whom nobody sees. */
const UNSEEN = 0.3;

/** What each skeleton wears or waits for, by path. */
const worn = new WeakMap<Skeleton, string>();
/** Figures that failed although the network answers: no fight stands still for one that may never come. */
const broken = new Set<string>();
/** Who would rather play on isn't asked for a new page for each of them. */
let isTold = false;

/**
 * Gives a pooled fighter the figure of this path; true when it wears it. What arrives after another one was asked for
 * is dropped. What can't be loaded is tried again, and the fight stands still, for as long as the fighter is there
 * unseen.
 */
export async function wearSkeleton(skeleton: Skeleton, path: string): Promise<boolean> {
  if (worn.get(skeleton) === path) return skeleton.skeletonData !== null;
  worn.set(skeleton, path);
  skeleton.reset(null);
  const isWanted = () => skeleton.isValid && worn.get(skeleton) === path;
  const isMissed = () =>
    isWanted() && !skeleton.skeletonData && skeleton.node.activeInHierarchy && !broken.has(path);
  Time.delay(UNSEEN, () => isMissed() && UIManager.holdUp(isMissed));
  for (;;) {
    try {
      const data = await Manager.loader.loadSpine(path, skeleton.node);
      broken.delete(path);
      if (!isWanted()) return false;
      skeleton.reset(data);
      return true;
    } catch (error) {
      log.error(`${skeleton.node} has no figure: ${path}`, error);
      // The first time it may only be the page of a network that wants a login.
      if (isGone(error) && broken.has(path) && !isTold) {
        isTold = true;
        UIManager.tellFailure(error);
      }
    }
    if (await host.isOnline()) broken.add(path);
    await Time.wait(ASK_AGAIN);
    if (!isWanted()) return false;
    if (skeleton.node.activeInHierarchy) continue;
    // Its next life asks anew.
    worn.delete(skeleton);
    return false;
  }
}
