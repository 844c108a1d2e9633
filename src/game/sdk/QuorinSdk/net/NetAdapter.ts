import { NetManager } from '#game/framework/network/NetManager';
import { buildSettings } from '../config/settings';
import { quorinSdk } from '../QuorinSdk';
import { BaseUrl } from './BaseUrl';

/**
 * Requests to the backend server for saved data and orders. The game doesn't use them yet, but the login already sets
 * the app name.
 */
export class NetAdapter {
  private _appName = '';
  private _playerUuid = '';
  private _version = '';
  private _distributionChannel = '';

  readonly domain = BaseUrl.ServerDomain;

  /** Address of the card service, a separate server that the game doesn't use yet. */
  get gameDomain(): string {
    return quorinSdk.isTest ? buildSettings.cardTestApi : buildSettings.cardApi;
  }

  get loginDomain(): string {
    return `${this.gameDomain}login`;
  }

  get uuid(): string {
    return this._playerUuid;
  }

  get socket(): NetManager['socket'] {
    return NetManager.instance.socket;
  }

  setAppName(name: string): void {
    this._appName = name;
  }

  setUuid(uuid: string): void {
    this._playerUuid = uuid;
  }

  setVersion(version: string): void {
    this._version = version;
  }

  setChannel(channel: string): void {
    this._distributionChannel = channel;
  }

  getUserData(): Promise<unknown> {
    return this.request('archive/info', { app_name: this._appName, uuid: this._playerUuid }, 'POST');
  }

  uploadData(data: unknown): Promise<unknown> {
    return this.request('archive/save', { app_name: this._appName, uuid: this._playerUuid, data }, 'POST');
  }

  createOrder(): Promise<unknown> {
    return this.request('vq-order/create', this.appInfo, 'GET');
  }

  confirmOrder(order_no: string): Promise<unknown> {
    return this.request('vq-order/consume', { ...this.appInfo, order_no }, 'GET');
  }

  /**
   * Requests an order by the backend server's order number, or by the game's own order number if `isServerNumber` is
   * false.
   */
  getOrder(orderNumber: string, isServerNumber: boolean): Promise<unknown> {
    const order = isServerNumber ? { order_no: orderNumber } : { game_order_no: orderNumber };
    return this.request('vq-order/get', { ...this.appInfo, ...order }, 'GET');
  }

  getCheckOrder(): Promise<unknown> {
    return this.request('vq-order/get-unconsumed', { ...this.appInfo, vq_uid: this._playerUuid }, 'POST');
  }

  httpRequest(...request: Parameters<NetManager['httpRequest']>): Promise<unknown> | undefined {
    return NetManager.instance.httpRequest(...request);
  }

  private get appInfo(): Record<string, unknown> {
    return { app_name: this._appName, channel: this._distributionChannel, version: this._version };
  }

  private request(path: string, data: Record<string, unknown>, method: 'GET' | 'POST'): Promise<unknown> {
    if (!this.domain) return Promise.reject(new Error('This build has no address for the backend server'));
    return this.httpRequest(`${this.domain}/common/${path}`, data, method)!;
  }
}
