import { afterEach, expect, it, vi } from 'vitest';
import { log, storage, system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { logIn } from './logIn';
import { TestPlatform } from './TestPlatform';
import { TestServer } from './TestServer';

await vi.hoisted(async () => {
  const { ENVIRONMENT_VARIABLES } = await import('./TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT_VARIABLES)) vi.stubEnv(name, value);
});

type HttpFunction = TestServer['http'];

let game: HeadlessGame;
afterEach(() => {
  Time.reset();
  game.end();
});

const GAME_START_TIMESTAMP_MS = 1_700_000_000_000;

/** Creates a simulated device that is connected to this server. It can already contain a player record. */
function createGameWithServer(http: HttpFunction, record?: object): void {
  game = HeadlessGame.create({ http, startTime: GAME_START_TIMESTAMP_MS });
  if (record) storage.setItem(StorageID.UserData, JSON.stringify(record));
}

it('the login uses the time, switches and shares of the backend server', async () => {
  const server = new TestServer();
  createGameWithServer(server.http);
  const vo = await logIn(game);
  expect(Time.serverTime).toBe(
    server.serverTime + Math.round((game.currentTimeMs - GAME_START_TIMESTAMP_MS) / 1000),
  );
  expect(vo.switchVo.fightStamina).toBe(4);
  expect(quorinSdk.sdk).toMatchObject({ shareList: server.shareList });
  expect(vo.userVo).toMatchObject({ loginDay: 1, isNewUser: true, loginCount: 0, openId: 'player-1' });
  expect(vo.userVo.dailyData).toMatchObject({ freeCoin: true, freeDiamond: true });
});

it("the game starts although storage can't be read, and restarts once it can be read, without overwriting anything", async () => {
  createGameWithServer(new TestServer().http, { knifePassLv: 3 });
  const reload = vi.spyOn(game.platform, 'reload');
  for (const message of ['could not be read', 'denied']) game.expectError(message);
  const allowStorage = game.makeStorageFail('get');
  const vo = await logIn(game);
  for (let second = 0; second < 60; second++) {
    if (second === 5) allowStorage();
    vo.knapsackVo.addGoods('star');
    Time.update(1);
    await game.runFrame();
  }
  expect([...game.storedEntries.values()].join()).toContain('"knifePassLv":3');
  expect(reload).toHaveBeenCalledTimes(1);
  expect((await logIn(game)).userVo.knifePassLv).toBe(3);
});

it("a new player's progress is kept once storage can be read", async () => {
  createGameWithServer(new TestServer().http);
  const reload = vi.spyOn(game.platform, 'reload');
  game.expectError('could not be read');
  const allowStorage = game.makeStorageFail('get');
  (await logIn(game)).knapsackVo.addGoods('star');
  Time.update(2);
  allowStorage();
  Time.update(10);
  expect([(await logIn(game)).knapsackVo.has('star'), reload.mock.calls.length]).toEqual([1, 0]);
});

it('a failed read of the storage is repeated', async () => {
  createGameWithServer(new TestServer().http);
  (await logIn(game)).knapsackVo.addGoods('star', 2);
  Time.update(2);
  let failures = 1;
  game.makeStorageFail('get', (key) => key.endsWith('VIruRiza') && failures-- > 0);
  expect((await logIn(game)).knapsackVo.has('star')).toBe(2);
});

it('everything else is saved although one entry can never be read', async () => {
  createGameWithServer(new TestServer().http);
  await logIn(game);
  new KnapsackVo.Mgr(true, 'UserEquipPack').addGoods('sword');
  Time.update(2);
  game.makeStorageFail('get', (key) => key.endsWith('UserEquipPack'));
  game.expectError('could not be read');
  (await logIn(game)).knapsackVo.addGoods('star');
  Time.update(2);
  expect((await logIn(game)).knapsackVo.has('star')).toBe(1);
});

it.each([
  ['the new bag', 'UserEquipPack'],
  ['the player record', 'userdata'],
])(
  "a new player's progress is saved when the page is hidden, although %s couldn't be read before",
  async (_what, entry) => {
    createGameWithServer(new TestServer().http);
    const allowStorage = game.makeStorageFail('get', (key) => key.endsWith(entry));
    game.expectError('could not be read');
    const vo = await logIn(game);
    const bag = new KnapsackVo.Mgr(true, 'UserEquipPack');
    allowStorage();
    bag.addGoods('sword');
    vo.userVo.knifePassLv = 3;
    system.emit('hide');
    system.emit('show');
    const { userVo } = await logIn(game);
    expect([new KnapsackVo.Mgr(true, 'UserEquipPack').has('sword'), userVo.knifePassLv]).toEqual([1, 3]);
  },
);

it("everything except an entry that couldn't be read is saved if the player declines to restart", async () => {
  createGameWithServer(new TestServer().http);
  await logIn(game);
  new KnapsackVo.Mgr(true, 'UserEquipPack').addGoods('sword');
  Time.update(2);
  const showAlert = vi.spyOn(SdkAlertAdapter, 'showAlert').mockImplementation(() => {});
  // The game has just restarted, so it asks the player.
  game.platform.store.set('dragonAnew', `${game.currentTimeMs} player-1`);
  const allowStorage = game.makeStorageFail('get', (key) => key.endsWith('UserEquipPack'));
  game.expectError('could not be read');
  const vo = await logIn(game);
  const bag = new KnapsackVo.Mgr(true, 'UserEquipPack');
  allowStorage();
  for (let second = 0; second < 30; second++) {
    vo.knapsackVo.addGoods('star');
    bag.addGoods('shield');
    Time.update(1);
  }
  expect(showAlert).toHaveBeenCalledTimes(1);
  vi.restoreAllMocks();
  Time.update(2);
  const { knapsackVo } = await logIn(game);
  const storedBag = new KnapsackVo.Mgr(true, 'UserEquipPack');
  expect([knapsackVo.has('star'), storedBag.has('sword'), storedBag.has('shield')]).toEqual([30, 1, 0]);
});

it("entries that the platform doesn't list are found", async () => {
  createGameWithServer(new TestServer().http);
  (await logIn(game)).knapsackVo.addGoods('star', 2);
  new KnapsackVo.Mgr(true, 'UserEquipPack').addGoods('sword');
  Time.update(2);
  game.platform.store.keys = () => [];
  const { knapsackVo } = await logIn(game);
  expect([knapsackVo.has('star'), new KnapsackVo.Mgr(true, 'UserEquipPack').has('sword')]).toEqual([2, 1]);
});

it('the login continues if the platform or the test panel throws an error', async () => {
  const server = new TestServer();
  server.switchConfig = { GM: 1, fightStamina: 4 };
  createGameWithServer(server.http, { knifePassLv: 3 });
  const throwError = (what: string) => () => {
    throw new Error(`broken ${what}`);
  };
  Manager.testPanel = { open: throwError('panel') };
  vi.spyOn(TestPlatform.prototype, 'showPrivacy').mockImplementation(throwError('prompt'));
  vi.spyOn(TestPlatform.prototype, 'preLoadRewardVideo').mockImplementation(throwError('video'));
  for (const what of ['panel', 'prompt', 'video']) game.expectError(`broken ${what}`);
  const vo = await logIn(game);
  expect([vo.switchVo.fightStamina, vo.userVo.knifePassLv]).toEqual([4, 3]);
  Manager.testPanel = null;
});

it("the server's responses don't appear in the console", async () => {
  const consoleLog = vi.spyOn(console, 'log').mockImplementation(() => {});
  createGameWithServer(async () => ({ status: 200, text: '{"code":0,"data":{"MOKW":"secret' }));
  log.silent = false;
  await logIn(game);
  expect(consoleLog.mock.calls.length).toBeGreaterThan(3);
  expect(JSON.stringify(consoleLog.mock.calls)).not.toContain('secret');
});

const createHttpResponder =
  (text: string, status = 200): HttpFunction =>
  async () => ({ status, text });

const FAILING_SERVERS_BY_RESPONSE: Record<string, HttpFunction> = {
  nothing: () => Promise.reject(new Error('offline')),
  'an error page': createHttpResponder('<h1>Bad gateway</h1>', 502),
  'a redirect': createHttpResponder('', 302),
  'broken JSON': createHttpResponder('{"code":0,"data":{'),
  'no data': createHttpResponder('{"code":500,"msg":"data"}'),
  'data of another type': createHttpResponder('{"code":0,"data":"none"}'),
  'fields of another type': createHttpResponder(
    '{"code":0,"data":{"time":{},"list":{},"MOKW":[],"fightStamina":[]}}',
  ),
  'a time in milliseconds': createHttpResponder('{"code":0,"data":{"time":1700000000000}}'),
  nulls: createHttpResponder('{"code":0,"data":{"time":null,"list":[null],"MOKW":null,"GM":null}}'),
};

it.each(Object.entries(FAILING_SERVERS_BY_RESPONSE))(
  'the game starts with the data on the device if the server responds with %s',
  async (what, http) => {
    createGameWithServer(http, { knifePassLv: 3, saveDataTime: 5 });
    if (what === 'fields of another type') game.expectError("The cloud save can't be read");
    const vo = await logIn(game);
    expect(vo.userVo).toMatchObject({ knifePassLv: 3, loginCount: 1 });
    expect(vo.switchVo.fightStamina).toBe(2);
    expect(Time.serverTimeMs).toBe(game.currentTimeMs);
    expect(vo.knapsackVo.size).toBe(0);
  },
);

it('a day that begins during the login resets the daily data', async () => {
  const server = new TestServer();
  const beforeMidnight = new Date(2026, 0, 15, 23, 59, 55).getTime();
  server.serverTime = beforeMidnight / 1000;
  game = HeadlessGame.create({
    startTime: beforeMidnight,
    http: (request) => {
      if (request.url.includes('share_list')) game.currentTimeMs += 10_000;
      return server.http(request);
    },
  });
  const dailyData = { curday: 15, curdate: '2026-01-15', fightcount: 7, isnewday: false };
  storage.setItem(StorageID.UserData, JSON.stringify({ day: 15, dayDate: '2026-01-15', dailyData }));
  const { userVo } = await logIn(game);
  expect(userVo.dailyData).toMatchObject({ curday: 16, fightcount: 0, isnewday: true, freeCoin: true });
});

it('platforms without tabs never read the lock between tabs, because each read delays the game', async () => {
  createGameWithServer(new TestServer().http);
  const get = vi.spyOn(game.platform.store, 'get');
  const vo = await logIn(game);
  vo.knapsackVo.addGoods('star');
  Time.update(2);
  expect(get).toHaveBeenCalledWith('dragon.VIruRiza');
  expect(get).not.toHaveBeenCalledWith('dragonPage');
});
