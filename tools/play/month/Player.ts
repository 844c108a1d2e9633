import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { boxesOf, boxLevel } from '#game/module/ModeBackpackHero/boxes/boxes';
import { watchForBox } from '#game/module/ModeBackpackHero/boxes/orderBox';
import { buyEnergy, EnergyOffer } from '#game/module/ModeBackpackHero/energy/buyEnergy';
import { isLevelOpen } from '#game/module/ModeBackpackHero/lobby/openLevels';
import { claimProgress } from '#game/module/ModeBackpackHero/lobby/progressRewards';
import { FULL_SET } from '#game/module/ModeBackpackHero/lobby/startFight';
import { grantSweep, paySweep } from '#game/module/ModeBackpackHero/lobby/sweep';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { PassType } from '#game/module/ModeBackpackHero/PassType';
import { challengeOf, sweepCoins } from '#game/module/ModeBackpackHero/runs/challengeDay';
import {
  COUPON_GIFT,
  checkDailyBuyLimit,
  DIAMONDS,
  isFree,
  type Offer,
  offersOf,
} from '#game/module/ModeBackpackHero/shop/offers';
import { order } from '#game/module/ModeBackpackHero/shop/order';
import { watchVideo } from '#game/module/ModeBackpackHero/shop/watchVideo';
import { claimDay, isSignOpen, SIGN_DAYS } from '#game/module/ModeBackpackHero/signIn/days';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import { settleFight } from '#game/module/ModeChains/settleFight';
import { GameUtil } from '#game/util/GameUtil';
import { epics } from '../../../assets/tables/facts/chapterRewards';
import { chanceOf } from '../chances';
import type { Home } from './Home';
import type { Habits } from './habits';
import { currentOffers, spend } from './spend';

type Level = Readonly<BagModeLvRow>;

/** What a coin run brings, as played by the crew. */
const COIN_RUN = 410;

const progress = ModeBackpackHeroModel.instance;

/** Lives in the game as his habits are. */
export class Player {
  /** Videos, since he began. */
  watched = 0;
  private minutes = 0;
  private videos = 0;
  private challenges = 0;
  /** Defeats of this visit, by level. */
  private readonly defeats = new Map<number, number>();

  constructor(
    private readonly habits: Habits,
    private readonly home: Home,
  ) {}

  /** Mean level of the equipment that fights. */
  get strength(): number {
    const { fitted } = progress.userEquipPack;
    return fitted.reduce((sum, { lv }) => sum + lv, 0) / fitted.length;
  }

  async liveDay(day: number): Promise<void> {
    const { visits, minutes, videos, challenges } = this.habits;
    this.videos = videos;
    for (const hour of visits) {
      await this.home.open(day, hour);
      Object.assign(this, { minutes, challenges });
      this.defeats.clear();
      await this.takeGifts();
      await this.sweep();
      this.rushForCoins();
      spend();
      while (this.minutes > 0 && (await this.hasEnergy())) {
        await this.fight(this.chooseLevel());
        await this.takeGifts();
        spend();
      }
    }
  }

  // ── What costs nothing but a tap or a video

  private async takeGifts(): Promise<void> {
    for (const level of Cfg.BagModeLv.getArray()) {
      if (Manager.leveMgr.getLvMaxRound(level.lvid) === 0) continue;
      level.waveReward.forEach((_, i) => {
        claimProgress(level, i);
      });
    }
    for (const offer of [...offersOf(Item.Coin), ...offersOf(Item.Diamond)])
      if (isFree(offer)) order(offer, 1);
    if (isSignOpen()) {
      for (let day = 1; day <= SIGN_DAYS; day++) {
        claimDay(day, false);
      }
    }
    await this.watchVideos();
    progress.ladder.steps.forEach((_, i) => {
      progress.ladder.claim(i);
    });
  }

  /** The best bargains first: two coupons for a video, a high box, diamonds. */
  private async watchVideos(): Promise<void> {
    const isLeft = (offer: Offer) => checkDailyBuyLimit(offer, Item.Vedio) !== 0;
    const gift = currentOffers().find(({ id }) => id === COUPON_GIFT);
    if (gift && isLeft(gift)) await this.watch(() => order(gift, 1));
    const highBox = () => boxesOf(boxLevel())[1];
    while (isLeft(highBox()) && (await this.watch(() => watchForBox(highBox()))));
    const diamonds = Cfg.BagShopItem.get(DIAMONDS)!;
    while (isLeft(diamonds) && (await this.watch(() => order(diamonds, 1))));
  }

  /** A coupon stands in for a video. */
  private async watch(ask: () => void): Promise<boolean> {
    if (Manager.vo.knapsackVo.has(Item.adcoupons_out) === 0) {
      if (this.videos === 0) return false;
      this.videos--;
      this.watched++;
    }
    const before = progress.adCountSum;
    ask();
    await new Promise(setImmediate);
    return progress.adCountSum > before;
  }

  private async sweep(): Promise<void> {
    const { curPassLv, dailyData } = Manager.leveMgr.vo;
    while (curPassLv > 0 && dailyData.sweep_count > 0 && (await this.hasEnergy())) {
      paySweep(() => grantSweep(this.chooseOld().lvid));
    }
  }

  /** One coin run of the day, and its coins again for each try that is left: a video each, beside those that he needs. */
  private rushForCoins(): void {
    if (progress.userEquipPack.fitted.length < FULL_SET) return;
    challengeOf(PassType.ChallengeCoin).day.data = [0, COIN_RUN];
    while (sweepCoins());
  }

  private async hasEnergy(): Promise<boolean> {
    const { knapsackVo, switchVo } = Manager.vo;
    if (knapsackVo.has(Item.Energy) < switchVo.fightStamina) {
      await this.watch(() => watchVideo('BagAdGetEnergy', () => buyEnergy(EnergyOffer.ForVideo)));
    }
    return knapsackVo.has(Item.Energy) >= switchVo.fightStamina;
  }

  // ── Fights

  /** What he hasn't won yet, unless it is still too hard; then the day's challenges, then what he can win. */
  private chooseLevel(): Level {
    const isNew = (level: Level) => isLevelOpen(level) && !Manager.leveMgr.checkLvIsPass(level.lvid);
    const next = Cfg.BagModeLv.getArray().find((level) => isNew(level) && !this.isTooHard(level));
    return next ?? this.chooseChallenge() ?? this.chooseOld();
  }

  /** Of the latest chapters, each of which brings another epic piece, the one whose piece is weakest. */
  private chooseOld(): Level {
    const { curPassLv } = Manager.leveMgr.vo;
    const last = Math.max(1, curPassLv);
    const latest = Cfg.BagModeLv.getArray().filter(({ lvid }) => lvid > last - epics.length && lvid <= last);
    const epicOf = ({ gameWinReward }: Level) => progress.getEquipLv(gameWinReward.at(-1)![0]);
    return latest.reverse().reduce((best, level) => (epicOf(level) < epicOf(best) ? level : best));
  }

  private isTooHard({ lvid }: Level): boolean {
    return (this.defeats.get(lvid) ?? 0) >= this.habits.patience;
  }

  private chooseChallenge(): Level | undefined {
    if (this.challenges === 0) return undefined;
    const { activityList } = ModeChainsModel.instance.rVo;
    const row = Cfg.activity
      .getArray()
      .find(
        ({ id, unlockChapter }) =>
          unlockChapter <= Manager.leveMgr.vo.curPassLv && activityList[id].cgNum > 0,
      );
    if (!row) return undefined;
    this.challenges--;
    return Cfg.BagModeLv.get(row.lvId[0]);
  }

  private async fight(level: Level): Promise<void> {
    const chance = chanceOf(level.lvid, this.strength);
    await new Promise<void>((start) => Game.payStamina(start));
    const isWin = GameUtil.weightFloat(chance.won);
    this.minutes -= chance.minutes;
    this.home.pass(chance.minutes);
    settleFight(level, isWin, isWin ? 1 : chance.progress);
    Notifier.send(ListenID.Fight_BackToMain);
    if (!isWin) this.defeats.set(level.lvid, (this.defeats.get(level.lvid) ?? 0) + 1);
  }
}
