import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { log, storage, system } from '#engine';
import { Stage } from '#engine/headless/stage';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { StorageManager } from '#game/manager/StorageManager';
import { UsedCodes } from '#game/module/activity/UsedCodes';
import { getBestScore, saveBestScore } from '#game/module/ModeMaterial/fruit/bestScore';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { usedLiveCodes } from '#game/vo/StoredList';
import { VoManager } from '#game/vo/VoManager';
import { logIn } from './logIn';
import { TestHost } from './TestHost';
import { TestServer } from './TestServer';

await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('./TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

let server: TestServer;
let stage: Stage;
beforeEach(() => {
  server = new TestServer();
  stage = Stage.create({ http: (request) => server.http(request) });
});
afterEach(() => {
  TestHost.openId = 'player-1';
  Time.reset();
  vi.restoreAllMocks();
  stage.end();
});

const storeLocal = (record: object) => storage.setItem(StorageID.UserData, JSON.stringify(record));
const storeCloud = (text: string) => {
  server.saved['player-1'] = { MOKW: text };
};
const cloudText = () => server.saved['player-1']?.MOKW ?? '';
const cloudRecord = () => JSON.parse(JSON.parse(cloudText()).userdata);
const uploads = () => server.requests.filter((request) => request.startsWith('POST')).length;

/** Runs the game for this many seconds, with one frame per second. */
async function play(seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second++) {
    Time.update(1);
    await stage.frame();
  }
}

describe('at login', () => {
  const cloud = JSON.stringify({
    [StorageID.UserData]: JSON.stringify({ knifePassLv: 7, saveDataTime: 200 }),
    bag: '{"2":{"id":2,"num":9,"type":1}}',
    count: 5,
  });

  it.each([
    ['the cloud save replaces an older local record', { knifePassLv: 1, saveDataTime: 100 }, 7],
    ['the cloud save replaces a local record that was never uploaded', { knifePassLv: 1 }, 7],
    ['the cloud save is used on a new device', null, 7],
    ['a newer local record is kept', { knifePassLv: 1, saveDataTime: 300 }, 1],
    ['a local record of the same age is kept', { knifePassLv: 1, saveDataTime: 200 }, 1],
  ])('%s', async (_what, local, expected) => {
    storeCloud(cloud);
    if (local) storeLocal(local);
    const vo = await logIn(stage);
    expect(vo.userVo.knifePassLv).toBe(expected);
    expect(StorageManager.instance.getString('bag') !== '').toBe(expected === 7);
    expect(StorageManager.instance.getNumber('count')).toBe(0);
  });

  it.each(['{"userdata":', '[]', 'null', '{"userdata":"{"}', '{"userdata":5}', '{"userdata":"[]"}', '{}'])(
    "a cloud save that can't be read is never overwritten: %s",
    async (text) => {
      storeCloud(text);
      stage.expectError("The cloud save can't be read");
      const vo = await logIn(stage);
      vo.knapsackVo.addGoods('star');
      await play(60);
      expect([cloudText(), uploads()]).toEqual([text, 0]);
    },
  );
});

describe('while the game runs', () => {
  it('the cloud save is uploaded ten seconds after the last of many changes', async () => {
    // Task progress is only saved on the device, so it must not appear in the cloud save.
    storage.setItem('GameTaskDay', '[]');
    const vo = await logIn(stage);
    StorageManager.instance.setNumber('five', 5);
    StorageManager.instance.setNumber('zero', 0);
    StorageManager.instance.setString('empty', '');
    for (let i = 0; i < 5; i++) {
      vo.knapsackVo.addGoods('star');
      await play(9);
    }
    expect(uploads()).toBe(0);
    await play(3);
    expect(uploads()).toBe(1);
    const values = JSON.parse(cloudText());
    expect(Object.keys(values).sort()).toEqual(['VIruRiza', 'five', 'userdata']);
    expect([values.five, values.VIruRiza]).toEqual([5, StorageManager.instance.getString('VIruRiza')]);
  });

  it("the upload isn't delayed by the player record, which changes every second", async () => {
    const vo = await logIn(stage);
    for (let second = 0; second < 12; second++) {
      vo.userVo.energy_refreshCd++;
      await play(1);
    }
    expect(uploads()).toBe(1);
  });

  it('the cloud save is uploaded once when the page is hidden, including pending changes', async () => {
    const vo = await logIn(stage);
    vo.knapsackVo.addGoods('star');
    system.emit('hide');
    system.emit('show');
    await stage.frame();
    expect(uploads()).toBe(1);
    expect(cloudText()).toContain('star');
  });

  it('used gift codes and the best score are kept after the game was reinstalled', async () => {
    const code = {
      name: 'gift',
      code: 'GIFT',
      type: 1,
      startTime: 0,
      endTime: 1e12,
      reward: [],
      rewardCount: [],
    };
    await logIn(stage);
    new UsedCodes().markUsed(code);
    usedLiveCodes.add('LIVE');
    saveBestScore(7);
    await play(12);
    stage.store.clear();
    await logIn(stage);
    expect([new UsedCodes().isUsed(code), usedLiveCodes.has('LIVE'), getBestScore()]).toEqual([
      true,
      true,
      7,
    ]);
  });

  it('a failed upload is repeated', async () => {
    await logIn(stage);
    const { http } = server;
    Object.assign(server, { http: () => Promise.reject(new Error('offline')) });
    await play(12);
    expect(cloudText()).toBe('');
    Object.assign(server, { http });
    await play(31);
    expect(cloudText()).not.toBe('');
  });
});

describe("if the cloud save couldn't be read at login", () => {
  /** Makes the first request for the cloud save fail. */
  const failOnce = () => {
    const { http } = server;
    Object.assign(server, {
      http: (request: Parameters<typeof http>[0]) => {
        if (!request.url.includes('multi-get')) return http(request);
        Object.assign(server, { http });
        return Promise.reject(new Error('offline'));
      },
    });
  };

  it('the cloud save is read before the first upload', async () => {
    failOnce();
    await logIn(stage);
    await play(12);
    expect(cloudRecord()).toMatchObject({ openId: 'player-1' });
  });

  it("the game restarts with the player's data from the cloud once it can be read", async () => {
    storeCloud(JSON.stringify({ userdata: JSON.stringify({ knifePassLv: 7, saveDataTime: 200 }) }));
    failOnce();
    const reload = vi.spyOn(stage.host, 'reload');
    const vo = await logIn(stage);
    expect(vo.userVo.knifePassLv).toBe(0);
    await play(12);
    system.emit('hide');
    system.emit('show');
    expect([reload.mock.calls.length, uploads()]).toEqual([1, 0]);
    expect((await logIn(stage)).userVo.knifePassLv).toBe(7);
  });
});

describe('when another account uses the device', () => {
  const stars = (vo: VoManager) => vo.knapsackVo.has('star');
  const logInAs = (player: string): Promise<VoManager> => {
    TestHost.openId = player;
    return logIn(stage);
  };
  /**
   * Gives the first player one star that is also saved in the cloud, and another star that is only saved on the device.
   */
  const playFirst = async (): Promise<VoManager> => {
    const vo = await logInAs('player-1');
    vo.knapsackVo.addGoods('star');
    await play(12);
    vo.knapsackVo.addGoods('star');
    return vo;
  };

  it('each account has its own data, in the cloud and on the device', async () => {
    await playFirst();
    await play(2);
    const bag = JSON.stringify({ star: { id: 'star', num: 7, type: 1 } });
    const record = JSON.stringify({ openId: 'player-2', saveDataTime: 5 });
    server.saved['player-2'] = { MOKW: JSON.stringify({ VIruRiza: bag, userdata: record }) };
    const before = cloudText();
    const second = await logInAs('player-2');
    expect(stars(second)).toBe(7);
    second.knapsackVo.addGoods('star');
    await play(12);
    const pushed = JSON.parse(server.saved['player-2']!.MOKW!);
    expect(Object.keys(pushed).sort()).toEqual(['VIruRiza', 'userdata']);
    expect(cloudText()).toBe(before);

    expect(stars(await logInAs('player-1'))).toBe(2);
    await play(12);
    expect(stars(await logInAs('player-2'))).toBe(8);
  });

  it('the running game restarts, and nothing is saved in between', async () => {
    const reload = vi.spyOn(stage.host, 'reload');
    const first = await playFirst();
    first.openId = 'player-2';
    first.knapsackVo.addGoods('star', 5);
    StorageManager.instance.setNumber('late', 1);
    await play(20);
    expect([reload.mock.calls.length, server.saved['player-2']]).toEqual([1, undefined]);
    const second = await logInAs('player-2');
    expect([stars(second), StorageManager.instance.getNumber('late')]).toEqual([0, 0]);
    expect(stars(await logInAs('player-1'))).toBe(2);
  });

  it("nothing is mixed up while the first account's cloud save is still being requested", async () => {
    await playFirst();
    await play(12);
    const before = cloudText();
    const { http } = server;
    const reload = vi.spyOn(stage.host, 'reload');
    Object.assign(server, {
      http: (request: Parameters<typeof http>[0]) => {
        if (request.url.includes('multi-get')) VoManager.instance.openId = 'player-2';
        return http(request);
      },
    });
    stage.expectError('Another player has logged in');
    await logInAs('player-1');
    Object.assign(server, { http });
    await play(12);
    expect([reload.mock.calls.length, cloudText() === before, server.saved['player-2']]).toEqual([
      1,
      true,
      undefined,
    ]);
    expect([stars(await logInAs('player-2')), stars(await logInAs('player-1'))]).toEqual([0, 2]);
  });

  it('no account loses anything if storage rejects a single write at login', async () => {
    await playFirst();
    await play(2);
    (await logInAs('player-2')).knapsackVo.addGoods('star', 7);
    await play(12);
    const stored = [...stage.store];
    const { saved } = server;
    stage.expectError('could not be stored');

    let writes = 1;
    for (let rejected = 1; rejected <= writes; rejected++) {
      for (const [key, value] of stored) stage.store.set(key, value);
      server.saved = structuredClone(saved);
      writes = 0;
      const allowStorage = stage.denyStorage('set', () => ++writes === rejected);
      await logInAs('player-1');
      await play(12);
      allowStorage();
      const second = stars(await logInAs('player-2'));
      expect([rejected, second, stars(await logInAs('player-1'))]).toEqual([rejected, 7, 2]);
    }
  });

  it("no account plays with the data of another one while storage can't be read", async () => {
    await playFirst();
    await play(2);
    (await logInAs('player-2')).knapsackVo.addGoods('star', 7);
    await play(12);
    stage.expectError('denied');
    stage.expectError('could not be read');
    for (let first = 1; first <= 6; first++) {
      let reads = 0;
      const allowStorage = stage.denyStorage('get', () => ++reads >= first && reads < first + 3);
      await logInAs('player-2');
      await play(45);
      allowStorage();
      const own = stars(await logInAs('player-1'));
      expect([first, own, stars(await logInAs('player-2'))]).toEqual([first, 2, 7]);
    }
  });

  it('one failed read at login loses nothing, even if the cloud save contains less', async () => {
    await playFirst();
    // Simulates a feature that creates its bag at the end of the login.
    let gear!: KnapsackVo.Mgr;
    const makeGear = () => {
      gear = new KnapsackVo.Mgr(true, 'UserEquipPack');
    };
    makeGear();
    gear.addGoods('sword');
    await play(2);
    Notifier.addListener(ListenID.Login_Finish, makeGear);
    const failures = vi.spyOn(log, 'error').mockImplementation(() => {});
    let reads = 1;
    for (let failing = 1; failing <= reads; failing++) {
      reads = 0;
      const allowStorage = stage.denyStorage('get', () => ++reads === failing);
      const vo = await logInAs('player-1');
      allowStorage();
      expect([failing, stars(vo), gear.has('sword')]).toEqual([failing, failing + 1, 1]);
      vo.knapsackVo.addGoods('star');
      await play(2);
    }
    expect(failures).toHaveBeenCalled();
    Notifier.removeListener(ListenID.Login_Finish, makeGear);
  });

  it.each([0, 30])(
    "the game restarts once storage returns the data that couldn't be read at login, %i seconds later",
    async (seconds) => {
      await playFirst();
      await play(2);
      const allowStorage = stage.denyStorage('get', (key) => key.endsWith(StorageID.VIruRiza));
      stage.expectError('could not be read');
      const reload = vi.spyOn(stage.host, 'reload');
      const vo = await logInAs('player-1');
      await play(seconds);
      expect([stars(vo), reload.mock.calls.length]).toEqual([0, 0]);
      allowStorage();
      // Even if something reads the entry again, the bag in memory is still outdated.
      StorageManager.instance.getObject(StorageID.VIruRiza);
      await play(10);
      expect([reload.mock.calls.length, stars(await logInAs('player-1'))]).toEqual([1, 2]);
    },
  );

  it.each(['player-9', 'play'])(
    'without a login, the game continues with its own data even if the device names %s as the player',
    async (noted) => {
      await playFirst();
      await play(2);
      stage.store.set('dragonPlayer', noted);
      expect(stars(await logInAs(''))).toBe(2);
    },
  );

  it('an account starts with its own data even if its stored record names another player', async () => {
    await playFirst();
    await play(2);
    storage.setItem('account/player-2/userdata', '{"openId":"player-1","knifePassLv":3}');
    const reload = vi.spyOn(stage.host, 'reload');
    const { userVo } = await logInAs('player-2');
    expect([reload.mock.calls.length, userVo.openId, userVo.knifePassLv]).toEqual([0, 'player-2', 3]);
  });

  it('the device remembers which account its data belongs to, even if the account was unknown at the last login', async () => {
    await playFirst();
    await play(2);
    await logInAs('');
    await play(12);
    expect(stars(await logInAs('player-2'))).toBe(0);
    expect(stars(await logInAs('player-1'))).toBe(2);
  });
});

it('an older cloud save never replaces newer progress because a clock was set back', async () => {
  const vo = await logIn(stage);
  await play(12);
  const { saveDataTime } = vo.userVo;
  server.seconds -= 86_400;
  const later = await logIn(stage);
  later.userVo.knifePassLv = 5;
  later.knapsackVo.addGoods('star');
  await play(12);
  expect(cloudRecord()).toMatchObject({ knifePassLv: 5 });
  expect(cloudRecord().saveDataTime).toBeGreaterThan(saveDataTime);
});

it("if storage can't be read, the game neither restarts forever nor changes the cloud save", async () => {
  (await logIn(stage)).knapsackVo.addGoods('star');
  await play(12);
  stage.denyStorage('get');
  for (const message of ['denied', 'could not be read']) stage.expectError(message);
  const reload = vi.spyOn(stage.host, 'reload');
  const before = cloudText();
  await logIn(stage);
  await play(30);
  expect([reload.mock.calls.length, cloudText()]).toEqual([0, before]);
});

it("the cloud save keeps what doesn't fit on a full device", async () => {
  const before = await logIn(stage);
  before.knapsackVo.addGoods('star');
  await play(12);
  const allowStorage = stage.denyStorage('set', (key) => key.endsWith(StorageID.VIruRiza));
  stage.expectError('"VIruRiza" could not be stored');
  before.knapsackVo.addGoods('star', 4);
  await play(12);

  const after = await logIn(stage);
  expect(after.knapsackVo.has('star')).toBe(5);
  await play(12);
  expect((await logIn(stage)).knapsackVo.has('star')).toBe(5);

  allowStorage();
  await play(12);
  server.saved = {};
  expect((await logIn(stage)).knapsackVo.has('star')).toBe(5);
});
