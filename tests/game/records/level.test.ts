/*
 * Checks how level results turn into unlocked chapters, claimed rewards and daily sweeps, and that
 * this survives a reload. A small level table replaces the real one before each test, with five
 * chapters and a harder version of each. A reload is simulated by letting game time pass, so that
 * the record is saved, and then creating a second manager that reads the same storage.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { StorageManager } from '#game/manager/StorageManager';
import type { ShopService } from '#game/manager/services';
import { NotifyID } from '#game/NotifyID';
import { Level } from '#game/vo/Level';
import { VoManager } from '#game/vo/VoManager';

/**
 * Type 1 marks a chapter, and type 2 its harder version. The reward has a fractional amount on
 * purpose: the last test expects 30.6 to be given out as 30.
 */
const row = (lvid: number, type: number, unlockLvid?: number[]): Partial<BagModeLvRow> => ({
  lvid,
  type,
  unlockLvid,
  wave: [25, 50, 100],
  gameWinReward: [[2, 30.6, 4]],
});

/** Ids of five chapters. Their harder versions have ids that are higher by 1000. */
const CHAPTER_IDS = [1, 2, 3, 4, 5];
const LEVEL_ROWS = [
  ...CHAPTER_IDS.map((id) => row(id, 1, [1000 + id])),
  ...CHAPTER_IDS.map((id) => row(1000 + id, 2)),
];

let headlessGame: HeadlessGame;
beforeEach(() => {
  headlessGame = HeadlessGame.create();
  VoManager.instance.isGetData = true;
  Cfg.BagModeLv.initByMap(Object.fromEntries(LEVEL_ROWS.map((each) => [each.lvid, each])) as never);
});
afterEach(() => {
  Time.reset();
  // Manager is shared by the tests, and some of them put stubs with a single method into it.
  // Without this, a later test would work with those stubs.
  Object.assign(Manager, { progress: null, items: null, Shop: null });
  headlessGame.end();
});

const createLevelManager = () =>
  new Level.Mgr('ModeChainsLevel', () => new Level.Data(), { isAutoSave: true });

it('the first win unlocks the next chapter and the higher difficulty', () => {
  const level = createLevelManager();
  const grant = vi.fn();
  Manager.progress = { checkUnlockEquip: grant } as unknown as typeof Manager.progress;
  expect([level.vo.lvIdUnlock, level.CurChallengeLv]).toEqual([[1], 1]);
  level.setLvMaxRound(1, 100, true);
  // Winning chapter 1 adds chapter 2 as the next one, and 1001 from the unlockLvid of its row.
  expect(level.vo).toMatchObject({ curPassLv: 1, lvIdUnlock: [1, 2, 1001], lvRound: { 1: 100 } });
  expect(grant).toHaveBeenCalledTimes(1);
  expect([level.checkLvIsPass(1), level.checkLvIsPass(2)]).toEqual([true, false]);
});

it.each([-4, null, '3'])('the last passed chapter is restored if the saved number is %j', (curPassLv) => {
  const level = createLevelManager();
  for (const id of [1, 2, 3]) level.setLvMaxRound(id, 100, true);
  // The broken number is written into the record and saved with it. The next manager has to find
  // out from the other saved fields that 3 is the last passed chapter.
  Object.assign(level.vo, { curPassLv });
  Time.update(1);
  expect(createLevelManager().vo.curPassLv).toBe(3);
});

it('the best result of each level is kept', () => {
  const level = createLevelManager();
  level.setLvMaxRound(3, 60, false);
  // A worse result than the stored 60 is ignored.
  level.setLvMaxRound(3, 40, false);
  expect(level.getLvMaxRound(3)).toBe(60);
  level.setLvMaxRound(3, 70, false);
  // Reaching wave 70 without winning improves the result, but neither unlocks a level nor counts
  // as passing the chapter.
  expect(level.vo).toMatchObject({ lvRound: { 3: 70 }, lvIdUnlock: [1], curPassLv: 0 });
});

it('winning an old chapter again unlocks nothing, and no chapter follows the last one', () => {
  const level = createLevelManager();
  for (const id of CHAPTER_IDS) level.setLvMaxRound(id, 100, true);
  // A copy is needed, because the list in the record may change with the next win, and would then
  // be compared with itself.
  const open = [...level.vo.lvIdUnlock];
  level.setLvMaxRound(2, 100, true);
  expect(level.vo.lvIdUnlock).toEqual(open);
  // After the last chapter there is nothing further to challenge, so the number stays at 5 and
  // doesn't become 6.
  expect([level.vo.curPassLv, level.CurChallengeLv]).toEqual([5, 5]);
  // The harder version 1003 belongs to chapter 3, and a chapter belongs to itself.
  expect([level.getPassMainID(1003), level.getPassMainID(3)]).toEqual([3, 3]);
});

it('a chapter that an update adds is unlocked for players who have already passed all others', () => {
  const level = createLevelManager();
  for (const id of CHAPTER_IDS) level.setLvMaxRound(id, 100, true);
  Time.update(1);
  const rows = [...LEVEL_ROWS, row(6, 1, [1006])].map((each) => [each.lvid, each]);
  Cfg.BagModeLv.initByMap(Object.fromEntries(rows) as never);
  // Nothing is won after the table has grown, so the unlocking must happen while the manager loads
  // the saved record.
  const { CurChallengeLv, vo } = createLevelManager();
  expect([CurChallengeLv, vo.lvIdUnlock.includes(6)]).toEqual([6, true]);
});

it('each claimed reward is saved once', () => {
  const level = createLevelManager();
  // Position 1 is claimed twice but must be stored once. Each claim is read back through a new
  // manager, which knows only what has been saved by then.
  for (const position of [0, 1, 1]) {
    level.setLvRewardData(1, position);
    Time.update(0.31);
    expect(createLevelManager().getLvRewardData(1, position)).toBe(true);
  }
  expect(level.vo.lvRoundReward).toEqual({ 1: [0, 1] });
  expect(level.getLvRewardData(1, 2)).toBe(false);
  expect(StorageManager.instance.getString('MOKW-Record-ModeChainsLevel')).toContain('"lvRoundReward"');
});

it('monthly cards add sweeps at the beginning of a day', () => {
  const { vo } = createLevelManager();
  Time.update(1);
  Manager.Shop = { getTotalSubscriptionBenefit: () => 4 } as Partial<ShopService> as ShopService;
  // The shop's benefit exists now, but a manager that is created during the same day still has the
  // normal 3 sweeps.
  expect(createLevelManager().vo.dailyData).toMatchObject({ sweep_count: 3, sweep_count_ad: 2 });
  headlessGame.currentTimeMs += 86_400_000;
  Notifier.send(NotifyID.Time_NewDay);
  // The first manager gets its new counts from the event for the new day: 3 + 4 from the shop = 7.
  expect(vo.dailyData.sweep_count).toBe(7);
});

it('the rewards of a level come from its table row', () => {
  const briefRewardArrTo = (goods: [number, number][]) => goods.map(([id, num]) => ({ id, num }));
  Manager.items = { briefRewardArrTo } as unknown as typeof Manager.items;
  // The three numbers of a reward become id, num and param. An id without a table row gives an
  // empty list and no error.
  expect(createLevelManager().getRewardlist(1)).toEqual([{ id: 2, num: 30, param: 4 }]);
  expect(createLevelManager().getRewardlist(77)).toEqual([]);
});
