import { afterEach, expect, it, vi } from 'vitest';
import type { Stage } from '#engine/headless/stage';

/** A page of its own: its modules know nothing of another page's, but both share what is stored. */
async function openPage(stored: Map<string, string>, seed: number) {
  vi.resetModules();
  const { Stage } = await import('#engine/headless/stage');
  const { system } = await import('#engine');
  const { StorageManager } = await import('#game/manager/StorageManager');
  const { StorageID } = await import('#game/StorageID');
  const { Time } = await import('#game/framework/time/Time');
  const { KnapsackVo } = await import('#game/vo/KnapsackVo');
  const { VoManager } = await import('#game/vo/VoManager');
  const stage = Stage.create({ seed });
  Object.assign(stage.host.store, {
    get: (key: string) => stored.get(key) ?? null,
    set: (key: string, value: string) => stored.set(key, value),
    remove: (key: string) => stored.delete(key),
    keys: () => [...stored.keys()],
  });
  await StorageManager.instance.localSave.open('');
  VoManager.instance.isGetData = true;
  const bag = new KnapsackVo.Mgr(true, 'bag');
  // Each login writes the player record, and counts itself there.
  const known = StorageManager.instance.getObject(StorageID.UserData);
  if (known) VoManager.instance.userVo.updatetUserVo(known);
  VoManager.instance.saveUserData();
  return {
    stage,
    bag,
    vo: VoManager.instance,
    storage: StorageManager.instance,
    reload: vi.spyOn(stage.host, 'reload'),
    isInFront: vi.spyOn(stage.host, 'isInFront'),
    system,
    async earn(stars: number) {
      bag.addGoods('star', stars);
      Time.update(1.1);
      await stage.frame();
    },
    stars: () => StorageManager.instance.getObject<Record<string, { num: number }>>('bag')!.star!.num,
  };
}

const stages: Stage[] = [];
afterEach(() => {
  for (const stage of stages.splice(0)) stage.end();
});

it('an older page writes nothing over what a newer one earned, and loads it when the player returns', async () => {
  const stored = new Map<string, string>();
  const older = await openPage(stored, 1);
  await older.earn(1);
  const newer = await openPage(stored, 2);
  stages.push(older.stage, newer.stage);
  await newer.earn(10);
  older.isInFront.mockReturnValue(false);
  await older.earn(1);
  older.system.emit('hide');
  expect([newer.stars(), older.reload.mock.calls.length]).toEqual([11, 0]);
  older.isInFront.mockReturnValue(true);
  older.system.emit('show');
  await older.earn(1);
  expect([newer.stars(), older.reload.mock.calls.length]).toEqual([11, 1]);
});

it('a page that the player is on goes on when another one was opened behind it', async () => {
  const stored = new Map<string, string>();
  const front = await openPage(stored, 1);
  const behind = await openPage(stored, 2);
  stages.push(front.stage, behind.stage);
  behind.isInFront.mockReturnValue(false);
  await front.earn(3);
  // Tasks are saved separately, so they never reload a page.
  stored.set('dragon.GameTaskDay', 's[1]');
  await behind.earn(1);
  expect(front.stars()).toBe(3);
  behind.system.emit('focus');
  front.system.emit('focus');
  expect([behind.reload.mock.calls.length, front.reload.mock.calls.length]).toEqual([1, 0]);
});

it('goes on when the other one was only looked at, and stores what it has earned behind it', async () => {
  const stored = new Map<string, string>();
  const older = await openPage(stored, 1);
  stages.push(older.stage);
  await older.earn(1);
  const other = await openPage(stored, 2);
  stages.push(other.stage);
  // A countdown goes on there, and the day's offers were drawn.
  other.vo.userVo.dailyData.shop_refreshCd = 9;
  stored.set('dragon.saveShopList', 's[{"id":300}]');
  other.vo.saveUserData();
  await other.stage.frame();
  older.isInFront.mockReturnValue(false);
  await older.earn(2);
  expect(older.stars()).toBe(3);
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

it('stores on while the device can’t tell who writes', async () => {
  const { stage, storage } = await openPage(new Map(), 1);
  stages.push(stage);
  const allow = stage.deny('get', (key) => key === 'dragonPage');
  storage.setNumber('level', 3);
  allow();
  expect(storage.getNumber('level')).toBe(3);
});

it('stores everything again when the player has emptied the storage, but not when the game did', async () => {
  const stored = new Map<string, string>();
  const page = await openPage(stored, 1);
  stages.push(page.stage);
  page.storage.setNumber('untouched', 7);
  await page.earn(1);
  stored.clear();
  await page.earn(1);
  expect(stored.get('dragon.untouched')).toBe('n7');
  expect(stored.get('dragon.bag')).toContain('"num":2');
  stored.clear();
  // He may look away before there is something to store.
  page.system.emit('hide');
  await page.stage.frame();
  page.system.emit('show');
  await page.earn(1);
  expect(stored.get('dragon.untouched')).toBe('n7');
  page.storage.clear();
  await page.earn(1);
  expect(stored.has('dragon.untouched')).toBe(false);
});
