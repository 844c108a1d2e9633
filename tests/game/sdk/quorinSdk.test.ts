import { md5 } from 'js-md5';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { platform, system } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { getAdapterClasses } from '#game/sdk/QuorinSdk/adapter/adapters';
import { ShareType, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk, quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { VoManager } from '#game/vo/VoManager';
import { initTestPlatform, TestPlatform } from './TestPlatform';

const { COMPLETE, SHOW_SUCCESS, NOT_COMPLITE, AD_ERROR, NOT_SUPPORT } = VideoAdCode;

let game: HeadlessGame;
beforeEach(() => {
  game = HeadlessGame.create();
});
afterEach(() => {
  Time.reset();
  game.end();
});

describe('a rewarded ad', () => {
  it.each([
    ['was watched to its end', [SHOW_SUCCESS, SHOW_SUCCESS, COMPLETE, COMPLETE], [SHOW_SUCCESS, COMPLETE], 1],
    ['was closed early', [SHOW_SUCCESS, NOT_COMPLITE, NOT_COMPLITE], [SHOW_SUCCESS, NOT_COMPLITE], 0],
    ['failed', [AD_ERROR, NOT_COMPLITE], [AD_ERROR], 0],
    ['appeared late', [AD_ERROR, SHOW_SUCCESS, COMPLETE, COMPLETE], [AD_ERROR, SHOW_SUCCESS, COMPLETE], 1],
  ])('that %s reports each result only once', (_how, reported, expected, expectedAdCount) => {
    const platform = initTestPlatform();
    const addAdCount = vi.fn();
    Manager.progress = { addAdCount } as unknown as typeof Manager.progress;
    const onResult = vi.fn();
    quorinSdk.showVideoAD(onResult);
    for (const code of reported) platform.reportAdResult(code, 'text');
    expect(onResult.mock.calls).toEqual(expected.map((code) => [code, 'text']));
    expect(addAdCount).toHaveBeenCalledTimes(expectedAdCount);
  });

  it.each([
    ['testers', () => Object.assign(VoManager.instance.userVo, { uuid_white: true })],
    [
      'everybody while ads are switched off',
      () => Object.assign(VoManager.instance.switchVo, { isNotAd: true }),
    ],
  ])('rewards %s without being shown', (_who, skipAds) => {
    const platform = initTestPlatform();
    skipAds();
    const onResult = vi.fn();
    quorinSdk.showVideoAD(onResult);
    expect(onResult.mock.calls).toEqual([[COMPLETE]]);
    expect(platform.reportAdResult).toBeUndefined();
  });

  it('is rejected on a platform without ads', () => {
    game.expectError("Can't find the SdkClass = 15. Sdk init fail please confirm!");
    initTestPlatform(EPlatform.UC_MICRO);
    const onResult = vi.fn();
    quorinSdk.showVideoAD(onResult);
    expect(onResult.mock.calls).toEqual([[NOT_SUPPORT, '视频拉取失败，请稍后重试']]);
  });
});

describe('other requests', () => {
  it('report a share only once', () => {
    const platform = initTestPlatform();
    const [ok, fail] = [vi.fn(), vi.fn()];
    quorinSdk.share(ShareType.SHARE_REWARD, {}, ok, fail);
    platform.shareCallbacks.ok!();
    platform.shareCallbacks.fail!();
    platform.shareCallbacks.ok!();
    expect([ok.mock.calls.length, fail.mock.calls.length]).toEqual([1, 0]);
  });

  it('stop waiting for a login if the platform never responds', async () => {
    const platform = initTestPlatform();
    platform.login = () => new Promise(() => {});
    const fail = vi.fn();
    const login = quorinSdk.login(undefined, fail);
    Time.update(10.1);
    await expect(login).rejects.toThrow('did not respond');
    expect(fail).toHaveBeenCalledTimes(1);
  });

  it('only vibrate if the player has enabled it', () => {
    const platform = initTestPlatform();
    quorinSdk.vibrate();
    let isOn = false;
    Notifier.addCall(CallID.Setting_IsEnableShake, () => isOn);
    quorinSdk.vibrate();
    isOn = true;
    quorinSdk.vibrate(1);
    expect(platform.recordedVibrationKinds).toEqual([1]);
  });

  it('fail with an error that names the platform if its adapter is missing, but the game continues', async () => {
    game.expectError("Can't find the SdkClass = 6 (QQSdk)");
    initTestPlatform(EPlatform.QQ);
    expect(QuorinSdk.isInit).toBe(false);
    expect([quorinSdk.isQQ, quorinSdk.isShieldPlatform, quorinSdk.hasPay]).toEqual([true, true, false]);
    await expect(quorinSdk.login()).rejects.toThrow();
    StorageManager.instance.setNumber('n', 3);
    expect(quorinSdk.getStorageItem('n')).toBe(3);
  });
});

describe('the browser', () => {
  const browserPlayerId = md5(`MOKW-${'mokw'}-headless`);

  it('recognises a returning player', async () => {
    initTestPlatform(EPlatform.WEB_DEV);
    const { instance } = VoManager;
    await quorinSdk.login();
    expect(instance.openId).toBe(browserPlayerId);
    StorageManager.instance.setObject(StorageID.UserData, { openId: 'older' });
    await quorinSdk.login();
    expect(instance.openId).toBe('older');
    StorageManager.instance.setString(StorageID.UserData, '{"openId":5');
    await quorinSdk.login();
    expect(instance.openId).toBe(browserPlayerId);
  });

  it('asks the player whether a share succeeded', () => {
    initTestPlatform(EPlatform.WEB_DEV);
    const showAlert = vi.spyOn(SdkAlertAdapter, 'showAlert').mockImplementation(() => {});
    const fail = vi.fn();
    const share = () => quorinSdk.share(ShareType.SHARE_NORMAL, {}, undefined, fail);
    share();
    expect(showAlert.mock.lastCall![0]).toMatchObject({ title: '提示(模拟分享)', desc: '把游戏分享给好友' });
    quorinSdk.sdk.setShareList([{ id: 1, title: 'Look', image: '', weight: 2, position: 3 }]);
    share();
    expect(showAlert.mock.lastCall![0]).toMatchObject({ desc: 'Look' });
    showAlert.mock.lastCall![0].cancel!();
    expect(fail.mock.calls).toEqual([['分享失败']]);
  });

  it('informs the player that the id was copied', async () => {
    initTestPlatform(EPlatform.WEB_DEV);
    const tip = vi.spyOn(SdkAlertAdapter, 'showNormalTipsOnce').mockImplementation(() => {});
    Notifier.send(ListenID.Platform_SetClipboardData, 'abcd1234');
    await game.runFrame();
    expect(tip.mock.lastCall![0]).toContain('剪贴板');
  });

  it('reloads the page when the player exits the game', () => {
    const adapter = initTestPlatform(EPlatform.WEB_DEV);
    expect(adapter).toBeInstanceOf(getAdapterClasses().WebDev);
    expect(adapter).not.toBeInstanceOf(TestPlatform);
    const reload = vi.spyOn(platform, 'reload');
    system.emit('exit_game');
    expect(reload).toHaveBeenCalled();
  });
});
