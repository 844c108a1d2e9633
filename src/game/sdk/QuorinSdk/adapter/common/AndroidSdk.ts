import { host as device, log, native, system } from '#engine';
import { hub } from '#game/framework/mvc/hub';
import { BaseSdk } from '../../BaseSdk';
import { type AndroidCallbacks, callAndroid, offerToShell } from './shell';

/** Milliseconds of a short and a long one. */
const SHAKES = [100, 300];

/** How a shell names a player whom it doesn't know. */
const NOBODY: unknown[] = [null, undefined, 'null', 'undefined'];

/** What both Android shells do alike: they tell who the player is, and carry calls. */
export abstract class AndroidSdk extends BaseSdk {
  protected _uname = '';
  protected _token = '';
  protected _oaid = '';
  private _loginSuccess: (() => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    offerToShell<Pick<AndroidCallbacks, 'getUuidCallback' | 'logoutCallback'>>('nativeAndroid', {
      getUuidCallback: (named, token, userName, advertisingId) => {
        const openId = NOBODY.includes(named) ? '' : named;
        this.setOpenId(openId);
        hub.vo.openId = openId;
        [this._token, this._uname, this._oaid] = [token, userName, advertisingId];
        this._loginSuccess?.();
      },
      logoutCallback: () => system.emit('GameLogOut', true),
    });
  }

  /** Whom the shell names is logged in, unless somebody listens who wants to look first. */
  login(onOk?: () => void): Promise<unknown> {
    if (!native.isThere) return Promise.reject(false);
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
        const more = JSON.stringify({ uname: this._uname, oaid: this._oaid });
        if (system.has('TO_SDKLOGIN')) {
          system.emit('TO_SDKLOGIN', answer, this._token, this.getOpenId(), more);
        } else {
          answer(true);
        }
      });
    });
  }

  /** Asks the shell, again for the one who waits already when there is no new one. */
  checkLogin(onSuccess = this._loginSuccess): void {
    this._loginSuccess = onSuccess;
    callAndroid('login');
  }

  share(): void {}

  override vibrate(kind = 0): void {
    callAndroid('vibrate', SHAKES[kind === 0 ? 0 : 1]!);
  }

  override sendEvent(name: string, data?: object | string): void {
    if (name === 'reward_btn' && !device.flags.online) return;
    log.info('sendMsg', name);
    callAndroid('sendMsg', name, !data || data === 'none' ? '{}' : JSON.stringify(data));
  }
}
