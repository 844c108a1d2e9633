import { Cfg } from '#game/config/Cfg';
import type { ProcessRewardsRow } from '#game/config/ProcessRewardsCfg';
import type { TaskRow } from '#game/config/TaskCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { RBadge } from '#game/module/badge/RBadge';
import { readCounts, readList, TaskSaveType, writeList } from './store';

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
const BADGES: Record<number, { item: RBadge.Key; box?: RBadge.Key }> = {
  [Period.Day]: { item: Key.DayTaskItem, box: Key.DayTaskBox },
  [Period.Week]: { item: Key.WeekTaskItem, box: Key.WeekTaskBox },
  [Period.Ever]: { item: Key.TaskAchieve },
};

const LOGIN = 1;
/** Its count is what was reached, not how often. */
const CHAPTER = 10;
/** A box's second claim is stored under its id plus so much for each period. */
const SECOND = 100;

type Task = Readonly<TaskRow>;
type Box = Readonly<ProcessRewardsRow>;

/** Tasks of the day and the week with the boxes that their points open, and achievements. */
export class TaskModel extends MVC.BaseModel {
  static readonly instance = new TaskModel();

  // ── Tasks

  /** What is listed: of achievements, each chain's first step that isn't claimed, or its last. */
  tasksOf(period: Period): Task[] {
    const rows = Cfg.Task.filter({ beyongd: period });
    const listed = period === Period.Ever ? chainsOf(rows).map((chain) => this.nextOf(chain)) : rows;
    return listed.sort((a, b) => this.statusOf(b) - this.statusOf(a) || a.id - b.id);
  }

  countOf({ beyongd, type }: Task): number {
    return readCounts(COUNTS[beyongd]).get(type) ?? 0;
  }

  statusOf(task: Task): Status {
    if (readList(TaskSaveType.Claimed).includes(task.id)) return Status.Claimed;
    return this.countOf(task) >= task.value[0] ? Status.Claimable : Status.Running;
  }

  insertTask(type: number, amount = 1): void {
    for (const store of Object.values(COUNTS)) {
      const counts = readCounts(store);
      const before = type === CHAPTER ? 0 : (counts.get(type) ?? 0);
      // Whoever does anything has logged in.
      if (counts.size === 0) counts.set(LOGIN, 1);
      counts.set(type, before + amount);
      writeList(store, [...counts]);
    }
    this.updateRedpoints();
  }

  claim(task: Task): void {
    if (this.statusOf(task) !== Status.Claimable) return;
    const { id, beyongd, rewards } = task;
    writeList(TaskSaveType.Claimed, [...readList(TaskSaveType.Claimed), id]);
    if (beyongd !== Period.Ever) {
      const points = readCounts(TaskSaveType.Points);
      points.set(beyongd, this.pointsOf(beyongd) + rewards[0][1]);
      writeList(TaskSaveType.Points, [...points]);
    }
    grant(rewards);
    this.updateRedpoints();
    Notifier.send(beyongd === Period.Ever ? ListenID.Task_UpdateAchieveDate : ListenID.Task_GetResult);
  }

  // ── Boxes

  pointsOf(period: Period): number {
    return readCounts(TaskSaveType.Points).get(period) ?? 0;
  }

  boxesOf(period: Period): Box[] {
    return Cfg.ProcessRewards.filter({ beyongd: period });
  }

  /** How often the box was claimed: once for its points, and once more after a video. */
  claimsOf(box: Box): number {
    const claimed = readList(TaskSaveType.Boxes);
    return keysOf(box).filter((key) => claimed.includes(key)).length;
  }

  canClaim(box: Box): boolean {
    return this.pointsOf(box.beyongd) >= box.needNum && this.claimsOf(box) === 0;
  }

  claimBox(box: Box): void {
    const claims = this.claimsOf(box);
    if (claims > 1 || (claims === 0 && !this.canClaim(box))) return;
    writeList(TaskSaveType.Boxes, [...readList(TaskSaveType.Boxes), keysOf(box)[claims]]);
    grant(box.proRewards);
    this.updateRedpoints();
  }

  // ── Days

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

  updateRedpoints(): void {
    for (const period of [Period.Day, Period.Week, Period.Ever]) {
      const { item, box } = BADGES[period];
      const isWaiting = this.tasksOf(period).some((task) => this.statusOf(task) === Status.Claimable);
      Notifier.send(ListenID.Badge_Set, item, isWaiting);
      if (!box) continue;
      const isFull = this.boxesOf(period).some((each) => this.canClaim(each));
      Notifier.send(ListenID.Badge_Set, box, isFull);
    }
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
