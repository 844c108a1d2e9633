import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Label, type Point, Vec2 } from '#engine';
import type { Stage } from '#engine/headless/stage';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { UIManager } from '#game/manager/UIManager';
import { equipWeapon, PassType } from '#game/module/ModeBackpackHero/game/kinds';
import { haveRoom } from '#game/module/ModeBackpackHero/game/places';
import { endRun, give, openPack, packStage, put, rowsOf } from './packStage';
import { pack, run } from './runStage';

const DRAWS = 300;
const SWORD = 1013;
const RING = 1016;
type Row = Readonly<EquipMergeLvRow>;

let stage: Stage;
beforeAll(async () => {
  stage = await packStage();
});
beforeEach(() => openPack(stage));
afterEach(() => endRun(stage));

const draws = (...how: Parameters<ReturnType<typeof run>['mode']['fightPropWidth']>): Row[][] =>
  Array.from({ length: DRAWS }, () => run().mode.fightPropWidth(...how));

const isPiece = ({ id }: Row): boolean => id >= 20000;

test('who has no weapon yet is always offered one', async () => {
  const [gloves] = await give(stage, 21);
  await put(stage, gloves, -1, 0);
  expect(draws().every((offers) => offers.some(({ equipId }) => equipWeapon.includes(equipId)))).toBe(true);
});

test('the weapon that is always offered has room in the pack, and asks for no video', () => {
  const { userEquipPack } = run().mode;
  const fitted = userEquipPack.fitted;
  const isReady = ({ equipId, lv }: Row) => equipWeapon.includes(equipId) && equipId !== SWORD && lv < 3;
  for (const piece of fitted) piece.isFitOut = false;
  userEquipPack.own(SWORD, true);
  // It has four cells in a column.
  for (const wave of [0, 5]) {
    run().bronMonsterMgr!.batchNum = wave;
    expect(draws().every((offers) => offers.some(isReady))).toBe(true);
  }
  userEquipPack.del(SWORD);
  for (const piece of fitted) piece.isFitOut = true;
});

test('pieces for the pack are only drawn, promised and sold while they find room', async () => {
  const { grid, GridNode, AllButton } = pack();
  const isFree = ({ x, y }: Point) => x === -2 && (y === 3 || y === -3);
  for (const { mapPos, hasBlock } of grid.ground) if (!hasBlock && !isFree(mapPos)) grid.grow(mapPos);
  pack().resetBtn();
  const promise = AllButton[0].getComByChild(Label, 'Label')!;
  const drawn = [...draws(), ...draws(true)].flat().filter(isPiece);
  expect([new Set(drawn.map(({ id }) => id)), promise.string]).toEqual([new Set([20000]), '必出2或3级装备']);

  for (const isSold of [true, false]) {
    pack().onBtn(null, 'getADGrid');
    await stage.seconds(0.5);
    expect([rowsOf(pack().spareList.arr).at(-1), GridNode.active]).toEqual([20000, isSold]);
  }
});

test('however many pieces wait, it is soon known that another one has no room', () => {
  const { ground } = pack().grid;
  expect(haveRoom(Array(13).fill(1), ground.slice(0, 12))).toBe(false);
  // Each pair covers a place whose numbers add up to an odd one: of the 18 here only eight do.
  const uneven = ground.filter(({ mapPos: { x, y } }) => y >= -2 && y <= 1 && !(x === 1 && y % 2 === 0));
  expect(haveRoom([21, 21, 21, 21, 21, 22, 22, 22, 22], uneven)).toBe(false);
  // Each row of the largest ground holds one of these.
  const largest = Array.from({ length: 45 }, (_, i) => ({ mapPos: new Vec2(i % 5, Math.floor(i / 5)) }));
  expect(haveRoom(Array(13).fill(31), largest)).toBe(false);
}, 5000);

test('a video brings four things, a better one and a piece for the pack among them', () => {
  for (const offers of draws(true)) {
    expect(offers).toHaveLength(4);
    expect(offers.some(({ lv }) => lv >= 2)).toBe(true);
    expect(offers.some(({ id }) => id > 20000)).toBe(true);
  }
});

test('pieces, better things and gems come in every chapter; a full ground gets no pieces', async () => {
  await endRun(stage);
  await openPack(stage, { Lv: 30 });
  const offered = draws().flat();
  const share = (test: (row: Row) => boolean) => offered.filter(test).length / offered.length;
  expect(share(isPiece)).toBeGreaterThan(0.1);
  expect(share(({ lv, id }) => lv === 2 && id < 4000)).toBeGreaterThan(0.05);
  expect(share(({ id }) => id >= 4000 && id < 5000)).toBeGreaterThan(0.05);
  expect(draws(false, true).flat().some(isPiece)).toBe(false);
});

test('a gem that comes once a run is offered no more when it was taken', async () => {
  const isOffered = () =>
    draws(true)
      .flat()
      .some(({ id }) => id === 4012);
  const [hen] = await give(stage, 4012);
  expect(isOffered()).toBe(false);
  hen.unuse();
  run().gemGetNum(4012, 1);
  expect(isOffered()).toBe(false);
});

test('refreshing is free once, then it costs silver, and without silver the offers stay', async () => {
  const { knapsackMgr } = run();
  knapsackMgr.addGoods(CurrencyConfigDefine.silver, 20);
  const refresh = async () => {
    pack().onBtn(null, 'Reset');
    await stage.seconds(0.5);
    return knapsackMgr.has(CurrencyConfigDefine.silver);
  };
  expect(await refresh()).toBe(20);
  expect(await refresh()).toBe(5);
  const offered = rowsOf(pack().spareList.arr);
  expect(await refresh()).toBe(5);
  expect(rowsOf(pack().spareList.arr)).toEqual(offered);
  expect(UIManager.isAsked('ui/ModeBackpackHero/M20_Pop_GetSilverCoin')).toBe(true);
});

test('a quick tap more on the refresh button neither pays again nor catches what is arriving', async () => {
  run().knapsackMgr.addGoods(CurrencyConfigDefine.silver, 200);
  for (let pair = 0; pair < 6; pair++) {
    for (let tap = 0; tap < 2; tap++) {
      await stage.tap(pack().AllButton[2]);
      await stage.frames(2);
    }
    await stage.seconds(0.5);
  }
  expect(run().knapsackMgr.has(CurrencyConfigDefine.silver)).toBe(200 - 5 * 15);
});

test('a new roll takes the place of one that is still on its way', async () => {
  for (let i = 0; i < 3; i++) void pack().offers.resetSpareProp('Reset');
  await stage.seconds(0.5);
  expect(pack().spareList.size).toBe(3);
});

test('offers that come when the player has left harm nobody', async () => {
  const { offers } = pack();
  const failed = vi.fn();
  offers.resetSpareProp('Reset').catch(failed);
  offers.addPiece().catch(failed);
  await endRun(stage);
  expect(failed).not.toHaveBeenCalled();
});

test('against the clock nothing is offered that pays later', async () => {
  await endRun(stage);
  await openPack(stage, { Lv: 9999, PassType: PassType.ChallengeCoin });
  const things = draws().flat();
  expect(things.some(({ equipId }) => [10000, 4011].includes(equipId))).toBe(false);
  // Interest, and a piece that rises after a wave.
  const cards = Array.from({ length: DRAWS }, () => run().mode.fightBuffWidth()).flat();
  expect(cards.some(({ id }) => [3081, 5000].includes(id))).toBe(false);
});

test('an advanced piece offers for a video what it would learn later, also the ring, which only heals here', async () => {
  const { userEquipPack } = run().mode;
  userEquipPack.own(RING, true);
  const [ring] = await give(stage, 325);
  await put(stage, ring, 0, 0);
  const cards = Array.from({ length: DRAWS }, () => run().mode.fightBuffWidth()).flat();
  const forVideo = cards.filter(({ isAd }) => isAd === 1);
  expect(forVideo.length).toBeGreaterThan(0);
  for (const { id } of forVideo) expect(Cfg.Buff.get(id)!.name).toContain('戒指');
  userEquipPack.del(RING);
});

test('the cards of a level-up are those that the player can use', () => {
  const { fitted: equipment } = run().mode.userEquipPack;
  for (const piece of equipment) piece.lv = 5;
  const fitted = equipment.map(({ id }) => Number(id));
  const cards = Array.from({ length: DRAWS }, () => run().mode.fightBuffWidth());
  for (const drawn of cards) expect(new Set(drawn.map(({ id }) => id)).size).toBe(3);
  const bound = cards.flat().filter(({ id }) => id >= 10000 && id < 14000);
  expect(bound.length).toBeGreaterThan(0);
  for (const { id } of bound) expect(fitted).toContain(1000 + Math.floor((id - 10000) / 200));
  // Gloves don't strike here.
  const ofGloves = new Set(bound.map(({ id }) => id).filter((id) => id < 10400 && id >= 10200));
  expect([...ofGloves].sort()).toEqual([10200, 10202, 10203]);
});

test('a lucky hero finds better cards in his first choice, and only there', () => {
  const home = run().mainRole!;
  const better = (isLucky: boolean): number => {
    const cards = Array.from({ length: DRAWS }, () => {
      if (isLucky) home.addBuff(3043);
      return run().mode.fightBuffWidth();
    });
    return cards.flat().filter(({ id }) => Cfg.Buff.get(id)!.rarity > 1).length;
  };
  expect(better(true)).toBeGreaterThan(1.15 * better(false));
  expect(home.buffMgr!.get(3043)).toBeUndefined();
});
