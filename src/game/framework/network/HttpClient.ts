import { type HttpRequest, platform } from '#engine';
import { getResponseBody, isBinaryResponseType, type ResponseType } from './responseTypes';

type RequestFields = Record<string, unknown>;

/** Describes a failed request. `code` is the HTTP status, or -1 if there was no response. */
export interface HttpFailure {
  code: number;
  msg: string;
  data: unknown;
}

const REQUEST_TIMEOUT_MS = 5000;

const encodeQueryString = (fields: RequestFields): string =>
  Object.entries(fields)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');

/** Sends HTTP requests. The promises resolve with the parsed response, or reject with an `HttpFailure`. */
export class HttpClient {
  /** Sends a GET or POST request. Other methods aren't supported and return undefined. */
  static Request(
    url: string,
    data: RequestFields | undefined,
    method: string,
    type: ResponseType = 'json',
  ): Promise<unknown> | undefined {
    if (method === 'GET') return HttpClient.httpGet(url, data, type);
    if (method === 'POST') return HttpClient.httpPost(url, data, type);
    return undefined;
  }

  static httpGet(url: string, data?: RequestFields, type: ResponseType = 'json'): Promise<unknown> {
    const headers = { 'content-type': type === 'json' ? 'application/json' : 'text/plain' };
    const fullUrl = data ? `${url}?${encodeQueryString(data)}` : url;
    return HttpClient.send({ url: fullUrl, method: 'GET', headers }, type, '网络异常，消息发送超时');
  }

  static httpPost(url: string, data?: RequestFields, type: ResponseType = 'json'): Promise<unknown> {
    const headers = { 'content-type': 'application/x-www-form-urlencoded' };
    const body = data && HttpClient._EncodeFormData(data);
    return HttpClient.send({ url, method: 'POST', headers, body }, type, 'onerror');
  }

  static _EncodeFormData(data: RequestFields): string {
    return encodeQueryString(data).replaceAll('%20', '+');
  }

  private static async send(
    request: HttpRequest,
    type: ResponseType,
    noResponseMessage: string,
  ): Promise<unknown> {
    const fullRequest: HttpRequest = {
      ...request,
      timeoutMs: REQUEST_TIMEOUT_MS,
      returnsBytes: isBinaryResponseType(type),
    };
    const response = await platform.http(fullRequest).catch((data) => {
      throw { code: -1, msg: noResponseMessage, data } satisfies HttpFailure;
    });
    const failure: HttpFailure = { code: response.status, msg: response.text, data: {} };
    if (response.status !== 200) throw failure;
    if (type !== 'json') return getResponseBody(response, type);
    try {
      return JSON.parse(response.text);
    } catch {
      throw failure;
    }
  }
}
