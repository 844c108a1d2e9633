import { platform } from '#engine';
import { Manager } from '#game/manager/Manager';
import { BaseNet } from '#game/sdk/QuorinSdk/net/BaseNet';
import { BaseUrl, Url } from '#game/sdk/QuorinSdk/net/BaseUrl';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/** The backend server accepts each code only once, so the gift would be lost if the game gave up too early. */
const GIFT_TIMEOUT_MS = 30_000;
const GENERAL_ERROR_MESSAGE = '兑换失败，请稍候重试！';
/** Messages for the player, keyed by the backend server's error code. */
const REDEEM_ERROR_MESSAGES: Record<number, string | undefined> = {
  28006040: '您已经领取过奖励了',
  28001007: '兑换失败，请稍候重试！【错误码：28001007】',
  28006041: '兑换失败，请稍候重试！【错误码：28006041】',
};

/** Creates an ID that lets the backend server recognise repeated requests. */
const createUuid = (): string =>
  'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replaceAll('x', () =>
    Math.floor(platform.random() * 16).toString(16),
  );

/**
 * Exchanges a code from a live stream for one of the game's own codes. If the backend server rejects the request, the
 * error that is thrown is a text for the player.
 */
export async function receiveLiveGift(gift_code: string): Promise<string | undefined> {
  // If the game's own codes couldn't be loaded at the login, the gift would be lost.
  if (Manager.vo.switchVo.redeemCode.length === 0) throw GENERAL_ERROR_MESSAGE;
  const fields = {
    app_name: quorinSdk.KdsName,
    open_id: Manager.vo.openId,
    gift_code,
    env_type: 'production',
    uuid: createUuid(),
  };
  const url = BaseUrl.ServerDomain + Url.GIFT_RECEIVE_REWARD;
  const response = await BaseNet.Request<{ prop_list?: { prop_id: string }[] }>(
    url,
    fields,
    'POST',
    'json',
    GIFT_TIMEOUT_MS,
  ).catch(() => null);
  if (response?.code !== 0) throw REDEEM_ERROR_MESSAGES[response?.code ?? -1] ?? GENERAL_ERROR_MESSAGE;
  return response.data?.prop_list?.[0]?.prop_id;
}
