/*
 * Checks that a backpack battle survives closing and reopening the page while items are dragged,
 * offers are open, waves run or the battle ends. The tests share one game, but a battle without
 * items is started before each of them and left afterwards. A typical test builds a state with
 * addSpareItems and placeItem or dragItem, notes plain values, calls reopenPage and compares them
 * with values read anew through getPackView and getWorld. References taken before the reload stand
 * for the earlier battle, so items, hero and views have to be looked up again. Two tables of
 * functions produce one test per entry, and a few tests write or read the stored record directly.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { storage, system, touchInput } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CHALLENGE_LEVEL_ID } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { BuffId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { ItemController } from '#game/module/item/ItemController';
import { PassType } from '#game/module/lobby/PassType';
import type { M20_ChallengeCoinView } from '#game/module/lobby/runs/M20_ChallengeCoinView';
import type { M20_Pop_CoutinueFight } from '#game/module/lobby/runs/M20_Pop_CoutinueFight';
import { hasSavedRun, startOrContinueRun } from '#game/module/lobby/runs/startRun';
import { BlockSize, PackState, ReactionType } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import type { M20_Fight_GeGeJi } from '#game/module/ModeBackpackHero/view/M20_Fight_GeGeJi';
import type { M20_Fight_Turntable } from '#game/module/ModeBackpackHero/view/M20_Fight_Turntable';
import type { M20_FightBuffView } from '#game/module/ModeBackpackHero/view/M20_FightBuffView';
import { saveChangedBagsAndRecords } from '#game/save/DelayedSave';
import { isProgressUnchanged } from '#game/save/progress';
import { RecordVo } from '#game/vo/RecordVo';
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
  reopenPage,
  startBattle,
  startBattleWithoutItems,
} from './backpackFixtures';

const DESTINY_GEM_ID = 4002;
/**
 * This is the id of a buff, as used by Fight_AddBuff and buffMgr. It is unrelated to item row 1,
 * the dagger in many of these tests.
 */
const DAMAGE_CARD_ID = 1;

/**
 * Assigned in beforeAll, so it must not be used while the tests are being collected, only inside
 * tests and the functions they call.
 */
let game: HeadlessGame;
beforeAll(async () => {
  game = await createGameForBackpackBattles();
  new ItemController();
});
// Because the battle begins without items, the lists that are compared below contain just what a
// test has added. The promise is returned so that the test waits for the battle.
beforeEach(() => startBattleWithoutItems(game));
afterEach(() => leaveBattle(game));

/** Returns the IDs of all items that the player has, inside and outside of the backpack. */
const getAllItemIds = (): number[] => getSortedItemRowIds(getPackView().allList);

/** Situations in which an action is still in progress. Each function creates one of these situations. */
const situationCreators: Record<string, () => Promise<void>> = {
  'the player is dragging an item': async () => {
    const [dagger, axe] = await addSpareItems(game, 1, 141);
    await placeItem(game, dagger, 0, 0);
    await placeItem(game, axe, -1, -1);
    // No touch end follows, so the page is closed while the finger is still down and the dagger is
    // away from its cell.
    await dragAndHold(game, dagger, { x: 60, y: -300 });
  },
  'the pack is being extended': async () => {
    // Neither piece is confirmed with 'SetBlockEnd', so the extension is still unfinished when the
    // page closes.
    const [gridPair, single] = await addSpareItems(game, 20001, 20000);
    await placeItem(game, gridPair, 0, 2);
    await placeItem(game, single, -1, 2);
  },
  "a merge is waiting for the player's choice": async () => {
    const [first, second] = await addSpareItems(game, 3, 3);
    await placeItem(game, first, 0, 0);
    // Dropping the second item on the cell of its equal brings up the question of merging. It
    // stays unanswered, so both items of row 3 must survive, not one merged item.
    await placeItem(game, second, 0, 0);
  },
  'a gem is taking effect': async () => {
    const [gem, dagger] = await addSpareItems(game, DESTINY_GEM_ID, 1);
    await placeItem(game, dagger, 0, 0);
    // The touch is ended by hand instead of with dragItem, so that exactly five frames follow the
    // drop and the gem is still at work when the page closes.
    const end = await dragAndHold(game, gem, dagger.node.position);
    touchInput.end(0, end.x, end.y);
    await game.runFrames(5);
  },
};

// The loop merely registers the tests. The situation functions run inside them, when beforeAll has
// created the game.
for (const [situation, createSituation] of Object.entries(situationCreators)) {
  test(`a backpack battle keeps all items if the player closes the page while ${situation}`, async () => {
    await createSituation();
    // An unfinished action may keep an item in any of the three lists of the saved data, so they
    // are joined. Sorting makes the comparison independent of the list in which an item ends up
    // after the reload.
    const { EquipList, SpareList, StoreList } = getPackView().saveData!;
    const before = [...EquipList, ...SpareList, ...StoreList].map(({ id }) => id).sort((a, b) => a - b);
    // Every situation starts with two items, and both must be in the data even if one is being
    // dragged or used up. Without this check, two equally incomplete lists would count as a
    // success.
    expect(before).toHaveLength(2);
    await reopenPage(game);
    expect(getAllItemIds()).toEqual(before);
  });
}

test("damaged parts of a stored backpack battle don't affect the rest of it", async () => {
  const [dagger, axe] = await addSpareItems(game, 1, 141);
  await placeItem(game, dagger, 0, 0);
  await placeItem(game, axe, -1, -1);
  const before = getAllItemIds();
  // Puts a null entry in front of the equipment, an empty object in front of the cells, and
  // replaces the hero's hit points, so that "curHp":80 becomes "curHp":null. The lazy pattern
  // stops at the first curHp after the start of the role. Strings without these parts are returned
  // unchanged, so the function can be applied to any stored value.
  const corruptData = (stored: string) =>
    stored
      .replace('"EquipList":[', '"EquipList":[null,')
      .replace('"Block2":[', '"Block2":[{},')
      .replace(/("role":{.*?"curHp":)[\d.]+/, '$1null');
  await reopenPage(game, corruptData);
  expect(getAllItemIds()).toEqual(before);
  // The stored number is gone, so the exact value can't be expected. The hero just has to be
  // alive.
  expect(getWorld().mainRole!.curHp).toBeGreaterThan(0);
});

/**
 * Offers that are still open when the player closes the page. Each entry contains the offer's view and a function that
 * opens it. The optional second function is called after the page was reopened, if the offer doesn't reappear by
 * itself.
 */
const unfinishedOfferCases: Record<
  string,
  [viewName: string, openOffer: () => Promise<void>, reopenOffer?: () => Promise<void>]
> = {
  'an egg': ['M20_Fight_GeGeJi', openEggMachine],
  'the new eggs after a rewarded ad': [
    'M20_Fight_GeGeJi',
    async () => {
      await openEggMachine();
      // openEggMachine returns before the view has loaded, and the next line needs the view to
      // exist.
      await game.runSeconds(1);
      UIManager.getView<M20_Fight_GeGeJi>('ui/ModeBackpackHero/M20_Fight_GeGeJi')!.draw();
    },
  ],
  'a turn of the wheel': [
    'M20_Fight_Turntable',
    async () => {
      // Dropping the gem on the bow opens the wheel. Nobody turns it, so the offer stays open.
      const [bow, greedGem] = await addSpareItems(game, 5, 4000);
      await placeItem(game, bow, 0, 0);
      await dragItem(game, greedGem, bow.node.position);
    },
  ],
  'the variants of an item after a destiny gem': [
    'M20_Fight_Equip5View',
    async () => {
      const [dagger, perfectDestinyGem] = await addSpareItems(game, 2, 4015);
      await placeItem(game, dagger, 0, 0);
      await dragItem(game, perfectDestinyGem, dagger.node.position);
      // Gives the gem time to take effect and open the choice of variants.
      await game.runSeconds(1);
    },
  ],
  'a card': ['M20_FightBuffView', startWave, startWave],
};

/**
 * Puts the hen into the middle cell, calls its effect directly instead of waiting for a battle to
 * trigger it, and taps the hen to open the view. It doesn't wait for that view, so callers must
 * let time pass before they read it. As a function declaration it is hoisted, which lets the table
 * above refer to it.
 */
async function openEggMachine(): Promise<void> {
  const [hen] = (await addSpareItems(game, 4012)) as M20Prop_Gemstone[];
  await placeItem(game, hen, 0, 0);
  hen.excute();
  await game.tap(hen.node);
}

/**
 * Starts the next wave and makes sure that a card is due in it. It can be called again after a
 * reload, because it adds a dagger only if the backpack is empty.
 */
async function startWave(): Promise<void> {
  if (!getPackView().equipment.length) await placeItem(game, (await addSpareItems(game, 1))[0], 0, 0);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(1);
  // A level-up is simulated only if no card is due yet. When the battle is reopened with a card
  // still due, the count therefore stays at 1 instead of rising to 2.
  if (getWorld().rVo.cardsDue === 0) Notifier.send(ListenID.Fight_LevelUp, 2);
}

test('the hen lays new eggs for an ad only as often as if the player had not closed the page', async () => {
  // This is a function because the reload replaces the view. A stored reference would still show
  // the old counter and the comparison would prove nothing.
  const getEggView = () => UIManager.getView<M20_Fight_GeGeJi>('ui/ModeBackpackHero/M20_Fight_GeGeJi')!;
  await openEggMachine();
  await game.runUntilIdle();
  await game.runSeconds(1);
  getEggView().draw();
  // Read after the draw, so the number includes what that draw has used up. A reload that reset
  // the counter would give the player extra draws.
  const { curEggGemAgain } = getEggView();
  await reopenPage(game);
  await game.runSeconds(1);
  expect(getEggView().curEggGemAgain).toBe(curEggGemAgain);
});

for (const [offer, [viewName, openOffer, reopenOffer]] of Object.entries(unfinishedOfferCases)) {
  test(`a backpack battle offers ${offer} again if the player closed the page before taking it`, async () => {
    const view = `ui/ModeBackpackHero/${viewName}`;
    await openOffer();
    await game.runSeconds(0.3);
    // Proves that the offer was there before the page closed. The check accepts a view that is
    // still loading, because 0.3 seconds may not be enough for it to appear.
    expect(UIManager.isOpenOrLoading(view)).toBe(true);
    await reopenPage(game);
    // Only the card needs this step: the reopened battle is back in front of the wave, and the
    // card is shown when the wave starts again.
    await reopenOffer?.();
    expect(UIManager.isOpenOrLoading(view)).toBe(true);
  });
}

test('the eggs of the hen appear after a reload, even if the player closed the page before they had loaded', async () => {
  // Holds back the files of the view, so that the hen has been tapped but its eggs can't be
  // displayed yet.
  const blockedLoads = game.loadInterceptor.hold(/M20_Fight_GeGeJi/);
  await openEggMachine();
  await game.runSeconds(1);
  // Confirms that the view is really missing after a second. Otherwise the test would repeat the
  // ordinary case of an open offer.
  expect(UIManager.getView('ui/ModeBackpackHero/M20_Fight_GeGeJi')).toBeNull();
  // The reopened battle needs these files. The test runs no frame between the release and the
  // reload, so the old page gets no time of its own to show the eggs.
  blockedLoads.release();
  await reopenPage(game);
  expect(UIManager.isOpenOrLoading('ui/ModeBackpackHero/M20_Fight_GeGeJi')).toBe(true);
});

test('the free card at the start of a backpack battle is only given once if the page is reopened', async () => {
  getWorld().mainRole!.addBuff(BuffId.CardChoiceAtStart);
  await startWave();
  await reopenPage(game);
  await startWave();
  // The card from the first start is still due, and startWave adds none in that case. If the buff
  // gave its free card again, the number would be 2.
  expect(getWorld().rVo.cardsDue).toBe(1);
});

test('a card that is still due in a reopened backpack battle counts even if the hero already has the same one', async () => {
  await startWave();
  // Gives the hero the card directly, while the card from startWave remains due. The hero now has
  // one layer of it.
  Notifier.send(ListenID.Fight_AddBuff, DAMAGE_CARD_ID);
  await reopenPage(game);
  await startWave();
  UIManager.getView<M20_FightBuffView>('ui/ModeBackpackHero/M20_FightBuffView')!.selectItem(DAMAGE_CARD_ID);
  await game.runSeconds(1);
  // One layer comes from the event and one from the selection after the reload, which makes 2. A
  // result of 1 would mean that the chosen card was dropped as a duplicate.
  expect(getWorld().mainRole!.buffMgr!.get(DAMAGE_CARD_ID)!.buffLayer).toBe(2);
});

test('a reopened backpack battle has the same items, gems, silver and home as before', async () => {
  const [bow, gloves, attackGem, coinGem, gridPiece] = (await addSpareItems(
    game,
    84,
    21,
    4020,
    4011,
    20001,
  )) as [M20Prop_Equip, M20Prop_Equip, M20Prop_Gemstone, M20Prop_Gemstone, M20Prop_Equip];
  await placeItem(game, gridPiece, -1, 2);
  // Confirms the new cells. Until then the backpack is still being extended, and the items below
  // are meant for its final position.
  getPackView().onBtn(null, 'SetBlockEnd');
  await game.runSeconds(0.5);
  // The grid piece has extended the backpack, which is now displayed half a cell lower. The items are therefore dropped
  // half a cell lower, too.
  await placeItem(game, bow, 1, -0.5);
  await placeItem(game, gloves, -1, -1.5);
  await dragItem(game, attackGem, bow.node.position);
  await dragItem(game, coinGem, bow.node.position);
  // Copies the bow onto the gloves and then reduces the bow, so that both items differ from what
  // their table rows alone would give. The stored data has to preserve these differences.
  gloves.cloneBy(bow);
  bow.setMin();
  // Overrides just the level and the experience and keeps the rest of the hero's data. The level
  // label is compared with '4' at the end.
  getWorld().mainRole!.restore({ ...getWorld().mainRole!.saveData, _level: 4, _levelExp: 1000 });
  getWorld().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 77);
  await game.runSeconds(0.5);
  // Reduces each item to plain numbers and arrays, because the reloaded items are different
  // objects. Cells, attack and buff layers are included, so an item that moved, or whose bonus was
  // lost or applied twice, is noticed.
  const getEquipmentState = () =>
    getPackView().equipment.map(({ mergeCfg, blockType, blockList, gemStones, property, buffMgr }) => ({
      row: mergeCfg.id,
      blockType,
      cells: blockList.map(({ mapPos: { x, y } }) => [x, y]),
      gems: getSortedItemRowIds(gemStones),
      attack: property!.cut.atk,
      buffs: buffMgr!.bufflist.map(({ ID, buffLayer }) => [ID, buffLayer]),
    }));
  const before = getEquipmentState();
  // One item must have both gems and the other none before the reload. Otherwise the comparison
  // below could succeed without testing any gems.
  expect(before).toMatchObject([
    { blockType: 21, gems: [] },
    { blockType: 1, gems: [4011, 4020] },
  ]);

  await reopenPage(game);
  await game.runSeconds(0.5);
  expect(getEquipmentState()).toEqual(before);
  expect(getPackView().looseItems).toEqual([]);
  // The nine cells of the backpack and the two of the grid piece make 11.
  expect(getPackView().grid.backpackCells).toHaveLength(11);
  expect(getWorld().knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(77);
  expect(getWorld().uiView!.lvText.string).toBe('4');
});

test("reopening the page doesn't heal a hero who only lives on the hit points of his armour", async () => {
  await placeItem(game, (await addSpareItems(game, 21))[0], -1, 0);
  const hero = getWorld().mainRole!;
  // Leaves exactly 10 hit points in total. The home loses its own hit points before the items do,
  // so the rest belongs to the gloves.
  hero.behit(hero.getHurt().set({ baseVal: hero.curAllHp - 10 }));
  getWorld().saveRecordVo();
  await reopenPage(game);
  // A reload that treated the home's 0 hit points as a missing value and refilled them would give
  // far more than 10.
  expect(getWorld().mainRole!.curAllHp).toBeCloseTo(10);
});

test('a wave that is repeated after a reload begins with the same hit points as before', async () => {
  const [dagger, gloves] = await addSpareItems(game, 1, 21);
  await placeItem(game, dagger, 0, 1);
  await placeItem(game, gloves, -1, 0);
  await startWave();
  const hero = getWorld().mainRole!;
  // Noted after the wave has started, because this is the value with which the repeated wave must
  // begin.
  const { curAllHp } = hero;
  hero.behit(hero.getHurt().set({ baseVal: curAllHp - 10 }));
  // Taking a card changes the battle in the middle of the wave. This must not carry the reduced
  // hit points over into the repeated wave.
  Notifier.send(ListenID.Fight_AddBuff, BuffId.SilverInterest);
  await reopenPage(game);
  expect(getWorld().mainRole!.curAllHp).toBeCloseTo(curAllHp);
});

test('reopening a battle and leaving it again is no progress that could replace the progress of another device', async () => {
  // Writes the battle and the changed bags first and then copies the whole storage into a new map.
  // Later writes therefore don't alter a snapshot that was taken earlier.
  const getSave = () => {
    getWorld().saveRecordVo();
    saveChangedBagsAndRecords();
    return new Map(storage.keys().map((key) => [key, storage.getItem(key)!]));
  };
  // During the wave, the gloves strengthen the dagger beside them.
  const [dagger, gloves] = await addSpareItems(game, 1, 21);
  await placeItem(game, dagger, 0, 1);
  await placeItem(game, gloves, 0, 0);
  await startWave();
  const before = getSave();
  await reopenPage(game);
  // The second snapshot is taken after the reload. A bonus from the gloves that was stored as part
  // of the dagger, for example, must not make the two differ.
  expect(isProgressUnchanged(before, getSave())).toBe(true);
});

test("the reopened backpack displays the injured hero's hit points", async () => {
  const hero = getWorld().mainRole!;
  // The backpack holds no equipment here, so the home's own 30 hit points are all that the label
  // can show.
  hero.behit(hero.getHurt().set({ baseVal: hero.curHp - 30 }));
  await addSpareItems(game, 1);
  getPackView().notifyItemsChanged();
  await reopenPage(game);
  expect(getPackView().hpLabel.string).toBe('30');
});

test('a reopened backpack battle displays the same damage of an item with several gems as before', async () => {
  const [dagger, ...gems] = (await addSpareItems(game, 4, 4020, 4020)) as [
    M20Prop_Equip,
    ...M20Prop_Gemstone[],
  ];
  // Attaches the gems directly, without dragging. The dagger stays in the row below the backpack,
  // which is why it is looked up in spareList after the reload.
  for (const gem of gems) dagger.setMosaic(gem);
  getPackView().notifyItemsChanged();
  // Read after the change has been announced, so that the number includes both gems. If the stored
  // damage already contained their bonus and they were applied again, the result would be higher.
  const { dam } = dagger.firstSkill!.cutVo;
  await reopenPage(game);
  const [reopenedDagger] = getPackView().spareList.arr;
  expect(reopenedDagger.firstSkill!.cutVo.dam).toBe(dam);
});

test('a reopened backpack battle displays the same attack of a shark that has swallowed equipment', async () => {
  const [shark, ...meals] = (await addSpareItems(game, 5000, 5, 145)) as M20Prop_Equip[];
  // The reaction is set on the meal and names the shark as its target, so the shark swallows both
  // items without any dragging.
  for (const meal of meals) meal.setReaction({ type: ReactionType.SWALLOW, item: shark, d: 0 });
  const { Atk } = shark.figureData;
  await reopenPage(game);
  expect(getPackView().allList[0].figureData.Atk).toBeCloseTo(Atk);
});

test('the backpack is in the middle of the screen if the page was closed after the player had moved it', async () => {
  await placeItem(game, (await addSpareItems(game, 20000))[0], 0, -2);
  const [topLeftCell] = getPackView().grid.backpackCells;
  // Dragging a cell moves the backpack, here up by the height of one cell.
  await dragItem(game, topLeftCell, { x: topLeftCell.node.x, y: topLeftCell.node.y + BlockSize });
  // Makes sure that the backpack has really left the middle before the page closes.
  expect(topLeftCell.mapPos.y).toBe(2);
  await reopenPage(game);
  const { min, max } = getPackView().grid.getBlockSize(PackState.Arranging);
  // The lower and upper edge cancel out if the backpack is centred: -220 and 220 give 0, whereas
  // the same backpack one cell higher, from -110 to 330, would give 220.
  expect(min.y + max.y).toBe(0);
});

test('an item gets the prizes of all spins of the wheel, even if the player closes the page while it turns', async () => {
  const [bow, greedyGem] = await addSpareItems(game, 5, 4000);
  await placeItem(game, bow, 0, 0);
  await dragItem(game, greedyGem, bow.node.position);
  const wheelView = UIManager.getView<M20_Fight_Turntable>('ui/ModeBackpackHero/M20_Fight_Turntable')!;
  // Two spins are left, and the page closes right after the first has been started, without a
  // frame in between.
  wheelView.drawNum = 2;
  wheelView.toDraw(null);
  const { buffList } = wheelView;
  await reopenPage(game);
  const [{ buffMgr }] = getPackView().equipment;
  // Of the ids on the list, exactly two must be buffs of the bow now, one for each spin. As both
  // spins are used up, the wheel must not open again.
  expect(buffList.filter((id) => buffMgr!.get(id))).toHaveLength(2);
  expect(UIManager.isOpenOrLoading('ui/ModeBackpackHero/M20_Fight_Turntable')).toBe(false);
});

test("the wheel doesn't appear for an item that has lost a level, because the player couldn't close it", async () => {
  const [dagger, greedyGem] = (await addSpareItems(game, 6, 4000)) as [M20Prop_Equip, M20Prop_Gemstone];
  // setMosaic attaches the gem without a drop, and the dagger loses a level before the page
  // closes.
  dagger.setMosaic(greedyGem);
  dagger.downgrading();
  await reopenPage(game);
  await game.runSeconds(0.5);
  // The gem must still be on the dagger. Otherwise the wheel might be missing simply because its
  // gem was lost.
  expect(getSortedItemRowIds((getPackView().spareList.arr[0] as M20Prop_Equip).gemStones)).toEqual([4000]);
  expect(UIManager.isOpenOrLoading('ui/ModeBackpackHero/M20_Fight_Turntable')).toBe(false);
});

test('a backpack battle that was stored by an older version without the newest fields can be continued', async () => {
  // Fills in the fields that all stored items share. Values in `more` come last and win, so the
  // gloves get 30 hit points instead of 0.
  const item = (id: number, x: number, y: number, more = {}) => ({
    id,
    pos: { x, y },
    curHp: 0,
    isUnlock: true,
    ...more,
  });
  const property = { extra: { hp: 0, atk: 5 } };
  const extraProperty = { armor: 0, armorRate: 0, heal: 0, healRate: 0, sliverCoin: 0 };
  // The two ids differ on purpose: the restored gem is expected to have row 4020, the mergeID, and
  // not row 4016.
  const gem = {
    id: 4016,
    mergeID: 4020,
    MagicallyChangeID: 0,
    GreedyGemstoneNum: 0,
    SacrificeNum: 5,
    eggOpenNum: 0,
  };
  const equipmentFields = { gemStones: [], buffList: [], skillList: [], property, extraProperty };
  // Creates 3 × 3 cells with x from -110 to 110 and y from 0 to 220. Their centre is (0, 110),
  // which matches OffsetBolck.
  const groundCells = [-1, 0, 1].flatMap((x) => [0, 1, 2].map((y) => ({ pos: { x: 110 * x, y: 110 * y } })));
  const stored = {
    dailyData: { curday: 1 },
    expireData: { time: 0 },
    FightID: 17,
    Buff: [64, 3081],
    // The stored positions are relative to the centre of the backpack. In this battle, that is one cell above the
    // centre of the ground, which is the area where the backpack can be extended.
    EquipList: [
      item(1, 110, 110, { ...equipmentFields, blockType: 1, gemStones: [gem] }),
      item(21, -55, -110, { ...equipmentFields, blockType: 21, curHp: 30 }),
    ],
    SpareList: [item(4002, 0, -500, { gemData: { ...gem, id: 4002, mergeID: 4002 } })],
    StoreList: [],
    Block2: groundCells,
    OffsetBolck: { x: 0, y: 110 },
    level: 2,
    batch: 3,
    knapsackList: [{ type: 1, id: CurrencyConfigDefine.silver, num: 42 }],
    role: { roleId: 3002, lv: 1, curHp: 80, _level: 2, _levelExp: 1, _nextLevelExp: 20 },
    passParam: { Lv: 2 },
    passType: 1,
    blockLimtID: 1,
  };
  // The battle from beforeEach has to be left first, so that it doesn't interfere with the record
  // written next.
  await leaveBattle(game);
  RecordVo.SaveData('MBackpackHero', JSON.stringify(stored));
  await startBattle(game);
  await game.runSeconds(0.5);
  const [dagger, gloves] = getPackView().equipment;
  // The offset (0, 110) is added to the stored positions. The dagger at (110, 110) gets to (110,
  // 220), which is cell (1, 2). The gloves at (-55, -110) get to (-55, 0), the middle between the
  // cells (-1, 0) and (0, 0) that they cover.
  expect([dagger, gloves].map(({ blockList }) => blockList.map(({ mapPos: { x, y } }) => [x, y]))).toEqual([
    [[1, 2]],
    [
      [-1, 0],
      [0, 0],
    ],
  ]);
  expect([
    getSortedItemRowIds(dagger.gemStones),
    gloves.curHp,
    getSortedItemRowIds(getPackView().spareList.arr),
  ]).toEqual([[4020], 30, [4002]]);
  expect([
    getWorld().batchNum,
    getWorld().level,
    getWorld().knapsackMgr.has(CurrencyConfigDefine.silver),
  ]).toEqual([3, 2, 42]);
  // The record lists the buff without a number of layers, so it counts as one layer.
  expect(getWorld().mainRole!.buffMgr!.get(3081)?.buffLayer).toBe(1);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(1);
  // Starting the wave raises the number from 3 to 4. The record had no BuffLayer, so a filled list
  // shows that the continued battle maintains this field from now on.
  expect([getWorld().batchNum, getWorld().rVo.BuffLayer.length > 0]).toEqual([4, true]);
});

test('an item that has lost a level keeps its gems when the backpack battle is reopened', async () => {
  const [gloves, ...gems] = await addSpareItems(game, 22, 4021, 4021);
  await placeItem(game, gloves, -1, 0);
  for (const gem of gems) await dragItem(game, gem, gloves.node.position);
  // Both gems are inserted at the higher level, and the level is lowered afterwards. The reload
  // must accept this combination although it arose in that order.
  gloves.downgrading();
  await game.runSeconds(0.5);
  await reopenPage(game);
  await game.runSeconds(0.5);
  const [{ mergeCfg, gemStones }] = getPackView().equipment;
  expect([mergeCfg.lv, getSortedItemRowIds(gemStones)]).toEqual([1, [4021, 4021]]);
});

test('a destiny gem upgrades an item by two levels, even if the player closes the page between them', async () => {
  const [dagger, destinyGem] = await addSpareItems(game, 1, DESTINY_GEM_ID);
  await placeItem(game, dagger, 0, 0);
  await dragItem(game, destinyGem, dagger.node.position);
  // Long enough for the first of the two upgrades, but not for the second. The level that is noted
  // next must therefore be 2.
  await game.runSeconds(0.4);
  const { lv } = dagger.mergeCfg;
  await reopenPage(game);
  // Row 1 became level 2 before the reload, and the missing step is made up for, which leads to
  // row 3. The gem is used up, so no other id remains.
  expect([lv, getAllItemIds()]).toEqual([2, [3]]);
});

test('a reopened backpack battle has the same offers as before', async () => {
  // The promise isn't awaited, because the frames that the new offers may need are run by the next
  // line.
  void getPackView().offers.resetSpareProp('Reset');
  await game.runSeconds(0.1);
  const offered = getAllItemIds();
  await reopenPage(game);
  expect(getAllItemIds()).toEqual(offered);
});

test('starting a challenge asks whether to continue the stored backpack battle, and continues it if the player agrees', async () => {
  const [challengeView, continueView] = ['M20_ChallengeCoinView', 'M20_Pop_CoutinueFight'].map(
    (view) => `ui/ModeBackpackHero/${view}`,
  );
  // The id identifies the stored battle. Finding it again at the end proves that no new battle was
  // started in its place.
  const { FightID } = getWorld().rVo;
  getWorld().saveRecordVo();
  await game.runSeconds(0.5);
  // Returns to the main screen without Fight_ClickBackHome, so the battle remains stored and can
  // be continued.
  Notifier.send(ListenID.Fight_BackToMain);
  UIManager.OpenInQueue(challengeView);
  await game.runSeconds(1);
  UIManager.getView<M20_ChallengeCoinView>(challengeView)!.onClickOpenGame();
  await game.runSeconds(1);
  UIManager.getView<M20_Pop_CoutinueFight>(continueView)!.onClickCoutinueFight();
  await game.runSeconds(2);
  expect([
    getWorld().getFightID(),
    UIManager.isOpenOrLoading(challengeView),
    UIManager.isOpenOrLoading(continueView),
  ]).toEqual([FightID, false, false]);
});

test('a stored backpack battle is only lost when the player has paid for the one that replaces it', async () => {
  const [challengeView, continueView] = ['M20_ChallengeCoinView', 'M20_Pop_CoutinueFight'].map(
    (view) => `ui/ModeBackpackHero/${view}`,
  );
  // Confirms every such question at once, as no player is there to answer it.
  vi.spyOn(AlertManager, 'showSelectAlert').mockImplementation(({ confirm }) => confirm?.());
  getWorld().saveRecordVo();
  await game.runSeconds(0.5);
  Notifier.send(ListenID.Fight_BackToMain);
  UIManager.OpenInQueue(challengeView);
  await game.runSeconds(1);
  // Tries to start a challenge with the given energy and gives up the stored battle when asked. It
  // needs the challenge view to be open, which is still the case after a failed attempt.
  const replaceStoredBattle = async (energy: number) => {
    Manager.vo.knapsackVo.setVal(CurrencyConfigDefine.Energy, energy);
    UIManager.getView<M20_ChallengeCoinView>(challengeView)!.onClickOpenGame();
    await game.runSeconds(1);
    UIManager.getView<M20_Pop_CoutinueFight>(continueView)!.onClickGiveUp();
    await game.runSeconds(2);
  };
  await replaceStoredBattle(0);
  // Without energy the payment fails, so the old battle is still stored and no new one is running.
  expect([hasSavedRun(), Game.mgr]).toEqual([true, null]);
  await replaceStoredBattle(30);
  expect(getWorld().passType).toBe(PassType.ChallengeCoin);
});

test('a challenge that the player has paid for can still be played if the page was closed while it was loading', async () => {
  await leaveBattle(game);
  // The callback stands for a successful payment. The call isn't awaited, because the page has to
  // close while the battle is still loading.
  void startOrContinueRun(() => true, { Lv: CHALLENGE_LEVEL_ID, PassType: PassType.ChallengeCoin });
  // Advances one frame at a time in order to stop at the first moment at which the run is stored.
  while (!hasSavedRun()) await game.runFrame();
  await reopenPage(game);
  expect([getWorld().passType, getWorld().level]).toEqual([PassType.ChallengeCoin, CHALLENGE_LEVEL_ID]);
  expect(getPackView().grid.backpackCells).toHaveLength(9);
});

test('when a backpack battle ends, its reward is saved and its data is deleted immediately, in case the player closes the page', async () => {
  const stored = (name: string) => game.storedEntries.get(`dragon.MOKW-Record-${name}`);
  const getStoredFragments = () => game.storedEntries.get('dragon.bph_fragmentspack');
  // Hiding the page makes the game write its data, which gives the values below a defined starting
  // point.
  system.emit('hide');
  system.emit('show');
  getWorld().bronMonsterMgr!.resume(1, 9);
  const progress = stored('MBack');
  const fragments = getStoredFragments();
  // The record must exist before the win. Otherwise its absence afterwards would say nothing.
  expect(stored('MBackpackHero')).toBeDefined();
  Notifier.send(ListenID.Fight_Win);
  // Just one frame passes after the win, so saving that waits for a delay or for the result view
  // would be too late.
  await game.runFrame();
  expect(stored('MBackpackHero')).toBeUndefined();
  expect(stored('MBack')).not.toBe(progress);
  expect(getStoredFragments()).not.toBe(fragments);
});
