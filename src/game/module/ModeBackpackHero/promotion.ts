import { attribution } from '#game/sdk/attribution';
import { BaseNet } from '#game/sdk/QuorinSdk/net/BaseNet';
import { BaseUrl, Url } from '#game/sdk/QuorinSdk/net/BaseUrl';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/** Address of the picture with which the advertisement drew the player here; empty when none did or nobody answers. */
export async function askPromotion(): Promise<string> {
  const { mid3: mid } = attribution;
  if (!mid) return '';
  const { KDS_APP_NAME, KDS_VERSION, CHANNEL_NAME = '' } = quorinSdk;
  const query = { app_name: KDS_APP_NAME, version: KDS_VERSION, channel: CHANNEL_NAME, mid: String(mid) };
  const address = BaseUrl.ServerDomain + Url.MATERIALSS;
  const answer = await BaseNet.Request<{ url?: unknown }>(address, query, 'GET').catch(() => null);
  const url = answer?.data?.url;
  return typeof url === 'string' ? url : '';
}
