import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { AnalyticsReporter } from './index';
import { findPlatformApi } from './wxapi/ReportPlatform';

export const REWARDED_AD_TYPE_NAME = '激励视频';

/** The platforms that send reports, and their names on the backend server. */
const PLATFORM_NAMES_FOR_BACKEND: { [platform in EPlatform]?: string } = {
  [EPlatform.KWAI_MICRO]: 'ks_minigame',
  [EPlatform.BYTE_DANCE]: 'tt_minigame',
  [EPlatform.WECHAT_GAME]: 'weixin',
};

/** Lets the adapters report ad events. If no mini-app platform is found, nothing is reported. */
class AdEventReporter {
  private _sdk: AnalyticsReporter | undefined;

  GetInstance(): this {
    return this;
  }

  init(): void {
    const platformApi = findPlatformApi();
    this._sdk = platformApi && new AnalyticsReporter(platformApi);
    this._sdk?.initParams({
      app_name: quorinSdk.KDS_APP_NAME,
      channel: PLATFORM_NAMES_FOR_BACKEND[quorinSdk.platformId] ?? '',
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

export const ttPostbackCtl = new AdEventReporter();
