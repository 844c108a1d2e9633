import { storage } from '#engine';
import { StorageManager } from '#game/manager/StorageManager';
import { getAdapterClasses } from '#game/sdk/QuorinSdk/adapter/adapters';
import { WebDev } from '#game/sdk/QuorinSdk/adapter/WebDev';
import type { AdResultCallback } from '#game/sdk/QuorinSdk/BaseSdk';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk, quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { VoManager } from '#game/vo/VoManager';

/** A simulated platform with a cloud save. Tests decide how it responds to ads and shares. */
export class TestPlatform extends WebDev {
  static openId = 'player-1';
  /** Reports the result of the latest ad request. */
  reportAdResult!: AdResultCallback;
  /** The callbacks of the latest request to share the game. */
  shareCallbacks!: { ok?: () => void; fail?: () => void };
  recordedVibrationKinds: number[] = [];

  override async login(): Promise<boolean> {
    VoManager.instance.openId = TestPlatform.openId;
    return true;
  }

  override showVideoAD(_unit: string, result: AdResultCallback): void {
    this.reportAdResult = result;
  }

  override share(_position: unknown, _info: unknown, onSuccess?: () => void, onFailure?: () => void): void {
    this.shareCallbacks = { ok: onSuccess, fail: onFailure };
  }

  override vibrate(kind: number): void {
    this.recordedVibrationKinds.push(kind);
  }
}

/** Initialises `quorinSdk` on a simulated platform, and returns this platform. */
export function initTestPlatform(platform = EPlatform.WECHAT_GAME, isTest = false): TestPlatform {
  getAdapterClasses().WeChatSdk = TestPlatform;
  storage.owner = '';
  for (const manager of [VoManager, StorageManager]) Object.assign(manager, { _instance: undefined });
  QuorinSdk.init(platform, isTest);
  quorinSdk.player = VoManager.instance;
  return QuorinSdk._instance.sdk as TestPlatform;
}
