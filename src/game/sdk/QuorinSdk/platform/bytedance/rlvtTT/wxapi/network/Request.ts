import type { PlatformApi } from '#game/sdk/QuorinSdk/adapter/common/PlatformApi';
import type { ServerResponse } from '#game/sdk/QuorinSdk/net/BaseNet';
import { isJsonObject } from '#game/vo/fields';
import { DOMAIN } from '../../common/config';
import type { ReportPlatform } from '../ReportPlatform';

const FORM_HEADERS = { 'content-type': 'application/x-www-form-urlencoded' };

function validateServerResponse<T>(body: unknown): ServerResponse<T> {
  if (isJsonObject(body)) return body as unknown as ServerResponse<T>;
  throw new Error('The backend server returned an invalid response');
}

/** Sends requests to the backend server through the platform's own `request` function. */
export class Request {
  /** Undefined until the reports are initialised. */
  static platformApi: PlatformApi<ReportPlatform> | undefined;

  static async get<T>(path: string): Promise<ServerResponse<T>> {
    return validateServerResponse(await Request.send('GET', path, {}));
  }

  static async post<T>(path: string, data: object): Promise<ServerResponse<T>> {
    return validateServerResponse(await Request.send('POST', path, data));
  }

  /**
   * Sends data and ignores the content of the response. The server has received the data even if the response contains
   * an error code, so the data must not be sent again.
   */
  static async postAndIgnoreResponse(path: string, data: object): Promise<void> {
    await Request.send('POST', path, data);
  }

  /**
   * Rejects if the HTTP status is an error. Platforms treat every status as a success, so it has to be checked here.
   * Some platforms don't report the status at all.
   */
  private static async send(method: 'GET' | 'POST', path: string, data: object): Promise<unknown> {
    if (!DOMAIN || !Request.platformApi) throw new Error('This build has no connection to a backend server');
    const url = DOMAIN + path;
    const response = await Request.platformApi.callAsPromise('request', {
      url,
      data,
      dataType: 'json',
      method,
      header: FORM_HEADERS,
    });
    const status = response?.statusCode ?? 200;
    if (status >= 300) throw new Error(`The backend server returned status ${status}`);
    return response?.data;
  }
}
