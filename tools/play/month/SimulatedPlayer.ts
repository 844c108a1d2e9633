import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { getBoxLevel, getBoxOffers } from '#game/module/lobby/boxes/boxes';
import { openBoxForAd } from '#game/module/lobby/boxes/buyBox';
import { isLevelUnlocked } from '#game/module/lobby/chapterLevels';
import { buyEnergy, EnergyOffer } from '#game/module/lobby/energy/buyEnergy';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { PassType } from '#game/module/lobby/PassType';
import { claimWaveReward } from '#game/module/lobby/progressRewards';
import { claimBestRunCoins, getChallenge } from '#game/module/lobby/runs/challenges';
import {
  AD_COUPON_OFFER_ID,
  checkDailyBuyLimit,
  DIAMOND_OFFER_ID,
  getOffersByType,
  hasFreeClaim,
  type Offer,
} from '#game/module/lobby/shop/offers';
import { showRewardedAd } from '#game/module/lobby/shop/showRewardedAd';
import { startPurchase } from '#game/module/lobby/shop/startPurchase';
import {
  claimDailySignInReward,
  hasDailySignInRewards,
  SIGN_IN_DAY_COUNT,
} from '#game/module/lobby/signIn/signInRewards';
import { giveSweepRewards, payForSweep } from '#game/module/lobby/sweep';
import { EQUIPMENT_SLOT_COUNT } from '#game/module/lobby/UserEquipPack';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import { saveFightResultAndGiveRewards } from '#game/module/ModeChains/saveFightResultAndGiveRewards';
import { GameUtil } from '#game/util/GameUtil';
import { epicEquipmentIds } from '../../../assets/tables/facts/chapterRewards';
import { getExpectedResult } from '../getExpectedResult';
import { mean } from '../results';
import type { Habits } from './habits';
import type { SimulatedDevice } from './SimulatedDevice';
import { getCurrentOffers, spendEverything } from './spendEverything';

type Level = Readonly<BagModeLvRow>;

/** Number of coins that the player earns in the coin challenge, as measured in simulated fights. */
const COINS_PER_COIN_CHALLENGE = 410;

const progress = ModeBackpackHeroModel.instance;

/** Simulates a player who plays the game according to the given habits. */
export class SimulatedPlayer {
  /** Number of rewarded ads that the player has watched since the first day. */
  watchedAdCount = 0;
  private minutesLeftInSession = 0;
  private adsLeftToday = 0;
  private challengesLeftInSession = 0;
  /** Number of defeats during this session, by level. */
  private readonly defeatCountByLevel = new Map<number, number>();

  constructor(
    private readonly habits: Habits,
    private readonly device: SimulatedDevice,
  ) {}

  /** Average level of the equipment that the player wears. */
  get averageEquipmentLevel(): number {
    return mean(progress.userEquipPack.equipmentInUse.map(({ lv }) => lv));
  }

  async playDay(day: number): Promise<void> {
    const { sessionStartHours, minutesPerSession, adsPerDay, challengesPerSession } = this.habits;
    this.adsLeftToday = adsPerDay;
    for (const hour of sessionStartHours) {
      await this.device.open(day, hour);
      this.minutesLeftInSession = minutesPerSession;
      this.challengesLeftInSession = challengesPerSession;
      this.defeatCountByLevel.clear();
      await this.claimFreeRewards();
      await this.useDailySweeps();
      this.playCoinChallenge();
      spendEverything();
      while (this.minutesLeftInSession > 0 && (await this.ensureEnergy())) {
        await this.fight(this.chooseLevel());
        await this.claimFreeRewards();
        spendEverything();
      }
    }
  }

  private async claimFreeRewards(): Promise<void> {
    for (const level of Cfg.BagModeLv.getArray()) {
      if (Manager.leveMgr.getLvMaxRound(level.lvid) === 0) continue;
      level.waveReward.forEach((_, i) => {
        claimWaveReward(level, i);
      });
    }
    for (const offer of [...getOffersByType(Item.Coin), ...getOffersByType(Item.Diamond)])
      if (hasFreeClaim(offer)) startPurchase(offer, 1);
    if (hasDailySignInRewards()) {
      for (let day = 1; day <= SIGN_IN_DAY_COUNT; day++) {
        claimDailySignInReward(day, false);
      }
    }
    await this.claimAdOffers();
    progress.adRewards.rewards.forEach((_, i) => {
      progress.adRewards.claim(i);
    });
  }

  /** Watches ads for the best offers first: two coupons for one ad, an advanced box, and diamonds. */
  private async claimAdOffers(): Promise<void> {
    const canBuy = (offer: Offer) => checkDailyBuyLimit(offer, Item.Vedio) !== 0;
    const couponGift = getCurrentOffers().find(({ id }) => id === AD_COUPON_OFFER_ID);
    if (couponGift && canBuy(couponGift)) await this.payWithCouponOrAd(() => startPurchase(couponGift, 1));
    const highBox = () => getBoxOffers(getBoxLevel())[1];
    while (canBuy(highBox()) && (await this.payWithCouponOrAd(() => openBoxForAd(highBox()))));
    const diamonds = Cfg.BagShopItem.get(DIAMOND_OFFER_ID)!;
    while (canBuy(diamonds) && (await this.payWithCouponOrAd(() => startPurchase(diamonds, 1))));
  }

  /**
   * Pays for an offer with a coupon or a rewarded ad. Resolves to false if the player has none left, or if the offer
   * wasn't granted.
   */
  private async payWithCouponOrAd(requestReward: () => void): Promise<boolean> {
    if (Manager.vo.knapsackVo.has(Item.adcoupons_out) === 0) {
      if (this.adsLeftToday === 0) return false;
      this.adsLeftToday--;
      this.watchedAdCount++;
    }
    const adCountBefore = progress.totalAdViewCount;
    requestReward();
    await new Promise(setImmediate);
    return progress.totalAdViewCount > adCountBefore;
  }

  private async useDailySweeps(): Promise<void> {
    const { curPassLv, dailyData } = Manager.leveMgr.vo;
    while (curPassLv > 0 && dailyData.sweep_count > 0 && (await this.ensureEnergy())) {
      payForSweep(() => giveSweepRewards(this.chooseLevelForEpicEquipment().lvid));
    }
  }

  /**
   * Plays the coin challenge once, and collects its coins again for each remaining attempt. This costs further rewarded
   * ads, which aren't counted.
   */
  private playCoinChallenge(): void {
    if (progress.userEquipPack.equipmentInUse.length < EQUIPMENT_SLOT_COUNT) return;
    getChallenge(PassType.ChallengeCoin).progress.data = [0, COINS_PER_COIN_CHALLENGE];
    while (claimBestRunCoins());
  }

  private async ensureEnergy(): Promise<boolean> {
    const { knapsackVo, switchVo } = Manager.vo;
    if (knapsackVo.has(Item.Energy) < switchVo.fightStamina) {
      await this.payWithCouponOrAd(() =>
        showRewardedAd('BagAdGetEnergy', () => buyEnergy(EnergyOffer.ForAd)),
      );
    }
    return knapsackVo.has(Item.Energy) >= switchVo.fightStamina;
  }

  /**
   * Returns the first level that the player hasn't won yet and that isn't too hard. If there is none, returns one of
   * the daily challenges, or else a level that the player can win.
   */
  private chooseLevel(): Level {
    const isNew = (level: Level) => isLevelUnlocked(level) && !Manager.leveMgr.checkLvIsPass(level.lvid);
    const next = Cfg.BagModeLv.getArray().find((level) => isNew(level) && !this.isTooHard(level));
    return next ?? this.chooseChallenge() ?? this.chooseLevelForEpicEquipment();
  }

  /**
   * Returns the level whose reward the player needs most. Each of the latest chapters gives fragments of a different
   * epic piece of equipment, and the piece with the lowest level is chosen.
   */
  private chooseLevelForEpicEquipment(): Level {
    const { curPassLv } = Manager.leveMgr.vo;
    const lastChapter = Math.max(1, curPassLv);
    const latest = Cfg.BagModeLv.getArray().filter(
      ({ lvid }) => lvid > lastChapter - epicEquipmentIds.length && lvid <= lastChapter,
    );
    const getEpicLevel = ({ gameWinReward }: Level) => progress.getEquipLv(gameWinReward.at(-1)![0]);
    return latest
      .reverse()
      .reduce((best, level) => (getEpicLevel(level) < getEpicLevel(best) ? level : best));
  }

  private isTooHard({ lvid }: Level): boolean {
    return (this.defeatCountByLevel.get(lvid) ?? 0) >= this.habits.maxDefeatsPerLevel;
  }

  private chooseChallenge(): Level | undefined {
    if (this.challengesLeftInSession === 0) return undefined;
    const { activityList } = ModeChainsModel.instance.rVo;
    const row = Cfg.activity
      .getArray()
      .find(
        ({ id, unlockChapter }) =>
          unlockChapter <= Manager.leveMgr.vo.curPassLv && activityList[id].cgNum > 0,
      );
    if (!row) return undefined;
    this.challengesLeftInSession--;
    return Cfg.BagModeLv.get(row.lvId[0]);
  }

  private async fight(level: Level): Promise<void> {
    const expectedResult = getExpectedResult(level.lvid, this.averageEquipmentLevel);
    await new Promise<void>((start) => Game.payEnergyAndStart(start));
    const isWin = GameUtil.weightFloat(expectedResult.winProbability);
    this.minutesLeftInSession -= expectedResult.fightMinutes;
    this.device.advanceClock(expectedResult.fightMinutes);
    saveFightResultAndGiveRewards(level, isWin, isWin ? 1 : expectedResult.progress);
    Notifier.send(ListenID.Fight_BackToMain);
    if (!isWin) this.defeatCountByLevel.set(level.lvid, (this.defeatCountByLevel.get(level.lvid) ?? 0) + 1);
  }
}
