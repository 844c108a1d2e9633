import { host as device, log, native, system } from '#engine';
import { hub } from '#game/framework/mvc/hub';
import { BaseSdk } from '../../BaseSdk';
import { type AndroidCallbacks, callAndroid, exposeToShell } from './appShell';

/** Milliseconds of a short and of a long vibration. */
const VIBRATION_MS = [100, 300];

/** The values that a shell may send instead of the id of an unknown player. */
const UNKNOWN_IDS: unknown[] = [null, undefined, 'null', 'undefined'];

/** The common part of both Android shells: identifying the player, vibration and events. */
export abstract class AndroidSdk extends BaseSdk {
  protected _uname = '';
  protected _token = '';
  protected _oaid = '';
  private _loginSuccess: (() => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    exposeToShell<Pick<AndroidCallbacks, 'getUuidCallback' | 'logoutCallback'>>('nativeAndroid', {
      getUuidCallback: (reportedId, token, userName, advertisingId) => {
        const openId = UNKNOWN_IDS.includes(reportedId) ? '' : reportedId;
        this.setOpenId(openId);
        hub.vo.openId = openId;
        [this._token, this._uname, this._oaid] = [token, userName, advertisingId];
        this._loginSuccess?.();
      },
      logoutCallback: () => system.emit('GameLogOut', true),
    });
  }

  /**
   * Logs in the player that the shell reports. If the game listens to `TO_SDKLOGIN`, its listener decides whether the
   * login succeeds.
   */
  login(onOk?: () => void): Promise<unknown> {
    if (!native.isAvailable) return Promise.reject(false);
    return new Promise((resolve) => {
      const answer = (result?: unknown): void => {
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
          system.emit('TO_SDKLOGIN', answer, this._token, this.getOpenId(), userDetails);
        } else {
          answer(true);
        }
      });
    });
  }

  /** Asks the shell to identify the player. Without a new callback, the one that is already waiting is called. */
  checkLogin(onSuccess = this._loginSuccess): void {
    this._loginSuccess = onSuccess;
    callAndroid('login');
  }

  share(): void {}

  override vibrate(type = 0): void {
    callAndroid('vibrate', VIBRATION_MS[type === 0 ? 0 : 1]!);
  }

  override sendEvent(name: string, data?: object | string): void {
    if (name === 'reward_btn' && !device.environment.online) return;
    log.info('sendMsg', name);
    callAndroid('sendMsg', name, !data || data === 'none' ? '{}' : JSON.stringify(data));
  }
}
