import { adAttribution } from '#game/sdk/attribution';
import { BaseNet } from '#game/sdk/QuorinSdk/net/BaseNet';
import { BaseUrl, Url } from '#game/sdk/QuorinSdk/net/BaseUrl';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/**
 * Returns the URL of the image in the ad that brought the player here, or an empty string if there is no image or the
 * request fails.
 */
export async function requestAdImageUrl(): Promise<string> {
  const { mid3: mid } = adAttribution;
  if (!mid) return '';
  const { KDS_APP_NAME, KDS_VERSION, CHANNEL_NAME = '' } = quorinSdk;
  const query = { app_name: KDS_APP_NAME, version: KDS_VERSION, channel: CHANNEL_NAME, mid: String(mid) };
  const requestUrl = BaseUrl.ServerDomain + Url.MATERIALSS;
  const response = await BaseNet.Request<{ url?: unknown }>(requestUrl, query, 'GET').catch(() => null);
  const pictureUrl = response?.data?.url;
  return typeof pictureUrl === 'string' ? pictureUrl : '';
}
