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

/** The chapter that opens the heroes' page; any later one does, too. */
export const HERO_CHAPTER = 3;

/** Says which chapter of the backpack battle opens something: the player may take it for one of the others. */
export const openedBy = (chapter: number): string => formatStr('背包战斗：通关第%d章解锁', chapter);

class BackpackDay extends Level.DailyData {
  /** A day of the sign-in was claimed today: by itself, with a video. */
  isSign = false;
  isAdSign = false;

  constructor() {
    super();
    this.sweep_count += this.sweep_count_ad;
  }
}

class BackpackData extends Level.Data {
  override dailyData = new BackpackDay();
  /** The day of each challenge, by kind of run. */
  activityList: Record<number, ActivityPass> = Object.fromEntries(
    [PassType.Challenge, PassType.ChallengeCoin].map((id) => [id, new ActivityPass({ id })]),
  );
  /** Heroes who support the current one. */
  helplist: number[] = [];
  /** The last day of the sign-in that was claimed, and the days claimed with a video. */
  signIndex = 0;
  adSignList: number[] = [];
}

/** The sign-in, the supporting heroes, and the player's way through the chapters of the backpack battle. */
export class BackpackRecord extends Level.Mgr<BackpackData> {
  constructor(private readonly mode: ModeBackpackHeroModel) {
    super('MBack', () => new BackpackData(), { isAutoSave: true, extraDailyKey: ['activityList'] });
  }

  override setLvMaxRound(lvid: number, wave: number, passed: boolean): void {
    super.setLvMaxRound(lvid, wave, passed);
    this.mode.updateRewardMark(lvid);
    if (passed && this.getPassMainID(lvid) === lvid)
      Notifier.send(ListenID.Task_UpdateProgress, TaskId.PassChapter, lvid);
  }

  protected override onChapterOpened(lvid: number): void {
    if (lvid > HERO_CHAPTER && !this.mode.fightinfopack.has('rolemenu')) {
      const args = MVC.openArgs().setIsNeedLoading(false).setMustCome();
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_NewFunctionUnlock', args);
    }
    Notifier.send(ListenID.ModeBack_RoundUnlock, lvid);
    this.mode.checkUnlockEquip();
  }
}
