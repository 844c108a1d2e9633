import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import type { Envelope } from '#game/sdk/QuorinSdk/net/BaseNet';
import { Url } from '#game/sdk/QuorinSdk/net/BaseUrl';
import { type Fields, getNonce } from '#game/sdk/QuorinSdk/net/sign';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { Request } from './Request';

/** Where each host's login codes are exchanged. */
const SIGN_IN: { [platform in EPlatform]?: string } = {
  [EPlatform.KWAI_MICRO]: '/common/kuaishou/login',
  [EPlatform.BYTE_DANCE]: '/common/tt/session/sign_in',
  [EPlatform.WECHAT_GAME]: '/common/session/check_code',
};

/** The back office's services for reports and logins. They reject when nothing came back; a code above 0 is an answer. */
export const Api = {
  click: (payload: object): Promise<Envelope> => Request.post('/common/app-track/click', payload),

  report: (signed: Fields): Promise<void> =>
    Request.hand(`/common/user-op/op-merge-report?trace_id=${getNonce()}`, signed),

  async getOpenid(login: { code: string; app_name: string }): Promise<Envelope<{ openid?: string }>> {
    const path = SIGN_IN[quorinSdk.platformId];
    if (!path) throw new Error('This host has no logins');
    return Request.post(path, login);
  },

  serverTime: (): Promise<Envelope<{ time?: number }>> => Request.get(Url.KDS_SERVER_TIME),
};
