import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { RichText, touchInput } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { GameSkeleton } from '#game/component/GameSkeleton';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { BuffId, RoleId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { PackState, RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20_PackBlockItem } from '#game/module/ModeBackpackHero/game/M20_PackBlockItem';
import type { M20_Pop_UnlockPos } from '#game/module/ModeBackpackHero/view/M20_Pop_UnlockPos';
import { BACKPACK_LAYER_INDEX } from '#game/module/ModeBackpackHero/view/pack/BackpackGrid';
import {
  addSpareItems,
  createGameForBackpackBattles,
  dragAndHold,
  dragItem,
  getDropPosition,
  getPackView,
  getSortedItemRowIds,
  getWorld,
  leaveBattle,
  placeItem,
  reopenPage,
  startBattleWithoutItems,
} from './backpackFixtures';

const DAGGER_ID = 1;
const GLOVES_ID = 21;
const BOOMERANG_ID = 161;
const RING_ID = 321;
const TWO_CELL_GRID_PIECE_ID = 20001;
const ATTACK_GEM_ID = 4020;
const STORAGE_SLOT_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_UnlockPos';
const EQUIPMENT_CHOICE_VIEW_PATH = 'ui/ModeBackpackHero/M20_Fight_Equip5View';
const POSITION_OUTSIDE_PACK = { x: 0, y: -900 };

let game: HeadlessGame;
beforeAll(async () => {
  game = await createGameForBackpackBattles();
});
beforeEach(() => startBattleWithoutItems(game));
afterEach(() => leaveBattle(game));

test('an item is placed on the cells below it, and replaces the item there, which returns to the spare row', async () => {
  const [gloves, dagger, boomerang] = await addSpareItems(game, GLOVES_ID, DAGGER_ID, BOOMERANG_ID);
  await placeItem(game, gloves, -1, 0);
  await placeItem(game, dagger, 1, 1);
  expect(getSortedItemRowIds(getPackView().propList.arr)).toEqual([DAGGER_ID, GLOVES_ID]);
  expect(getPackView().hasSpace).toBe(6);

  await placeItem(game, boomerang, 1, 1);
  expect(getSortedItemRowIds(getPackView().propList.arr)).toEqual([GLOVES_ID, BOOMERANG_ID]);
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toEqual([DAGGER_ID]);
  expect(getPackView().hasSpace).toBe(4);
});

test('if the stats only move below the notch after the backpack has opened, the backpack also moves down', () => {
  const { table, Top } = getPackView();
  const { y } = table;
  ScreenMatch.matchTop(Top);
  Notifier.send(ListenID.ScreenMatch_Finish);
  expect(table.y).toBe(y - 50);
});

test('items that are created while the backpack is hidden can be dragged when it is visible again', async () => {
  await addSpareItems(game, GLOVES_ID);
  getPackView().hide();
  await game.runSeconds(1);
  expect(getPackView().node.activeInHierarchy).toBe(false);
  const [dagger] = await addSpareItems(game, DAGGER_ID, ATTACK_GEM_ID);
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toEqual([DAGGER_ID, GLOVES_ID, ATTACK_GEM_ID]);
  getPackView().setInPack(dagger, [getPackView().grid.backpackCells[0]]);
  getPackView().show();
  await game.runSeconds(1);
  await dragItem(game, dagger, POSITION_OUTSIDE_PACK);
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toContain(DAGGER_ID);
});

test('the merge level of an item is displayed 20 px from both edges of its corner', async () => {
  for (const { node, blockSize } of await addSpareItems(game, DAGGER_ID, GLOVES_ID)) {
    const { x, y } = node.getChildByName('lv')!;
    expect([x, y]).toEqual([blockSize.width / 2 - 20, blockSize.height / 2 - 20]);
  }
});

test("an item that doesn't fit returns to the spare row", async () => {
  const [gloves] = await addSpareItems(game, GLOVES_ID);
  await placeItem(game, gloves, 1, 0);
  expect(getPackView().propList.size).toBe(0);
  await dragItem(game, gloves, POSITION_OUTSIDE_PACK);
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toEqual([GLOVES_ID]);
});

test('while the backpack is being extended, dragging an item moves the whole backpack', async () => {
  const [dagger, pair] = await addSpareItems(game, DAGGER_ID, TWO_CELL_GRID_PIECE_ID);
  await placeItem(game, dagger, 0, 0);
  await dragItem(game, pair, POSITION_OUTSIDE_PACK);
  expect(getPackView().packState).toBe(PackState.Extending);
  await dragItem(game, dagger, { x: 110, y: 0 });
  expect(dagger.blockList.map(({ mapPos: { x, y } }) => [x, y])).toEqual([[1, 0]]);
  expect(getPackView().propList.has(dagger.ID)).toBe(true);
  getPackView().onBtn(null, 'SetBlockEnd');
  await game.runSeconds(0.3);
  await dragItem(game, dagger, POSITION_OUTSIDE_PACK);
  expect(getPackView().propList.size).toBe(0);
});

test('two equal items merge into one of the next level, both inside and outside of the backpack', async () => {
  const [first, second, third] = await addSpareItems(game, DAGGER_ID, DAGGER_ID, 2);
  await placeItem(game, first, 0, 0);
  await placeItem(game, second, 0, 0);
  await placeItem(game, third, 0, 0);
  expect(getSortedItemRowIds(getPackView().propList.arr)).toEqual([3]);
  expect(getPackView().spareList.size).toBe(0);
});

test('the effect of a merge is only played once', async () => {
  const [first, second] = await addSpareItems(game, DAGGER_ID, DAGGER_ID);
  await dragItem(game, second, first.node.position);
  const effects = getPackView().node.getComponentsInChildren(GameSkeleton);
  expect(effects.find(({ path }) => path === 'bones/ui/fx_compound_blue')?.loop).toBe(false);
});

test('an item that is dropped between two equal items merges with the nearest one', async () => {
  const daggers = await addSpareItems(game, ...Array(9).fill(DAGGER_ID));
  const [, second, third] = daggers;
  const last = daggers.at(-1)!;
  const { x, y } = await dragAndHold(game, last, POSITION_OUTSIDE_PACK);
  await game.runSeconds(0.3);
  last.node.position = second.node.position.lerp(third.node.position, 0.6);
  touchInput.end(0, x, y);
  expect(daggers.map(({ mergeCfg }) => mergeCfg.lv)).toEqual([1, 1, 2, 1, 1, 1, 1, 1, 1]);
});

test('the backpack previews the result of a merge before the player releases the item', async () => {
  const [first, second] = await addSpareItems(game, DAGGER_ID, DAGGER_ID);
  await placeItem(game, first, 0, 0);
  await dragAndHold(game, second, getDropPosition(second, 0, 0));
  const attack = getPackView().stats.getChildByPath('Atk/add')!;
  expect(attack.active).toBe(true);
  expect(getPackView().forecast.active).toBe(true);
  await dragAndHold(game, second, POSITION_OUTSIDE_PACK);
});

test("a merge to level 4 waits for the player's choice, and then keeps the gems", async () => {
  const [first, second, third, attackGem, speedGem] = await addSpareItems(game, 3, 3, 3, 4020, 4021);
  await placeItem(game, first, 0, 0);
  await placeItem(game, second, 1, 0);
  await dragItem(game, attackGem, first.node.position);
  await dragItem(game, speedGem, second.node.position);
  await placeItem(game, second, 0, 0);
  expect(getSortedItemRowIds(getPackView().propList.arr)).toEqual([3]);
  third.node.position = first.node.position;
  expect(third.checkReaction(first), 'a third piece would be lost').toBeUndefined();

  UIManager.getView(EQUIPMENT_CHOICE_VIEW_PATH)!.onClickSelect(null, '0');
  await game.runSeconds(0.5);
  const [upgradedItem] = getPackView().equipment;
  expect(getSortedItemRowIds([upgradedItem, ...upgradedItem.gemStones])).toEqual([4, 4020, 4021]);
});

test('an item that is being dragged when the wave starts is dropped where it is, and can be dragged again after the wave', async () => {
  const [dagger, axe] = await addSpareItems(game, DAGGER_ID, DAGGER_ID);
  await placeItem(game, dagger, 0, 0);
  await dragAndHold(game, axe, getDropPosition(axe, 1, 0));
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.5);
  touchInput.reset();
  expect(getWorld().curBackHeroProp).toHaveLength(2);
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await game.runSeconds(1);
  await placeItem(game, axe, 1, 1);
  expect(axe.blockList.map(({ mapPos: { x, y } }) => [x, y])).toEqual([[1, 1]]);
});

test('the player can choose an ability for each of several items that reach level 4 at the same time', async () => {
  const items = (await addSpareItems(game, 3, 3)) as M20Prop_Equip[];
  for (const [i, item] of items.entries()) await placeItem(game, item, i, 0);
  for (const item of [...items, ...items]) item.upgrade();
  for (let left = items.length; left > 0; left--) {
    await game.runSeconds(0.5);
    UIManager.getView(EQUIPMENT_CHOICE_VIEW_PATH)!.onClickSelect(null, '0');
  }
  await game.runSeconds(0.5);
  expect([
    getSortedItemRowIds(getPackView().propList.arr),
    UIManager.isOpenOrLoading(EQUIPMENT_CHOICE_VIEW_PATH),
  ]).toEqual([[4, 4], false]);
});

test('the choice of variants says that the plain ring heals the hero, although it attacks in chapters', async () => {
  const [ring] = (await addSpareItems(game, RING_ID)) as M20Prop_Equip[];
  const list = Cfg.EquipMergeLv.filter({ equipId: RoleId.Ring, lv: 4 });
  UIManager.Open(EQUIPMENT_CHOICE_VIEW_PATH, MVC.openArgs().setParam({ prop: ring, list }));
  await game.runSeconds(0.5);
  const [plainCard] = UIManager.getView(EQUIPMENT_CHOICE_VIEW_PATH)!.cards.children;
  expect(plainCard.getComByChild(RichText, 'desc')!.string).toContain('治疗主角');
});

test('a grid piece extends the backpack if it touches the backpack, and otherwise returns to the spare row', async () => {
  const [near, far] = await addSpareItems(game, TWO_CELL_GRID_PIECE_ID, TWO_CELL_GRID_PIECE_ID);
  await placeItem(game, near, -1, 2);
  await placeItem(game, far, 1, -3);
  getPackView().onBtn(null, 'SetBlockEnd');
  await game.runSeconds(0.5);
  expect(getPackView().grid.backpackCells).toHaveLength(11);
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toEqual([TWO_CELL_GRID_PIECE_ID]);
  expect(getPackView().packState).toBe(PackState.Arranging);
});

test('the grid finds cells by their position', () => {
  const { grid } = getPackView();
  const getCoordinates = (cells: readonly M20_PackBlockItem[]) => cells.map(({ mapPos: { x, y } }) => [x, y]);
  expect(getCoordinates(grid.checkMap({ x: 68, y: 0 }, BACKPACK_LAYER_INDEX, 2))).toEqual([
    [1, 0],
    [0, 0],
  ]);
  expect(grid.checkMap({ x: 179, y: 0 })).toEqual([]);
  expect(getCoordinates(grid.checkMapAround({ x: 110, y: 0 }))).toEqual([
    [0, 0],
    [1, 1],
    [1, -1],
  ]);
  expect(grid.toMapPos({ x: 110, y: 0 })).toMatchObject({ x: 0, y: -1 });
});

test('an item strengthens its neighbours for one wave', async () => {
  const [gloves, neighbor, distantItem] = (await addSpareItems(
    game,
    GLOVES_ID,
    DAGGER_ID,
    DAGGER_ID,
  )) as M20Prop_Equip[];
  getWorld().mainRole!.addBuff(10200);
  await placeItem(game, gloves, -1, 1);
  await placeItem(game, neighbor, -1, 0);
  await placeItem(game, distantItem, 1, -1);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.1);
  expect(neighbor.buffMgr!.getAttr(103)).toBeCloseTo(-0.1);
  expect(distantItem.buffMgr?.bufflist ?? []).toEqual([]);
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  expect(neighbor.buffMgr!.getAttr(103)).toBe(0);
});

test('a wave starts only once after several taps, and never without a weapon', async () => {
  const [gloves, dagger] = await addSpareItems(game, GLOVES_ID, DAGGER_ID);
  await placeItem(game, gloves, -1, 0);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.2);
  expect(getWorld().bronMonsterMgr!.cutStatus).toBe(RoundStatus.NONE);
  await placeItem(game, dagger, 0, 1);
  for (let tap = 0; tap < 3; tap++) getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.3);
  expect(getWorld().batchNum).toBe(1);
});

test("an item can't be dragged out of the backpack while the spare row is being sold before a wave", async () => {
  const [dagger] = await addSpareItems(game, DAGGER_ID, GLOVES_ID);
  await placeItem(game, dagger, 0, 0);
  getWorld().mainRole!.addBuff(BuffId.SellLeftovers);
  getPackView().onBtn(null, 'StartGame');
  await dragItem(game, dagger, { x: 0, y: -600 });
  await game.runSeconds(1.5);
  expect(getWorld().batchNum).toBe(1);
  expect(getSortedItemRowIds(getPackView().propList.arr)).toEqual([DAGGER_ID]);
});

test('a wave waits for the settings if the player opens them while the spare row is being sold', async () => {
  const [dagger] = await addSpareItems(game, DAGGER_ID, GLOVES_ID);
  await placeItem(game, dagger, 0, 0);
  getWorld().mainRole!.addBuff(BuffId.SellLeftovers);
  getPackView().onBtn(null, 'StartGame');
  getPackView().onBtn(null, 'SettingView');
  await game.runSeconds(2);
  expect([getWorld().batchNum, getWorld().gameState]).toEqual([1, Game.State.PAUSE]);
  UIManager.Close('ui/setting/SettingView');
  await game.runSeconds(0.5);
  expect(getWorld().gameState).toBe(Game.State.START);
});

test('the storage slot costs silver, and keeps its item when new items are offered and when the page is reopened', async () => {
  const { MoveBox, StoreNode } = getPackView();
  const slotPosition = MoveBox.worldToLocal(StoreNode.worldPosition);
  const getStoredIds = () => getSortedItemRowIds(getPackView().StoreList.arr);
  const [gloves, boomerang] = await addSpareItems(game, GLOVES_ID, BOOMERANG_ID);
  getWorld().knapsackMgr.setVal(CurrencyConfigDefine.silver, 100);
  await dragItem(game, gloves, slotPosition);
  expect(getStoredIds()).toEqual([]);
  await UIManager.getView<M20_Pop_UnlockPos>(STORAGE_SLOT_VIEW_PATH)!.onClickBuy();
  await game.runSeconds(1);
  expect(getWorld().knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(0);
  await dragItem(game, gloves, slotPosition);
  await dragItem(game, boomerang, slotPosition);
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toEqual([GLOVES_ID]);
  getPackView().onBtn(null, 'Reset');
  await game.runSeconds(1);
  expect([gloves.isValid, getStoredIds()]).toEqual([false, [BOOMERANG_ID]]);
  await reopenPage(game);
  expect(getStoredIds()).toEqual([BOOMERANG_ID]);
});
