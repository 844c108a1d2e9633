/*
 * Checks that a backpack battle survives closing and reopening the page, and that its data
 * disappears once it has ended. The tests share one stage, and each one begins with an open
 * backpack and ends its run. Most of them bring the battle into a certain state, note what the
 * player has, reopen the page and compare. The notes are plain values such as row IDs, because the
 * views and items are different objects afterwards. Other tests write a stored battle by hand,
 * damage it or go through the lobby.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { system, touches } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { M20Prop_Equip } from '#game/module/ModeBackpackHero/game/items/M20Prop_Equip';
import type { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import type { M20_ChallengeCoinView } from '#game/module/ModeBackpackHero/runs/M20_ChallengeCoinView';
import type { M20_Pop_CoutinueFight } from '#game/module/ModeBackpackHero/runs/M20_Pop_CoutinueFight';
import { RecordVo } from '#game/vo/RecordVo';
import {
  drag,
  dragAndHold,
  endRun,
  getPackView,
  getRowIds,
  giveItems,
  openPack,
  openRun,
  packStage,
  placeItem,
  reopenPage,
  run,
} from './packStage';

const DESTINY_GEM_ID = 4002;

let stage: Stage;
beforeAll(async () => {
  stage = await packStage();
});
beforeEach(() => openPack(stage));
afterEach(() => endRun(stage));

/** Returns the IDs of all items that the player has, inside and outside of the backpack. */
const getAllItemIds = (): number[] => getRowIds(getPackView().allList);

/** Situations in which an action is still in progress. Each function creates one of these situations. */
const unfinishedSituations: Record<string, () => Promise<void>> = {
  'the player is dragging an item': async () => {
    // The dagger is first put into the backpack and then picked up again. While it hangs on the
    // finger it lies in no cell, but it still has to be part of the saved data.
    const [dagger, axe] = await giveItems(stage, 1, 141);
    await placeItem(stage, dagger, 0, 0);
    await placeItem(stage, axe, -1, -1);
    await dragAndHold(stage, dagger, { x: 60, y: -300 });
  },
  'the pack is being extended': async () => {
    // Both pieces are in place, but the extension isn't confirmed with `SetBlockEnd`, so the pack
    // is still in the middle of being extended.
    const [pair, single] = await giveItems(stage, 20001, 20000);
    await placeItem(stage, pair, 0, 2);
    await placeItem(stage, single, -1, 2);
  },
  "a merge is waiting for the player's choice": async () => {
    // Two items of the same row on the same cell merge. Row 3 has several variants as successors,
    // so the merge stops until the player has chosen one. Until then, both original items must be
    // kept.
    const [first, second] = await giveItems(stage, 3, 3);
    await placeItem(stage, first, 0, 0);
    await placeItem(stage, second, 0, 0);
  },
  'a gem is taking effect': async () => {
    const [gem, dagger] = await giveItems(stage, DESTINY_GEM_ID, 1);
    await placeItem(stage, dagger, 0, 0);
    const end = await dragAndHold(stage, gem, dagger.node.position);
    touches.end(0, end.x, end.y);
    // Five frames are enough for the drop to be handled, but the effect of the gem is still
    // running.
    await stage.frames(5);
  },
};

for (const [situation, createSituation] of Object.entries(unfinishedSituations)) {
  test(`a backpack battle keeps all items if the player closes the page while ${situation}`, async () => {
    await createSituation();
    const { EquipList, SpareList, StoreList } = getPackView().saveData!;
    const before = [...EquipList, ...SpareList, ...StoreList].map(({ id }) => id).sort((a, b) => a - b);
    // Each situation uses exactly two items. Without this check, an item that is already absent
    // from the saved data would go unnoticed, because it would be missing on both sides of the
    // comparison.
    expect(before).toHaveLength(2);
    await reopenPage(stage);
    expect(getAllItemIds()).toEqual(before);
  });
}

test("damaged parts of a stored backpack battle don't affect the rest of it", async () => {
  const [dagger, axe] = await giveItems(stage, 1, 141);
  await placeItem(stage, dagger, 0, 0);
  await placeItem(stage, axe, -1, -1);
  const before = getAllItemIds();
  // Puts `null` in front of the equipment, an empty object in front of the cells, and replaces the
  // health of the home, so `"curHp":80` becomes `"curHp":null`. The result is still valid JSON, so
  // only the single parts are damaged. `replace` leaves a text without these fields unchanged.
  const spoil = (stored: string) =>
    stored
      .replace('"EquipList":[', '"EquipList":[null,')
      .replace('"Block2":[', '"Block2":[{},')
      .replace(/("role":{.*?"curHp":)[\d.]+/, '$1null');
  await reopenPage(stage, spoil);
  expect(getAllItemIds()).toEqual(before);
  // The stored health is unusable, so the home needs another value. With 0 or `null` it would be
  // dead right after the page was reopened.
  expect(run().mainRole!.curHp).toBeGreaterThan(0);
});

/**
 * Offers that are still open when the player closes the page. Each entry contains the offer's view and a function that
 * opens it. The optional second function is called after the page was reopened, if the offer doesn't reappear by
 * itself.
 */
const openOffers: Record<
  string,
  [viewName: string, openOffer: () => Promise<void>, reopenOffer?: () => Promise<void>]
> = {
  'an egg': [
    'M20_Fight_GeGeJi',
    async () => {
      const [hen] = (await giveItems(stage, 4012)) as M20Prop_Gemstone[];
      await placeItem(stage, hen, 0, 0);
      // The gem has to be executed before the tap, so that there is an egg to open.
      hen.excute();
      await stage.tap(hen.node);
    },
  ],
  'a turn of the wheel': [
    'M20_Fight_Turntable',
    async () => {
      const [bow, greed] = await giveItems(stage, 5, 4000);
      await placeItem(stage, bow, 0, 0);
      await drag(stage, greed, bow.node.position);
    },
  ],
  'a card': ['M20_FightBuffView', startWave, startWave],
};

async function startWave(): Promise<void> {
  // This function runs before and after the page is reopened. The second time the item is already
  // in the backpack, and another one would change the battle.
  if (!getPackView().equipment.length) await placeItem(stage, (await giveItems(stage, 1))[0], 0, 0);
  getPackView().onBtn(null, 'StartGame');
  await stage.seconds(1);
  // A level is only gained if no card is due yet. After reopening, a card that is still due has to
  // come from the stored battle, and sending the event again would hide its loss.
  if (run().rVo.cardsDue === 0) Notifier.send(ListenID.Fight_LevelUp, 2);
}

for (const [offer, [viewName, openOffer, reopenOffer]] of Object.entries(openOffers)) {
  test(`a backpack battle offers ${offer} again if the player closed the page before taking it`, async () => {
    const view = `ui/ModeBackpackHero/${viewName}`;
    await openOffer();
    await stage.seconds(0.3);
    expect(UIManager.isOpenOrLoading(view)).toBe(true);
    await reopenPage(stage);
    await reopenOffer?.();
    expect(UIManager.isOpenOrLoading(view)).toBe(true);
  });
}

test('a reopened backpack battle has the same items, gems, silver and home as before', async () => {
  const [bow, gloves, power, coins, piece] = (await giveItems(stage, 84, 21, 4020, 4011, 20001)) as [
    M20Prop_Equip,
    M20Prop_Equip,
    M20Prop_Gemstone,
    M20Prop_Gemstone,
    M20Prop_Equip,
  ];
  await placeItem(stage, piece, -1, 2);
  // Confirms the extension. Only then do the cells of the piece belong to the backpack, so that
  // items can be placed with the shifted coordinates below.
  getPackView().onBtn(null, 'SetBlockEnd');
  await stage.seconds(0.5);
  // The extended backpack is displayed half a cell lower than the coordinates of its cells.
  await placeItem(stage, bow, 1, -0.5);
  await placeItem(stage, gloves, -1, -1.5);
  await drag(stage, power, bow.node.position);
  await drag(stage, coins, bow.node.position);
  gloves.cloneBy(bow);
  bow.setMin();
  run().mainRole!.restore({ ...run().mainRole!.saveData, _level: 4, _levelExp: 1000 });
  run().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 77);
  await stage.seconds(0.5);
  // Reduces each item to plain values, so that the items from before and after can be compared
  // although they are different objects.
  const seen = () =>
    getPackView().equipment.map(({ mergeCfg, blockType, blockList, gemStones, property, buffMgr }) => ({
      row: mergeCfg.id,
      blockType,
      cells: blockList.map(({ mapPos: { x, y } }) => [x, y]),
      gems: getRowIds(gemStones),
      attack: property!.cut.atk,
      buffs: buffMgr!.bufflist.map(({ ID, buffLayer }) => [ID, buffLayer]),
    }));
  const before = seen();
  // Makes sure that both gems really are in the bow. If a drag had missed, the comparison after
  // reopening could succeed without testing any gems.
  expect(before).toMatchObject([
    { blockType: 21, gems: [] },
    { blockType: 1, gems: [4011, 4020] },
  ]);

  await reopenPage(stage);
  await stage.seconds(0.5);
  expect(seen()).toEqual(before);
  // The nine initial cells and the two of the added piece.
  expect(getPackView().grid.cells).toHaveLength(11);
  expect(run().knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(77);
  expect(run().uiView!.lvText.string).toBe('4');
});

test('a backpack battle that was stored by an older version without the newest fields can be continued', async () => {
  // `more` is spread last, so an entry can replace the defaults, as the gloves do with their
  // health of 30.
  const item = (id: number, x: number, y: number, more = {}) => ({
    id,
    pos: { x, y },
    curHp: 0,
    isUnlock: true,
    ...more,
  });
  const property = { extra: { hp: 0, atk: 5 } };
  const extraProperty = { armor: 0, armorRate: 0, heal: 0, healRate: 0, sliverCoin: 0 };
  const gem = {
    id: 4016,
    mergeID: 4020,
    MagicallyChangeID: 0,
    GreedyGemstoneNum: 0,
    SacrificeNum: 5,
    eggOpenNum: 0,
  };
  const gear = { gemStones: [], buffList: [], skillList: [], property, extraProperty };
  // The nine cells of a pack with three columns and three rows, 110 units apart.
  const places = [-1, 0, 1].flatMap((x) => [0, 1, 2].map((y) => ({ pos: { x: 110 * x, y: 110 * y } })));
  const stored = {
    dailyData: { curday: 1 },
    expireData: { time: 0 },
    FightID: 17,
    Buff: [64, 3081],
    // The stored positions are relative to the centre of the backpack, which is one cell above the centre of the
    // ground.
    EquipList: [
      item(1, 110, 110, { ...gear, blockType: 1, gemStones: [gem] }),
      item(21, -55, -110, { ...gear, blockType: 21, curHp: 30 }),
    ],
    SpareList: [item(4002, 0, -500, { gemData: { ...gem, id: 4002, mergeID: 4002 } })],
    StoreList: [],
    Block2: places,
    OffsetBolck: { x: 0, y: 110 },
    level: 2,
    batch: 3,
    knapsackList: [{ type: 1, id: CurrencyConfigDefine.silver, num: 42 }],
    role: { roleId: 3002, lv: 1, curHp: 80, _level: 2, _levelExp: 1, _nextLevelExp: 20 },
    passParam: { Lv: 2 },
    passType: 1,
    blockLimtID: 1,
  };
  // The current battle has to end before the record is written, and the record has to be there
  // before the next run opens, because that run is supposed to continue it.
  await endRun(stage);
  RecordVo.SaveData('MBackpackHero', JSON.stringify(stored));
  await openRun(stage);
  await stage.seconds(0.5);
  const [dagger, gloves] = getPackView().equipment;
  // A stored position plus `OffsetBolck` gives the place on the ground. For the dagger that's
  // (110, 110 + 110), divided by 110 the cell (1, 2). The gloves end up at (-55, 0), halfway
  // between their two cells (-1, 0) and (0, 0).
  expect([dagger, gloves].map(({ blockList }) => blockList.map(({ mapPos: { x, y } }) => [x, y]))).toEqual([
    [[1, 2]],
    [
      [-1, 0],
      [0, 0],
    ],
  ]);
  expect([getRowIds(dagger.gemStones), gloves.curHp, getRowIds(getPackView().spareList.arr)]).toEqual([
    [4020],
    30,
    [4002],
  ]);
  expect([run().batchNum, run().level, run().knapsackMgr.has(CurrencyConfigDefine.silver)]).toEqual([
    3, 2, 42,
  ]);
  expect(run().mainRole!.buffMgr!.get(3081)?.buffLayer).toBe(1);
  getPackView().onBtn(null, 'StartGame');
  await stage.seconds(1);
  // The stored record has no `BuffLayer`. Starting the next wave, which raises the number from 3
  // to 4, must fill it in.
  expect([run().batchNum, run().rVo.BuffLayer.length > 0]).toEqual([4, true]);
});

test('an item that has lost a level keeps its gems when the backpack battle is reopened', async () => {
  const [gloves, ...gems] = await giveItems(stage, 22, 4021, 4021);
  await placeItem(stage, gloves, -1, 0);
  for (const gem of gems) await drag(stage, gem, gloves.node.position);
  // The gems have to be inserted first, so that the item enters level 1 with the two gems it
  // received at level 2.
  gloves.downgrading();
  await stage.seconds(0.5);
  await reopenPage(stage);
  await stage.seconds(0.5);
  const [{ mergeCfg, gemStones }] = getPackView().equipment;
  expect([mergeCfg.lv, getRowIds(gemStones)]).toEqual([1, [4021, 4021]]);
});

test('a reopened backpack battle has the same offers as before', async () => {
  // The promise isn't awaited on purpose: the page closes shortly after the new offers have
  // appeared. Equal IDs afterwards show that the offers were stored and not drawn again.
  void getPackView().offers.resetSpareProp('Reset');
  await stage.seconds(0.1);
  const offered = getAllItemIds();
  await reopenPage(stage);
  expect(getAllItemIds()).toEqual(offered);
});

test('starting a challenge asks whether to continue the stored backpack battle, and continues it if the player agrees', async () => {
  const [screen, question] = ['M20_ChallengeCoinView', 'M20_Pop_CoutinueFight'].map(
    (view) => `ui/ModeBackpackHero/${view}`,
  );
  // Noted before the battle is left, because `run()` refers to the continued battle at the end of
  // the test. The same ID there proves that no new battle was started.
  const { FightID } = run().rVo;
  // The battle has to be stored before the player goes back to the lobby, otherwise there would be
  // nothing to ask about.
  run().saveRecordVo();
  await stage.seconds(0.5);
  Notifier.send(ListenID.Fight_BackToMain);
  UIManager.OpenInQueue(screen);
  await stage.seconds(1);
  UIManager.getView<M20_ChallengeCoinView>(screen)!.onClickOpenGame();
  await stage.seconds(1);
  UIManager.getView<M20_Pop_CoutinueFight>(question)!.onClickCoutinueFight();
  await stage.seconds(2);
  expect([
    run().getFightID(),
    UIManager.isOpenOrLoading(screen),
    UIManager.isOpenOrLoading(question),
  ]).toEqual([FightID, false, false]);
});

test('when a backpack battle ends, its reward is saved and its data is deleted immediately, in case the player closes the page', async () => {
  const stored = (name: string) => stage.store.get(`dragon.MOKW-Record-${name}`);
  // Hiding the page makes the battle save its data. The record must exist before the win, or its
  // absence afterwards would prove nothing, which is why this is also checked below.
  system.emit('hide');
  system.emit('show');
  run().bronMonsterMgr!.resume(1, 9);
  const progress = stored('MBack');
  expect(stored('MBackpackHero')).toBeDefined();
  Notifier.send(ListenID.Fight_Win);
  // One frame only: the reward and the deletion must not wait for an animation or for a click on
  // the result.
  await stage.frame();
  expect(stored('MBackpackHero')).toBeUndefined();
  expect(stored('MBack')).not.toBe(progress);
});
