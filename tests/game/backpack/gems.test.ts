import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { host, RichText, touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { BlockSize } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import type { M20_Fight_GeGeJi } from '#game/module/ModeBackpackHero/view/M20_Fight_GeGeJi';
import {
  drag,
  dragAndHold,
  endRun,
  getPackView,
  getRowIds,
  giveItems,
  openPack,
  packStage,
  placeItem,
  run,
} from './packStage';

let stage: Stage;
beforeAll(async () => {
  stage = await packStage();
});
beforeEach(() => openPack(stage));
afterEach(async () => {
  vi.restoreAllMocks();
  await endRun(stage);
});

/**
 * Gems and the items on which they are dropped. `remaining` lists the items that the player has afterwards. The first
 * use of a gem never fails.
 */
const gemUses: [description: string, gemId: number, targetId: number, remaining: number[]][] = [
  ['a destiny gem upgrades an item by two levels', 4002, 1, [3]],
  ['a destiny gem upgrades an item by one level if there is only one left', 4002, 43, [44]],
  ['a destiny gem has no effect on an item of the highest level', 4002, 4, [4, 4002]],
  ['a copy gem copies a piece of equipment', 4005, 2, [2, 2]],
  ['a copy gem copies a grid piece', 4005, 20001, [20001, 20001]],
  ['a clone gem turns into the gem on which it is dropped', 4003, 4020, [4020, 4020]],
  ['a mooncake turns a weapon of level 3 into a special one', 4019, 3, [5020]],
  ['a mooncake has no effect on armour', 4019, 23, [23, 4019]],
  ['a shrinking gem has no effect on plain equipment of level 4', 4010, 84, [84, 4010]],
];
for (const [description, gemId, targetId, remaining] of gemUses) {
  test(`${description}`, async () => {
    const [target, gem] = await giveItems(stage, targetId, gemId);
    if (targetId < 5000) await placeItem(stage, target, 0, 0);
    await drag(stage, gem, target.node.position);
    await stage.seconds(1.5);
    expect(getRowIds(getPackView().allList)).toEqual([...remaining].sort((a, b) => a - b));
  });
}

/**
 * Gems that have no effect on the item on which they are dropped. `placed` lists the items in the backpack afterwards.
 */
const gemMismatches: [reason: string, gemId: number, targetId: number, placed: number[]][] = [
  ["armour can't use an attack gem", 4020, 21, [21]],
  ["plain equipment can't be shrunk", 4010, 1, [1]],
  ['an altar only swallows equipment that is dropped on it', 4004, 1, [1]],
  ['the hen takes the cells of the item below it', 4012, 1, [4012]],
];
for (const [reason, gemId, targetId, placed] of gemMismatches) {
  test(`a gem without an effect doesn't change its target: ${reason}`, async () => {
    const [target, gem] = await giveItems(stage, targetId, gemId);
    await placeItem(stage, target, 0, 0);
    await drag(stage, gem, target.node.position);
    expect(getRowIds(getPackView().propList.arr)).toEqual(placed);
    expect(getPackView().allList).toHaveLength(2);
  });
}

test('dragging a gem onto a weapon only displays a loss of attack if the gem would replace the weapon', async () => {
  const [dagger, power, copy, cake, hen] = await giveItems(stage, 3, 4020, 4005, 4019, 4012);
  await placeItem(stage, dagger, 0, 0);
  const announced: boolean[] = [];
  for (const gem of [power, copy, cake, hen]) {
    await dragAndHold(stage, gem, dagger.node.position);
    announced.push(getPackView().stats.getChildByPath('Atk/add')!.active);
    touches.end(0, 0, 0);
    await stage.seconds(0.3);
  }
  expect(announced).toEqual([false, false, true, true]);
});

test('a destiny gem destroys the item if its upgrade fails', async () => {
  const [dagger, fate] = await giveItems(stage, 1, 4002);
  run().rVo.gemWeightList[4002] = 9;
  await placeItem(stage, dagger, 0, 0);
  vi.spyOn(host, 'random').mockReturnValue(0.99);
  await drag(stage, fate, dagger.node.position);
  await stage.seconds(1.2);
  expect(getPackView().allList).toEqual([]);
});

test('an item holds as many gems as its merge level, and each gem strengthens it', async () => {
  const [dagger, ...gems] = await giveItems(stage, 2, 4020, 4020, 4021);
  await placeItem(stage, dagger, 0, 0);
  for (const gem of gems) await drag(stage, gem, dagger.node.position);
  const { gemStones, buffMgr } = dagger as M20Prop_Equip;
  expect(getRowIds(gemStones)).toEqual([4020, 4020]);
  expect(buffMgr!.getAttr(100)).toBeCloseTo(0.6);
  expect(getRowIds(getPackView().allList)).toEqual([2, 4021]);
});

test('gems are displayed on the cells of the item that holds them', async () => {
  const boomerang = Cfg.EquipMergeLv.find({ equipId: 1008, lv: 3 })!;
  const [piece, ...gems] = (await giveItems(stage, boomerang.id, 4020, 4020, 4020)) as M20Prop_Equip[];
  await placeItem(stage, piece, 0, 0);
  for (const gem of gems) await drag(stage, gem, piece.curPoint[0]);
  const slots = piece.node.getChildByName('gemStones')!.children.filter(({ active }) => active);
  const near = slots.map((slot) => {
    const { center } = slot.getWorldBounds();
    const at = piece.node.parent!.worldToLocal(center).subSelf(piece.node.position);
    return piece.pointList.some(
      ({ x, y }) => Math.max(Math.abs(at.x - x), Math.abs(at.y - y)) < BlockSize / 2,
    );
  });
  expect(near).toEqual([true, true, true]);
});

test('merging two items removes the bonuses of gems for which there are no slots left', async () => {
  vi.spyOn(AlertManager, 'showSelectAlert').mockImplementation(({ confirm }) => confirm?.());
  const pieces = (await giveItems(stage, 2, 2)) as M20Prop_Equip[];
  for (const [i, piece] of pieces.entries()) {
    await placeItem(stage, piece, i, 0);
    for (const gem of await giveItems(stage, 4020, 4020)) await drag(stage, gem, piece.node.position);
  }
  await drag(stage, pieces[1], pieces[0].node.position);
  const [{ gemStones, buffMgr }] = getPackView().equipment;
  expect(getRowIds(gemStones)).toEqual([4020, 4020, 4020]);
  expect(buffMgr!.getAttr(100)).toBeCloseTo(0.9);
});

test('if a merge would destroy gems and the player declines it, the item returns to the spare row', async () => {
  const pieces = (await giveItems(stage, 2, 2)) as M20Prop_Equip[];
  for (const [i, piece] of pieces.entries()) {
    await placeItem(stage, piece, i, 0);
    for (const gem of await giveItems(stage, 4020, 4020)) await drag(stage, gem, piece.node.position);
  }
  await drag(stage, pieces[1], pieces[0].node.position);
  const question = UIManager.getView('ui/common/alert/SelectAlert')!;
  question.onClickFrame();
  await stage.seconds(0.5);
  expect([getPackView().propList.arr, getPackView().spareList.arr]).toEqual([[pieces[0]], [pieces[1]]]);
  expect(pieces.map(({ gemStones }) => gemStones.length)).toEqual([2, 2]);
});

test('an altar swallows five items, and gives the player a gem for each', async () => {
  const [altar] = (await giveItems(stage, 4004)) as M20Prop_Gemstone[];
  await placeItem(stage, altar, 0, 0);
  for (let left = 4; left >= 0; left--) {
    const [gift] = await giveItems(stage, 2);
    await drag(stage, gift, altar.node.position);
    await stage.seconds(1.2);
    if (left > 0) expect(altar.gemData.SacrificeNum).toBe(left);
  }
  expect(altar.isValid).toBe(false);
  expect(getPackView().allList).toHaveLength(5);
  const [plain, second] = await giveItems(stage, 1, 4004);
  await placeItem(stage, second, 0, 0);
  await drag(stage, plain, second.node.position);
  expect(getPackView().allList).toContain(plain);
});

test('a disguised gem has the effect of the gem that it looks like', async () => {
  const [gem, dagger] = (await giveItems(stage, 4001, 1)) as [M20Prop_Gemstone, M20Prop_Equip];
  await placeItem(stage, dagger, 0, 0);
  gem.disguiseAs(4020);
  await drag(stage, gem, dagger.node.position);
  expect(dagger.buffMgr!.getAttr(100)).toBeCloseTo(0.3);
});

test('the hen lays one egg per wave, and a tap opens the egg', async () => {
  const [hen] = (await giveItems(stage, 4012)) as M20Prop_Gemstone[];
  await placeItem(stage, hen, 0, 0);
  hen.excute();
  hen.excute();
  await stage.tap(hen.node);
  await stage.seconds(0.3);
  expect(hen.gemData.eggOpenNum).toBe(0);
  expect(UIManager.isOpenOrLoading('ui/ModeBackpackHero/M20_Fight_GeGeJi')).toBe(true);
});

test('the shark swallows three advanced items, but no type twice', async () => {
  const [shark] = (await giveItems(stage, 5000)) as M20Prop_Equip[];
  getPackView().setInPack(shark, getPackView().grid.cells.slice(0, 5));
  await stage.seconds(0.3);
  const advanced = Cfg.EquipMergeLv.filter({ lv: 4 }).filter(({ id, desc }) => desc && id < 1000);
  const meals = [0, 0, 1, 2, 3].map((i) => advanced[i].id);
  for (const row of meals) {
    const [meal] = await giveItems(stage, row);
    await drag(stage, meal, shark.node.position);
  }
  expect(getRowIds(getPackView().spareList.arr)).toEqual([advanced[0].id, advanced[3].id]);
});

const getEggView = () => UIManager.getView<M20_Fight_GeGeJi>('ui/ModeBackpackHero/M20_Fight_GeGeJi');
const getWheelView = () => UIManager.getView('ui/ModeBackpackHero/M20_Fight_Turntable');

test('the egg machine can only be closed when all eggs are open, and then gives the player the free prize', async () => {
  await giveItems(stage, 1);
  UIManager.Open('ui/ModeBackpackHero/M20_Fight_GeGeJi');
  await stage.seconds(3);
  const machine = getEggView()!;
  machine.getList[0] = [4020, 1, 1, 30, 1];
  machine.onClickFrame();
  expect(getEggView()).toBe(machine);
  const [eggs] = machine.nodeArr;
  for (const node of eggs.children.filter(({ active }) => active)) {
    // Taps each egg twice. The second tap must not reach the background, which would close the view.
    for (const _ of 'ab') await stage.tap(node);
  }
  await stage.seconds(1.1);
  machine.onClickFrame();
  expect([getEggView(), machine.callClose]).toEqual([machine, false]);
  await stage.seconds(0.5);
  machine.onClickFrame();
  await stage.seconds(1);
  expect([getEggView(), run().rVo.eggDue]).toEqual([null, false]);
  expect(getRowIds(getPackView().allList)).toEqual([1, 4020]);
});

test('tapping an item from an egg shows its details immediately, and only once if the player taps repeatedly', async () => {
  // Opens the egg machine through the queue of views, as the game does after a reload.
  UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Fight_GeGeJi');
  await stage.seconds(3);
  const machine = getEggView()!;
  const firstEquipment = () =>
    machine.getList.findIndex(([, , , kind]) => kind === GameSeting.GoodsType.MergeEquip);
  while (firstEquipment() < 0) machine.draw();
  await stage.seconds(3);
  const node = machine.nodeArr[0].children[firstEquipment()];
  await stage.tap(node);
  await stage.seconds(2);
  for (const _ of 'abc') await stage.tap(node.getChildByName('reward')!);
  await stage.seconds(0.5);
  expect(UIManager.getView('ui/ModeBackpackHero/M20_Pop_GemInfo')).not.toBeNull();
  expect(UIManager.queue).toHaveLength(1);
});

test('a gem returns to the spare row if its target is removed before the gem takes effect', async () => {
  const [dagger, gem] = await giveItems(stage, 1, 4002);
  await placeItem(stage, dagger, 0, 0);
  await drag(stage, gem, dagger.node.position);
  expect(gem.node.active).toBe(false);
  dagger.unuse();
  await stage.seconds(1);
  expect(getRowIds(getPackView().spareList.arr)).toEqual([4002]);
  expect(gem.node.active).toBe(true);
});

test('the wheel of fortune spins as often as allowed and shows all prizes, and the item keeps them', async () => {
  const [dagger, greed] = (await giveItems(stage, 5, 4000)) as [M20Prop_Equip, M20Prop_Gemstone];
  await placeItem(stage, dagger, 0, 0);
  await drag(stage, greed, dagger.node.position);
  await stage.seconds(1);
  const view = getWheelView()!;
  await stage.tap(view.nodeArr[4].children[0]);
  await stage.seconds(12);
  view.toDraw(null, '1');
  await stage.seconds(12);
  const won = [...view.getList];
  expect([won.length > 1, view.drawNum]).toEqual([true, 0]);
  const cards = view.nodeArr[3].children.map((card) => card.getComByChild(RichText, 'desc')!.string);
  expect(cards).toEqual(won.map((id) => `<b>${Cfg.Buff.get(id)!.desc}`));
  view.onClickFrame();
  await stage.seconds(1);
  expect(getWheelView()).toBeNull();
  expect(won.every((id) => dagger.buffMgr!.get(id))).toBe(true);
});

test('speech bubbles only move apart if their items are neighbours', async () => {
  const items = await giveItems(stage, 4002, 4005, 4019);
  items[2].node.y += 300;
  for (const item of items) item.showTips('!', true);
  await stage.seconds(0.5);
  const bubbles = getPackView().topEffectNode.children.filter(({ name }) => name === 'TipsItem');
  const heights = bubbles.map(({ y }, i) => Math.round(y - items[i].node.y));
  expect(heights[1]).toBeGreaterThan(heights[0]);
  expect(heights[2]).toBe(heights[0]);
});
