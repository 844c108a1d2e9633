import { storage } from '#engine';
import { StorageManager } from '#game/manager/StorageManager';
import { adapters } from '#game/sdk/QuorinSdk/adapter/adapters';
import { WebDev } from '#game/sdk/QuorinSdk/adapter/WebDev';
import type { AdResult } from '#game/sdk/QuorinSdk/BaseSdk';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { QuorinSdk, quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { VoManager } from '#game/vo/VoManager';

/** A simulated platform with a cloud save. Tests decide how it responds to ads and shares. */
export class TestHost extends WebDev {
  static openId = 'player-1';
  /** Reports the result of the latest ad request. */
  video!: AdResult;
  /** The callbacks of the latest request to share the game. */
  shared!: { ok?: () => void; fail?: () => void };
  shakes: number[] = [];

  override async login(): Promise<boolean> {
    VoManager.instance.openId = TestHost.openId;
    return true;
  }

  override showVideoAD(_unit: string, result: AdResult): void {
    this.video = result;
  }

  override share(_position: unknown, _info: unknown, ok?: () => void, fail?: () => void): void {
    this.shared = { ok, fail };
  }

  override vibrate(kind: number): void {
    this.shakes.push(kind);
  }
}

/** Initialises `quorinSdk` on a simulated platform, and returns this platform. */
export function startOn(platform = EPlatform.WECHAT_GAME, isTest = false): TestHost {
  adapters().WeChatSdk = TestHost;
  storage.owner = '';
  for (const manager of [VoManager, StorageManager]) Object.assign(manager, { _instance: undefined });
  QuorinSdk.init(platform, isTest);
  quorinSdk.player = VoManager.instance;
  return QuorinSdk._instance.sdk as TestHost;
}
