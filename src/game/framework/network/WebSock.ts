import { log, platform, type SocketConnection } from '#engine';
import type { ConnectOptions, Packet, Socket } from './Socket';

const getSocketUrl = ({ url, protocol, ip, port }: ConnectOptions): string =>
  url || `${protocol}://${ip}:${port}`;

/** A web socket. Ignores delayed events of earlier connections. The game doesn't use it yet. */
export class WebSock implements Socket {
  onConnected?: () => void;
  onMessage?: (packet: Packet) => void;
  onError?: () => void;
  onClosed?: () => void;
  private socket: SocketConnection | undefined;
  private isConnecting = false;

  connect(options: ConnectOptions): boolean {
    if (this.isConnecting) {
      log.info('websocket connecting, wait for a moment...');
      return false;
    }
    let openedSocket: SocketConnection | undefined;
    const onlyIfCurrent =
      (action?: () => void, isSettled = true) =>
      () => {
        if (this.socket !== openedSocket) return;
        if (isSettled) this.isConnecting = false;
        action?.();
      };
    const events = {
      opened: onlyIfCurrent(this.onConnected),
      failed: onlyIfCurrent(this.onError, false),
      closed: onlyIfCurrent(this.onClosed),
      message: (packet: Packet) => this.socket === openedSocket && this.onMessage?.(packet),
    };
    try {
      openedSocket = platform.openSocket(
        getSocketUrl(options),
        events,
        (options.binaryType ?? 'arraybuffer') === 'arraybuffer',
      );
    } catch {
      return false;
    }
    this.socket = openedSocket;
    this.isConnecting = true;
    return true;
  }

  send(packet: Packet): boolean {
    return this.socket?.send(packet) ?? false;
  }

  close(code?: number, reason?: string): void {
    this.isConnecting = false;
    this.socket?.close(code, reason);
  }
}
