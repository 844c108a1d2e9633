import { type HttpRequest, host } from '#engine';
import { bodyOf, isBinary, type ResponseType } from './answerForm';

type Fields = Record<string, unknown>;

/** Why a request failed: the HTTP status, or -1 when no answer came. */
export interface HttpFailure {
  code: number;
  msg: string;
  data: unknown;
}

const TIMEOUT_MS = 5000;

const encode = (fields: Fields): string =>
  Object.entries(fields)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');

/** Plain requests, answered with the parsed answer or rejected with an `HttpFailure`. */
export class HttpClient {
  /** Any other method sends nothing. */
  static Request(
    url: string,
    data: Fields | undefined,
    method: string,
    type: ResponseType = 'json',
  ): Promise<unknown> | undefined {
    if (method === 'GET') return HttpClient.httpGet(url, data, type);
    if (method === 'POST') return HttpClient.httpPost(url, data, type);
    return undefined;
  }

  static httpGet(url: string, data?: Fields, type: ResponseType = 'json'): Promise<unknown> {
    const headers = { 'content-type': type === 'json' ? 'application/json' : 'text/plain' };
    const address = data ? `${url}?${encode(data)}` : url;
    return HttpClient.ask({ url: address, method: 'GET', headers }, type, '网络异常，消息发送超时');
  }

  static httpPost(url: string, data?: Fields, type: ResponseType = 'json'): Promise<unknown> {
    const headers = { 'content-type': 'application/x-www-form-urlencoded' };
    const body = data && HttpClient._EncodeFormData(data);
    return HttpClient.ask({ url, method: 'POST', headers, body }, type, 'onerror');
  }

  static _EncodeFormData(data: Fields): string {
    return encode(data).replaceAll('%20', '+');
  }

  private static async ask(request: HttpRequest, type: ResponseType, silence: string): Promise<unknown> {
    const asked = { ...request, timeout: TIMEOUT_MS, isBinary: isBinary(type) };
    const answer = await host.http(asked).catch((data) => {
      throw { code: -1, msg: silence, data } satisfies HttpFailure;
    });
    const failure: HttpFailure = { code: answer.status, msg: answer.text, data: {} };
    if (answer.status !== 200) throw failure;
    if (type !== 'json') return bodyOf(answer, type);
    try {
      return JSON.parse(answer.text);
    } catch {
      throw failure;
    }
  }
}
