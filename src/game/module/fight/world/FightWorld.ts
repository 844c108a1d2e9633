import { type AnimationClip, Camera, Color, type Node, type Point, Tween, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import type { ActivityRow } from '#game/config/activityCfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { DropEntry, WeightedIds } from '#game/config/columnTypes';
import type { DragonPathRow } from '#game/config/dragonPathCfg';
import { TMap } from '#game/framework/collections/TMap';
import { isFightPausedByView } from '#game/framework/fightPause';
import type { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { TimeDelay } from '#game/framework/time/TimeDelay';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import type { KnapsackVo } from '#game/vo/KnapsackVo';
import type { Reward } from '#game/vo/Reward';
import type { BulletBase } from '../Bullet/BulletBase';
import type { BulletVo } from '../Bullet/BulletVo';
import {
  type BuffCard,
  CARD_CHOICE_VIEW_PATH,
  type CardChoiceRequest,
  type CardPoolSettings,
} from '../buff/cards';
import type { BaseEntity } from '../entity/BaseEntity';
import type { CampType } from '../entity/CampType';
import type { GameEffect } from '../entity/effects/GameEffect';
import type { Goods } from '../entity/Goods';
import type { Monster } from '../entity/Monster';
import type { OrganismBase } from '../entity/OrganismBase';
import type { Pet } from '../entity/Pet';
import type { FightAnalyticsFields } from '../events';
import type { FightUIView } from '../FightUIView';
import type { LifeBar } from '../ui/LifeBar';
import type { LifeLabel } from '../ui/LifeLabel';
import { Hurt } from '../util/Hurt';
import type { BronMonsterManger } from '../waves/BronMonsterManger';
import { getAnimationClip } from './animationClips';
import { clearWorldIfCurrent, mgr, setCurrentWorld } from './currentWorld';
import { pickRandomDrop } from './drops';
import {
  dropPickup,
  showAttackWarning,
  showDeathEffect,
  showEffect,
  showItemTips,
  showSkeletonEffect,
} from './effects';
import { explodeLargeEnemy } from './finalExplosion';
import { runFrame } from './frame';
import { GameCamera } from './GameCamera';
import { LatticeMap } from './LatticeMap';
import { RemovalQueue } from './RemovalQueue';
import { createFightReport } from './reports';
import { State } from './State';
import { createGoods, createHealthDisplay, createPet, spawnBullet } from './spawning';
import { type GameSpeedKey, setGameSpeed, startSlowMotion } from './speed';
import { findTargets } from './targets';
import { timerOnce } from './timers';

/** Entities that are farther from the hero than this no longer matter to the fight. */
const MAX_ENTITY_DISTANCE_FROM_HERO = 3000;
/** Views that offer cards or rewards during a fight. */
const REWARD_VIEW_PATHS = [
  CARD_CHOICE_VIEW_PATH,
  'ui/ModeChains/M33_FightBuff2C1View',
  'ui/common/Item_Reward2C1View',
];
/** The layer fields of the world and the names of their scene nodes, from back to front. */
const LAYER_NODE_NAMES = {
  _mapNode: 'mapNode',
  _botEffectNode: 'botEffectNode',
  _entityNode: 'entityNode',
  _bulletNode: 'bulletNode',
  _topEffectNode: 'topEffectNode',
  behitUI: 'behitUI',
  topUINode: 'topUINode',
  LifeBarUI: 'LifeBarUI',
} as const;

/** Search options for `getTarget`. Numbers that are missing or 0 are replaced with their defaults. */
export interface TargetQuery {
  /** The entity that searches for targets. By default, this is the hero. */
  target?: OrganismBase | null;
  /** Centre of the search. By default, this is the position of `target`. */
  pos?: Point;
  /** Maximum distance from the centre. Default: 350. */
  radius?: number;
  /** Number of targets to return. Default: 10. */
  maxNum?: number;
  ignoreID?: readonly number[];
  targetCamp?: readonly CampType[];
  /** Minimum distance from the centre. Default: 30. */
  minRadius?: number;
}

/** Counters that a mode updates during a fight. `poolADMap` contains the remaining rerolls of each card pool. */
type RunCounters = object & { poolADMap?: Record<number, CardPoolSettings> };

/** A mode's saved record of a fight, which lets the player resume it later. */
interface RunRecord {
  readonly vo: RunCounters;
  /** The values of the counters at the start of the fight. */
  readonly defaultData: RunCounters;
  SaveData(): void;
}

/** Fields to set on a pooled node when it is spawned. */
export type NodeAttributes = Record<string, unknown>;

export interface SkeletonEffectOptions {
  nodeAttr?: NodeAttributes & { parent?: Node };
  spAttr?: NodeAttributes;
  /** Seconds before the effect fades out and is removed. */
  delayRemove?: number;
}

export interface AnimationClipOptions {
  /** Key of the clip in this world's cache. */
  assetName: string;
  amName?: string;
  /** Paths of the frame images. */
  path?: string[];
  /** Frames per second. Default: 20. */
  frame_time?: number;
}

/**
 * One fight with its layers, hero, entities and clock. Each mode derives its own world from this class, and only one
 * world exists at a time.
 *
 * Some methods load assets and return a promise. Such a promise only resolves if this world is still running by then.
 * Otherwise, it stays pending.
 */
export class FightWorld {
  // ── Settings and state of the fight

  /** While this is false, the buffs, skills and cooldowns of all entities aren't updated. They catch up afterwards. */
  canSkill = true;
  /** Whether the fight has been won or lost. If so, closing a pop-up must not resume the fight. */
  isOver = false;
  /** Seconds of game time for which the fight keeps running after it has been decided. */
  protected readonly gameEndDelaySeconds: number = 0;
  /** Scale of damage numbers when they pop up. Critical hits are shown larger. */
  protected readonly damageNumberScale: number = 3;
  /** Timers that run in game time. */
  readonly timeDelay = new TimeDelay();
  readonly gameCamera: GameCamera;
  /** Camera zoom of the current mode. */
  cameraZoomRatio = 0.7;
  gameSpeed = 1;
  /** How fast the fight runs at each speed that the player can select. */
  readonly GameSpeedSetting: Record<GameSpeedKey, number>;
  framesUntilDepthSort = 5;
  offsetX = 0;
  offsetY = 0;
  /** Edges of the playing field. */
  scenceSize: [left: number, right: number, bottom: number, top: number] = [0, 0, 0, 0];
  killMonsterNum = 0;

  // ── Entities

  readonly monsterMap = new TMap<number, Monster>();
  /** All entities that can be targeted. */
  readonly elementMap = new TMap<number, OrganismBase>();
  readonly bulletList = new Set<BulletBase>();
  readonly LatticeElementMap = new LatticeMap.Mgr(this.elementMap);
  /** The monsters that the camera currently shows. */
  readonly _MonsterOnScreenList: Monster[] = [];
  /** The requests of `spawnMonsterByFrame`. Currently unused. */
  readonly _spawnMonsterList: { monId: number; pos: Point; param?: unknown }[] = [];
  /** The dragons in chapters and in Horde Defense. All other modes leave this list empty. */
  chainsList: OrganismBase[] = [];
  protected _mainRole: OrganismBase | null = null;

  // ── Fields that the modes set

  /** The scene node that contains the layers. */
  gameNode!: Node;
  _mapNode!: Node;
  _botEffectNode!: Node;
  _entityNode!: Node;
  _bulletNode!: Node;
  _topEffectNode!: Node;
  behitUI!: Node;
  LifeBarUI!: Node;
  topUINode!: Node;
  uiView: FightUIView | null = null;
  bronMonsterMgr: BronMonsterManger | null = null;
  /**
   * Goods that the player has collected in this fight. They are separate from the goods that the player owns in the
   * lobby.
   */
  knapsackMgr: KnapsackVo.Mgr | null = null;
  /** Saved record of the fight. It is null in modes that can't resume a fight. */
  recordVo: RunRecord | null = null;
  /** Cached frame animations by `assetName`. */
  readonly amClip = new Map<string, Promise<AnimationClip>>();
  protected _finishCall: (() => void) | null = null;

  private _gameState = State.NONE;
  private _gameTime = 0;
  private readonly removalQueue = new RemovalQueue(this);
  private pathEditorPromise: Promise<{ open(on: boolean): void }> | null = null;

  constructor() {
    const { gameSpeed } = Manager.vo.switchVo;
    this.GameSpeedSetting = { 1: gameSpeed || 1, 2: 1.8, 4: 2.3 };
    this.gameCamera = new GameCamera(Camera.activeCameras.find(({ node }) => node.name === 'GameCamera')!);
    setCurrentWorld(this);
    this.gameTime = 0;
    this.changeListener(true);
    // Tweens may still be paused, because the previous fight may have ended during a pause.
    Tween.resumeByTag(GameSeting.TweenType.Game);
    this.colliderWorld.enable = true;
  }

  /** The current fight, or null in the lobby. */
  static get instance(): FightWorld | null {
    return mgr;
  }

  // ── Members that the modes override

  get mode(): MVC.BaseModel | null {
    return null;
  }

  /** Whether this fight is a challenge or an activity instead of a chapter. */
  get isChallenge(): boolean {
    return false;
  }

  get curActivity(): Readonly<ActivityRow> | null {
    return null;
  }

  /**
   * Whether the player is replaying a completed chapter from the mini-game menu. Such a fight is free and gives no
   * rewards.
   */
  get isReplayFromMiniGameMenu(): boolean {
    return this.isChallenge && !this.curActivity;
  }

  /** Whether the entity stops a hook that is fired on a chain. Only bricks do, and only some modes have bricks. */
  isGrapplingHookBlockedBy(_entity: BaseEntity): boolean {
    return false;
  }

  /**
   * The points of the first dragon's route, from start to end, or null if there are no dragons. Only chapters support
   * this. Rolling stones follow the route backwards.
   */
  get dragonPath(): readonly Point[] | null {
    return null;
  }

  /**
   * Picks the cards that the player can choose from. They come from `_cardPool` if it is given, otherwise from the pool
   * with the ID `_pool`. Most modes have no cards.
   */
  pickRandomCards(_pool: number, _request: CardChoiceRequest, _cardPool?: WeightedIds): BuffCard[] {
    return [];
  }

  /**
   * Whether the backpack contains an item with one of these merge IDs. Also true if there is any item in the spare
   * slots.
   */
  backpackContainsAnyOf(_mergeIds: readonly number[]): boolean {
    return false;
  }

  /** Adds more dragons, each on one of the row's routes. Only chapters support this. */
  addDragons(_path: Readonly<DragonPathRow>): void {}

  /**
   * Creates the map, the hero and the monster spawner as children of `gameNode`. Then calls `done`, so that the fight
   * can start.
   */
  loadMap(gameNode: Node, done: () => void): void {
    this.setUpLayers(gameNode);
    this._finishCall = done;
    done();
  }

  /** Finds the layer nodes by name and creates the missing ones. */
  protected setUpLayers(gameNode: Node): void {
    this.gameNode = gameNode;
    for (const [field, name] of Object.entries(LAYER_NODE_NAMES)) {
      this[field as keyof typeof LAYER_NODE_NAMES] = gameNode.getORaddChildByName(name);
    }
  }

  /**
   * Adds or removes this world's event listeners and call handlers. A call can only have one handler, so a world must
   * be destroyed before the next one is created.
   */
  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_SetPause, this.gamePause, this);
    Notifier.changeListener(on, ListenID.Fight_End, this.onFightEnd, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFightWon, this);
    Notifier.changeListener(on, ListenID.Fight_ShowEffect, this.showEffectByType, this);
    Notifier.changeListener(on, ListenID.Fight_ReliveSuccess, this.reliveSuccess, this);
    Notifier.changeCall(on, CallID.Fight_GetMainRole, this.getMainRole, this);
    Notifier.changeCall(on, CallID.Fight_GetCutGameData, this.getCutGameData, this);
  }

  /** Called when the player has watched a rewarded ad to revive the hero. */
  reliveSuccess(): void {}

  // ── Time and pauses

  get gameState(): State {
    return this._gameState;
  }

  set gameState(state: State) {
    this._gameState = state;
    Notifier.send(ListenID.Fight_OnGameState, state);
  }

  /** Seconds of game time since the start of the fight, including pauses. */
  get gameTime(): number {
    return this._gameTime;
  }

  set gameTime(seconds: number) {
    this._gameTime = seconds;
    Notifier.send(ListenID.Fight_UpdateGameTime, seconds);
  }

  /** Updates the fight by one frame. `dt` is in seconds of game time. */
  onUpdate(dt: number): void {
    this.removalQueue.run();
    if (this._gameState === State.START) runFrame(this, dt);
    this.gameTime += dt;
  }

  /** Starts the fight. If a view that pauses the fight is open, the fight is paused immediately. */
  start(): void {
    this.gameState = State.START;
    if (isFightPausedByView()) this.gamePause(true);
  }

  /** Pauses or resumes the fight. This never starts a fight that hasn't begun or has already ended. */
  gamePause(paused: boolean): void {
    const { gameState, isOver } = this;
    const hasBegun = gameState !== State.NONE || isOver;
    if (!hasBegun || (!paused && gameState !== State.PAUSE)) return;
    const resumedState = isOver ? State.NONE : State.START;
    this.gameState = paused ? State.PAUSE : resumedState;
    if (paused) Tween.pauseByTag(GameSeting.TweenType.Game);
    else Tween.resumeByTag(GameSeting.TweenType.Game);
    this.pauseAllActions(paused);
    this.colliderWorld.enable = !paused;
    if (this.bronMonsterMgr) this.bronMonsterMgr.enabled = !paused;
  }

  /** Stops the fight and resets its speed. */
  gameEnd(): void {
    this._gameState = State.NONE;
    setGameSpeed();
  }

  private onFightEnd(): void {
    this.isOver = true;
    if (this.gameEndDelaySeconds > 0) timerOnce(() => this.gameEnd(), this.gameEndDelaySeconds);
    else this.gameEnd();
  }

  /** Only marks the fight as over. The mode itself stops the fight. */
  private onFightWon(): void {
    this.isOver = true;
  }

  /** Pauses or resumes all tweens of the fighters, including tweens that aren't tagged as part of the fight. */
  pauseAllActions(paused: boolean): void {
    const toggleTweens = paused ? Tween.pauseTweensOf : Tween.resumeTweensOf;
    for (const fighter of this._entityNode?.children ?? []) toggleTweens(fighter);
  }

  // ── Finding and removing entities

  get mainRole(): OrganismBase | null {
    return this._mainRole;
  }

  /** Setting the hero also makes the camera follow him. Modes with a fixed camera override this. */
  set mainRole(hero: OrganismBase | null) {
    this._mainRole = hero;
    this.gameCamera.setTargetNode(hero);
  }

  getMainRole(): OrganismBase | undefined {
    return this.mainRole ?? undefined;
  }

  /** The node that contains the hero's art. */
  get rolePos(): Node | null {
    return this.mainRole?.node.getChildByName('role') ?? null;
  }

  getRoleGap(position: Point): number {
    return this.mainRole!.node.position.distance(position);
  }

  /** Whether the position is close enough to the hero to matter. */
  isVaild(position: Point): boolean {
    return this.getRoleGap(position) < MAX_ENTITY_DISTANCE_FROM_HERO;
  }

  get colliderWorld(): FColliderManager {
    return FColliderManager.instance;
  }

  /** Ad coupons that can be spent in this fight, including those collected during it. */
  get adcoupons(): number {
    const { adcoupons_in } = CurrencyConfigDefine;
    return Manager.vo.knapsackVo.has(adcoupons_in) + (this.knapsackMgr?.has(adcoupons_in) ?? 0);
  }

  get botEffectNode(): Node {
    return this._botEffectNode;
  }

  /**
   * Returns one of the fight's layers. Tier 1 is the layer below the fighters, tier 2 is the layer of the fighters, and
   * any other tier is the bullet layer.
   */
  getShowTier(tier?: number): Node {
    if (tier === 1) return this._botEffectNode;
    return tier === 2 ? this._entityNode : this._bulletNode;
  }

  /**
   * Finds targets for an entity, nearest first. If there are fewer than `maxNum` targets, some of them are repeated.
   * The returned list is reused by the next search, so copy it to keep it.
   */
  getTarget(query: TargetQuery = {}): OrganismBase[] {
    return findTargets(this, query);
  }

  get waitToDestroyList(): readonly BaseEntity[] {
    return this.removalQueue.pendingEntities;
  }

  /** Removes the entity from the fight at the next update. */
  pushToDestroyList(entity: BaseEntity): void {
    this.removalQueue.add(entity);
  }

  /** Removes the entity from all lists and returns its node to the pool. */
  removeEntity(entity: BaseEntity): void {
    this.removalQueue.remove(entity);
  }

  clearAllMonster(): void {
    for (const monster of [...this.monsterMap.map.values()]) monster.removeEntityToUpdate();
  }

  clearAllBullet(): void {
    for (const bullet of [...this.bulletList]) bullet.removeEntityToUpdate();
  }

  // ── Spawning entities

  spawnBullet(path: string, bulletVo: BulletVo, attributes: NodeAttributes = {}): Promise<BulletBase> {
    return spawnBullet(this, path, bulletVo, attributes);
  }

  createLifeBar(entity: OrganismBase, attributes: NodeAttributes = {}): Promise<LifeBar> {
    return createHealthDisplay(this, entity, 'LifeBar', attributes);
  }

  createLifeLabel(entity: OrganismBase, attributes: NodeAttributes = {}): Promise<LifeLabel> {
    return createHealthDisplay(this, entity, 'LifeLabel', attributes);
  }

  /**
   * Creates a companion for the hero, by default a plain `Pet`. `onCreated` is called before enemies can hurt the
   * companion.
   */
  createPet<T extends Pet = Pet>(
    roleId = 1,
    type?: new () => T,
    options: { nodeAttr?: NodeAttributes; onCreated?: (pet: T) => void } = {},
  ): Promise<T> {
    return createPet(this, roleId, type, options.nodeAttr, options.onCreated);
  }

  createGoods(drop: Reward, position: Point): Promise<Goods> {
    return createGoods(this, drop, position);
  }

  /**
   * Creates a pickup that pops up and then falls to the height of `ground`. By default, this is the height of the hero.
   */
  newGoodsAm(drop: Reward, position: Point, ground?: Point): void {
    dropPickup(this, drop, position, ground);
  }

  /**
   * Picks one of the rows at random, according to their weights. The returned list contains a single drop, or none if
   * nothing drops.
   */
  getDroppedItems(rows: readonly DropEntry[]): Reward[] {
    return pickRandomDrop(rows);
  }

  spawnMonsterByFrame(monId: number, pos: Point, param?: unknown): void {
    this._spawnMonsterList.push({ monId, pos, param });
  }

  /** Creates the default monster spawner, for modes that don't have their own. */
  _createBronMonster(): void {
    this.bronMonsterMgr =
      (this.gameNode.getComponent('BronMonsterManger') as BronMonsterManger | null) ??
      this.gameNode.addComponent<BronMonsterManger>('BronMonsterManger');
    this.bronMonsterMgr.init();
  }

  // ── Visual effects

  /** Shows an effect entity for `lifetime` seconds. A negative `lifetime` keeps it until it is removed. */
  showEffectByType(
    path: string,
    position: Point,
    active = true,
    lifetime = 0.3,
    attributes: NodeAttributes = {},
  ): Promise<GameEffect> {
    return showEffect(this, path, position, active, lifetime, attributes);
  }

  /** Plays a skeleton animation. By default, it is shown on the upper effect layer. */
  showEffectByPath(path: string, options: SkeletonEffectOptions = {}): Promise<GameSkeleton> {
    return showSkeletonEffect(this, path, options);
  }

  showEntityDieEffect(lifetime = 0.5, attributes: NodeAttributes = {}): Promise<GameEffect> {
    return showDeathEffect(this, lifetime, attributes);
  }

  /** Shows the death of a large enemy: its pieces explode one after the other. */
  explodeLargeEnemy(pieces: readonly Point[]): void {
    explodeLargeEnemy(this, pieces);
  }

  /**
   * Shows the end of a won fight in slow motion. The last `gameSecondsLeft` seconds of game time take about one second
   * of real time.
   */
  endInSlowMotion(gameSecondsLeft: number): void {
    this.cleanRewardView();
    startSlowMotion(gameSecondsLeft);
  }

  /** Marks the ground where an attack is about to hit. */
  showSkillHerald(path: string, position: Point, size = 100, seconds = 0.3): void {
    showAttackWarning(this, path, position, size, seconds);
  }

  /** Shows the icon and the number of collected goods above the position. */
  showItemTips(currency: number, count: number, position: Point): void {
    showItemTips(this, currency, count, position);
  }

  showDamageDisplay(hurt: Hurt.Data, position: Point, color: Color = Color.WHITE): void {
    if (hurt.type === Hurt.Type.Slash || !hurt.val) return;
    const { damageNumberScale: peakScale, topUINode: parent } = this;
    AlertManager.showHurtTips(hurt.val, { position, color, parent, peakScale }, hurt.isCrit);
  }

  showNumTips(value: number, point: Point, color: Color = Color.WHITE): void {
    const position = new Vec2(point.x, point.y + 20);
    AlertManager.showHurtTips(value, { position, color, parent: this._topEffectNode });
  }

  /** Returns a frame animation. Each animation is only created once per fight. */
  getAmClip(options: AnimationClipOptions): Promise<AnimationClip> {
    return getAnimationClip(this, options);
  }

  // ── Tools for testers

  /** Opens or closes the dragon route editor. */
  async setTestMode(on: boolean): Promise<void> {
    if (this.pathEditorPromise) return void (await this.pathEditorPromise).open(on);
    this.pathEditorPromise = Manager.loader.loadPrefab('ui/ModeChains/M33_TestBox').then((node) => {
      node.parent = this.gameNode;
      return node.getComponent('M33_TestBox') as unknown as { open(on: boolean): void };
    });
  }

  // ── Analytics and cleanup

  getCutGameData(): FightAnalyticsFields {
    return createFightReport(this);
  }

  sendEvent(scene: string, extra: Record<string, unknown> = {}): void {
    Notifier.send(ListenID.Event_SendEvent, 'Game', { Scene: scene, ...this.getCutGameData(), ...extra });
  }

  /** Closes all views that offer cards or rewards, before the result or a revive offer is shown. */
  cleanRewardView(): void {
    for (const path of REWARD_VIEW_PATHS) if (UIManager.isOpenOrLoading(path)) UIManager.Close(path);
    UIManager.cleanQueue();
  }

  // ── Leaving the fight

  /** Returns the player to the lobby and shows why the fight can't start. */
  protected returnToLobbyWithError(reason = '加载失败，请检查网络'): void {
    void AlertManager.showNormalTips(reason);
    Notifier.send(ListenID.Fight_BackToMain);
  }

  /** Ends the world and releases its entities, timers, listeners and tweens. */
  destroy(): void {
    if (mgr !== this) return;
    Tween.stopAllByTag(GameSeting.TweenType.Game);
    this.changeListener(false);
    this.removalQueue.removeAllEntities();
    this.colliderWorld.enable = false;
    this.colliderWorld.clearMgr();
    this.timeDelay.destroy();
    this.bronMonsterMgr = this.uiView = this._mainRole = null;
    clearWorldIfCurrent(this);
    setGameSpeed(1);
    Hurt.Pool.clear();
  }
}
