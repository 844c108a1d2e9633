import { NetManager } from '#game/framework/network/NetManager';
import { settings } from '../config/settings';
import { quorinSdk } from '../QuorinSdk';
import { BaseUrl } from './BaseUrl';

/** The archive and order services of the back office. Nothing asks them yet; the login tells them who we are. */
export class NetAdapter {
  private _appName = '';
  private _uuid = '';
  private _version = '';
  private _channel = '';

  readonly domain = BaseUrl.ServerDomain;

  /** Of the card service. */
  get gameDomain(): string {
    return quorinSdk.isTest ? settings.cardTestApi : settings.cardApi;
  }

  get loginDomain(): string {
    return `${this.gameDomain}login`;
  }

  get uuid(): string {
    return this._uuid;
  }

  get socket(): NetManager['socket'] {
    return NetManager.instance.socket;
  }

  setAppName(name: string): void {
    this._appName = name;
  }

  setUuid(uuid: string): void {
    this._uuid = uuid;
  }

  setVersion(version: string): void {
    this._version = version;
  }

  setChannel(channel: string): void {
    this._channel = channel;
  }

  getUserData(): Promise<unknown> {
    return this.ask('archive/info', { app_name: this._appName, uuid: this._uuid }, 'POST');
  }

  uploadData(data: unknown): Promise<unknown> {
    return this.ask('archive/save', { app_name: this._appName, uuid: this._uuid, data }, 'POST');
  }

  createOrder(): Promise<unknown> {
    return this.ask('vq-order/create', this.build, 'GET');
  }

  confirmOrder(order_no: string): Promise<unknown> {
    return this.ask('vq-order/consume', { ...this.build, order_no }, 'GET');
  }

  /** By the service's own number, or by the game's. */
  getOrder(number: string, isOwn: boolean): Promise<unknown> {
    const order = isOwn ? { order_no: number } : { game_order_no: number };
    return this.ask('vq-order/get', { ...this.build, ...order }, 'GET');
  }

  getCheckOrder(): Promise<unknown> {
    return this.ask('vq-order/get-unconsumed', { ...this.build, vq_uid: this._uuid }, 'POST');
  }

  httpRequest(...request: Parameters<NetManager['httpRequest']>): Promise<unknown> | undefined {
    return NetManager.instance.httpRequest(...request);
  }

  private get build(): Record<string, unknown> {
    return { app_name: this._appName, channel: this._channel, version: this._version };
  }

  private ask(path: string, data: Record<string, unknown>, method: 'GET' | 'POST'): Promise<unknown> {
    if (!this.domain) return Promise.reject(new Error('There is no back office to ask'));
    return this.httpRequest(`${this.domain}/common/${path}`, data, method)!;
  }
}
