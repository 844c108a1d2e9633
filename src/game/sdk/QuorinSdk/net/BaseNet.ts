import { type HttpRequest, host } from '#engine';
import { bodyOf, isBinary, type ResponseType } from '#game/framework/network/answerForm';
import type { Fields } from './sign';

/** What the back office answers; code 0 is success, and its askers judge any other. */
export interface Envelope<T = unknown> {
  code: number;
  msg: string;
  data: T;
}

const GET_TIMEOUT = 5000;
const POST_TIMEOUT = 7000;

const failure = (code: number, msg: string): Envelope => ({ code, msg, data: {} });

const parts = (value: Fields[string]): readonly (string | number)[] =>
  Array.isArray(value) ? value : [value as string | number];

/** Form encoding leaves these as they are, and so does `encodeURIComponent`: letters, digits and - _ . ! ~ * ' ( ). */
const formText = (value: Fields[string]): string =>
  encodeURIComponent(parts(value).join(',')).replaceAll('%20', '+');

function envelopeOf(text: string): Envelope {
  if (!text.includes('code') || !text.includes('data')) throw failure(200, text);
  let answer: unknown;
  try {
    answer = JSON.parse(text);
  } catch {
    throw failure(200, text);
  }
  if (typeof answer !== 'object' || answer === null || Array.isArray(answer)) throw failure(200, text);
  return answer as Envelope;
}

/** Asks the back office. A failed request rejects with an envelope too: the HTTP status, or -1 without an answer. */
export class BaseNet {
  static Request<T = unknown>(
    url: string,
    params: Fields | undefined,
    method: 'GET' | 'POST',
    responseType: ResponseType = 'json',
  ): Promise<Envelope<T>> {
    const send = method === 'GET' ? BaseNet.httpGet : BaseNet.httpPost;
    return send(url, params, responseType) as Promise<Envelope<T>>;
  }

  static async httpGet(url: string, params?: Fields, responseType: ResponseType = 'json'): Promise<unknown> {
    const pairs = Object.entries(params ?? {}).map(
      ([name, value]) => `${encodeURIComponent(name)}=${parts(value).map(encodeURIComponent).join(',')}`,
    );
    const headers = { 'content-type': responseType === 'json' ? 'application/json' : 'text/plain' };
    const query = params ? `?${pairs.join('&')}` : '';
    return BaseNet.send({ url: url + query, method: 'GET', headers, timeout: GET_TIMEOUT }, responseType);
  }

  static async httpPost(url: string, params?: Fields, responseType: ResponseType = 'json'): Promise<unknown> {
    const headers: Record<string, string> = { 'content-type': 'application/x-www-form-urlencoded' };
    if (host.flags.native) headers['Accept-Encoding'] = 'gzip,deflate';
    const body = params && BaseNet._EncodeFormData(params);
    return BaseNet.send({ url, method: 'POST', headers, body, timeout: POST_TIMEOUT }, responseType);
  }

  static _EncodeFormData(params: Fields): string {
    return Object.entries(params)
      .map(([name, value]) => `${formText(name)}=${formText(value)}`)
      .join('&');
  }

  private static async send(request: HttpRequest, responseType: ResponseType): Promise<unknown> {
    // A build without this service's address must not ask its own page for it.
    if (!/^https?:/.test(request.url)) throw failure(-1, '');
    const answer = await host.http({ ...request, isBinary: isBinary(responseType) }).catch(() => {
      throw failure(-1, '网络异常，消息发送超时');
    });
    if (answer.status !== 200) throw failure(answer.status, answer.text);
    return responseType === 'json' ? envelopeOf(answer.text) : bodyOf(answer, responseType);
  }
}
