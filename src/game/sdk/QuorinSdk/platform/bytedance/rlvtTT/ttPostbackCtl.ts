import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { ReportEntry } from './index';
import { findHost } from './wxapi/ReportHost';

/** The type of rewarded videos. */
export const REWARDED = '激励视频';

/** What the back office calls the hosts that report. */
const CHANNELS: { [platform in EPlatform]?: string } = {
  [EPlatform.KWAI_MICRO]: 'ks_minigame',
  [EPlatform.BYTE_DANCE]: 'tt_minigame',
  [EPlatform.WECHAT_GAME]: 'weixin',
};

/** The adapters' way to the reports; without a host there are none. */
class PostbackControl {
  private _sdk: ReportEntry | undefined;

  GetInstance(): this {
    return this;
  }

  init(): void {
    const host = findHost();
    this._sdk = host && new ReportEntry(host);
    this._sdk?.initParams({
      app_name: quorinSdk.KDS_APP_NAME,
      channel: CHANNELS[quorinSdk.platformId] ?? '',
      version: quorinSdk.KDS_VERSION,
      log_level: 'info',
    });
  }

  adRequest(adType: string): void {
    this._sdk?.report.adRequest(adType);
  }

  adFill(adType: string): void {
    this._sdk?.report.adFill(adType);
  }

  adClick(adType: string): void {
    this._sdk?.report.adClick(adType);
  }

  adImpression(adType: string): void {
    this._sdk?.report.adImpression(adType);
  }

  adImpressionDone(adType: string): void {
    this._sdk?.report.adImpressionDone(adType);
  }
}

export const ttPostbackCtl = new PostbackControl();
