import { log, nativeBridge } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { StoreProduct } from '#game/module/shop/ShopModel';
import { buildSettings } from '../../config/settings';
import { getErrorMessageOrCode } from './PlatformApi';

/*
 * This file describes the interface between the game and an app shell, which is a native app that displays the built
 * page.
 *
 * The page can't be opened as a file. The app shell has to load it from an HTTP address, which may belong to a server
 * inside the phone. Always use the same address and port, because the player's progress is stored for this address. On
 * Android, DOM storage has to be enabled.
 *
 * The page sends requests as soon as it is loaded, and has no links to the privacy policy and the terms of use. If the
 * app store requires the player's consent, ask for it before you load the page.
 *
 * Before the first script of the page runs, the app shell adds one synchronous function to the page:
 *
 * callNative(class, method, signature, arguments)
 *
 * On Android, the class is the setting VITE_ANDROID_CLASS, and the signature is that of the Java method, such as
 * (Ljava/lang/String;I)V. On iOS, the class is AppController, and the signature is empty. The arguments are a list. The
 * interfaces below list the methods that the game calls, and the functions of the page that the app shell calls. All
 * calls are made on the page's own thread. The functions of the page don't exist before the game first calls a method.
 *
 * The table `assets/tables/PayShop.ts` contains the product IDs for the app store. At present, only NA_IOS sells these
 * products (see `PayPlatform`). The subscriptions must not renew themselves, because players get nothing for a
 * subscription that they still have.
 *
 * Report each purchase only once, and finish or consume it in the app store afterwards. Otherwise, the player may get the
 * goods again. The only exception is `toBuyRestore`: report all purchases that the app store restores. Report purchases
 * from earlier sessions when the game has asked for the product list, because it can't save the goods before.
 */

/**
 * The methods that the game calls on the Android app shells. Their Java parameters have the types `String` and `int`.
 */
export interface AndroidAppShellMethods {
  /** The app shell responds by calling `nativeAndroid.getUuidCallback`. */
  login(): void;
  logout(): void;
  sendMsg(event: string, json: string): void;
  vibrate(ms: number): void;

  // Only `JUHEAndroid` calls the following methods.

  addBanner(adUnit: string): void;
  hideBanner(): void;
  showFullVideo(adUnit: string): void;
  showSplashAd(adUnit: string): void;
  createRole(roleId: string, serverId: string, roleName: string, serverName: string): void;
  enterGame(roleId: string, serverId: string, roleName: string, serverName: string, level: number): void;
  roleLevelUp(roleId: string, serverId: string, roleName: string, serverName: string, level: number): void;

  // Only `NativeAndroid` calls the following methods.

  /** The app shell reports the result of the ad by calling the functions in `AdCallbacks`. */
  showRewardVideo(adUnit: string): void;
  requestReview(): void;
  /** Takes an app store product ID. The app shell responds by calling `nativeAndroid.purchaseCallback`. */
  purchase(productId: string): void;
  subscribe(productId: string): void;
  /** Returns [{"product": "…", "formattedPrice": "…"}], either as a list or as JSON. */
  getProductList(): string;
}

/** The functions that the Android app shells call on the global object `nativeAndroid`. */
export interface AndroidAppShellCallbacks {
  getUuidCallback(openId: string, token: string, userName: string, advertisingId: string): void;
  logoutCallback(): void;
  onPrivacyAccept(): void;
  onPrivacyReject(): void;
  /**
   * Called when a purchase has ended, even if it began in an earlier session. The code is 200 if the product was paid,
   * 0 if the purchase failed, and -1 if the payment isn't confirmed yet. In that case, report 200 or 0 later.
   */
  purchaseCallback(code: number, productId: string): void;
}

/**
 * The functions that the Android app shells call on the global object `unionSdkCallback`. Its other functions do
 * nothing.
 */
export interface AdCallbacks {
  onRewardVideoShow(): void;
  /** Called if the ad was watched to its end, usually before `onRewardVideoClose`. */
  onRewardVideoComplete(): void;
  onRewardVideoClose(): void;
  onRewardVideoFail(): void;
}

/** The methods that the game calls on the iOS app shell. Those that end with a colon take an app store product ID. */
export type IosAppShellMethod =
  | 'showAds'
  | 'showBannerAds1'
  | 'hiddenBanner'
  | 'fullscreenAds'
  | 'showTestAD'
  | 'ddd2'
  | 'ddd3'
  | 'iOSBuy:'
  | 'toBuyRestore'
  | 'gaiIOSProductList';

/** The global functions of the page that the iOS app shell calls. Both take a string and return "abcd". */
export interface IosAppShellCallbacks {
  /**
   * Reports the state of an ad. `playAds` means that the ad covers the game. At its end, one of these messages follows:
   * `rewardPlayEnd` (watched to its end), `rewardPlayNotEnd` (closed early) or `playAdsEnd` (an ad without a reward).
   * If there is no ad, send only `rewardPlayNotEnd`.
   */
  iOSSendMsg(message: string): string;
  /**
   * Reports purchases and prices. The message is the ID of a paid product, which may be from an earlier session, or `0`
   * if a purchase failed. Prices are sent as `gaiIOSProductList-<product>:<price>,<product>:<price>`.
   */
  iOSBuySendMsg(message: string): string;
}

const getJavaSignature = (method: string, args: unknown[]): string => {
  const types = args.map((arg) => (typeof arg === 'number' ? 'I' : 'Ljava/lang/String;'));
  return `(${types.join('')})${method === 'getProductList' ? 'Ljava/lang/String;' : 'V'}`;
};

function callAppShell(className: string, method: string, signature: string, args: unknown[]): unknown {
  try {
    return nativeBridge.callStaticMethod(className, method, signature, ...args);
  } catch (error) {
    log.warn(`${className}.${method}`, getErrorMessageOrCode(error));
    return undefined;
  }
}

export const callAndroidAppShell = <M extends keyof AndroidAppShellMethods>(
  method: M,
  ...args: Parameters<AndroidAppShellMethods[M]>
): unknown => callAppShell(buildSettings.androidShellClass, method, getJavaSignature(method, args), args);

export const callIosAppShell = (method: IosAppShellMethod, ...args: string[]): unknown =>
  callAppShell('AppController', method, '', args);

/**
 * Adds functions to a global object, on which the app shell calls them. The object may already contain functions of
 * other modules.
 */
export function exposeToAppShell<T extends object>(name: string, handlers: T): void {
  const page = globalThis as unknown as Record<string, object | undefined>;
  page[name] = Object.assign(page[name] ?? {}, handlers);
}

/**
 * Passes the app store's product list to the shop. Returns undefined if the value is neither a list nor a list as JSON.
 */
export function forwardProductListToShop(productList: unknown): StoreProduct[] | undefined {
  let list = productList;
  try {
    if (typeof productList === 'string') list = JSON.parse(productList);
  } catch {
    log.info('The store returned no valid product list');
  }
  if (!Array.isArray(list)) return undefined;
  Notifier.send(ListenID.Shop_ShopItemList, list);
  return list;
}
