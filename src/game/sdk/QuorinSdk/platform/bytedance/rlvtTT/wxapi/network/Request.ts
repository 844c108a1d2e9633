import type { HostObject } from '#game/sdk/QuorinSdk/adapter/common/HostObject';
import type { Envelope } from '#game/sdk/QuorinSdk/net/BaseNet';
import { isFields } from '#game/vo/kinds';
import { DOMAIN } from '../../common/config';
import type { ReportHost } from '../ReportHost';

const HEADER = { 'content-type': 'application/x-www-form-urlencoded' };

/** Asks the back office through the host. */
export class Request {
  /** None before the start. */
  static host: HostObject<ReportHost> | undefined;

  static get<T>(path: string): Promise<Envelope<T>> {
    return Request.send('GET', path, {});
  }

  static post<T>(path: string, data: object): Promise<Envelope<T>> {
    return Request.send('POST', path, data);
  }

  private static async send<T>(method: 'GET' | 'POST', path: string, data: object): Promise<Envelope<T>> {
    if (!DOMAIN || !Request.host) throw new Error('There is no back office to ask');
    const url = DOMAIN + path;
    const answer = await Request.host.ask('request', { url, data, dataType: 'json', method, header: HEADER });
    if (isFields(answer?.data)) return answer.data as unknown as Envelope<T>;
    throw new Error('The back office answered something else');
  }
}
