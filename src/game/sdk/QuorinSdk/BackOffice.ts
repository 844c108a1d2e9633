import { StorageID } from '#game/StorageID';
import { isFields } from '#game/vo/kinds';
import type { BaseSdk, ShareEntry } from './BaseSdk';
import { FarDataSaveList, RLAppId } from './config/SdkConfig';
import { settings } from './config/settings';
import { BaseNet, type Envelope } from './net/BaseNet';
import { BaseUrl, Url } from './net/BaseUrl';
import { type Fields, getOpenApiSign, getSign } from './net/sign';
import { PlatformInfo } from './PlatformInfo';

/** More share texts than this can't be meant. */
const MOST_SHARES = 1000;

/** What the facade needs of the player. */
interface PlayerService {
  /** Who he is at the back office; empty = no cloud save. */
  readonly openId: string;
  readonly switchVo: { readonly isNotAd: boolean };
  readonly userVo: { readonly uuid_white: boolean | number };
}

const NOBODY: PlayerService = { openId: '', switchVo: { isNotAd: false }, userVo: { uuid_white: false } };

const isShareEntry = (entry: Partial<ShareEntry> | null): entry is ShareEntry =>
  typeof entry?.title === 'string' && typeof entry.weight === 'number';

/** The requests that the login makes of the back office. Whoever asks lives with a refusal. */
export abstract class BackOffice extends PlatformInfo {
  _isShiledIp = 0;
  /** Nobody, until the login hands him over. */
  player = NOBODY;

  abstract readonly sdk: BaseSdk;

  requestServerTime(): Promise<Envelope<{ time?: number }>> {
    return BaseNet.Request(BaseUrl.ServerDomain + Url.KDS_SERVER_TIME, {}, 'GET');
  }

  async requestSwitchConfig(): Promise<Envelope<Record<string, unknown>>> {
    const answer = await this.ask<Record<string, unknown>>(Url.KDS_LAUNCH_CONFIG);
    this.sdk.setKdsVo(answer.data);
    return answer;
  }

  async requestShareConfig(): Promise<{ list: ShareEntry[] }> {
    const answer = await this.ask<{ list: ShareEntry[] }>(Url.KDS_SHARE_CONFIG);
    const { data } = answer;
    if (!Array.isArray(data.list)) throw answer;
    this.sdk.setShareList(data.list.slice(0, MOST_SHARES).filter(isShareEntry));
    return data;
  }

  async requestShiledIp(): Promise<boolean> {
    const { data } = await this.ask<{ is_enable: unknown }>(Url.KDS_IP_IS_ENABLE);
    this._isShiledIp = Number.parseInt(String(data.is_enable), 10) || 0;
    this.sdk.setIpEnable(this._isShiledIp);
    return this._isShiledIp !== 0;
  }

  requestIpConfig(): Promise<Envelope> {
    return BaseNet.Request(BaseUrl.GetIpApi, undefined, 'GET');
  }

  /** Keeps a value in the player's cloud save; rejects with nothing where there is none. */
  async pushDataSave(key: string, value: unknown): Promise<Envelope> {
    if (!this.hasCloudSave) return Promise.reject();
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    const fields = { ...this.identity, uuid: this.player.openId, d_key: key, d_data: text };
    return BaseNet.Request(
      BaseUrl.ServerDomain + Url.DATA_SAVE,
      getSign(fields, settings.cloudSaveSecret),
      'POST',
    );
  }

  /** The text that the player's cloud save holds under the game's own key, if any. */
  async requestSaveData(keys: string[]): Promise<string | undefined> {
    if (!this.hasCloudSave) return Promise.reject();
    const fields = { uuid: this.player.openId, d_keys: keys };
    const answer = await this.ask<Record<string, string | undefined>>(Url.DATA_MULTIGET, fields);
    if (answer.code !== 0) throw answer;
    return answer.data[StorageID.GameTag];
  }

  /** Asks whether the player is one of the testers: `data` 1 says so. */
  async checkUid(uid: string): Promise<Envelope> {
    if (!RLAppId || !settings.openApiSecret) return Promise.reject();
    const fields = getOpenApiSign({ app_id: RLAppId, uuid: uid });
    return BaseNet.Request(BaseUrl.ServerDomain_Open + Url.UUID_IN_WHITE_LIST, fields, 'GET');
  }

  /** Whether a text may be shown to others. */
  static async checkContentVaild(text: string): Promise<boolean> {
    const fields = { app_name: settings.textCheckName, contents: [text] };
    try {
      const answer = await BaseNet.Request<unknown[]>(BaseUrl.ServerDomain + Url.ANTIDIRT, fields, 'POST');
      return answer.code === 0 && !answer.data?.[0];
    } catch {
      return Promise.reject(false);
    }
  }

  get hasCloudSave(): boolean {
    const isKnown = this.player.openId !== '' && settings.cloudSaveSecret !== '';
    return isKnown && FarDataSaveList.includes(this.platformId);
  }

  private get identity(): Fields {
    return { app_name: this.KDS_APP_NAME, version: this.KDS_VERSION };
  }

  /** For services whose data is a map; an empty one may come as an empty list. */
  private async ask<T>(path: string, fields?: Fields): Promise<Envelope<T>> {
    const url = BaseUrl.ServerDomain + path;
    const answer = await BaseNet.Request<T>(url, { ...this.identity, ...fields }, 'GET');
    if (isFields(answer.data) || (Array.isArray(answer.data) && answer.data.length === 0)) return answer;
    throw answer;
  }
}
