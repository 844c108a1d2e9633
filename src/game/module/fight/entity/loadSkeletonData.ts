import { isMissingFileError, log, platform, type Skeleton } from '#engine';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';

/** Seconds before a skeleton that failed to load is requested again. */
const SKELETON_RETRY_DELAY_SECONDS = 2;
/** Seconds for which an entity may stay invisible before the fight is paused. */
const SECONDS_UNTIL_LOADING_PAUSES_FIGHT = 0.3;

/** The path of the skeleton that each component uses or is loading. */
const pathsBySkeleton = new WeakMap<Skeleton, string>();
/**
 * Paths of skeletons that failed to load although the device is online. The fight isn't paused for them, because they
 * may never load.
 */
const failedSkeletonPaths = new Set<string>();
/**
 * Whether the player has already been asked to reload the page. This only happens once, because the player may prefer
 * to continue.
 */
let hasOfferedReload = false;

/**
 * Loads a skeleton for a pooled entity. Resolves to true when the entity uses the skeleton, and to false if the entity
 * no longer needs it.
 *
 * Failed requests are repeated for as long as the entity is on the field. The fight is paused while the entity is
 * invisible.
 */
export async function loadSkeletonData(skeleton: Skeleton, path: string): Promise<boolean> {
  if (pathsBySkeleton.get(skeleton) === path) return skeleton.skeletonData !== null;
  pathsBySkeleton.set(skeleton, path);
  skeleton.reset(null);
  const isWanted = () => skeleton.isValid && pathsBySkeleton.get(skeleton) === path;
  const isStillInvisible = () =>
    isWanted() && !skeleton.skeletonData && skeleton.node.activeInHierarchy && !failedSkeletonPaths.has(path);
  Time.delay(
    SECONDS_UNTIL_LOADING_PAUSES_FIGHT,
    () => isStillInvisible() && UIManager.showLoadingWhile(isStillInvisible),
  );
  for (;;) {
    try {
      const data = await Manager.loader.loadSpine(path, skeleton.node);
      failedSkeletonPaths.delete(path);
      if (!isWanted()) return false;
      skeleton.reset(data);
      return true;
    } catch (error) {
      log.error(`Failed to load the skeleton ${path} for ${skeleton.node}`, error);
      if (isMissingFileError(error) && !hasOfferedReload) {
        hasOfferedReload = true;
        UIManager.showLoadFailure(error);
      }
    }
    if (await platform.checkIfOnline()) failedSkeletonPaths.add(path);
    await Time.wait(SKELETON_RETRY_DELAY_SECONDS);
    if (!isWanted()) return false;
    if (skeleton.node.activeInHierarchy) continue;
    // Allow the pooled entity to request the skeleton again when it is reused.
    pathsBySkeleton.delete(skeleton);
    return false;
  }
}
