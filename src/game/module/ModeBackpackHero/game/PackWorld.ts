import { log, type Node, type Point, Sprite, system, type Vec2 } from '#engine';
import { CallID } from '#game/CallID';
import type { ActivityRow } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { BuffId, RoleId } from '#game/config/ids';
import { MODES } from '#game/config/modes';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { FightReport } from '#game/module/fight/events';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { FightWorld, type TargetQuery } from '#game/module/fight/world/FightWorld';
import { spawnNode } from '#game/module/fight/world/spawning';
import { GameUtil } from '#game/util/GameUtil';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { RecordVo } from '#game/vo/RecordVo';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import type { M20_Fight_PackView } from '../view/M20_Fight_PackView';
import type { M20_FightUIView } from '../view/M20_FightUIView';
import { BackHeroProp } from './BackHeroProp';
import { BackpackHeroHome } from './BackpackHeroHome';
import type { M20Prop_Equip } from './items/M20Prop_Equip';
import { BlockSize, PassType, PropType } from './kinds';
import { RecordData, type RunParam } from './RecordData';
import { SpawningMgr } from './SpawningMgr';
import { openGifts, readRun, writeRun } from './storedRun';
import { TurnOrder } from './TurnOrder';

const CARDS = 'ui/ModeBackpackHero/M20_FightBuffView';
const PREFABS = 'entity/fight/ModeBackpackHero/';
const PUFF = 'bones/skill/fx_draw';
/** From a monster's feet to its middle. */
const BELLY = 50;
const GROUNDS = 11;
/** Half of the narrowest field, and the share of it on which monsters come. */
const HALF_FIELD = 375;
const MONSTERS_ACROSS = 0.8;
/** Nobody is shot at below the bar at the screen's upper edge: the player wants to see it. */
const HIDDEN = 230;
/** Whatever isn't limited in a run. */
const UNLIMITED = 999;
const COIN_RUN_SECONDS = 300;
const NO_COUNTDOWN = 99999;

/** Keeps a run: whoever asks to save it saves all of it as it is now. */
class RunRecord extends RecordVo.Mgr<RecordData> {
  constructor(private readonly takeDown: () => boolean) {
    super('MBackpackHero', () => new RecordData());
  }

  override SaveData(): void {
    if (this.takeDown()) super.SaveData();
  }
}

/** One run of the backpack battle, from its first pack to its end. It can be closed at any moment, and goes on later. */
export class PackWorld extends FightWorld {
  declare bronMonsterMgr: SpawningMgr | null;
  declare uiView: M20_FightUIView | null;
  override readonly recordVo = new RunRecord(() => this.takeDown());
  /** The run that is taken up again, with what older ones lack; none in a new one. */
  readonly lastReadData = this.recordVo.ReadData() && GameUtil.deepCopy(this.recordVo.vo);
  readonly passParam: RunParam;
  readonly passType: PassType;
  readonly level: number;
  /** Silver, and the coins of a coin run. */
  override readonly knapsackMgr = new KnapsackVo.Mgr(false, 'MBackpackHero');
  /** The panel puts itself here. */
  packView: M20_Fight_PackView | null = null;
  /** The fighters of this wave. */
  readonly curBackHeroProp: BackHeroProp[] = [];
  /** Those that are just starting a skill: the others wait. */
  readonly propSkilling = new Set<number>();
  readonly turns = new TurnOrder(this.propSkilling);
  /** What is stored is being laid out again, or there is nothing to keep any more. */
  private isUnsaved = !!this.lastReadData;
  private home: BackpackHeroHome | null = null;

  constructor(param: RunParam = {}) {
    super();
    const { lastReadData: last } = this;
    this.passParam = last?.passParam ?? param;
    this.passType = last?.passType ?? this.passParam.PassType ?? PassType.Default;
    this.level = last?.level || this.passParam.Lv || this.mode.PlayingLv;
    this.scenceSize = [-HALF_FIELD, HALF_FIELD, -667, 667];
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

  /** Rewarded videos watched in this run. */
  get videos(): number {
    return Manager.AD?.data[Game.Mode.BACKPACKHERO] ?? 0;
  }

  countVideos(count: number): void {
    if (Manager.AD) Manager.AD.data[Game.Mode.BACKPACKHERO] = count;
  }

  override packHolds(things: readonly number[]): boolean {
    const { propList, StoreList } = this.packView!;
    return StoreList.arr.length > 0 || propList.arr.some(({ mergeCfg }) => things.includes(mergeCfg.id));
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_ClickBackHome, this.forget, this);
    Notifier.changeCall(on, CallID.Fight_GetFightID, this.getFightID, this);
    if (on) system.on('resize', this.lookAtField, this);
    else system.off('resize', this.lookAtField, this);
  }

  /** Choices of cards that are still due come again by themselves. */
  override cleanRewardView(): void {
    if (UIManager.isAsked(CARDS)) UIManager.Close(CARDS);
    super.cleanRewardView();
  }

  getFightID(): number {
    return this.rVo.FightID;
  }

  // ── Start

  override loadMap(gameNode: Node, done: () => void): void {
    this.bindLayers(gameNode);
    this._finishCall = done;
    this.lookAtField();
    const { cutZoomRatio } = this.gameCamera;
    const half = (HALF_FIELD / cutZoomRatio) * MONSTERS_ACROSS;
    this.scenceSize = [-half, half, 0, 0];
    void this.showGround();
    this.bronMonsterMgr = gameNode.getORaddComponent(SpawningMgr);
    this.bronMonsterMgr.init();
    if (!this.lastReadData) this.beginRun();
    const { roleId, lv } = this.lastReadData?.role ?? this.mode.cutUseRole;
    const row = Cfg.RoleLv.find({ roleId: roleId || RoleId.PackHero, lv: lv || 1 });
    void this.createHomeBuild(row ?? Cfg.RoleLv.find({ roleId: RoleId.PackHero, lv: 1 })!);
    this.sendEvent('Start');
  }

  /** The field begins at the screen's lower edge. */
  private lookAtField(): void {
    const { gameCamera } = this;
    gameCamera.setZoomRatio(1, 0);
    gameCamera.lookPos.setVal(0, Manager.vo.designSize.height / 2);
    gameCamera.setPosition(gameCamera.lookPos);
  }

  private async showGround(): Promise<void> {
    const { sceneMap, sceneElement } = Cfg.BagModeLv.tryGet(this.level)[1] ?? {};
    const ground = await Manager.loader.loadPrefab(`${PREFABS}map`, () => Game.mgr === this);
    if (Game.mgr !== this) return ground.destroy();
    ground.parent = this._mapNode;
    ground.zIndex = -1;
    const { width, height } = Manager.vo.designSize;
    ground.scale = Math.max(width / ground.width, height / ground.height);
    const picture = sceneMap ?? `img/map/ground0${GameUtil.random(1, GROUNDS + 1)}`;
    void Manager.loader.loadSpriteToSprit(picture, ground.getComponent(Sprite)!, this.gameNode);
    for (const i of [1, 2]) {
      const platform = this._entityNode.getChildByPath(`BackpackHeroHomeBG/platform_${i}`);
      const art = sceneElement?.[3 - i];
      if (platform && art)
        void Manager.loader.loadSpriteToSprit(art, platform.getComponent(Sprite)!, this.gameNode);
    }
  }

  /** What the switches allow in one run. */
  private beginRun(): void {
    const { rVo, passType, level, curActivity } = this;
    const { adGrid, Lv3EquipAppear, gemAppearBegin, adRefreshEquip } = Manager.vo.switchVo;
    if (curActivity?.silverCoin) {
      this.knapsackMgr.addGoods(CurrencyConfigDefine.silver, curActivity.silverCoin);
    }
    const [, , rare = 0, best = 0] =
      gemAppearBegin.find(([from]) => from === level) ?? gemAppearBegin.at(-1) ?? [];
    rVo.adGrid = adGrid[0];
    rVo.Lv3EquipAppear = Lv3EquipAppear[0] ? Lv3EquipAppear[2] : 0;
    rVo.gemAppearBegin = [9999, 9999, 9999, rare, best];
    rVo.countdownTime = passType === PassType.ChallengeCoin ? COIN_RUN_SECONDS : NO_COUNTDOWN;
    rVo.adRefreshEquip = adRefreshEquip[0] >= 0 ? adRefreshEquip[0] : 9999;
    const EquipFightBegin = this.mode.userEquipPack.fitted.map(({ id, num }) => [id, num]);
    Notifier.send(ListenID.Event_SendEvent, 'Equip', { FightID: rVo.FightID, EquipFightBegin });
  }

  // ── The home

  override get mainRole(): BackpackHeroHome | null {
    return this.home;
  }

  /** The camera stands still. */
  override set mainRole(home: BackpackHeroHome | null) {
    this.home = home;
  }

  /** The one home, as that hero. */
  async createHomeBuild(row: Readonly<RoleLvRow>): Promise<BackpackHeroHome> {
    if (this.home) return this.home;
    const setUp = (node: Node): BackpackHeroHome => {
      const home = node.getComponent(BackpackHeroHome)!;
      node.parent = this._topEffectNode;
      node.setPosition(0, 0);
      this.mainRole = home;
      home.init();
      home.setData(row);
      CompManager.Instance.registerComp(home);
      this.elementMap.set(home.ID, home);
      this._finishCall?.();
      return home;
    };
    return spawnNode(this, MODES[Game.Mode.BACKPACKHERO]!.hero!, setUp, () => this.leadBack());
  }

  override reliveSuccess(): void {
    this.home?.relive();
  }

  // ── The equipment fights

  /** Makes the fighters of a wave. */
  reloadPropToScence(): void {
    this.removeEquipmen();
    const { home, packView } = this;
    if (!home || !packView) return;
    for (const item of home.equipList) void this.createProp(item);
    const [stored] = packView.StoreList.arr;
    if (stored?.propType !== PropType.MergeEquipment) return;
    home.buffMgr?.use(BuffId.StoreFights, false, () => {
      void this.createProp(stored as M20Prop_Equip).then((fighter) => {
        home.buffMgr?.use(BuffId.StoreBuff, false, ({ cutVo }) => fighter.addBuff(cutVo.value[0][0]));
      });
    });
  }

  createProp(item: M20Prop_Equip): Promise<BackHeroProp> {
    const wave = this.batchNum;
    return spawnNode(this, `${PREFABS}BackHeroProp`, (node) => {
      const { home } = this;
      // The wave may have ended before its fighter came.
      if (!home || !item.isValid || this.batchNum > wave + 1) return null;
      const fighter = node.getComponent(BackHeroProp)!;
      node.parent = this._entityNode;
      node.setPosition(home.position.x, home.position.y);
      fighter.init();
      fighter.parent = home;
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

  /** By height alone: whoever is nearest to the home's wall, and then anybody of them. */
  override getTarget(query: TargetQuery = {}): OrganismBase[] {
    const { home } = this;
    const { target = home, ignoreID } = query;
    if (!home || !target) return [];
    if (target.atkCamp === CampType.One) return [home];
    const maxNum = query.maxNum || 10;
    const radius = query.radius || 350;
    const wall = home.node.y + 0.9 * home.node.height;
    const seen = Manager.vo.designSize.height - HIDDEN;
    const gap = ({ node }: OrganismBase) => Math.abs(node.y - wall);
    const found: OrganismBase[] = this._MonsterOnScreenList
      .filter((monster) => monster.isActive && !monster.isInvincible && !ignoreID?.includes(monster.ID))
      .filter(({ node }) => node.y < seen)
      .filter((monster) => gap(monster) <= radius)
      .sort((a, b) => gap(a) - gap(b))
      .slice(0, maxNum);
    const count = found.length;
    while (count > 0 && found.length < maxNum) found.push(found[Game.randomInt(0, count - 1)]);
    return found;
  }

  // ── What a run counts

  /** How often the thing may still come in this run, once `dec` are gone. */
  gemGetNum(id: number, dec = 0): number {
    const limit = this.rVo.gemGetNum.find(([limited]) => limited === id);
    if (!limit) return UNLIMITED;
    limit[1] -= dec;
    return limit[1];
  }

  /** What the chosen buffs and debuffs make of a challenge's score. */
  get cgScoreAdd(): number {
    const { buff = [], debuff = [] } = this.curActivity ?? {};
    const chosen = this.passParam.Buff ?? [];
    return [...buff, ...debuff].reduce((sum, [id, , score]) => sum + (chosen.includes(id) ? score : 0), 1);
  }

  /** The middles of a ground's cells, row by row from below. */
  analysisBlockLimt(rows: readonly string[]): Point[] {
    const middle = (at: number, count: number) => (at - count / 2) * BlockSize + BlockSize / 2;
    return rows.flatMap((row, y) =>
      [...row].flatMap((cell, x) =>
        cell === '0' ? [] : [{ x: middle(x, row.length), y: middle(y, rows.length) }],
      ),
    );
  }

  // ── Closed and taken up again

  /** Keeps the run as it is now. */
  saveRecordVo(): void {
    this.recordVo.SaveData();
  }

  private takeDown(): boolean {
    if (this.isUnsaved || !this.home?.isValid || !this.packView?.node.isValid) return false;
    return writeRun(this, this.home);
  }

  /** The pack stands: a stored run is laid out in it again. */
  resume(): void {
    if (this.lastReadData) void this.readRecordData(this.lastReadData);
  }

  async readRecordData(data: RecordData): Promise<void> {
    try {
      await readRun(this, this.home!, data);
    } catch (error) {
      log.report('The stored run', error);
    }
    if (Game.mgr !== this || this.isOver) return;
    this.isUnsaved = false;
    openGifts(this);
  }

  /** The run is over: it can't be taken up again. */
  forget(): void {
    this.isUnsaved = true;
    this.recordVo.CleanData();
  }

  /** Whoever falls bursts, and is heard: a kill is what all the packing is for. */
  override showEntityDieEffect(
    life?: number,
    attributes: { position?: Vec2; scale?: number } = {},
  ): ReturnType<FightWorld['showEntityDieEffect']> {
    const { position, scale = 1 } = attributes;
    const nodeAttr = {
      parent: this._topEffectNode,
      position: position?.add({ x: 0, y: BELLY * scale }),
      scale: 1.4 * scale,
    };
    void this.showEffectByPath(PUFF, { nodeAttr, delayRemove: 0.3 });
    Manager.audio.playAudio(SoundDefine.sfx_dragonhit);
    return super.showEntityDieEffect(life, attributes);
  }

  // ── Reports and end

  override getCutGameData(): FightReport {
    const { packView, passType } = this;
    return {
      ...super.getCutGameData(),
      PassType: passType,
      Block: packView?.map[2].box.length ?? 0,
      EBlock: packView?.hasSpace ?? 0,
    };
  }

  override destroy(): void {
    super.destroy();
    this.recordVo.destroy();
    this.home = this.packView = null;
  }
}
