import { afterEach, expect, it, vi } from 'vitest';
import { log, storage } from '#engine';
import { Stage } from '#engine/headless/stage';
import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { logIn } from './logIn';
import { TestHost } from './TestHost';
import { TestServer } from './TestServer';

await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('./TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

type Http = TestServer['http'];

let stage: Stage;
afterEach(() => {
  Time.reset();
  stage.end();
});

const NOW = 1_700_000_000_000;

/** Creates a simulated device that is connected to this server. It can already contain a player record. */
function openDevice(http: Http, record?: object): void {
  stage = Stage.create({ http, now: NOW });
  if (record) storage.setItem(StorageID.UserData, JSON.stringify(record));
}

it('the login uses the time, switches and shares of the backend server', async () => {
  const server = new TestServer();
  openDevice(server.http);
  const vo = await logIn(stage);
  expect(Time.serverTime).toBe(server.seconds + Math.round((stage.now - NOW) / 1000));
  expect(vo.switchVo.fightStamina).toBe(4);
  expect(vo.userVo).toMatchObject({ loginDay: 1, isNewUser: true, loginCount: 0, openId: 'player-1' });
  expect(vo.userVo.dailyData).toMatchObject({ freeCoin: true, freeDiamond: true });
});

it("the game starts although storage can't be read, and restarts once it can be read, without overwriting anything", async () => {
  openDevice(new TestServer().http, { knifePassLv: 3 });
  const reload = vi.spyOn(stage.host, 'reload');
  for (const message of ['could not be read', 'denied']) stage.expectError(message);
  const allow = stage.denyStorage('get');
  const vo = await logIn(stage);
  allow();
  for (let second = 0; second < 60; second++) {
    vo.knapsackVo.addGoods('star');
    Time.update(1);
    await stage.frame();
  }
  expect([...stage.store.values()].join()).toContain('"knifePassLv":3');
  expect(reload).toHaveBeenCalledTimes(1);
});

it("a new player's progress is kept once storage can be read", async () => {
  openDevice(new TestServer().http);
  const reload = vi.spyOn(stage.host, 'reload');
  stage.expectError('could not be read');
  const allow = stage.denyStorage('get');
  (await logIn(stage)).knapsackVo.addGoods('star');
  Time.update(2);
  allow();
  Time.update(10);
  expect([(await logIn(stage)).knapsackVo.has('star'), reload.mock.calls.length]).toEqual([1, 0]);
});

it('a failed read of the storage is repeated', async () => {
  openDevice(new TestServer().http);
  (await logIn(stage)).knapsackVo.addGoods('star', 2);
  Time.update(2);
  let failures = 1;
  stage.denyStorage('get', (key) => key.endsWith('VIruRiza') && failures-- > 0);
  expect((await logIn(stage)).knapsackVo.has('star')).toBe(2);
});

it('everything else is saved although one entry can never be read', async () => {
  openDevice(new TestServer().http);
  await logIn(stage);
  new KnapsackVo.Mgr(true, 'UserEquipPack').addGoods('sword');
  Time.update(2);
  stage.denyStorage('get', (key) => key.endsWith('UserEquipPack'));
  stage.expectError('could not be read');
  (await logIn(stage)).knapsackVo.addGoods('star');
  Time.update(2);
  expect((await logIn(stage)).knapsackVo.has('star')).toBe(1);
});

it("entries that the platform doesn't list are found", async () => {
  openDevice(new TestServer().http);
  (await logIn(stage)).knapsackVo.addGoods('star', 2);
  new KnapsackVo.Mgr(true, 'UserEquipPack').addGoods('sword');
  Time.update(2);
  stage.host.store.keys = () => [];
  const { knapsackVo } = await logIn(stage);
  expect([knapsackVo.has('star'), new KnapsackVo.Mgr(true, 'UserEquipPack').has('sword')]).toEqual([2, 1]);
});

it('the login continues if the platform or the test panel throws an error', async () => {
  const server = new TestServer();
  server.switches = { GM: 1, fightStamina: 4 };
  openDevice(server.http, { knifePassLv: 3 });
  const fail = (what: string) => () => {
    throw new Error(`broken ${what}`);
  };
  Manager.testPanel = { open: fail('panel') };
  vi.spyOn(TestHost.prototype, 'showPrivacy').mockImplementation(fail('prompt'));
  vi.spyOn(TestHost.prototype, 'preLoadRewardVideo').mockImplementation(fail('video'));
  for (const what of ['panel', 'prompt', 'video']) stage.expectError(`broken ${what}`);
  const vo = await logIn(stage);
  expect([vo.switchVo.fightStamina, vo.userVo.knifePassLv]).toEqual([4, 3]);
  Manager.testPanel = null;
  vi.restoreAllMocks();
});

it("the server's responses don't appear in the console", async () => {
  const print = vi.spyOn(console, 'log').mockImplementation(() => {});
  openDevice(async () => ({ status: 200, text: '{"code":0,"data":{"MOKW":"secret' }));
  log.silent = false;
  await logIn(stage);
  expect(print.mock.calls.length).toBeGreaterThan(3);
  expect(JSON.stringify(print.mock.calls)).not.toContain('secret');
  vi.restoreAllMocks();
});

const answer =
  (text: string, status = 200): Http =>
  async () => ({ status, text });

const FAILURES: Record<string, Http> = {
  nothing: () => Promise.reject(new Error('offline')),
  'an error page': answer('<h1>Bad gateway</h1>', 502),
  'a redirect': answer('', 302),
  'broken JSON': answer('{"code":0,"data":{'),
  'no data': answer('{"code":500,"msg":"data"}'),
  'data of another type': answer('{"code":0,"data":"none"}'),
  'fields of another type': answer('{"code":0,"data":{"time":{},"list":{},"MOKW":[],"fightStamina":[]}}'),
  'a time in milliseconds': answer('{"code":0,"data":{"time":1700000000000}}'),
  nulls: answer('{"code":0,"data":{"time":null,"list":[null],"MOKW":null,"GM":null}}'),
};

it.each(Object.entries(FAILURES))(
  'the game starts with the data on the device if the server responds with %s',
  async (what, http) => {
    openDevice(http, { knifePassLv: 3, saveDataTime: 5 });
    if (what === 'fields of another type') stage.expectError("The cloud save can't be read");
    const vo = await logIn(stage);
    expect(vo.userVo).toMatchObject({ knifePassLv: 3, loginCount: 1 });
    expect(vo.switchVo.fightStamina).toBe(2);
    expect(Time.serverTimeMs).toBe(stage.now);
    expect(vo.knapsackVo.size).toBe(0);
  },
);

it('a day that begins during the login resets the daily data', async () => {
  const server = new TestServer();
  const beforeMidnight = new Date(2026, 0, 15, 23, 59, 55).getTime();
  server.seconds = beforeMidnight / 1000;
  stage = Stage.create({
    now: beforeMidnight,
    http: (request) => {
      if (request.url.includes('share_list')) stage.now += 10_000;
      return server.http(request);
    },
  });
  const dailyData = { curday: 15, curdate: '2026-01-15', fightcount: 7, isnewday: false };
  storage.setItem(StorageID.UserData, JSON.stringify({ day: 15, dayDate: '2026-01-15', dailyData }));
  const { userVo } = await logIn(stage);
  expect(userVo.dailyData).toMatchObject({ curday: 16, fightcount: 0, isnewday: true, freeCoin: true });
});

it('platforms without tabs never read the lock between tabs, because each read delays the game', async () => {
  openDevice(new TestServer().http);
  const get = vi.spyOn(stage.host.store, 'get');
  const vo = await logIn(stage);
  vo.knapsackVo.addGoods('star');
  Time.update(2);
  expect(get).toHaveBeenCalledWith('dragon.VIruRiza');
  expect(get).not.toHaveBeenCalledWith('dragonPage');
});
