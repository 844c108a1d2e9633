import { log, Node, type Point, system, Vec2 } from '#engine';
import type { ActivityRow } from '#game/config/activityCfg';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columns';
import type { DragonPathRow } from '#game/config/dragonPathCfg';
import { BuffId } from '#game/config/ids';
import { MonsterKind } from '#game/config/MonsterCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { type BuffCard, CARD_CHOICE, type CardRequest } from '#game/module/fight/buff/cards';
import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { type Route, readRoutes } from '#game/module/fight/entity/dragon/routes';
import type { FightReport } from '#game/module/fight/events';
import { ModeCfg } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { offerCards } from '#game/module/fight/util/drops';
import { type Attributes, FightWorld } from '#game/module/fight/world/FightWorld';
import { spawnNode } from '#game/module/fight/world/spawning';
import { GameUtil } from '#game/util/GameUtil';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { RecordVo } from '#game/vo/RecordVo';
import type { Reward } from '#game/vo/Reward';
import { isChallenge, START_PICK } from '../entrance';
import { ModeChainsModel } from '../ModeChainsModel';
import { type Difficulty, difficultyOf, takeRemoteFactors } from './DiffVal';
import { Field } from './Field';
import { HelperHeroes } from './HelperHeroes';
import { PassType, poolType, RoundStatus } from './kinds';
import { MCBoss } from './MCBoss';
import { MCBrick } from './MCBrick';
import { MCDragoMutilation } from './MCDragoMutilation';
import { MCDragon } from './MCDragon';
import { MCPet } from './MCPet';
import { MCRole } from './MCRole';
import { RecordData } from './RecordData';
import { SpawningMgr } from './SpawningMgr';
import { startPicks } from './startPicks';

export interface ChapterParam {
  /** A `BagModeLv` row. */
  id?: number;
  /** A fifth of the hit points, and no revive. */
  isHighDiff?: boolean;
}

/** Above the effects in their layer. */
const [HEADS, HERO] = [1, 2];
/** A revive throws the dragons back by so many points, but not over their beginning. */
const REVIVE_RETREAT = 100;
const FIRST_POINT = 10;
/** Pickups drift aside, and have words below them: so far from the screen's edge both stay on it. */
const PICKUP_ROOM = 200;

/** The fight of one chapter: chains of dragons against the hero. */
export class ChainsWorld extends FightWorld {
  miniGameCfg!: Readonly<BagModeLvRow>;
  pathData!: Readonly<DragonPathRow>;
  passType = PassType.Forward;
  declare chainsList: MCDragon[];
  declare bronMonsterMgr: SpawningMgr | null;
  override readonly recordVo = new RecordVo.Mgr('MChains', () => new RecordData());
  /** What the fight collects; never stored. */
  override readonly knapsackMgr = new KnapsackVo.Mgr(false, 'MChains');
  field!: Field;
  readonly helpers = new HelperHeroes(this);

  /** Holds the dragons' sections. */
  chainsNode!: Node;
  /** Their heads: whatever strikes a dragon, and what it leaves behind, is drawn below its face, and the hero above. */
  headsNode!: Node;
  /** Shows where the hero aims. */
  lineNode!: Node;
  /** Height of the hero's line. */
  roleY = 0;
  /** Sections of all dragons. */
  totalLen = 0;

  /** Hit points of all parts of the boss together; unknown until they stand. */
  bossHp = 9999;
  bossMaxHp = 0;
  /** Rows [dragon, difficulty, share of the boss's hit points from, before, skills at once]. */
  bossDiff: number[][] = [];
  /** The boss's parts that are in the middle of a skill. */
  readonly bossSkilling = new Set<MCBoss>();

  /** Milliseconds until two helpers of a kind become one. */
  delayMixTime = 500;

  private hero: MCRole | null = null;
  /** Whom the dragons are after, in some levels. */
  captive: MCPet | null = null;
  private dragonCount = 0;

  constructor(readonly passParam: ChapterParam) {
    super();
    takeRemoteFactors();
  }

  override get mode(): ModeChainsModel {
    return ModeChainsModel.instance;
  }

  get rVo(): RecordData {
    return this.recordVo.vo;
  }

  get otherVal(): number[][] {
    return this.pathData.otherValue;
  }

  get cutDiffVal(): Difficulty {
    return difficultyOf(this.miniGameCfg.type);
  }

  override get isChallenge(): boolean {
    return isChallenge(this.miniGameCfg);
  }

  override get curActivity(): Readonly<ActivityRow> | null {
    return Cfg.activity.findBy(({ lvId }) => lvId.includes(this.miniGameCfg.lvid)) ?? null;
  }

  override drawCards(pool: number, request: CardRequest, from?: WeightedIds): BuffCard[] {
    return this.mode.fightBuffWidth(pool, request, from);
  }

  override stopsHook(entity: BaseEntity): boolean {
    return entity instanceof MCBrick;
  }

  override get dragonPath(): readonly Point[] | null {
    return this.chainsList[0]?.pathList ?? null;
  }

  override get mainRole(): MCRole | null {
    return this.hero;
  }

  /** The camera stands still: it shows the whole field. */
  override set mainRole(hero: MCRole | null) {
    this.hero = hero;
  }

  /** From 0 to 1. */
  get progress(): number {
    return this.totalLen > 0 ? Math.min(this.killMonsterNum / this.totalLen, 1) : 0;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_PetDead, this.onPetDead, this);
    if (on) system.on('resize', this.onResize, this);
    else system.off('resize', this.onResize, this);
  }

  // ── Start

  /** Without its rows the level leads back to where the player came from. */
  override loadMap(gameNode: Node, done: () => void): void {
    const level = Cfg.BagModeLv.get(this.passParam.id ?? 0);
    const path = level && Cfg.dragonPath.get(level.pathId);
    if (!path) {
      this.leadBack(formatStr('关卡%d无法打开', this.passParam.id ?? 0));
      return;
    }
    this.miniGameCfg = level;
    this.pathData = path;
    const [[passType, zoom, , map]] = path.otherValue;
    this.passType = passType;
    this.cameraZoomRatio = zoom || 1;
    this.bindLayers(gameNode);
    this.countFreeDraws();

    this.field = new Field(this);
    this.field.layOut();
    this.gameCamera.setZoomRatio(this.cameraZoomRatio, 0);
    this.gameCamera.lookPos.set(Vec2.ZERO);
    this.gameCamera.setPosition(Vec2.ZERO);
    if (map) void this.loadWalls(map);

    const { sceneMap, lvid } = level;
    const arriving = [this.field.showBackground(sceneMap), this.createRole(new Vec2(0, this.roleY))];
    void Promise.all(arriving).then(() => log.info('[进入关卡]', lvid));
    const isOneDragon = passType === PassType.Move || passType === PassType.ForwardMoveExtend;
    if (isOneDragon) void this.createDragon(readRoutes(path.path), path, 1);
    else this.callDragons(path);

    this._finishCall = done;
    done();
    Manager.setGroupMatrixByStr('Role', 'Monsetr', true);
    this.bronMonsterMgr = gameNode.getORaddComponent(SpawningMgr);
    this.bronMonsterMgr.init();
    const difficulty = this.passParam.isHighDiff ? 2 : 1;
    this.bossDiff = Manager.vo.switchVo.dragonBossDiff.filter(
      ([dragon, kind]) => dragon === path.dragonLvId && kind === difficulty,
    );
    this.sendEvent('Start');
  }

  /** The first choice shall come with its pictures. */
  fetchCards(): void {
    const [cards] = this.mode.cardPool?.norBuffPool ?? [[]];
    const pictures = cards.map((id) => ModeCfg.Buff.get(id)?.icon).filter((icon) => icon !== undefined);
    for (const path of new Set([CARD_CHOICE, ...pictures])) Manager.loader.preloadRes(path);
  }

  protected override bindLayers(gameNode: Node): void {
    super.bindLayers(gameNode);
    this.chainsNode = gameNode.getORaddChildByName('chainsNode');
    this.headsNode = this._topEffectNode.getORaddChildByName('heads');
    this.headsNode.zIndex = HEADS;
    this.lineNode = gameNode.getORaddChildByName('line');
    this.lineNode.setAttribute({ opacity: 0, active: this.passType === PassType.D360 });
  }

  /** The back office may change how often cards are drawn anew: [pool, free, for a video, all at once]. */
  private countFreeDraws(): void {
    for (const { poolADMap } of [this.rVo, this.recordVo.defaultData]) {
      for (const [pool, counter] of Object.entries(poolADMap)) {
        const row = Manager.vo.switchVo.dragonBoxFree.find(([key]) => key === Number(pool));
        if (row) [, counter.freeResetNum, counter.resetNum, counter.getAll = 0] = row;
      }
    }
  }

  private async loadWalls(map: number): Promise<void> {
    const walls = await UIManager.loadPage(`entity/fight/ModeChains/map${map}`, () => this.gameNode.isValid);
    if (!walls || !this.gameNode.isValid) return;
    Manager.loader.instantiate(walls).parent = this._mapNode.getORaddChildByName('wallNode');
    this.field.layOut();
  }

  // ── The hero and his own

  /** The hero, and what the level offers him at the start. */
  createRole(place: Vec2): Promise<MCRole> {
    const setUp = (node: Node): MCRole => {
      const hero = node.getComponent(MCRole)!;
      node.parent = this._topEffectNode;
      node.zIndex = HERO;
      node.setPosition(place.x, place.y);
      this.mainRole = hero;
      hero.init();
      hero.setRole();
      hero.limitSize = this.field.heroLimits;
      CompManager.Instance.registerComp(hero);
      this.offerStart();
      return hero;
    };
    return spawnNode(this, 'entity/fight/ModeChains/role', setUp, () => this.leadBack());
  }

  private offerStart(): void {
    const [[, , , , weaponPick], captive, heroPick] = this.otherVal;
    if (weaponPick) offerCards({ type: poolType.InitialWeapon });
    if (captive?.[0]) void this.createCaptive();
    const { startBuff } = this.cutDiffVal;
    if (startBuff) offerCards({ type: startBuff, poolID: startBuff });
    if (heroPick?.[0] && startPicks[this.miniGameCfg.lvid]) {
      UIManager.OpenInQueue(START_PICK, MVC.openArgs().setMustCome());
    }
  }

  /** Whom the dragons are after. He stands where their routes lead. */
  private async createCaptive(begin?: (captive: MCPet) => void): Promise<void> {
    const [roleId, , x, y] = this.otherVal[1];
    const nodeAttr: Attributes = { x, y: y + this.offsetY };
    this.captive = await this.createPet(roleId, MCPet, { nodeAttr, begin });
  }

  /** Losing the captive is losing the fight. */
  onPetDead(): void {
    this.mainRole?.toDead();
  }

  override reliveSuccess(): void {
    this.mainRole?.relive();
    for (const dragon of this.chainsList) {
      dragon.curIndex = Math.max(FIRST_POINT, dragon.curIndex - REVIVE_RETREAT);
    }
    if (this.otherVal[1]?.[0]) this.saveCaptive();
  }

  /** The dragons are still where he stands. */
  private saveCaptive(): void {
    const protect = (captive: MCPet): void => void captive.addBuff(BuffId.Safe);
    if (!this.captive?.isActive) {
      void this.createCaptive(protect);
      return;
    }
    this.captive.initHp();
    protect(this.captive);
  }

  /** A helper by the hero's side. */
  createRolePet(roleId: number, hero: MCRole): void {
    this.helpers.add(roleId, hero);
  }

  // ── Dragons

  override callDragons(path: Readonly<DragonPathRow>): void {
    readRoutes(path.path).forEach((route, i) => void this.createDragon([route], path, i + 1));
  }

  /** One more dragon, along the routes. */
  async createDragon(routes: Route[], path: Readonly<DragonPathRow>, number: number): Promise<MCDragon> {
    const head = Cfg.bagMonsterLv.find({ lv: path.dragonLvId, round: number });
    const isCircle = Cfg.Monster.get(head?.monId[0] ?? 0)?.type === MonsterKind.CircleDragon;
    const holder = this.chainsNode.addChild(new Node(`Chains_${++this.dragonCount}`));
    const node = this.headsNode.addChild(new Node('Chains'));
    const dragon = node.addComponent(isCircle ? MCDragoMutilation : MCDragon);
    dragon.pathData = path;
    dragon.holder = holder;
    if (this.passType === PassType.ForwardMoveExtend) {
      dragon.setAttribute({ sectionInterval: 4, jointNum: 1, retreatBuffer: 1, isBodyRotate: true });
    }
    dragon.init();
    dragon.setInfo(number, routes);
    CompManager.Instance.registerComp(dragon);
    this.elementMap.set(dragon.ID, dragon);
    this.chainsList.push(dragon);
    return dragon;
  }

  // ── Course

  get bossParts(): MCBoss[] {
    return [...this.monsterMap.map.values()].filter((monster) => monster instanceof MCBoss);
  }

  /** Nothing sets the fight going while the boss is on its way. */
  override gamePause(paused: boolean): void {
    if (paused || this.bronMonsterMgr?.cutStatus !== RoundStatus.BOSSCOMEON) super.gamePause(paused);
  }

  /** The boss's head asks all the time: when all parts have finished, the next skills begin. */
  checkBossSkill(): void {
    const { bossSkilling } = this;
    if (bossSkilling.size > 0) {
      for (const part of bossSkilling) if (!part.isActive) bossSkilling.delete(part);
      return;
    }
    this.bronMonsterMgr?.startBossSkills();
  }

  /** A keg has exploded at the hero's line. */
  resetRoleY(): void {
    this.field.raiseLine();
  }

  /** Paths, heroes and walls follow the screen's new shape. */
  private onResize(): void {
    if (!this.field) return;
    const { offsetY, field, mainRole } = this;
    field.layOut();
    for (const dragon of this.chainsList) dragon.lift(this.offsetY - offsetY);
    if (this.captive?.isActive) this.captive.node.y += this.offsetY - offsetY;
    if (!mainRole) return;
    mainRole.limitSize = field.heroLimits;
    mainRole.setPosition(mainRole.position);
    this.helpers.line(mainRole);
  }

  override newGoodsAm(drop: Reward, { x, y }: Point, ground?: Point): void {
    const most = this.field.width / 2 - PICKUP_ROOM;
    super.newGoodsAm(drop, { x: GameUtil.clampf(x, -most, most), y }, ground);
  }

  /** Not by the switch that other modes have for it: a puff at every kill belongs to the chapters. */
  override showEntityDieEffect(
    _life: number,
    nodeAttr: Attributes = {},
  ): ReturnType<FightWorld['showEntityDieEffect']> {
    void this.showEffectByPath('bones/skill/fx_draw', { nodeAttr, delayRemove: 0.3 });
    return new Promise(() => {});
  }

  override getCutGameData(): FightReport {
    return { ...super.getCutGameData(), Lv: this.miniGameCfg.lvid, Batch: this.progress.toFixed(2) };
  }

  override destroy(): void {
    super.destroy();
    this.recordVo.destroy();
  }
}
