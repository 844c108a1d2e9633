import { type Host, type HttpAnswer, type HttpRequest, PATIENCE_MS } from '../core/host';
import { mini } from './api';
import { ask } from './ask';

/** Fails only when nothing came back: an error status is an answer too. */
export async function http(request: HttpRequest): Promise<HttpAnswer> {
  const { url, method = 'GET', headers, body, timeout = PATIENCE_MS, isBinary } = request;
  const options = {
    url,
    method,
    header: headers,
    data: body,
    timeout,
    // Else hosts read JSON by themselves, and some do so all the same.
    dataType: 'text',
    responseType: isBinary ? 'arraybuffer' : 'text',
  } as const;
  const { statusCode: status, data } = await ask(mini.request.bind(mini), options, url);
  if (isBinary) return { status, text: '', bytes: data as ArrayBuffer };
  return { status, text: typeof data === 'string' ? data : JSON.stringify(data) };
}

/** A host that can't tell counts as online. */
export async function isOnline(): Promise<boolean> {
  if (!mini.getNetworkType) return true;
  const look = mini.getNetworkType.bind(mini);
  const { networkType } = await ask(look, {}, 'network').catch(() => ({ networkType: undefined }));
  return networkType !== 'none';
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
