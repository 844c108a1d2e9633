import { type AnimationClip, log, type SpriteFrame } from '#engine';
import { Manager } from '#game/manager/Manager';
import { CCTool } from '#game/util/GameUtil';
import type { AnimationClipOptions, FightWorld } from './FightWorld';

/**
 * Returns the frame animation with this `assetName`, which is created at the first request. Without a `path`, the
 * animation can't be created and the promise stays pending.
 */
export function getAnimationClip(world: FightWorld, options: AnimationClipOptions): Promise<AnimationClip> {
  const { assetName, path } = options;
  const cachedClip = world.amClip.get(assetName);
  if (cachedClip) return cachedClip;
  if (!path) return new Promise(() => {});
  const clip = loadAnimationClip(world, path, options);
  world.amClip.set(assetName, clip);
  return clip;
}

async function loadAnimationClip(
  world: FightWorld,
  path: string[],
  options: AnimationClipOptions,
): Promise<AnimationClip> {
  const { assetName, amName = assetName, frame_time } = options;
  try {
    const frames = await Manager.loader.loadSpriteFrameList(path, world.gameNode);
    return CCTool.UI.CreateAnimationClip(amName, frames as SpriteFrame[], frame_time);
  } catch (error) {
    log.error(`Failed to create the clip ${assetName}`, error);
    world.amClip.delete(assetName);
    return new Promise(() => {});
  }
}
