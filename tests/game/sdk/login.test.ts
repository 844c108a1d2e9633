import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Stage } from '#engine/headless/stage';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { SdkLauncher } from '#game/launch/SdkLauncher';
import { StorageID } from '#game/manager/StorageID';
import { StorageManager } from '#game/manager/StorageManager';
import { Time } from '#game/manager/Time';
import { VoManager } from '#game/vo/VoManager';
import { Office } from './Office';
import { startOn } from './TestHost';

await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('./Office');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

type Http = Office['http'];

let stage: Stage;
let office: Office;
beforeEach(() => {
  office = new Office();
});
afterEach(() => {
  Time.reset();
  stage.end();
});

/** Runs the whole login against this back office; the storage holds what `store` puts there. */
async function login(http: Http, store: () => void = () => {}): Promise<VoManager> {
  stage = Stage.create({ http, now: 1_700_000_000_000 });
  startOn();
  store();
  let isFinished = false;
  const finish = () => {
    isFinished = true;
  };
  Notifier.addListener(ListenID.Login_Finish, finish);
  new SdkLauncher(null, null);
  for (let i = 0; i < 200 && !isFinished; i++) {
    Time.update(0.1);
    await stage.frame();
  }
  Notifier.removeListener(ListenID.Login_Finish, finish);
  expect(isFinished).toBe(true);
  return VoManager.instance;
}

const player = (fields: object): string => JSON.stringify({ knifePassLv: 1, ...fields });

const storeLocal = (fields: object) => () =>
  StorageManager.instance.setString(StorageID.UserData, player(fields));

const cloudOf = (fields: object): string =>
  JSON.stringify({ [StorageID.UserData]: player(fields), bag: '{"2":{"id":2,"num":9,"type":1}}', count: 5 });

it('takes time, switches and shares from the back office', async () => {
  const vo = await login(office.http);
  expect(Math.floor(Time.serverTime)).toBe(
    office.seconds + Math.round((stage.now - 1_700_000_000_000) / 1000),
  );
  expect(vo.switchVo.fightStamina).toBe(4);
  expect(vo.userVo).toMatchObject({ loginDay: 1, isNewUser: true, loginCount: 0, openId: 'player-1' });
  expect(vo.userVo.dailyData).toMatchObject({ freeCoin: true, freeDiamond: true });
});

it.each([
  ['takes the cloud copy over an older local record', storeLocal({ saveDataTime: 100 }), 7],
  ['takes it over one that was never pushed', storeLocal({}), 7],
  ['takes it on a new device', undefined, 7],
  ['keeps a newer local record', storeLocal({ saveDataTime: 300 }), 1],
  ['keeps one that is as old', storeLocal({ saveDataTime: 200 }), 1],
])('%s', async (_what, store, expected) => {
  office.saved['player-1'] = { MOKW: cloudOf({ knifePassLv: 7, saveDataTime: 200 }) };
  const vo = await login(office.http, store);
  expect(vo.userVo.knifePassLv).toBe(expected);
  expect(StorageManager.instance.getString('bag') !== '').toBe(expected === 7);
  expect(StorageManager.instance.getNumber('count')).toBe(0);
});

it.each(['', '{"userdata":', '[]', 'null', '{"userdata":"{"}', '{"userdata":5}', '{"userdata":"[]"}', '{}'])(
  'stays with the local record when the cloud holds %s',
  async (text) => {
    office.saved['player-1'] = { MOKW: text };
    const vo = await login(office.http, storeLocal({ knifePassLv: 3 }));
    expect(vo.userVo.knifePassLv).toBe(3);
  },
);

it('leaves the cloud save alone when the device has no room for it', async () => {
  const saved = cloudOf({ knifePassLv: 7, saveDataTime: 200 });
  office.saved['player-1'] = { MOKW: saved };
  const vo = await login(office.http, () => {
    storeLocal({ saveDataTime: 100 })();
    stage.expectError('The cloud save could not be taken over');
    const { set } = stage.host.store;
    stage.host.store.set = (key, value) => {
      if (key.endsWith('bag')) throw new Error('full');
      set(key, value);
    };
  });
  expect(vo.userVo.saveDataTime).toBe(100);
  StorageManager.instance.pushAllDataSave();
  await stage.frame();
  expect(office.saved['player-1']).toEqual({ MOKW: saved });
});

it('starts although the device can’t read, and writes over nothing', async () => {
  const vo = await login(office.http, () => {
    storeLocal({ knifePassLv: 3 })();
    for (const key of ['userdata', 'VIruRiza']) stage.expectError(`"${key}" could not be read`);
    stage.host.store.get = () => {
      throw new Error('denied');
    };
  });
  vo.saveUserData();
  expect([...stage.store.values()].join()).toContain('"knifePassLv":3');
});

it.each([
  ['was read', 'nothing', 1],
  ['could not be read', 'multi-get', 0],
])('writes the cloud save only when it %s', async (_what, broken, pushes) => {
  const http: Http = (request) => (request.url.includes(broken) ? Promise.reject() : office.http(request));
  const vo = await login(http);
  vo.knapsackVo.addGoods('star');
  Time.update(1.1);
  Time.update(10.1);
  await stage.frame();
  expect(office.requests.filter((request) => request.startsWith('POST'))).toHaveLength(pushes);
});

const answer =
  (text: string, status = 200): Http =>
  async () => ({ status, text });

const FAILURES: Record<string, Http> = {
  'no answer': () => Promise.reject(new Error('offline')),
  'an error page': answer('<h1>Bad gateway</h1>', 502),
  'a redirect': answer('', 302),
  'broken JSON': answer('{"code":0,"data":{'),
  'no data': answer('{"code":500,"msg":"data"}'),
  'data of another kind': answer('{"code":0,"data":"none"}'),
  'fields of another kind': answer('{"code":0,"data":{"time":{},"list":{},"MOKW":[],"fightStamina":[]}}'),
  'a time beyond all calendars': answer('{"code":0,"data":{"time":1700000000000}}'),
  'null everywhere': answer('{"code":0,"data":{"time":null,"list":[null],"MOKW":null,"GM":null}}'),
};

it.each(Object.entries(FAILURES))(
  'starts with what it has when the back office gives %s',
  async (_what, http) => {
    const vo = await login(http, storeLocal({ knifePassLv: 3, saveDataTime: 5 }));
    expect(vo.userVo).toMatchObject({ knifePassLv: 3, loginCount: 1 });
    expect(vo.switchVo.fightStamina).toBe(2);
    expect(Time.serverTimeMs).toBe(stage.now);
    expect(vo.knapsackVo.size).toBe(0);
  },
);
