import {
  AudioClip,
  Component,
  component,
  field,
  JsonAsset,
  Node,
  type Point,
  type SkeletonData,
  Sprite,
  type SpriteFrame,
  system,
  TouchEvent,
  type Tween,
  tween,
} from '#engine';
import { Manager } from '#game/manager/Manager';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { AUDIO_URL, domain, LEVEL_EVENT } from '../LevelConstant';
import { placeOf } from '../placeOf';
import { fetchAsset, fetchFigure, fetchFrame } from './depository';
import { LevelArt } from './LevelArt';
import { LevelSounds } from './LevelSounds';
import { nodesBelow } from './nodesBelow';

/** Where a mark is shown: under the finger, on a node, or at a place in the world. */
export type MarkPlace = TouchEvent | Node | Point;

/** Nodes with this in their name are templates. */
const TEMPLATE = 'copy';

/**
 * Base of puzzle levels that stand on a prefab's root. What lies below its child "game" gets its art by the nodes'
 * names, and is found by them in `dict`; then the level begins, with `onLevelReady`.
 */
@component('BrainLevelBase', { order: -1 })
export class BrainLevelBase extends Component {
  @field(Number) levelID = -1;
  /** The level's own data. */
  @field(JsonAsset) levelJSON: JsonAsset | null = null;
  /** Of its art and sounds; without one they are found under `levelID`. */
  @field(String) folder = '';
  @field(Boolean) preloadAsset = true;

  readonly dict = new Map<string, Node>();
  /** The wrong and the right mark. */
  cwNode: Node | null = null;
  dgNode: Node | null = null;
  titleNode: Node | null = null;
  /** Its result was told. */
  isEnd = false;
  /** For levels with a countdown. */
  useCoundDown = true;
  private readonly art = new LevelArt(this);
  private readonly sounds = new LevelSounds(this);

  get assetFolder(): string {
    return this.folder || String(this.levelID);
  }

  // ── What levels add

  /** Before anything else. */
  protected onLevelInitial(): void {}
  /** `dict` is complete, and the art is on its way. */
  protected onLevelLoad(): void {}
  protected onLevelEnable(): void {}
  protected onLevelStart(): void {}
  /** After each piece of art; once when there is none. */
  onLevelAssetsLoaded(_name?: string): void {}
  protected onAssetLoadedAllFinishHandle(): void {}
  protected onLevelAllAssetsLoaded(): void {}
  /** Everything is shown: the play begins. */
  protected onLevelReady(): void {}
  onLevelReadyOnEditor(): void {}
  protected onLevelUpdate(_dt: number): void {}
  protected onLevelLateUpdate(_dt: number): void {}
  protected onLevelDisable(): void {}
  protected onLevelDestory(): void {}

  // ── Its life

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
    this.unschedule(this.begin);
    this.onLevelDisable();
  }

  override onDestroy(): void {
    this.sounds.release();
    this.onLevelDestory();
  }

  // ── Nodes and art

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
    if (this.preloadAsset) this.art.fill(this.node.getChildByName('game'));
    else this.art.finish();
  }

  /** Of nodes with one name the first is found. */
  loadNodeTree(): void {
    for (const name of ['game', 'temp']) {
      const top = this.node.getChildByName(name);
      if (!top) continue;
      this.enter(top);
      for (const node of nodesBelow(top)) {
        if (node.name.includes(TEMPLATE)) continue;
        const [, laterName] = node.name.split('=');
        if (laterName !== undefined) node.name = laterName;
        this.enter(node);
      }
    }
  }

  private enter(node: Node): void {
    if (!this.dict.has(node.name)) this.dict.set(node.name, node);
  }

  /** For the art: none of it is missing any more. */
  artArrived(): void {
    this.scheduleOnce(this.begin);
  }

  private readonly begin = (): void => {
    this.onAssetLoadedAllFinishHandle();
    this.onLevelAllAssetsLoaded();
    this.onAssetAssignmentHandle();
    this.onLevelReady();
  };

  /** All that was held until nothing was missing. */
  onAssetAssignmentHandle(): void {
    this.art.giveHeld();
  }

  clearAssetCaches(): void {
    this.art.clear();
  }

  /** 2: all art appears together. To be said before it is asked for. */
  setAssetAssignmentType(type = 1): void {
    this.art.assignmentType = type;
  }

  getDomain(): string {
    return domain;
  }

  downloadSpriteFrame(address: string, extension: string): Promise<SpriteFrame> {
    return fetchFrame(this.getDomain(), address, extension);
  }

  downloadSpine(address: string): Promise<SkeletonData> {
    return fetchFigure(this.getDomain(), address);
  }

  async downloadAudio(address: string): Promise<AudioClip> {
    const [path] = address.replace(domain, '').split('.mp3');
    const clip = await fetchAsset(this.getDomain(), path, '.mp3', AudioClip);
    this.sounds.own(clip);
    return clip;
  }

  // ── Sounds

  /** Its handle, or -1 when it doesn't play. */
  playRemoteSound(address: string, loop = false, volume = 1): Promise<number> {
    return this.sounds.play(address, loop, volume);
  }

  stopAudioByUrl(address: string): void {
    this.sounds.stop(address, false);
  }

  playLevelSound(name: string, loop = false, volume = 1): Promise<number> {
    return this.playRemoteSound(this.soundAddress(name), loop, volume);
  }

  stopLevelSound(name: string): void {
    this.sounds.stop(this.soundAddress(name), true);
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

  private soundAddress(name: string): string {
    return `audio/${this.assetFolder}/${this.assetFolder}_${name}`;
  }

  // ── Marks and results

  /** For so many seconds. */
  playErrorOnce(place?: MarkPlace | null, hold = 1): void {
    this.showError(place, hold).start();
  }

  /** The level is lost. */
  playError(place?: MarkPlace | null, hold = 1): void {
    if (this.isEnd) return;
    this.isEnd = true;
    this.showError(place, hold)
      .call(() => this.gameError())
      .start();
  }

  playRightOnce(place?: MarkPlace | null, hold = 1): void {
    this.showRight(place, hold).to(0.3, { scale: 0 }).start();
  }

  /** The level is won. */
  playRight(place?: MarkPlace | null, hold = 1): void {
    if (this.isEnd) return;
    this.isEnd = true;
    this.showRight(place, hold)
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

  private showError(place: MarkPlace | null | undefined, hold: number): Tween<Node> {
    void this.playRemoteSound(AUDIO_URL.ERROR);
    return appear(this.cwNode!, place).to(0.3, { scale: 1 }).delay(hold).to(0.3, { scale: 0 });
  }

  private showRight(place: MarkPlace | null | undefined, hold: number): Tween<Node> {
    return appear(this.dgNode!, place)
      .delay(0.3)
      .call(() => void this.playRemoteSound(AUDIO_URL.RIGHT))
      .to(0.3, { scale: 1 }, { easing: 'expoOut' })
      .delay(hold);
  }

  // ── Switches

  setPhysicsManager(on: boolean, debugDrawFlags = 0): void {
    Manager.setPhysics(on, debugDrawFlags > 0);
  }

  setCollisionManager(on: boolean, debugDraw = false): void {
    const { instance } = FColliderManager;
    instance.enable = on;
    instance.enableDebugDraw = debugDraw;
  }
}

function appear(mark: Node, place: MarkPlace | null | undefined): Tween<Node> {
  if (place instanceof Node) mark.worldPosition = place.worldPosition;
  else if (place instanceof TouchEvent) mark.worldPosition = placeOf(place, mark);
  else if (place) mark.worldPosition = place;
  mark.setAttribute({ active: true, scale: 0 });
  return tween(mark).stopLast();
}
