import { Cfg } from '#game/config/Cfg';
import { TaskId } from '#game/config/ids';
import type { ProcessRewardsRow } from '#game/config/ProcessRewardsCfg';
import type { TaskRow } from '#game/config/TaskCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { RBadge } from '#game/module/badge/RBadge';
import { TaskSaveType } from '#game/StorageID';
import { readTaskCountsById, readTaskList, writeTaskList } from './taskStorage';

export enum TaskPeriod {
  Day = 1,
  Week = 2,
  Permanent = 3,
}

export enum TaskStatus {
  Claimed = 0,
  InProgress = 1,
  Claimable = 2,
}

const SAVE_TYPE_BY_TASK_PERIOD: Record<number, TaskSaveType> = {
  [TaskPeriod.Day]: TaskSaveType.Day,
  [TaskPeriod.Week]: TaskSaveType.Week,
  [TaskPeriod.Permanent]: TaskSaveType.Achieve,
};
const { Key } = RBadge;
/** The notification badge for each period's task boxes. Only daily and weekly tasks have boxes. */
const TASK_BOX_BADGE_KEYS: [TaskPeriod, RBadge.Key][] = [
  [TaskPeriod.Day, Key.DayTaskBox],
  [TaskPeriod.Week, Key.WeekTaskBox],
];

/** A box can be claimed twice. The second claim is stored under the ID `proId + EXTRA_CLAIM_ID_OFFSET * period`. */
const EXTRA_CLAIM_ID_OFFSET = 100;

type Task = Readonly<TaskRow>;
type Box = Readonly<ProcessRewardsRow>;

/** Daily tasks, weekly tasks and achievements, and the boxes that the player opens with task points. */
export class TaskModel extends MVC.BaseModel {
  static readonly instance = new TaskModel();

  /**
   * Returns the tasks to display. A chain of achievements is represented by its first unclaimed step. If all steps are
   * claimed, it is represented by the last one.
   */
  getTasks(period: TaskPeriod): (Task & { status: TaskStatus })[] {
    const rows = Cfg.Task.filter({ beyongd: period });
    const listed =
      period === TaskPeriod.Permanent
        ? groupIntoTaskChains(rows).map((chain) => this.getDisplayedTask(chain))
        : rows;
    const tasks = listed.map((task) => ({ ...task, status: this.getTaskStatus(task) }));
    return this.setMultipleSort(tasks, { status: -1, id: 1 });
  }

  getCount({ beyongd, type }: Task): number {
    return this.getTaskCurCount(type, SAVE_TYPE_BY_TASK_PERIOD[beyongd]);
  }

  getTaskStatus(task: Task): TaskStatus {
    if (this.getGetTaskId(task.id, TaskSaveType.ClaimedTasks)) return TaskStatus.Claimed;
    return this.getCount(task) >= task.value[0] ? TaskStatus.Claimable : TaskStatus.InProgress;
  }

  insertTask(type: number, amount = 1): void {
    for (const store of Object.values(SAVE_TYPE_BY_TASK_PERIOD)) this.setSaveTaskData(type, amount, store);
    this.initTaskData();
  }

  claimTaskReward(task: Task): void {
    if (this.getTaskStatus(task) !== TaskStatus.Claimable) return;
    const { id, beyongd, type, rewards } = task;
    this.setSaveTaskId(id, TaskSaveType.ClaimedTasks);
    if (beyongd !== TaskPeriod.Permanent)
      this.setSaveTaskData(beyongd, rewards[0][1], TaskSaveType.TaskPoints);
    grantRewards(rewards);
    this.updateBadges();
    if (beyongd === TaskPeriod.Permanent) this.updateAchieveTaskData(id, type);
    else Notifier.send(ListenID.Task_GetResult);
  }

  /** Called when the player has claimed an achievement, so that the views display the next step of its chain. */
  updateAchieveTaskData(_id: number, _type: number): void {
    Notifier.send(ListenID.Task_UpdateAchieveDate);
  }

  getTaskPoints(period: TaskPeriod): number {
    return this.getTaskCurCount(period, TaskSaveType.TaskPoints);
  }

  getRewardBoxes(period: TaskPeriod): Box[] {
    return Cfg.ProcessRewards.filter({ beyongd: period });
  }

  /** Returns how many times a box has been claimed. It can be claimed once for points and once for a rewarded ad. */
  getBoxClaimCount(box: Box): number {
    return getBoxClaimIds(box).filter((key) => this.getGetTaskId(key, TaskSaveType.ClaimedBoxes)).length;
  }

  canClaimRewardBox(box: Box): boolean {
    return this.getTaskPoints(box.beyongd) >= box.needNum && this.getBoxClaimCount(box) === 0;
  }

  claimRewardBox(box: Box): void {
    const claims = this.getBoxClaimCount(box);
    if (claims > 1 || (claims === 0 && !this.canClaimRewardBox(box))) return;
    this.setSaveTaskId(getBoxClaimIds(box)[claims], TaskSaveType.ClaimedBoxes);
    grantRewards(box.proRewards);
    this.updateBadges();
  }

  /**
   * Adds `amount` to a counter in the task data. For `TaskId.PassChapter`, the amount replaces the old value instead.
   */
  setSaveTaskData(key: number, amount: number, store: TaskSaveType): void {
    const counts = readTaskCountsById(store);
    const before = key === TaskId.PassChapter ? 0 : (counts.get(key) ?? 0);
    // A player who makes progress in any task has also logged in.
    if (counts.size === 0 && store !== TaskSaveType.TaskPoints) counts.set(TaskId.LogIn, 1);
    counts.set(key, before + amount);
    writeTaskList(store, [...counts]);
  }

  getTaskCurCount(key: number, store: TaskSaveType): number {
    return readTaskCountsById(store).get(key) ?? 0;
  }

  setSaveTaskId(id: number, store: TaskSaveType): void {
    writeTaskList(store, [...readTaskList(store), id]);
  }

  getGetTaskId(id: number, store: TaskSaveType): boolean {
    return readTaskList(store).includes(id);
  }

  /** Returns the timestamp of local midnight `days` days after the server's current date, in milliseconds. */
  getNextDay(days = 1): number {
    return new Date(Time.serverTimeMs).setHours(24 * days, 0, 0, 0);
  }

  /** Resets the tasks and boxes of a period. Called when a new day or week begins. */
  clearTaskData(period: TaskPeriod): void {
    const tasks = Cfg.Task.filter({ beyongd: period }).map(({ id }) => id);
    const boxes = this.getRewardBoxes(period).flatMap(getBoxClaimIds);
    const points = readTaskCountsById(TaskSaveType.TaskPoints);
    points.delete(period);
    writeTaskList(TaskSaveType.TaskPoints, [...points]);
    writeTaskList(TaskSaveType.ClaimedTasks, readRemainingTaskIds(TaskSaveType.ClaimedTasks, tasks));
    writeTaskList(TaskSaveType.ClaimedBoxes, readRemainingTaskIds(TaskSaveType.ClaimedBoxes, boxes));
    writeTaskList(SAVE_TYPE_BY_TASK_PERIOD[period], []);
  }

  updateBadges(): void {
    this.initTaskData();
    this.getTaskProgressReward();
  }

  /** Updates the notification badges of the tasks. */
  initTaskData(): void {
    this.updateTaskDayRedpoint();
    this.updateTaskWeekRedpoint();
    this.updateTaskAchieveRedpoint();
  }

  updateTaskDayRedpoint(): void {
    this.updateTaskBadge(TaskPeriod.Day, Key.DayTaskItem);
  }

  updateTaskWeekRedpoint(): void {
    this.updateTaskBadge(TaskPeriod.Week, Key.WeekTaskItem);
  }

  updateTaskAchieveRedpoint(): void {
    this.updateTaskBadge(TaskPeriod.Permanent, Key.TaskAchieve);
  }

  /** Updates the notification badges of the boxes. */
  getTaskProgressReward(): void {
    for (const row of TASK_BOX_BADGE_KEYS.keys()) this.updateTaskProgressData(row);
  }

  /** Updates the notification badge of the daily boxes if `row` is 0, or of the weekly boxes if it is 1. */
  updateTaskProgressData(row: number): void {
    const [period, badge] = TASK_BOX_BADGE_KEYS[row];
    Notifier.send(
      ListenID.Badge_Set,
      badge,
      this.getRewardBoxes(period).some((box) => this.canClaimRewardBox(box)),
    );
  }

  /**
   * Sorts a list in place by several fields. Later fields only matter if the earlier ones are equal. 1 means ascending
   * order, and -1 means descending order.
   */
  setMultipleSort<T extends object>(list: T[], order: { [K in keyof T]?: number }): T[] {
    const fields = Object.keys(order) as (keyof T)[];
    return list.sort((a, b) => {
      const field = fields.find((name) => a[name] !== b[name]);
      return field ? order[field]! * (Number(a[field]) - Number(b[field])) : 0;
    });
  }

  private updateTaskBadge(period: TaskPeriod, badge: RBadge.Key): void {
    const isWaiting = this.getTasks(period).some(({ status }) => status === TaskStatus.Claimable);
    Notifier.send(ListenID.Badge_Set, badge, isWaiting);
  }

  private getDisplayedTask(chain: Task[]): Task {
    return chain.find((task) => this.getTaskStatus(task) !== TaskStatus.Claimed) ?? chain.at(-1)!;
  }
}

const getBoxClaimIds = ({ proId, beyongd }: Box): number[] => [
  proId,
  proId + EXTRA_CLAIM_ID_OFFSET * beyongd,
];
const readRemainingTaskIds = (store: TaskSaveType, removed: number[]): number[] =>
  readTaskList<number>(store).filter((id) => !removed.includes(id));

function grantRewards(goods: Task['rewards']): void {
  const rewards = Manager.items?.briefRewardTo(goods.map(([id, num]) => ({ id, num })));
  if (rewards) Notifier.send(ListenID.Item_GetReward, rewards);
}

/** Groups tasks into chains. The `pre` column of a task contains the ID of the previous task in its chain. */
function groupIntoTaskChains(rows: Task[]): Task[][] {
  const chains: Task[][] = [];
  for (const row of rows) {
    const chain = chains.find((steps) => steps.at(-1)!.id === row.pre);
    if (chain) chain.push(row);
    else chains.push([row]);
  }
  return chains;
}

/**
 * Returns the filled fraction of the progress bar, from 0 to 1. The thresholds are evenly spaced on the bar, regardless
 * of the number of points between them.
 */
export function calculateProgress(points: number, thresholds: readonly number[]): number {
  const steps = thresholds.length - 1;
  const reachedIndex = thresholds.findLastIndex((threshold) => points >= threshold);
  if (reachedIndex < 0) return 0;
  if (reachedIndex === steps) return 1;
  return (
    (reachedIndex +
      (points - thresholds[reachedIndex]) / (thresholds[reachedIndex + 1] - thresholds[reachedIndex])) /
    steps
  );
}
