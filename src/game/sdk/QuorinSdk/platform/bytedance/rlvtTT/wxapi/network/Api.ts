import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import type { ServerResponse } from '#game/sdk/QuorinSdk/net/BaseNet';
import { Url } from '#game/sdk/QuorinSdk/net/BaseUrl';
import { getNonce, type RequestFields } from '#game/sdk/QuorinSdk/net/sign';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { Request } from './Request';

/** The path of the request that exchanges a login code for the player's ID, by platform. */
const LOGIN_URL_PATHS: { [platform in EPlatform]?: string } = {
  [EPlatform.KWAI_MICRO]: '/common/kuaishou/login',
  [EPlatform.BYTE_DANCE]: '/common/tt/session/sign_in',
  [EPlatform.WECHAT_GAME]: '/common/session/check_code',
};

/**
 * The backend server's functions for reports and logins. They reject if there is no response, but not if the response
 * contains an error code.
 */
export const Api = {
  click: (payload: object): Promise<ServerResponse> => Request.post('/common/app-track/click', payload),

  report: (signed: RequestFields): Promise<void> =>
    Request.postAndIgnoreResponse(`/common/user-op/op-merge-report?trace_id=${getNonce()}`, signed),

  /** Some servers return the player's ID as a number. */
  async getOpenid(login: {
    code: string;
    app_name: string;
  }): Promise<ServerResponse<{ openid?: string | number } | null>> {
    const path = LOGIN_URL_PATHS[quorinSdk.platformId];
    if (!path) throw new Error('This platform has no login service');
    return Request.post(path, login);
  },

  serverTime: (): Promise<ServerResponse<{ time?: number }>> => Request.get(Url.KDS_SERVER_TIME),
};
