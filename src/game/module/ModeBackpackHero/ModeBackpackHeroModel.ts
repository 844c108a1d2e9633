import type { ActivityRow } from '#game/config/activityCfg';
import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { TaskId } from '#game/config/ids';
import { RoleKind, type RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { ProgressService } from '#game/manager/services';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { KnapsackVo } from '#game/vo/KnapsackVo';
import { AdLadder } from './adReward/AdLadder';
import { BackpackRecord } from './BackpackRecord';
import { EquipmentUnlocks } from './EquipmentUnlocks';
import { fightHeroBuff, getUnlockBuff } from './fightGifts';
import type { drawBuffs } from './game/draws/drawBuffs';
import type { drawOffers } from './game/draws/drawOffers';
import { MenuMarks } from './MenuMarks';
import { type EquipItem, UserEquipPack } from './UserEquipPack';
import { showUpgrades } from './upgradeBadges';

const { RarityType } = GameSeting;

/** What is left to say of a draw from the running fight. */
type AfterRun<Draw> = Draw extends (run: never, ...how: infer How) => unknown ? How : never;

/** Merge level whose variants the player chooses from, where there are more than two. */
const CHOICE_LEVEL = 4;
/** How the ids of goods begin that stay bought out for the day, whatever the shop offers next. */
const LASTING = ['100', '101', '200', '300'];

/**
 * What the player builds up between fights: equipment, fragments, heroes, watched videos, and how often he may still do
 * what is limited by day. The bags exist from the end of the login on.
 */
export class ModeBackpackHeroModel extends MVC.BaseModel implements ProgressService {
  static readonly instance = new ModeBackpackHeroModel();

  readonly gameMode = Game.Mode.BACKPACKHERO;
  /** Minutes for a point of energy. */
  readonly energyMinoffset = 20;
  /** The energy for the time away has been credited: its clock may go on. */
  ischeckdone = false;
  /** Equipment whose highest merge level has variants to choose from. */
  canMergeEquip: number[] = [];
  /** The level of a backpack run that names none. */
  PlayingLv = 1;
  /** Address of the picture that the player's advertisement promised; empty = none. */
  adGameSS = '';

  /** Rarity of what names equipment of a rarity, not a piece. */
  readonly buffmap: Readonly<Record<number, GameSeting.RarityType>> = {
    [RarityType.C]: RarityType.C,
    [RarityType.B]: RarityType.B,
    [RarityType.A]: RarityType.A,
    [RarityType.S]: RarityType.S,
    [Item.Equipfragments]: RarityType.C,
    [Item.BEquipfragments]: RarityType.B,
    [Item.AEquipfragments]: RarityType.A,
    [Item.SEquipfragments]: RarityType.S,
  };
  /** Currencies that are shown with the mark of a fragment. */
  readonly fragments: readonly number[] = [
    Item.Equipfragments,
    Item.BEquipfragments,
    Item.AEquipfragments,
    Item.SEquipfragments,
    Item.Herofragments_xs,
    Item.Herofragments_xh,
    Item.Herofragments_xm,
    Item.Herofragments_dz,
    Item.Herofragments_ed,
    Item.Herofragments_hzg,
    Item.Herofragments_sb,
    Item.axeEquipfragments,
  ];

  /** Fragments by the id of their hero or piece of equipment. */
  fragmentsPack!: KnapsackVo.Mgr;
  /** "role" and the heroes' levels, watched videos, the boxes' level, and what happens once only. */
  fightinfopack!: KnapsackVo.Mgr;
  /** What the shop offers today. */
  shopGoodspck!: KnapsackVo.Mgr;
  /** Counts that start anew each day. */
  dailyAdpack!: KnapsackVo.Mgr;
  userEquipPack!: UserEquipPack;
  recordVo!: BackpackRecord;

  /** The offers in the pack and the cards of a level-up: the battle's own code brings these draws along. */
  fightPropWidth!: (...how: AfterRun<typeof drawOffers>) => ReturnType<typeof drawOffers>;
  fightBuffWidth!: (...how: AfterRun<typeof drawBuffs>) => ReturnType<typeof drawBuffs>;

  readonly ladder = new AdLadder(this);
  private readonly unlocks = new EquipmentUnlocks(this);
  private readonly marks = new MenuMarks(this);

  get rVo(): BackpackRecord['vo'] {
    return this.recordVo.vo;
  }

  get game(): typeof Game.mgr {
    return Game.mgr;
  }

  get role(): NonNullable<typeof Game.mgr>['mainRole'] | null {
    return Game.mgr?.mainRole ?? null;
  }

  get curActivity(): Readonly<ActivityRow> | null {
    return Game.mgr?.curActivity ?? null;
  }

  get cardPool(): Readonly<BagModeSkillPoolRow> | undefined {
    return Cfg.BagModeSkillPool.get(1);
  }

  /** Needs the bags and the chapters' record. */
  loginFinish(): void {
    this.recordVo = new BackpackRecord(this);
    this.takeOldChapters();
    this.userEquipPack = new UserEquipPack(this);
    if (this.userEquipPack.size === 0) this.giveStart();
    this.checkCanUpgrade();
    this.canMergeEquip = Cfg.RoleUnlock.filter({ type: RoleKind.Equipment, isShow: 1 })
      .map(({ id }) => id)
      .filter((equipId) => Cfg.EquipMergeLv.filter({ equipId, lv: CHOICE_LEVEL }).length > 2);
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.PassChapter, this.rVo.curPassLv);
  }

  /** The count of passed chapters was kept in a bag once. */
  private takeOldChapters(): void {
    const passed = this.fightinfopack.has('pass_round');
    if (!passed) return;
    for (let lvid = 1; lvid <= passed + 1; lvid++) this.rVo.lvIdUnlock.add(lvid);
    this.rVo.curPassLv = passed;
    this.fightinfopack.del('pass_round');
  }

  /** What a new player fights with. */
  private giveStart(): void {
    for (const row of Cfg.RoleUnlock.filter({ type: RoleKind.Equipment })) {
      if (this.checkCanUnlock(row)) this.userEquipPack.own(row.id, true);
    }
  }

  // ── Heroes

  /** Who is played, and his level. */
  get cutUseRole(): { roleId: number; lv: number } {
    const roleId = this.fightinfopack.has('role');
    return { roleId, lv: this.getRoleLv(roleId) };
  }

  useRole(hero: number): void {
    this.fightinfopack.set({ type: GameSeting.GoodsType.Money, id: 'role', num: hero });
  }

  getRoleList(): number[] {
    return this.fightinfopack.keys.flatMap((key) => /^role(\d+)$/.exec(key)?.[1] ?? []).map(Number);
  }

  /** 1 also for a hero who isn't unlocked. */
  getRoleLv(hero: number): number {
    return this.fightinfopack.has(`role${hero}`) || 1;
  }

  roleIsUnlock(hero: number): boolean {
    return this.fightinfopack.has(`role${hero}`) > 0;
  }

  unlockRole(hero: number): void {
    if (!this.roleIsUnlock(hero)) this.fightinfopack.addGoods(`role${hero}`);
  }

  upgradeRole(hero: number): void {
    this.fightinfopack.addGoods(`role${hero}`);
  }

  // ── Equipment and fragments

  get ownedEquipment(): readonly EquipItem[] {
    return this.userEquipPack.getList();
  }

  getEquip(id: number): EquipItem | undefined {
    return this.userEquipPack.getItem(id);
  }

  getEquipLv(id: number): number {
    return this.getEquip(id)?.lv ?? 1;
  }

  AssembleEquip(id: number): void {
    this.userEquipPack.setFitOut(id, true);
  }

  UnAssembleEquip(id: number): void {
    this.userEquipPack.setFitOut(id, false);
  }

  /** Not 0 for a piece that the player owns. */
  checkIsUnlock({ id }: Pick<RoleUnlockRow, 'id'>): number {
    return this.userEquipPack.has(id);
  }

  addFragment(id: number, count: number): void {
    this.fragmentsPack.addGoods(id, count);
    this.tellFragments(id);
    this.checkUnlockEquip();
  }

  useUpFragment(id: number, count: number): void {
    void this.fragmentsPack.useUp(id, count);
    this.tellFragments(id);
  }

  private tellFragments(id: number): void {
    Notifier.send(ListenID.M20_EquipUpgrade, id);
    Notifier.send(ListenID.M20_GetRoleFrag, id);
    this.checkCanUpgrade();
  }

  checkCanUnlock(row: Readonly<RoleUnlockRow>): boolean {
    return this.unlocks.isOpen(row);
  }

  checkUnlockEquip(): void {
    this.unlocks.check();
  }

  setAutoChipChangeUnEquip(id: number): void {
    this.unlocks.convert(id);
  }

  checkCanUpgrade(): void {
    showUpgrades(this);
  }

  /** So many fragments of the equipment that the player owns, of the rarity that the currency stands for. */
  getRandomFragById([currency, count]: readonly [currency: number, count: number]): Map<number, number> {
    const rarity = this.buffmap[currency];
    const pool = Cfg.RoleUnlock.filter({ type: RoleKind.Equipment, rarity }).filter((row) =>
      this.checkIsUnlock(row),
    );
    const drawn = new Map<number, number>();
    for (let i = 0; i < count && pool.length > 0; i++) {
      const { id } = GameUtil.randomArr(pool)!;
      drawn.set(id, (drawn.get(id) ?? 0) + 1);
    }
    return drawn;
  }

  // ── Videos and currencies

  private get videoKey(): string {
    return Cfg.CurrencyConfig.get(Item.Vedio)!.define;
  }

  /** Watched videos that haven't been spent. */
  get adCount(): number {
    return this.fightinfopack.has(this.videoKey);
  }

  /** All that were ever watched. */
  get adCountSum(): number {
    return this.fightinfopack.has(`${this.videoKey}_sum`);
  }

  addAdCount(): void {
    this.fightinfopack.addGoods(`${this.videoKey}_sum`, 1, GameSeting.GoodsType.System);
    this.fightinfopack.addGoods(this.videoKey, 1, GameSeting.GoodsType.System);
    this.updateAdReward();
  }

  /** What is left; -1 when there weren't enough, and nothing was spent. */
  useAdCount(count: number): number {
    if (this.adCount < count) return -1;
    void this.fightinfopack.useUp(this.videoKey, count);
    this.updateAdReward();
    return this.adCount;
  }

  /** Whoever has too little energy is offered more. */
  currencyIsEnough(currency: number, amount: number): boolean {
    if (Manager.vo.knapsackVo.has(currency) >= amount) return true;
    if (currency === Item.Energy) UIManager.Open('ui/ModeBackpackHero/M20_Pop_GetEnergy');
    return false;
  }

  /** A gift for the first return from a fight. */
  firstLvCheck(): void {
    if (this.fightinfopack.has('fstcheck')) return;
    this.fightinfopack.addGoods('fstcheck');
    Manager.vo.knapsackVo.addGoods(Item.Coin, 100);
    this.addFragment(1000, 6);
  }

  /** Makes place for other offers. */
  cleanShopdata(): void {
    for (const id of this.shopGoodspck.keys) this.shopGoodspck.del(id);
    for (const key of this.dailyAdpack.keys) {
      if (key.includes('limit') && !LASTING.includes(key.slice(0, 3))) this.dailyAdpack.del(key);
    }
  }

  // ── Chapters of the backpack battle

  get CurChallengeLv(): number {
    return this.recordVo.CurChallengeLv;
  }

  setLvMaxRound(lvid: number, wave: number, won: boolean): void {
    this.recordVo.setLvMaxRound(lvid, wave, won);
  }

  getLvMaxRound(lvid: number): number {
    return this.recordVo.getLvMaxRound(lvid);
  }

  checkLvIsPass(lvid: number): boolean {
    return this.recordVo.checkLvIsPass(lvid);
  }

  setUnlockPassRound(lvid: number): void {
    this.recordVo.setUnlockPassRound(lvid);
  }

  getPassMainID(lvid: number): number {
    return this.recordVo.getPassMainID(lvid);
  }

  getLvRewardData(lvid: number, position: number): boolean {
    return this.recordVo.getLvRewardData(lvid, position);
  }

  setLvRewardData(lvid: number, position: number): void {
    this.recordVo.setLvRewardData(lvid, position);
  }

  // ── What waits on the lobby's pages

  initTreeNode(): void {
    this.marks.build();
  }

  updateAdReward(): void {
    this.marks.updateLadder();
  }

  updateRewardMark(lvid: number): void {
    this.marks.updateBoxes(lvid);
  }

  // ── What it gives to a fight

  fightHeroBuff(hero: number, level: number): number[] {
    return fightHeroBuff(this, hero, level);
  }

  getUnlockBuff(): { unlock: number[]; notUnlock: number[] } {
    return getUnlockBuff(this);
  }
}
