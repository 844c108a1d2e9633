/*
 * Checks the bags that hold item amounts: adding and spending, the events this sends, expiry, and
 * how a bag gets into storage and back. Each test creates its bags by name in a fresh headless
 * game, and the name is also the storage key of those bags that are saved. Saving depends on game
 * time, so tests move it on with Time.update, or emit hide to have the bag saved without waiting.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { StorageManager } from '#game/manager/StorageManager';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { VoManager } from '#game/vo/VoManager';

const { Coin, Energy } = CurrencyConfigDefine;
const { GoodsType } = GameSeting;

let headlessGame: HeadlessGame;
beforeEach(() => {
  headlessGame = HeadlessGame.create();
  // One test below turns this flag off to keep a bag from being saved, so it is set again before
  // each test.
  VoManager.instance.isGetData = true;
});
afterEach(() => {
  Time.reset();
  headlessGame.end();
});

const getStoredObject = (name: string) => StorageManager.instance.getObject<Record<string, unknown>>(name);

/** Returns a list that collects the arguments of every event with this id. */
function recordEventArguments<ID extends ListenID>(id: ID): unknown[][] {
  // The list is empty at first and grows with each later event, so it must be requested before the
  // change that is examined.
  const calls: unknown[][] = [];
  Notifier.addListener(id, ((...args: unknown[]) => calls.push(args)) as never);
  return calls;
}

it('items are added up, and only spent if there are enough', async () => {
  const bag = new KnapsackVo.Mgr(false, 'purse');
  bag.addGoods(Coin, 10);
  bag.add({ type: GoodsType.System, id: Coin, num: 5 });
  // The entry keeps the type it got from the first addGoods. The System type passed to add doesn't
  // replace it, only the amount is added: 10 + 5 = 15.
  expect(bag.getItem(Coin)).toEqual({ type: GoodsType.Money, id: Coin, num: 15 });

  const changes = recordEventArguments(ListenID.Item_GoodsChange);
  const tasks = recordEventArguments(ListenID.Task_UpdateProgress);
  // Spending 16 of 15 changes nothing and sends no event. Spending exactly 15 works, removes the
  // entry so that the size is 0, and reports 0 as the new amount.
  expect(await bag.useUp(Coin, 16)).toBe(false);
  expect(changes).toEqual([]);
  expect(await bag.useUp(Coin, 15)).toBe(true);
  expect(bag.size).toBe(0);
  expect(changes).toEqual([['purse', Coin, 0]]);
  bag.addGoods(Energy, 3);
  bag.addGoods('key', 3);
  await bag.useUp(Energy, 2);
  await bag.useUp('key', 2);
  // Only spent coins (15) and spent energy (2) count for tasks. The failed attempt to spend 16
  // coins and the two used keys leave no entry.
  expect(tasks).toEqual([
    [6, 15],
    [7, 2],
  ]);
});

it('a bag never changes the objects that are added to it', () => {
  const gift = { type: GoodsType.Money, id: Coin, num: 5 };
  const bag = new KnapsackVo.Mgr(false, 'gifts');
  // If the bag kept the first gift as its own entry, the second add would change gift.num too. The
  // three adds must give 15 in the bag and leave 5 in the gift.
  for (let day = 0; day < 3; day++) bag.add(gift);
  expect([bag.has(Coin), gift.num]).toEqual([15, 5]);
  // Replaces the 15 by 5. The following addGoods has no amount and adds 1, which makes 6, again
  // without touching the gift.
  bag.set(gift);
  bag.addGoods(Coin);
  expect([bag.has(Coin), gift.num]).toEqual([6, 5]);
});

it('numeric ids come before all others', () => {
  const bag = new KnapsackVo.Mgr(false, 'order');
  bag.addGoods(11);
  bag.addGoods(2);
  bag.addGoods('Accelerate_2');
  // The order is that of JavaScript object keys: integer keys ascending, then the others as they
  // were inserted. So 2 precedes 11 although it was added later.
  expect(bag.keys).toEqual(['2', '11', 'Accelerate_2']);
  // Ordinary objects inherit a property with this name, which must not be mistaken for an item.
  expect(bag.has('constructor')).toBe(0);
});

it('expired items disappear', () => {
  const bag = new KnapsackVo.Mgr(false, 'ticket');
  bag.set({ type: GoodsType.Money, id: 'pass', num: 1, expireTime: headlessGame.currentTimeMs + 1000 });
  expect(bag.has('pass')).toBe(1);
  // This reaches the expiry time exactly, so an item is already gone at that moment and not only
  // after it.
  headlessGame.currentTimeMs += 1000;
  expect(bag.has('pass')).toBe(0);
  expect(bag.size).toBe(0);
});

it('a bag is saved once, a second after the last of many changes', () => {
  const bag = new KnapsackVo.Mgr(true, 'saved');
  const write = vi.spyOn(StorageManager.instance, 'setString');
  for (let i = 0; i < 10; i++) bag.addGoods(Coin);
  // The wait starts anew with each change. After 0.9 + 0.9 seconds, only 0.9 have passed since the
  // last change, so nothing is written yet; another 0.2 complete the second. The single write
  // contains 10 + 1 = 11 coins.
  Time.update(0.9);
  bag.addGoods(Coin);
  Time.update(0.9);
  expect(write).not.toHaveBeenCalled();
  Time.update(0.2);
  expect(write).toHaveBeenCalledTimes(1);
  expect(getStoredObject('saved')).toEqual({ [Coin]: { type: 1, id: Coin, num: 11 } });
  expect(new KnapsackVo.Mgr(true, 'saved').has(Coin)).toBe(11);
  write.mockRestore();
});

it('a bag is saved when the page is hidden, and immediately after each change while it is hidden', async () => {
  const bag = new KnapsackVo.Mgr(true, 'hidden');
  bag.addGoods(Coin, 5);
  system.emit('hide');
  expect(getStoredObject('hidden')).toMatchObject({ [Coin]: { num: 5 } });
  bag.addGoods(Coin, 2);
  // While hidden, the save doesn't wait for game time, but it may run just after the current code.
  // Awaiting a resolved promise gives it that chance without calling Time.update.
  await Promise.resolve();
  expect(getStoredObject('hidden')).toMatchObject({ [Coin]: { num: 7 } });
  system.emit('show');
});

it('a bag is not saved again after all progress was deleted', () => {
  const bag = new KnapsackVo.Mgr(true, 'wiped');
  bag.addGoods(Coin, 5);
  // Storage is cleared while the save of the 5 coins is still waiting, and the next update passes
  // its time. That save must be dropped, or the deleted progress would return.
  StorageManager.instance.clear();
  Time.update(2);
  // With the flag off, neither the delayed save nor the one on hide may write the bag.
  VoManager.instance.isGetData = false;
  bag.addGoods(Coin, 1);
  Time.update(2);
  bag.addGoods(Coin, 1);
  system.emit('hide');
  system.emit('show');
  expect(getStoredObject('wiped')).toBeNull();
});

it("a bag is saved even if another one can't be", () => {
  const full = new KnapsackVo.Mgr(true, 'full');
  const fine = new KnapsackVo.Mgr(true, 'fine');
  for (const bag of [full, fine]) bag.addGoods(Coin, 3);
  // The real function is taken before the spy replaces it. Calling it through the manager inside
  // the mock would call the mock again without end.
  const { setString } = StorageManager.instance;
  const write = vi.spyOn(StorageManager.instance, 'setString').mockImplementation((key, text) => {
    if (key === 'full') throw new Error('quota');
    setString.call(StorageManager.instance, key, text);
  });
  headlessGame.expectError('A save failed');
  // Hiding saves both bags. The error thrown for the first one must not keep the second from being
  // written, and the first keeps its 3 coins in memory.
  system.emit('hide');
  system.emit('show');
  write.mockRestore();
  expect(getStoredObject('fine')).toMatchObject({ [Coin]: { num: 3 } });
  expect(full.has(Coin)).toBe(3);
});

// Text that can't be parsed and a list both give an empty bag. In the last case, the entries are
// judged one by one: 2 is kept, while 3 has a text as its amount and 4 is null.
it.each([
  ['broken JSON', '{"2": {"num"', {}],
  ['a list', '[1]', {}],
  ['broken entries', '{"2":{"id":2,"num":7,"type":1},"3":{"id":3,"num":"x"},"4":null}', { 2: 7 }],
])('a bag loads what it can from %s', (_what, text, counts) => {
  StorageManager.instance.setString('broken', text);
  const bag = new KnapsackVo.Mgr(true, 'broken');
  expect(Object.fromEntries(bag.getList().map(({ id, num }) => [id, num]))).toEqual(counts);
});

it('an item with a broken id gets the id from its key', () => {
  StorageManager.instance.setString(
    'broken',
    '{"4001":{"id":null,"num":1},"5":{"id":"x","num":2},"k":{"num":3}}',
  );
  // Keys that look like numbers become numeric ids, and 'k' stays a text. The order is again that
  // of the object's keys, so 5 comes before 4001.
  expect(new KnapsackVo.Mgr(true, 'broken').getList().map(({ id }) => id)).toEqual([5, 4001, 'k']);
});

it('KMap contains the newest bag of each name', () => {
  new KnapsackVo.Mgr(false, 'fight');
  const next = new KnapsackVo.Mgr(false, 'fight');
  expect(KnapsackVo.KMap.get('fight')).toBe(next);
});

it('amounts that are not finite numbers are rejected', () => {
  const bag = new KnapsackVo.Mgr(false, 'safe');
  bag.addGoods(Coin, 5);
  headlessGame.expectError("safe: 2 can't change by NaN");
  bag.addGoods(Coin, Number.NaN);
  expect(bag.has(Coin)).toBe(5);
  // The largest number is itself finite and accepted. Adding the same again gives Infinity, so the
  // change is refused and the old amount stays.
  bag.setVal(Coin, Number.MAX_VALUE);
  headlessGame.expectError("safe: 2 can't change by Infinity");
  bag.addGoods(Coin, Number.MAX_VALUE);
  expect(bag.has(Coin)).toBe(Number.MAX_VALUE);
});
