import { type HttpRequest, platform } from '#engine';
import { HttpClient } from '#game/framework/network/HttpClient';
import {
  getResponseBody,
  isBinaryResponseType,
  type ResponseType,
} from '#game/framework/network/responseTypes';
import { isJsonObject } from '#game/vo/fields';
import type { RequestFields } from './sign';

/**
 * A response from the backend server. Code 0 means success. The meaning of other codes depends on the request. Requests
 * through `BaseNet` fail if `code` or `data` is missing, or if the HTTP status isn't 200.
 */
export interface ServerResponse<T = unknown> {
  code: number;
  msg: string;
  data: T;
}

const GET_REQUEST_TIMEOUT_MS = 5000;
const POST_REQUEST_TIMEOUT_MS = 7000;

const createErrorResponse = (code: number, msg: string): ServerResponse => ({ code, msg, data: {} });

const toList = (value: RequestFields[string]): readonly (string | number)[] =>
  Array.isArray(value) ? value : [value as string | number];

function parseResponse(text: string): ServerResponse {
  if (text.includes('code') && text.includes('data')) {
    try {
      const response: unknown = JSON.parse(text);
      if (isJsonObject(response)) return response as unknown as ServerResponse;
    } catch {}
  }
  throw createErrorResponse(200, text);
}

/**
 * Sends requests to the backend server. A failed request rejects with a `ServerResponse` whose code is the HTTP status,
 * or -1 if there was no response.
 */
export class BaseNet {
  static Request<T = unknown>(
    url: string,
    params: RequestFields | undefined,
    method: 'GET' | 'POST',
    responseType: ResponseType = 'json',
    timeoutMs?: number,
  ): Promise<ServerResponse<T>> {
    const send = method === 'GET' ? BaseNet.httpGet : BaseNet.httpPost;
    return send(url, params, responseType, timeoutMs) as Promise<ServerResponse<T>>;
  }

  static async httpGet(
    url: string,
    params?: RequestFields,
    responseType: ResponseType = 'json',
    timeoutMs = GET_REQUEST_TIMEOUT_MS,
  ): Promise<unknown> {
    const pairs = Object.entries(params ?? {}).map(
      ([name, value]) => `${encodeURIComponent(name)}=${toList(value).map(encodeURIComponent).join(',')}`,
    );
    const headers = { 'content-type': responseType === 'json' ? 'application/json' : 'text/plain' };
    const query = params ? `?${pairs.join('&')}` : '';
    return BaseNet.send({ url: url + query, method: 'GET', headers, timeoutMs }, responseType);
  }

  static async httpPost(
    url: string,
    params?: RequestFields,
    responseType: ResponseType = 'json',
    timeoutMs = POST_REQUEST_TIMEOUT_MS,
  ): Promise<unknown> {
    const headers: Record<string, string> = { 'content-type': 'application/x-www-form-urlencoded' };
    if (platform.environment.native) headers['Accept-Encoding'] = 'gzip,deflate';
    const body = params && BaseNet._EncodeFormData(params);
    return BaseNet.send({ url, method: 'POST', headers, body, timeoutMs }, responseType);
  }

  static _EncodeFormData(params: RequestFields): string {
    return HttpClient._EncodeFormData(params);
  }

  private static async send(request: HttpRequest, responseType: ResponseType): Promise<unknown> {
    // If the build has no address for this service, the URL is relative. The request would then return the game's own
    // page.
    if (!/^https?:/.test(request.url)) throw createErrorResponse(-1, '');
    const response = await platform
      .http({ ...request, returnsBytes: isBinaryResponseType(responseType) })
      .catch(() => {
        throw createErrorResponse(-1, '网络异常，消息发送超时');
      });
    if (response.status !== 200) throw createErrorResponse(response.status, response.text);
    return responseType === 'json' ? parseResponse(response.text) : getResponseBody(response, responseType);
  }
}
