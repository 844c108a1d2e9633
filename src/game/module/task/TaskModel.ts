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
import { readCounts, readList, writeList } from './store';

export enum Period {
  Day = 1,
  Week = 2,
  Ever = 3,
}

export enum Status {
  Claimed = 0,
  Running = 1,
  Claimable = 2,
}

const COUNTS: Record<number, TaskSaveType> = {
  [Period.Day]: TaskSaveType.Day,
  [Period.Week]: TaskSaveType.Week,
  [Period.Ever]: TaskSaveType.Achieve,
};
const { Key } = RBadge;
/** The rows of boxes, with their red points. */
const BOXES: [Period, RBadge.Key][] = [
  [Period.Day, Key.DayTaskBox],
  [Period.Week, Key.WeekTaskBox],
];

/** A box's second claim is stored under its id plus so much for each period. */
const SECOND = 100;

type Task = Readonly<TaskRow>;
type Box = Readonly<ProcessRewardsRow>;

/** Tasks of the day and the week with the boxes that their points open, and achievements. */
export class TaskModel extends MVC.BaseModel {
  static readonly instance = new TaskModel();

  // ── Tasks

  /** What is listed: of achievements, each chain's first step that isn't claimed, or its last. */
  tasksOf(period: Period): (Task & { status: Status })[] {
    const rows = Cfg.Task.filter({ beyongd: period });
    const listed = period === Period.Ever ? chainsOf(rows).map((chain) => this.nextOf(chain)) : rows;
    const tasks = listed.map((task) => ({ ...task, status: this.statusOf(task) }));
    return this.setMultipleSort(tasks, { status: -1, id: 1 });
  }

  countOf({ beyongd, type }: Task): number {
    return this.getTaskCurCount(type, COUNTS[beyongd]);
  }

  statusOf(task: Task): Status {
    if (this.getGetTaskId(task.id, TaskSaveType.Claimed)) return Status.Claimed;
    return this.countOf(task) >= task.value[0] ? Status.Claimable : Status.Running;
  }

  insertTask(type: number, amount = 1): void {
    for (const store of Object.values(COUNTS)) this.setSaveTaskData(type, amount, store);
    this.initTaskData();
  }

  claim(task: Task): void {
    if (this.statusOf(task) !== Status.Claimable) return;
    const { id, beyongd, type, rewards } = task;
    this.setSaveTaskId(id, TaskSaveType.Claimed);
    if (beyongd !== Period.Ever) this.setSaveTaskData(beyongd, rewards[0][1], TaskSaveType.Points);
    grant(rewards);
    this.updateRedpoints();
    if (beyongd === Period.Ever) this.updateAchieveTaskData(id, type);
    else Notifier.send(ListenID.Task_GetResult);
  }

  /** An achievement was claimed: whoever shows its chain asks for the next step. */
  updateAchieveTaskData(_id: number, _type: number): void {
    Notifier.send(ListenID.Task_UpdateAchieveDate);
  }

  // ── Boxes

  pointsOf(period: Period): number {
    return this.getTaskCurCount(period, TaskSaveType.Points);
  }

  boxesOf(period: Period): Box[] {
    return Cfg.ProcessRewards.filter({ beyongd: period });
  }

  /** How often the box was claimed: once for its points, and once more after a video. */
  claimsOf(box: Box): number {
    return keysOf(box).filter((key) => this.getGetTaskId(key, TaskSaveType.Boxes)).length;
  }

  canClaim(box: Box): boolean {
    return this.pointsOf(box.beyongd) >= box.needNum && this.claimsOf(box) === 0;
  }

  claimBox(box: Box): void {
    const claims = this.claimsOf(box);
    if (claims > 1 || (claims === 0 && !this.canClaim(box))) return;
    this.setSaveTaskId(keysOf(box)[claims], TaskSaveType.Boxes);
    grant(box.proRewards);
    this.updateRedpoints();
  }

  // ── What is stored

  /** Adds to an entry of a store; a chapter that was reached takes the place of the last one. */
  setSaveTaskData(key: number, amount: number, store: TaskSaveType): void {
    const counts = readCounts(store);
    const before = key === TaskId.PassChapter ? 0 : (counts.get(key) ?? 0);
    // Whoever does anything has logged in.
    if (counts.size === 0 && store !== TaskSaveType.Points) counts.set(TaskId.LogIn, 1);
    counts.set(key, before + amount);
    writeList(store, [...counts]);
  }

  getTaskCurCount(key: number, store: TaskSaveType): number {
    return readCounts(store).get(key) ?? 0;
  }

  setSaveTaskId(id: number, store: TaskSaveType): void {
    writeList(store, [...readList(store), id]);
  }

  getGetTaskId(id: number, store: TaskSaveType): boolean {
    return readList(store).includes(id);
  }

  // ── Days

  /** Local midnight of the server's date, so many days on, in ms. */
  getNextDay(days = 1): number {
    return new Date(Time.serverTimeMs).setHours(24 * days, 0, 0, 0);
  }

  /** A new day or week begins. */
  clearTaskData(period: Period): void {
    const tasks = Cfg.Task.filter({ beyongd: period }).map(({ id }) => id);
    const boxes = this.boxesOf(period).flatMap(keysOf);
    const points = readCounts(TaskSaveType.Points);
    points.delete(period);
    writeList(TaskSaveType.Points, [...points]);
    writeList(TaskSaveType.Claimed, without(TaskSaveType.Claimed, tasks));
    writeList(TaskSaveType.Boxes, without(TaskSaveType.Boxes, boxes));
    writeList(COUNTS[period], []);
  }

  // ── Red points

  updateRedpoints(): void {
    this.initTaskData();
    this.getTaskProgressReward();
  }

  /** Those of the tasks. */
  initTaskData(): void {
    this.updateTaskDayRedpoint();
    this.updateTaskWeekRedpoint();
    this.updateTaskAchieveRedpoint();
  }

  updateTaskDayRedpoint(): void {
    this.showWaiting(Period.Day, Key.DayTaskItem);
  }

  updateTaskWeekRedpoint(): void {
    this.showWaiting(Period.Week, Key.WeekTaskItem);
  }

  updateTaskAchieveRedpoint(): void {
    this.showWaiting(Period.Ever, Key.TaskAchieve);
  }

  /** Those of the boxes. */
  getTaskProgressReward(): void {
    for (const row of BOXES.keys()) this.updateTaskProgressData(row);
  }

  /** The day's boxes are the first row, the week's the second. */
  updateTaskProgressData(row: number): void {
    const [period, badge] = BOXES[row];
    Notifier.send(
      ListenID.Badge_Set,
      badge,
      this.boxesOf(period).some((box) => this.canClaim(box)),
    );
  }

  /** Sorts in place by the first field in which two differ: 1 = rising, -1 = falling. */
  setMultipleSort<T extends object>(list: T[], order: { [K in keyof T]?: number }): T[] {
    const fields = Object.keys(order) as (keyof T)[];
    return list.sort((a, b) => {
      const field = fields.find((name) => a[name] !== b[name]);
      return field ? order[field]! * (Number(a[field]) - Number(b[field])) : 0;
    });
  }

  private showWaiting(period: Period, badge: RBadge.Key): void {
    const isWaiting = this.tasksOf(period).some(({ status }) => status === Status.Claimable);
    Notifier.send(ListenID.Badge_Set, badge, isWaiting);
  }

  private nextOf(chain: Task[]): Task {
    return chain.find((task) => this.statusOf(task) !== Status.Claimed) ?? chain.at(-1)!;
  }
}

const keysOf = ({ proId, beyongd }: Box): number[] => [proId, proId + SECOND * beyongd];
const without = (store: TaskSaveType, gone: number[]): number[] =>
  readList<number>(store).filter((id) => !gone.includes(id));

function grant(goods: Task['rewards']): void {
  const rewards = Manager.items?.briefRewardTo(goods.map(([id, num]) => ({ id, num })));
  if (rewards) Notifier.send(ListenID.Item_GetReward, rewards);
}

/** Each row follows the one that it names. */
function chainsOf(rows: Task[]): Task[][] {
  const chains: Task[][] = [];
  for (const row of rows) {
    const chain = chains.find((steps) => steps.at(-1)!.id === row.pre);
    if (chain) chain.push(row);
    else chains.push([row]);
  }
  return chains;
}

/** The bar's share: each threshold stands as far from the next, whatever lies between them. */
export function calculateProgress(points: number, thresholds: readonly number[]): number {
  const steps = thresholds.length - 1;
  const at = thresholds.findLastIndex((need) => points >= need);
  if (at < 0) return 0;
  if (at === steps) return 1;
  return (at + (points - thresholds[at]) / (thresholds[at + 1] - thresholds[at])) / steps;
}
