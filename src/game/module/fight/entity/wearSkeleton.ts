import { log, type Skeleton } from '#engine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';

/** Seconds until a figure that didn't come is asked for again. */
const ASK_AGAIN = 2;

/** What each skeleton wears or waits for, by path. */
const worn = new WeakMap<Skeleton, string>();

/**
 * Gives a pooled fighter the figure of this path; true when it wears it. What arrives after another one was asked for
 * is dropped. What can't be loaded is tried again, for as long as the fighter stands there unseen.
 */
export async function wearSkeleton(skeleton: Skeleton, path: string): Promise<boolean> {
  if (worn.get(skeleton) === path) return skeleton.skeletonData !== null;
  worn.set(skeleton, path);
  skeleton.reset(null);
  const isWanted = () => skeleton.isValid && worn.get(skeleton) === path;
  try {
    const data = await Manager.loader.loadSpine(path, skeleton.node);
    if (!isWanted()) return false;
    skeleton.reset(data);
    return true;
  } catch (error) {
    log.error(`${skeleton.node} has no figure: ${path}`, error);
    if (!isWanted()) return false;
    worn.delete(skeleton);
  }
  await new Promise<void>((resolve) => Time.delay(ASK_AGAIN, () => resolve()));
  const isStillBare = skeleton.isValid && !worn.has(skeleton) && skeleton.node.activeInHierarchy;
  return isStillBare && wearSkeleton(skeleton, path);
}
