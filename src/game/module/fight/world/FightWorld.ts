import { type AnimationClip, Camera, Color, type Node, type Point, Tween, Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import type { ActivityRow } from '#game/config/activityCfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { Drop, WeightedIds } from '#game/config/columns';
import type { DragonPathRow } from '#game/config/dragonPathCfg';
import { TMap } from '#game/framework/collections/TMap';
import { isFightHeld } from '#game/framework/fightHold';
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
import { type BuffCard, CARD_CHOICE, type CardRequest, type PoolCounters } from '../buff/cards';
import type { BaseEntity } from '../entity/BaseEntity';
import type { CampType } from '../entity/CampType';
import type { GameEffect } from '../entity/effects/GameEffect';
import type { Goods } from '../entity/Goods';
import type { Monster } from '../entity/Monster';
import type { OrganismBase } from '../entity/OrganismBase';
import type { Pet } from '../entity/Pet';
import type { FightReport } from '../events';
import type { FightUIView } from '../FightUIView';
import type { BronMonsterManger } from '../Monster/BronMonsterManger';
import type { LifeBar } from '../ui/LifeBar';
import type { LifeLabel } from '../ui/LifeLabel';
import { Hurt } from '../util/Hurt';
import { clipOf } from './clips';
import { enterWorld, leaveWorld, mgr } from './current';
import { drawDrop } from './drops';
import { dropGoods, showDeath, showEffect, showFigure, showHerald, showItemTips } from './effects';
import { runFrame } from './frame';
import { GameCamera } from './GameCamera';
import { LatticeMap } from './LatticeMap';
import { burstApart } from './lastBlow';
import { setPause } from './pause';
import { Removal } from './Removal';
import { reportOf } from './reports';
import { State } from './State';
import { createGoods, createLifeBar, createLifeLabel, createPet, spawnBullet } from './spawning';
import { type SpeedKey, setGameSpeed, slowMotion } from './speed';
import { findTargets } from './targets';
import { timerOnce } from './timers';

/** Beyond it nothing matters to the hero. */
const FAR = 3000;
/** What offers cards during a fight. */
const REWARD_VIEWS = [CARD_CHOICE, 'ui/ModeChains/M33_FightBuff2C1View', 'ui/common/Item_Reward2C1View'];
/** The nodes of the fight, from the ground up, by the names of their layers in the scene. */
const LAYERS = {
  _mapNode: 'mapNode',
  _botEffectNode: 'botEffectNode',
  _entityNode: 'entityNode',
  _bulletNode: 'bulletNode',
  _topEffectNode: 'topEffectNode',
  behitUI: 'behitUI',
  topUINode: 'topUINode',
  LifeBarUI: 'LifeBarUI',
} as const;

/** Whom `getTarget` looks for; what is missing or 0 takes its default. */
export interface TargetQuery {
  /** Who asks; default: the hero. */
  target?: OrganismBase | null;
  /** Default: where the asker stands. */
  pos?: Point;
  /** Default 350. */
  radius?: number;
  /** Default 10. */
  maxNum?: number;
  ignoreID?: readonly number[];
  targetCamp?: readonly CampType[];
  /** Default 30. */
  minRadius?: number;
}

/** What a mode counts in a fight; where its cards can be drawn anew, how often by their pools. */
type RunCounts = object & { poolADMap?: Record<number, PoolCounters> };

/** What a mode keeps of a fight that can be taken up again. */
export interface RunRecord {
  readonly vo: RunCounts;
  /** As it was at the start. */
  readonly defaultData: RunCounts;
  SaveData(): void;
}

/** A pooled node's fields, set when it arrives. */
export type Attributes = Record<string, unknown>;

export interface FigureOptions {
  nodeAttr?: Attributes & { parent?: Node };
  spAttr?: Attributes;
  /** Seconds until it fades away. */
  delayRemove?: number;
}

export interface ClipOptions {
  /** The clip's name in this world's store. */
  assetName: string;
  amName?: string;
  /** Its pictures. */
  path?: string[];
  /** Frames a second, default 20. */
  frame_time?: number;
}

/**
 * One fight: its layers, its hero, its entities, its clock. Every mode derives its own world from it, and there is one
 * at a time. Whoever asks it for something that arrives later hears of it only if the world still stands then: a promise
 * that has nothing to answer stays open.
 */
export class FightWorld {
  // ── State

  /** Off: nobody's buffs, skills and cooldowns go on. */
  canSkill = true;
  /** Won or lost: pop-ups that close resume the fight, but it must not start again. */
  isOver = false;
  /** Seconds of game time for which it goes on when it is decided. */
  protected readonly lastMoments: number = 0;
  /** How large the numbers of hits jump out. */
  protected readonly hitNumberSize: number = 3;
  /** The fight's own timers. */
  readonly timeDelay = new TimeDelay();
  readonly gameCamera: GameCamera;
  /** The zoom that the mode wants. */
  cameraZoomRatio = 0.7;
  gameSpeed = 1;
  /** Factors by the keys of the speed selector. */
  readonly GameSpeedSetting: Record<SpeedKey, number>;
  /** Running frames until the fighters are sorted by depth. */
  framesToSort = 5;
  offsetX = 0;
  offsetY = 0;
  /** The playing field: left, right, bottom, top. */
  scenceSize: [left: number, right: number, bottom: number, top: number] = [0, 0, 0, 0];
  killMonsterNum = 0;

  // ── Who is in it

  readonly monsterMap = new TMap<number, Monster>();
  /** Everybody whom others may aim at. */
  readonly elementMap = new TMap<number, OrganismBase>();
  readonly bulletList = new Set<BulletBase>();
  readonly LatticeElementMap = new LatticeMap.Mgr(this.elementMap);
  /** The monsters that the camera shows. */
  readonly _MonsterOnScreenList: Monster[] = [];
  /** Monsters that are still to come, for modes that bring them one a frame. */
  readonly _spawnMonsterList: { monId: number; pos: Point; param?: unknown }[] = [];
  /** A chapter's dragons. */
  chainsList: OrganismBase[] = [];
  protected _mainRole: OrganismBase | null = null;

  // ── What modes put here

  /** The scene's node that holds the layers. */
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
  /** The fight's own item bag. */
  knapsackMgr: KnapsackVo.Mgr | null = null;
  /** The record that some modes keep of a fight. */
  recordVo: RunRecord | null = null;
  /** Frame clips by the names of their pictures. */
  readonly amClip = new Map<string, Promise<AnimationClip>>();
  protected _finishCall: (() => void) | null = null;

  private _gameState = State.NONE;
  private _gameTime = 0;
  private readonly removal = new Removal(this);
  private editor: Promise<{ open(on: boolean): void }> | null = null;

  constructor() {
    const { gameSpeed } = Manager.vo.switchVo;
    this.GameSpeedSetting = { 1: gameSpeed || 1, 2: 1.8, 4: 2.3 };
    this.gameCamera = new GameCamera(Camera.all.find(({ node }) => node.name === 'GameCamera')!);
    enterWorld(this);
    this.gameTime = 0;
    this.changeListener(true);
    // An earlier fight may have ended in a pause.
    Tween.resumeByTag(GameSeting.TweenType.Game);
    this.colliderWorld.enable = true;
  }

  /** The running world. */
  static get instance(): FightWorld | null {
    return mgr;
  }

  // ── What modes say of themselves

  /** The mode's model. */
  get mode(): MVC.BaseModel | null {
    return null;
  }

  /** A challenge or activity in place of a chapter. */
  get isChallenge(): boolean {
    return false;
  }

  get curActivity(): Readonly<ActivityRow> | null {
    return null;
  }

  /** A won chapter that the hub opens again: it costs nothing, and pays nothing. */
  get isForFun(): boolean {
    return this.isChallenge && !this.curActivity;
  }

  /** What holds up a hook on a chain: bricks, where there are any. */
  stopsHook(_entity: BaseEntity): boolean {
    return false;
  }

  /** The way of the first dragon from its beginning, which a rolling stone takes back. */
  get dragonPath(): readonly Point[] | null {
    return null;
  }

  /** Cards for a choice, from the pool or from those given; most modes have none to offer. */
  drawCards(_pool: number, _request: CardRequest, _from?: WeightedIds): BuffCard[] {
    return [];
  }

  /** Whether the hero's pack holds one of these things, by their merge ids, or its store slot anything. */
  packHolds(_things: readonly number[]): boolean {
    return false;
  }

  /** Brings further dragons, where there are any, each along one of the row's routes. */
  callDragons(_path: Readonly<DragonPathRow>): void {}

  /** Builds map, hero and spawner below the scene's node, and calls back when the fight can start. */
  loadMap(gameNode: Node, done: () => void): void {
    this.bindLayers(gameNode);
    this._finishCall = done;
    done();
  }

  /** Takes the layers from the scene by their names, and makes those that it lacks. */
  protected bindLayers(gameNode: Node): void {
    this.gameNode = gameNode;
    for (const [field, name] of Object.entries(LAYERS)) {
      this[field as keyof typeof LAYERS] = gameNode.getORaddChildByName(name);
    }
  }

  /** Registers with the bus, and takes it back. One answers a request: a world ends before the next one begins. */
  changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Fight_SetPause, this.gamePause, this);
    Notifier.changeListener(on, ListenID.Fight_End, this.onFight_End, this);
    Notifier.changeListener(on, ListenID.Fight_Win, this.onFight_Win, this);
    Notifier.changeListener(on, ListenID.Fight_ShowEffect, this.showEffectByType, this);
    Notifier.changeListener(on, ListenID.Fight_ReliveSuccess, this.reliveSuccess, this);
    Notifier.changeCall(on, CallID.Fight_GetMainRole, this.getMainRole, this);
    Notifier.changeCall(on, CallID.Fight_GetCutGameData, this.getCutGameData, this);
  }

  /** The hero may rise again. */
  reliveSuccess(): void {}

  // ── Time

  get gameState(): State {
    return this._gameState;
  }

  set gameState(state: State) {
    this._gameState = state;
    Notifier.send(ListenID.Fight_OnGameState, state);
  }

  /** Seconds of game time, pauses included. */
  get gameTime(): number {
    return this._gameTime;
  }

  set gameTime(seconds: number) {
    this._gameTime = seconds;
    Notifier.send(ListenID.Fight_UpdateGameTime, seconds);
  }

  /** One frame, in game time. */
  onUpdate(dt: number): void {
    this.removal.run();
    if (this._gameState === State.START) runFrame(this, dt);
    this.gameTime += dt;
  }

  /** The fight begins, or waits for what the player still has to answer or read. */
  start(): void {
    this.gameState = State.START;
    if (isFightHeld()) this.gamePause(true);
  }

  /** Only what was paused goes on: a fight that hasn't begun or has ended doesn't start by it. */
  gamePause(paused: boolean): void {
    setPause(this, paused);
  }

  /** Nothing moves any more. */
  gameEnd(): void {
    this._gameState = State.NONE;
    setGameSpeed();
  }

  private onFight_End(): void {
    this.isOver = true;
    if (this.lastMoments > 0) timerOnce(() => this.gameEnd(), this.lastMoments);
    else this.gameEnd();
  }

  /** The mode's own end stops it. */
  private onFight_Win(): void {
    this.isOver = true;
  }

  /** All tweens of the fighters, also those that aren't the fight's own. */
  pauseAllActions(paused: boolean): void {
    const act = paused ? Tween.pauseAllByTarget : Tween.resumeAllByTarget;
    for (const fighter of this._entityNode?.children ?? []) act(fighter);
  }

  // ── Who is in it

  get mainRole(): OrganismBase | null {
    return this._mainRole;
  }

  /** The camera follows the hero; modes whose camera stands still override it. */
  set mainRole(hero: OrganismBase | null) {
    this._mainRole = hero;
    this.gameCamera.setTargetNode(hero);
  }

  getMainRole(): OrganismBase | undefined {
    return this.mainRole ?? undefined;
  }

  /** The hero's art. */
  get rolePos(): Node | null {
    return this.mainRole?.node.getChildByName('role') ?? null;
  }

  getRoleGap(place: Point): number {
    return this.mainRole!.node.position.distance(place);
  }

  /** Near enough to the hero to matter. */
  isVaild(place: Point): boolean {
    return this.getRoleGap(place) < FAR;
  }

  get colliderWorld(): FColliderManager {
    return FColliderManager.instance;
  }

  /** Ad coupons that this fight may spend. */
  get adcoupons(): number {
    const { adcoupons_in } = CurrencyConfigDefine;
    return Manager.vo.knapsackVo.has(adcoupons_in) + (this.knapsackMgr?.has(adcoupons_in) ?? 0);
  }

  get botEffectNode(): Node {
    return this._botEffectNode;
  }

  /** The layer of a drawing tier: 1 = beneath the fighters, 2 = theirs, else that of the shots. */
  getShowTier(tier?: number): Node {
    if (tier === 1) return this._botEffectNode;
    return tier === 2 ? this._entityNode : this._bulletNode;
  }

  /** Whom an entity may aim at, nearest first; fewer than asked for are repeated. In one shared list. */
  getTarget(query: TargetQuery = {}): OrganismBase[] {
    return findTargets(this, query);
  }

  get waitToDestroyList(): readonly BaseEntity[] {
    return this.removal.waiting;
  }

  /** Takes the entity out of the fight at the next update. */
  pushToDestroyList(entity: BaseEntity): void {
    this.removal.add(entity);
  }

  /** Leaves every list, and its node goes back to the pool. */
  removeEntity(entity: BaseEntity): void {
    this.removal.remove(entity);
  }

  clearAllMonster(): void {
    for (const monster of [...this.monsterMap.map.values()]) monster.removeEntityToUpdate();
  }

  clearAllBullet(): void {
    for (const bullet of [...this.bulletList]) bullet.removeEntityToUpdate();
  }

  // ── Spawning

  spawnBullet(path: string, shot: BulletVo, attributes: Attributes = {}): Promise<BulletBase> {
    return spawnBullet(this, path, shot, attributes);
  }

  createLifeBar(entity: OrganismBase, attributes: Attributes = {}): Promise<LifeBar> {
    return createLifeBar(this, entity, attributes);
  }

  createLifeLabel(entity: OrganismBase, attributes?: Attributes): Promise<LifeLabel> {
    return createLifeLabel(this, entity, attributes);
  }

  /** A companion of the hero; without a class a plain `Pet`. `begin` sees him before anybody can hurt him. */
  createPet<T extends Pet = Pet>(
    roleId = 1,
    type?: new () => T,
    options: { nodeAttr?: Attributes; begin?: (pet: T) => void } = {},
  ): Promise<T> {
    return createPet(this, roleId, type, options.nodeAttr, options.begin);
  }

  createGoods(drop: Reward, place: Point): Promise<Goods> {
    return createGoods(this, drop, place);
  }

  /** A pickup that pops up and falls to the hero's feet. */
  newGoodsAm(drop: Reward, place: Point, ground?: Point): void {
    dropGoods(this, drop, place, ground);
  }

  /** One of the rows, drawn by weight, as a list of one item; empty when nothing drops. */
  getDroppedItems(rows: readonly Drop[]): Reward[] {
    return drawDrop(rows);
  }

  spawnMonsterByFrame(monId: number, pos: Point, param?: unknown): void {
    this._spawnMonsterList.push({ monId, pos, param });
  }

  /** The spawner of modes without one of their own. */
  _createBronMonster(): void {
    this.bronMonsterMgr =
      (this.gameNode.getComponent('BronMonsterManger') as BronMonsterManger | null) ??
      this.gameNode.addComponent<BronMonsterManger>('BronMonsterManger');
    this.bronMonsterMgr.init();
  }

  // ── Effects

  /** An effect entity; a negative life never ends. */
  showEffectByType(
    path: string,
    place: Point,
    active = true,
    life = 0.3,
    attributes: Attributes = {},
  ): Promise<GameEffect> {
    return showEffect(this, path, place, active, life, attributes);
  }

  /** A skeleton that plays on the upper effect layer. */
  showEffectByPath(path: string, options: FigureOptions = {}): Promise<GameSkeleton> {
    return showFigure(this, path, options);
  }

  showEntityDieEffect(life = 0.5, attributes: Attributes = {}): Promise<GameEffect> {
    return showDeath(this, life, attributes);
  }

  /** The end of a great enemy: its pieces burst one after the other, and coins fly to the hero. */
  burstApart(pieces: readonly Point[]): void {
    burstApart(this, pieces);
  }

  /** The fight is won and ends in so many seconds of game time, which pass in about a real one. */
  slowDown(left: number): void {
    this.cleanRewardView();
    slowMotion(left);
  }

  /** Marks the ground where something is about to strike. */
  showSkillHerald(path: string, place: Point, size = 100, seconds = 0.3): void {
    showHerald(this, path, place, size, seconds);
  }

  /** What was picked up rises over the place. */
  showItemTips(currency: number, count: number, place: Point): void {
    showItemTips(this, currency, count, place);
  }

  showDamageDisplay(hurt: Hurt.Data, place: Point, color: Color = Color.WHITE): void {
    if (hurt.type === Hurt.Type.Slash || !hurt.val) return;
    const { hitNumberSize: grown, topUINode: parent } = this;
    AlertManager.showHurtTips(hurt.val, { position: place, color, parent, grown }, hurt.isCrit);
  }

  showNumTips(value: number, place: Point, color: Color = Color.WHITE): void {
    const position = new Vec2(place.x, place.y + 20);
    AlertManager.showHurtTips(value, { position, color, parent: this._topEffectNode });
  }

  /** A clip by the name of its pictures, made once a fight. */
  getAmClip(options: ClipOptions): Promise<AnimationClip> {
    return clipOf(this, options);
  }

  // ── Tests

  /** Opens and closes the editor of the dragons' paths. */
  async setTestMode(on: boolean): Promise<void> {
    if (this.editor) return void (await this.editor).open(on);
    this.editor = Manager.loader.loadPrefab('ui/ModeChains/M33_TestBox').then((node) => {
      node.parent = this.gameNode;
      return node.getComponent('M33_TestBox') as unknown as { open(on: boolean): void };
    });
  }

  // ── Reports

  getCutGameData(): FightReport {
    return reportOf(this);
  }

  sendEvent(scene: string, extra: Record<string, unknown> = {}): void {
    Notifier.send(ListenID.Event_SendEvent, 'Game', { Scene: scene, ...this.getCutGameData(), ...extra });
  }

  /** Closes whatever offers cards, before the end or a revive is shown. */
  cleanRewardView(): void {
    for (const path of REWARD_VIEWS) if (UIManager.isAsked(path)) UIManager.Close(path);
    UIManager.cleanQueue();
  }

  // ── End

  /** A fight that can't begin returns the player to the lobby, and says why. */
  protected leadBack(reason = '加载失败，请检查网络'): void {
    void AlertManager.showNormalTips(reason);
    Notifier.send(ListenID.Fight_BackToMain);
  }

  /** Everything goes back to where it came from: entities, timers, listeners, tweens. */
  destroy(): void {
    if (mgr !== this) return;
    Tween.stopAllByTag(GameSeting.TweenType.Game);
    this.changeListener(false);
    this.removal.removeAll();
    this.colliderWorld.enable = false;
    this.colliderWorld.clearMgr();
    this.timeDelay.destroy();
    this.bronMonsterMgr = this.uiView = this._mainRole = null;
    leaveWorld(this);
    setGameSpeed(1);
    Hurt.Pool.clear();
  }
}
