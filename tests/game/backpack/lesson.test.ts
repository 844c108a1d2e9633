import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { log } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { GuidesController } from '#game/module/guides/GuidesController';
import { GuidesModel } from '#game/module/guides/GuidesModel';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/kinds';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import { dropStoredRun } from '#game/module/ModeBackpackHero/runs/startRun';
import { LEARNED } from '#game/module/ModeBackpackHero/view/pack/PackLesson';
import { playStage } from '../chains/chapterStage';
import { drag, endRun, give, put, rowsOf } from './packStage';
import { openRun, pack, run } from './runStage';

const { beginner } = GuidesModel.instance;
const PIECE = 20001;
const BAG = 10001;
const AXE = 41;

let stage: Stage;
beforeAll(async () => {
  stage = await playStage(GuidesController);
  Manager.vo.isGetData = true;
});
beforeEach(async () => {
  ModeBackpackHeroModel.instance.fightinfopack.del(LEARNED);
  Manager.vo.userVo.guideIndex = 12;
  await openRun(stage, { Lv: 1 });
});
afterEach(() => endRun(stage));

const step = (): number => pack().lesson.step;
const offered = (): number[] => rowsOf(pack().spareList.arr);
const waiting = (row: number): M20Prop => pack().spareList.find(({ mergeCfg }) => mergeCfg.id === row)!;
const rest = (): Promise<void> => stage.seconds(1.2);
const press = async (action: string): Promise<void> => {
  pack().onBtn(null, action);
  await rest();
};
/** Taps on a text that asks for it. */
const readOn = async (): Promise<void> => {
  expect(beginner.text?.tap).not.toBe('nowhere');
  Notifier.send(ListenID.Common_Guide_Close);
  await rest();
};
/** Lays everything into free cells. */
async function packAll(): Promise<void> {
  for (const item of [...pack().spareList.arr]) {
    const free = pack().grid.cells.filter(({ equipmentID }) => equipmentID === undefined);
    pack().setInPack(item, free.slice(0, item.pointList.length));
  }
  await rest();
}

test('the first run teaches to pack, merge, fight and grow, and leaves the other guide alone', async () => {
  expect(step()).toBe(1);
  expect(offered()).toEqual(expect.arrayContaining([21, AXE, 161]));
  await packAll();
  expect(step()).toBe(2);
  expect(beginner.text?.desc).toBe('使用银币刷新装备，获得更多的装备');
  await press('Reset');
  expect([step(), offered()]).toEqual([3, [AXE, 161, BAG]]);

  const twin = pack().propList.find(({ mergeCfg }) => mergeCfg.id === AXE)!;
  await drag(stage, waiting(AXE), twin.node.position);
  await rest();
  expect([step(), twin.mergeCfg.lv]).toEqual([4, 2]);
  waiting(161)?.unuse();
  expect(beginner.hand?.from).toBe(waiting(BAG).node);
  await packAll();
  expect(beginner.hand).toBeNull();
  await readOn();
  expect(step()).toBe(5);
  await press('StartGame');
  expect([step(), run().bronMonsterMgr!.cutStatus]).toEqual([6, RoundStatus.BATTLE]);

  run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await rest();
  expect([step(), offered()]).toEqual([8, [21, 10000, PIECE]]);
  await press('StartGame');
  expect(run().bronMonsterMgr!.cutStatus).toBe(RoundStatus.SELECTEQUIP);
  await put(stage, waiting(PIECE), -1, 2);
  await press('SetBlockEnd');
  expect([step(), pack().grid.cells.length]).toEqual([9, 11]);

  run().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 15);
  await press('Reset');
  expect(step()).toBe(10);
  await readOn();
  expect([step(), Manager.vo.userVo.guideIndex]).toEqual([0, 12]);
  await press('StartGame');
  expect(run().bronMonsterMgr!.cutStatus).toBe(RoundStatus.BATTLE);
});

test('it leads in what has room, then to new offers, and leaves those out for who can pay for none', async () => {
  const { lesson, grid, AllButton, table, propList, allList } = pack();
  for (const item of allList) item.unuse();
  // A row of three is free, but no corner.
  for (const cell of grid.cells) if (cell.mapPos.y >= 0) cell.equipmentID = 0;
  lesson.step = 9;
  const pointAt = async (row: number): Promise<M20Prop> => {
    const [item] = await give(stage, row);
    lesson.look();
    await rest();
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
  lesson.look();
  await rest();
  expect(step()).toBe(10);
});

test('who skips it can do everything at once', async () => {
  expect(pack().AllButton.some(({ active }) => active)).toBe(false);
  beginner.skip();
  expect(pack().AllButton.every(({ active }) => active)).toBe(true);
  await packAll();
  await press('StartGame');
  expect([run().bronMonsterMgr!.cutStatus, Manager.vo.userVo.guideIndex]).toEqual([RoundStatus.BATTLE, 12]);
});

test('a run that is left takes its lesson along', async () => {
  const { lesson } = pack();
  const error = vi.spyOn(log, 'error');
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
  expect(lesson.step).toBe(0);
  expect(error).not.toHaveBeenCalled();
  // It was neither finished nor skipped.
  dropStoredRun();
  await openRun(stage, { Lv: 1 });
  expect(step()).toBe(1);
  beginner.skip();
  await endRun(stage);
  await openRun(stage, { Lv: 1 });
  expect(step()).toBe(0);
});
