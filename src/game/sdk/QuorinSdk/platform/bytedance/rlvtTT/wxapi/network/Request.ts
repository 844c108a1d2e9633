import type { HostObject } from '#game/sdk/QuorinSdk/adapter/common/HostObject';
import type { Envelope } from '#game/sdk/QuorinSdk/net/BaseNet';
import { isFields } from '#game/vo/kinds';
import { DOMAIN } from '../../common/config';
import type { ReportHost } from '../ReportHost';

const HEADER = { 'content-type': 'application/x-www-form-urlencoded' };

function envelopeOf<T>(body: unknown): Envelope<T> {
  if (isFields(body)) return body as unknown as Envelope<T>;
  throw new Error('The back office answered something else');
}

/** Asks the back office through the host. */
export class Request {
  /** None before the start. */
  static host: HostObject<ReportHost> | undefined;

  static async get<T>(path: string): Promise<Envelope<T>> {
    return envelopeOf(await Request.send('GET', path, {}));
  }

  static async post<T>(path: string, data: object): Promise<Envelope<T>> {
    return envelopeOf(await Request.send('POST', path, data));
  }

  /** For what wants no answer: it is taken, whatever comes back, and must not be sent again. */
  static async hand(path: string, data: object): Promise<void> {
    await Request.send('POST', path, data);
  }

  /** Hosts call every status a success, and some don't tell it. */
  private static async send(method: 'GET' | 'POST', path: string, data: object): Promise<unknown> {
    if (!DOMAIN || !Request.host) throw new Error('There is no back office to ask');
    const url = DOMAIN + path;
    const answer = await Request.host.ask('request', { url, data, dataType: 'json', method, header: HEADER });
    const status = answer?.statusCode ?? 200;
    if (status !== 200) throw new Error(`The back office answered ${status}`);
    return answer?.data;
  }
}
