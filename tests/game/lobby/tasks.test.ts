import { afterAll, beforeEach, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { TaskController } from '#game/module/task/TaskController';
import { TaskItem } from '#game/module/task/TaskItem';
import { calculateProgress, TaskModel, TaskPeriod, TaskStatus } from '#game/module/task/TaskModel';
import type { TaskView } from '#game/module/task/TaskView';
import { NotifyID } from '#game/NotifyID';
import { getItemCount, lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const model = TaskModel.instance;
const task = (id: number) => Cfg.Task.get(id)!;
const TASK_VIEW = 'ui/task/TaskView';
const SWEEP_TASK = 2;
const CHAPTER_TASK = 10;

beforeEach(() => {
  stage.store.clear();
  logIn();
});

it('a task gives its reward once and a box twice, and both are available again on the next day', () => {
  model.insertTask(SWEEP_TASK);
  const [login, sweep] = [task(1), task(3)];
  expect([login, sweep, task(2)].map((each) => model.getStatus(each))).toEqual([
    TaskStatus.Claimable,
    TaskStatus.Claimable,
    TaskStatus.InProgress,
  ]);
  for (const each of [login, login, sweep, task(2)]) model.claim(each);
  expect([model.getPoints(TaskPeriod.Day), model.getPoints(TaskPeriod.Week)]).toEqual([20, 0]);

  const before = getItemCount(Item.Diamond);
  const [first, second] = model.getBoxes(TaskPeriod.Day);
  for (let i = 0; i < 3; i++) model.claimBox(first);
  model.claimBox(second);
  expect(getItemCount(Item.Diamond)).toBe(before + 20);

  model.clearTaskData(TaskPeriod.Day);
  expect([model.getPoints(TaskPeriod.Day), model.getClaimCount(first), model.getStatus(sweep)]).toEqual([
    0,
    0,
    TaskStatus.InProgress,
  ]);
});

it('only the next step of each chain of achievements is shown', () => {
  const steps = (type: number) =>
    model.getTasks(TaskPeriod.Permanent).flatMap((each) => (each.type === type ? each.id : []));
  model.insertTask(CHAPTER_TASK, 5);
  model.insertTask(CHAPTER_TASK, 3);
  for (const id of [2000, 2001, 2002, 2003]) model.claim(task(id));
  expect([steps(CHAPTER_TASK), steps(5)]).toEqual([[2003], [4000, 4061]]);
});

it.each([
  [0, 0],
  [30, 0.3],
  [250, 1],
])('%i points fill the progress bar to %f', (points, share) => {
  expect(calculateProgress(points, [0, 20, 40, 60, 80, 100])).toBeCloseTo(share);
});

it("the task controller counts progress, gives rewards and opens the page of a task, but doesn't touch the gifts of a new day", async () => {
  new TaskController();
  logIn();
  Manager.vo.userVo.dailyData.freeCoin = true;
  Notifier.send(NotifyID.Time_NewDay);
  await stage.seconds(3);
  expect(Manager.vo.userVo.dailyData.freeCoin).toBe(true);
  Notifier.send(ListenID.Task_UpdateProgress, SWEEP_TASK);
  Notifier.send(ListenID.Task_OpenMainView);
  await stage.idle();
  const rows = () =>
    UIManager.getView<TaskView>(TASK_VIEW)!.content.children.map((row) => row.getComponent(TaskItem)!);
  const shown = () => rows().map(({ desc, btnGet, isGet }) => [desc.string, btnGet.active, isGet.active]);
  expect(shown().slice(0, 3)).toEqual([
    ['登录游戏', true, false],
    ['扫荡1次', true, false],
    ['每日商店购买1次', false, false],
  ]);
  rows()[0].onGet();
  expect(shown().at(-1)).toEqual(['登录游戏', false, true]);
  const tabs: number[] = [];
  Notifier.addListener(ListenID.JumpOpenMainView, (tab) => tabs.push(tab));
  rows()[1].onGoto();
  await stage.seconds(1);
  expect([tabs, UIManager.getView(TASK_VIEW)]).toEqual([[0], null]);
});
