import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Time } from '#game/framework/time/Time';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { DailyData } from '#game/vo/DailyData';
import { UserVo } from '#game/vo/UserVo';
import { VoManager } from '#game/vo/VoManager';

let headlessGame: HeadlessGame;
beforeEach(() => {
  headlessGame = HeadlessGame.create({ startTime: new Date(2026, 0, 5, 12).getTime() });
});
afterEach(() => headlessGame.end());

const parsePlayerRecord = (text: string): UserVo => {
  const record = new UserVo();
  record.updatetUserVo(JSON.parse(text));
  return record;
};

describe('the player record', () => {
  it('is loaded as it was saved', () => {
    const first = new UserVo();
    first.guideIndex = 9;
    first.unLockMode.push('30_3001');
    first.dailyData.videoToShare[2682] = 1;
    first.isAcceptPrivacy = true;
    first.dailyData.isnewday = false;
    const second = parsePlayerRecord(first.serializeAll());
    expect(second.loginCount).toBe(1);
    expect(second.dailyData.isnewday).toBe(false);
    expect(second).toMatchObject({ guideIndex: 9, unLockMode: ['30_3001'], isAcceptPrivacy: false });
    expect(second.dailyData.videoToShare).toEqual({ 2682: 1 });
  });

  it('keeps the fields of a newer version of the game', () => {
    const record = parsePlayerRecord('{"knifePassLv":3,"petLv":5,"isAcceptPrivacy":true}');
    expect(JSON.parse(record.serializeAll())).toMatchObject({ knifePassLv: 3, petLv: 5 });
    expect(record.serializeAll()).not.toContain('isAcceptPrivacy');
  });

  it('has defaults for broken fields', () => {
    const { dailyData } = new UserVo();
    const daily = { ...dailyData, shopRefreshList: 5, freeCoin: true, TT_PassShare: undefined };
    const record = parsePlayerRecord(
      JSON.stringify({ guideIndex: '9', unLockMode: {}, knifePassLv: 3, dailyData: daily }),
    );
    expect(record).toMatchObject({ guideIndex: 1, unLockMode: [], knifePassLv: 3 });
    expect(record.dailyData).toMatchObject({ shopRefreshList: [0, 0], freeCoin: true, TT_PassShare: 1 });
    for (const nonsense of ['[]', '7', '"x"', '{"dailyData":null}'])
      expect(parsePlayerRecord(nonsense).loginCount).toBe(1);
  });

  it.each([
    ['tomorrow', '2026-01-06', true],
    ['a month later', '2026-02-05', true],
    ['today', '2026-01-05', false],
  ])('has new daily data only on another day: %s', (_when, date, isFresh) => {
    const first = new UserVo();
    Object.assign(first.dailyData, { isSign: true, isnewday: false });
    headlessGame.currentTimeMs = new Date(`${date}T20:00`).getTime();
    const { dailyData } = parsePlayerRecord(first.serializeAll());
    expect(dailyData).toMatchObject({
      isnewday: isFresh,
      isSign: isFresh ? 0 : true,
      curday: Number(date.slice(-2)),
    });
  });

  it('keeps the day that has begun on the server, even if the clock of the device is late', () => {
    headlessGame.currentTimeMs = new Date('2026-01-05T23:30').getTime();
    Time.setServerTime(new Date('2026-01-06T00:30').getTime());
    const first = parsePlayerRecord('{}');
    first.dailyData.freeCoin = true;
    headlessGame.currentTimeMs += 3600 * 1000;
    expect(parsePlayerRecord(first.serializeAll()).dailyData.freeCoin).toBe(true);
    Time.setServerTime(headlessGame.currentTimeMs);
  });

  it('recognises the day by the day of the month if the date is missing', () => {
    const { curdate: _, ...old } = new DailyData();
    const record = parsePlayerRecord(JSON.stringify({ dailyData: { ...old, freeCoin: true } }));
    expect(record.dailyData).toMatchObject({ freeCoin: true, curdate: '2026-01-05' });
  });
});

describe('saving the player record', () => {
  let vo: VoManager;
  beforeEach(() => {
    vo = VoManager.instance;
  });
  const stored = () => StorageManager.instance.getObject<UserVo>(StorageID.UserData);
  afterEach(() => {
    vo.isGetData = false;
    Time.reset();
  });

  it('is not possible before the login has read it', () => {
    StorageManager.instance.setString(StorageID.UserData, 'untouched');
    vo.saveUserData();
    system.emit('hide');
    system.emit('show');
    expect(StorageManager.instance.getString(StorageID.UserData)).toBe('untouched');
    vo.isGetData = true;
    vo.saveUserData();
    expect(stored()).toMatchObject({ loginCount: 0 });
    expect(vo.getNewId()).toBe(2);
  });

  it('happens automatically, even if it changes all the time', () => {
    vo.isGetData = true;
    for (let i = 0; i < 5; i++) {
      vo.userVo.energy_refreshCd = i;
      vo.userVo.dailyData.shopRefreshList[1] = i;
      Time.update(1);
    }
    expect(stored()).toMatchObject({ energy_refreshCd: 2, dailyData: { shopRefreshList: [0, 2] } });
    vo.userVo.unLockMode.push('30_3001');
    system.emit('hide');
    system.emit('show');
    expect(stored()!.unLockMode).toEqual(['30_3001']);
  });

  it('is tried again until storage accepts it, and the player is informed once', () => {
    vo.isGetData = true;
    const allow = headlessGame.makeStorageFail('set');
    headlessGame.expectError('"userdata" could not be stored');
    const notify = vi.spyOn(SdkAlertAdapter, 'showNormalTipsOnce').mockImplementation(() => {});
    vo.userVo.knifePassLv = 4;
    Time.update(3);
    expect(notify).not.toHaveBeenCalled();
    for (let i = 0; i < 3; i++) Time.update(11);
    expect(notify).toHaveBeenCalledTimes(1);
    allow();
    Time.update(60);
    expect(headlessGame.storedEntries.get('dragon.userdata')).toContain('"knifePassLv":4');
  });
});

describe('saved values', () => {
  it('are removed immediately, even if the platform removes them later', () => {
    const { instance } = StorageManager;
    instance.setNumber('run', 3);
    const allow = headlessGame.makeStorageFail('remove');
    headlessGame.expectError('"run" could not be stored');
    instance.remove('run');
    expect([instance.getNumber('run'), headlessGame.storedEntries.has('dragon.run')]).toEqual([0, true]);
    allow();
    Time.update(10);
    expect(headlessGame.storedEntries.has('dragon.run')).toBe(false);
  });

  it.each([
    ['1', true, 1],
    ['0', false, 0],
    [5, true, 5],
    ['', true, 8],
  ])('the value %j is read as the boolean %s and the number %d', (value, flag, number) => {
    const { instance } = StorageManager;
    if (typeof value === 'string') instance.setString('k', value);
    else instance.setNumber('k', value);
    expect(instance.getBool('k', true)).toBe(flag);
    expect(instance.getNumber('k', 8)).toBe(number);
  });

  it('that are broken or missing are replaced by the given default', () => {
    const { instance } = StorageManager;
    expect(instance.getObject('none', { a: 1 })).toEqual({ a: 1 });
    instance.setObject('k', { b: 2 });
    instance.setObject('k', null);
    expect(instance.getObject('k')).toEqual({ b: 2 });
    instance.setString('k', 'null');
    expect(instance.getObject('k', { a: 1 })).toBeNull();
    instance.setString('k', '{');
    expect(instance.getObject('k', { a: 1 })).toEqual({ a: 1 });
    instance.setItem('packed', '背包');
    expect(instance.getString('packed')).not.toBe('背包');
    expect(instance.getItem('packed')).toBe('背包');
  });

  it('can be separated by a prefix for each person', () => {
    const { instance } = StorageManager;
    instance.setPrivyNumber('age', 4);
    expect(instance.getPrivyNumber('age', 1)).toBe(1);
    instance.setPersonKey('anna-');
    instance.setPrivyNumber('age', 4);
    expect(instance.getPrivyNumber('age', 1)).toBe(4);
    expect(instance.getNumber('anna-age')).toBe(4);
  });
});
