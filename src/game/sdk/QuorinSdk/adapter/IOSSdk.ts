import { director, log, nativeBridge, platform, system } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import type { StoreProduct } from '#game/module/shop/ShopModel';
import { InventoryFlag } from '#game/StorageID';
import { type AdResultCallback, BaseSdk, type PurchaseOrder } from '../BaseSdk';
import { buildSettings } from '../config/settings';
import { SdkAudioAdapter } from '../relays';
import { callIosAppShell, forwardProductListToShop, type IosAppShellCallbacks } from './common/appShell';
import { DeferredActions } from './common/DeferredActions';
import { RewardedAds } from './common/RewardedAds';
import { runWhenPlayerReturns } from './common/runWhenPlayerReturns';

/**
 * The messages that the app shell sends at the end of an ad. The value is true if a rewarded ad was watched to its end,
 * false if it was closed early, and null if the ad has no reward.
 */
const AD_RESULT_BY_MESSAGE: Record<string, boolean | null | undefined> = {
  playAdsEnd: null,
  unityAds1: true,
  rewardPlayEnd: true,
  unityAds0: false,
  rewardPlayNotEnd: false,
};
/** The app shell expects this return value from `iOSSendMsg` and `iOSBuySendMsg`. */
const RESPONSE_TO_APP_SHELL = 'abcd';
const PRODUCT_LIST_MESSAGE_NAME = 'gaiIOSProductList';

/**
 * The adapter for the iOS app shell, which sends text messages to the game through two global functions of the page.
 */
export class IOSSdk extends BaseSdk {
  private readonly rewardedAds = new RewardedAds({
    messageAfterWatching: '看完广告',
    closedEarlyMessage: '未完整观看广告',
    failureMessage: '内容正在加载中，请稍后再试',
    platformPausesMusic: true,
    canRewardAfterClosing: true,
  });
  private readonly actionsAfterLogin = new DeferredActions(ListenID.Login_Finish);
  /** Whether the next reported products are earlier purchases that the player is restoring. */
  private isRestoringPurchases = false;
  private stopWaitingForReturnToGame: (() => void) | undefined;

  override init(appId?: string): void {
    super.init(appId);
    Notifier.addListener(ListenID.Event_SendEvent, this.sendEvent, this);
    Notifier.addListener(ListenID.Shop_RecoveryBuy, this.toBuyRestore, this);
    Notifier.addListener(ListenID.Platform_ShowTestAD, this.showTestAD, this);
    Notifier.addCall(CallID.Shop_GetProductList, this.getProductList, this);
    const callbacks: IosAppShellCallbacks = {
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
    callIosAppShell('showBannerAds1');
  }

  override hideBanner(): void {
    callIosAppShell('hiddenBanner');
  }

  showVideoAD(_adUnit: string, result: AdResultCallback): void {
    if (!nativeBridge.isAvailable) {
      this.rewardedAds.reportUnsupported(result);
      return;
    }
    if (this.rewardedAds.takeOverPendingRequest(result)) return;
    this.rewardedAds.startAdRequest(result);
    callIosAppShell('showAds');
  }

  override showFullVideoAD(): void {
    callIosAppShell('fullscreenAds');
  }

  showTestAD(): void {
    log.info('[showTestAD]');
    callIosAppShell('showTestAD');
  }

  override sendEvent(name: string, data?: object | string): void {
    if (name === 'reward_btn' && !platform.environment.online) return;
    log.info(name, !data || data === 'none' ? '{}' : JSON.stringify(data));
  }

  override vibrate(type = 0): void {
    callIosAppShell(type === 0 ? 'ddd2' : 'ddd3');
  }

  override toPay({ goodsId }: PurchaseOrder): void {
    this.isRestoringPurchases = false;
    callIosAppShell('iOSBuy:', String(goodsId));
  }

  toBuyRestore(): void {
    log.info('[toBuyRestore]');
    this.isRestoringPurchases = true;
    callIosAppShell('toBuyRestore');
  }

  getProductList(): StoreProduct[] | undefined {
    return forwardProductListToShop(callIosAppShell(PRODUCT_LIST_MESSAGE_NAME));
  }

  payCallback(result: string): void {
    if (result === 'payFail') system.emit('buy-removeAdFail');
    if (result === 'paySuccessful') system.emit('buy-removeAdSuc');
  }

  override toShareFaceBook(): void {
    nativeBridge.callStaticMethod(buildSettings.androidShellClass, 'toShareFaceBook');
  }

  /** Handles the app shell's messages about ads. The game pauses while an ad is on screen. */
  private handleAdMessage(message: string): string {
    if (message === 'playAds') {
      this.rewardedAds.request?.markAsShown();
      SdkAudioAdapter.pauseMusic();
      director.pause();
      this.stopWaitingForReturnToGame?.();
      this.stopWaitingForReturnToGame = runWhenPlayerReturns(() => this.resumeGame());
    }
    const isWatched = AD_RESULT_BY_MESSAGE[message];
    if (isWatched !== undefined) {
      this.resumeGame();
      if (isWatched !== null) this.rewardedAds.close(isWatched);
    }
    return RESPONSE_TO_APP_SHELL;
  }

  private resumeGame(): void {
    this.stopWaitingForReturnToGame?.();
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
    if (action === PRODUCT_LIST_MESSAGE_NAME) {
      const products = parseProductList(message.slice(PRODUCT_LIST_MESSAGE_NAME.length + 1));
      this.actionsAfterLogin.runOrDefer(() => forwardProductListToShop(products));
    } else if (action === '0') {
      system.emit('payFinish', 0, '购买失败');
    } else {
      this.actionsAfterLogin.runOrDefer(() => this.deliverPurchase(message));
    }
    return RESPONSE_TO_APP_SHELL;
  }

  private deliverPurchase(product: string): void {
    // Ignore unknown products. Otherwise, `payFinish` would complete the latest order instead.
    if (!Cfg.PayShop.find({ productId: product })) {
      log.info('[iOSBuySendMsg]查询不到商品');
      return;
    }
    system.emit('payFinish', 200, product);
    if (!this.isRestoringPurchases) return;
    const { knapsackVo } = gameManager.vo;
    if (!knapsackVo.has(InventoryFlag.PurchasesRestored))
      knapsackVo.addGoods(InventoryFlag.PurchasesRestored, 1, GameSeting.GoodsType.System);
  }
}

/** Parses a list of prices in the form "id:price,id:price,". Prices may contain commas, but no colons. */
const parseProductList = (text: string): StoreProduct[] =>
  text
    .split(/,(?=[^,:]+:)/)
    .map((entry) => /^([^:]+):(.*?),?$/.exec(entry))
    .filter((entry) => entry !== null)
    .map(([, product, price]) => ({ product: product!, formattedPrice: price!, formPrice: price! }));
