import { HttpClient } from './HttpClient';
import type { NetNode, ResponseHandler } from './NetNode';
import type { ConnectOptions, Packet, Socket } from './Socket';

/**
 * Manages the network channels, each of which is a connection to a server. Calls for a channel that doesn't exist have
 * no effect.
 */
export class NetManager {
  private static _instance: NetManager | undefined;

  /** Never set, because each channel has its own socket. */
  readonly socket: Socket | undefined;
  private readonly netNodesByChannel = new Map<number, NetNode>();

  static get instance(): NetManager {
    NetManager._instance ??= new NetManager();
    return NetManager._instance;
  }

  setNetNode(node: NetNode, number = 0): void {
    this.netNodesByChannel.set(number, node);
  }

  removeNetNode(number: number): void {
    this.netNodesByChannel.delete(number);
  }

  connect(options: ConnectOptions, number = 0): boolean {
    return this.netNodesByChannel.get(number)?.connect(options) ?? false;
  }

  send(packet: Packet, force = false, number = 0): boolean {
    return this.netNodesByChannel.get(number)?.send(packet, force) ?? false;
  }

  request(
    packet: Packet,
    rspCmd: number,
    handler: ResponseHandler,
    showTips = true,
    force = false,
    number = 0,
  ): void {
    this.netNodesByChannel.get(number)?.request(packet, rspCmd, handler, showTips, force);
  }

  requestUnique(
    packet: Packet,
    rspCmd: number,
    handler: ResponseHandler,
    showTips = true,
    force = false,
    number = 0,
  ): boolean {
    return (
      this.netNodesByChannel.get(number)?.requestUnique(packet, rspCmd, handler, showTips, force) ?? false
    );
  }

  close(code?: number, reason?: string, number = 0): void {
    this.netNodesByChannel.get(number)?.closeSocket(code, reason);
  }

  setResponseHandler(
    cmd: number,
    callback: ResponseHandler['callback'],
    target?: unknown,
    number = 0,
  ): boolean {
    return this.netNodesByChannel.get(number)?.setResponseHandler(cmd, callback, target) ?? false;
  }

  httpRequest(...request: Parameters<typeof HttpClient.Request>): Promise<unknown> | undefined {
    return HttpClient.Request(...request);
  }
}
