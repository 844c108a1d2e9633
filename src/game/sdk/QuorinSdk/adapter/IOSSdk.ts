import { director, host, log, native, system } from '#engine';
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
import { callIos, forwardProductList, type IosCallbacks } from './common/appShell';
import { OneTimeEvent } from './common/OneTimeEvent';
import { onReturnToGame } from './common/onReturnToGame';
import { RewardedVideo } from './common/RewardedVideo';

/**
 * The messages that the app shell sends at the end of an ad. The value is true if a rewarded ad was watched to its end,
 * false if it was closed early, and null if the ad has no reward.
 */
const AD_END_MESSAGES: Record<string, boolean | null | undefined> = {
  playAdsEnd: null,
  unityAds1: true,
  rewardPlayEnd: true,
  unityAds0: false,
  rewardPlayNotEnd: false,
};
/** The app shell expects both callbacks to return this value. */
const CALLBACK_RESULT = 'abcd';
const PRODUCT_LIST_MESSAGE = 'gaiIOSProductList';
/** The player's inventory contains this entry if purchases were restored. The restore button is then hidden. */
const PURCHASES_RESTORED_KEY = 'BuyRestoreBtn';

/**
 * The adapter for the iOS app shell, which sends text messages to the game through two global functions of the page.
 */
export class IOSSdk extends BaseSdk {
  private readonly rewardedVideo = new RewardedVideo({
    watchedMessage: '看完广告',
    closedEarlyMessage: '未完整观看广告',
    failureMessage: '内容正在加载中，请稍后再试',
    hostPausesMusic: true,
  });
  private readonly loginFinished = new OneTimeEvent(ListenID.Login_Finish);
  /** Whether the next reported products are earlier purchases that the player is restoring. */
  private isRestoring = false;
  private cancelResume: (() => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    Notifier.addListener(ListenID.Event_SendEvent, this.sendEvent, this);
    Notifier.addListener(ListenID.Shop_RecoveryBuy, this.toBuyRestore, this);
    Notifier.addListener(ListenID.Platform_ShowTestAD, this.showTestAD, this);
    Notifier.addCall(CallID.Shop_GetProductList, this.getProductList, this);
    const callbacks: IosCallbacks = {
      iOSSendMsg: (message) => this.handleAdMessage(message),
      iOSBuySendMsg: (message) => this.handleStoreMessage(message),
    };
    Object.assign(globalThis, callbacks);
  }

  /** Always succeeds, because the app shell identifies the player itself. */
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
    if (!native.isAvailable) {
      this.rewardedVideo.reportUnsupported(result);
      return;
    }
    if (this.rewardedVideo.joinPending(result)) return;
    this.rewardedVideo.startRequest(result);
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
    if (name === 'reward_btn' && !host.environment.online) return;
    log.info(name, !data || data === 'none' ? '{}' : JSON.stringify(data));
  }

  override vibrate(type = 0): void {
    callIos(type === 0 ? 'ddd2' : 'ddd3');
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
    return forwardProductList(callIos(PRODUCT_LIST_MESSAGE));
  }

  payCallback(result: string): void {
    if (result === 'payFail') system.emit('buy-removeAdFail');
    if (result === 'paySuccessful') system.emit('buy-removeAdSuc');
  }

  override toShareFaceBook(): void {
    native.callStatic(settings.androidClass, 'toShareFaceBook');
  }

  /** Handles the app shell's messages about ads. The game pauses while an ad is on screen. */
  private handleAdMessage(message: string): string {
    if (message === 'playAds') {
      this.rewardedVideo.request?.markShown();
      SdkAudioAdapter.pauseMusic();
      director.pause();
      this.cancelResume?.();
      this.cancelResume = onReturnToGame(() => this.resumeGame());
    }
    const isWatched = AD_END_MESSAGES[message];
    if (isWatched !== undefined) {
      this.resumeGame();
      if (isWatched !== null) this.rewardedVideo.close(isWatched);
    }
    return CALLBACK_RESULT;
  }

  private resumeGame(): void {
    this.cancelResume?.();
    director.resume();
    SdkAudioAdapter.resumeMusic();
  }

  /**
   * Handles the app shell's messages about purchases: a list of prices, a failed purchase, or the ID of a paid product.
   * Products from an earlier session may be reported before the login has finished. They are delivered after it.
   */
  private handleStoreMessage(message: string): string {
    const [action] = message.split('-');
    log.info('[iOSBuySendMsg]', action);
    if (action === PRODUCT_LIST_MESSAGE) {
      const products = parsePrices(message.slice(PRODUCT_LIST_MESSAGE.length + 1));
      this.loginFinished.after(() => forwardProductList(products));
    } else if (action === '0') {
      system.emit('payFinish', 0, '购买失败');
    } else {
      this.loginFinished.after(() => this.deliverProduct(message));
    }
    return CALLBACK_RESULT;
  }

  private deliverProduct(product: string): void {
    // Ignore unknown products. Otherwise, `payFinish` would complete the latest order instead.
    if (!Cfg.PayShop.find({ productId: product })) {
      log.info('[iOSBuySendMsg]查询不到商品');
      return;
    }
    system.emit('payFinish', 200, product);
    if (!this.isRestoring) return;
    const { knapsackVo } = hub.vo;
    if (!knapsackVo.has(PURCHASES_RESTORED_KEY))
      knapsackVo.addGoods(PURCHASES_RESTORED_KEY, 1, GameSeting.GoodsType.System);
  }
}

/** Parses a list of prices in the form "id:price,id:price,". Prices may contain commas, but no colons. */
const parsePrices = (text: string): StoreProduct[] =>
  text
    .split(/,(?=[^,:]+:)/)
    .map((entry) => /^([^:]+):(.*?),?$/.exec(entry))
    .filter((entry) => entry !== null)
    .map(([, product, price]) => ({ product: product!, formattedPrice: price!, formPrice: price! }));
