import { log } from '#engine';
import { type AdResult, type RoleReport, VideoAdCode } from '../BaseSdk';
import { AndroidSdk } from './common/AndroidSdk';
import { type AdCallbacks, callAndroid, exposeToShell } from './common/appShell';

const { COMPLETE, NOT_COMPLITE, AD_ERROR, SHOW_SUCCESS } = VideoAdCode;

/**
 * The adapter for the Android app shell that several app stores share. Players get the reward for an ad without
 * watching one.
 */
export class JUHEAndroid extends AndroidSdk {
  private isGetReward = false;
  private onPlayEnd: AdResult | undefined;
  private showbannerNum = 0;

  override init(appId?: string): void {
    super.init(appId);
    // The app shell may also show rewarded ads on its own, so their events have to be handled.
    exposeToShell<AdCallbacks>('unionSdkCallback', {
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
    const silent = [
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
    exposeToShell('unionSdkCallback', Object.fromEntries(silent.map((name) => [name, () => log.info(name)])));
    exposeToShell('nativeAndroid', { onPrivacyAccept() {}, onPrivacyReject() {} });
  }

  logout(): void {
    callAndroid('logout');
  }

  showVideoAD(_unit: string, result: AdResult): void {
    log.info('showVideoAD');
    this.onPlayEnd = result;
    this.isGetReward = false;
    result(COMPLETE, '');
  }

  override showBannerWithStyle(unit: string, _style: object, loaded?: () => void): void {
    this.showbannerNum++;
    callAndroid('addBanner', unit);
    loaded?.();
  }

  override hideBanner(): void {
    this.showbannerNum--;
    if (this.showbannerNum <= 0) callAndroid('hideBanner');
  }

  override destroyBanner(): void {
    this.hideBanner();
  }

  override showFullVideoAD(unit: string): void {
    callAndroid('showFullVideo', unit);
  }

  override showInsertAd(unit = ''): void {
    callAndroid('showFullVideo', unit);
  }

  override showSplashAd(unit = ''): void {
    callAndroid('showSplashAd', unit);
  }

  override notifyCreateRole({ roleId, serverId, roleName, serverName }: RoleReport): void {
    callAndroid('createRole', roleId, serverId, roleName, serverName);
  }

  override notifyRoleEnterGame({ roleId, serverId, roleName, serverName, level }: RoleReport): void {
    callAndroid('enterGame', roleId, serverId, roleName, serverName, level || 1);
  }

  override notifyRoleLevelUp({ roleId, serverId, roleName, serverName, level }: RoleReport): void {
    callAndroid('roleLevelUp', roleId, serverId, roleName, serverName, level || 1);
  }
}
