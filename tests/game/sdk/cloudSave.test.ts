import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { log, storage, system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { StorageManager } from '#game/manager/StorageManager';
import { RedeemedCodes } from '#game/module/activity/RedeemedCodes';
import { UserEquipPack } from '#game/module/lobby/UserEquipPack';
import { getBestScore, saveBestScore } from '#game/module/ModeMaterial/fruit/bestScore';
import { InventoryFlag, StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { RecordVo } from '#game/vo/RecordVo';
import { usedLiveStreamGiftCodes } from '#game/vo/StoredList';
import type { UserVo } from '#game/vo/UserVo';
import { VoManager } from '#game/vo/VoManager';
import { logIn } from './logIn';
import { TestPlatform } from './TestPlatform';
import { TestServer } from './TestServer';

await vi.hoisted(async () => {
  const { ENVIRONMENT_VARIABLES } = await import('./TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT_VARIABLES)) vi.stubEnv(name, value);
});

let server: TestServer;
let game: HeadlessGame;
beforeEach(() => {
  server = new TestServer();
  game = HeadlessGame.create({ http: (request) => server.http(request) });
});
afterEach(() => {
  TestPlatform.openId = 'player-1';
  Time.reset();
  game.end();
});

const storeLocalUserData = (record: object) => storage.setItem(StorageID.UserData, JSON.stringify(record));
const storeCloudSave = (text: string) => {
  server.cloudSaves['player-1'] = { MOKW: text };
};
const getCloudSaveText = () => server.cloudSaves['player-1']?.MOKW ?? '';
const getCloudPlayerRecord = () => JSON.parse(JSON.parse(getCloudSaveText()).userdata);
const getUploadCount = () => server.receivedRequests.filter((request) => request.startsWith('POST')).length;

/** Makes the next request for the cloud save fail. */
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

/** Runs the game for the given number of seconds, with one frame per second. */
async function simulateSeconds(seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second++) {
    Time.update(1);
    await game.runFrame();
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
    storeCloudSave(cloud);
    if (local) storeLocalUserData(local);
    const vo = await logIn(game);
    expect(vo.userVo.knifePassLv).toBe(expected);
    expect(StorageManager.instance.getString('bag') !== '').toBe(expected === 7);
    expect(StorageManager.instance.getNumber('count')).toBe(0);
  });

  it.each(['{"userdata":', '[]', 'null', '{"userdata":"{"}', '{"userdata":5}', '{"userdata":"[]"}', '{}'])(
    "a cloud save that can't be read is replaced on the second day, and a copy is kept: %s",
    async (text) => {
      storeCloudSave(text);
      game.expectError("The cloud save can't be read");
      const firstDay = await logIn(game);
      firstDay.knapsackVo.addGoods('star');
      await simulateSeconds(60);
      expect([getCloudSaveText(), getUploadCount()]).toEqual([text, 0]);

      server.serverTime += 86_400;
      const secondDay = await logIn(game);
      secondDay.knapsackVo.addGoods('star');
      await simulateSeconds(12);
      expect(server.cloudSaves['player-1']).toEqual({
        MOKW: expect.stringContaining('star'),
        'MOKW-Damaged': text,
      });
    },
  );

  it("a cloud save that can't be read isn't replaced before the server has accepted the copy", async () => {
    storeCloudSave('{');
    storeLocalUserData({ loginDay: 5 });
    game.expectError("The cloud save can't be read");
    (await logIn(game)).knapsackVo.addGoods('star');
    const { http } = server;
    const reject = async () => ({ status: 200, text: '{"code":500,"data":{}}' });
    Object.assign(server, {
      http: (request: Parameters<typeof http>[0]) =>
        request.body?.includes('MOKW-Damaged') ? reject() : http(request),
    });
    await simulateSeconds(12);
    Object.assign(server, { http });
    expect(getCloudSaveText()).toBe('{');
    await simulateSeconds(31);
    expect(server.cloudSaves['player-1']).toEqual({
      MOKW: expect.stringContaining('star'),
      'MOKW-Damaged': '{',
    });
  });
});

describe('while the game runs', () => {
  it('the cloud save is uploaded ten seconds after the last of many changes', async () => {
    // Task progress is only saved on the device, so it must not appear in the cloud save.
    storage.setItem('GameTaskDay', '[]');
    const vo = await logIn(game);
    StorageManager.instance.setNumber('five', 5);
    StorageManager.instance.setNumber('zero', 0);
    StorageManager.instance.setString('empty', '');
    for (let i = 0; i < 5; i++) {
      vo.knapsackVo.addGoods('star');
      await simulateSeconds(9);
    }
    expect(getUploadCount()).toBe(0);
    await simulateSeconds(3);
    expect(getUploadCount()).toBe(1);
    const values = JSON.parse(getCloudSaveText());
    expect(Object.keys(values).sort()).toEqual(['VIruRiza', 'five', 'userdata']);
    expect([values.five, values.VIruRiza]).toEqual([5, StorageManager.instance.getString('VIruRiza')]);
  });

  it("the upload isn't delayed by the player record, which changes every second", async () => {
    const vo = await logIn(game);
    for (let second = 0; second < 12; second++) {
      vo.userVo.energy_refreshCd++;
      await simulateSeconds(1);
    }
    expect(getUploadCount()).toBe(1);
  });

  it('the cloud save is uploaded once when the page is hidden, including pending changes', async () => {
    const vo = await logIn(game);
    vo.knapsackVo.addGoods('star');
    system.emit('hide');
    system.emit('show');
    await game.runFrame();
    expect(getUploadCount()).toBe(1);
    expect(getCloudSaveText()).toContain('star');
  });

  /** Uploads a newer save from another device, on which these fields of the player record have changed. */
  const uploadFromOtherDevice = (changes: Partial<UserVo>) => {
    const record = getCloudPlayerRecord();
    const userdata = JSON.stringify({ ...record, ...changes, saveDataTime: record.saveDataTime + 60_000 });
    storeCloudSave(JSON.stringify({ ...JSON.parse(getCloudSaveText()), userdata }));
  };

  /** Makes progress on another device while this one is in the background. */
  const playOnOtherDevice = async (knifePassLv: number) => {
    system.emit('hide');
    await game.runFrame();
    uploadFromOtherDevice({ knifePassLv });
  };

  it.each([
    ['', false],
    [", even if this one can't store anything", true],
  ])(
    'the game restarts with progress from another device whenever the player returns%s',
    async (_condition, isStorageFull) => {
      const reload = vi.spyOn(game.platform, 'reload');
      if (isStorageFull) {
        vi.spyOn(game.platform.store, 'set').mockImplementation(() => {
          throw new Error('full');
        });
        game.expectError('could not be stored yet');
      }
      for (const level of [7, 8]) {
        (await logIn(game)).knapsackVo.addGoods('star');
        await playOnOtherDevice(level);
        system.emit('show');
        await game.runFrame();
      }
      expect([reload.mock.calls.length, (await logIn(game)).userVo.knifePassLv]).toEqual([2, 8]);
    },
  );

  it('after an ad, the game only looks for progress from another device if the player was away for long', async () => {
    const reload = vi.spyOn(game.platform, 'reload');
    (await logIn(game)).knapsackVo.addGoods('star');
    await simulateSeconds(12);
    Manager.AD = { isVideoIng: true } as typeof Manager.AD;
    const { length: requestCount } = server.receivedRequests;
    system.emit('touch');
    system.emit('hide');
    game.currentTimeMs += 30_000;
    system.emit('show');
    await simulateSeconds(12);
    expect(server.receivedRequests.length).toBe(requestCount);

    await playOnOtherDevice(7);
    game.currentTimeMs += 600_000;
    system.emit('show');
    await game.runFrame();
    Manager.AD = null;
    expect([reload.mock.calls.length, (await logIn(game)).userVo.knifePassLv]).toEqual([1, 7]);
  });

  it("the game doesn't restart if the player has only looked at it on another device", async () => {
    const reload = vi.spyOn(game.platform, 'reload');
    const vo = await logIn(game);
    vo.knapsackVo.addGoods('star');
    system.emit('hide');
    await game.runFrame();
    uploadFromOtherDevice({ loginCount: 1 });
    system.emit('show');
    await game.runFrame();
    vo.knapsackVo.addGoods('moon');
    await simulateSeconds(12);
    expect(reload).not.toHaveBeenCalled();
    expect(getCloudSaveText()).toContain('moon');
  });

  it('the game restarts if another device uploads its last progress when this one has already started', async () => {
    const reload = vi.spyOn(game.platform, 'reload');
    (await logIn(game)).knapsackVo.addGoods('star');
    await simulateSeconds(12);
    await logIn(game);
    uploadFromOtherDevice({ knifePassLv: 7 });
    await simulateSeconds(12);
    expect([reload.mock.calls.length, (await logIn(game)).userVo.knifePassLv]).toEqual([1, 7]);
  });

  it('an upload that was suspended with the game does not replace progress from another device', async () => {
    const vo = await logIn(game);
    vo.knapsackVo.addGoods('star');
    await simulateSeconds(12);
    game.currentTimeMs += 1_200_000;
    vo.knapsackVo.addGoods('star');
    const { http } = server;
    let resume!: () => void;
    const suspension = new Promise<void>((resolve) => {
      resume = resolve;
    });
    Object.assign(server, {
      http: async (request: Parameters<typeof http>[0]) => {
        const response = await http(request);
        await suspension;
        return response;
      },
    });
    system.emit('hide');
    await game.runFrame();
    Object.assign(server, { http });
    uploadFromOtherDevice({ knifePassLv: 7 });
    game.currentTimeMs += 300_000;
    resume();
    await game.runFrame();
    system.emit('show');
    await simulateSeconds(12);
    expect(getCloudPlayerRecord().knifePassLv).toBe(7);
  });

  it('everything that a guest has earned is uploaded when the platform identifies the player', async () => {
    TestPlatform.openId = '';
    const vo = await logIn(game);
    vo.knapsackVo.addGoods('star');
    await simulateSeconds(12);
    vo.openId = 'player-1';
    await simulateSeconds(12);
    expect(getCloudSaveText()).toContain('star');
  });

  it('progress that could not be uploaded is kept if the player has only looked at the game on another device', async () => {
    const reload = vi.spyOn(game.platform, 'reload');
    const vo = await logIn(game);
    vo.knapsackVo.addGoods('star');
    await simulateSeconds(12);
    vo.knapsackVo.addGoods('moon');
    const { http } = server;
    Object.assign(server, { http: () => Promise.reject(new Error('offline')) });
    system.emit('hide');
    await game.runFrame();
    Object.assign(server, { http });
    uploadFromOtherDevice({ loginCount: 1 });
    system.emit('show');
    await simulateSeconds(31);
    expect(reload).not.toHaveBeenCalled();
    expect(getCloudSaveText()).toContain('moon');
  });

  it("the cloud save isn't uploaded if the player has neither earned nor spent anything", async () => {
    const saveDailyCounts = (count: number) => {
      StorageManager.instance.setString('bph_dailyAdpackpack', `{"energyad":{"num":${count}}}`);
      RecordVo.SaveData('MBack', `{"activityList":{"2":{"cgNum":${count}}}}`);
    };
    const saveUnlockedChapters = (lvIdUnlock: number[]) =>
      RecordVo.SaveData('ModeChainsLevel', JSON.stringify({ lvIdUnlock }));
    const loadEquipment = () => new UserEquipPack({ checkCanUpgrade: () => {} });
    const firstDay = await logIn(game);
    firstDay.knapsackVo.addGoods('star');
    firstDay.userVo.recommendCode = [{ time: Time.serverTimeMs, code: 'friend', receive: 1 }];
    loadEquipment().addEquipment(1009);
    saveDailyCounts(2);
    saveUnlockedChapters([1]);
    await simulateSeconds(12);
    game.currentTimeMs += 86_400_000;
    server.serverTime += 86_400;
    const nextDay = await logIn(game);
    nextDay.knapsackVo.addGoods(CurrencyConfigDefine.Energy);
    nextDay.knapsackVo.addGoods(InventoryFlag.DouyinDesktopShortcut);
    saveDailyCounts(5);
    saveUnlockedChapters([1, 2]);
    RecordVo.SaveData('TideDefend', `{"tideRecordFreshTime1":${Time.serverTimeMs}}`);
    StorageManager.instance.setObject(StorageID.Setting_Data, { music: false });
    new RedeemedCodes();
    nextDay.userVo.recommendCode = [];
    loadEquipment();
    await simulateSeconds(12);
    expect(getUploadCount()).toBe(1);
    StorageManager.instance.setString('best score', '7');
    nextDay.pushRemoteDataSave();
    await simulateSeconds(12);
    StorageManager.instance.setString('best score', '8');
    nextDay.pushRemoteDataSave();
    await simulateSeconds(12);
    expect(getUploadCount()).toBe(3);
  });

  it('the game restarts with progress from another device when the player touches the screen after a while', async () => {
    const reload = vi.spyOn(game.platform, 'reload');
    (await logIn(game)).knapsackVo.addGoods('star');
    await simulateSeconds(12);
    uploadFromOtherDevice({ knifePassLv: 7 });
    game.currentTimeMs += 61_000;
    system.emit('touch');
    await game.runFrame();
    expect([reload.mock.calls.length, (await logIn(game)).userVo.knifePassLv]).toEqual([1, 7]);
  });

  it("a device that nobody uses doesn't replace progress from another device when energy is restored", async () => {
    const reload = vi.spyOn(game.platform, 'reload');
    const vo = await logIn(game);
    await simulateSeconds(12);
    uploadFromOtherDevice({ knifePassLv: 7 });
    const { now } = game.platform;
    vi.spyOn(game.platform, 'now').mockImplementation(() => now() + 1_200_000);
    vo.knapsackVo.addGoods(CurrencyConfigDefine.Energy);
    await simulateSeconds(12);
    expect([reload.mock.calls.length, (await logIn(game)).userVo.knifePassLv]).toEqual([1, 7]);
  });

  it("progress from another device isn't overwritten if the server is unavailable when the player returns", async () => {
    const reload = vi.spyOn(game.platform, 'reload');
    for (const level of [7, 8]) {
      const vo = await logIn(game);
      vo.knapsackVo.addGoods('star');
      await simulateSeconds(12);
      await playOnOtherDevice(level);
      failOnce();
      system.emit('show');
      vo.knapsackVo.addGoods('star');
      await simulateSeconds(12);
    }
    expect([reload.mock.calls.length, (await logIn(game)).userVo.knifePassLv]).toEqual([2, 8]);
  });

  it("a backpack battle that has ended on another device can't be continued", async () => {
    await logIn(game);
    await simulateSeconds(12);
    RecordVo.SaveData('MBackpackHero', '{"level":1}');
    uploadFromOtherDevice({ knifePassLv: 7 });
    await logIn(game);
    expect(RecordVo.ReadData('MBackpackHero')).toBeUndefined();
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
    await logIn(game);
    new RedeemedCodes().markUsed(code);
    usedLiveStreamGiftCodes.add('LIVE');
    saveBestScore(7);
    await simulateSeconds(12);
    game.storedEntries.clear();
    await logIn(game);
    expect([new RedeemedCodes().isUsed(code), usedLiveStreamGiftCodes.has('LIVE'), getBestScore()]).toEqual([
      true,
      true,
      7,
    ]);
  });

  it('a failed upload is repeated', async () => {
    const vo = await logIn(game);
    await simulateSeconds(12);
    vo.knapsackVo.addGoods('star');
    const { http } = server;
    Object.assign(server, { http: () => Promise.reject(new Error('offline')) });
    await simulateSeconds(12);
    expect(getCloudSaveText()).not.toContain('star');
    Object.assign(server, { http });
    await simulateSeconds(31);
    expect(getCloudSaveText()).toContain('star');
  });
});

describe("if the cloud save couldn't be read at login", () => {
  it('the cloud save is read before the first upload', async () => {
    failOnce();
    await logIn(game);
    await simulateSeconds(12);
    expect(getCloudPlayerRecord()).toMatchObject({ openId: 'player-1' });
    const cloudSaveRequests = server.receivedRequests.filter((request) => request.includes('game-data'));
    expect(cloudSaveRequests[0]).toContain('multi-get');
  });

  it("the game restarts with the player's data from the cloud once it can be read", async () => {
    storeCloudSave(JSON.stringify({ userdata: JSON.stringify({ knifePassLv: 7, saveDataTime: 200 }) }));
    failOnce();
    const reload = vi.spyOn(game.platform, 'reload');
    const vo = await logIn(game);
    expect(vo.userVo.knifePassLv).toBe(0);
    await simulateSeconds(12);
    system.emit('hide');
    system.emit('show');
    expect([reload.mock.calls.length, getUploadCount()]).toEqual([1, 0]);
    expect((await logIn(game)).userVo.knifePassLv).toBe(7);
  });
});

describe('when another account uses the device', () => {
  const getStarCount = (vo: VoManager) => vo.knapsackVo.has('star');
  const logInAs = (player: string): Promise<VoManager> => {
    TestPlatform.openId = player;
    return logIn(game);
  };
  /**
   * Gives the first player one star that is also saved in the cloud, and another star that is only saved on the device.
   */
  const playAsFirstPlayer = async (): Promise<VoManager> => {
    const vo = await logInAs('player-1');
    vo.knapsackVo.addGoods('star');
    await simulateSeconds(12);
    vo.knapsackVo.addGoods('star');
    return vo;
  };

  it('each account has its own data, in the cloud and on the device', async () => {
    await playAsFirstPlayer();
    await simulateSeconds(2);
    const bag = JSON.stringify({ star: { id: 'star', num: 7, type: 1 } });
    const record = JSON.stringify({ openId: 'player-2', saveDataTime: 5 });
    server.cloudSaves['player-2'] = { MOKW: JSON.stringify({ VIruRiza: bag, userdata: record }) };
    const before = getCloudSaveText();
    const second = await logInAs('player-2');
    expect(getStarCount(second)).toBe(7);
    second.knapsackVo.addGoods('star');
    await simulateSeconds(12);
    const uploadedValues = JSON.parse(server.cloudSaves['player-2']!.MOKW!);
    expect(Object.keys(uploadedValues).sort()).toEqual(['VIruRiza', 'userdata']);
    expect(getCloudSaveText()).toBe(before);

    expect(getStarCount(await logInAs('player-1'))).toBe(2);
    await simulateSeconds(12);
    expect(getStarCount(await logInAs('player-2'))).toBe(8);
  });

  it('the running game restarts, and nothing is saved in between', async () => {
    const reload = vi.spyOn(game.platform, 'reload');
    const first = await playAsFirstPlayer();
    first.openId = 'player-2';
    first.knapsackVo.addGoods('star', 5);
    StorageManager.instance.setNumber('late', 1);
    await simulateSeconds(20);
    expect([reload.mock.calls.length, server.cloudSaves['player-2']]).toEqual([1, undefined]);
    // The platform may again identify the second player only after the login.
    expect(getStarCount(await logInAs(''))).toBe(0);
    const second = await logInAs('player-2');
    expect([getStarCount(second), StorageManager.instance.getNumber('late')]).toEqual([0, 0]);
    expect(getStarCount(await logInAs('player-1'))).toBe(2);
  });

  it("nothing is mixed up while the first account's cloud save is still being requested", async () => {
    await playAsFirstPlayer();
    await simulateSeconds(12);
    const before = getCloudSaveText();
    const { http } = server;
    const reload = vi.spyOn(game.platform, 'reload');
    Object.assign(server, {
      http: (request: Parameters<typeof http>[0]) => {
        if (request.url.includes('multi-get')) VoManager.instance.openId = 'player-2';
        return http(request);
      },
    });
    game.expectError('Another player has logged in');
    await logInAs('player-1');
    Object.assign(server, { http });
    await simulateSeconds(12);
    expect([reload.mock.calls.length, getCloudSaveText() === before, server.cloudSaves['player-2']]).toEqual([
      1,
      true,
      undefined,
    ]);
    expect([getStarCount(await logInAs('player-2')), getStarCount(await logInAs('player-1'))]).toEqual([
      0, 2,
    ]);
  });

  it('no account loses anything if storage rejects a single write at login', async () => {
    await playAsFirstPlayer();
    await simulateSeconds(2);
    (await logInAs('player-2')).knapsackVo.addGoods('star', 7);
    await simulateSeconds(12);
    const stored = [...game.storedEntries];
    const { cloudSaves } = server;
    game.expectError('could not be stored');

    let writes = 1;
    for (let rejectedWrite = 1; rejectedWrite <= writes; rejectedWrite++) {
      for (const [key, value] of stored) game.storedEntries.set(key, value);
      server.cloudSaves = structuredClone(cloudSaves);
      writes = 0;
      const allowStorage = game.makeStorageFail('set', () => ++writes === rejectedWrite);
      await logInAs('player-1');
      await simulateSeconds(12);
      allowStorage();
      const second = getStarCount(await logInAs('player-2'));
      expect([rejectedWrite, second, getStarCount(await logInAs('player-1'))]).toEqual([rejectedWrite, 7, 2]);
    }
  });

  it("no account plays with the data of another one while storage can't be read", async () => {
    await playAsFirstPlayer();
    await simulateSeconds(2);
    (await logInAs('player-2')).knapsackVo.addGoods('star', 7);
    await simulateSeconds(12);
    game.expectError('denied');
    game.expectError('could not be read');
    for (let first = 1; first <= 6; first++) {
      let reads = 0;
      const allowStorage = game.makeStorageFail('get', () => ++reads >= first && reads < first + 3);
      await logInAs('player-2');
      await simulateSeconds(45);
      allowStorage();
      const firstPlayerStars = getStarCount(await logInAs('player-1'));
      expect([first, firstPlayerStars, getStarCount(await logInAs('player-2'))]).toEqual([first, 2, 7]);
    }
  });

  it('one failed read at login loses nothing, even if the cloud save contains less', async () => {
    await playAsFirstPlayer();
    // Simulate a feature that creates its bag at the end of the login.
    let equipmentBag!: KnapsackVo.Mgr;
    const createEquipmentBag = () => {
      equipmentBag = new KnapsackVo.Mgr(true, 'UserEquipPack');
    };
    createEquipmentBag();
    equipmentBag.addGoods('sword');
    await simulateSeconds(2);
    Notifier.addListener(ListenID.Login_Finish, createEquipmentBag);
    const failures = vi.spyOn(log, 'error').mockImplementation(() => {});
    let reads = 1;
    for (let failingRead = 1; failingRead <= reads; failingRead++) {
      reads = 0;
      const allowStorage = game.makeStorageFail('get', () => ++reads === failingRead);
      const vo = await logInAs('player-1');
      allowStorage();
      expect([failingRead, getStarCount(vo), equipmentBag.has('sword')]).toEqual([
        failingRead,
        failingRead + 1,
        1,
      ]);
      vo.knapsackVo.addGoods('star');
      await simulateSeconds(2);
    }
    expect(failures).toHaveBeenCalled();
    Notifier.removeListener(ListenID.Login_Finish, createEquipmentBag);
  });

  it.each([0, 30])(
    "the game restarts once storage returns the data that couldn't be read at login, %i seconds later",
    async (seconds) => {
      await playAsFirstPlayer();
      await simulateSeconds(2);
      const allowStorage = game.makeStorageFail('get', (key) => key.endsWith(StorageID.VIruRiza));
      game.expectError('could not be read');
      const reload = vi.spyOn(game.platform, 'reload');
      const vo = await logInAs('player-1');
      await simulateSeconds(seconds);
      expect([getStarCount(vo), reload.mock.calls.length]).toEqual([0, 0]);
      allowStorage();
      // Even if something reads the entry again, the bag in memory is still outdated.
      StorageManager.instance.getObject(StorageID.VIruRiza);
      await simulateSeconds(10);
      expect([reload.mock.calls.length, getStarCount(await logInAs('player-1'))]).toEqual([1, 2]);
    },
  );

  it.each([
    ['who has played on this device before', 'player-2', 8],
    ['who is new on this device', 'player-3', 1],
  ])(
    "another player %s can save although the first player's record can never be read",
    async (_who, player, expected) => {
      await playAsFirstPlayer();
      await simulateSeconds(2);
      (await logInAs('player-2')).knapsackVo.addGoods('star', 7);
      await simulateSeconds(2);
      game.makeStorageFail('get', (key) => key === 'dragon.userdata');
      game.expectError('"userdata" could not be read');
      const vo = await logInAs(player);
      vo.knapsackVo.addGoods('star');
      await simulateSeconds(2);
      expect(getStarCount(await logInAs(player))).toBe(expected);
    },
  );

  it("a new player doesn't get the items of the first player, whose record is damaged", async () => {
    await playAsFirstPlayer();
    await simulateSeconds(2);
    await logInAs('player-1');
    storage.setItem(StorageID.UserData, '{"openId":"pla');
    expect(getStarCount(await logInAs('player-2'))).toBe(0);
  });

  it.each(['player-9', 'play'])(
    'without a login, the game continues with its own data even if the device names %s as the player',
    async (storedPlayer) => {
      await playAsFirstPlayer();
      await simulateSeconds(2);
      game.storedEntries.set('dragonPlayer', storedPlayer);
      expect(getStarCount(await logInAs(''))).toBe(2);
    },
  );

  it('an account starts with its own data even if its stored record names another player', async () => {
    await playAsFirstPlayer();
    await simulateSeconds(2);
    storage.setItem('account/player-2/userdata', '{"openId":"player-1","knifePassLv":3}');
    const reload = vi.spyOn(game.platform, 'reload');
    const { userVo } = await logInAs('player-2');
    expect([reload.mock.calls.length, userVo.openId, userVo.knifePassLv]).toEqual([0, 'player-2', 3]);
  });

  it('the device remembers which account its data belongs to, even if the account was unknown at the last login', async () => {
    await playAsFirstPlayer();
    await simulateSeconds(2);
    await logInAs('');
    await simulateSeconds(12);
    expect(getStarCount(await logInAs('player-2'))).toBe(0);
    expect(getStarCount(await logInAs('player-1'))).toBe(2);
  });
});

it('an older cloud save never replaces newer progress because a clock was set back', async () => {
  const vo = await logIn(game);
  await simulateSeconds(12);
  const { saveDataTime } = vo.userVo;
  server.serverTime -= 86_400;
  const later = await logIn(game);
  later.userVo.knifePassLv = 5;
  later.knapsackVo.addGoods('star');
  await simulateSeconds(12);
  expect(getCloudPlayerRecord()).toMatchObject({ knifePassLv: 5 });
  expect(getCloudPlayerRecord().saveDataTime).toBeGreaterThan(saveDataTime);
});

it("if storage can't be read, the game neither restarts forever nor changes the cloud save", async () => {
  (await logIn(game)).knapsackVo.addGoods('star');
  await simulateSeconds(12);
  game.makeStorageFail('get');
  for (const message of ['denied', 'could not be read']) game.expectError(message);
  const reload = vi.spyOn(game.platform, 'reload');
  const before = getCloudSaveText();
  await logIn(game);
  await simulateSeconds(30);
  expect([reload.mock.calls.length, getCloudSaveText()]).toEqual([0, before]);
});

it("the cloud save keeps what doesn't fit on a full device", async () => {
  const before = await logIn(game);
  before.knapsackVo.addGoods('star');
  await simulateSeconds(12);
  const allowStorage = game.makeStorageFail('set', (key) => key.endsWith(StorageID.VIruRiza));
  game.expectError('"VIruRiza" could not be stored');
  before.knapsackVo.addGoods('star', 4);
  await simulateSeconds(12);

  const after = await logIn(game);
  expect(after.knapsackVo.has('star')).toBe(5);
  await simulateSeconds(12);
  expect((await logIn(game)).knapsackVo.has('star')).toBe(5);

  allowStorage();
  await simulateSeconds(12);
  server.cloudSaves = {};
  expect((await logIn(game)).knapsackVo.has('star')).toBe(5);
});
