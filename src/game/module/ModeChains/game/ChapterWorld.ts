import { log, Node, type Point, system, Vec2 } from '#engine';
import type { ActivityRow } from '#game/config/activityCfg';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import type { WeightedIds } from '#game/config/columnTypes';
import type { DragonPathRow } from '#game/config/dragonPathCfg';
import { BuffId } from '#game/config/ids';
import { MonsterType } from '#game/config/MonsterCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { type BuffCard, CARD_CHOICE_VIEW_PATH, type CardChoiceRequest } from '#game/module/fight/buff/cards';
import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { parseRoutes, type Route } from '#game/module/fight/entity/dragon/routes';
import type { FightAnalyticsFields } from '#game/module/fight/events';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { offerCards } from '#game/module/fight/util/drops';
import { FightWorld, type NodeAttributes } from '#game/module/fight/world/FightWorld';
import { spawnNode } from '#game/module/fight/world/spawning';
import { GameUtil } from '#game/util/GameUtil';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { RecordVo } from '#game/vo/RecordVo';
import type { Reward } from '#game/vo/Reward';
import { findChallenge, HERO_OR_WEAPON_CHOICE_VIEW_PATH, isChallenge } from '../levelInfo';
import { ModeChainsModel } from '../ModeChainsModel';
import { ChapterBattlefield } from './ChapterBattlefield';
import { applyDifficultySettings, type Difficulty, getDifficultySettings } from './DiffVal';
import { PassType, poolType, RoundStatus } from './enums';
import { HelperHeroes } from './HelperHeroes';
import { MCBoss } from './MCBoss';
import { MCBrick } from './MCBrick';
import { MCDragoMutilation } from './MCDragoMutilation';
import { MCDragon } from './MCDragon';
import { MCPet } from './MCPet';
import { MCRole } from './MCRole';
import { RecordData } from './RecordData';
import { SpawningMgr } from './SpawningMgr';
import { startingCardChoiceByLevelId } from './startChoices';

export interface ChapterParam {
  /** ID of a `BagModeLv` row. */
  id?: number;
  /** Whether the hero has only 20% of the usual hit points and can't be revived. */
  isHighDiff?: boolean;
}

/** Z-index of the dragons' heads in the upper effect layer, where they are drawn above the effects. */
const DRAGON_HEADS_Z_INDEX = 1;
/** Z-index of the hero in the upper effect layer, above the dragons' heads. */
const HERO_Z_INDEX = 2;
/** How many path points a revive moves the dragons back. */
const DRAGON_RETREAT_DISTANCE_ON_REVIVE = 100;
/** A revive never moves the dragons back beyond the path point with this index. */
const MIN_PATH_POINT_INDEX_AFTER_RETREAT = 10;
/**
 * Minimum distance between a pickup and the edge of the screen. Pickups drift sideways and have text below them, which
 * must stay visible.
 */
const MIN_PICKUP_DISTANCE_FROM_SCREEN_EDGE = 200;

/** The world of a chapter, where chains of dragons attack the hero. */
export class ChapterWorld extends FightWorld {
  miniGameCfg!: Readonly<BagModeLvRow>;
  pathData!: Readonly<DragonPathRow>;
  passType = PassType.Forward;
  declare chainsList: MCDragon[];
  declare bronMonsterMgr: SpawningMgr | null;
  override readonly recordVo = new RecordVo.Mgr('MChains', () => new RecordData());
  /** Goods collected during the fight. They are never saved. */
  override readonly knapsackMgr = new KnapsackVo.Mgr(false, 'MChains');
  battlefield!: ChapterBattlefield;
  readonly helperHeroes = new HelperHeroes(this);

  /** Parent of the dragons' segments. */
  chainsNode!: Node;
  /** Parent of the dragons' heads. Effects and pickups are drawn below the heads, and the hero is drawn above them. */
  dragonHeadContainer!: Node;
  /** The line that shows where the hero is aiming. */
  lineNode!: Node;
  /** Y position of the line that the hero moves along. */
  roleY = 0;
  /** Total number of segments of all dragons. */
  totalLen = 0;

  /** Total remaining hit points of the boss's parts. Only valid after the parts have been created. */
  bossHp = 9999;
  bossMaxHp = 0;
  /**
   * Defines how many skills the boss uses at once, depending on its remaining hit points. Each row is [dragon,
   * difficulty, minimum, maximum, number of skills]. The minimum and maximum are fractions of the boss's total hit
   * points.
   */
  bossDiff: number[][] = [];
  /** Parts of the boss that are currently using a skill. */
  readonly bossSkilling = new Set<MCBoss>();

  /** Milliseconds until two helpers of the same type merge. */
  delayMixTime = 500;

  private hero: MCRole | null = null;
  /** The captive that the dragons try to reach in some levels. */
  captive: MCPet | null = null;
  private createdDragonCount = 0;
  /** Choices of cards that hadn't opened yet when the hero died. The player gets them after a revive. */
  private interruptedCardChoices: CardChoiceRequest[] = [];

  constructor(readonly passParam: ChapterParam) {
    super();
    applyDifficultySettings();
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
    return getDifficultySettings(this.miniGameCfg.type);
  }

  override get isChallenge(): boolean {
    return isChallenge(this.miniGameCfg);
  }

  override get curActivity(): Readonly<ActivityRow> | null {
    return findChallenge(this.miniGameCfg) ?? null;
  }

  override pickRandomCards(pool: number, request: CardChoiceRequest, ids?: WeightedIds): BuffCard[] {
    return this.mode.fightBuffWidth(pool, request, ids);
  }

  override isGrapplingHookBlockedBy(entity: BaseEntity): boolean {
    return entity instanceof MCBrick;
  }

  override get dragonPath(): readonly Point[] | null {
    return this.chainsList[0]?.pathList ?? null;
  }

  override get mainRole(): MCRole | null {
    return this.hero;
  }

  /** Sets the hero. The camera doesn't follow him, because it shows the whole field. */
  override set mainRole(hero: MCRole | null) {
    this.hero = hero;
  }

  /**
   * Whether the player sees the whole body of each dragon. At the beginning of some levels, the dragons are already on
   * the field, but their bodies still have to grow.
   */
  get areDragonsComplete(): boolean {
    return this.chainsList.every(({ fillsTrail }) => fillsTrail);
  }

  /** Fraction of the segments that have been killed, from 0 to 1. */
  get progress(): number {
    return this.totalLen > 0 ? Math.min(this.killMonsterNum / this.totalLen, 1) : 0;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_PetDead, this.onPetDead, this);
    system.changeListener(on, 'resize', this.onResize, this);
  }

  // ── Starting the level

  /** Sets up the level. If its table rows are missing, the player returns to the lobby. */
  override loadMap(gameNode: Node, done: () => void): void {
    const level = Cfg.BagModeLv.get(this.passParam.id ?? 0);
    const path = level && Cfg.dragonPath.get(level.pathId);
    if (!path) {
      this.returnToLobbyWithError(formatStr('关卡%d无法打开', this.passParam.id ?? 0));
      return;
    }
    this.miniGameCfg = level;
    this.pathData = path;
    const [[passType, zoom, , map]] = path.otherValue;
    this.passType = passType;
    this.cameraZoomRatio = zoom || 1;
    this.setUpLayers(gameNode);
    this.applyRerollSettings();

    this.battlefield = new ChapterBattlefield(this);
    this.battlefield.updateLayout();
    this.gameCamera.setZoomRatio(this.cameraZoomRatio, 0);
    this.gameCamera.lookPos.set(Vec2.ZERO);
    this.gameCamera.setPosition(Vec2.ZERO);
    if (map) void this.loadWalls(map);

    const { sceneMap, lvid } = level;
    const loading = [this.battlefield.showBackground(sceneMap), this.createRole(new Vec2(0, this.roleY))];
    void Promise.all(loading).then(() => log.info('[进入关卡]', lvid));
    const isOneDragon = passType === PassType.Move || passType === PassType.ForwardMoveExtend;
    if (isOneDragon) void this.createDragon(parseRoutes(path.path), path, 1);
    else this.addDragons(path);

    done();
    Manager.setGroupMatrixByStr('Role', 'Monsetr', true);
    this.bronMonsterMgr = gameNode.getORaddComponent(SpawningMgr);
    this.bronMonsterMgr.init();
    const difficulty = this.passParam.isHighDiff ? 2 : 1;
    this.bossDiff = Manager.vo.switchVo.dragonBossDiff.filter(
      ([dragon, rowDifficulty]) => dragon === path.dragonLvId && rowDifficulty === difficulty,
    );
    this.sendEvent('Start');
  }

  /** Preloads the view and the images for the first card choice. */
  preloadFirstCardChoice(): void {
    const [cards] = this.mode.cardPool?.norBuffPool ?? [[]];
    const images = cards.map((id) => ModeCfg.Buff.get(id)?.icon).filter((icon) => icon !== undefined);
    for (const path of new Set([CARD_CHOICE_VIEW_PATH, ...images])) Manager.loader.preloadRes(path);
  }

  protected override setUpLayers(gameNode: Node): void {
    super.setUpLayers(gameNode);
    this.chainsNode = gameNode.getORaddChildByName('chainsNode');
    this.dragonHeadContainer = this._topEffectNode.getORaddChildByName('heads');
    this.dragonHeadContainer.zIndex = DRAGON_HEADS_Z_INDEX;
    this.lineNode = gameNode.getORaddChildByName('line');
    this.lineNode.setAttribute({ opacity: 0, active: this.passType === PassType.D360 });
  }

  /**
   * Applies the card choice settings from `switchVo`. They define, for each card pool, how many free rerolls and ad
   * rerolls the player has, and how many times the player can take all cards.
   */
  private applyRerollSettings(): void {
    for (const { poolADMap } of [this.rVo, this.recordVo.defaultData]) {
      for (const [pool, counter] of Object.entries(poolADMap)) {
        const row = Manager.vo.switchVo.dragonBoxFree.find(([key]) => key === Number(pool));
        if (row) [, counter.freeResetNum, counter.resetNum, counter.getAll = 0] = row;
      }
    }
  }

  private async loadWalls(map: number): Promise<void> {
    const walls = await UIManager.loadPrefabWithRetries(
      `entity/fight/ModeChains/map${map}`,
      () => this.gameNode.isValid,
    );
    if (!walls || !this.gameNode.isValid) return;
    Manager.loader.instantiate(walls).parent = this._mapNode.getORaddChildByName('wallNode');
    this.battlefield.updateLayout();
  }

  // ── The hero, the helpers and the captive

  /** Creates the hero. In some levels, the player then chooses cards, a weapon or a different hero. */
  createRole(position: Vec2): Promise<MCRole> {
    const setUp = (node: Node): MCRole => {
      const hero = node.getComponent(MCRole)!;
      node.parent = this._topEffectNode;
      node.zIndex = HERO_Z_INDEX;
      node.setPosition(position.x, position.y);
      this.mainRole = hero;
      hero.init();
      hero.setRole();
      hero.limitSize = this.battlefield.heroMovementArea;
      CompManager.Instance.registerComp(hero);
      if (this.otherVal[1]?.[0]) void this.createCaptive();
      void this.offerStartingChoices();
      return hero;
    };
    return spawnNode(this, 'entity/fight/ModeChains/role', setUp, () => this.returnToLobbyWithError());
  }

  private async offerStartingChoices(): Promise<void> {
    // The choices pause the fight, and dragons only grow while the fight is running.
    while (Game.mgr === this && !this.areDragonsComplete) await Time.wait(0);
    if (Game.mgr !== this) return;
    const [[, , , , weaponPick], , heroPick] = this.otherVal;
    if (weaponPick) offerCards({ type: poolType.InitialWeapon });
    const { startBuff } = this.cutDiffVal;
    if (startBuff) offerCards({ type: startBuff, poolID: startBuff });
    if (heroPick?.[0] && startingCardChoiceByLevelId[this.miniGameCfg.lvid]) {
      UIManager.OpenInQueue(HERO_OR_WEAPON_CHOICE_VIEW_PATH, MVC.openArgs().setRetryUntilLoaded());
    }
  }

  /** Creates the captive that the player has to protect. It stands at the end of the dragons' routes. */
  private async createCaptive(onCreated?: (captive: MCPet) => void): Promise<void> {
    const [roleId, , x, y] = this.otherVal[1];
    const nodeAttr: NodeAttributes = { x, y: y + this.offsetY };
    this.captive = await this.createPet(roleId, MCPet, { nodeAttr, onCreated });
  }

  /** Called when the captive dies. This defeats the hero as well, because the fight is lost. */
  onPetDead(): void {
    this.mainRole?.toDead();
  }

  override reliveSuccess(): void {
    this.mainRole?.relive();
    for (const dragon of this.chainsList) {
      const index = Math.max(
        MIN_PATH_POINT_INDEX_AFTER_RETREAT,
        dragon.curIndex - DRAGON_RETREAT_DISTANCE_ON_REVIVE,
      );
      // A dragon that has just appeared hasn't reached this point yet. It would never move again if it were sent there.
      dragon.curIndex = Math.min(dragon.curIndex, index);
    }
    if (this.otherVal[1]?.[0]) this.restoreCaptive();
    this.interruptedCardChoices.forEach(offerCards);
  }

  override cleanRewardView(): void {
    this.interruptedCardChoices = UIManager.queue
      .filter(({ type }) => type === CARD_CHOICE_VIEW_PATH)
      .map(({ args }) => args?.param as CardChoiceRequest);
    super.cleanRewardView();
  }

  /**
   * Called after a revive. Heals or replaces the captive that the dragons attack, and makes it invulnerable for a
   * while, because the dragons are still next to it.
   */
  private restoreCaptive(): void {
    const protect = (captive: MCPet): void => void captive.addBuff(BuffId.ShortInvulnerability);
    if (!this.captive?.isActive) {
      void this.createCaptive(protect);
      return;
    }
    this.captive.initHp();
    protect(this.captive);
  }

  /** Adds a helper next to the hero. */
  createRolePet(roleId: number, hero: MCRole): void {
    this.helperHeroes.add(roleId, hero);
  }

  // ── Creating dragons

  override addDragons(path: Readonly<DragonPathRow>): void {
    parseRoutes(path.path).forEach((route, i) => void this.createDragon([route], path, i + 1));
  }

  async createDragon(
    routes: Route[],
    path: Readonly<DragonPathRow>,
    dragonNumber: number,
  ): Promise<MCDragon> {
    const head = Cfg.bagMonsterLv.find({ lv: path.dragonLvId, round: dragonNumber });
    const isCircleDragon = Cfg.Monster.get(head?.monId[0] ?? 0)?.type === MonsterType.CircleDragon;
    const sectionContainer = this.chainsNode.addChild(new Node(`Chains_${++this.createdDragonCount}`));
    const node = this.dragonHeadContainer.addChild(new Node('Chains'));
    const dragon = node.addComponent(isCircleDragon ? MCDragoMutilation : MCDragon);
    dragon.pathData = path;
    dragon.segmentContainer = sectionContainer;
    if (this.passType === PassType.ForwardMoveExtend) {
      dragon.setAttribute({ sectionInterval: 4, jointNum: 1, retreatBuffer: 1, isBodyRotate: true });
    }
    dragon.init();
    dragon.setInfo(dragonNumber, routes);
    CompManager.Instance.registerComp(dragon);
    this.elementMap.set(dragon.ID, dragon);
    this.chainsList.push(dragon);
    return dragon;
  }

  // ── During the fight

  get bossParts(): MCBoss[] {
    return [...this.monsterMap.map.values()].filter((monster) => monster instanceof MCBoss);
  }

  /** Pauses or resumes the fight. It can't be resumed while the boss is arriving. */
  override gamePause(paused: boolean): void {
    if (paused || this.bronMonsterMgr?.cutStatus !== RoundStatus.BOSSCOMEON) super.gamePause(paused);
  }

  /**
   * Called by the boss's head at short intervals. Starts the next skills once all parts have finished their current
   * skills.
   */
  checkBossSkill(): void {
    const { bossSkilling } = this;
    if (bossSkilling.size > 0) {
      for (const part of bossSkilling) if (!part.isActive) bossSkilling.delete(part);
      return;
    }
    this.bronMonsterMgr?.startBossSkills();
  }

  /** Called when a powder keg has hit the hero. The explosion may push the hero upwards. */
  resetRoleY(): void {
    this.battlefield.onKegExplosion();
  }

  /** Adapts paths, heroes and walls to the new size of the screen. */
  private onResize(): void {
    if (!this.battlefield) return;
    const { offsetY, battlefield, mainRole } = this;
    battlefield.updateLayout();
    for (const dragon of this.chainsList) {
      dragon.moveUp(this.offsetY - offsetY);
      dragon.extendTrailOffScreen();
    }
    if (this.captive?.isActive) this.captive.node.y += this.offsetY - offsetY;
    if (!mainRole) return;
    mainRole.limitSize = battlefield.heroMovementArea;
    mainRole.setPosition(mainRole.position);
    this.helperHeroes.arrangeHelperHeroes(mainRole);
  }

  override newGoodsAm(drop: Reward, { x, y }: Point, ground?: Point): void {
    const maxX = this.battlefield.width / 2 - MIN_PICKUP_DISTANCE_FROM_SCREEN_EDGE;
    super.newGoodsAm(drop, { x: GameUtil.clampf(x, -maxX, maxX), y }, ground);
  }

  /**
   * Shows a puff of smoke for every kill. In other modes, the switch `deadAnim` controls this effect, but it doesn't
   * apply to chapters.
   */
  override showEntityDieEffect(
    _life: number,
    nodeAttr: NodeAttributes = {},
  ): ReturnType<FightWorld['showEntityDieEffect']> {
    void this.showEffectByPath('bones/skill/fx_draw', { nodeAttr, delayRemove: 0.3 });
    return new Promise(() => {});
  }

  override getCutGameData(): FightAnalyticsFields {
    return { ...super.getCutGameData(), Lv: this.miniGameCfg.lvid, Batch: this.progress.toFixed(2) };
  }

  override destroy(): void {
    super.destroy();
    this.recordVo.destroy();
  }
}
