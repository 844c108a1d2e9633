/*
 * Creates the banner on the first supported `show` and reuses it until `destroy`. Callers share it
 * through a counter, which decides when the banner is displayed or hidden. Loading and displaying
 * finish later, so the handlers check the counter again instead of relying on the state at the
 * time of the call.
 */
import { log } from '#engine';
import { getErrorMessageOrCode, type PlatformApi } from '../common/PlatformApi';
import type { BannerAd, ByteDancePlatform } from './ByteDancePlatform';

const BANNER_WIDTH = 208;
const BANNER_HEIGHT = 117;
/** Seconds until the banner shows its next ad. */
const AD_REFRESH_INTERVAL_SECONDS = 30;

/** The banner ad at the bottom of the screen. It stays visible until `hide` has been called as often as `show`. */
export class ByteDanceBannerAd {
  private _bannerAd: BannerAd | undefined;
  private _showBannerNum = 0;

  constructor(private readonly platformApi: PlatformApi<ByteDancePlatform>) {}

  show(adUnitId: string, onLoaded?: () => void): void {
    const screen = this.platformApi.has('createBannerAd') && this.platformApi.call('getSystemInfoSync');
    if (!screen) {
      log.info('not support');
      return;
    }
    // Counted only after the support check, so an unsupported platform leaves the counter at 0.
    this._showBannerNum++;
    if (this._bannerAd) {
      // A count of 2 or more means that an earlier caller has already requested the display.
      if (this._showBannerNum <= 1) void this.showBannerAd();
      return;
    }
    const { windowWidth, windowHeight } = screen;
    const style = { width: BANNER_WIDTH, top: windowHeight - BANNER_HEIGHT };
    const ad = this.platformApi.call('createBannerAd', {
      adUnitId,
      adIntervals: AD_REFRESH_INTERVAL_SECONDS,
      style,
    });
    if (!ad) return;
    this._bannerAd = ad;
    // Centers the banner: in a window 408 wide, left is (408 - 208) / 2 = 100.
    ad.style.left = (windowWidth - BANNER_WIDTH) / 2;
    ad.onResize(({ width, height }) => {
      ad.style.top = windowHeight - height;
      ad.style.left = (windowWidth - width) / 2;
    });
    ad.onLoad(() => {
      onLoaded?.();
      if (this._showBannerNum > 0) void this.showBannerAd();
    });
  }

  hide(): void {
    // Surplus calls stop at 0. At -1, the next `show` would only reach 0, and the load handler
    // wouldn't display the banner.
    this._showBannerNum = Math.max(this._showBannerNum - 1, 0);
    if (this._showBannerNum === 0) this._bannerAd?.hide();
  }

  destroy(): void {
    this._bannerAd?.destroy();
    this._bannerAd = undefined;
  }

  private async showBannerAd(): Promise<void> {
    try {
      await this._bannerAd?.show();
      log.info('广告展示成功');
    } catch (error) {
      log.info('广告组件出现问题', getErrorMessageOrCode(error));
      this._showBannerNum = Math.max(this._showBannerNum - 1, 0);
    }
  }
}
