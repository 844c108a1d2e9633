import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { platform, RichText, touchInput } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { BlockSize, PackState } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import type { M20_Fight_GeGeJi } from '#game/module/ModeBackpackHero/view/M20_Fight_GeGeJi';
import {
  addSpareItems,
  createGameForBackpackBattles,
  dragAndHold,
  dragItem,
  getPackView,
  getSortedItemRowIds,
  getWorld,
  leaveBattle,
  placeItem,
  startBattleWithoutItems,
} from './backpackFixtures';

let game: HeadlessGame;
beforeAll(async () => {
  game = await createGameForBackpackBattles();
});
beforeEach(() => startBattleWithoutItems(game));
afterEach(() => leaveBattle(game));

/**
 * Gems and the items on which they are dropped. `remaining` lists the items that the player has afterwards. The first
 * use of a gem never fails.
 */
const gemTestCases: [description: string, gemId: number, targetId: number, remaining: number[]][] = [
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
for (const [description, gemId, targetId, remaining] of gemTestCases) {
  test(`${description}`, async () => {
    const [target, gem] = await addSpareItems(game, targetId, gemId);
    if (targetId < 5000) await placeItem(game, target, 0, 0);
    await dragItem(game, gem, target.node.position);
    await game.runSeconds(1.5);
    expect(getSortedItemRowIds(getPackView().allList)).toEqual([...remaining].sort((a, b) => a - b));
  });
}

/**
 * Gems that have no effect on the item on which they are dropped. `placed` lists the items in the backpack afterwards.
 */
const ineffectiveGemUses: [reason: string, gemId: number, targetId: number, placed: number[]][] = [
  ["armour can't use an attack gem", 4020, 21, [21]],
  ["plain equipment can't be shrunk", 4010, 1, [1]],
  ['an altar only swallows equipment that is dropped on it', 4004, 1, [1]],
  ['the hen takes the cells of the item below it', 4012, 1, [4012]],
];
for (const [reason, gemId, targetId, placed] of ineffectiveGemUses) {
  test(`a gem without an effect doesn't change its target: ${reason}`, async () => {
    const [target, gem] = await addSpareItems(game, targetId, gemId);
    await placeItem(game, target, 0, 0);
    await dragItem(game, gem, target.node.position);
    expect(getSortedItemRowIds(getPackView().propList.arr)).toEqual(placed);
    expect(getPackView().allList).toHaveLength(2);
  });
}

test('dragging a gem onto a weapon only displays a loss of attack if the gem would replace the weapon', async () => {
  const [dagger, attackGem, copyGem, mooncake, hen] = await addSpareItems(game, 3, 4020, 4005, 4019, 4012);
  await placeItem(game, dagger, 0, 0);
  const isLossDisplayed: boolean[] = [];
  for (const gem of [attackGem, copyGem, mooncake, hen]) {
    await dragAndHold(game, gem, dagger.node.position);
    isLossDisplayed.push(getPackView().stats.getChildByPath('Atk/add')!.active);
    touchInput.end(0, 0, 0);
    await game.runSeconds(0.3);
  }
  expect(isLossDisplayed).toEqual([false, false, true, true]);
});

test('a destiny gem destroys the item if its upgrade fails', async () => {
  const [dagger, destinyGem] = await addSpareItems(game, 1, 4002);
  getWorld().rVo.gemWeightList[4002] = 9;
  await placeItem(game, dagger, 0, 0);
  vi.spyOn(platform, 'random').mockReturnValue(0.99);
  await dragItem(game, destinyGem, dagger.node.position);
  await game.runSeconds(1.2);
  expect(getPackView().allList).toEqual([]);
});

test('an item in the storage slot stays there when a gem shrinks it', async () => {
  const [axe, perfectShrinkingGem] = await addSpareItems(game, 145, 4018);
  getPackView().removeInPack(axe);
  getWorld().rVo.isUnlockStore = true;
  getPackView().storageSlot.setInStore(axe);
  await game.runSeconds(0.2);
  await dragItem(game, perfectShrinkingGem, axe.node.position);
  await game.runSeconds(1.5);
  expect([axe.blockType, getPackView().StoreList.has(axe.ID)]).toEqual([1, true]);
});

test('an item holds as many gems as its merge level, and each gem strengthens it', async () => {
  const [dagger, ...gems] = await addSpareItems(game, 2, 4020, 4020, 4021);
  await placeItem(game, dagger, 0, 0);
  for (const gem of gems) await dragItem(game, gem, dagger.node.position);
  const { gemStones, buffMgr } = dagger as M20Prop_Equip;
  expect(getSortedItemRowIds(gemStones)).toEqual([4020, 4020]);
  expect(buffMgr!.getAttr(100)).toBeCloseTo(0.6);
  expect(getSortedItemRowIds(getPackView().allList)).toEqual([2, 4021]);
});

test('gems are displayed on the cells of the item that holds them', async () => {
  const boomerang = Cfg.EquipMergeLv.find({ equipId: 1008, lv: 3 })!;
  const [item, ...gems] = (await addSpareItems(game, boomerang.id, 4020, 4020, 4020)) as M20Prop_Equip[];
  await placeItem(game, item, 0, 0);
  for (const gem of gems) await dragItem(game, gem, item.curPoint[0]);
  const slots = item.node.getChildByName('gemStones')!.children.filter(({ active }) => active);
  const areOnItem = slots.map((slot) => {
    const { center } = slot.getWorldBounds();
    const gemPosition = item.node.parent!.worldToLocal(center).subSelf(item.node.position);
    return item.pointList.some(
      ({ x, y }) => Math.max(Math.abs(gemPosition.x - x), Math.abs(gemPosition.y - y)) < BlockSize / 2,
    );
  });
  expect(areOnItem).toEqual([true, true, true]);
});

test('merging two items removes the bonuses of gems for which there are no slots left', async () => {
  vi.spyOn(AlertManager, 'showSelectAlert').mockImplementation(({ confirm }) => confirm?.());
  const equipment = (await addSpareItems(game, 2, 2)) as M20Prop_Equip[];
  for (const [i, item] of equipment.entries()) {
    await placeItem(game, item, i, 0);
    for (const gem of await addSpareItems(game, 4020, 4020)) await dragItem(game, gem, item.node.position);
  }
  await dragItem(game, equipment[1], equipment[0].node.position);
  const [{ gemStones, buffMgr }] = getPackView().equipment;
  expect(getSortedItemRowIds(gemStones)).toEqual([4020, 4020, 4020]);
  expect(buffMgr!.getAttr(100)).toBeCloseTo(0.9);
});

test('merging an item that has lost a level keeps the prizes from its wheel', async () => {
  const [freezeGun, other, greedyGem] = (await addSpareItems(game, 105, 103, 4000)) as [
    M20Prop_Equip,
    M20Prop_Equip,
    M20Prop_Gemstone,
  ];
  freezeGun.setMosaic(greedyGem);
  for (const prize of [1, 4]) freezeGun.addBuff(prize);
  freezeGun.downgrading();
  await placeItem(game, other, 0, 0);
  await placeItem(game, freezeGun, 0, 0);
  const [{ mergeCfg, gemStones, buffMgr }] = getPackView().equipment;
  expect([mergeCfg.id, getSortedItemRowIds(gemStones)]).toEqual([104, [4000]]);
  expect(buffMgr?.bufflist.map(({ ID }) => ID)).toEqual([1, 4]);
});

test('if a merge would destroy gems and the player declines it, the item returns to the spare row', async () => {
  const equipment = (await addSpareItems(game, 2, 2)) as M20Prop_Equip[];
  for (const [i, item] of equipment.entries()) {
    await placeItem(game, item, i, 0);
    for (const gem of await addSpareItems(game, 4020, 4020)) await dragItem(game, gem, item.node.position);
  }
  await dragItem(game, equipment[1], equipment[0].node.position);
  const confirmation = UIManager.getView('ui/common/alert/SelectAlert')!;
  confirmation.onClickFrame();
  await game.runSeconds(0.5);
  expect([getPackView().propList.arr, getPackView().spareList.arr]).toEqual([[equipment[0]], [equipment[1]]]);
  expect(equipment.map(({ gemStones }) => gemStones.length)).toEqual([2, 2]);
});

test('an altar swallows five items, and gives the player a gem for each', async () => {
  const [altar] = (await addSpareItems(game, 4004)) as M20Prop_Gemstone[];
  await placeItem(game, altar, 0, 0);
  for (let left = 4; left >= 0; left--) {
    const [sacrificedItem] = await addSpareItems(game, 2);
    await dragItem(game, sacrificedItem, altar.node.position);
    await game.runSeconds(1.2);
    if (left > 0) expect(altar.gemData.SacrificeNum).toBe(left);
  }
  expect(altar.isValid).toBe(false);
  expect(getPackView().allList).toHaveLength(5);
  const [plainItem, second] = await addSpareItems(game, 1, 4004);
  await placeItem(game, second, 0, 0);
  await dragItem(game, plainItem, second.node.position);
  expect(getPackView().allList).toContain(plainItem);
});

test('a disguised gem has the effect of the gem that it looks like', async () => {
  const [gem, dagger] = (await addSpareItems(game, 4001, 1)) as [M20Prop_Gemstone, M20Prop_Equip];
  await placeItem(game, dagger, 0, 0);
  gem.disguiseAs(4020);
  await dragItem(game, gem, dagger.node.position);
  expect(dagger.buffMgr!.getAttr(100)).toBeCloseTo(0.3);
});

test('a tap on a gem in the spare row shows its details and never uses it on the items beside it', async () => {
  // In a full row, the items beside the gem are very close.
  const neighborIds = Array(4).fill(1);
  const items = await addSpareItems(game, ...neighborIds, 4005, ...neighborIds);
  const { x, y } = items[4].node.worldPosition;
  touchInput.start(0, x, y);
  await game.runSeconds(0.2);
  touchInput.move(0, x + 8, y);
  touchInput.end(0, x + 8, y);
  await game.runSeconds(1);
  expect(UIManager.getView('ui/ModeBackpackHero/M20_Pop_GemInfo')).not.toBeNull();
  expect(getSortedItemRowIds(getPackView().allList)).toEqual([...neighborIds, ...neighborIds, 4005]);
});

test('a double tap that closes the details of an item leaves them closed', async () => {
  const [gem] = await addSpareItems(game, 4005);
  const { x, y } = gem.node.worldPosition;
  await game.tap({ x, y });
  await game.runSeconds(1);
  for (let tap = 0; tap < 2; tap++) {
    await game.tap({ x, y });
    await game.runSeconds(0.4);
  }
  expect(UIManager.isOpenOrLoading('ui/ModeBackpackHero/M20_Pop_GemInfo')).toBe(false);
});

test.each([
  ['', 0, 4],
  [' in a large backpack, which is displayed smaller', 10, 8],
])(
  'a gem is never used when the player puts it back beside its old place%s',
  async (_where, backgroundId, neighborCount) => {
    if (backgroundId) void getPackView().showBg(backgroundId);
    getPackView().fit();
    const neighborIds = Array(neighborCount).fill(1);
    const items = await addSpareItems(game, ...neighborIds, 4005, ...neighborIds);
    const { x, y } = items[neighborCount].node.worldPosition;
    const neighborX = items[neighborCount - 1].node.worldPosition.x;
    touchInput.start(0, x, y);
    await game.runSeconds(0.2);
    touchInput.end(0, 0.6 * x + 0.4 * neighborX, y);
    await game.runSeconds(1.5);
    expect(getSortedItemRowIds(getPackView().allList)).toEqual([...neighborIds, ...neighborIds, 4005]);
  },
);

test('the hen lays one egg per wave, and a tap opens the egg', async () => {
  const [hen] = (await addSpareItems(game, 4012)) as M20Prop_Gemstone[];
  await placeItem(game, hen, 0, 0);
  hen.excute();
  hen.excute();
  await game.tap(hen.node);
  await game.runSeconds(0.3);
  expect(hen.gemData.eggOpenNum).toBe(0);
  expect(UIManager.isOpenOrLoading('ui/ModeBackpackHero/M20_Fight_GeGeJi')).toBe(true);
});

test('the shark swallows three advanced items, but no type twice', async () => {
  const [shark] = (await addSpareItems(game, 5000)) as M20Prop_Equip[];
  getPackView().setInPack(shark, getPackView().grid.backpackCells.slice(0, 5));
  await game.runSeconds(0.3);
  const advanced = Cfg.EquipMergeLv.filter({ lv: 4 }).filter(({ id, desc }) => desc && id < 1000);
  const mealRowIds = [0, 0, 1, 2, 3].map((i) => advanced[i].id);
  for (const row of mealRowIds) {
    const [meal] = await addSpareItems(game, row);
    await dragItem(game, meal, shark.node.position);
  }
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toEqual([advanced[0].id, advanced[3].id]);
});

const getEggMachineView = () => UIManager.getView<M20_Fight_GeGeJi>('ui/ModeBackpackHero/M20_Fight_GeGeJi');
const getWheelView = () => UIManager.getView('ui/ModeBackpackHero/M20_Fight_Turntable');

test('the egg machine can only be closed when all eggs are open, and then gives the player the free prize', async () => {
  await addSpareItems(game, 1);
  UIManager.Open('ui/ModeBackpackHero/M20_Fight_GeGeJi');
  await game.runSeconds(3);
  const eggView = getEggMachineView()!;
  eggView.getList[0] = [4020, 1, 1, 30, 1];
  eggView.onClickFrame();
  expect(getEggMachineView()).toBe(eggView);
  const [eggLayer] = eggView.nodeArr;
  for (const node of eggLayer.children.filter(({ active }) => active)) {
    // Tap each egg twice. The second tap must not reach the background, which would close the view.
    for (const _ of 'ab') await game.tap(node);
  }
  await game.runSeconds(1.1);
  eggView.onClickFrame();
  expect([getEggMachineView(), eggView.callClose]).toEqual([eggView, false]);
  await game.runSeconds(0.5);
  eggView.onClickFrame();
  await game.runSeconds(1);
  expect([getEggMachineView(), getWorld().rVo.eggDue]).toEqual([null, false]);
  expect(getSortedItemRowIds(getPackView().allList)).toEqual([1, 4020]);
});

test('a double tap on the button for the free prize only takes the prize, and leaves the egg machine open', async () => {
  UIManager.Open('ui/ModeBackpackHero/M20_Fight_GeGeJi');
  await game.runSeconds(3);
  const eggView = getEggMachineView()!;
  const eggs = eggView.nodeArr[0].children.filter(({ active }) => active);
  for (const egg of eggs) await game.tap(egg);
  await game.runSeconds(2);
  const { x, y } = eggs[0].getChildByName('btn')!.worldPosition;
  for (const _ of 'ab') await game.tap({ x, y });
  await game.runSeconds(1);
  expect([getEggMachineView(), eggView.callClose, getWorld().rVo.eggDue]).toEqual([eggView, false, false]);
});

test('if an egg contains the large backpack, the player can extend the backpack immediately', async () => {
  UIManager.Open('ui/ModeBackpackHero/M20_Fight_GeGeJi');
  await game.runSeconds(1);
  const cellCount = getPackView().grid.groundCells.length;
  await getEggMachineView()!.giveReward(Cfg.EquipMergeLv.get(4013)!);
  getEggMachineView()!.close();
  await game.runSeconds(0.5);
  expect(getPackView().packState).toBe(PackState.Extending);
  expect(getPackView().grid.groundCells.length).toBeGreaterThan(cellCount);
});

test('tapping an item from an egg shows its details immediately, and only once if the player taps repeatedly', async () => {
  // Open the egg machine through the queue of views, as the game does after a reload.
  UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Fight_GeGeJi');
  await game.runSeconds(3);
  const eggView = getEggMachineView()!;
  const findFirstEquipmentIndex = () =>
    eggView.getList.findIndex(([, , , goodsType]) => goodsType === GameSeting.GoodsType.MergeEquip);
  while (findFirstEquipmentIndex() < 0) eggView.draw();
  await game.runSeconds(3);
  const node = eggView.nodeArr[0].children[findFirstEquipmentIndex()];
  await game.tap(node);
  await game.runSeconds(2);
  for (const _ of 'abc') await game.tap(node.getChildByName('reward')!);
  await game.runSeconds(0.5);
  expect(UIManager.getView('ui/ModeBackpackHero/M20_Pop_GemInfo')).not.toBeNull();
  expect(UIManager.queue).toHaveLength(1);
});

test('a gem returns to the spare row if its target is removed before the gem takes effect', async () => {
  const [dagger, gem] = await addSpareItems(game, 1, 4002);
  await placeItem(game, dagger, 0, 0);
  await dragItem(game, gem, dagger.node.position);
  expect(gem.node.active).toBe(false);
  dagger.unuse();
  await game.runSeconds(1);
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toEqual([4002]);
  expect(gem.node.active).toBe(true);
});

test('a line connects a greedy gem with an item that can hold it, even while the player is moving the item', async () => {
  const [dagger, greedyGem] = await addSpareItems(game, 5, 4000);
  const countLines = () =>
    greedyGem.node.getChildByName('line')!.children.filter(({ active }) => active).length;
  expect(countLines()).toBe(1);
  await dragAndHold(game, dagger, { x: 0, y: 0 });
  expect(countLines()).toBe(1);
});

test('the wheel of fortune spins until the item has four prizes, and the item keeps them', async () => {
  const [dagger, greedGem] = (await addSpareItems(game, 5, 4000)) as [M20Prop_Equip, M20Prop_Gemstone];
  await placeItem(game, dagger, 0, 0);
  await dragItem(game, greedGem, dagger.node.position);
  await game.runSeconds(1);
  const view = getWheelView()!;
  await game.tap(view.nodeArr[4].children[0]);
  await game.runSeconds(12);
  const adButton = view.nodeArr[4].children[1];
  while (adButton.active) {
    view.toDraw(null, '1');
    await game.runSeconds(12);
  }
  const wonBuffIds = [...view.getList];
  expect([wonBuffIds.length, view.drawNum]).toEqual([4, 0]);
  const cards = view.nodeArr[3].children.map((card) => card.getComByChild(RichText, 'desc')!.string);
  expect(cards).toEqual(wonBuffIds.map((id) => `<b>${Cfg.Buff.get(id)!.desc}`));
  view.onClickFrame();
  await game.runSeconds(1);
  expect(getWheelView()).toBeNull();
  expect(wonBuffIds.every((id) => dagger.buffMgr!.get(id))).toBe(true);
});

test('speech bubbles only move apart if their items are neighbours', async () => {
  const items = await addSpareItems(game, 4002, 4005, 4019);
  // Wait until the bubbles of the first offers have disappeared.
  await game.runSeconds(2.5);
  items[2].node.y += 300;
  for (const item of items) item.showTips('!', true);
  await game.runSeconds(0.5);
  const bubbles = getPackView().topEffectNode.children.filter(({ name }) => name === 'TipsItem');
  const heights = bubbles.map(({ y }, i) => Math.round(y - items[i].node.y));
  expect(heights[1]).toBeGreaterThan(heights[0]);
  expect(heights[2]).toBe(heights[0]);
});
