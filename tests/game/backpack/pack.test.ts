import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { BuffId } from '#game/config/ids';
import { UIManager } from '#game/manager/UIManager';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/kinds';
import type { M20_PackBlockItem } from '#game/module/ModeBackpackHero/game/M20_PackBlockItem';
import { PACK } from '#game/module/ModeBackpackHero/view/pack/PackGrid';
import { carry, drag, endRun, give, openPack, over, packStage, put, rowsOf } from './packStage';
import { pack, run } from './runStage';

const DAGGER = 1;
const GLOVES = 21;
const BOOMERANG = 161;
const PAIR = 20001;
const GEM = 4020;
const CHOICE = 'ui/ModeBackpackHero/M20_Fight_Equip5View';
const ASIDE = { x: 0, y: -900 };

let stage: Stage;
beforeAll(async () => {
  stage = await packStage();
});
beforeEach(() => openPack(stage));
afterEach(() => endRun(stage));

test('a thing lands on the cells below it, and who lay there goes back to the row', async () => {
  const [gloves, dagger, boomerang] = await give(stage, GLOVES, DAGGER, BOOMERANG);
  await put(stage, gloves, -1, 0);
  await put(stage, dagger, 1, 1);
  expect(rowsOf(pack().propList.arr)).toEqual([DAGGER, GLOVES]);
  expect(pack().hasSpace).toBe(6);

  await put(stage, boomerang, 1, 1);
  expect(rowsOf(pack().propList.arr)).toEqual([GLOVES, BOOMERANG]);
  expect(rowsOf(pack().spareList.arr)).toEqual([DAGGER]);
  expect(pack().hasSpace).toBe(4);
});

test('what is made while the pack is hidden can be taken once it shows', async () => {
  await give(stage, GLOVES);
  pack().hide();
  await stage.seconds(1);
  expect(pack().node.activeInHierarchy).toBe(false);
  const [dagger] = await give(stage, DAGGER, GEM);
  expect(rowsOf(pack().spareList.arr)).toEqual([DAGGER, GLOVES, GEM]);
  pack().setInPack(dagger, [pack().grid.cells[0]]);
  pack().show();
  await stage.seconds(1);
  await drag(stage, dagger, ASIDE);
  expect(rowsOf(pack().spareList.arr)).toContain(DAGGER);
});

test('a merge level is 20 px away from both edges of its corner', async () => {
  for (const { node, blockSize } of await give(stage, DAGGER, GLOVES)) {
    const { x, y } = node.getChildByName('lv')!;
    expect([x, y]).toEqual([blockSize.width / 2 - 20, blockSize.height / 2 - 20]);
  }
});

test('what finds no room goes back to the row', async () => {
  const [gloves] = await give(stage, GLOVES);
  await put(stage, gloves, 1, 0);
  expect(pack().propList.size).toBe(0);
  await drag(stage, gloves, ASIDE);
  expect(rowsOf(pack().spareList.arr)).toEqual([GLOVES]);
});

test('while the pack grows, a drag that begins on a thing moves the whole pack', async () => {
  const [dagger, pair] = await give(stage, DAGGER, PAIR);
  await put(stage, dagger, 0, 0);
  await drag(stage, pair, ASIDE);
  expect(pack().packState).toBe(2);
  await drag(stage, dagger, { x: 110, y: 0 });
  expect(dagger.blockList.map(({ mapPos: { x, y } }) => [x, y])).toEqual([[1, 0]]);
  expect(pack().propList.has(dagger.ID)).toBe(true);
  pack().onBtn(null, 'SetBlockEnd');
  await stage.seconds(0.3);
  await drag(stage, dagger, ASIDE);
  expect(pack().propList.size).toBe(0);
});

test('two like pieces become one of the next level, wherever they lie', async () => {
  const [first, second, third] = await give(stage, DAGGER, DAGGER, 2);
  await put(stage, first, 0, 0);
  await put(stage, second, 0, 0);
  await put(stage, third, 0, 0);
  expect(rowsOf(pack().propList.arr)).toEqual([3]);
  expect(pack().spareList.size).toBe(0);
});

test('before the finger lifts the pack tells what would come of it', async () => {
  const [first, second] = await give(stage, DAGGER, DAGGER);
  await put(stage, first, 0, 0);
  await carry(stage, second, over(second, 0, 0));
  const attack = pack().stats.getChildByPath('Atk/add')!;
  expect(attack.active).toBe(true);
  expect(pack().forecast.active).toBe(true);
  await carry(stage, second, ASIDE);
});

test('a merge to level 4 waits for the choice, and then brings the gems along', async () => {
  const [first, second, power, haste] = await give(stage, 3, 3, 4020, 4021);
  await put(stage, first, 0, 0);
  await put(stage, second, 1, 0);
  await drag(stage, power, first.node.position);
  await drag(stage, haste, second.node.position);
  await put(stage, second, 0, 0);
  expect(rowsOf(pack().propList.arr)).toEqual([3]);

  UIManager.getView(CHOICE)!.onClickSelect(null, '0');
  await stage.seconds(0.5);
  const [risen] = pack().equipment;
  expect(rowsOf([risen, ...risen.gemStones])).toEqual([4, 4020, 4021]);
});

test('what another finger holds when the wave starts falls where it is, and can be taken again', async () => {
  const [dagger, axe] = await give(stage, DAGGER, DAGGER);
  await put(stage, dagger, 0, 0);
  await carry(stage, axe, over(axe, 1, 0));
  pack().onBtn(null, 'StartGame');
  await stage.seconds(0.5);
  touches.reset();
  expect(run().curBackHeroProp).toHaveLength(2);
  run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await stage.seconds(1);
  await put(stage, axe, 1, 1);
  expect(axe.blockList.map(({ mapPos: { x, y } }) => [x, y])).toEqual([[1, 1]]);
});

test('of several pieces that rise to level 4 at once, each is asked about', async () => {
  const pieces = (await give(stage, 3, 3)) as M20Prop_Equip[];
  for (const [i, piece] of pieces.entries()) await put(stage, piece, i, 0);
  for (const piece of [...pieces, ...pieces]) piece.upgrade();
  for (let left = pieces.length; left > 0; left--) {
    await stage.seconds(0.5);
    UIManager.getView(CHOICE)!.onClickSelect(null, '0');
  }
  await stage.seconds(0.5);
  expect([rowsOf(pack().propList.arr), UIManager.isAsked(CHOICE)]).toEqual([[4, 4], false]);
});

test('a piece makes the pack larger where it touches it; any other comes back', async () => {
  const [near, far] = await give(stage, PAIR, PAIR);
  await put(stage, near, -1, 2);
  await put(stage, far, 1, -3);
  pack().onBtn(null, 'SetBlockEnd');
  await stage.seconds(0.5);
  expect(pack().grid.cells).toHaveLength(11);
  expect(rowsOf(pack().spareList.arr)).toEqual([PAIR]);
  expect(pack().packState).toBe(1);
});

test('cells are found by where they are', () => {
  const { grid } = pack();
  const placesOf = (cells: readonly M20_PackBlockItem[]) => cells.map(({ mapPos: { x, y } }) => [x, y]);
  expect(placesOf(grid.checkMap({ x: 68, y: 0 }, PACK, 2))).toEqual([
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

test('neighbours strengthen each other for one wave', async () => {
  const [gloves, beside, apart] = (await give(stage, GLOVES, DAGGER, DAGGER)) as M20Prop_Equip[];
  run().mainRole!.addBuff(10200);
  await put(stage, gloves, -1, 1);
  await put(stage, beside, -1, 0);
  await put(stage, apart, 1, -1);
  pack().onBtn(null, 'StartGame');
  await stage.seconds(0.1);
  expect(beside.buffMgr!.getAttr(103)).toBeCloseTo(-0.1);
  expect(apart.buffMgr?.bufflist ?? []).toEqual([]);
  run().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  expect(beside.buffMgr!.getAttr(103)).toBe(0);
});

test('a wave starts once, however often it is tapped, and not without a weapon', async () => {
  const [gloves, dagger] = await give(stage, GLOVES, DAGGER);
  await put(stage, gloves, -1, 0);
  pack().onBtn(null, 'StartGame');
  await stage.seconds(0.2);
  expect(run().bronMonsterMgr!.cutStatus).toBe(RoundStatus.NONE);
  await put(stage, dagger, 0, 1);
  for (let tap = 0; tap < 3; tap++) pack().onBtn(null, 'StartGame');
  await stage.seconds(0.3);
  expect(run().batchNum).toBe(1);
});

test('nobody takes his weapon away while the row is sold before a wave', async () => {
  const [dagger] = await give(stage, DAGGER, GLOVES);
  await put(stage, dagger, 0, 0);
  run().mainRole!.addBuff(BuffId.SellsRow);
  pack().onBtn(null, 'StartGame');
  await drag(stage, dagger, { x: 0, y: -600 });
  await stage.seconds(1.5);
  expect(run().batchNum).toBe(1);
  expect(rowsOf(pack().propList.arr)).toEqual([DAGGER]);
});
