import type { Platform } from '../core/platform';

export const openSocket: Platform['openSocket'] = (url, events, isBinary = true) => {
  const socket = new WebSocket(url);
  socket.binaryType = isBinary ? 'arraybuffer' : 'blob';
  socket.onopen = () => events.opened();
  socket.onmessage = ({ data }) => events.message(data);
  socket.onerror = () => events.failed();
  socket.onclose = () => events.closed();
  return {
    send(data) {
      if (socket.readyState !== WebSocket.OPEN) return false;
      socket.send(data);
      return true;
    },
    close: (code, reason) => socket.close(code, reason),
  };
};
