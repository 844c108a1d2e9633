import { TaskId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { UIManager } from '#game/manager/UIManager';
import { Level } from '#game/vo/Level';
import { ActivityPass } from './ActivityPass';
import type { ModeBackpackHeroModel } from './ModeBackpackHeroModel';
import { PassType } from './PassType';

/** The heroes' page is unlocked when the player has passed this chapter or a later one. */
export const HERO_PAGE_UNLOCK_CHAPTER = 3;

/**
 * Returns the message that tells the player which chapter unlocks something. The message mentions the backpack battle,
 * because the chapters of the main fight have the same numbers.
 */
export const getRequiredChapterText = (chapter: number): string =>
  formatStr('背包战斗：通关第%d章解锁', chapter);

class BackpackDailyData extends Level.DailyData {
  /** Whether the player has claimed a free sign-in reward today. */
  isSign = false;
  /** Whether the player has claimed an additional sign-in reward today. It requires a rewarded ad. */
  isAdSign = false;

  constructor() {
    super();
    this.sweep_count += this.sweep_count_ad;
  }
}

class BackpackProgressData extends Level.Data {
  override dailyData = new BackpackDailyData();
  /** Today's progress in each challenge, keyed by `PassType`. */
  activityList: Record<number, ActivityPass> = Object.fromEntries(
    [PassType.Challenge, PassType.ChallengeCoin].map((id) => [id, new ActivityPass({ id })]),
  );
  /** IDs of the heroes who support the current one. */
  helplist: number[] = [];
  /** The last sign-in day whose free reward has been claimed, or 0. */
  signIndex = 0;
  /** The sign-in days whose additional reward has been claimed. It requires a rewarded ad. */
  adSignList: number[] = [];
}

/** Saved progress of the sign-in, the supporting heroes and the chapters of the backpack battle. */
export class BackpackProgress extends Level.Mgr<BackpackProgressData> {
  constructor(private readonly mode: ModeBackpackHeroModel) {
    super('MBack', () => new BackpackProgressData(), { isAutoSave: true, extraDailyKey: ['activityList'] });
  }

  override setLvMaxRound(lvid: number, wave: number, passed: boolean): void {
    super.setLvMaxRound(lvid, wave, passed);
    this.mode.updateRewardMark(lvid);
    // The last chapter doesn't unlock another one, but may be the first that the player passes.
    this.checkHeroPageUnlock();
    if (passed && this.getPassMainID(lvid) === lvid)
      Notifier.send(ListenID.Task_UpdateProgress, TaskId.PassChapter, lvid);
  }

  /** Queues the view that unlocks the heroes' page, if the player has passed the required chapter. */
  checkHeroPageUnlock(): void {
    if (this.vo.curPassLv < HERO_PAGE_UNLOCK_CHAPTER || this.mode.fightinfopack.has('rolemenu')) return;
    const args = MVC.openArgs().setIsNeedLoading(false).setRetryUntilLoaded();
    UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_NewFunctionUnlock', args);
  }

  protected override onChapterUnlocked(lvid: number): void {
    this.checkHeroPageUnlock();
    Notifier.send(ListenID.ModeBack_RoundUnlock, lvid);
    this.mode.checkUnlockEquip();
  }
}
