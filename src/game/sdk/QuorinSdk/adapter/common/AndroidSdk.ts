import { log, nativeBridge, platform, system } from '#engine';
import { gameManager } from '#game/framework/mvc/gameManager';
import { BaseSdk } from '../../BaseSdk';
import { type AndroidAppShellCallbacks, callAndroidAppShell, exposeToAppShell } from './appShell';

/** Durations of a short and a long vibration. */
const VIBRATION_DURATIONS_MS = [100, 300];

/** Values that the app shell may send instead of an ID if it doesn't know the player. */
const PLACEHOLDER_PLAYER_IDS: unknown[] = [null, undefined, 'null', 'undefined'];

/** The base class of the adapters for the Android app shells. Handles the login, vibration and analytics events. */
export abstract class AndroidSdk extends BaseSdk {
  protected _uname = '';
  protected _token = '';
  protected _oaid = '';
  private _loginSuccess: (() => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    exposeToAppShell<Pick<AndroidAppShellCallbacks, 'getUuidCallback' | 'logoutCallback'>>('nativeAndroid', {
      getUuidCallback: (reportedId, token, userName, advertisingId) => {
        const openId = PLACEHOLDER_PLAYER_IDS.includes(reportedId) ? '' : reportedId;
        this.setOpenId(openId);
        gameManager.vo.openId = openId;
        [this._token, this._uname, this._oaid] = [token, userName, advertisingId];
        this._loginSuccess?.();
      },
      logoutCallback: () => system.emit('GameLogOut', true),
    });
  }

  /**
   * Logs the player in with the ID that the app shell reports. If the game listens to `TO_SDKLOGIN`, the listener
   * decides whether the login succeeds.
   */
  login(onOk?: () => void): Promise<unknown> {
    if (!nativeBridge.isAvailable) return Promise.reject(false);
    return new Promise((resolve) => {
      const finishLogin = (result?: unknown): void => {
        if (!result) {
          this.checkLogin();
          return;
        }
        onOk?.();
        resolve(result);
      };
      this.checkLogin(() => {
        const userDetails = JSON.stringify({ uname: this._uname, oaid: this._oaid });
        if (system.has('TO_SDKLOGIN')) {
          system.emit('TO_SDKLOGIN', finishLogin, this._token, this.getOpenId(), userDetails);
        } else {
          finishLogin(true);
        }
      });
    });
  }

  /** Asks the app shell to identify the player. If no callback is given, the previous one is called again. */
  checkLogin(onSuccess = this._loginSuccess): void {
    this._loginSuccess = onSuccess;
    callAndroidAppShell('login');
  }

  share(): void {}

  override vibrate(type = 0): void {
    callAndroidAppShell('vibrate', VIBRATION_DURATIONS_MS[type === 0 ? 0 : 1]!);
  }

  override sendEvent(name: string, data?: object | string): void {
    if (name === 'reward_btn' && !platform.environment.online) return;
    log.info('sendMsg', name);
    callAndroidAppShell('sendMsg', name, !data || data === 'none' ? '{}' : JSON.stringify(data));
  }
}
