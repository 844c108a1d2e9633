import { log, type Node, type Point, Sprite, system, type Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import type { ActivityRow } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { BuffId, RoleId } from '#game/config/ids';
import { GAME_MODES } from '#game/config/modes';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { FightAnalyticsFields } from '#game/module/fight/events';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { FightWorld, type TargetQuery } from '#game/module/fight/world/FightWorld';
import { spawnNode } from '#game/module/fight/world/spawning';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { BACKPACK_BATTLE_RECORD_NAME } from '#game/StorageID';
import { GameUtil } from '#game/util/GameUtil';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { RecordVo } from '#game/vo/RecordVo';
import type { M20_Fight_PackView } from '../view/M20_Fight_PackView';
import type { M20_FightUIView } from '../view/M20_FightUIView';
import { BackHeroProp } from './BackHeroProp';
import { BackpackHeroHome } from './BackpackHeroHome';
import { BlockSize, PassType, PropType } from './definitions';
import type { M20Prop_Equip } from './items/M20Prop_Equip';
import { RecordData, type RunParam } from './RecordData';
import { SpawningMgr } from './SpawningMgr';
import { reopenPendingRewardViews, restoreRun, writeRunRecord } from './savedRun';
import { TurnOrder } from './TurnOrder';

const CARD_CHOICE_VIEW_PATH = 'ui/ModeBackpackHero/M20_FightBuffView';
const PREFAB_FOLDER = 'entity/fight/ModeBackpackHero/';
const DEATH_EFFECT_PATH = 'bones/skill/fx_draw';
/** Height of a monster's centre above its feet, in px. */
const MONSTER_CENTER_OFFSET_Y = 50;
const GROUND_PICTURE_COUNT = 11;
/** Half of the minimum width of the field, in px. */
const HALF_FIELD_WIDTH = 375;
/** Monsters appear within this fraction of the field's width. */
const RELATIVE_SPAWN_AREA_WIDTH = 0.8;
/**
 * Height of the bar at the top of the screen, in px. Monsters behind the bar aren't targeted, because the player
 * couldn't see the hits.
 */
const TOP_BAR_HEIGHT = 230;
/** Remaining count of items that have no limit per run. */
const PRACTICALLY_UNLIMITED_COUNT = 999;
/** Duration of the coin challenge, in which the player collects coins until the time is up. */
const COIN_CHALLENGE_SECONDS = 300;
const PRACTICALLY_UNLIMITED_SECONDS = 99999;

/** The saved record of a run. `SaveData` first updates the record to the current state of the run. */
class RunRecord extends RecordVo.Mgr<RecordData> {
  constructor(private readonly updateRecord: () => boolean) {
    super(BACKPACK_BATTLE_RECORD_NAME, () => new RecordData());
  }

  override SaveData(): void {
    if (this.updateRecord()) super.SaveData();
  }
}

/**
 * A run of the backpack battle, in which the player packs a backpack with equipment that then fights waves of monsters.
 * The player can leave a run at any time and continue it later.
 */
export class BackpackWorld extends FightWorld {
  declare bronMonsterMgr: SpawningMgr | null;
  declare uiView: M20_FightUIView | null;
  override readonly recordVo = new RunRecord(() => this.copyStateToRecord());
  /**
   * The stored run that is being continued. Missing fields have their default values. Undefined in a new run, whose
   * record contains no backpack yet.
   */
  readonly lastReadData = this.rVo.Block2.length > 0 ? GameUtil.deepCopy(this.rVo) : undefined;
  readonly passParam: RunParam;
  readonly passType: PassType;
  readonly level: number;
  /** Contains the player's silver in this run. In the coin challenge, it also contains the collected coins. */
  override readonly knapsackMgr = new KnapsackVo.Mgr(false, 'MBackpackHero');
  /** Set by the backpack view when it opens. */
  packView: M20_Fight_PackView | null = null;
  /** The fighters of the current wave. Each of them represents a piece of equipment. */
  readonly curBackHeroProp: BackHeroProp[] = [];
  /** IDs of the fighters that have just started a skill. All other fighters have to wait for them. */
  readonly propSkilling = new Set<number>();
  readonly turnOrder = new TurnOrder(this.propSkilling);
  /** Whether saving is disabled. This is the case while a stored run is being restored, and after a run has ended. */
  private isSavingDisabled = !!this.lastReadData;
  private hero: BackpackHeroHome | null = null;

  constructor(param: RunParam = {}) {
    super();
    const { lastReadData: last } = this;
    this.passParam = this.rVo.passParam ?? param;
    this.passType = last?.passType ?? this.passParam.PassType ?? PassType.Default;
    this.level = last?.level || this.passParam.Lv || this.mode.PlayingLv;
    this.scenceSize = [-HALF_FIELD_WIDTH, HALF_FIELD_WIDTH, -667, 667];
  }

  override get mode(): ModeBackpackHeroModel {
    return ModeBackpackHeroModel.instance;
  }

  get rVo(): RecordData {
    return this.recordVo.vo;
  }

  override get isChallenge(): boolean {
    return this.passType !== PassType.Default;
  }

  override get curActivity(): Readonly<ActivityRow> | null {
    return this.isChallenge ? (Cfg.activity.get(this.passType) ?? null) : null;
  }

  get batchNum(): number {
    return this.bronMonsterMgr?.batchNum ?? 0;
  }

  /** Number of rewarded ads watched in this run. */
  get watchedAdCount(): number {
    return Manager.AD?.data[Game.Mode.BACKPACKHERO] ?? 0;
  }

  set watchedAdCount(count: number) {
    if (Manager.AD) Manager.AD.data[Game.Mode.BACKPACKHERO] = count;
  }

  override backpackContainsAnyOf(ids: readonly number[]): boolean {
    const { propList, StoreList } = this.packView!;
    return StoreList.arr.length > 0 || propList.arr.some(({ mergeCfg }) => ids.includes(mergeCfg.id));
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_ClickBackHome, this.deleteSavedRun, this);
    Notifier.changeCall(on, CallID.Fight_GetFightID, this.getFightID, this);
    system.changeListener(on, 'resize', this.resetCamera, this);
  }

  /**
   * Closes the view in which the player chooses a card. The choice isn't lost, because `cardsDue` still counts it, and
   * the view opens again later.
   */
  override cleanRewardView(): void {
    if (UIManager.isOpenOrLoading(CARD_CHOICE_VIEW_PATH)) UIManager.Close(CARD_CHOICE_VIEW_PATH);
    super.cleanRewardView();
  }

  getFightID(): number {
    return this.rVo.FightID;
  }

  // ── Starting a run

  override loadMap(gameNode: Node, done: () => void): void {
    this.setUpLayers(gameNode);
    this._finishCall = done;
    this.resetCamera();
    const { cutZoomRatio } = this.gameCamera;
    const halfWidth = (HALF_FIELD_WIDTH / cutZoomRatio) * RELATIVE_SPAWN_AREA_WIDTH;
    this.scenceSize = [-halfWidth, halfWidth, 0, 0];
    void this.loadGround();
    this.bronMonsterMgr = gameNode.getORaddComponent(SpawningMgr);
    this.bronMonsterMgr.init();
    if (!this.lastReadData) this.initNewRun();
    const { roleId, lv } = this.lastReadData?.role ?? this.mode.cutUseRole;
    const row = Cfg.RoleLv.find({ roleId: roleId || RoleId.DefaultBackpackHero, lv: lv || 1 });
    void this.createHomeBuild(row ?? Cfg.RoleLv.find({ roleId: RoleId.DefaultBackpackHero, lv: 1 })!);
    this.sendEvent('Start');
  }

  /** Places the camera so that the field starts at the bottom of the screen. */
  private resetCamera(): void {
    const { gameCamera } = this;
    gameCamera.setZoomRatio(1, 0);
    gameCamera.lookPos.setVal(0, Manager.vo.designSize.height / 2);
    gameCamera.setPosition(gameCamera.lookPos);
  }

  private async loadGround(): Promise<void> {
    const { sceneMap, sceneElement } = Cfg.BagModeLv.tryGet(this.level)[1] ?? {};
    const ground = await Manager.loader.loadPrefab(`${PREFAB_FOLDER}map`, () => Game.mgr === this);
    if (Game.mgr !== this) return ground.destroy();
    ground.parent = this._mapNode;
    ground.zIndex = -1;
    const picture = sceneMap ?? `img/map/ground0${GameUtil.random(1, GROUND_PICTURE_COUNT + 1)}`;
    void Manager.loader.loadSpriteToSprit(picture, ground.getComponent(Sprite)!, this.gameNode);
    for (const i of [1, 2]) {
      const platform = this._entityNode.getChildByPath(`BackpackHeroHomeBG/platform_${i}`);
      const picturePath = sceneElement?.[3 - i];
      if (platform && picturePath)
        void Manager.loader.loadSpriteToSprit(picturePath, platform.getComponent(Sprite)!, this.gameNode);
    }
  }

  /** Sets the limits for a new run, for example how many gems may be offered. The limits are defined in `switchVo`. */
  private initNewRun(): void {
    const { rVo, passType, level, curActivity } = this;
    const { adGrid, Lv3EquipAppear, gemAppearBegin, adRefreshEquip } = Manager.vo.switchVo;
    if (curActivity?.silverCoin) {
      this.knapsackMgr.addGoods(CurrencyConfigDefine.silver, curActivity.silverCoin);
    }
    const [, , rare = 0, best = 0] =
      gemAppearBegin.find(([gemLevel]) => gemLevel === level) ?? gemAppearBegin.at(-1) ?? [];
    rVo.adGrid = adGrid[0];
    rVo.Lv3EquipAppear = Lv3EquipAppear[0] ? Lv3EquipAppear[2] : 0;
    rVo.gemAppearBegin = [9999, 9999, 9999, rare, best];
    rVo.countdownTime =
      passType === PassType.ChallengeCoin ? COIN_CHALLENGE_SECONDS : PRACTICALLY_UNLIMITED_SECONDS;
    rVo.adRefreshEquip = adRefreshEquip[0] >= 0 ? adRefreshEquip[0] : 9999;
    const EquipFightBegin = this.mode.userEquipPack.equipmentInUse.map(({ id, num }) => [id, num]);
    Notifier.send(ListenID.Event_SendEvent, 'Equip', { FightID: rVo.FightID, EquipFightBegin });
  }

  // ── Creating and reviving the hero

  override get mainRole(): BackpackHeroHome | null {
    return this.hero;
  }

  /** Unlike in other modes, the camera doesn't follow the hero. */
  override set mainRole(hero: BackpackHeroHome | null) {
    this.hero = hero;
  }

  /** Creates the hero, or returns the existing one. */
  async createHomeBuild(row: Readonly<RoleLvRow>): Promise<BackpackHeroHome> {
    if (this.hero) return this.hero;
    const setUp = (node: Node): BackpackHeroHome => {
      const hero = node.getComponent(BackpackHeroHome)!;
      node.parent = this._topEffectNode;
      node.setPosition(0, 0);
      this.mainRole = hero;
      hero.init();
      hero.setData(row);
      CompManager.Instance.registerComp(hero);
      this.elementMap.set(hero.ID, hero);
      this._finishCall?.();
      return hero;
    };
    return spawnNode(this, GAME_MODES[Game.Mode.BACKPACKHERO]!.heroPrefabPath!, setUp, () =>
      this.returnToLobbyWithError(),
    );
  }

  override reliveSuccess(): void {
    this.hero?.relive();
  }

  // ── Fighters that represent the equipment

  /** Creates a fighter for each piece of equipment in the backpack. Called at the start of a wave. */
  reloadPropToScence(): void {
    this.removeEquipmen();
    const { hero, packView } = this;
    if (!hero || !packView) return;
    for (const item of hero.equipList) void this.createProp(item);
    const [storedItem] = packView.StoreList.arr;
    if (storedItem?.propType !== PropType.MergeEquipment) return;
    hero.buffMgr?.use(BuffId.StoredItemFights, false, () => {
      void this.createProp(storedItem as M20Prop_Equip).then((fighter) => {
        hero.buffMgr?.use(BuffId.StoredItemBuff, false, ({ cutVo }) => fighter.addBuff(cutVo.value[0][0]));
      });
    });
  }

  createProp(item: M20Prop_Equip): Promise<BackHeroProp> {
    const wave = this.batchNum;
    return spawnNode(this, `${PREFAB_FOLDER}BackHeroProp`, (node) => {
      const { hero } = this;
      // The wave may have ended while the prefab was loading.
      if (!hero || !item.isValid || this.batchNum > wave + 1) return null;
      const fighter = node.getComponent(BackHeroProp)!;
      node.parent = this._entityNode;
      node.setPosition(hero.position.x, hero.position.y);
      fighter.init();
      fighter.parent = hero;
      fighter.set(item);
      CompManager.Instance.registerComp(fighter);
      this.elementMap.set(fighter.ID, fighter);
      this.curBackHeroProp.push(fighter);
      this.uiView?.resetEquipList();
      return fighter;
    });
  }

  removeEquipmen(): void {
    for (const fighter of this.curBackHeroProp) fighter.removeEntityToUpdate();
    this.curBackHeroProp.length = 0;
  }

  /**
   * Returns the monsters that are closest to the hero's wall, measured vertically. If there are fewer monsters than
   * requested, some of them are returned several times.
   */
  override getTarget(query: TargetQuery = {}): OrganismBase[] {
    const { hero } = this;
    const { target = hero, ignoreID } = query;
    if (!hero || !target) return [];
    if (target.atkCamp === CampType.One) return [hero];
    const maxNum = query.maxNum || 10;
    const radius = query.radius || 350;
    const wallY = hero.node.y + 0.9 * hero.node.height;
    const maxY = Manager.vo.designSize.height - TOP_BAR_HEIGHT;
    const distance = ({ node }: OrganismBase) => Math.abs(node.y - wallY);
    const targets: OrganismBase[] = this._MonsterOnScreenList
      .filter((monster) => monster.isActive && !monster.isInvincible && !ignoreID?.includes(monster.ID))
      .filter(({ node }) => node.y < maxY)
      .filter((monster) => distance(monster) <= radius)
      .sort((a, b) => distance(a) - distance(b))
      .slice(0, maxNum);
    const count = targets.length;
    while (count > 0 && targets.length < maxNum) targets.push(targets[Game.randomInt(0, count - 1)]);
    return targets;
  }

  /** Subtracts `dec` from the number of times that an item may still appear in this run, and returns the result. */
  gemGetNum(id: number, dec = 0): number {
    const limit = this.rVo.gemGetNum.find(([limited]) => limited === id);
    if (!limit) return PRACTICALLY_UNLIMITED_COUNT;
    limit[1] -= dec;
    return limit[1];
  }

  /** Score multiplier for a challenge. It depends on the chosen buffs and debuffs. */
  get cgScoreAdd(): number {
    const { buff = [], debuff = [] } = this.curActivity ?? {};
    const chosen = this.passParam.Buff ?? [];
    return [...buff, ...debuff].reduce((sum, [id, , score]) => sum + (chosen.includes(id) ? score : 0), 1);
  }

  /**
   * Returns the centres of all cells in a ground, which is an area where the backpack can be extended. `rows` starts
   * with the bottom row, and "0" means that there is no cell.
   */
  analysisBlockLimt(rows: readonly string[]): Point[] {
    const middle = (index: number, count: number) => (index - count / 2) * BlockSize + BlockSize / 2;
    return rows.flatMap((row, y) =>
      [...row].flatMap((cell, x) =>
        cell === '0' ? [] : [{ x: middle(x, row.length), y: middle(y, rows.length) }],
      ),
    );
  }

  // ── Saving and continuing a run

  /** Saves the current state of the run. */
  saveRecordVo(): void {
    this.recordVo.SaveData();
  }

  private copyStateToRecord(): boolean {
    if (this.isSavingDisabled || !this.hero?.isValid || !this.packView?.node.isValid) return false;
    return writeRunRecord(this, this.hero);
  }

  /**
   * Restores the stored run, if there is one. Called when the backpack view has opened, because the restored items are
   * placed in that view.
   */
  resume(): void {
    if (this.lastReadData) void this.readRecordData(this.lastReadData);
  }

  async readRecordData(data: RecordData): Promise<void> {
    try {
      await restoreRun(this, this.hero!, data);
    } catch (error) {
      log.report('Failed to restore the stored run', error);
    }
    if (Game.mgr !== this || this.isOver) return;
    this.isSavingDisabled = false;
    reopenPendingRewardViews(this);
  }

  /** Deletes the stored run, so that it can't be continued. */
  deleteSavedRun(): void {
    this.isSavingDisabled = true;
    this.recordVo.CleanData();
  }

  /** Adds a burst and a sound when a monster dies, so that kills feel rewarding. */
  override showEntityDieEffect(
    life?: number,
    attributes: { position?: Vec2; scale?: number } = {},
  ): ReturnType<FightWorld['showEntityDieEffect']> {
    const { position, scale = 1 } = attributes;
    const nodeAttr = {
      parent: this._topEffectNode,
      position: position?.add({ x: 0, y: MONSTER_CENTER_OFFSET_Y * scale }),
      scale: 1.4 * scale,
    };
    void this.showEffectByPath(DEATH_EFFECT_PATH, { nodeAttr, delayRemove: 0.3 });
    Manager.audio.playAudio(SoundDefine.sfx_dragonhit);
    return super.showEntityDieEffect(life, attributes);
  }

  override getCutGameData(): FightAnalyticsFields {
    const { packView, passType } = this;
    return {
      ...super.getCutGameData(),
      PassType: passType,
      Block: packView?.grid.backpackCells.length ?? 0,
      EBlock: packView?.hasSpace ?? 0,
    };
  }

  override destroy(): void {
    super.destroy();
    this.recordVo.destroy();
    this.hero = this.packView = null;
  }
}
