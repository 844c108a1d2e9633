import { Cfg } from '#game/config/Cfg';
import type { GuideRow } from '#game/config/GuideCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { GuideLesson, GuideService } from '#game/manager/services';
import { UIManager } from '#game/manager/UIManager';
import type { KnapsackVo } from '#game/vo/KnapsackVo';
import { BeginnerGuide } from './BeginnerGuide';

/** A hint that is shown once, by its place: hints of a chapter come one after another. */
export interface GuideSection {
  chapter: number;
  section: number;
}

const OVERLAY = 'ui/common/alert/CommonGuide';
/** [AFTER_ROW, id]: once that row is done. */
const AFTER_ROW = 1;

/** Remembers which hints the player has had, and whether the beginner guide runs. */
export class GuidesModel extends MVC.BaseModel implements GuideService {
  static readonly instance = new GuidesModel();

  readonly beginner = new BeginnerGuide();
  /** The latest section of each chapter that is done; made at the end of the login. */
  progress: KnapsackVo.Mgr | undefined;
  private _isinitGuide = false;

  get isinitGuide(): boolean {
    return this._isinitGuide;
  }

  set isinitGuide(runs: boolean) {
    this._isinitGuide = runs;
    if (!runs) Notifier.send(ListenID.Fight_GuideChange);
  }

  /** The overlay is there for as long as anybody has something to show. */
  showOverlay(): void {
    const { beginner } = this;
    const isNeeded = this.isinitGuide || !!beginner.lesson;
    beginner.changeListener(isNeeded);
    if (isNeeded) UIManager.Open(OVERLAY, MVC.openArgs().setIsNeedLoading(false).setMustCome());
    else if (UIManager.isAsked(OVERLAY)) UIManager.Close(OVERLAY);
  }

  teach(lesson: GuideLesson | null): void {
    this.beginner.clear();
    this.beginner.lesson = lesson;
    this.showOverlay();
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

  /** The hint's row when it is the next one of its chapter, and may come. */
  check<Asked extends GuideSection>(asked: Asked): (Asked & Readonly<GuideRow>) | undefined {
    const { chapter, section } = asked;
    if (section !== this.get(chapter) + 1) return undefined;
    const row = Cfg.Guide.find({ chapter, section });
    return row && this.mayCome(row) ? { ...asked, ...row } : undefined;
  }

  private mayCome({ condition }: Readonly<GuideRow>): boolean {
    if (!condition) return true;
    const [kind, id] = condition;
    const before = kind === AFTER_ROW ? Cfg.Guide.get(id) : undefined;
    return !!before && this.has(before.chapter, before.section);
  }
}
