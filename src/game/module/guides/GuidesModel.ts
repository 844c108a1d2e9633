import { Cfg } from '#game/config/Cfg';
import type { GuideRow } from '#game/config/GuideCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { GuideService, Tutorial } from '#game/manager/services';
import { UIManager } from '#game/manager/UIManager';
import type { KnapsackVo } from '#game/vo/KnapsackVo';
import { BeginnerGuide } from './BeginnerGuide';

/** Identifies a hint that is only shown once. The hints of a chapter are shown in the order of their sections. */
interface GuideSection {
  chapter: number;
  section: number;
}

const GUIDE_OVERLAY_VIEW_PATH = 'ui/common/alert/CommonGuide';
/**
 * Type of a condition that is met when another hint has been shown. In the condition, the type is followed by the ID of
 * that hint.
 */
const AFTER_OTHER_HINT_CONDITION_TYPE = 1;

/** Keeps track of which hints the player has seen, and whether the beginner guide is running. */
export class GuidesModel extends MVC.BaseModel implements GuideService {
  static readonly instance = new GuidesModel();

  readonly beginnerGuide = new BeginnerGuide();
  /** The section of the last hint that was shown in each chapter. Created when the login is finished. */
  progress: KnapsackVo.Mgr | undefined;
  private isBeginnerGuideRunning = false;

  get isinitGuide(): boolean {
    return this.isBeginnerGuideRunning;
  }

  set isinitGuide(isRunning: boolean) {
    this.isBeginnerGuideRunning = isRunning;
    if (!isRunning) Notifier.send(ListenID.Fight_GuideChange);
  }

  /** Opens the overlay while the beginner guide or a tutorial is running, and closes it otherwise. */
  updateGuideOverlay(): void {
    const { beginnerGuide } = this;
    const isNeeded = this.isinitGuide || !!beginnerGuide.tutorial;
    beginnerGuide.changeListener(isNeeded);
    if (isNeeded)
      UIManager.Open(GUIDE_OVERLAY_VIEW_PATH, MVC.openArgs().setIsNeedLoading(false).setRetryUntilLoaded());
    else if (UIManager.isOpenOrLoading(GUIDE_OVERLAY_VIEW_PATH)) UIManager.Close(GUIDE_OVERLAY_VIEW_PATH);
  }

  setTutorial(tutorial: Tutorial | null): void {
    this.beginnerGuide.clear();
    this.beginnerGuide.tutorial = tutorial;
    this.updateGuideOverlay();
  }

  showAgain(): void {
    this.beginnerGuide.secondsUntilReturn = 0;
  }

  set(chapter: number, value: number): void {
    this.progress?.setVal(chapter, value);
  }

  get(chapter: number): number {
    return this.progress?.getVal(chapter) ?? 0;
  }

  has(chapter: number, section: number): boolean {
    return section <= this.get(chapter);
  }

  /**
   * Returns the hint with its table row if it is the next hint of its chapter and its condition is met. Otherwise,
   * returns undefined.
   */
  check<Asked extends GuideSection>(hint: Asked): (Asked & Readonly<GuideRow>) | undefined {
    const { chapter, section } = hint;
    if (section !== this.get(chapter) + 1) return undefined;
    const row = Cfg.Guide.find({ chapter, section });
    return row && this.isConditionMet(row) ? { ...hint, ...row } : undefined;
  }

  private isConditionMet({ condition }: Readonly<GuideRow>): boolean {
    if (!condition) return true;
    const [conditionType, id] = condition;
    const before = conditionType === AFTER_OTHER_HINT_CONDITION_TYPE ? Cfg.Guide.get(id) : undefined;
    return !!before && this.has(before.chapter, before.section);
  }
}
