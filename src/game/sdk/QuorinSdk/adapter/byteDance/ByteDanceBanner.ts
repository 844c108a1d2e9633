/*
 * Keeps a single banner object and counts the requests for it, so that several callers can overlap
 * without hiding each other's banner. The `show` call that creates the object leaves displaying to
 * the load handler, while later calls display it directly if nobody else wanted it. `hide` lowers
 * the count and hides the banner once it reaches 0.
 */
import { log } from '#engine';
import { type HostObject, messageOf } from '../common/HostObject';
import type { BannerAd, ByteDanceHost } from './ByteDanceHost';

const WIDTH = 208;
/**
 * Only places the banner until `onResize` reports the real height.
 */
const HEIGHT = 117;
/** Seconds until the next ad in it. */
const INTERVAL = 30;

/** One banner at the screen's lower edge, which stays as long as anybody wants it. */
export class ByteDanceBanner {
  private _bannerAd: BannerAd | undefined;
  private _showBannerNum = 0;

  constructor(private readonly host: HostObject<ByteDanceHost>) {}

  show(adUnitId: string, loaded?: () => void): void {
    const screen = this.host.has('createBannerAd') && this.host.call('getSystemInfoSync');
    if (!screen) {
      log.info('not support');
      return;
    }
    this._showBannerNum++;
    if (this._bannerAd) {
      if (this._showBannerNum <= 1) void this.appear();
      return;
    }
    const { windowWidth, windowHeight } = screen;
    const style = { width: WIDTH, top: windowHeight - HEIGHT };
    const ad = this.host.call('createBannerAd', { adUnitId, adIntervals: INTERVAL, style });
    if (!ad) return;
    this._bannerAd = ad;
    ad.style.left = (windowWidth - WIDTH) / 2;
    ad.onResize(({ width, height }) => {
      ad.style.top = windowHeight - height;
      ad.style.left = (windowWidth - width) / 2;
    });
    ad.onLoad(() => {
      loaded?.();
      // `hide` may have been called during loading. The count is then 0 and the banner stays
      // hidden.
      if (this._showBannerNum > 0) void this.appear();
    });
  }

  hide(): void {
    this._showBannerNum = Math.max(this._showBannerNum - 1, 0);
    if (this._showBannerNum === 0) this._bannerAd?.hide();
  }

  destroy(): void {
    this._bannerAd?.destroy();
    this._bannerAd = undefined;
  }

  private async appear(): Promise<void> {
    try {
      await this._bannerAd?.show();
      log.info('广告展示成功');
    } catch (error) {
      log.info('广告组件出现问题', messageOf(error));
      // A failed display gives up its request: with one caller the count drops from 1 to 0, so the
      // next `show` tries again.
      this._showBannerNum = Math.max(this._showBannerNum - 1, 0);
    }
  }
}
