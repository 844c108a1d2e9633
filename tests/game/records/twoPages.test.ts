import { afterEach, expect, it, vi } from 'vitest';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';

/**
 * Opens the game in a new tab. The tabs have their own modules, but share one storage. If `leaveOtherTab` is defined, the
 * player switches to the new tab just before it reads the save.
 */
async function openGameInNewTab(stored: Map<string, string>, seed: number, leaveOtherTab?: () => void) {
  vi.resetModules();
  const { HeadlessGame } = await import('#engine/headless/HeadlessGame');
  const { system } = await import('#engine');
  const { StorageManager } = await import('#game/manager/StorageManager');
  const { StorageID } = await import('#game/StorageID');
  const { Time } = await import('#game/framework/time/Time');
  const { KnapsackVo } = await import('#game/vo/KnapsackVo');
  const { VoManager } = await import('#game/vo/VoManager');
  const headlessGame = HeadlessGame.create({ seed });
  Object.assign(headlessGame.platform.store, {
    get: (key: string) => stored.get(key) ?? null,
    set: (key: string, value: string) => stored.set(key, value),
    remove: (key: string) => stored.delete(key),
    keys: () => [...stored.keys()],
  });
  const { localSaveStorage } = StorageManager.instance;
  if (leaveOtherTab) system.emit('focus');
  const opening = localSaveStorage.open('');
  await headlessGame.runFrame();
  leaveOtherTab?.();
  Time.update(1);
  await opening;
  VoManager.instance.isGetData = true;
  const bag = new KnapsackVo.Mgr(true, 'bag');
  // Load and save the player record, as the login does. Loading the record increases its `loginCount`.
  const known = StorageManager.instance.getObject(StorageID.UserData);
  if (known) VoManager.instance.userVo.updatetUserVo(known);
  VoManager.instance.saveUserData();
  const wait = async (seconds: number) => {
    Time.update(seconds);
    await headlessGame.runFrame();
  };
  return {
    headlessGame,
    bag,
    vo: VoManager.instance,
    storage: StorageManager.instance,
    reload: vi.spyOn(headlessGame.platform, 'reload'),
    isInFront: vi.spyOn(headlessGame.platform, 'isInFront'),
    system,
    wait,
    async earn(stars: number) {
      bag.addGoods('star', stars);
      await wait(1.1);
    },
  };
}

/** Returns the number of stars in storage, which the next start of the game will read. */
const getStoredStars = (stored: Map<string, string>): number =>
  JSON.parse(stored.get('dragon.bag')!.slice(1)).star.num;

const headlessGames: HeadlessGame[] = [];
afterEach(() => {
  for (const headlessGame of headlessGames.splice(0)) headlessGame.end();
});

it("an older tab doesn't overwrite the progress of a newer one, and loads it when the player returns", async () => {
  const stored = new Map<string, string>();
  const older = await openGameInNewTab(stored, 1);
  await older.earn(1);
  const newer = await openGameInNewTab(stored, 2);
  headlessGames.push(older.headlessGame, newer.headlessGame);
  await newer.earn(10);
  older.isInFront.mockReturnValue(false);
  await older.earn(1);
  older.system.emit('hide');
  expect([getStoredStars(stored), older.reload.mock.calls.length]).toEqual([11, 0]);
  older.isInFront.mockReturnValue(true);
  older.system.emit('show');
  await older.earn(1);
  expect([getStoredStars(stored), older.reload.mock.calls.length]).toEqual([11, 1]);
});

it('the tab in front continues if another one was opened in the background', async () => {
  const stored = new Map<string, string>();
  const front = await openGameInNewTab(stored, 1);
  const behind = await openGameInNewTab(stored, 2);
  headlessGames.push(front.headlessGame, behind.headlessGame);
  behind.isInFront.mockReturnValue(false);
  await front.earn(3);
  // Tasks aren't part of the save, so a change must not reload the tab.
  stored.set('dragon.GameTaskDay', 's[1]');
  await behind.earn(1);
  expect(getStoredStars(stored)).toBe(3);
  behind.system.emit('focus');
  front.system.emit('focus');
  expect([behind.reload.mock.calls.length, front.reload.mock.calls.length]).toEqual([1, 0]);
});

it('a tab continues if the player has only looked at the other one, and saves what it earned in the background', async () => {
  const stored = new Map<string, string>();
  const older = await openGameInNewTab(stored, 1);
  headlessGames.push(older.headlessGame);
  await older.earn(1);
  const other = await openGameInNewTab(stored, 2);
  headlessGames.push(other.headlessGame);
  // In the other tab, a countdown has continued and the shop has selected its offers.
  other.vo.userVo.dailyData.shop_refreshCd = 9;
  stored.set('dragon.saveShopList', 's[{"id":300}]');
  other.vo.saveUserData();
  await other.headlessGame.runFrame();
  older.isInFront.mockReturnValue(false);
  await older.earn(2);
  expect(older.bag.getVal('star')).toBe(3);
  expect(stored.get('dragon.bag')).toContain('"num":1');
  older.isInFront.mockReturnValue(true);
  older.system.emit('show');
  expect([older.reload.mock.calls.length, stored.get('dragon.bag')]).toEqual([
    0,
    expect.stringContaining('"num":3'),
  ]);
  await older.earn(1);
  expect(stored.get('dragon.bag')).toContain('"num":4');
});

it.each([
  ['opened in the background', 0],
  ['used before', 1],
])(
  'nothing is lost if the player earns something and immediately switches to a tab that was %s',
  async (_when, leftIndex) => {
    const stored = new Map<string, string>();
    const tabs = [await openGameInNewTab(stored, 1), await openGameInNewTab(stored, 2)];
    headlessGames.push(...tabs.map((tab) => tab.headlessGame));
    const left = tabs[leftIndex]!;
    const entered = tabs[1 - leftIndex]!;
    left.bag.addGoods('star', 3);
    // Browsers sometimes notify the tabs in this order.
    entered.system.emit('show');
    left.isInFront.mockReturnValue(false);
    left.system.emit('hide');
    expect(stored.get('dragon.bag')).toContain('"num":3');
    await entered.wait(1.1);
    expect(entered.reload).toHaveBeenCalledTimes(1);
  },
);

it('nothing is lost if the player earns something and immediately clicks on another window', async () => {
  const stored = new Map<string, string>();
  const other = await openGameInNewTab(stored, 1);
  const left = await openGameInNewTab(stored, 2);
  headlessGames.push(other.headlessGame, left.headlessGame);
  left.bag.addGoods('star', 3);
  left.isInFront.mockReturnValue(false);
  left.system.emit('blur');
  other.system.emit('focus');
  expect(stored.get('dragon.bag')).toContain('"num":3');
  expect(other.reload).toHaveBeenCalledTimes(1);
});

it('a tab that is still loading waits for the last changes of the tab that the player has left', async () => {
  const stored = new Map<string, string>();
  const left = await openGameInNewTab(stored, 1);
  left.bag.addGoods('star', 3);
  const entered = await openGameInNewTab(stored, 2, () => left.system.emit('hide'));
  headlessGames.push(left.headlessGame, entered.headlessGame);
  expect(entered.bag.getVal('star')).toBe(3);
});

it("a tab that the player only passes doesn't overwrite changes that it can't read yet", async () => {
  const stored = new Map<string, string>();
  const passed = await openGameInNewTab(stored, 1);
  const left = await openGameInNewTab(stored, 2);
  headlessGames.push(passed.headlessGame, left.headlessGame);
  // Browsers share the changes of a tab with the others after a delay.
  const outdated = new Map(stored);
  passed.headlessGame.platform.store.get = (key) => outdated.get(key) ?? null;
  await left.earn(3);
  passed.system.emit('show');
  passed.vo.userVo.shop_refreshTimestamp = 9;
  passed.system.emit('hide');
  expect(stored.get('dragon.bag')).toContain('"num":3');
});

it("a tab continues to save while the lock can't be read", async () => {
  const stored = new Map<string, string>();
  const { headlessGame, storage } = await openGameInNewTab(stored, 1);
  headlessGames.push(headlessGame);
  const allow = headlessGame.makeStorageFail('get', (key) => key === 'dragonPage');
  storage.setNumber('level', 3);
  allow();
  expect(stored.get('dragon.level')).toBe('n3');
});

it('everything is saved again if the player has cleared the storage, but not if the game has', async () => {
  const stored = new Map<string, string>();
  const page = await openGameInNewTab(stored, 1);
  headlessGames.push(page.headlessGame);
  page.storage.setNumber('untouched', 7);
  await page.earn(1);
  stored.clear();
  await page.earn(1);
  expect(stored.get('dragon.untouched')).toBe('n7');
  expect(stored.get('dragon.bag')).toContain('"num":2');
  stored.clear();
  // The player may leave the tab before anything changes.
  page.isInFront.mockReturnValue(false);
  page.system.emit('hide');
  expect(stored.get('dragon.untouched')).toBe('n7');
  page.isInFront.mockReturnValue(true);
  page.system.emit('show');
  page.storage.clear();
  await page.earn(1);
  expect(stored.has('dragon.untouched')).toBe(false);
});
