import { StorageID } from '#game/StorageID';
import { isJsonObject } from '#game/vo/fields';
import type { BaseSdk, ShareMessage } from './BaseSdk';
import { FarDataSaveList, RLAppId } from './config/SdkConfig';
import { buildSettings } from './config/settings';
import { BaseNet, type ServerResponse } from './net/BaseNet';
import { BaseUrl, Url } from './net/BaseUrl';
import { getOpenApiSign, getSign, type RequestFields } from './net/sign';
import { PlatformInfo } from './PlatformInfo';

/** Maximum number of share messages. A longer list can only be a mistake, so the rest is ignored. */
const MAX_SHARE_MESSAGES = 1000;

/** The part of the player's data that `QuorinSdk` needs. */
interface PlayerInfo {
  /** The player's ID on the backend server. If empty, the player has no cloud save. */
  readonly openId: string;
  readonly switchVo: { readonly isNotAd: boolean };
  readonly userVo: { readonly uuid_white: boolean | number };
}

const NO_PLAYER: PlayerInfo = { openId: '', switchVo: { isNotAd: false }, userVo: { uuid_white: false } };

const isShareMessage = (message: Partial<ShareMessage> | null): message is ShareMessage =>
  typeof message?.title === 'string' && typeof message.weight === 'number';

/**
 * Sends the game's requests to the backend server. The promises reject if a request fails, so callers have to handle
 * this.
 */
export abstract class Backend extends PlatformInfo {
  _isShiledIp = 0;
  /** The current player. Before the login, this is `NO_PLAYER`. */
  player = NO_PLAYER;

  abstract readonly sdk: BaseSdk;

  requestServerTime(): Promise<ServerResponse<{ time?: number }>> {
    return BaseNet.Request(BaseUrl.ServerDomain + Url.KDS_SERVER_TIME, {}, 'GET');
  }

  async requestSwitchConfig(): Promise<ServerResponse<Record<string, unknown>>> {
    const response = await this.requestObject<Record<string, unknown>>(Url.KDS_LAUNCH_CONFIG);
    this.sdk.setKdsVo(response.data);
    return response;
  }

  async requestShareConfig(): Promise<{ list: ShareMessage[] }> {
    const response = await this.requestObject<{ list: ShareMessage[] }>(Url.KDS_SHARE_CONFIG);
    const { data } = response;
    if (!Array.isArray(data.list)) throw response;
    this.sdk.setShareList(data.list.slice(0, MAX_SHARE_MESSAGES).filter(isShareMessage));
    return data;
  }

  async requestShiledIp(): Promise<boolean> {
    const { data } = await this.requestObject<{ is_enable: unknown }>(Url.KDS_IP_IS_ENABLE);
    this._isShiledIp = Number.parseInt(String(data.is_enable), 10) || 0;
    this.sdk.setIpEnable(this._isShiledIp);
    return this._isShiledIp !== 0;
  }

  requestIpConfig(): Promise<ServerResponse> {
    return BaseNet.Request(BaseUrl.GetIpApi, undefined, 'GET');
  }

  /** Writes a value to the player's cloud save. Rejects without a reason if the player has no cloud save. */
  async pushDataSave(key: string, value: unknown): Promise<ServerResponse> {
    if (!this.isCloudSaveAvailable) return Promise.reject();
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    const fields = { ...this.appInfo, uuid: this.player.openId, d_key: key, d_data: text };
    return BaseNet.Request(
      BaseUrl.ServerDomain + Url.DATA_SAVE,
      getSign(fields, buildSettings.cloudSaveSecret),
      'POST',
    );
  }

  /** Requests the given keys of the player's cloud save, but only returns the value of the game's own key. */
  async requestSaveData(keys: string[]): Promise<string | undefined> {
    if (!this.isCloudSaveAvailable) return Promise.reject();
    const fields = { uuid: this.player.openId, d_keys: keys };
    const response = await this.requestObject<Record<string, string | undefined>>(Url.DATA_MULTIGET, fields);
    if (response.code !== 0) throw response;
    return response.data[StorageID.GameTag];
  }

  /**
   * Asks the backend server whether the player is a tester. `uid` contains only the last eight characters of the
   * player's ID, which the settings display. The response's `data` is 1 for testers.
   */
  async checkUid(uid: string): Promise<ServerResponse> {
    if (!RLAppId || !buildSettings.openApiSecret) return Promise.reject();
    const fields = getOpenApiSign({ app_id: RLAppId, uuid: uid });
    return BaseNet.Request(BaseUrl.ServerDomain_Open + Url.UUID_IN_WHITE_LIST, fields, 'GET');
  }

  /** Asks the backend server whether a text may be shown to other players. Rejects if the request fails. */
  static async checkContentVaild(text: string): Promise<boolean> {
    const fields = { app_name: buildSettings.textCheckName, contents: [text] };
    try {
      const response = await BaseNet.Request<unknown[]>(BaseUrl.ServerDomain + Url.ANTIDIRT, fields, 'POST');
      return response.code === 0 && !response.data?.[0];
    } catch {
      return Promise.reject(false);
    }
  }

  get isCloudSaveAvailable(): boolean {
    const isKnown = this.player.openId !== '' && buildSettings.cloudSaveSecret !== '';
    return isKnown && FarDataSaveList.includes(this.platformId);
  }

  private get appInfo(): RequestFields {
    return { app_name: this.KDS_APP_NAME, version: this.KDS_VERSION };
  }

  /**
   * Sends a request and rejects with the response unless its `data` is an object. An empty list is accepted, too,
   * because the server may send it instead of an empty object.
   */
  private async requestObject<T>(path: string, fields?: RequestFields): Promise<ServerResponse<T>> {
    const url = BaseUrl.ServerDomain + path;
    const response = await BaseNet.Request<T>(url, { ...this.appInfo, ...fields }, 'GET');
    if (isJsonObject(response.data) || (Array.isArray(response.data) && response.data.length === 0))
      return response;
    throw response;
  }
}
