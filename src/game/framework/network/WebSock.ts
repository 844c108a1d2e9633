import { host, log, type OpenSocket } from '#engine';
import type { ConnectOptions, Packet, Socket } from './Socket';

const addressOf = ({ url, protocol, ip, port }: ConnectOptions): string =>
  url || `${protocol}://${ip}:${port}`;

/** A web socket for a channel. What an earlier connection still has to say is nobody's business. */
export class WebSock implements Socket {
  onConnected?: () => void;
  onMessage?: (packet: Packet) => void;
  onError?: () => void;
  onClosed?: () => void;
  private socket: OpenSocket | undefined;
  private isConnecting = false;

  connect(options: ConnectOptions): boolean {
    if (this.isConnecting) {
      log.info('websocket connecting, wait for a moment...');
      return false;
    }
    let own: OpenSocket | undefined;
    const hear =
      (action?: () => void, isSettled = true) =>
      () => {
        if (this.socket !== own) return;
        if (isSettled) this.isConnecting = false;
        action?.();
      };
    const events = {
      opened: hear(this.onConnected),
      failed: hear(this.onError, false),
      closed: hear(this.onClosed),
      message: (packet: Packet) => this.socket === own && this.onMessage?.(packet),
    };
    try {
      own = host.openSocket(
        addressOf(options),
        events,
        (options.binaryType ?? 'arraybuffer') === 'arraybuffer',
      );
    } catch {
      return false;
    }
    this.socket = own;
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
