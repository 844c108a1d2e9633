import { type AnimationClip, log, type SpriteFrame } from '#engine';
import { Manager } from '#game/manager/Manager';
import { CCTool } from '#game/util/GameUtil';
import type { ClipOptions, FightWorld } from './FightWorld';

/** The clip of this name, made at its first request; without pictures to make it from, the promise stays open. */
export function clipOf(world: FightWorld, options: ClipOptions): Promise<AnimationClip> {
  const { assetName, path } = options;
  let clip = world.amClip.get(assetName);
  if (!clip) {
    clip = path ? makeClip(world, path, options) : new Promise(() => {});
    if (path) world.amClip.set(assetName, clip);
  }
  return clip;
}

async function makeClip(world: FightWorld, path: string[], options: ClipOptions): Promise<AnimationClip> {
  const { assetName, amName = assetName, frame_time } = options;
  try {
    const frames = await Manager.loader.loadSpriteFrameList(path, world.gameNode);
    return CCTool.UI.CreateAnimationClip(amName, frames as SpriteFrame[], frame_time);
  } catch (error) {
    log.error(`The clip ${assetName} can't be made`, error);
    world.amClip.delete(assetName);
    return new Promise(() => {});
  }
}
