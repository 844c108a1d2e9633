import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Label, type Point, Vec2 } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { VideoButton } from '#game/component/UI/rewardButtons';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { BuffId } from '#game/config/ids';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { equipWeapon, PassType } from '#game/module/ModeBackpackHero/game/definitions';
import { canPlaceAllShapes } from '#game/module/ModeBackpackHero/game/placements';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import {
  addSpareItems,
  createGameForBackpackBattles,
  getPackView,
  getSortedItemRowIds,
  getWorld,
  leaveBattle,
  placeItem,
  startBattleWithoutItems,
} from './backpackFixtures';

const OFFER_ROLL_COUNT = 300;
const SWORD_ID = 1013;
const RING_ID = 1016;
type Row = Readonly<EquipMergeLvRow>;

let game: HeadlessGame;
beforeAll(async () => {
  game = await createGameForBackpackBattles();
});
beforeEach(() => startBattleWithoutItems(game));
afterEach(() => leaveBattle(game));

const rollOffersRepeatedly = (
  ...rollArguments: Parameters<ReturnType<typeof getWorld>['mode']['fightPropWidth']>
): Row[][] =>
  Array.from({ length: OFFER_ROLL_COUNT }, () => getWorld().mode.fightPropWidth(...rollArguments));

const addsGridCells = ({ id }: Row): boolean => id >= 20000;

test('a player without a weapon is always offered one', async () => {
  const [gloves] = await addSpareItems(game, 21);
  await placeItem(game, gloves, -1, 0);
  expect(
    rollOffersRepeatedly().every((offers) => offers.some(({ equipId }) => equipWeapon.includes(equipId))),
  ).toBe(true);
});

test("the guaranteed weapon fits into the backpack and doesn't require an ad", () => {
  const { userEquipPack } = getWorld().mode;
  const fitted = userEquipPack.equipmentInUse;
  const isUsableWeapon = ({ equipId, lv }: Row) =>
    equipWeapon.includes(equipId) && equipId !== SWORD_ID && lv < 3;
  for (const equippedItem of fitted) equippedItem.isFitOut = false;
  userEquipPack.addEquipment(SWORD_ID, true);
  // The sword isn't a usable offer, because it needs four cells in a column.
  for (const wave of [0, 5]) {
    getWorld().bronMonsterMgr!.batchNum = wave;
    expect(rollOffersRepeatedly().every((offers) => offers.some(isUsableWeapon))).toBe(true);
  }
  userEquipPack.del(SWORD_ID);
  for (const equippedItem of fitted) equippedItem.isFitOut = true;
});

test('grid pieces, which extend the backpack, are only offered and sold while they fit', async () => {
  const { grid, GridNode, AllButton } = getPackView();
  const isFree = ({ x, y }: Point) => x === -2 && (y === 3 || y === -3);
  for (const { mapPos, hasBlock } of grid.groundCells)
    if (!hasBlock && !isFree(mapPos)) grid.addBackpackCell(mapPos);
  getPackView().resetBtn();
  const adRefreshLabel = AllButton[0].getComByChild(Label, 'Label')!;
  const drawn = [...rollOffersRepeatedly(), ...rollOffersRepeatedly(true)].flat().filter(addsGridCells);
  expect([new Set(drawn.map(({ id }) => id)), adRefreshLabel.string]).toEqual([
    new Set([20000]),
    '必出2或3级装备',
  ]);

  for (const isSold of [true, false]) {
    getPackView().onBtn(null, 'getADGrid');
    await game.runSeconds(0.5);
    expect([getSortedItemRowIds(getPackView().spareList.arr).at(-1), GridNode.active]).toEqual([
      20000,
      isSold,
    ]);
  }
});

test("the search for space for several grid pieces is quick even if they don't fit", () => {
  const { groundCells } = getPackView().grid;
  expect(canPlaceAllShapes(Array(13).fill(1), groundCells.slice(0, 12))).toBe(false);
  // As on a chessboard, each of these nine grid pieces covers one black and one white cell. Only eight of the 18 cells
  // are black, so the pieces don't fit.
  const unevenCells = groundCells.filter(
    ({ mapPos: { x, y } }) => y >= -2 && y <= 1 && !(x === 1 && y % 2 === 0),
  );
  expect(canPlaceAllShapes([21, 21, 21, 21, 21, 22, 22, 22, 22], unevenCells)).toBe(false);
  // The backpack can't have more than nine rows. These 13 grid pieces are three cells wide, so each row only has space
  // for one of them.
  const largestGround = Array.from({ length: 45 }, (_, i) => ({
    mapPos: new Vec2(i % 5, Math.floor(i / 5)),
  }));
  expect(canPlaceAllShapes(Array(13).fill(31), largestGround)).toBe(false);
}, 5000);

test.each([
  ['', () => {}],
  [
    ', even if only grid pieces were picked at first',
    (candidate: { w: number }, row: Row) => {
      if (!addsGridCells(row)) candidate.w = 0;
    },
  ],
])('a rewarded ad brings four items, including a better one and a grid piece%s', (_, adjustWeight) => {
  for (const offers of rollOffersRepeatedly(true, false, adjustWeight)) {
    expect(offers).toHaveLength(4);
    expect(offers.some(({ lv }) => lv >= 2)).toBe(true);
    expect(offers.some(({ id }) => id > 20000)).toBe(true);
  }
});

test("grid pieces, better items and gems are offered in every chapter, but no grid pieces when the backpack can't be extended", async () => {
  await leaveBattle(game);
  await startBattleWithoutItems(game, { Lv: 30 });
  const offered = rollOffersRepeatedly().flat();
  const getShare = (condition: (row: Row) => boolean) => offered.filter(condition).length / offered.length;
  expect(getShare(addsGridCells)).toBeGreaterThan(0.1);
  expect(getShare(({ lv, id }) => lv === 2 && id < 4000)).toBeGreaterThan(0.05);
  expect(getShare(({ id }) => id >= 4000 && id < 5000)).toBeGreaterThan(0.05);
  expect(rollOffersRepeatedly(false, true).flat().some(addsGridCells)).toBe(false);
});

test("a gem that is limited to one per backpack battle isn't offered again after the player took it", async () => {
  const isOffered = () =>
    rollOffersRepeatedly(true)
      .flat()
      .some(({ id }) => id === 4012);
  const [hen] = await addSpareItems(game, 4012);
  expect(isOffered()).toBe(false);
  hen.unuse();
  getWorld().gemGetNum(4012, 1);
  expect(isOffered()).toBe(false);
});

test('gems that are offered separately also get the additional weights for all other levels', () => {
  const { switchVo } = Manager.vo;
  const { gemAppearSwitch, gemAppearWeight } = switchVo;
  Object.assign(switchVo, { gemAppearSwitch: 0, gemAppearWeight: [[999, -1, 99, 0, 1e9]] });
  const gems = rollOffersRepeatedly()
    .flat()
    .flatMap(({ equipId }) => Cfg.RoleUnlock.filter({ id: equipId, type: RoleType.Gem }));
  Object.assign(switchVo, { gemAppearSwitch, gemAppearWeight });
  expect(new Set(gems.map(({ rarity }) => rarity))).toEqual(new Set([4]));
});

test('the first refresh is free, later ones cost silver, and without silver the offers stay the same', async () => {
  const { knapsackMgr } = getWorld();
  knapsackMgr.addGoods(CurrencyConfigDefine.silver, 20);
  const refresh = async () => {
    getPackView().onBtn(null, 'Reset');
    await game.runSeconds(0.5);
    return knapsackMgr.has(CurrencyConfigDefine.silver);
  };
  expect(await refresh()).toBe(20);
  expect(await refresh()).toBe(5);
  const offered = getSortedItemRowIds(getPackView().spareList.arr);
  expect(await refresh()).toBe(5);
  expect(getSortedItemRowIds(getPackView().spareList.arr)).toEqual(offered);
  expect(UIManager.isOpenOrLoading('ui/ModeBackpackHero/M20_Pop_GetSilverCoin')).toBe(true);
});

test('a quick second tap on the refresh button neither costs silver nor picks up a new item', async () => {
  getWorld().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 200);
  const pickUp = vi.spyOn(getPackView().itemDrag, 'pickUp');
  for (let pair = 0; pair < 6; pair++) {
    for (let tap = 0; tap < 2; tap++) {
      await game.tap(getPackView().AllButton[2]);
      await game.runFrames(2);
    }
    await game.runSeconds(0.5);
  }
  expect(getWorld().knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(200 - 5 * 15);
  expect(pickUp).not.toHaveBeenCalled();
});

test('a new refresh replaces one that is still loading', async () => {
  for (let i = 0; i < 3; i++) void getPackView().offers.resetSpareProp('Reset');
  await game.runSeconds(0.5);
  expect(getPackView().spareList.size).toBe(3);
});

test('offers that finish loading after the player has left cause no error', async () => {
  const { offers } = getPackView();
  const onError = vi.fn();
  offers.resetSpareProp('Reset').catch(onError);
  offers.addGridPieceToOffers().catch(onError);
  await leaveBattle(game);
  expect(onError).not.toHaveBeenCalled();
});

test('the coin challenge never offers items or cards that only pay off later', async () => {
  await leaveBattle(game);
  await startBattleWithoutItems(game, { Lv: 9999, PassType: PassType.ChallengeCoin });
  const items = rollOffersRepeatedly().flat();
  expect(items.some(({ equipId }) => [10000, 4001, 4011, 4012].includes(equipId))).toBe(false);
  // These cards only pay off later. The first card pays interest on silver, and the second one upgrades items after
  // waves.
  const cards = Array.from({ length: OFFER_ROLL_COUNT }, () => getWorld().mode.fightBuffWidth()).flat();
  expect(cards.some(({ id }) => [3081, 5000].includes(id))).toBe(false);
});

test('cards for the backpack are not offered in the last wave, nor an upgrade if no item can be upgraded', async () => {
  const rollCards = () => {
    const rolls = Array.from({ length: OFFER_ROLL_COUNT }, () => getWorld().mode.fightBuffWidth());
    const offeredIds = new Set(rolls.flat().map(({ id }) => id));
    return [BuffId.SilverInterest, BuffId.ImmediateLevelUp].map((id) => offeredIds.has(id));
  };
  const { bronMonsterMgr } = getWorld();
  const [dagger] = await addSpareItems(game, 3);
  await placeItem(game, dagger, 0, 0);
  const before = rollCards();
  bronMonsterMgr!.batchNum = bronMonsterMgr!.allBatch;
  const inLastWave = rollCards();
  dagger.upgrade(Cfg.EquipMergeLv.get(4));
  expect([before, inLastWave, rollCards()]).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ]);
});

test('an advanced item offers its next abilities for an ad, even the ring, which only heals in this mode', async () => {
  const { userEquipPack } = getWorld().mode;
  userEquipPack.addEquipment(RING_ID, true);
  const [ring] = await addSpareItems(game, 325);
  await placeItem(game, ring, 0, 0);
  const cards = Array.from({ length: OFFER_ROLL_COUNT }, () => getWorld().mode.fightBuffWidth()).flat();
  const adCards = cards.filter(({ isAd }) => isAd === 1);
  expect(adCards.length).toBeGreaterThan(0);
  for (const { id } of adCards) expect(Cfg.Buff.get(id)!.name).toContain('戒指');
  userEquipPack.del(RING_ID);
});

test('a level-up only offers cards that the player can use', () => {
  const { equipmentInUse: equipment } = getWorld().mode.userEquipPack;
  for (const equippedItem of equipment) equippedItem.lv = 5;
  const fitted = equipment.map(({ id }) => Number(id));
  const cards = Array.from({ length: OFFER_ROLL_COUNT }, () => getWorld().mode.fightBuffWidth());
  for (const drawn of cards) expect(new Set(drawn.map(({ id }) => id)).size).toBe(3);
  const equipmentCards = cards.flat().filter(({ id }) => id >= 10000 && id < 14000);
  expect(equipmentCards.length).toBeGreaterThan(0);
  for (const { id } of equipmentCards) expect(fitted).toContain(1000 + Math.floor((id - 10000) / 200));
  // Gloves don't attack in this mode, so there are fewer cards for them.
  const gloveCardIds = new Set(equipmentCards.map(({ id }) => id).filter((id) => id < 10400 && id >= 10200));
  expect([...gloveCardIds].sort()).toEqual([10200, 10202, 10203]);
});

test('a card is not offered again once the hero has as many of it as possible', () => {
  const rollCardIds = () =>
    Array.from({ length: OFFER_ROLL_COUNT }, () => getWorld().mode.fightBuffWidth()).flatMap((cards) =>
      cards.map(({ id }) => id),
    );
  const [takenId] = rollCardIds();
  const { mainRole } = getWorld();
  while (!mainRole!.buffMgr!.get(takenId)?.isMaxLayer) mainRole!.addBuff(takenId);
  expect(rollCardIds()).not.toContain(takenId);
});

test('cards that the equipment only unlocks at a higher level are not free', () => {
  const { equipmentInUse } = getWorld().mode.userEquipPack;
  for (const item of equipmentInUse) item.lv = 1;
  const levels = equipmentInUse.flatMap(({ id }) => Cfg.EquipLv.filter({ equipId: Number(id) }));
  const lockedCardIds = levels.filter(({ lv }) => lv > 1).map(({ unlockBuff }) => unlockBuff);
  const cards = Array.from({ length: OFFER_ROLL_COUNT }, () => getWorld().mode.fightBuffWidth()).flat();
  expect(cards.filter(({ id, isAd }) => !isAd && lockedCardIds.includes(id))).toEqual([]);
});

test.each([
  [100, [20000]],
  [0, [20001, 20002]],
])('the grid piece for an ad has a single cell with a chance of %d percent', async (chance, pieceIds) => {
  const { switchVo } = Manager.vo;
  const { adGrid } = switchVo;
  switchVo.adGrid = [3, chance];
  await getPackView().offers.addGridPieceToOffers();
  switchVo.adGrid = adGrid;
  expect(pieceIds).toContain(getPackView().spareList.arr[0].mergeCfg.id);
});

test('the luck buff only improves the cards of the next choice', () => {
  const home = getWorld().mainRole!;
  const countBetterCards = (isLucky: boolean): number => {
    const cards = Array.from({ length: OFFER_ROLL_COUNT }, () => {
      if (isLucky) home.addBuff(3043);
      return getWorld().mode.fightBuffWidth();
    });
    return cards.flat().filter(({ id }) => Cfg.Buff.get(id)!.rarity > 1).length;
  };
  expect(countBetterCards(true)).toBeGreaterThan(1.15 * countBetterCards(false));
  expect(home.buffMgr!.get(3043)).toBeUndefined();
});

test('rewarded ads bring new offers, unlock an offered item, and give silver to a player who has too little', async () => {
  const watchAd = (reportResult: (code: VideoAdCode) => void) => reportResult(VideoAdCode.COMPLETE);
  Notifier.addListener(ListenID.Ad_ShowVideo, watchAd);
  const { knapsackMgr, rVo } = getWorld();
  const { AllButton, spareList } = getPackView();
  const [refreshForAd, , refresh] = AllButton;
  const { adRefreshEquip } = rVo;
  await game.tap(refreshForAd);
  await game.runSeconds(2);
  expect([rVo.adRefreshEquip, spareList.arr.length]).toEqual([adRefreshEquip - 1, 4]);

  const [advancedDagger] = await addSpareItems(game, 3);
  getPackView().offers.checkViewoUnLock(advancedDagger);
  await placeItem(game, advancedDagger, 0, 0);
  expect(advancedDagger.isUnlock).toBe(false);
  await tapVideoButton('M20_Pop_GetGrid');
  expect(advancedDagger.isUnlock).toBe(true);

  rVo.freeTime = 0;
  knapsackMgr.setVal(CurrencyConfigDefine.silver, 0);
  await game.tap(refresh);
  await tapVideoButton('M20_Pop_GetSilverCoin');
  expect(knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(Manager.vo.switchVo.adGetSilverCoin);
  Notifier.removeListener(ListenID.Ad_ShowVideo, watchAd);
});

test('a rewarded ad for items that only ends after the wave has started gives a coupon instead', async () => {
  let reportResult!: (code: VideoAdCode) => void;
  const requestAd = (done: typeof reportResult) => {
    reportResult = done;
  };
  Notifier.addListener(ListenID.Ad_ShowVideo, requestAd);
  const grantCompensationCoupon = vi.fn();
  Manager.AD = { isVideoIng: false, data: {}, grantCompensationCoupon };
  await placeItem(game, (await addSpareItems(game, 1))[0], 0, 0);
  const { adRefreshEquip } = getWorld().rVo;
  await game.tap(getPackView().AllButton[0]);
  reportResult(VideoAdCode.AD_ERROR);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.5);
  reportResult(VideoAdCode.COMPLETE);
  expect([grantCompensationCoupon.mock.calls.length, getWorld().rVo.adRefreshEquip]).toEqual([
    1,
    adRefreshEquip,
  ]);
  Notifier.removeListener(ListenID.Ad_ShowVideo, requestAd);
});

test("an item isn't offered for an ad during the wave, because the player would lose it", async () => {
  const [dagger, lockedItem] = await addSpareItems(game, 1, 3);
  await placeItem(game, dagger, 0, 0);
  lockedItem.setVideoLock();
  const blockedLoads = game.loadInterceptor.hold(/M20_Pop_GetGrid/);
  await game.tap(lockedItem.node);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(0.5);
  blockedLoads.release();
  await game.runSeconds(1);
  expect([UIManager.isOpenOrLoading('ui/ModeBackpackHero/M20_Pop_GetGrid'), getWorld().gameState]).toEqual([
    false,
    Game.State.START,
  ]);
});

async function tapVideoButton(viewName: string): Promise<void> {
  // New views ignore touches for a moment.
  await game.runSeconds(1);
  const { node } = UIManager.getView(`ui/ModeBackpackHero/${viewName}`)!;
  await game.tap(node.getComponentInChildren(VideoButton)!.node);
  await game.runSeconds(1);
}
