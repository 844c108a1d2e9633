import {
  AudioClip,
  Component,
  component,
  field,
  GameTouchEvent,
  JsonAsset,
  Node,
  type Point,
  type SkeletonData,
  Sprite,
  type SpriteFrame,
  system,
  type Tween,
  tween,
} from '#engine';
import { Manager } from '#game/manager/Manager';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { AUDIO_URL, domain, LEVEL_EVENT } from '../LevelConstant';
import { touchToWorld } from '../touchToWorld';
import { getDescendants } from './getDescendants';
import { LevelArtLoader } from './LevelArtLoader';
import { LevelSounds } from './LevelSounds';
import { loadLevelAsset, loadLevelSkeleton, loadLevelSpriteFrame } from './levelAssets';

/** Where a mark is shown: at a touch, on a node, or at a world position. */
type MarkPosition = GameTouchEvent | Node | Point;

/** Nodes with this text in their names are templates. */
const TEMPLATE_NODE_MARKER = 'copy';

/**
 * Base class of puzzle levels. The component is on the root node of the level's prefab. The names of the nodes below
 * the child "game" define which images and skeletons they load. The level starts with `onLevelReady` when everything
 * has loaded.
 */
@component('BrainLevelBase', { order: -1 })
export class BrainLevelBase extends Component {
  @field(Number) levelID = -1;
  /** Data of the level, such as the score that wins it. */
  @field(JsonAsset) levelJSON: JsonAsset | null = null;
  /** Folder of the level's images and sounds. If it is empty, the folder is named after `levelID`. */
  @field(String) folder = '';
  @field(Boolean) preloadAsset = true;

  readonly dict = new Map<string, Node>();
  /** The mark for a wrong answer. */
  cwNode: Node | null = null;
  /** The mark for a right answer. */
  dgNode: Node | null = null;
  titleNode: Node | null = null;
  /** Whether the level is already won or lost. */
  isEnd = false;
  /** Whether the level has a countdown. */
  useCoundDown = true;
  private readonly artLoader = new LevelArtLoader(this);
  private readonly sounds = new LevelSounds(this);

  get assetFolder(): string {
    return this.folder || String(this.levelID);
  }

  /** Called first, before the level looks for its nodes. */
  protected onLevelInitial(): void {}
  /** Called when `dict` is complete, while images and skeletons are still being loaded. */
  protected onLevelLoad(): void {}
  protected onLevelEnable(): void {}
  protected onLevelStart(): void {}
  /** Called each time an asset has loaded, or once if the level has no assets to load. */
  onLevelAssetsLoaded(_name?: string): void {}
  protected onAssetLoadedAllFinishHandle(): void {}
  protected onLevelAllAssetsLoaded(): void {}
  /** Called when all assets are displayed and the level begins. */
  protected onLevelReady(): void {}
  onLevelReadyOnEditor(): void {}
  protected onLevelUpdate(_dt: number): void {}
  protected onLevelLateUpdate(_dt: number): void {}
  protected onLevelDisable(): void {}
  protected onLevelDestory(): void {}

  override onLoad(): void {
    this.onLevelInitial();
    this.getDefaultNode();
    this.setDefaultSpriteFrame();
    this.setLevelAsset();
    this.loadNodeTree();
    this.onLevelLoad();
  }

  override onEnable(): void {
    this.onLevelEnable();
  }

  override start(): void {
    this.onLevelStart();
  }

  override update(dt: number): void {
    this.onLevelUpdate(dt);
  }

  override lateUpdate(dt: number): void {
    this.onLevelLateUpdate(dt);
  }

  override onDisable(): void {
    this.setPhysicsManager(false);
    this.setCollisionManager(false);
    this.stopLevelAllSound();
    this.clearDefaultSpriteFrame();
    this.clearAssetCaches();
    this.unschedule(this.startLevel);
    this.onLevelDisable();
  }

  override onDestroy(): void {
    this.sounds.releaseClips();
    this.onLevelDestory();
  }

  getDefaultNode(): void {
    const { node } = this;
    this.cwNode = node.getChildByName('cw');
    this.dgNode = node.getChildByName('dg');
    this.titleNode = node.getChildByName('title') ?? node.getChildByName('lblTitle');
  }

  setDefaultSpriteFrame(): void {
    for (const mark of [this.cwNode, this.dgNode]) {
      if (!mark) continue;
      const sprite = mark.getORaddComponent(Sprite);
      void Manager.loader.loadSpriteToSprit(`plorx_qiv/level/${mark.name}`, sprite, mark);
    }
  }

  clearDefaultSpriteFrame(): void {
    for (const mark of [this.cwNode, this.dgNode]) {
      const sprite = mark?.getComponent(Sprite);
      if (sprite) sprite.spriteFrame = null;
    }
  }

  setLevelAsset(): void {
    if (this.preloadAsset) this.artLoader.loadAllArt(this.node.getChildByName('game'));
    else this.artLoader.onAssetLoaded();
  }

  /** Adds the nodes of the level to `dict`. If several nodes have the same name, only the first is added. */
  loadNodeTree(): void {
    for (const name of ['game', 'temp']) {
      const rootNode = this.node.getChildByName(name);
      if (!rootNode) continue;
      this.indexNodeByName(rootNode);
      for (const node of getDescendants(rootNode)) {
        if (node.name.includes(TEMPLATE_NODE_MARKER)) continue;
        const [, finalName] = node.name.split('=');
        if (finalName !== undefined) node.name = finalName;
        this.indexNodeByName(node);
      }
    }
  }

  private indexNodeByName(node: Node): void {
    if (!this.dict.has(node.name)) this.dict.set(node.name, node);
  }

  /** Called by `LevelArtLoader` when all images and skeletons have loaded. */
  onArtLoaded(): void {
    this.scheduleOnce(this.startLevel);
  }

  private readonly startLevel = (): void => {
    this.onAssetLoadedAllFinishHandle();
    this.onLevelAllAssetsLoaded();
    this.onAssetAssignmentHandle();
    this.onLevelReady();
  };

  /** Displays the assets that had to wait until all of them were loaded. */
  onAssetAssignmentHandle(): void {
    this.artLoader.displayLoadedAssets();
  }

  clearAssetCaches(): void {
    this.artLoader.clear();
  }

  /**
   * With type 1, each asset is displayed as soon as it has loaded. With type 2, all assets are displayed together. Must
   * be called before the assets are requested.
   */
  setAssetAssignmentType(type = 1): void {
    this.artLoader.waitsForAllAssets = type === 2;
  }

  getDomain(): string {
    return domain;
  }

  downloadSpriteFrame(assetPath: string, extension: string): Promise<SpriteFrame> {
    return loadLevelSpriteFrame(this.getDomain(), assetPath, extension);
  }

  downloadSpine(assetPath: string): Promise<SkeletonData> {
    return loadLevelSkeleton(this.getDomain(), assetPath);
  }

  async downloadAudio(assetPath: string): Promise<AudioClip> {
    const [path] = assetPath.replace(domain, '').split('.mp3');
    const clip = await loadLevelAsset(this.getDomain(), path, '.mp3', AudioClip);
    this.sounds.rememberDownloadedClip(clip);
    return clip;
  }

  /** Plays a sound. Resolves to the sound's handle, or to -1 if the sound doesn't play. */
  playRemoteSound(assetPath: string, loop = false, volume = 1): Promise<number> {
    return this.sounds.play(assetPath, loop, volume);
  }

  stopAudioByUrl(assetPath: string): void {
    this.sounds.stop(assetPath, false);
  }

  playLevelSound(name: string, loop = false, volume = 1): Promise<number> {
    return this.playRemoteSound(this.getSoundPath(name), loop, volume);
  }

  stopLevelSound(name: string): void {
    this.sounds.stop(this.getSoundPath(name), true);
  }

  stopLevelAllSound(): void {
    this.sounds.stopAll();
  }

  clearAudioCaches(): void {
    this.sounds.stopAll();
  }

  playClickSound(): void {
    void this.playRemoteSound(AUDIO_URL.CLICK);
  }

  private getSoundPath(name: string): string {
    return `audio/${this.assetFolder}/${this.assetFolder}_${name}`;
  }

  /** Shows the wrong-answer mark for `holdSeconds` seconds. The level continues. */
  playErrorOnce(position?: MarkPosition | null, holdSeconds = 1): void {
    this.showWrongAnswerMark(position, holdSeconds).start();
  }

  /** Shows the wrong-answer mark and then loses the level. */
  playError(position?: MarkPosition | null, holdSeconds = 1): void {
    if (this.isEnd) return;
    this.isEnd = true;
    this.showWrongAnswerMark(position, holdSeconds)
      .call(() => this.gameError())
      .start();
  }

  playRightOnce(position?: MarkPosition | null, holdSeconds = 1): void {
    this.showCorrectAnswerMark(position, holdSeconds).to(0.3, { scale: 0 }).start();
  }

  /** Shows the right-answer mark and then wins the level. */
  playRight(position?: MarkPosition | null, holdSeconds = 1): void {
    if (this.isEnd) return;
    this.isEnd = true;
    this.showCorrectAnswerMark(position, holdSeconds)
      .call(() => this.gameRight())
      .start();
  }

  gameError(): void {
    system.emit(LEVEL_EVENT.GAME_LOST);
  }

  gameRight(): void {
    system.emit(LEVEL_EVENT.GAME_WON);
    system.emit(LEVEL_EVENT.GAME_LEFT);
  }

  private showWrongAnswerMark(position: MarkPosition | null | undefined, holdSeconds: number): Tween<Node> {
    void this.playRemoteSound(AUDIO_URL.ERROR);
    return createAnswerMarkTween(this.cwNode!, position)
      .to(0.3, { scale: 1 })
      .delay(holdSeconds)
      .to(0.3, { scale: 0 });
  }

  private showCorrectAnswerMark(position: MarkPosition | null | undefined, holdSeconds: number): Tween<Node> {
    return createAnswerMarkTween(this.dgNode!, position)
      .delay(0.3)
      .call(() => void this.playRemoteSound(AUDIO_URL.RIGHT))
      .to(0.3, { scale: 1 }, { easing: 'expoOut' })
      .delay(holdSeconds);
  }

  setPhysicsManager(on: boolean, debugDrawFlags = 0): void {
    Manager.setPhysics(on, debugDrawFlags > 0);
  }

  setCollisionManager(on: boolean, debugDraw = false): void {
    const { instance } = FColliderManager;
    instance.enable = on;
    instance.enableDebugDraw = debugDraw;
  }
}

function createAnswerMarkTween(mark: Node, position: MarkPosition | null | undefined): Tween<Node> {
  if (position instanceof Node) mark.worldPosition = position.worldPosition;
  else if (position instanceof GameTouchEvent) mark.worldPosition = touchToWorld(position, mark);
  else if (position) mark.worldPosition = position;
  mark.setAttribute({ active: true, scale: 0 });
  return tween(mark).stopLast();
}
