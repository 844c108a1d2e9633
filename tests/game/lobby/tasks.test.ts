import { afterAll, beforeEach, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { TaskController } from '#game/module/task/TaskController';
import { TaskItem } from '#game/module/task/TaskItem';
import { calculateProgress, Period, Status, TaskModel } from '#game/module/task/TaskModel';
import type { TaskView } from '#game/module/task/TaskView';
import { NotifyID } from '#game/NotifyID';
import { held, lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const model = TaskModel.instance;
const task = (id: number) => Cfg.Task.get(id)!;
const VIEW = 'ui/task/TaskView';
const SWEEP = 2;
const CHAPTER = 10;

beforeEach(() => {
  stage.store.clear();
  logIn();
});

it('pays a task once, opens a box twice, and both anew on the next day', () => {
  model.insertTask(SWEEP);
  const [login, sweep] = [task(1), task(3)];
  expect([login, sweep, task(2)].map((each) => model.statusOf(each))).toEqual([
    Status.Claimable,
    Status.Claimable,
    Status.Running,
  ]);
  for (const each of [login, login, sweep, task(2)]) model.claim(each);
  expect([model.pointsOf(Period.Day), model.pointsOf(Period.Week)]).toEqual([20, 0]);

  const before = held(Item.Diamond);
  const [first, second] = model.boxesOf(Period.Day);
  for (let i = 0; i < 3; i++) model.claimBox(first);
  model.claimBox(second);
  expect(held(Item.Diamond)).toBe(before + 20);

  model.clearTaskData(Period.Day);
  expect([model.pointsOf(Period.Day), model.claimsOf(first), model.statusOf(sweep)]).toEqual([
    0,
    0,
    Status.Running,
  ]);
});

it('shows the next step of each chain of achievements', () => {
  const steps = (type: number) =>
    model.tasksOf(Period.Ever).flatMap((each) => (each.type === type ? each.id : []));
  model.insertTask(CHAPTER, 5);
  model.insertTask(CHAPTER, 3);
  for (const id of [2000, 2001, 2002, 2003]) model.claim(task(id));
  expect([steps(CHAPTER), steps(5)]).toEqual([[2003], [4000, 4061]]);
});

it.each([
  [0, 0],
  [30, 0.3],
  [250, 1],
])('%i points fill the bar to %f', (points, share) => {
  expect(calculateProgress(points, [0, 20, 40, 60, 80, 100])).toBeCloseTo(share);
});

it('counts, pays and leads on once somebody switches it on, and takes nothing of the new day', async () => {
  new TaskController();
  logIn();
  Manager.vo.userVo.dailyData.freeCoin = true;
  Notifier.send(NotifyID.Time_NewDay);
  await stage.seconds(3);
  expect(Manager.vo.userVo.dailyData.freeCoin).toBe(true);
  Notifier.send(ListenID.Task_UpdateProgress, SWEEP);
  Notifier.send(ListenID.Task_OpenMainView);
  await stage.idle();
  const rows = () =>
    UIManager.getView<TaskView>(VIEW)!.content.children.map((row) => row.getComponent(TaskItem)!);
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
  expect([tabs, UIManager.getView(VIEW)]).toEqual([[0], null]);
});
