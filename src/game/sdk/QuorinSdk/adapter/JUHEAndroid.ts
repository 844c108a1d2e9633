/*
 * Connects the game to a native Android shell through two global callback objects and a set of
 * outgoing shell calls. A request for a rewarded ad is answered with success at once, without
 * asking the shell for an ad. Its callback is kept, so ad events that the shell sends later reach
 * the latest requester. Banner requests are counted, and role data is passed on as positional
 * arguments.
 */
import { log } from '#engine';
import { type AdResultCallback, type RoleInfo, VideoAdCode } from '../BaseSdk';
import { AndroidSdk } from './common/AndroidSdk';
import { type AdCallbacks, callAndroidAppShell, exposeToAppShell } from './common/appShell';

const { COMPLETE, NOT_COMPLITE, AD_ERROR, SHOW_SUCCESS } = VideoAdCode;

/**
 * The adapter for the Android app shell that several app stores share. Players get the reward for an ad without
 * watching one.
 */
export class JUHEAndroid extends AndroidSdk {
  /**
   * Remembers the shell's completion event until the close event, which carries no result of its
   * own. A new request clears it.
   */
  private isGetReward = false;
  private onPlayEnd: AdResultCallback | undefined;
  private showbannerNum = 0;

  override init(appId?: string): void {
    super.init(appId);
    // The app shell may also show rewarded ads on its own, so their events have to be handled.
    exposeToAppShell<AdCallbacks>('unionSdkCallback', {
      onRewardVideoShow: () => this.onPlayEnd?.(SHOW_SUCCESS, ''),
      onRewardVideoComplete: () => {
        this.isGetReward = true;
      },
      onRewardVideoClose: () => {
        if (this.isGetReward) this.onPlayEnd?.(COMPLETE, '看完广告');
        else this.onPlayEnd?.(NOT_COMPLITE, '未完整观看广告');
      },
      onRewardVideoFail: () => this.onPlayEnd?.(AD_ERROR, '内容正在加载中，请稍后再试'),
    });
    const unusedCallbacks = [
      'onInterstitialShow',
      'onInterstitialShowFail',
      'onInterstitialClose',
      'onFeedRenderSuccess',
      'onFeedRenderFail',
      'onSplashShow',
      'onSplashClose',
      'onPrivacyAccept',
      'onPrivacyReject',
      'onUnionSdkInitSuccess',
    ];
    exposeToAppShell(
      'unionSdkCallback',
      Object.fromEntries(unusedCallbacks.map((name) => [name, () => log.info(name)])),
    );
    exposeToAppShell('nativeAndroid', { onPrivacyAccept() {}, onPrivacyReject() {} });
  }

  logout(): void {
    callAndroidAppShell('logout');
  }

  showVideoAD(_adUnit: string, result: AdResultCallback): void {
    log.info('showVideoAD');
    // Stored before the immediate answer, so that later events from the shell have a receiver.
    // Before the first request there is none, and the events are dropped.
    this.onPlayEnd = result;
    this.isGetReward = false;
    result(COMPLETE, '');
  }

  override showBannerWithStyle(adUnit: string, _style: object, onLoaded?: () => void): void {
    this.showbannerNum++;
    callAndroidAppShell('addBanner', adUnit);
    onLoaded?.();
  }

  override hideBanner(): void {
    // Balances the calls that show a banner: after two shows and one hide the count is 1 and the
    // banner stays, and the second hide brings it to 0 and reaches the shell. `destroyBanner`
    // counts as a hide too.
    this.showbannerNum--;
    if (this.showbannerNum <= 0) callAndroidAppShell('hideBanner');
  }

  override destroyBanner(): void {
    this.hideBanner();
  }

  override showFullVideoAD(adUnit: string): void {
    callAndroidAppShell('showFullVideo', adUnit);
  }

  override showInsertAd(adUnit = ''): void {
    callAndroidAppShell('showFullVideo', adUnit);
  }

  override showSplashAd(adUnit = ''): void {
    callAndroidAppShell('showSplashAd', adUnit);
  }

  override notifyCreateRole({ roleId, serverId, roleName, serverName }: RoleInfo): void {
    callAndroidAppShell('createRole', roleId, serverId, roleName, serverName);
  }

  override notifyRoleEnterGame({ roleId, serverId, roleName, serverName, level }: RoleInfo): void {
    // A missing level or a level of 0 is sent as 1.
    callAndroidAppShell('enterGame', roleId, serverId, roleName, serverName, level || 1);
  }

  override notifyRoleLevelUp({ roleId, serverId, roleName, serverName, level }: RoleInfo): void {
    callAndroidAppShell('roleLevelUp', roleId, serverId, roleName, serverName, level || 1);
  }
}
