/*
 * Checks the records that keep game data in storage: noticing changes, saving them together,
 * repairing broken data on loading, and resetting daily fields. The tests change the fields of vo
 * directly, let game time pass until the save has happened, and then read the raw stored object or
 * create another record from it. Storage, clock and day events belong to the headless game, which
 * is new for each test and starts at noon on 5 January 2026.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { StorageManager } from '#game/manager/StorageManager';
import { NotifyID } from '#game/NotifyID';
import { GameUtil } from '#game/util/GameUtil';
import { RecordVo } from '#game/vo/RecordVo';
import { VoManager } from '#game/vo/VoManager';

const SHOP_RECORD_KEY = 'MOKW-Record-Shop';

class ShopData extends RecordVo.Data {
  /**
   * Read when an object is created, not when the class is defined, so a ShopData must not be
   * created before beforeEach has set up the game.
   */
  override dailyData = { curday: new Date(headlessGame.currentTimeMs).getDate(), refreshes: 3 };
  orders: { id: number; state?: { paid: boolean } }[] = [];
  offers: Record<string, number> = { a: 1 };
  level = 1;
  /**
   * A default of null says nothing about the expected type, so a stored object is accepted here
   * when a record is loaded.
   */
  gift: object | null = null;
  note: string | null = null;
}

/**
 * The options come last, so a test can turn isAutoSave off.
 */
const createShopRecord = (options = {}) =>
  new RecordVo.Mgr('Shop', () => new ShopData(), { isAutoSave: true, ...options });
const storeShopData = (value: unknown) =>
  StorageManager.instance.setString(SHOP_RECORD_KEY, JSON.stringify(value));
const getStoredShopData = () => StorageManager.instance.getObject<ShopData>(SHOP_RECORD_KEY);

let headlessGame: HeadlessGame;
beforeEach(() => {
  headlessGame = HeadlessGame.create({ startTime: new Date(2026, 0, 5, 12).getTime() });
  VoManager.instance.isGetData = true;
});
afterEach(() => {
  Time.reset();
  headlessGame.end();
});

it('changes in nested objects are saved, also in objects that were added later', () => {
  const { vo } = createShopRecord();
  const order: ShopData['orders'][number] = { id: 7 };
  const changes: (() => void)[] = [
    () => {
      vo.level = 2;
    },
    () => vo.orders.push(order),
    () => {
      vo.orders[0].state = { paid: false };
    },
    () => {
      vo.orders[0].state!.paid = true;
    },
    () => {
      delete vo.offers.a;
    },
  ];
  for (const change of changes) {
    // Removing the stored record first proves that the save comes from this change and not from an
    // earlier one.
    StorageManager.instance.remove(SHOP_RECORD_KEY);
    change();
    Time.update(0.31);
    // The JSON round trip brings the live data into the form that storage returns. The source text
    // of the change is the message, so a failure shows which one was missed.
    expect(getStoredShopData(), String(change)).toEqual(JSON.parse(JSON.stringify(vo)));
  }
  // A list must find an element by the object that was pushed as well as by the one that it
  // returns itself. This must also hold after the list was replaced by a filtered one, and for the
  // helpers that delete elements.
  expect(vo.orders.indexOf(order)).toBe(0);
  vo.orders.push({ id: 8 });
  vo.orders = vo.orders.filter(({ id }) => id === 7);
  expect(vo.orders.indexOf(order)).toBe(0);
  expect(vo.orders.indexOf(vo.orders.lastVal!)).toBe(0);
  expect(vo.orders.delete(vo.orders[0])).toBe(true);
  vo.orders.push({ id: 9 }, order);
  GameUtil.deleteArrItem(vo.orders, order);
  expect(vo.orders).toEqual([{ id: 9 }]);
});

it('many changes in a row are saved once', () => {
  const { vo } = createShopRecord();
  const write = vi.spyOn(StorageManager.instance, 'setString');
  for (let i = 0; i < 20; i++) vo.level = i;
  Time.update(0.31);
  expect(write).toHaveBeenCalledTimes(1);
  write.mockRestore();
});

it('without isAutoSave, a record is only saved on request', () => {
  const record = createShopRecord({ isAutoSave: false });
  record.vo.level = 9;
  // Without the second argument, SetVal changes only the data in memory. With true, it also
  // requests a save, which the call below uses.
  record.SetVal({ note: 'new' });
  Time.update(1);
  expect(getStoredShopData()).toBeNull();
  record.SetVal({ level: 10 }, true);
  Time.update(1);
  expect(getStoredShopData()!.level).toBe(10);
});

it('a record is not saved again after it was removed', () => {
  const fight = createShopRecord({ isAutoSave: false });
  fight.SaveData();
  Time.update(1);
  // Another save is requested right before the record is removed. The time that passes afterwards
  // must not bring the record back.
  fight.SaveData();
  fight.CleanData();
  Time.update(1);
  expect(getStoredShopData()).toBeNull();
});

it('missing and broken fields get their defaults, and all others are kept', () => {
  storeShopData({
    dailyData: { curday: 5, refreshes: 'many' },
    orders: 'x',
    offers: null,
    level: 4,
    gift: { id: 2 },
    extra: [1],
  });
  // Fields are judged one by one by the type of their default: the texts in refreshes and orders
  // and the null in offers are replaced, while level stays 4. Fields without a default, such as
  // extra, are kept, and missing ones such as curdate are added.
  expect(createShopRecord().vo).toEqual({
    dailyData: { curday: 5, curdate: '2026-01-05', refreshes: 3 },
    expireData: { time: 0 },
    orders: [],
    offers: { a: 1 },
    level: 4,
    gift: { id: 2 },
    note: null,
    extra: [1],
  });
  StorageManager.instance.setString(SHOP_RECORD_KEY, '{"level":');
  expect(createShopRecord().vo.level).toBe(1);
});

it('list entries without an id are removed, and broken daily fields are reset', () => {
  const pass = { tries: 10, boxes: [] as number[] };
  class DayData extends ShopData {
    passes: Record<number, typeof pass> = { 1: { ...pass }, 2: { ...pass }, 3: { ...pass } };
  }
  storeShopData({
    dailyData: { curday: 5, curdate: '2026-01-05', refreshes: 3 },
    orders: [null, { id: 7 }, { id: null }, {}, { id: 99 }],
    passes: { 1: { tries: null, boxes: [4] }, 2: { tries: 6 }, 3: null },
  });
  const extraDailyKey: 'passes'[] = ['passes'];
  const { vo } = new RecordVo.Mgr('Shop', () => new DayData(), { isAutoSave: true, extraDailyKey });
  // The null entry, the one with a null id and the one without any id are removed, and the order
  // of the others stays.
  expect(vo.orders).toEqual([{ id: 7 }, { id: 99 }]);
  // A broken value resets the whole pass, so pass 1 also loses its box 4. A value that is merely
  // missing is filled in, and pass 2 keeps its 6 tries.
  expect(vo.passes).toEqual({ 1: pass, 2: { tries: 6, boxes: [] }, 3: pass });
});

// The last case has the same day of the month, 5, so comparing curday alone would miss that a
// month has passed.
it.each([
  ['the same day', '2026-01-05', { refreshes: 1, offers: { a: 9 } }],
  ['the next day', '2026-01-06', { refreshes: 3, offers: { a: 1 } }],
  ['the same day of the next month', '2026-02-05', { refreshes: 3, offers: { a: 1 } }],
])('daily fields are reset only on another day: %s', (_when, date, expected) => {
  const { vo } = createShopRecord();
  vo.dailyData.refreshes = 1;
  vo.offers = { a: 9 };
  vo.level = 6;
  Time.update(1);
  headlessGame.currentTimeMs = new Date(`${date}T13:00`).getTime();
  // The offers are reset only because they are named here. The level is no daily field, and keeps
  // its 6 on any date.
  const later = createShopRecord({ extraDailyKey: ['offers'] }).vo;
  expect({ refreshes: later.dailyData.refreshes, offers: later.offers }).toEqual(expected);
  expect(later.level).toBe(6);
  expect(later.dailyData.curday).toBe(Number(date.slice(-2)));
});

it('daily fields are reset at midnight, until the record is destroyed', () => {
  const open = createShopRecord();
  const ended = createShopRecord({ isAutoSave: false });
  // From here on, this record must ignore the event for the new day, so its refreshes stay at 0
  // below.
  ended.destroy();
  open.vo.dailyData.refreshes = ended.vo.dailyData.refreshes = 0;
  headlessGame.currentTimeMs += 24 * 3600 * 1000;
  Notifier.send(NotifyID.Time_NewDay);
  expect(open.vo.dailyData.refreshes).toBe(3);
  expect(open.defaultData.dailyData.curday).toBe(6);
  expect(ended.vo.dailyData.refreshes).toBe(0);
  open.vo.dailyData.refreshes = 1;
  // The reset must hand out a copy of the defaults. If vo shared their object, using up refreshes
  // would lower the default for the following days too.
  expect(open.defaultData.dailyData.refreshes).toBe(3);
  // The date hasn't changed since the last reset, so this call resets the daily fields regardless
  // of the day.
  open.testDailyData();
  expect(open.vo.dailyData.refreshes).toBe(3);
});

it('a new day begins with the server time, even if the clock of the device is late', () => {
  const { vo } = createShopRecord();
  vo.dailyData.refreshes = 0;
  headlessGame.currentTimeMs = new Date(2026, 0, 5, 23, 59, 57).getTime();
  // The server is 2 seconds ahead. After another 1.5 seconds the device shows 23:59:58.5, but the
  // server time is 00:00:00.5 on the next day.
  Time.setServerTime(headlessGame.currentTimeMs + 2000);
  headlessGame.currentTimeMs += 1500;
  // No game time passes in this update. It only lets the game notice that the date has changed.
  Time.update(0);
  expect(vo.dailyData).toEqual({ curday: 6, curdate: '2026-01-06', refreshes: 3 });
});
