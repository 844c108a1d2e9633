import { log, native } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { StoreProduct } from '#game/module/shop/ShopModel';
import { settings } from '../../config/settings';
import { getErrorMessage } from './HostObject';

/*
 * Information for developers of an app shell. The shell has to load the built page from an http address, either its own
 * or a server inside the phone, because the page doesn't start from a file. Before the page's first script runs, the
 * shell adds one synchronous function to the page:
 *
 *   callNative(class, method, signature, arguments)
 *
 * On Android, the class is the setting VITE_ANDROID_CLASS, and the signature is that of the Java method:
 * (Ljava/lang/String;I)V. On iOS, the class is AppController and the signature is empty. The interfaces below list the
 * methods that the game calls, and the functions of the page that the shell calls. All calls are made on the page's own
 * thread.
 */

/** The methods of both Android shells. Texts are passed as String and numbers as int. */
export interface AndroidMethods {
  /** The shell answers by calling `nativeAndroid.getUuidCallback`. */
  login(): void;
  logout(): void;
  sendMsg(event: string, json: string): void;
  vibrate(ms: number): void;

  /** Methods of the channel shell only: ads, and reports about the player's role. */
  addBanner(unit: string): void;
  hideBanner(): void;
  showFullVideo(unit: string): void;
  showSplashAd(unit: string): void;
  createRole(roleId: string, serverId: string, roleName: string, serverName: string): void;
  enterGame(roleId: string, serverId: string, roleName: string, serverName: string, level: number): void;
  roleLevelUp(roleId: string, serverId: string, roleName: string, serverName: string, level: number): void;

  /**
   * Methods of the store shell only. It reports the result of a rewarded ad through the `onRewardVideo…` functions of
   * `unionSdkCallback`.
   */
  showRewardVideo(unit: string): void;
  requestReview(): void;
  /** The shell answers by calling `nativeAndroid.purchaseCallback` with the product's id in the store. */
  purchase(product: string): void;
  subscribe(product: string): void;
  /** Returns [{"product": "…", "formattedPrice": "…"}], as a list or as JSON. */
  getProductList(): string;
}

/** The functions that both Android shells call on the global object `nativeAndroid`. */
export interface AndroidCallbacks {
  getUuidCallback(openId: string, token: string, userName: string, advertisingId: string): void;
  logoutCallback(): void;
  /** Called when the player accepts or rejects the privacy policy. */
  onPrivacyAccept(): void;
  onPrivacyReject(): void;
  /** Codes: 200 = delivered, 0 = failed, -1 = paid, but not delivered. Also called for purchases of an earlier run. */
  purchaseCallback(code: number, product: string): void;
}

/** The functions that the shells call on the global object `unionSdkCallback`. Its other functions do nothing. */
export interface AdCallbacks {
  onRewardVideoShow(): void;
  /** Called when the ad was watched to its end, before `onRewardVideoClose`. */
  onRewardVideoComplete(): void;
  onRewardVideoClose(): void;
  onRewardVideoFail(): void;
}

/** The methods of the iOS shell. Those that end with a colon take the product's id in the store. */
export type IosMethod =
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

/** The functions of the page that the iOS shell calls. Both take one text and return "abcd". */
export interface IosCallbacks {
  /**
   * Reports the state of an ad: `playAds` when it covers the game, then `rewardPlayEnd` (watched to its end),
   * `rewardPlayNotEnd` (closed early), or `playAdsEnd` for an ad without a reward.
   */
  iOSSendMsg(message: string): string;
  /**
   * Reports the id of a paid product, which may also be from an earlier run, `0` for a failed purchase, or the store's
   * prices in the form `gaiIOSProductList-<product>:<price>,<product>:<price>`.
   */
  iOSBuySendMsg(message: string): string;
}

const getJavaSignature = (method: string, args: unknown[]): string => {
  const types = args.map((arg) => (typeof arg === 'number' ? 'I' : 'Ljava/lang/String;'));
  return `(${types.join('')})${method === 'getProductList' ? 'Ljava/lang/String;' : 'V'}`;
};

function callShell(className: string, method: string, signature: string, args: unknown[]): unknown {
  try {
    return native.callStatic(className, method, signature, ...args);
  } catch (error) {
    log.warn(`${className}.${method}`, getErrorMessage(error));
    return undefined;
  }
}

export const callAndroid = <M extends keyof AndroidMethods>(
  method: M,
  ...args: Parameters<AndroidMethods[M]>
): unknown => callShell(settings.androidClass, method, getJavaSignature(method, args), args);

export const callIos = (method: IosMethod, ...args: string[]): unknown =>
  callShell('AppController', method, '', args);

/** Adds handlers to a global object for the shell. The object may already contain handlers of other modules. */
export function exposeToShell<T extends object>(name: string, handlers: T): void {
  const page = globalThis as unknown as Record<string, object | undefined>;
  page[name] = Object.assign(page[name] ?? {}, handlers);
}

/** Passes the store's product list on to the shop. Returns undefined if the answer isn't a list. */
export function forwardProductList(answer: unknown): StoreProduct[] | undefined {
  let list = answer;
  try {
    if (typeof answer === 'string') list = JSON.parse(answer);
  } catch {
    log.info('The store returned no valid product list');
  }
  if (!Array.isArray(list)) return undefined;
  Notifier.send(ListenID.Shop_ShopItemList, list);
  return list;
}
