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
import { type AssetName, getFileName, parseAssetName, parseImageBorders } from './assetName';
import type { BrainLevelBase } from './BrainLevelBase';
import { getDescendants } from './getDescendants';

/** Loads the images and skeletons that aren't part of a level's prefab. All of them are requested at the same time. */
export class LevelArtLoader {
  /** Whether assets are only displayed when all of them have loaded. */
  waitsForAllAssets = false;
  loadAssetTotal = 0;
  loadAssetCount = 0;
  /** Callbacks that display loaded assets. They are called when all assets have loaded. */
  private assetCaches: (() => void)[] = [];

  constructor(private readonly level: BrainLevelBase) {}

  loadAllArt(game: Node | null): void {
    for (const node of game ? getDescendants(game) : []) this.loadArtForNode(node);
    if (this.loadAssetTotal === 0) this.onAssetLoaded('');
  }

  /** Called when an asset has loaded or isn't needed any more. */
  onAssetLoaded(name?: string): void {
    this.loadAssetCount++;
    this.level.onLevelAssetsLoaded(name);
    if (this.loadAssetCount >= this.loadAssetTotal) this.level.onArtLoaded();
  }

  displayLoadedAssets(): void {
    for (const display of this.assetCaches) display();
    this.clear();
  }

  clear(): void {
    this.assetCaches = [];
  }

  /** Loads an image or skeleton for the first component of the node that doesn't have one yet. */
  private loadArtForNode(node: Node): void {
    const name = parseAssetName(node.name, this.level.assetFolder);
    const sprite = node.getComponent(Sprite);
    const skeleton = node.getComponent(Skeleton);
    const mask = node.getComponent(Mask);
    if (sprite?.enabled && !sprite.spriteFrame)
      void this.loadAsset(sprite, getFileName(name), createSpriteImageLoader(sprite, name));
    else if (skeleton?.enabled && !skeleton.skeletonData)
      void this.loadAsset(skeleton, name.name, createSkeletonLoader(skeleton, name));
    else if (mask?.enabled && mask.type === MaskType.IMAGE && !mask.spriteFrame)
      void this.loadAsset(mask, getFileName(name), createMaskImageLoader(mask, name));
  }

  private async loadAsset(
    owner: Component,
    name: string,
    load: (level: BrainLevelBase) => Promise<() => void>,
  ): Promise<void> {
    this.loadAssetTotal++;
    try {
      const apply = await load(this.level);
      if (!this.level.isValid) return;
      const display = () => owner.isValid && apply();
      if (this.waitsForAllAssets) this.assetCaches.push(display);
      else display();
      this.onAssetLoaded(name);
    } catch (error) {
      if (!this.level.isValid) return;
      log.error(`The image or skeleton of ${owner.name} could not be loaded`, error);
      system.emit(LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL);
    }
  }
}

const getTexturePath = (name: AssetName): string => `texture/${name.folder}/${getFileName(name)}`;

async function loadSpriteFrame(level: BrainLevelBase, name: AssetName): Promise<SpriteFrame> {
  const assetPath = getTexturePath(name);
  const frame = await level
    .downloadSpriteFrame(assetPath, '.png')
    .catch(() => level.downloadSpriteFrame(assetPath, '.jpg'));
  const [left, right, top, bottom] = parseImageBorders(name);
  if (left === undefined && right === undefined && top === undefined && bottom === undefined) return frame;
  const { texture, rect, size, contentArea, border: frameBorder } = frame;
  const border = {
    left: left ?? frameBorder.left,
    right: right ?? frameBorder.right,
    top: top ?? frameBorder.top,
    bottom: bottom ?? frameBorder.bottom,
  };
  return new SpriteFrame(texture, rect, { size, contentArea, border });
}

const createSpriteImageLoader = (sprite: Sprite, name: AssetName) => async (level: BrainLevelBase) => {
  const frame = await loadSpriteFrame(level, name);
  return () => {
    sprite.spriteFrame = frame;
  };
};

const createMaskImageLoader = (mask: Mask, name: AssetName) => async (level: BrainLevelBase) => {
  const frame = await loadSpriteFrame(level, name);
  return () => {
    mask.spriteFrame = frame;
    mask.node.setContentSize(frame.size);
  };
};

/**
 * Returns a function that loads a skeleton. The first option is the animation, which starts immediately, and the second
 * option is the skin.
 */
const createSkeletonLoader =
  (skeleton: Skeleton, { folder, name, nameSuffixes }: AssetName) =>
  async (level: BrainLevelBase) => {
    const data = await level.downloadSpine(`spine/${folder}/${name}`);
    const [animation = data.animations[0], skin = 'default'] = nameSuffixes;
    return () => {
      skeleton.skeletonData = data;
      skeleton.defaultSkin = skin;
      skeleton.setSkin(skin);
      if (!animation) return;
      skeleton.defaultAnimation = animation;
      skeleton.setAnimation(0, animation, skeleton.loop);
    };
  };
