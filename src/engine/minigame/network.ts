import type { Host, HttpAnswer, HttpRequest } from '../core/host';
import { mini } from './api';

const SECONDS_TO_ANSWER = 30;

/** Fails only when nothing came back: an error status is an answer too. */
export function http({
  url,
  method = 'GET',
  headers,
  body,
  timeout,
  isBinary,
}: HttpRequest): Promise<HttpAnswer> {
  return new Promise((done, failed) =>
    mini.request({
      url,
      method,
      header: headers,
      data: body,
      timeout: timeout ?? SECONDS_TO_ANSWER * 1000,
      // Else hosts read JSON by themselves, and some do so all the same.
      dataType: 'text',
      responseType: isBinary ? 'arraybuffer' : 'text',
      success: ({ statusCode: status, data }) => {
        if (isBinary) done({ status, text: '', bytes: data as ArrayBuffer });
        else done({ status, text: typeof data === 'string' ? data : JSON.stringify(data) });
      },
      fail: (error) => failed(new Error(`${url}: ${error?.errMsg ?? 'failed'}`)),
    }),
  );
}

export const openSocket: Host['openSocket'] = (url, events) => {
  const socket = mini.connectSocket({ url });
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
  // As in a page, nothing comes after an error; not every host says so.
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
