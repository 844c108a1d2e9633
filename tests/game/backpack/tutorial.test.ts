/*
 * Drives the backpack tutorial in a headless game and checks the tutorial's step, the guide's
 * current hint and the round status after the player's actions. One game serves all tests, but
 * each test begins in a new battle with the tutorial marked as not done, and leaves that battle at
 * the end. Some tests assign a later step directly instead of playing up to it. Step 0 means that
 * the tutorial isn't running.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { log } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { Commonguide } from '#game/module/guides/Commonguide';
import { GuidesController } from '#game/module/guides/GuidesController';
import { GuidesModel } from '#game/module/guides/GuidesModel';
import { ItemController } from '#game/module/item/ItemController';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import { deleteSavedRun } from '#game/module/lobby/runs/startRun';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop } from '#game/module/ModeBackpackHero/game/items/M20Prop';
import { BACKPACK_TUTORIAL_DONE_KEY } from '#game/module/ModeBackpackHero/view/pack/BackpackTutorial';
import { createGameForChapters } from '../chains/chapterFixtures';
import {
  addSpareItems,
  dragItem,
  getPackView,
  getSortedItemRowIds,
  getWorld,
  leaveBattle,
  placeItem,
  startBattle,
} from './backpackFixtures';

const { beginnerGuide } = GuidesModel.instance;
const GRID_PIECE_ID = 20001;
const COIN_BAG_ID = 10001;
const AXE_ID = 41;

let game: HeadlessGame;
beforeAll(async () => {
  game = await createGameForChapters(GuidesController, ItemController);
  Manager.vo.isGetData = true;
});
// The key must be deleted before the battle starts, or a tutorial that an earlier test finished or
// skipped wouldn't run again. Guide index 12 is the value that the tests later expect to find
// unchanged.
beforeEach(async () => {
  ModeBackpackHeroModel.instance.fightinfopack.del(BACKPACK_TUTORIAL_DONE_KEY);
  Manager.vo.userVo.guideIndex = 12;
  await startBattle(game, { Lv: 1 });
});
afterEach(() => leaveBattle(game));

/**
 * Looks up the pack view on each call, so the result belongs to the current battle even after a
 * test has started a second one.
 */
const getTutorialStep = (): number => getPackView().tutorial.step;
const getOfferedItemRowIds = (): number[] => getSortedItemRowIds(getPackView().spareList.arr);
const findOfferedItem = (rowId: number): M20Prop =>
  getPackView().spareList.find(({ mergeCfg }) => mergeCfg.id === rowId)!;
const waitForAnimations = (): Promise<void> => game.runSeconds(1.2);
/**
 * Calls the button's handler directly, so it doesn't show whether a touch would reach the button.
 * Where that matters, a test uses game.tap instead.
 */
const tapButton = async (action: string): Promise<void> => {
  getPackView().onBtn(null, action);
  await waitForAnimations();
};
/** Taps the current instruction, which has to be one that waits for a tap. */
const dismissInstruction = async (): Promise<void> => {
  // The event below is sent without a touch and would otherwise also close an instruction that
  // waits for a different action. If there is no text at all, the check passes, because undefined
  // isn't 'nowhere'.
  expect(beginnerGuide.text?.whereToTap).not.toBe('nowhere');
  Notifier.send(ListenID.Common_Guide_Close);
  await waitForAnimations();
};
/** Moves all items from the spare row below the backpack to free cells. */
async function packAllItems(): Promise<void> {
  // Iterates over a copy, so that the loop stays complete even if packing takes items out of the
  // row.
  for (const item of [...getPackView().spareList.arr]) {
    // Has to be computed again for each item, since the previous one has just occupied cells. Only
    // undefined means free; an equipmentID of 0 counts as occupied.
    const free = getPackView().grid.backpackCells.filter(({ equipmentID }) => equipmentID === undefined);
    // Ignores the item's shape: an item with three points gets the first three free cells,
    // wherever they are. If fewer are free, slice passes a shorter list without an error.
    getPackView().setInPack(item, free.slice(0, item.pointList.length));
  }
  await waitForAnimations();
}

test("the tutorial teaches the player to pack, merge, fight and extend the backpack, and doesn't change the progress of the beginner's guide", async () => {
  expect(getTutorialStep()).toBe(1);
  // Further items may be offered here, whereas the later comparisons demand the exact list.
  expect(getOfferedItemRowIds()).toEqual(expect.arrayContaining([21, AXE_ID, 161]));
  await packAllItems();
  expect(getTutorialStep()).toBe(2);
  // The text asks the player to spend silver on a refresh to get more equipment.
  expect(beginnerGuide.text?.desc).toBe('使用银币刷新装备，获得更多的装备');
  await tapButton('Reset');
  expect([getTutorialStep(), getOfferedItemRowIds()]).toEqual([3, [AXE_ID, 161, COIN_BAG_ID]]);

  // Found before the drag, so that the level is checked on the axe that was already packed: the
  // merge has to raise this one to level 2.
  const matchingAxe = getPackView().propList.find(({ mergeCfg }) => mergeCfg.id === AXE_ID)!;
  await dragItem(game, findOfferedItem(AXE_ID), matchingAxe.node.position);
  await waitForAnimations();
  expect([getTutorialStep(), matchingAxe.mergeCfg.lv]).toEqual([4, 2]);
  // With item 161 out of the way, the hand has to start at the coin bag. Packing the bag must then
  // remove the hand, which leaves an instruction that a tap can dismiss.
  findOfferedItem(161)?.unuse();
  expect(beginnerGuide.handMovement?.from).toBe(findOfferedItem(COIN_BAG_ID).node);
  await packAllItems();
  expect(beginnerGuide.handMovement).toBeNull();
  await dismissInstruction();
  expect(getTutorialStep()).toBe(5);
  await tapButton('StartGame');
  expect([getTutorialStep(), getWorld().bronMonsterMgr!.cutStatus]).toEqual([6, RoundStatus.BATTLE]);

  // Changing the status directly ends the wave without fighting it.
  getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.SELECTEQUIP);
  await waitForAnimations();
  expect([getTutorialStep(), getOfferedItemRowIds()]).toEqual([8, [21, 10000, GRID_PIECE_ID]]);
  // The new grid piece hasn't been placed yet, so trying to start the next wave must leave the
  // status at SELECTEQUIP.
  await tapButton('StartGame');
  expect(getWorld().bronMonsterMgr!.cutStatus).toBe(RoundStatus.SELECTEQUIP);
  await placeItem(game, findOfferedItem(GRID_PIECE_ID), -1, 2);
  await tapButton('SetBlockEnd');
  expect([getTutorialStep(), getPackView().grid.backpackCells.length]).toEqual([9, 11]);

  // The refresh is paid with silver, so some is added first.
  getWorld().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 15);
  await tapButton('Reset');
  expect(getTutorialStep()).toBe(10);
  await dismissInstruction();
  // Step 0 shows that the tutorial is over, and 12 is still the index set before the test.
  expect([getTutorialStep(), Manager.vo.userVo.guideIndex]).toEqual([0, 12]);
  await tapButton('StartGame');
  expect(getWorld().bronMonsterMgr!.cutStatus).toBe(RoundStatus.BATTLE);
});

test("the tutorial points at an item that fits or else at the refresh button, and ends if the player can't afford a refresh", async () => {
  const { tutorial: packTutorial, grid, AllButton, table, propList, allList } = getPackView();
  for (const item of allList) item.unuse();
  // Only leave a straight row of three free cells, on which no item with a corner fits.
  for (const cell of grid.backpackCells) if (cell.mapPos.y >= 0) cell.equipmentID = 0;
  packTutorial.step = 9;
  // The step was assigned directly, so the hint has to be requested explicitly, and only after the
  // new item exists.
  const addItemAndWaitForHint = async (rowId: number): Promise<M20Prop> => {
    const [item] = await addSpareItems(game, rowId);
    packTutorial.scheduleHint();
    await waitForAnimations();
    return item;
  };
  // Item 161 doesn't fit into the straight row, which leaves the refresh button as the target.
  await addItemAndWaitForHint(161);
  expect(beginnerGuide.focus?.targetNode).toBe(AllButton[2]);
  const twoCellItem = await addItemAndWaitForHint(21);
  const { from, offset } = beginnerGuide.handMovement!;
  expect([beginnerGuide.focus, from === twoCellItem.node]).toEqual([null, true]);
  // Follows the hint exactly. The offset is divided by the table's scale, so at a scale of 0.5 an
  // offset of 100 would become a drag of 200.
  await dragItem(game, twoCellItem, { x: offset.x / table.scale, y: offset.y / table.scale });
  expect(propList.has(twoCellItem.ID)).toBe(true);

  // Without a free refresh the player can't get other items, so the tutorial has to move on to its
  // last instruction.
  getWorld().rVo.freeTime = 0;
  packTutorial.scheduleHint();
  await waitForAnimations();
  expect(getTutorialStep()).toBe(10);
});

test('a player who tries to start a wave too early still sees what to do first', async () => {
  await packAllItems();
  const { tutorial: packTutorial, AllButton } = getPackView();
  packTutorial.step = 9;
  getPackView().resetBtn();
  packTutorial.scheduleHint();
  await waitForAnimations();
  // A real touch is needed here, made after the hint has had time to appear.
  await game.tap(AllButton[1]);
  await waitForAnimations();
  const guide = UIManager.getView<Commonguide>('ui/common/alert/CommonGuide')!;
  // Checks the guide's node in the scene as well as the step, because the step alone wouldn't show
  // that the instruction is still visible.
  expect([getTutorialStep(), guide.frame.node.activeInHierarchy]).toEqual([9, true]);
});

test('skipping the tutorial shows all buttons immediately', async () => {
  expect(getPackView().AllButton.some(({ active }) => active)).toBe(false);
  beginnerGuide.skip();
  // No time passes between skipping and this check, so the buttons can't depend on an animation.
  expect(getPackView().AllButton.every(({ active }) => active)).toBe(true);
  await packAllItems();
  await tapButton('StartGame');
  expect([getWorld().bronMonsterMgr!.cutStatus, Manager.vo.userVo.guideIndex]).toEqual([
    RoundStatus.BATTLE,
    12,
  ]);
});

// The seconds select the moment of the skip after the wave has ended. The first column only
// completes the test's name.
test.each([
  ['flies', 1.3],
  ['is explained', 4],
])(
  'the player gets the silver and can pack again after skipping the tutorial while the silver %s',
  async (_when, seconds) => {
    await packAllItems();
    await tapButton('StartGame');
    getPackView().tutorial.step = 7;
    getWorld().bronMonsterMgr!.changeGameStatus(RoundStatus.ONTICK);
    await game.runSeconds(seconds);
    // Proves that the skip comes before the silver is credited at both moments. Otherwise the
    // final check could pass without the skip having paid out anything.
    expect(getWorld().knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(0);
    beginnerGuide.skip();
    await game.runSeconds(3);
    expect(getWorld().bronMonsterMgr!.cutStatus).toBe(RoundStatus.SELECTEQUIP);
    expect(getWorld().knapsackMgr.has(CurrencyConfigDefine.silver)).toBeGreaterThan(0);
  },
);

test('leaving the backpack battle ends the tutorial, which restarts in the next battle unless it was skipped', async () => {
  // Kept from the first battle, because the check after leaving concerns this tutorial and not the
  // one of a later battle.
  const { tutorial: packTutorial } = getPackView();
  // Must be installed before the battle is left, to catch errors logged while it is torn down.
  const error = vi.spyOn(log, 'error');
  Notifier.send(ListenID.Fight_BackToMain);
  await game.runSeconds(1);
  expect(packTutorial.step).toBe(0);
  expect(error).not.toHaveBeenCalled();
  // The tutorial was neither finished nor skipped, so it starts again.
  deleteSavedRun();
  await startBattle(game, { Lv: 1 });
  expect(getTutorialStep()).toBe(1);
  // Skipping has to outlast the battle. The done key is only deleted before each test, so it
  // survives the restart below.
  beginnerGuide.skip();
  await leaveBattle(game);
  await startBattle(game, { Lv: 1 });
  expect(getTutorialStep()).toBe(0);
});
