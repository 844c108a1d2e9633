import { host as device, director, log, native, system } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { hub } from '#game/framework/mvc/hub';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import type { StoreProduct } from '#game/module/shop/ShopModel';
import { type AdResult, BaseSdk, type PayOrder } from '../BaseSdk';
import { settings } from '../config/settings';
import { SdkAudioAdapter } from '../relays';
import { Milestone } from './common/Milestone';
import { onUncovered } from './common/onUncovered';
import { RewardedVideo } from './common/RewardedVideo';
import { callIos, type IosCallbacks, tellProducts } from './common/shell';

/** What the shell says at an ad's end: whether a rewarded video was watched; the others reward nothing. */
const AD_ENDS: Record<string, boolean | null | undefined> = {
  playAdsEnd: null,
  unityAds1: true,
  rewardPlayEnd: true,
  unityAds0: false,
  rewardPlayNotEnd: false,
};
/** What it expects of both of its functions. */
const ANSWER = 'abcd';
const PRODUCTS = 'gaiIOSProductList';
/** Marks in the main bag that purchases were restored: the button for it has gone. */
const RESTORED = 'BuyRestoreBtn';

/** The iOS app shell. It speaks through two functions of the page, a text each time. */
export class IOSSdk extends BaseSdk {
  private readonly video = new RewardedVideo({
    watched: '看完广告',
    early: '未完整观看广告',
    failure: '内容正在加载中，请稍后再试',
    isMusicTheirs: true,
  });
  private readonly start = new Milestone(ListenID.Login_Finish);
  /** What comes next was bought earlier. */
  private isRestoring = false;
  private forgetTouch: (() => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    Notifier.addListener(ListenID.Event_SendEvent, this.sendEvent, this);
    Notifier.addListener(ListenID.Shop_RecoveryBuy, this.toBuyRestore, this);
    Notifier.addListener(ListenID.Platform_ShowTestAD, this.showTestAD, this);
    Notifier.addCall(CallID.Shop_GetProductList, this.getProductList, this);
    const callbacks: IosCallbacks = {
      iOSSendMsg: (message) => this.hearAd(message),
      iOSBuySendMsg: (message) => this.hearStore(message),
    };
    Object.assign(globalThis, callbacks);
  }

  /** The shell knows its player by itself. */
  async login(onOk?: () => void): Promise<boolean> {
    onOk?.();
    return true;
  }

  logout(): void {}
  share(): void {}
  showDebugAdView(): void {}

  override showBannerWithStyle(): void {
    callIos('showBannerAds1');
  }

  override hideBanner(): void {
    callIos('hiddenBanner');
  }

  showVideoAD(_unit: string, result: AdResult): void {
    if (!native.isThere) {
      this.video.refuse(result);
      return;
    }
    if (this.video.joins(result)) return;
    this.video.begin(result);
    callIos('showAds');
  }

  override showFullVideoAD(): void {
    callIos('fullscreenAds');
  }

  showTestAD(): void {
    log.info('[showTestAD]');
    callIos('showTestAD');
  }

  override sendEvent(name: string, data?: object | string): void {
    if (name === 'reward_btn' && !device.flags.online) return;
    log.info(name, !data || data === 'none' ? '{}' : JSON.stringify(data));
  }

  override vibrate(kind = 0): void {
    callIos(kind === 0 ? 'ddd2' : 'ddd3');
  }

  override toPay({ goodsId }: PayOrder): void {
    this.isRestoring = false;
    callIos('iOSBuy:', String(goodsId));
  }

  toBuyRestore(): void {
    log.info('[toBuyRestore]');
    this.isRestoring = true;
    callIos('toBuyRestore');
  }

  getProductList(): StoreProduct[] | undefined {
    return tellProducts(callIos(PRODUCTS));
  }

  payCallback(result: string): void {
    if (result === 'payFail') system.emit('buy-removeAdFail');
    if (result === 'paySuccessful') system.emit('buy-removeAdSuc');
  }

  override toShareFaceBook(): void {
    native.callStatic(settings.androidClass, 'toShareFaceBook');
  }

  /** The game stands still while an ad is on the screen. */
  private hearAd(message: string): string {
    if (message === 'playAds') {
      this.video.request?.shown();
      SdkAudioAdapter.pauseMusic();
      director.pause();
      this.forgetTouch?.();
      this.forgetTouch = onUncovered(() => this.goOn());
    }
    const isWatched = AD_ENDS[message];
    if (isWatched !== undefined) {
      this.goOn();
      if (isWatched !== null) this.video.close(isWatched);
    }
    return ANSWER;
  }

  private goOn(): void {
    this.forgetTouch?.();
    director.resume();
    SdkAudioAdapter.resumeMusic();
  }

  /** Prices, a failed purchase, or the id of a product that was paid for: also of earlier runs, before the login. */
  private hearStore(message: string): string {
    const [action] = message.split('-');
    log.info('[iOSBuySendMsg]', action);
    if (action === PRODUCTS) {
      const products = readPrices(message.slice(PRODUCTS.length + 1));
      this.start.after(() => tellProducts(products));
    } else if (action === '0') {
      system.emit('payFinish', 0, '购买失败');
    } else {
      this.start.after(() => this.deliver(message));
    }
    return ANSWER;
  }

  private deliver(product: string): void {
    // Any other text would pay for the latest order.
    if (!Cfg.PayShop.find({ productId: product })) {
      log.info('[iOSBuySendMsg]查询不到商品');
      return;
    }
    system.emit('payFinish', 200, product);
    if (!this.isRestoring) return;
    const { knapsackVo } = hub.vo;
    if (!knapsackVo.has(RESTORED)) knapsackVo.addGoods(RESTORED, 1, GameSeting.GoodsType.System);
  }
}

/** "id:price,id:price,": prices may hold a comma, too, but no colon. */
const readPrices = (text: string): StoreProduct[] =>
  text
    .split(/,(?=[^,:]+:)/)
    .map((entry) => /^([^:]+):(.*?),?$/.exec(entry))
    .filter((entry) => entry !== null)
    .map(([, product, price]) => ({ product: product!, formattedPrice: price!, formPrice: price! }));
