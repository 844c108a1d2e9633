import { component, field, Label, Node, ProgressBar, type Toggle } from '#engine';
import type { ProcessRewardsRow } from '#game/config/ProcessRewardsCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { EaseScaleTransition } from '#game/transition/EaseScaleTransition';
import { GameUtil } from '#game/util/GameUtil';
import { TaskItem } from './TaskItem';
import { calculateProgress, TaskModel, TaskPeriod } from './TaskModel';
import { TaskRewardBox } from './TaskRewardBox';

const SUNDAY = 7;

/** Shows the daily and weekly tasks with their boxes, and the achievements. */
@component('TaskView')
@MVC.uilayer(MVC.eUILayer.Popup)
@MVC.transition(EaseScaleTransition)
export class TaskView extends MVC.BaseView {
  /** Contains the boxes and the countdown. Hidden for achievements, which have neither. */
  @field(Node) periodPart!: Node;
  @field(Label) refreshTime!: Label;
  @field(Label) boxTotalNum!: Label;
  @field(ProgressBar) boxBar!: ProgressBar;
  @field([TaskRewardBox]) boxes: TaskRewardBox[] = [];
  /** List of the tasks. The first child is the template. */
  @field(Node) content!: Node;

  private period = TaskPeriod.Day;

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Task_GetResult, this.reset, this);
    Notifier.changeListener(on, ListenID.Task_UpdateAchieveDate, this.reset, this);
    Notifier.changeListener(on, ListenID.Task_UpdateNextDayView, this.reset, this);
  }

  override setInfo(): void {
    this.reset();
    this.schedule(() => this.updateCountdown(), 1);
  }

  override onClickFrame(): void {
    this.close();
  }

  /** Called when the player selects a tab. `period` is the `TaskPeriod` of the tab. */
  onClickTab(_toggle: Toggle, period: string): void {
    this.period = Number(period);
    this.reset();
  }

  private reset(): void {
    const model = TaskModel.instance;
    const isPeriod = this.period !== TaskPeriod.Permanent;
    const tasks = model.getTasks(this.period);
    tasks.forEach((task, i) => {
      this.content.findOrAddChild(i).getComponent(TaskItem)!.show(task);
    });
    this.content.spliceNode(tasks.length, Number.POSITIVE_INFINITY);
    this.periodPart.setActive(isPeriod);
    if (isPeriod) this.showRewardBoxes(model.getRewardBoxes(this.period));
  }

  private showRewardBoxes(rows: readonly Readonly<ProcessRewardsRow>[]): void {
    const points = TaskModel.instance.getTaskPoints(this.period);
    rows.forEach((row, i) => {
      this.boxes[i].show(row);
    });
    this.boxTotalNum.string = points;
    this.boxBar.progress = calculateProgress(points, [0, ...rows.map(({ needNum }) => needNum)]);
    this.updateCountdown();
  }

  private updateCountdown(): void {
    const now = new Date(Time.serverTimeMs);
    const days = this.period === TaskPeriod.Week ? SUNDAY + 1 - (now.getDay() || SUNDAY) : 1;
    const remainingSeconds = (TaskModel.instance.getNextDay(days) - now.getTime()) / 1000;
    this.refreshTime.string = formatStr('刷新时间：%s', GameUtil.formatSeconds(remainingSeconds).str);
  }
}
