import { director, storage, system } from '#engine';

/**
 * The result of an ad. Only COMPLETE earns the reward. SHOW_SUCCESS means that the ad is on screen; a final result
 * follows.
 */
export enum VideoAdCode {
  COMPLETE = 1,
  /** The player closed the ad before its end. */
  NOT_COMPLITE,
  AD_ERROR,
  /** The host has no ad ready yet. */
  NOT_READY,
  NOT_SUPPORT,
  SHOW_SUCCESS,
}

/** The place in the game from which the player shares. The share texts of the backend server use the same numbers. */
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

/** Receives the result of an ad. The message is meant for the player and may be empty. */
export type AdResult = (code: VideoAdCode, message?: string) => void;

export type StoredValue = string | number;

/**
 * The details of a share. Share buttons set the channel and, for a fixed share text, its id. Some hosts also use the
 * other fields.
 */
export interface ShareInfo {
  channel?: string;
  shareID?: number;
  title?: string;
  image?: string;
  query?: string;
  extra?: { withVideoId?: boolean; hashtag_list?: string[]; [name: string]: unknown };
}

/** A share text of the backend server. */
export interface ShareEntry {
  id: number;
  position: ShareType;
  title: string;
  image: string;
  weight: number;
}

export interface PayOrder {
  orderId: string;
  price: number;
  /** The product's id in the store. */
  goodsId: string;
  goodsName: string;
  roleId: string;
  roleName?: string;
  roleLevel?: number;
  serverId?: string;
  serverName?: string;
  extraParams?: unknown;
}

export interface RoleReport {
  roleId: string;
  serverId: string;
  roleName: string;
  serverName: string;
  level: number;
}

/**
 * The operations that the game needs from its host. Each host has a subclass that overrides the operations it supports.
 * Most of the others do nothing.
 */
export abstract class BaseSdk {
  protected _appId = '';
  protected _openId = '';
  /** The remote switches, exactly as received. */
  kdsVo: Record<string, unknown> = {};
  ip = '';
  isIpEnable = 0;

  init(appId?: string): void {
    system.on('exit_game', this.exitGame, this);
    if (appId) this.setAppId(appId);
  }

  exitGame(): void {
    director.end();
  }

  /** Whether sharing can succeed on this host. If not, buttons that need a share are hidden. */
  get canShare(): boolean {
    return false;
  }

  /** Called when the game starts without waiting any longer for the login. */
  stopLogin(): void {}

  abstract login(onOk?: () => void, onFail?: (reason?: unknown) => void): Promise<unknown>;
  abstract logout(): void;
  abstract showVideoAD(unit: string, result: AdResult): void;
  abstract share(
    position: ShareType,
    info: ShareInfo,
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

  showPrivacy(answer: (accepted: boolean) => void): void {
    answer(true);
  }

  /** Accepts every text, unless a host has its own check. */
  checkContent(_text: string): Promise<boolean> {
    return Promise.resolve(true);
  }

  getStorageItem(key: string): StoredValue | null {
    return storage.getItem(key);
  }

  setStorageItem(key: string, value: StoredValue): void {
    storage.setItem(key, value);
  }

  removeStorageItem(key: string): void {
    storage.removeItem(key);
  }

  clearStorage(): void {
    storage.clear();
  }

  forEachStorage(visit: (key: string) => void): void {
    for (const key of storage.keys()) visit(key);
  }

  /** Kind 0 is a short vibration, any other a long one. */
  vibrate(_kind = 0): void {}
  setShareList(_list: ShareEntry[]): void {}
  preLoadRewardVideo(): void {}
  toPay(_order: PayOrder): void {}
  toSubscribe(order: PayOrder): void {
    this.toPay(order);
  }
  toRestorePay(): void {}
  setLoginFinish(): void {}
  goRate(_arg?: unknown): void {}
  sendEvent(_name: string, _data?: object): void {}
  setSuperProperties(_props: object): void {}
  setUserProperties(_kind: string, _props: object): void {}
  toShareFaceBook(_arg?: unknown): void {}
  notifyCreateRole(_info: RoleReport): void {}
  notifyRoleEnterGame(_info: RoleReport): void {}
  notifyRoleLevelUp(_info: RoleReport): void {}
  getUserInfo(): void {}
  showFavoriteGuide(): void {}
  reportAdShow(_type: unknown, _arg?: unknown): void {}

  showBanner(unit: string, loaded?: () => void): void {
    this.showBannerWithStyle(unit, {}, loaded);
  }

  showBannerWithNode(unit: string, _node: unknown, loaded?: () => void): void {
    this.showBannerWithStyle(unit, {}, loaded);
  }

  showBannerWithStyle(_unit: string, _style: object, _loaded?: () => void): void {}
  hideBanner(): void {}
  destroyBanner(): void {}
  showFullVideoAD(_unit: string, _result: AdResult, _extra?: unknown): void {}
  showNativeFullVideoAD(_unit: string, _result: AdResult): void {}
  showInsertAd(_unit?: string): void {}
  showSplashAd(_unit?: string): void {}
  showFeedAd(_unit?: string): void {}
  hideFeedAd(): void {}
  getNativeAdInfo(): unknown {
    return undefined;
  }
  nativeAdRefresh(): void {}
  createAppBox(_unit: string, _callback?: () => void): void {}
  showAppBox(_unit: string): void {}
}
