import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { log } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { GuidesController } from '#game/module/guides/GuidesController';
import { GuidesModel } from '#game/module/guides/GuidesModel';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { deleteStoredRun } from '#game/module/ModeBackpackHero/runs/startRun';
import { LESSON_DONE_KEY } from '#game/module/ModeBackpackHero/view/pack/PackLesson';
import { newPlayerStage } from '../chains/chapterStage';
import { drag, endRun, getPackView, getRowIds, giveItems, openRun, placeItem, run } from './packStage';

const { beginner } = GuidesModel.instance;
const GRID_PIECE_ID = 20001;
const COIN_BAG_ID = 10001;
const AXE_ID = 41;

let stage: Stage;
beforeAll(async () => {
  stage = await newPlayerStage(GuidesController);
  Manager.vo.isGetData = true;
});
beforeEach(async () => {
  ModeBackpackHeroModel.instance.fightinfopack.del(LESSON_DONE_KEY);
  Manager.vo.userVo.guideIndex = 12;
  await openRun(stage, { Lv: 1 });
});
afterEach(() => endRun(stage));

const step = (): number => getPackView().lesson.step;
const getOfferedRows = (): number[] => getRowIds(getPackView().spareList.arr);
const findOfferedItem = (row: number): M20Prop =>
  getPackView().spareList.find(({ mergeCfg }) => mergeCfg.id === row)!;
const waitForAnimations = (): Promise<void> => stage.seconds(1.2);
const tapButton = async (action: string): Promise<void> => {
  getPackView().onBtn(null, action);
  await waitForAnimations();
};
/** Taps the current instruction, which has to be one that waits for a tap. */
const tapInstruction = async (): Promise<void> => {
  expect(beginner.text?.tapArea).not.toBe('nowhere');
  Notifier.send(ListenID.Common_Guide_Close);
  await waitForAnimations();
};
/** Moves all items from the spare row below the backpack to free cells. */
async function packAllItems(): Promise<void> {
  for (const item of [...getPackView().spareList.arr]) {
    const free = getPackView().grid.cells.filter(({ equipmentID }) => equipmentID === undefined);
    getPackView().setInPack(item, free.slice(0, item.pointList.length));
  }
  await waitForAnimations();
}

test("the tutorial teaches the player to pack, merge, fight and extend the backpack, and doesn't change the progress of the beginner's guide", async () => {
  expect(step()).toBe(1);
  expect(getOfferedRows()).toEqual(expect.arrayContaining([21, AXE_ID, 161]));
  await packAllItems();
  expect(step()).toBe(2);
  expect(beginner.text?.desc).toBe('使用银币刷新装备，获得更多的装备');
  await tapButton('Reset');
  expect([step(), getOfferedRows()]).toEqual([3, [AXE_ID, 161, COIN_BAG_ID]]);

  const twin = getPackView().propList.find(({ mergeCfg }) => mergeCfg.id === AXE_ID)!;
  await drag(stage, findOfferedItem(AXE_ID), twin.node.position);
  await waitForAnimations();
  expect([step(), twin.mergeCfg.lv]).toEqual([4, 2]);
  findOfferedItem(161)?.unuse();
  expect(beginner.hand?.from).toBe(findOfferedItem(COIN_BAG_ID).node);
  await packAllItems();
  expect(beginner.hand).toBeNull();
  await tapInstruction();
  expect(step()).toBe(5);
  await tapButton('StartGame');
  expect([step(), run().bronMonsterMgr!.cutStatus]).toEqual([6, RoundStatus.BATTLE]);

  run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await waitForAnimations();
  expect([step(), getOfferedRows()]).toEqual([8, [21, 10000, GRID_PIECE_ID]]);
  await tapButton('StartGame');
  expect(run().bronMonsterMgr!.cutStatus).toBe(RoundStatus.SELECTEQUIP);
  await placeItem(stage, findOfferedItem(GRID_PIECE_ID), -1, 2);
  await tapButton('SetBlockEnd');
  expect([step(), getPackView().grid.cells.length]).toEqual([9, 11]);

  run().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 15);
  await tapButton('Reset');
  expect(step()).toBe(10);
  await tapInstruction();
  expect([step(), Manager.vo.userVo.guideIndex]).toEqual([0, 12]);
  await tapButton('StartGame');
  expect(run().bronMonsterMgr!.cutStatus).toBe(RoundStatus.BATTLE);
});

test("the tutorial points at an item that fits or else at the refresh button, and ends if the player can't afford a refresh", async () => {
  const { lesson, grid, AllButton, table, propList, allList } = getPackView();
  for (const item of allList) item.unuse();
  // Only leaves a straight row of three free cells, on which no item with a corner fits.
  for (const cell of grid.cells) if (cell.mapPos.y >= 0) cell.equipmentID = 0;
  lesson.step = 9;
  const pointAt = async (row: number): Promise<M20Prop> => {
    const [item] = await giveItems(stage, row);
    lesson.scheduleHint();
    await waitForAnimations();
    return item;
  };
  await pointAt(161);
  expect(beginner.focus?.targetNode).toBe(AllButton[2]);
  const pair = await pointAt(21);
  const { from, offset } = beginner.hand!;
  expect([beginner.focus, from === pair.node]).toEqual([null, true]);
  await drag(stage, pair, { x: offset.x / table.scale, y: offset.y / table.scale });
  expect(propList.has(pair.ID)).toBe(true);

  run().rVo.freeTime = 0;
  lesson.scheduleHint();
  await waitForAnimations();
  expect(step()).toBe(10);
});

test('skipping the tutorial shows all buttons immediately', async () => {
  expect(getPackView().AllButton.some(({ active }) => active)).toBe(false);
  beginner.skip();
  expect(getPackView().AllButton.every(({ active }) => active)).toBe(true);
  await packAllItems();
  await tapButton('StartGame');
  expect([run().bronMonsterMgr!.cutStatus, Manager.vo.userVo.guideIndex]).toEqual([RoundStatus.BATTLE, 12]);
});

test('leaving the backpack battle ends the tutorial, which restarts in the next battle unless it was skipped', async () => {
  const { lesson } = getPackView();
  const error = vi.spyOn(log, 'error');
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
  expect(lesson.step).toBe(0);
  expect(error).not.toHaveBeenCalled();
  // The tutorial was neither finished nor skipped, so it starts again.
  deleteStoredRun();
  await openRun(stage, { Lv: 1 });
  expect(step()).toBe(1);
  beginner.skip();
  await endRun(stage);
  await openRun(stage, { Lv: 1 });
  expect(step()).toBe(0);
});
