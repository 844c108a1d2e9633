import {
  type Component,
  log,
  Mask,
  MaskType,
  type Node,
  Skeleton,
  Sprite,
  SpriteFrame,
  system,
} from '#engine';
import { LEVEL_EVENT } from '../LevelConstant';
import { type AssetName, bordersOf, fileNameOf, readAssetName } from './assetName';
import type { BrainLevelBase } from './BrainLevelBase';
import { nodesBelow } from './nodesBelow';

/** Gives the level's nodes the art that their prefab leaves out: all of it is asked for at once. */
export class LevelArt {
  /** 2: what comes is held until nothing is missing. */
  assignmentType = 1;
  loadAssetTotal = 0;
  loadAssetCount = 0;
  /** What is held. */
  private assetCaches: (() => void)[] = [];

  constructor(private readonly level: BrainLevelBase) {}

  fill(game: Node | null): void {
    for (const node of game ? nodesBelow(game) : []) this.fillNode(node);
    if (this.loadAssetTotal === 0) this.finish('');
  }

  /** One more has come, or isn't needed any more. */
  finish(name?: string): void {
    this.loadAssetCount++;
    this.level.onLevelAssetsLoaded(name);
    if (this.loadAssetCount >= this.loadAssetTotal) this.level.artArrived();
  }

  giveHeld(): void {
    for (const give of this.assetCaches) give();
    this.clear();
  }

  clear(): void {
    this.assetCaches = [];
  }

  /** Its first component that shows nothing yet. */
  private fillNode(node: Node): void {
    const name = readAssetName(node.name, this.level.assetFolder);
    const sprite = node.getComponent(Sprite);
    const skeleton = node.getComponent(Skeleton);
    const mask = node.getComponent(Mask);
    if (sprite?.enabled && !sprite.spriteFrame)
      void this.obtain(sprite, fileNameOf(name), picture(sprite, name));
    else if (skeleton?.enabled && !skeleton.skeletonData)
      void this.obtain(skeleton, name.name, figure(skeleton, name));
    else if (mask?.enabled && mask.type === MaskType.IMAGE && !mask.spriteFrame)
      void this.obtain(mask, fileNameOf(name), stencil(mask, name));
  }

  private async obtain(
    owner: Component,
    name: string,
    load: (level: BrainLevelBase) => Promise<() => void>,
  ): Promise<void> {
    this.loadAssetTotal++;
    try {
      const show = await load(this.level);
      if (!this.level.isValid) return;
      const give = () => owner.isValid && show();
      if (this.assignmentType === 2) this.assetCaches.push(give);
      else give();
      this.finish(name);
    } catch (error) {
      if (!this.level.isValid) return;
      log.error(`${owner.name} has no picture`, error);
      system.emit(LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL);
    }
  }
}

const addressOf = (name: AssetName): string => `texture/${name.folder}/${fileNameOf(name)}`;

async function frameFor(level: BrainLevelBase, name: AssetName): Promise<SpriteFrame> {
  const address = addressOf(name);
  const frame = await level
    .downloadSpriteFrame(address, '.png')
    .catch(() => level.downloadSpriteFrame(address, '.jpg'));
  const [left, right, top, bottom] = bordersOf(name);
  if (left === undefined && right === undefined && top === undefined && bottom === undefined) return frame;
  const { texture, rect, size, trim, border: own } = frame;
  const border = {
    left: left ?? own.left,
    right: right ?? own.right,
    top: top ?? own.top,
    bottom: bottom ?? own.bottom,
  };
  return new SpriteFrame(texture, rect, { size, trim, border });
}

const picture = (sprite: Sprite, name: AssetName) => async (level: BrainLevelBase) => {
  const frame = await frameFor(level, name);
  return () => {
    sprite.spriteFrame = frame;
  };
};

const stencil = (mask: Mask, name: AssetName) => async (level: BrainLevelBase) => {
  const frame = await frameFor(level, name);
  return () => {
    mask.spriteFrame = frame;
    mask.node.setContentSize(frame.size);
  };
};

/** The options name the animation, which goes by itself, and the skin. */
const figure =
  (skeleton: Skeleton, { folder, name, options }: AssetName) =>
  async (level: BrainLevelBase) => {
    const data = await level.downloadSpine(`spine/${folder}/${name}`);
    const [animation = data.animations[0], skin = 'default'] = options;
    return () => {
      skeleton.skeletonData = data;
      skeleton.defaultSkin = skin;
      skeleton.setSkin(skin);
      if (!animation) return;
      skeleton.defaultAnimation = animation;
      skeleton.setAnimation(0, animation, skeleton.loop);
    };
  };
