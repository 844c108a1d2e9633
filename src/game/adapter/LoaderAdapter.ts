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

/** First and longest delay before a missing asset is requested again, in seconds. */
const MIN_RETRY_SECONDS = 2;
const MAX_RETRY_SECONDS = 8;

type Attributes = Record<string, unknown>;

/** Returns a promise that never resolves, for callers that want to display something when there is nothing. */
const neverResolves = <T>(): Promise<T> => new Promise<T>(() => {});

/** Loads assets of all types by their path and retains them for the node that displays them. */
export class LoaderAdapter {
  private globalUseId = 0;
  private readonly latestRequests = new WeakMap<Sprite | Skeleton, object>();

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
      return neverResolves();
    }
    const asset = await this.loadAsset<SpriteFrame | Texture>(path, SpriteFrame);
    const frame = asset instanceof Texture ? new SpriteFrame(asset) : asset;
    return this.retain(frame, node);
  }

  /** Displays the image as soon as it has loaded. An empty path clears the sprite. */
  async loadSpriteToSprit(path: string, sprite: Sprite, node?: Node | null): Promise<SpriteFrame> {
    const isWanted = this.startRequest(sprite);
    if (!path) {
      sprite.spriteFrame = null;
      return neverResolves();
    }
    const frame = await this.retryUntilLoaded(path, () => this.loadSpriteAsync(path, node), isWanted);
    if (!isWanted()) return neverResolves();
    sprite.spriteFrame = frame;
    return frame;
  }

  /** Creates a node with the image. `nodeAttr` contains its parent and position. */
  async loadSpriteImg(
    path: string,
    attributes?: { nodeAttr?: Attributes; spAttr?: Attributes } | null,
    node?: Node | null,
  ): Promise<Node> {
    const image = new Node('img');
    const sprite = image.addComponent(Sprite);
    // The image may belong to a reward that only counts when it has flown to its destination, so loading is retried.
    const isWanted = () => [attributes?.nodeAttr?.parent, node].every((user) => !user || isValid(user));
    sprite.spriteFrame = await this.retryUntilLoaded(path, () => this.loadSpriteAsync(path, node), isWanted);
    if (attributes?.nodeAttr) image.setAttribute(attributes.nodeAttr);
    if (attributes?.spAttr) sprite.setAttribute(attributes.spAttr);
    return image;
  }

  async loadSpine(path: string, node?: Node | null): Promise<SkeletonData> {
    return this.retain(await this.loadAsset<SkeletonData>(path, SkeletonData), node);
  }

  /** Displays the skeleton as soon as it has loaded. Until then, the previous one stays visible. */
  async loadSpineToSkeleton(path: string, skeleton: Skeleton, node = skeleton.node): Promise<void> {
    const isWanted = this.startRequest(skeleton);
    const figure = await this.retryUntilLoaded(path, () => this.loadSpine(path, node), isWanted);
    if (!isWanted()) return neverResolves();
    skeleton.reset(figure);
  }

  /** Creates a node with the skeleton, which plays by default and fades out after `delayRemove` seconds. */
  async loadSpineNode(
    path: string,
    options: { nodeAttr: Attributes & { parent: Node }; spAttr?: Attributes; delayRemove?: number },
    node?: Node | null,
  ): Promise<GameSkeleton> {
    const figure = new Node('Spine');
    // Added by name, because importing the class would also import the fight, which depends on this loader.
    const skeleton = figure.addComponent<GameSkeleton>('GameSkeleton');
    const load = () => this.loadSpine(path, node);
    const isWanted = () => isValid(options.nodeAttr.parent);
    // An effect that disappears quickly is of no use later, so it isn't retried.
    skeleton.reset(
      await (options.delayRemove
        ? this.logFailure(path, load())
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

  /** Loads an armature and its atlas and retains both for the node. */
  async loadDragonBones(
    path: string,
    atlasPath: string,
    node: Node,
  ): Promise<{ asset: SkeletonData; atlasAsset: Asset }> {
    const asset = await this.loadSpine(path, node);
    return { asset, atlasAsset: this.retain(await this.loadAsset<Asset>(atlasPath, null), node) };
  }

  /** Loads a folder and applies its armature to the node's skeleton. If there are several, the last one is used. */
  loadDragonBonesByPath(directory: string, node: Node, isPlaying: boolean, done?: () => void): void {
    const skeleton = node.getComponent(Skeleton);
    if (!skeleton) return;
    this.loadResDir(directory, (error, assets: Asset[]) => {
      if (error || assets.length === 0 || !node.isValid) return;
      for (const asset of assets) this.retain(asset, node);
      skeleton.skeletonData = assets.findLast((asset) => asset instanceof SkeletonData) ?? null;
      const [first] = skeleton.animationNames;
      if (isPlaying && first) {
        skeleton.timeScale = 1;
        skeleton.setAnimation(0, first, true);
      }
      done?.();
    });
  }

  /** With `isWanted`, failed loads are retried until they succeed or it returns false. */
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
    return this.retain(await this.loadAsset<Prefab>(path, Prefab), node);
  }

  /** Loads an asset that must be available even without a connection. It is retained until the game ends. */
  async loadPermanently(path: string): Promise<void> {
    this.setAutoRelease(await this.loadAsset(path, null));
  }

  /** Loads images and returns them in the order of their paths. An empty path results in null. */
  loadSpriteFrameList(paths: string[], node?: Node | null): Promise<(SpriteFrame | null)[]> {
    return Promise.all(paths.map((path) => (path ? this.loadSpriteAsync(path, node) : null)));
  }

  /** Creates an instance that retains its prefab until it is destroyed. */
  instantiate(prefab: Prefab): Node {
    const node = instantiate(prefab);
    this.setAutoRelease(prefab, node, true);
    return node;
  }

  /** Loads an asset of any type. It is retained by the nearest `ResKeeper` up the tree. */
  async loadSpriteAltasAsync(path: string, node?: Node | null): Promise<Asset> {
    const asset = await this.loadAsset<Asset>(path, null);
    if (node?.isValid) this.setAutoRelease(asset, node, false);
    return asset;
  }

  loadRelease(path: string, node?: Node | null): Promise<Asset> {
    return this.loadSpriteAltasAsync(path, node);
  }

  /** Retains the asset until the node is destroyed. */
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
   * Registers a request for the component. The returned function returns whether it is still the latest one, because an
   * older request that finishes late must not replace a newer result.
   */
  private startRequest(component: Sprite | Skeleton): () => boolean {
    const request = {};
    this.latestRequests.set(component, request);
    return () => component.isValid && this.latestRequests.get(component) === request;
  }

  private retain<T extends Asset>(asset: T, node?: Node | null): T {
    if (node?.isValid) this.setAutoRelease(asset, node, true);
    return asset;
  }

  /** Retries until the asset has loaded or is no longer wanted. */
  private async retryUntilLoaded<T>(
    path: string,
    load: () => Promise<T>,
    isWanted: () => boolean,
  ): Promise<T> {
    for (let delay = MIN_RETRY_SECONDS; isWanted(); delay = Math.min(2 * delay, MAX_RETRY_SECONDS)) {
      try {
        return await load();
      } catch (error) {
        log.warn(`${path} failed to load and will be retried: ${(error as Error).message}`);
      }
      await Time.wait(delay);
    }
    return neverResolves();
  }

  /** If the load fails, a warning is logged and the screen continues without the asset. */
  private logFailure<T>(path: string, load: Promise<T>): Promise<T> {
    return load.catch((error) => {
      log.warn(`${path} failed to load`, error);
      return neverResolves<T>();
    });
  }
}

export const loaderAdapter = new LoaderAdapter();
