import { director, storage, system } from '#engine';

/**
 * The result of a video ad. The player only gets the reward for COMPLETE. SHOW_SUCCESS means that the ad has appeared
 * on screen, and the final result follows later.
 */
export enum VideoAdCode {
  COMPLETE = 1,
  /** The player closed the ad before its end. */
  NOT_COMPLITE,
  AD_ERROR,
  /** The platform has no ad available yet. */
  NOT_READY,
  NOT_SUPPORT,
  SHOW_SUCCESS,
}

/**
 * The place in the game where the player has pressed a share button. The backend server uses the same numbers for its
 * share messages.
 */
export enum ShareType {
  SHARE_CHALLENGE = 1,
  SHARE_GROUP,
  SHARE_NORMAL,
  SHARE_REWARD,
  SHARE_VICTORY,
  SHARE_SORCE,
  SHARE_RANK,
  SHARE_HELP,
  SHARE_OTHER,
}

/** Called with the result of an ad. The message is meant for the player and may be empty. */
export type AdResultCallback = (code: VideoAdCode, message?: string) => void;

export type StoredValue = string | number;

/** The part of the engine's `storage` that the player's data needs. */
export type PlayerStorage = Pick<typeof storage, 'getItem' | 'setItem' | 'removeItem' | 'clear' | 'keys'>;

/**
 * Options for sharing the game. `shareID` selects one of the backend server's share messages. Some platforms ignore
 * some of the options.
 */
export interface ShareOptions {
  channel?: string;
  shareID?: number;
  title?: string;
  image?: string;
  query?: string;
  extra?: { withVideoId?: boolean; hashtag_list?: string[]; [name: string]: unknown };
}

/** A message for sharing the game. The backend server provides a list of them. */
export interface ShareMessage {
  id: number;
  position: ShareType;
  title: string;
  image: string;
  weight: number;
}

export interface PurchaseOrder {
  orderId: string;
  price: number;
  /** The product ID in the app store. */
  goodsId: string;
  goodsName: string;
  roleId: string;
  roleName?: string;
  roleLevel?: number;
  serverId?: string;
  serverName?: string;
  extraParams?: unknown;
}

export interface RoleInfo {
  roleId: string;
  serverId: string;
  roleName: string;
  serverName: string;
  level: number;
}

/**
 * The base class of all platform adapters. An adapter overrides the methods that its platform supports. Most of the
 * default implementations do nothing.
 */
export abstract class BaseSdk {
  protected _appId = '';
  protected _openId = '';
  /** Remote settings from the backend server, exactly as received. */
  kdsVo: Record<string, unknown> = {};
  ip = '';
  isIpEnable = 0;
  /** Where the player's data is saved on the device. */
  protected readonly playerStorage: PlayerStorage = storage;

  init(appId?: string): void {
    system.on('exit_game', this.exitGame, this);
    if (appId) this.setAppId(appId);
  }

  exitGame(): void {
    director.end();
  }

  /** Whether sharing can succeed on this platform. If not, buttons that require sharing are hidden. */
  get canShare(): boolean {
    return false;
  }

  /** Called when the login has taken too long and the game starts without it. */
  onLoginTimeout(): void {}

  abstract login(onOk?: () => void, onFail?: (reason?: unknown) => void): Promise<unknown>;
  abstract logout(): void;
  abstract showVideoAD(adUnit: string, result: AdResultCallback): void;
  abstract share(
    position: ShareType,
    info: ShareOptions,
    onSuccess?: () => void,
    onFail?: (reason?: string) => void,
  ): void;

  getAppId(): string {
    return this._appId;
  }

  setAppId(id: string): this {
    this._appId = id;
    return this;
  }

  getOpenId(): string {
    return this._openId;
  }

  setOpenId(id: string): this {
    this._openId = id;
    return this;
  }

  setKdsVo(record: Record<string, unknown>): void {
    this.kdsVo = record;
    if (record.ip) this.ip = String(record.ip);
  }

  setIpEnable(value: number): void {
    this.isIpEnable = value;
  }

  showPrivacy(onAnswer: (accepted: boolean) => void): void {
    onAnswer(true);
  }

  /** Checks whether a text is acceptable. Platforms without their own check accept every text. */
  checkContent(_text: string): Promise<boolean> {
    return Promise.resolve(true);
  }

  getStorageItem(key: string): StoredValue | null {
    return this.playerStorage.getItem(key);
  }

  setStorageItem(key: string, value: StoredValue): void {
    this.playerStorage.setItem(key, value);
  }

  removeStorageItem(key: string): void {
    this.playerStorage.removeItem(key);
  }

  clearStorage(): void {
    this.playerStorage.clear();
  }

  forEachStorage(visit: (key: string) => void): void {
    for (const key of this.playerStorage.keys()) visit(key);
  }

  /** Vibrates the device. Type 0 is a short vibration, all other types are long. */
  vibrate(_type = 0): void {}
  setShareList(_list: ShareMessage[]): void {}
  preLoadRewardVideo(): void {}
  toPay(_order: PurchaseOrder): void {}
  toSubscribe(order: PurchaseOrder): void {
    this.toPay(order);
  }
  toRestorePay(): void {}
  setLoginFinish(): void {}
  goRate(_arg?: unknown): void {}
  sendEvent(_name: string, _data?: object): void {}
  setSuperProperties(_props: object): void {}
  setUserProperties(_type: string, _props: object): void {}
  toShareFaceBook(_arg?: unknown): void {}
  notifyCreateRole(_info: RoleInfo): void {}
  notifyRoleEnterGame(_info: RoleInfo): void {}
  notifyRoleLevelUp(_info: RoleInfo): void {}
  getUserInfo(): void {}
  showFavoriteGuide(): void {}
  reportAdShow(_type: unknown, _arg?: unknown): void {}

  showBanner(adUnit: string, onLoaded?: () => void): void {
    this.showBannerWithStyle(adUnit, {}, onLoaded);
  }

  showBannerWithNode(adUnit: string, _node: unknown, onLoaded?: () => void): void {
    this.showBannerWithStyle(adUnit, {}, onLoaded);
  }

  showBannerWithStyle(_adUnit: string, _style: object, _onLoaded?: () => void): void {}
  hideBanner(): void {}
  destroyBanner(): void {}
  showFullVideoAD(_adUnit: string, _result: AdResultCallback, _extra?: unknown): void {}
  showNativeFullVideoAD(_adUnit: string, _result: AdResultCallback): void {}
  showInsertAd(_adUnit?: string): void {}
  showSplashAd(_adUnit?: string): void {}
  showFeedAd(_adUnit?: string): void {}
  hideFeedAd(): void {}
  getNativeAdInfo(): unknown {
    return undefined;
  }
  nativeAdRefresh(): void {}
  createAppBox(_adUnit: string, _callback?: () => void): void {}
  showAppBox(_adUnit: string): void {}
}
