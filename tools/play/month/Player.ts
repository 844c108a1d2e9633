import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { boxesOf, boxLevel } from '#game/module/ModeBackpackHero/boxes/boxes';
import { watchForBox } from '#game/module/ModeBackpackHero/boxes/orderBox';
import { buyEnergy, EnergyOffer } from '#game/module/ModeBackpackHero/energy/buyEnergy';
import { claimProgress } from '#game/module/ModeBackpackHero/lobby/progressRewards';
import { grantSweep, paySweep } from '#game/module/ModeBackpackHero/lobby/sweep';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { isFree, offersOf } from '#game/module/ModeBackpackHero/shop/offers';
import { order } from '#game/module/ModeBackpackHero/shop/order';
import { watchVideo } from '#game/module/ModeBackpackHero/shop/watchVideo';
import { claimDay, isSignOpen, SIGN_DAYS } from '#game/module/ModeBackpackHero/signIn/days';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import { settleFight } from '#game/module/ModeChains/settleFight';
import { GameUtil } from '#game/util/GameUtil';
import { chanceOf } from '../chances';
import type { Home } from './Home';
import type { Habits } from './habits';
import { spend } from './spend';

type Level = Readonly<BagModeLvRow>;

const { Ease, Hard, Hell } = GameSeting.DiffType;
/** The chapter that opens a difficulty. */
const OPENS_WITH: Record<number, number | undefined> = { [Ease]: 0, [Hard]: 6, [Hell]: 8 };
/** After so many defeats he leaves a level alone until he has grown. */
const PATIENCE = 2;

const progress = ModeBackpackHeroModel.instance;

/** Lives in the game as his habits are. */
export class Player {
  private minutes = 0;
  private videos = 0;
  private challenges = 0;
  /** By level: the strength at which he lost, so often. */
  private readonly lost = new Map<number, { strength: number; times: number }>();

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
      await this.takeGifts();
      await this.sweep();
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
    const [, high] = boxesOf(boxLevel());
    while (await this.watch(() => watchForBox(high)));
    progress.ladder.steps.forEach((_, i) => {
      progress.ladder.claim(i);
    });
  }

  /** A coupon stands in for a video. */
  private async watch(ask: () => void): Promise<boolean> {
    if (Manager.vo.knapsackVo.has(Item.adcoupons_out) === 0) {
      if (this.videos === 0) return false;
      this.videos--;
    }
    const before = progress.adCountSum;
    ask();
    await new Promise(setImmediate);
    return progress.adCountSum > before;
  }

  private async sweep(): Promise<void> {
    const { curPassLv, dailyData } = Manager.leveMgr.vo;
    while (curPassLv > 0 && dailyData.sweep_count > 0 && this.hasEnergy())
      paySweep(() => grantSweep(curPassLv));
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
    const { leveMgr } = Manager;
    const { curPassLv, lvIdUnlock } = leveMgr.vo;
    const isOpen = ({ lvid, type }: Level) =>
      lvIdUnlock.includes(lvid) && curPassLv >= (OPENS_WITH[type] ?? 999);
    const next = Cfg.BagModeLv.getArray().find(
      (level) => isOpen(level) && !leveMgr.checkLvIsPass(level.lvid) && !this.isTooHard(level),
    );
    return next ?? this.chooseChallenge() ?? Cfg.BagModeLv.get(Math.max(1, curPassLv))!;
  }

  private isTooHard({ lvid }: Level): boolean {
    const defeat = this.lost.get(lvid);
    return !!defeat && defeat.times >= PATIENCE && defeat.strength >= this.strength;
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
    activityList[row.id].cgNum--;
    return Cfg.BagModeLv.get(row.lvId[0]);
  }

  private async fight(level: Level): Promise<void> {
    const { strength } = this;
    const chance = chanceOf(level.lvid, strength);
    await new Promise<void>((start) => Game.payStamina(start));
    const isWin = GameUtil.weightFloat(chance.won);
    this.minutes -= chance.minutes;
    this.home.pass(chance.minutes);
    settleFight(level, isWin, isWin ? 1 : chance.progress);
    Notifier.send(ListenID.Fight_BackToMain);
    if (isWin) return;
    const before = this.lost.get(level.lvid);
    const times = before && before.strength >= strength ? before.times + 1 : 1;
    this.lost.set(level.lvid, { strength, times });
  }
}
