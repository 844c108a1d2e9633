import type { ActivityRow } from '#game/config/activityCfg';
import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { RoleId, TaskId } from '#game/config/ids';
import { MAX_HERO_LEVEL } from '#game/config/RoleLvCfg';
import { RoleType, type RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { ProgressService } from '#game/manager/services';
import { UIManager } from '#game/manager/UIManager';
import type { BuffCard } from '#game/module/fight/buff/cards';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { KnapsackVo } from '#game/vo/KnapsackVo';
import { AdRewards } from './adReward/AdRewards';
import { BackpackProgress } from './BackpackProgress';
import { EquipmentUnlocks } from './EquipmentUnlocks';
import { getEnergyLimit, updateShopAndEnergyCountdowns } from './energy/countdowns';
import { fightHeroBuff, getUnlockBuff } from './fightBuffs';
import { LobbyBadges } from './LobbyBadges';
import { type EquipItem, UserEquipPack } from './UserEquipPack';
import { updateUpgradeBadges } from './updateUpgradeBadges';

const { RarityType } = GameSeting;

/** Merge level at which some items have several variants. */
const MERGE_LEVEL_WITH_ITEM_VARIANTS = 4;
/**
 * Prefixes of the IDs of offers whose purchase limit applies to the whole day. The limits of all other offers are reset
 * when the shop is refreshed.
 */
const DAILY_OFFER_ID_PREFIXES = ['100', '101', '200', '300'];

/** An item that the backpack battle may offer, and its weight in the random selection. */
export interface OfferCandidate {
  id: number;
  w: number;
}

/**
 * The player's progress outside of fights: equipment, fragments, heroes, watched ads and the remaining daily purchases.
 * `fragmentsPack` and the other bags are only created at login.
 */
export class ModeBackpackHeroModel extends MVC.BaseModel implements ProgressService {
  static readonly instance = new ModeBackpackHeroModel();

  readonly gameMode = Game.Mode.BACKPACKHERO;
  /** Minutes until one point of energy is restored. */
  readonly energyMinoffset = 20;
  /**
   * Whether the energy that was restored while the game was closed has been added. Until then, the energy countdown
   * doesn't run.
   */
  ischeckdone = false;
  /** IDs of the equipment that has more than two variants at the highest merge level. */
  canMergeEquip: number[] = [];
  /** Level of a backpack run, unless another level is requested. */
  PlayingLv = 1;
  /** URL of the image from the ad that brought the player here, or an empty string. */
  adGameSS = '';

  /**
   * Maps general fragments, which fit any equipment of one rarity, to that rarity. Rarities are mapped to themselves,
   * so that callers can look up either.
   */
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
  /** Goods whose icons have a fragment badge. */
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

  /** The player's fragment counts, keyed by the ID of the hero or piece of equipment. */
  fragmentsPack!: KnapsackVo.Mgr;
  /**
   * Various saved values: the current hero (key `role`), the level of each hero, the watched ads, the box level, and
   * flags for events that happen only once.
   */
  fightinfopack!: KnapsackVo.Mgr;
  /** IDs of the goods that the daily shop offers today. */
  shopGoodspck!: KnapsackVo.Mgr;
  /** Counters that are reset every day. */
  dailyAdpack!: KnapsackVo.Mgr;
  userEquipPack!: UserEquipPack;
  recordVo!: BackpackProgress;

  /** Picks random offers for the backpack. Set when the battle code is loaded. */
  fightPropWidth!: (
    isAd?: boolean,
    excludesGridPieces?: boolean,
    adjustWeight?: (candidate: OfferCandidate, row: Readonly<EquipMergeLvRow>) => void,
  ) => Readonly<EquipMergeLvRow>[];
  /** Picks random cards after a level-up. Set when the battle code is loaded. */
  fightBuffWidth!: (isAd?: boolean, count?: number) => BuffCard[];

  readonly adRewards = new AdRewards(this);
  private readonly equipmentUnlocks = new EquipmentUnlocks(this);
  private readonly lobbyBadges = new LobbyBadges(this);

  get rVo(): BackpackProgress['vo'] {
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

  /** Called when the login is finished. The item bags, such as `fightinfopack`, must already exist. */
  loginFinish(): void {
    this.recordVo = new BackpackProgress(this);
    this.importOldProgress();
    this.userEquipPack = new UserEquipPack(this);
    if (this.userEquipPack.size === 0) this.giveStartingEquipment();
    this.checkCanUpgrade();
    this.canMergeEquip = Cfg.RoleUnlock.filter({ type: RoleType.Equipment, isShow: 1 })
      .map(({ id }) => id)
      .filter(
        (equipId) => Cfg.EquipMergeLv.filter({ equipId, lv: MERGE_LEVEL_WITH_ITEM_VARIANTS }).length > 2,
      );
    Notifier.send(ListenID.Task_UpdateProgress, TaskId.PassChapter, this.rVo.curPassLv);
  }

  /** Imports the number of passed chapters from older saves, which stored it in `fightinfopack`. */
  private importOldProgress(): void {
    const passed = this.fightinfopack.has('pass_round');
    if (!passed) return;
    for (let lvid = 1; lvid <= passed + 1; lvid++) this.rVo.lvIdUnlock.add(lvid);
    this.rVo.curPassLv = passed;
    this.fightinfopack.del('pass_round');
  }

  /** Gives a new player all equipment that is unlocked from the start. */
  private giveStartingEquipment(): void {
    for (const row of Cfg.RoleUnlock.filter({ type: RoleType.Equipment })) {
      if (this.checkCanUnlock(row)) this.userEquipPack.addEquipment(row.id, true);
    }
  }

  /** The current hero and the hero's level. If only a newer version of the game has this hero, uses the first one. */
  get cutUseRole(): { roleId: number; lv: number } {
    const selectedRoleId = this.fightinfopack.has('role');
    const isUnknown = selectedRoleId !== 0 && !Cfg.RoleUnlock.tryGet(selectedRoleId)[0];
    const roleId = isUnknown ? RoleId.FirstHero : selectedRoleId;
    return { roleId, lv: this.getRoleLv(roleId) };
  }

  useRole(hero: number): void {
    this.fightinfopack.set({ type: GameSeting.GoodsType.Money, id: 'role', num: hero });
  }

  /** Returns the player's heroes, except for those that only a newer version of the game has. */
  getRoleList(): number[] {
    const ids = this.fightinfopack.keys.flatMap((key) => /^role(\d+)$/.exec(key)?.[1] ?? []).map(Number);
    return ids.filter((id) => Cfg.RoleUnlock.tryGet(id)[0]);
  }

  /**
   * Returns a hero's level. Locked heroes count as level 1. If only a newer version of the game has the hero's level,
   * returns the highest level of this version.
   */
  getRoleLv(hero: number): number {
    return Math.min(this.fightinfopack.has(`role${hero}`) || 1, MAX_HERO_LEVEL);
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

  get ownedEquipment(): readonly EquipItem[] {
    return this.userEquipPack.getList();
  }

  getEquip(id: number): EquipItem | undefined {
    return this.userEquipPack.getItem(id);
  }

  getEquipLv(id: number): number {
    return this.userEquipPack.getLevel(id);
  }

  AssembleEquip(id: number): void {
    this.userEquipPack.setFitOut(id, true);
  }

  UnAssembleEquip(id: number): void {
    this.userEquipPack.setFitOut(id, false);
  }

  /** Returns 1 if the player owns the piece of equipment, otherwise 0. */
  checkIsUnlock({ id }: Pick<RoleUnlockRow, 'id'>): number {
    return this.userEquipPack.has(id);
  }

  addFragment(id: number, count: number): void {
    this.fragmentsPack.addGoods(id, count);
    this.notifyFragmentsChanged(id);
    this.checkUnlockEquip();
  }

  useUpFragment(id: number, count: number): void {
    void this.fragmentsPack.useUp(id, count);
    this.notifyFragmentsChanged(id);
  }

  private notifyFragmentsChanged(id: number): void {
    Notifier.send(ListenID.M20_EquipUpgrade, id);
    Notifier.send(ListenID.M20_GetRoleFrag, id);
    this.checkCanUpgrade();
  }

  checkCanUnlock(row: Readonly<RoleUnlockRow>): boolean {
    return this.equipmentUnlocks.canUnlock(row);
  }

  checkUnlockEquip(): void {
    this.equipmentUnlocks.check();
  }

  setAutoChipChangeUnEquip(id: number): void {
    this.equipmentUnlocks.unlockWithFragments(id);
  }

  checkCanUpgrade(): void {
    updateUpgradeBadges(this);
  }

  /**
   * Distributes general fragments at random among the player's equipment of the matching rarity. Returns the fragment
   * counts, keyed by equipment ID.
   */
  getRandomFragById([currency, count]: readonly [currency: number, count: number]): Map<number, number> {
    const rarity = this.buffmap[currency];
    const pool = Cfg.RoleUnlock.filter({ type: RoleType.Equipment, rarity }).filter((row) =>
      this.checkIsUnlock(row),
    );
    const fragmentCounts = new Map<number, number>();
    for (let i = 0; i < count && pool.length > 0; i++) {
      const { id } = GameUtil.randomArr(pool)!;
      fragmentCounts.set(id, (fragmentCounts.get(id) ?? 0) + 1);
    }
    return fragmentCounts;
  }

  private get watchedAdCountKey(): string {
    return Cfg.CurrencyConfig.get(Item.Vedio)!.define;
  }

  /** Number of watched ads that the player hasn't exchanged for a reward yet. */
  get unusedAdViewCount(): number {
    return this.fightinfopack.has(this.watchedAdCountKey);
  }

  /** Number of rewarded ads that the player has ever watched. */
  get totalAdViewCount(): number {
    return this.fightinfopack.has(`${this.watchedAdCountKey}_sum`);
  }

  addAdCount(): void {
    this.fightinfopack.addGoods(`${this.watchedAdCountKey}_sum`, 1, GameSeting.GoodsType.System);
    this.fightinfopack.addGoods(this.watchedAdCountKey, 1, GameSeting.GoodsType.System);
    this.updateAdReward();
  }

  /**
   * Uses up `count` of the ads that the player has watched, and returns how many are left. If there are too few, uses
   * up none and returns -1.
   */
  useAdCount(count: number): number {
    if (this.unusedAdViewCount < count) return -1;
    void this.fightinfopack.useUp(this.watchedAdCountKey, count);
    this.updateAdReward();
    return this.unusedAdViewCount;
  }

  restoreEnergy(): void {
    updateShopAndEnergyCountdowns(60 * this.energyMinoffset, getEnergyLimit());
  }

  /**
   * Returns whether the player has enough of a currency. If energy is missing, also opens the view that sells energy.
   */
  currencyIsEnough(currency: number, amount: number): boolean {
    if (Manager.vo.knapsackVo.has(currency) >= amount) return true;
    if (currency === Item.Energy) UIManager.Open('ui/ModeBackpackHero/M20_Pop_GetEnergy');
    return false;
  }

  /** Gives the player a gift after the very first fight. */
  firstLvCheck(): void {
    if (this.fightinfopack.has('fstcheck')) return;
    this.fightinfopack.addGoods('fstcheck');
    Manager.vo.knapsackVo.addGoods(Item.Coin, 100);
    this.addFragment(1000, 6);
  }

  /** Removes today's offers so that the shop can pick new ones. */
  cleanShopdata(): void {
    for (const id of this.shopGoodspck.keys) this.shopGoodspck.del(id);
    for (const key of this.dailyAdpack.keys) {
      if (key.includes('limit') && !DAILY_OFFER_ID_PREFIXES.includes(key.slice(0, 3)))
        this.dailyAdpack.del(key);
    }
  }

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

  initTreeNode(): void {
    this.lobbyBadges.buildBadgeTrees();
  }

  updateAdReward(): void {
    this.lobbyBadges.updateAdRewardBadge();
  }

  updateRewardMark(lvid: number): void {
    this.lobbyBadges.addBoxBadges(lvid);
  }

  fightHeroBuff(hero: number, level: number): number[] {
    return fightHeroBuff(this, hero, level);
  }

  getUnlockBuff(): { unlock: number[]; notUnlock: number[] } {
    return getUnlockBuff(this);
  }
}
