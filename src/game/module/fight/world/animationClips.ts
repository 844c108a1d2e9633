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
  let clip = world.amClip.get(assetName);
  if (!clip) {
    clip = path ? loadAnimationClip(world, path, options) : new Promise(() => {});
    if (path) world.amClip.set(assetName, clip);
  }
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
