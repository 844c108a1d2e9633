import { log, type Skeleton } from '#engine';
import { Manager } from '#game/manager/Manager';

/** What each skeleton wears or waits for, by path. */
const worn = new WeakMap<Skeleton, string>();

/**
 * Gives a pooled fighter the figure of this path; true when it wears it. What arrives after another one was asked for
 * is dropped, and what couldn't be loaded is tried again by the next ask.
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
    if (isWanted()) worn.delete(skeleton);
    return false;
  }
}
