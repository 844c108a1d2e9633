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

/** Seconds before the first retry of a failed load. The delay doubles with each further retry. */
const MIN_RETRY_DELAY_SECONDS = 2;
const MAX_RETRY_DELAY_SECONDS = 8;

type Attributes = Record<string, unknown>;

/** Returns a promise that never resolves, so that callers that wait for an asset don't continue without it. */
const createNeverSettlingPromise = <T>(): Promise<T> => new Promise<T>(() => {});

/** Loads assets of all types by path, and keeps them in memory until the node that displays them is destroyed. */
export class LoaderAdapter {
  private globalUseId = 0;
  private readonly latestLoadTokens = new WeakMap<Sprite | Skeleton, object>();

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
      return createNeverSettlingPromise();
    }
    const asset = await this.loadAsset<SpriteFrame | Texture>(path, SpriteFrame);
    const frame = asset instanceof Texture ? new SpriteFrame(asset) : asset;
    return this.retainForNode(frame, node);
  }

  /** Displays the image as soon as it has loaded. An empty path clears the sprite. */
  async loadSpriteToSprit(path: string, sprite: Sprite, node?: Node | null): Promise<SpriteFrame> {
    const isWanted = this.registerLoad(sprite);
    if (!path) {
      sprite.spriteFrame = null;
      return createNeverSettlingPromise();
    }
    const frame = await this.retryUntilLoaded(path, () => this.loadSpriteAsync(path, node), isWanted);
    if (!isWanted()) return createNeverSettlingPromise();
    sprite.spriteFrame = frame;
    return frame;
  }

  /** Creates a node that displays an image. `nodeAttr` contains the node's parent and position. */
  async loadSpriteImg(
    path: string,
    attributes?: { nodeAttr?: Attributes; spAttr?: Attributes } | null,
    node?: Node | null,
  ): Promise<Node> {
    const image = new Node('img');
    const sprite = image.addComponent(Sprite);
    // Retry failed loads, because some rewards are only credited after their image has flown to its destination.
    const isWanted = () => [attributes?.nodeAttr?.parent, node].every((user) => !user || isValid(user));
    sprite.spriteFrame = await this.retryUntilLoaded(path, () => this.loadSpriteAsync(path, node), isWanted);
    if (attributes?.nodeAttr) image.setAttribute(attributes.nodeAttr);
    if (attributes?.spAttr) sprite.setAttribute(attributes.spAttr);
    return image;
  }

  async loadSpine(path: string, node?: Node | null): Promise<SkeletonData> {
    return this.retainForNode(await this.loadAsset<SkeletonData>(path, SkeletonData), node);
  }

  /** Displays the skeleton as soon as it has loaded. Until then, the previous skeleton stays visible. */
  async loadAndShowSkeleton(path: string, skeleton: Skeleton, node = skeleton.node): Promise<void> {
    const isWanted = this.registerLoad(skeleton);
    const figure = await this.retryUntilLoaded(path, () => this.loadSpine(path, node), isWanted);
    if (!isWanted()) return createNeverSettlingPromise();
    skeleton.reset(figure);
  }

  /** Creates a node that plays the skeleton. If `delayRemove` is set, the node fades out after that many seconds. */
  async loadSpineNode(
    path: string,
    options: { nodeAttr: Attributes & { parent: Node }; spAttr?: Attributes; delayRemove?: number },
    node?: Node | null,
  ): Promise<GameSkeleton> {
    const figure = new Node('Spine');
    // Add the component by name, because importing its class would create a circular import.
    const skeleton = figure.addComponent<GameSkeleton>('GameSkeleton');
    const load = () => this.loadSpine(path, node);
    const isWanted = () => isValid(options.nodeAttr.parent);
    // Effects that disappear quickly aren't retried, because they would appear too late.
    skeleton.reset(
      await (options.delayRemove
        ? this.logLoadFailure(path, load())
        : this.retryUntilLoaded(path, load, isWanted)),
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

  /** Loads an armature and its atlas. Both stay in memory until the node is destroyed. */
  async loadDragonBones(
    path: string,
    atlasPath: string,
    node: Node,
  ): Promise<{ asset: SkeletonData; atlasAsset: Asset }> {
    const asset = await this.loadSpine(path, node);
    return { asset, atlasAsset: this.retainForNode(await this.loadAsset<Asset>(atlasPath, null), node) };
  }

  /** Loads a folder and displays its armature on the node. If there are several armatures, the last one is used. */
  loadDragonBonesByPath(directory: string, node: Node, isPlaying: boolean, done?: () => void): void {
    const skeleton = node.getComponent(Skeleton);
    if (!skeleton) return;
    this.loadResDir(directory, (error, assets: Asset[]) => {
      if (error || assets.length === 0 || !node.isValid) return;
      for (const asset of assets) this.retainForNode(asset, node);
      skeleton.skeletonData = assets.findLast((asset) => asset instanceof SkeletonData) ?? null;
      const [first] = skeleton.animationNames;
      if (isPlaying && first) {
        skeleton.timeScale = 1;
        skeleton.setAnimation(0, first, true);
      }
      done?.();
    });
  }

  /**
   * Loads a prefab and creates a node from it. With `isWanted`, a failed load is retried as long as it returns true.
   */
  async loadPrefab(path: string, isWanted?: () => boolean): Promise<Node> {
    if (isWanted) return this.retryUntilLoaded(path, () => this.loadPrefab(path), isWanted);
    try {
      return this.instantiate(await this.loadAsset<Prefab>(path, Prefab));
    } catch (error) {
      log.warn('[动态加载Prefab资源]错误,', error);
      throw error;
    }
  }

  async loadPrefabRes(path: string, node?: Node | null): Promise<Prefab> {
    return this.retainForNode(await this.loadAsset<Prefab>(path, Prefab), node);
  }

  /** Loads an asset that must stay available without a connection. It stays in memory until the game ends. */
  async loadAndKeepInMemory(path: string): Promise<void> {
    this.setAutoRelease(await this.loadAsset(path, null));
  }

  /** Loads images and returns them in the order of their paths. An empty path results in null. */
  loadSpriteFrameList(paths: string[], node?: Node | null): Promise<(SpriteFrame | null)[]> {
    return Promise.all(paths.map((path) => (path ? this.loadSpriteAsync(path, node) : null)));
  }

  /** Creates a node from a prefab. The prefab stays in memory until the node is destroyed. */
  instantiate(prefab: Prefab): Node {
    const node = instantiate(prefab);
    this.setAutoRelease(prefab, node, true);
    return node;
  }

  /** Loads an asset of any type. It stays in memory as long as the node's nearest ancestor with a `ResKeeper`. */
  async loadSpriteAltasAsync(path: string, node?: Node | null): Promise<Asset> {
    const asset = await this.loadAsset<Asset>(path, null);
    if (node?.isValid) this.setAutoRelease(asset, node, false);
    return asset;
  }

  loadRelease(path: string, node?: Node | null): Promise<Asset> {
    return this.loadSpriteAltasAsync(path, node);
  }

  /**
   * Keeps the asset in memory as long as the node's nearest ancestor with a `ResKeeper`. With `create`, it is kept as
   * long as the node itself.
   */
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

  private loadAsset<T extends Asset>(path: string, type: AssetClass | null): Promise<T> {
    return new Promise((resolve, reject) => {
      assetLoader.loadRes(path, type as AssetClass<T>, null, (error, asset) =>
        error ? reject(error) : resolve(asset),
      );
    });
  }

  /**
   * Registers a new load for the component, and returns a function that checks whether it is still the latest one. An
   * older load that finishes late must not replace a newer result.
   */
  private registerLoad(component: Sprite | Skeleton): () => boolean {
    const request = {};
    this.latestLoadTokens.set(component, request);
    return () => component.isValid && this.latestLoadTokens.get(component) === request;
  }

  private retainForNode<T extends Asset>(asset: T, node?: Node | null): T {
    if (node?.isValid) this.setAutoRelease(asset, node, true);
    return asset;
  }

  /** Repeats a failed load until it succeeds or `isWanted` returns false. */
  private async retryUntilLoaded<T>(
    path: string,
    load: () => Promise<T>,
    isWanted: () => boolean,
  ): Promise<T> {
    for (
      let delay = MIN_RETRY_DELAY_SECONDS;
      isWanted();
      delay = Math.min(2 * delay, MAX_RETRY_DELAY_SECONDS)
    ) {
      try {
        return await load();
      } catch (error) {
        log.warn(`${path} failed to load and will be retried: ${(error as Error).message}`);
      }
      await Time.wait(delay);
    }
    return createNeverSettlingPromise();
  }

  /**
   * Logs a warning if the load fails. The returned promise then never resolves, so the game continues without the
   * asset.
   */
  private logLoadFailure<T>(path: string, load: Promise<T>): Promise<T> {
    return load.catch((error) => {
      log.warn(`${path} failed to load`, error);
      return createNeverSettlingPromise<T>();
    });
  }
}

export const gameAssetLoader = new LoaderAdapter();
