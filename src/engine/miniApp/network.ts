import { HTTP_TIMEOUT_MS, type HttpRequest, type HttpResponse, type Platform } from '../core/platform';
import { miniAppApi, type NetworkState } from './api';
import { callAsPromise } from './callAsPromise';

/** Sends a request. The promise only rejects if there is no response. An error status counts as a response. */
export async function sendRequest(request: HttpRequest): Promise<HttpResponse> {
  const { url, method = 'GET', headers, body, timeoutMs = HTTP_TIMEOUT_MS, returnsBytes } = request;
  const options = {
    url,
    method,
    header: headers,
    data: body,
    timeout: timeoutMs,
    // Prevent the platform from parsing JSON. Some platforms parse it anyway.
    dataType: 'text',
    responseType: returnsBytes ? 'arraybuffer' : 'text',
  } as const;
  const response = callAsPromise(miniAppApi.request.bind(miniAppApi), options, url);
  const { statusCode: status, data } = await withTimeout(timeoutMs, response, url);
  if (returnsBytes) return { status, text: '', bytes: data as ArrayBuffer };
  return { status, text: typeof data === 'string' ? data : JSON.stringify(data) };
}

/**
 * Returns a promise with the same result, but rejects if there is none in time. Some platforms ignore the timeout of a
 * request and only give up after a minute.
 */
function withTimeout<T>(timeoutMs: number, response: Promise<T>, url: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`${url}: no response`)), timeoutMs);
    response.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

/** Whether the device is online. If the platform can't report this, the device counts as online. */
export async function checkIfOnline(): Promise<boolean> {
  if (!miniAppApi.getNetworkType) return true;
  const getType = miniAppApi.getNetworkType.bind(miniAppApi);
  const state = await callAsPromise(getType, {}, 'network').catch((): NetworkState => ({}));
  const { networkType, type = networkType, networkAvailable = true } = state;
  return networkAvailable && type !== 'none';
}

export const openSocket: Platform['openSocket'] = (url, events) => {
  const socket = miniAppApi.connectSocket({ url });
  let isOpen = false;
  let isClosed = false;
  socket.onOpen(() => {
    isOpen = true;
    events.opened();
  });
  socket.onMessage(({ data }) => events.message(data));
  const close = () => {
    if (isClosed) return;
    isClosed = true;
    isOpen = false;
    events.closed();
  };
  // After an error, browsers also report that the socket was closed. Some mini-app platforms don't, so it is reported
  // here.
  socket.onError(() => {
    events.failed();
    close();
  });
  socket.onClose(close);
  return {
    send(data) {
      if (isOpen) socket.send({ data });
      return isOpen;
    },
    close: (code, reason) => socket.close({ code, reason }),
  };
};
