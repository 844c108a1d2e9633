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
import { createGameWithLobby, getItemCount, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const taskModel = TaskModel.instance;
const getTaskRow = (id: number) => Cfg.Task.get(id)!;
const TASK_VIEW_PATH = 'ui/task/TaskView';
const SWEEP_TASK_ID = 2;
const CHAPTER_TASK_ID = 10;

beforeEach(() => {
  game.storedEntries.clear();
  simulateLogin();
});

it('a task gives its reward once and a box twice, and both are available again on the next day', () => {
  taskModel.insertTask(SWEEP_TASK_ID);
  const [login, sweep] = [getTaskRow(1), getTaskRow(3)];
  expect([login, sweep, getTaskRow(2)].map((each) => taskModel.getTaskStatus(each))).toEqual([
    TaskStatus.Claimable,
    TaskStatus.Claimable,
    TaskStatus.InProgress,
  ]);
  for (const each of [login, login, sweep, getTaskRow(2)]) taskModel.claimTaskReward(each);
  expect([taskModel.getTaskPoints(TaskPeriod.Day), taskModel.getTaskPoints(TaskPeriod.Week)]).toEqual([
    20, 0,
  ]);

  const before = getItemCount(Item.Diamond);
  const [first, second] = taskModel.getRewardBoxes(TaskPeriod.Day);
  for (let i = 0; i < 3; i++) taskModel.claimRewardBox(first);
  taskModel.claimRewardBox(second);
  expect(getItemCount(Item.Diamond)).toBe(before + 20);

  taskModel.clearTaskData(TaskPeriod.Day);
  expect([
    taskModel.getTaskPoints(TaskPeriod.Day),
    taskModel.getBoxClaimCount(first),
    taskModel.getTaskStatus(sweep),
  ]).toEqual([0, 0, TaskStatus.InProgress]);
});

it('only the next step of each chain of achievements is shown', () => {
  const getShownTaskIds = (type: number) =>
    taskModel.getTasks(TaskPeriod.Permanent).flatMap((each) => (each.type === type ? each.id : []));
  taskModel.insertTask(CHAPTER_TASK_ID, 5);
  taskModel.insertTask(CHAPTER_TASK_ID, 3);
  for (const id of [2000, 2001, 2002, 2003]) taskModel.claimTaskReward(getTaskRow(id));
  expect([getShownTaskIds(CHAPTER_TASK_ID), getShownTaskIds(5)]).toEqual([[2003], [4000, 4061]]);
});

it.each([
  [0, 0],
  [30, 0.3],
  [250, 1],
])('%i points fill the progress bar to %f', (points, expectedProgress) => {
  expect(calculateProgress(points, [0, 20, 40, 60, 80, 100])).toBeCloseTo(expectedProgress);
});

it("the task controller counts progress, gives rewards and opens the page of a task, but doesn't touch the gifts of a new day", async () => {
  if (!Notifier.isExist(ListenID.Task_OpenMainView)) new TaskController();
  simulateLogin();
  Manager.vo.userVo.dailyData.freeCoin = true;
  Notifier.send(NotifyID.Time_NewDay);
  await game.runSeconds(3);
  expect(Manager.vo.userVo.dailyData.freeCoin).toBe(true);
  Notifier.send(ListenID.Task_UpdateProgress, SWEEP_TASK_ID);
  Notifier.send(ListenID.Task_OpenMainView);
  await game.runUntilIdle();
  const getRows = () =>
    UIManager.getView<TaskView>(TASK_VIEW_PATH)!.content.children.map((row) => row.getComponent(TaskItem)!);
  const getRowStates = () =>
    getRows().map(({ desc, btnGet, isGet }) => [desc.string, btnGet.active, isGet.active]);
  expect(getRowStates().slice(0, 3)).toEqual([
    ['登录游戏', true, false],
    ['扫荡1次', true, false],
    ['每日商店购买1次', false, false],
  ]);
  getRows()[0].onGet();
  expect(getRowStates().at(-1)).toEqual(['登录游戏', false, true]);
  const openedTabs: number[] = [];
  Notifier.addListener(ListenID.JumpOpenMainView, (tab) => openedTabs.push(tab));
  getRows()[1].onGoto();
  await game.runSeconds(1);
  expect([openedTabs, UIManager.getView(TASK_VIEW_PATH)]).toEqual([[0], null]);
});
