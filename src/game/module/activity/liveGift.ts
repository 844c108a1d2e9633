import { host } from '#engine';
import { Manager } from '#game/manager/Manager';
import { BaseNet } from '#game/sdk/QuorinSdk/net/BaseNet';
import { BaseUrl, Url } from '#game/sdk/QuorinSdk/net/BaseUrl';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/** What the player is told by the back office's answer. */
const REFUSALS: Record<number, string | undefined> = {
  28006040: '您已经领取过奖励了',
  28001007: '兑换失败，请稍候重试！【错误码：28001007】',
  28006041: '兑换失败，请稍候重试！【错误码：28006041】',
};

/** A request's own name, by which the back office knows it again. */
const newUuid = (): string =>
  'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replaceAll('x', () => Math.floor(host.random() * 16).toString(16));

/** Exchanges the code of a live show for one of ours; throws what the player is told when there is none. */
export async function receiveLiveGift(gift_code: string): Promise<string | undefined> {
  const fields = {
    app_name: quorinSdk.KdsName,
    open_id: Manager.vo.openId,
    gift_code,
    env_type: 'production',
    uuid: newUuid(),
  };
  const url = BaseUrl.ServerDomain + Url.GIFT_RECEIVE_REWARD;
  const answer = await BaseNet.Request<{ prop_list?: { prop_id: string }[] }>(url, fields, 'POST').catch(
    () => null,
  );
  if (answer?.code !== 0) throw REFUSALS[answer?.code ?? -1] ?? '兑换失败，请稍候重试！';
  return answer.data?.prop_list?.[0]?.prop_id;
}
