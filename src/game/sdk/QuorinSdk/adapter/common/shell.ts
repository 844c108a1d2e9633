import { log, native } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { StoreProduct } from '#game/module/shop/ShopModel';
import { settings } from '../../config/settings';
import { messageOf } from './HostObject';

/*
 * For whoever writes an app shell. It shows the built page from an http address, its own or one inside the phone: from a
 * file the page doesn't start. Before the page's first script it puts one function into the page, which answers at once:
 *
 *   callNative(class, method, signature, arguments)
 *
 * On Android the class is the setting VITE_ANDROID_CLASS, and the signature is that of the method, as Java writes it:
 * (Ljava/lang/String;I)V. On iOS the class is AppController and the signature is empty. The tables below hold the methods
 * that the game calls, and what the shell calls in the page in its turn, all on the page's own thread.
 */

/** Methods of both Android shells; texts arrive as strings, numbers as int. */
export interface AndroidMethods {
  /** Answered by `nativeAndroid.getUuidCallback`. */
  login(): void;
  logout(): void;
  sendMsg(event: string, json: string): void;
  vibrate(ms: number): void;

  /** The channel shell: ads, and the player's role. */
  addBanner(unit: string): void;
  hideBanner(): void;
  showFullVideo(unit: string): void;
  showSplashAd(unit: string): void;
  createRole(roleId: string, serverId: string, roleName: string, serverName: string): void;
  enterGame(roleId: string, serverId: string, roleName: string, serverName: string, level: number): void;
  roleLevelUp(roleId: string, serverId: string, roleName: string, serverName: string, level: number): void;

  /** The store shell. Its rewarded video is answered by the `onRewardVideo…` of `unionSdkCallback`. */
  showRewardVideo(unit: string): void;
  requestReview(): void;
  /** Answered by `nativeAndroid.purchaseCallback`, with the product's id in the store. */
  purchase(product: string): void;
  subscribe(product: string): void;
  /** [{"product": "…", "formattedPrice": "…"}], as a list or as its JSON. */
  getProductList(): string;
}

/** What both Android shells call on the global `nativeAndroid`. */
export interface AndroidCallbacks {
  getUuidCallback(openId: string, token: string, userName: string, advertisingId: string): void;
  logoutCallback(): void;
  /** The player's answer to the question for his consent. */
  onPrivacyAccept(): void;
  onPrivacyReject(): void;
  /** 200 = delivered, 0 = failed, -1 = paid, but not delivered. Also for what was bought in an earlier run. */
  purchaseCallback(code: number, product: string): void;
}

/** What they call on the global `unionSdkCallback`; the others of its names do nothing. */
export interface AdCallbacks {
  onRewardVideoShow(): void;
  /** Watched to its end; its close follows. */
  onRewardVideoComplete(): void;
  onRewardVideoClose(): void;
  onRewardVideoFail(): void;
}

/** Methods of the iOS shell. Those that end in a colon take the text of a product's id in the store. */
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

/**
 * What the iOS shell calls: two functions of the page itself, each with one text. Both answer "abcd".
 */
export interface IosCallbacks {
  /**
   * An ad's course: `playAds` when it covers the game, then `rewardPlayEnd` (watched to its end), `rewardPlayNotEnd`, or
   * `playAdsEnd` for one that rewards nothing.
   */
  iOSSendMsg(message: string): string;
  /**
   * The id of a product that was paid for, also in an earlier run; `0` when a purchase failed; or the store's prices, as
   * `gaiIOSProductList-<product>:<price>,<product>:<price>`.
   */
  iOSBuySendMsg(message: string): string;
}

const signatureOf = (method: string, args: unknown[]): string => {
  const types = args.map((arg) => (typeof arg === 'number' ? 'I' : 'Ljava/lang/String;'));
  return `(${types.join('')})${method === 'getProductList' ? 'Ljava/lang/String;' : 'V'}`;
};

function call(className: string, method: string, signature: string, args: unknown[]): unknown {
  try {
    return native.callStatic(className, method, signature, ...args);
  } catch (error) {
    log.warn(`${className}.${method}`, messageOf(error));
    return undefined;
  }
}

export const callAndroid = <M extends keyof AndroidMethods>(
  method: M,
  ...args: Parameters<AndroidMethods[M]>
): unknown => call(settings.androidClass, method, signatureOf(method, args), args);

export const callIos = (method: IosMethod, ...args: string[]): unknown =>
  call('AppController', method, '', args);

/** Puts handlers where the shell finds them; others may have theirs there already. */
export function offerToShell<T extends object>(name: string, handlers: T): void {
  const page = globalThis as unknown as Record<string, object | undefined>;
  page[name] = Object.assign(page[name] ?? {}, handlers);
}

/** Tells the shop what the store sells, when it is a list at all. */
export function tellProducts(answer: unknown): StoreProduct[] | undefined {
  let list = answer;
  try {
    if (typeof answer === 'string') list = JSON.parse(answer);
  } catch {
    log.info('The store sent no list');
  }
  if (!Array.isArray(list)) return undefined;
  Notifier.send(ListenID.Shop_ShopItemList, list);
  return list;
}
