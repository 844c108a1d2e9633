import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { log, storage, system } from '#engine';
import { Stage } from '#engine/headless/stage';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { StorageManager } from '#game/manager/StorageManager';
import { CodeClaims } from '#game/module/activity/CodeClaims';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { usedLiveCodes } from '#game/vo/StoredList';
import { VoManager } from '#game/vo/VoManager';
import { logIn } from './logIn';
import { Office } from './Office';
import { TestHost } from './TestHost';

await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('./Office');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

let office: Office;
let stage: Stage;
beforeEach(() => {
  office = new Office();
  stage = Stage.create({ http: (request) => office.http(request) });
});
afterEach(() => {
  TestHost.openId = 'player-1';
  Time.reset();
  vi.restoreAllMocks();
  stage.end();
});

const storeLocal = (record: object) => storage.setItem(StorageID.UserData, JSON.stringify(record));
const storeCloud = (text: string) => {
  office.saved['player-1'] = { MOKW: text };
};
const cloudText = () => office.saved['player-1']?.MOKW ?? '';
const cloudRecord = () => JSON.parse(JSON.parse(cloudText()).userdata);
const pushes = () => office.requests.filter((request) => request.startsWith('POST')).length;

/** Frames of the game, as its launcher runs them. */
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
    ['takes the cloud copy over an older local record', { knifePassLv: 1, saveDataTime: 100 }, 7],
    ['takes it over one that was never pushed', { knifePassLv: 1 }, 7],
    ['takes it on a new device', null, 7],
    ['keeps a newer local record', { knifePassLv: 1, saveDataTime: 300 }, 1],
    ['keeps one that is as old', { knifePassLv: 1, saveDataTime: 200 }, 1],
  ])('%s', async (_what, local, expected) => {
    storeCloud(cloud);
    if (local) storeLocal(local);
    const vo = await logIn(stage);
    expect(vo.userVo.knifePassLv).toBe(expected);
    expect(StorageManager.instance.getString('bag') !== '').toBe(expected === 7);
    expect(StorageManager.instance.getNumber('count')).toBe(0);
  });

  it.each(['{"userdata":', '[]', 'null', '{"userdata":"{"}', '{"userdata":5}', '{"userdata":"[]"}', '{}'])(
    'leaves a cloud save alone that it can’t read: %s',
    async (text) => {
      storeCloud(text);
      stage.expectError("The cloud save can't be read");
      const vo = await logIn(stage);
      vo.knapsackVo.addGoods('star');
      await play(60);
      expect([cloudText(), pushes()]).toEqual([text, 0]);
    },
  );
});

describe('while the game runs', () => {
  it('follows ten seconds after the last of many saves', async () => {
    // Tasks are only saved on the device.
    storage.setItem('GameTaskDay', '[]');
    const vo = await logIn(stage);
    StorageManager.instance.setNumber('five', 5);
    StorageManager.instance.setNumber('zero', 0);
    StorageManager.instance.setString('empty', '');
    for (let i = 0; i < 5; i++) {
      vo.knapsackVo.addGoods('star');
      await play(9);
    }
    expect(pushes()).toBe(0);
    await play(3);
    expect(pushes()).toBe(1);
    const values = JSON.parse(cloudText());
    expect(Object.keys(values).sort()).toEqual(['VIruRiza', 'five', 'userdata']);
    expect([values.five, values.VIruRiza]).toEqual([5, StorageManager.instance.getString('VIruRiza')]);
  });

  it('is not put off by the player record, which changes every second', async () => {
    const vo = await logIn(stage);
    for (let second = 0; second < 12; second++) {
      vo.userVo.energy_refreshCd++;
      await play(1);
    }
    expect(pushes()).toBe(1);
  });

  it('follows once when the page goes out of sight, with what was still to be written', async () => {
    const vo = await logIn(stage);
    vo.knapsackVo.addGoods('star');
    system.emit('hide');
    system.emit('show');
    await stage.frame();
    expect(pushes()).toBe(1);
    expect(cloudText()).toContain('star');
  });

  it('gift codes stay used after the game was removed and installed again', async () => {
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
    new CodeClaims().use(code);
    usedLiveCodes.add('LIVE');
    await play(12);
    stage.store.clear();
    await logIn(stage);
    expect([new CodeClaims().isUsed(code), usedLiveCodes.has('LIVE')]).toEqual([true, true]);
  });

  it('is tried again after a push that failed', async () => {
    await logIn(stage);
    const { http } = office;
    Object.assign(office, { http: () => Promise.reject(new Error('offline')) });
    await play(12);
    expect(cloudText()).toBe('');
    Object.assign(office, { http });
    await play(31);
    expect(cloudText()).not.toBe('');
  });
});

describe('when the login could not ask for it', () => {
  /** The first question for the cloud save finds nobody. */
  const failOnce = () => {
    const { http } = office;
    Object.assign(office, {
      http: (request: Parameters<typeof http>[0]) => {
        if (!request.url.includes('multi-get')) return http(request);
        Object.assign(office, { http });
        return Promise.reject(new Error('offline'));
      },
    });
  };

  it('is read before the first push', async () => {
    failOnce();
    await logIn(stage);
    await play(12);
    expect(cloudRecord()).toMatchObject({ openId: 'player-1' });
  });

  it('lets the player begin anew with what he has there', async () => {
    storeCloud(JSON.stringify({ userdata: JSON.stringify({ knifePassLv: 7, saveDataTime: 200 }) }));
    failOnce();
    const reload = vi.spyOn(stage.host, 'reload');
    const vo = await logIn(stage);
    expect(vo.userVo.knifePassLv).toBe(0);
    await play(12);
    system.emit('hide');
    system.emit('show');
    expect([reload.mock.calls.length, pushes()]).toEqual([1, 0]);
    expect((await logIn(stage)).userVo.knifePassLv).toBe(7);
  });
});

describe('when another account comes to the device', () => {
  const stars = (vo: VoManager) => vo.knapsackVo.has('star');
  const logInAs = (player: string): Promise<VoManager> => {
    TestHost.openId = player;
    return logIn(stage);
  };
  /** One star of his is in the cloud, another one on the device only. */
  const playFirst = async (): Promise<VoManager> => {
    const vo = await logInAs('player-1');
    vo.knapsackVo.addGoods('star');
    await play(12);
    vo.knapsackVo.addGoods('star');
    return vo;
  };

  it('each finds what is his, in the cloud and on the device', async () => {
    await playFirst();
    await play(2);
    const bag = JSON.stringify({ star: { id: 'star', num: 7, type: 1 } });
    const record = JSON.stringify({ openId: 'player-2', saveDataTime: 5 });
    office.saved['player-2'] = { MOKW: JSON.stringify({ VIruRiza: bag, userdata: record }) };
    const before = cloudText();
    const second = await logInAs('player-2');
    expect(stars(second)).toBe(7);
    second.knapsackVo.addGoods('star');
    await play(12);
    const pushed = JSON.parse(office.saved['player-2']!.MOKW!);
    expect(Object.keys(pushed).sort()).toEqual(['VIruRiza', 'userdata']);
    expect(cloudText()).toBe(before);

    expect(stars(await logInAs('player-1'))).toBe(2);
    await play(12);
    expect(stars(await logInAs('player-2'))).toBe(8);
  });

  it('while the game runs, it starts anew, and nothing is saved in between', async () => {
    const reload = vi.spyOn(stage.host, 'reload');
    const first = await playFirst();
    first.openId = 'player-2';
    first.knapsackVo.addGoods('star', 5);
    StorageManager.instance.setNumber('late', 1);
    await play(20);
    expect([reload.mock.calls.length, office.saved['player-2']]).toEqual([1, undefined]);
    const second = await logInAs('player-2');
    expect([stars(second), StorageManager.instance.getNumber('late')]).toEqual([0, 0]);
    expect(stars(await logInAs('player-1'))).toBe(2);
  });

  it('while the game still asks for the first one’s save, nothing is mixed up', async () => {
    await playFirst();
    await play(12);
    const before = cloudText();
    const { http } = office;
    const reload = vi.spyOn(stage.host, 'reload');
    Object.assign(office, {
      http: (request: Parameters<typeof http>[0]) => {
        if (request.url.includes('multi-get')) VoManager.instance.openId = 'player-2';
        return http(request);
      },
    });
    stage.expectError('Another player has logged in');
    await logInAs('player-1');
    Object.assign(office, { http });
    await play(12);
    expect([reload.mock.calls.length, cloudText() === before, office.saved['player-2']]).toEqual([
      1,
      true,
      undefined,
    ]);
    expect([stars(await logInAs('player-2')), stars(await logInAs('player-1'))]).toEqual([0, 2]);
  });

  it('nobody loses anything to a storage that refuses one thing at that login', async () => {
    await playFirst();
    await play(2);
    (await logInAs('player-2')).knapsackVo.addGoods('star', 7);
    await play(12);
    const stored = [...stage.store];
    const { saved } = office;
    stage.expectError('could not be stored');

    let writes = 1;
    for (let refused = 1; refused <= writes; refused++) {
      for (const [key, value] of stored) stage.store.set(key, value);
      office.saved = structuredClone(saved);
      writes = 0;
      const allow = stage.deny('set', () => ++writes === refused);
      await logInAs('player-1');
      await play(12);
      allow();
      const second = stars(await logInAs('player-2'));
      expect([refused, second, stars(await logInAs('player-1'))]).toEqual([refused, 7, 2]);
    }
  });

  it('nobody plays in another one’s place while the device can’t be read', async () => {
    await playFirst();
    await play(2);
    (await logInAs('player-2')).knapsackVo.addGoods('star', 7);
    await play(12);
    stage.expectError('denied');
    stage.expectError('could not be read');
    for (let first = 1; first <= 6; first++) {
      let reads = 0;
      const allow = stage.deny('get', () => ++reads >= first && reads < first + 3);
      await logInAs('player-2');
      await play(45);
      allow();
      const own = stars(await logInAs('player-1'));
      expect([first, own, stars(await logInAs('player-2'))]).toEqual([first, 2, 7]);
    }
  });

  it('one failed read at login costs nothing, though the cloud has less', async () => {
    await playFirst();
    // Features make their bags and records at its end.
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
      const allow = stage.deny('get', () => ++reads === failing);
      const vo = await logInAs('player-1');
      allow();
      expect([failing, stars(vo), gear.has('sword')]).toEqual([failing, failing + 1, 1]);
      vo.knapsackVo.addGoods('star');
      await play(2);
    }
    expect(failures).toHaveBeenCalled();
    Notifier.removeListener(ListenID.Login_Finish, makeGear);
  });

  it('begins anew once the device gives what it couldn’t at the login', async () => {
    await playFirst();
    await play(2);
    const allow = stage.deny('get', (key) => key.endsWith(StorageID.VIruRiza));
    stage.expectError('could not be read');
    const reload = vi.spyOn(stage.host, 'reload');
    const vo = await logInAs('player-1');
    await play(30);
    expect([stars(vo), reload.mock.calls.length]).toEqual([0, 0]);
    allow();
    await play(10);
    expect([reload.mock.calls.length, stars(await logInAs('player-1'))]).toEqual([1, 2]);
  });

  it.each(['player-9', 'play'])('goes on with the own game though the device notes %s', async (noted) => {
    await playFirst();
    await play(2);
    stage.store.set('dragonPlayer', noted);
    expect(stars(await logInAs(''))).toBe(2);
  });

  it('starts in his own place also when the record there names somebody else', async () => {
    await playFirst();
    await play(2);
    storage.setItem('account/player-2/userdata', '{"openId":"player-1","knifePassLv":3}');
    const reload = vi.spyOn(stage.host, 'reload');
    const { userVo } = await logInAs('player-2');
    expect([reload.mock.calls.length, userVo.openId, userVo.knifePassLv]).toEqual([0, 'player-2', 3]);
  });

  it('knows whose game it is, though he couldn’t be asked for the last time', async () => {
    await playFirst();
    await play(2);
    await logInAs('');
    await play(12);
    expect(stars(await logInAs('player-2'))).toBe(0);
    expect(stars(await logInAs('player-1'))).toBe(2);
  });
});

it('never wins over newer progress because a clock was set back', async () => {
  const vo = await logIn(stage);
  await play(12);
  const { saveDataTime } = vo.userVo;
  office.seconds -= 86_400;
  const later = await logIn(stage);
  later.userVo.knifePassLv = 5;
  later.knapsackVo.addGoods('star');
  await play(12);
  expect(cloudRecord()).toMatchObject({ knifePassLv: 5 });
  expect(cloudRecord().saveDataTime).toBeGreaterThan(saveDataTime);
});

it('neither begins anew for ever nor touches the cloud on a device that can’t be read', async () => {
  (await logIn(stage)).knapsackVo.addGoods('star');
  await play(12);
  stage.deny('get');
  for (const message of ['denied', 'could not be read']) stage.expectError(message);
  const reload = vi.spyOn(stage.host, 'reload');
  const before = cloudText();
  await logIn(stage);
  await play(30);
  expect([reload.mock.calls.length, cloudText()]).toEqual([0, before]);
});

it('keeps what a full device has no room for', async () => {
  const before = await logIn(stage);
  before.knapsackVo.addGoods('star');
  await play(12);
  const allow = stage.deny('set', (key) => key.endsWith(StorageID.VIruRiza));
  stage.expectError('"VIruRiza" could not be stored');
  before.knapsackVo.addGoods('star', 4);
  await play(12);

  const after = await logIn(stage);
  expect(after.knapsackVo.has('star')).toBe(5);
  await play(12);
  expect((await logIn(stage)).knapsackVo.has('star')).toBe(5);

  allow();
  await play(12);
  office.saved = {};
  expect((await logIn(stage)).knapsackVo.has('star')).toBe(5);
});
