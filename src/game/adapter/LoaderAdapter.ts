import {
  type Asset,
  type AssetClass,
  instantiate,
  isValid,
  log,
  Node,
  Prefab,
  Skeleton,
  SkeletonData,
  Sprite,
  SpriteFrame,
  Texture,
  tween,
} from '#engine';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import { assetLoader } from '#game/framework/loader/AssetLoader';
import { ResUtil } from '#game/framework/loader/ResUtil';
import { Time } from '#game/framework/time/Time';

/** Seconds until what is missing on the screen is asked for again: first, and at last. */
const ASK_AGAIN = 2;
const ASK_SELDOM = 8;

type Attributes = Record<string, unknown>;

/** A result that never comes: callers wait for what is shown, and there is nothing to show. */
const nothing = <T>(): Promise<T> => new Promise<T>(() => {});

/** Loads every kind of asset by path and ties what it loads to the node that shows it. */
export class LoaderAdapter {
  private globalUseId = 0;
  /** The latest request of each sprite and figure. */
  private readonly latest = new WeakMap<Sprite | Skeleton, object>();

  readonly loadRes = assetLoader.loadRes;
  readonly preloadRes = assetLoader.preloadRes;
  readonly loadResDir = assetLoader.loadResDir;
  readonly preloadResDir = assetLoader.preloadResDir;

  releaseAsset(asset: Asset | null | undefined): void {
    assetLoader.releaseAsset(asset);
  }

  async loadSpriteAsync(path: string, node?: Node | null): Promise<SpriteFrame> {
    if (!path) {
      log.warn('缺失路径');
      return nothing();
    }
    const asset = await this.fetch<SpriteFrame | Texture>(path, SpriteFrame);
    const frame = asset instanceof Texture ? new SpriteFrame(asset) : asset;
    return this.keep(frame, node);
  }

  /** Shows the picture as soon as it is there; an empty path clears the sprite. */
  async loadSpriteToSprit(path: string, sprite: Sprite, node?: Node | null): Promise<SpriteFrame> {
    const isWanted = this.requestFor(sprite);
    if (!path) {
      sprite.spriteFrame = null;
      return nothing();
    }
    const frame = await this.insist(path, () => this.loadSpriteAsync(path, node), isWanted);
    if (!isWanted()) return nothing();
    sprite.spriteFrame = frame;
    return frame;
  }

  /** A new node with the picture; `nodeAttr` says where it goes. */
  async loadSpriteImg(
    path: string,
    attributes?: { nodeAttr?: Attributes; spAttr?: Attributes } | null,
    node?: Node | null,
  ): Promise<Node> {
    const image = new Node('img');
    const sprite = image.addComponent(Sprite);
    // It may stand for a reward, which is only counted when its picture has flown home.
    const isWanted = () => [attributes?.nodeAttr?.parent, node].every((user) => !user || isValid(user));
    sprite.spriteFrame = await this.insist(path, () => this.loadSpriteAsync(path, node), isWanted);
    if (attributes?.nodeAttr) image.setAttribute(attributes.nodeAttr);
    if (attributes?.spAttr) sprite.setAttribute(attributes.spAttr);
    return image;
  }

  async loadSpine(path: string, node?: Node | null): Promise<SkeletonData> {
    return this.keep(await this.fetch<SkeletonData>(path, SkeletonData), node);
  }

  /** Shows the figure as soon as it is there; until then the last one stays. */
  async loadSpineToSkeleton(path: string, skeleton: Skeleton, node = skeleton.node): Promise<void> {
    const isWanted = this.requestFor(skeleton);
    const figure = await this.insist(path, () => this.loadSpine(path, node), isWanted);
    if (!isWanted()) return nothing();
    skeleton.reset(figure);
  }

  /** A new node with the skeleton, playing unless told otherwise; it fades away after `delayRemove` seconds. */
  async loadSpineNode(
    path: string,
    options: { nodeAttr: Attributes & { parent: Node }; spAttr?: Attributes; delayRemove?: number },
    node?: Node | null,
  ): Promise<GameSkeleton> {
    const figure = new Node('Spine');
    // By name: the fight, which stands on this loader, is part of what the class needs.
    const skeleton = figure.addComponent<GameSkeleton>('GameSkeleton');
    const load = () => this.loadSpine(path, node);
    const isWanted = () => isValid(options.nodeAttr.parent);
    // What passes quickly is of no use later.
    skeleton.reset(
      await (options.delayRemove ? this.absorb(path, load()) : this.insist(path, load, isWanted)),
    );
    if (!isWanted()) {
      figure.destroy();
      return skeleton;
    }
    skeleton.setAttribute({ isPlayerOnLoad: true, ...options.spAttr, path });
    figure.setAttribute(options.nodeAttr);
    if (options.delayRemove)
      tween(figure).delay(options.delayRemove).to(0.2, { opacity: 0 }).destroySelf().start();
    return skeleton;
  }

  /** The data of an armature and its atlas, held for the node. */
  async loadDragonBones(
    path: string,
    atlasPath: string,
    node: Node,
  ): Promise<{ asset: SkeletonData; atlasAsset: Asset }> {
    const asset = await this.loadSpine(path, node);
    return { asset, atlasAsset: this.keep(await this.fetch<Asset>(atlasPath, null), node) };
  }

  /** Fills the node's skeleton with what the folder holds; of several armatures the last one counts. */
  loadDragonBonesByPath(directory: string, node: Node, isPlaying: boolean, done?: () => void): void {
    const skeleton = node.getComponent(Skeleton);
    if (!skeleton) return;
    this.loadResDir(directory, (error, assets: Asset[]) => {
      if (error || assets.length === 0 || !node.isValid) return;
      for (const asset of assets) this.keep(asset, node);
      skeleton.skeletonData = assets.findLast((asset) => asset instanceof SkeletonData) ?? null;
      const [first] = skeleton.animationNames;
      if (isPlaying && first) {
        skeleton.timeScale = 1;
        skeleton.setAnimation(0, first, true);
      }
      done?.();
    });
  }

  /** `isWanted`: it is asked for until it comes, or nobody waits for it any more. */
  async loadPrefab(path: string, isWanted?: () => boolean): Promise<Node> {
    if (isWanted) return this.insist(path, () => this.loadPrefab(path), isWanted);
    try {
      return this.instantiate(await this.fetch<Prefab>(path, Prefab));
    } catch (error) {
      log.warn('[动态加载Prefab资源]错误,', error);
      throw error;
    }
  }

  async loadPrefabRes(path: string, node?: Node | null): Promise<Prefab> {
    return this.keep(await this.fetch<Prefab>(path, Prefab), node);
  }

  /** Fetches what must be there whatever the network does later: it stays for the whole run. */
  async hold(path: string): Promise<void> {
    this.setAutoRelease(await this.fetch(path, null));
  }

  /** The pictures in the order of their paths; an empty path gives an empty place. */
  loadSpriteFrameList(paths: string[], node?: Node | null): Promise<(SpriteFrame | null)[]> {
    return Promise.all(paths.map((path) => (path ? this.loadSpriteAsync(path, node) : null)));
  }

  /** A new instance, which holds its prefab for as long as it lives. */
  instantiate(prefab: Prefab): Node {
    const node = instantiate(prefab);
    this.setAutoRelease(prefab, node, true);
    return node;
  }

  /** An asset of any kind, held by the nearest keeper above the node. */
  async loadSpriteAltasAsync(path: string, node?: Node | null): Promise<Asset> {
    const asset = await this.fetch<Asset>(path, null);
    if (node?.isValid) this.setAutoRelease(asset, node, false);
    return asset;
  }

  loadRelease(path: string, node?: Node | null): Promise<Asset> {
    return this.loadSpriteAltasAsync(path, node);
  }

  /** Ties the asset to the node: it is held until the node is destroyed. */
  setAutoRelease<T extends Asset>(asset: T | null, node?: Node | null, create = false): T | null {
    if (asset) ResUtil.getResKeeper(node, create).autoReleaseRes({ asset });
    return asset;
  }

  makeUseKey(): string {
    return `@useKey_${this.globalUseId++}`;
  }

  static async sequencePromise(steps: (() => Promise<unknown>)[]): Promise<void> {
    for (const step of steps) await step();
  }

  private fetch<T extends Asset>(path: string, type: AssetClass | null): Promise<T> {
    return new Promise((resolve, reject) => {
      assetLoader.loadRes(path, type as AssetClass<T>, null, (error, asset) =>
        error ? reject(error) : resolve(asset),
      );
    });
  }

  /** Tells whether it still wants this: what was asked for earlier and arrives late must not replace what it shows. */
  private requestFor(shown: Sprite | Skeleton): () => boolean {
    const request = {};
    this.latest.set(shown, request);
    return () => shown.isValid && this.latest.get(shown) === request;
  }

  private keep<T extends Asset>(asset: T, node?: Node | null): T {
    if (node?.isValid) this.setAutoRelease(asset, node, true);
    return asset;
  }

  /** What the network keeps back comes later, if it is still missing on the screen then. */
  private async insist<T>(path: string, load: () => Promise<T>, isWanted: () => boolean): Promise<T> {
    for (let pause = ASK_AGAIN; isWanted(); pause = Math.min(2 * pause, ASK_SELDOM)) {
      try {
        return await load();
      } catch (error) {
        log.warn(`${path} can't be shown yet: ${(error as Error).message}`);
      }
      await Time.wait(pause);
    }
    return nothing();
  }

  /** A missing picture is reported and the screen goes on without it. */
  private absorb<T>(path: string, load: Promise<T>): Promise<T> {
    return load.catch((error) => {
      log.warn(`${path} can't be shown`, error);
      return nothing<T>();
    });
  }
}

export const loaderAdapter = new LoaderAdapter();
