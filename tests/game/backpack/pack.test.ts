import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { BuffId } from '#game/config/ids';
import { UIManager } from '#game/manager/UIManager';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20_PackBlockItem } from '#game/module/ModeBackpackHero/game/M20_PackBlockItem';
import { PACK_LAYER } from '#game/module/ModeBackpackHero/view/pack/PackGrid';
import {
  drag,
  dragAndHold,
  endRun,
  getDragTarget,
  getPackView,
  getRowIds,
  giveItems,
  openPack,
  packStage,
  placeItem,
  run,
} from './packStage';

const DAGGER_ID = 1;
const GLOVES_ID = 21;
const BOOMERANG_ID = 161;
const GRID_PAIR_ID = 20001;
const ATTACK_GEM_ID = 4020;
const CHOICE_VIEW = 'ui/ModeBackpackHero/M20_Fight_Equip5View';
const OUTSIDE_PACK = { x: 0, y: -900 };

let stage: Stage;
beforeAll(async () => {
  stage = await packStage();
});
beforeEach(() => openPack(stage));
afterEach(() => endRun(stage));

test('an item is placed on the cells below it, and replaces the item there, which returns to the spare row', async () => {
  const [gloves, dagger, boomerang] = await giveItems(stage, GLOVES_ID, DAGGER_ID, BOOMERANG_ID);
  await placeItem(stage, gloves, -1, 0);
  await placeItem(stage, dagger, 1, 1);
  expect(getRowIds(getPackView().propList.arr)).toEqual([DAGGER_ID, GLOVES_ID]);
  expect(getPackView().hasSpace).toBe(6);

  await placeItem(stage, boomerang, 1, 1);
  expect(getRowIds(getPackView().propList.arr)).toEqual([GLOVES_ID, BOOMERANG_ID]);
  expect(getRowIds(getPackView().spareList.arr)).toEqual([DAGGER_ID]);
  expect(getPackView().hasSpace).toBe(4);
});

test('items that are created while the backpack is hidden can be dragged when it is visible again', async () => {
  await giveItems(stage, GLOVES_ID);
  getPackView().hide();
  await stage.seconds(1);
  expect(getPackView().node.activeInHierarchy).toBe(false);
  const [dagger] = await giveItems(stage, DAGGER_ID, ATTACK_GEM_ID);
  expect(getRowIds(getPackView().spareList.arr)).toEqual([DAGGER_ID, GLOVES_ID, ATTACK_GEM_ID]);
  getPackView().setInPack(dagger, [getPackView().grid.cells[0]]);
  getPackView().show();
  await stage.seconds(1);
  await drag(stage, dagger, OUTSIDE_PACK);
  expect(getRowIds(getPackView().spareList.arr)).toContain(DAGGER_ID);
});

test('the merge level of an item is displayed 20 px from both edges of its corner', async () => {
  for (const { node, blockSize } of await giveItems(stage, DAGGER_ID, GLOVES_ID)) {
    const { x, y } = node.getChildByName('lv')!;
    expect([x, y]).toEqual([blockSize.width / 2 - 20, blockSize.height / 2 - 20]);
  }
});

test("an item that doesn't fit returns to the spare row", async () => {
  const [gloves] = await giveItems(stage, GLOVES_ID);
  await placeItem(stage, gloves, 1, 0);
  expect(getPackView().propList.size).toBe(0);
  await drag(stage, gloves, OUTSIDE_PACK);
  expect(getRowIds(getPackView().spareList.arr)).toEqual([GLOVES_ID]);
});

test('while the backpack is being extended, dragging an item moves the whole backpack', async () => {
  const [dagger, pair] = await giveItems(stage, DAGGER_ID, GRID_PAIR_ID);
  await placeItem(stage, dagger, 0, 0);
  await drag(stage, pair, OUTSIDE_PACK);
  expect(getPackView().packState).toBe(2);
  await drag(stage, dagger, { x: 110, y: 0 });
  expect(dagger.blockList.map(({ mapPos: { x, y } }) => [x, y])).toEqual([[1, 0]]);
  expect(getPackView().propList.has(dagger.ID)).toBe(true);
  getPackView().onBtn(null, 'SetBlockEnd');
  await stage.seconds(0.3);
  await drag(stage, dagger, OUTSIDE_PACK);
  expect(getPackView().propList.size).toBe(0);
});

test('two equal items merge into one of the next level, both inside and outside of the backpack', async () => {
  const [first, second, third] = await giveItems(stage, DAGGER_ID, DAGGER_ID, 2);
  await placeItem(stage, first, 0, 0);
  await placeItem(stage, second, 0, 0);
  await placeItem(stage, third, 0, 0);
  expect(getRowIds(getPackView().propList.arr)).toEqual([3]);
  expect(getPackView().spareList.size).toBe(0);
});

test('the backpack previews the result of a merge before the player releases the item', async () => {
  const [first, second] = await giveItems(stage, DAGGER_ID, DAGGER_ID);
  await placeItem(stage, first, 0, 0);
  await dragAndHold(stage, second, getDragTarget(second, 0, 0));
  const attack = getPackView().stats.getChildByPath('Atk/add')!;
  expect(attack.active).toBe(true);
  expect(getPackView().forecast.active).toBe(true);
  await dragAndHold(stage, second, OUTSIDE_PACK);
});

test("a merge to level 4 waits for the player's choice, and then keeps the gems", async () => {
  const [first, second, power, haste] = await giveItems(stage, 3, 3, 4020, 4021);
  await placeItem(stage, first, 0, 0);
  await placeItem(stage, second, 1, 0);
  await drag(stage, power, first.node.position);
  await drag(stage, haste, second.node.position);
  await placeItem(stage, second, 0, 0);
  expect(getRowIds(getPackView().propList.arr)).toEqual([3]);

  UIManager.getView(CHOICE_VIEW)!.onClickSelect(null, '0');
  await stage.seconds(0.5);
  const [risen] = getPackView().equipment;
  expect(getRowIds([risen, ...risen.gemStones])).toEqual([4, 4020, 4021]);
});

test('an item that is being dragged when the wave starts is dropped where it is, and can be dragged again after the wave', async () => {
  const [dagger, axe] = await giveItems(stage, DAGGER_ID, DAGGER_ID);
  await placeItem(stage, dagger, 0, 0);
  await dragAndHold(stage, axe, getDragTarget(axe, 1, 0));
  getPackView().onBtn(null, 'StartGame');
  await stage.seconds(0.5);
  touches.reset();
  expect(run().curBackHeroProp).toHaveLength(2);
  run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await stage.seconds(1);
  await placeItem(stage, axe, 1, 1);
  expect(axe.blockList.map(({ mapPos: { x, y } }) => [x, y])).toEqual([[1, 1]]);
});

test('the player can choose an ability for each of several items that reach level 4 at the same time', async () => {
  const pieces = (await giveItems(stage, 3, 3)) as M20Prop_Equip[];
  for (const [i, item] of pieces.entries()) await placeItem(stage, item, i, 0);
  for (const item of [...pieces, ...pieces]) item.upgrade();
  for (let left = pieces.length; left > 0; left--) {
    await stage.seconds(0.5);
    UIManager.getView(CHOICE_VIEW)!.onClickSelect(null, '0');
  }
  await stage.seconds(0.5);
  expect([getRowIds(getPackView().propList.arr), UIManager.isOpenOrLoading(CHOICE_VIEW)]).toEqual([
    [4, 4],
    false,
  ]);
});

test('a grid piece extends the backpack if it touches the backpack, and otherwise returns to the spare row', async () => {
  const [near, far] = await giveItems(stage, GRID_PAIR_ID, GRID_PAIR_ID);
  await placeItem(stage, near, -1, 2);
  await placeItem(stage, far, 1, -3);
  getPackView().onBtn(null, 'SetBlockEnd');
  await stage.seconds(0.5);
  expect(getPackView().grid.cells).toHaveLength(11);
  expect(getRowIds(getPackView().spareList.arr)).toEqual([GRID_PAIR_ID]);
  expect(getPackView().packState).toBe(1);
});

test('the grid finds cells by their position', () => {
  const { grid } = getPackView();
  const placesOf = (cells: readonly M20_PackBlockItem[]) => cells.map(({ mapPos: { x, y } }) => [x, y]);
  expect(placesOf(grid.checkMap({ x: 68, y: 0 }, PACK_LAYER, 2))).toEqual([
    [1, 0],
    [0, 0],
  ]);
  expect(grid.checkMap({ x: 179, y: 0 })).toEqual([]);
  expect(placesOf(grid.checkMapAround({ x: 110, y: 0 }))).toEqual([
    [0, 0],
    [1, 1],
    [1, -1],
  ]);
  expect(grid.toMapPos({ x: 110, y: 0 })).toMatchObject({ x: 0, y: -1 });
});

test('an item strengthens its neighbours for one wave', async () => {
  const [gloves, beside, apart] = (await giveItems(
    stage,
    GLOVES_ID,
    DAGGER_ID,
    DAGGER_ID,
  )) as M20Prop_Equip[];
  run().mainRole!.addBuff(10200);
  await placeItem(stage, gloves, -1, 1);
  await placeItem(stage, beside, -1, 0);
  await placeItem(stage, apart, 1, -1);
  getPackView().onBtn(null, 'StartGame');
  await stage.seconds(0.1);
  expect(beside.buffMgr!.getAttr(103)).toBeCloseTo(-0.1);
  expect(apart.buffMgr?.bufflist ?? []).toEqual([]);
  run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  expect(beside.buffMgr!.getAttr(103)).toBe(0);
});

test('a wave starts only once after several taps, and never without a weapon', async () => {
  const [gloves, dagger] = await giveItems(stage, GLOVES_ID, DAGGER_ID);
  await placeItem(stage, gloves, -1, 0);
  getPackView().onBtn(null, 'StartGame');
  await stage.seconds(0.2);
  expect(run().bronMonsterMgr!.cutStatus).toBe(RoundStatus.NONE);
  await placeItem(stage, dagger, 0, 1);
  for (let tap = 0; tap < 3; tap++) getPackView().onBtn(null, 'StartGame');
  await stage.seconds(0.3);
  expect(run().batchNum).toBe(1);
});

test("an item can't be dragged out of the backpack while the spare row is being sold before a wave", async () => {
  const [dagger] = await giveItems(stage, DAGGER_ID, GLOVES_ID);
  await placeItem(stage, dagger, 0, 0);
  run().mainRole!.addBuff(BuffId.SellLeftovers);
  getPackView().onBtn(null, 'StartGame');
  await drag(stage, dagger, { x: 0, y: -600 });
  await stage.seconds(1.5);
  expect(run().batchNum).toBe(1);
  expect(getRowIds(getPackView().propList.arr)).toEqual([DAGGER_ID]);
});
