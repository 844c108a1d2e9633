import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import type { Protocol } from './protocols';
import type { ConnectOptions, Packet, Socket } from './Socket';

export enum NetNodeState {
  Closed,
  Connecting,
  /** The socket is open, but `_connectedCallback` hasn't approved the connection yet. */
  Checking,
  Working,
}

export enum NetTipsType {
  Connecting,
  ReConnecting,
  Requesting,
}

/** Tells the player that the game is connecting, reconnecting or waiting for a response. */
export interface NetworkTips {
  connectTips(show: boolean): void;
  reconnectTips(show: boolean): void;
  requestTips(show: boolean): void;
}

export interface ResponseHandler {
  target: unknown;
  callback: (code: number, packet: Packet) => void;
}

interface QueuedRequest {
  buffer: Packet;
  /** Id of the packet that contains the response, or 0 if no response is expected. */
  rspCmd: number;
  rspObject: ResponseHandler | null;
}

const HEARTBEAT_INTERVAL_SECONDS = 10;
/** If no packet arrives for this many seconds, the connection is closed. */
const IDLE_TIMEOUT_SECONDS = 1000;
const RECONNECT_DELAY_SECONDS = 30;

const callResponseHandler = ({ target, callback }: ResponseHandler, packet: Packet): void => {
  callback.call(target, 0, packet);
};

/**
 * A network channel: the connection to a server, and the requests that are waiting for a response. The game doesn't use
 * this class yet.
 */
export class NetNode {
  /** Called when the socket has opened, to check the connection. Requests have to wait until `passed` is called. */
  _connectedCallback: ((passed: () => void) => void) | null = null;
  /** Called when the socket has closed. If it returns false, the channel doesn't try to reconnect. */
  _disconnectCallback: (() => boolean) | null = null;
  /** Remaining attempts to reconnect. A negative number means unlimited. */
  protected _autoReconnect = 0;
  private _state = NetNodeState.Closed;
  private _socket: Socket | null = null;
  private _protocolHelper!: Protocol;
  private _networkTips: NetworkTips | null = null;
  private _callbackExecuter = callResponseHandler;
  private _connectOptions: ConnectOptions = {};
  private _requests: QueuedRequest[] = [];
  private readonly _listener = new Map<number, ResponseHandler[]>();
  private _keepAliveTimer: Watcher | undefined;
  private _receiveMsgTimer: Watcher | undefined;
  private _reconnectTimer: Watcher | undefined;

  get state(): NetNodeState {
    return this._state;
  }

  init(
    socket: Socket,
    protocol: Protocol,
    tips: NetworkTips | null = null,
    runner: typeof callResponseHandler = callResponseHandler,
  ): void {
    this._socket = socket;
    this._protocolHelper = protocol;
    this._networkTips = tips;
    this._callbackExecuter = runner;
    socket.onConnected = () => this.onConnected();
    socket.onMessage = (packet) => this.onMessage(packet);
    socket.onError = () => this.onError();
    socket.onClosed = () => this.onClosed();
  }

  connect(options: ConnectOptions): boolean {
    if (!this._socket || this._state !== NetNodeState.Closed) return false;
    this._state = NetNodeState.Connecting;
    const isAccepted = this._socket.connect(options);
    if (isAccepted) this._connectOptions = options;
    else this._state = NetNodeState.Closed;
    this.updateNetTips(NetTipsType.Connecting, isAccepted);
    return isAccepted;
  }

  /** Closes the connection and discards all listeners and pending requests. */
  close(code?: number, reason?: string): void {
    this.clearTimer();
    this._listener.clear();
    this._requests = [];
    for (const type of [NetTipsType.Connecting, NetTipsType.ReConnecting, NetTipsType.Requesting]) {
      this.updateNetTips(type, false);
    }
    if (this._socket) this.closeSocket(code, reason);
    else this._state = NetNodeState.Closed;
  }

  closeSocket(code?: number, reason?: string): void {
    this._socket?.close(code, reason);
  }

  send(packet: Packet, force = false): boolean {
    if (this._state === NetNodeState.Working || force) return this._socket?.send(packet) ?? false;
    if (this._state === NetNodeState.Closed) return false;
    this._requests.push({ buffer: packet, rspCmd: 0, rspObject: null });
    return true;
  }

  /**
   * Sends a request. If the connection is lost before the response arrives, the request is sent again after
   * reconnecting.
   */
  request(packet: Packet, rspCmd: number, rspObject: ResponseHandler, showTips = true, force = false): void {
    if (this._state === NetNodeState.Working || force) this._socket?.send(packet);
    this._requests.push({ buffer: packet, rspCmd, rspObject });
    if (showTips) this.updateNetTips(NetTipsType.Requesting, true);
  }

  /**
   * Sends a request, unless another one is already waiting for the same response. Returns whether the request was sent.
   */
  requestUnique(
    packet: Packet,
    rspCmd: number,
    rspObject: ResponseHandler,
    showTips = true,
    force = false,
  ): boolean {
    if (this._requests.some((waiting) => waiting.rspCmd === rspCmd)) return false;
    this.request(packet, rspCmd, rspObject, showTips, force);
    return true;
  }

  /** Sets the only handler for a packet. Replaces all existing ones. */
  setResponseHandler(cmd: number, callback: ResponseHandler['callback'], target?: unknown): boolean {
    if (!callback) return false;
    this._listener.set(cmd, [{ target, callback }]);
    return true;
  }

  addResponeHandler(cmd: number, callback: ResponseHandler['callback'], target?: unknown): boolean {
    if (!callback) return false;
    const handler = { target, callback };
    if (this.getNetListenersIndex(cmd, handler) < 0) {
      this._listener.set(cmd, [...(this._listener.get(cmd) ?? []), handler]);
    }
    return true;
  }

  removeResponeHandler(cmd: number, callback: ResponseHandler['callback'], target?: unknown): void {
    const index = this.getNetListenersIndex(cmd, { target, callback });
    if (index >= 0) this._listener.set(cmd, this._listener.get(cmd)!.toSpliced(index, 1));
  }

  cleanListeners(cmd = -1): void {
    if (cmd === -1) this._listener.clear();
    else this._listener.delete(cmd);
  }

  getNetListenersIndex(cmd: number, { target, callback }: ResponseHandler): number {
    const handlers = this._listener.get(cmd) ?? [];
    return handlers.findIndex((known) => known.callback === callback && known.target === target);
  }

  isAutoReconnect(): boolean {
    return this._autoReconnect !== 0;
  }

  rejectReconnect(): void {
    this._autoReconnect = 0;
    this.clearTimer();
  }

  onConnected(): void {
    if (!this._connectedCallback) {
      this.onChecked();
      return;
    }
    this._state = NetNodeState.Checking;
    this._connectedCallback(() => this.onChecked());
  }

  onMessage(packet: Packet): void {
    if (!this._protocolHelper.checkPackage(packet)) return;
    this.resetReceiveMsgTimer();
    this.resetHearbeatTimer();
    const id = this._protocolHelper.getPackageId(packet);
    const requestIndex = this._requests.findIndex(({ rspCmd }) => rspCmd === id);
    if (requestIndex >= 0) {
      const [{ rspObject }] = this._requests.splice(requestIndex, 1);
      if (rspObject) this._callbackExecuter(rspObject, packet);
      if (this._requests.length === 0) this.updateNetTips(NetTipsType.Requesting, false);
    }
    for (const handler of this._listener.get(id) ?? []) this._callbackExecuter(handler, packet);
  }

  onError(): void {}

  onClosed(): void {
    this.clearTimer();
    if (this._disconnectCallback && !this._disconnectCallback()) return;
    if (!this.isAutoReconnect()) {
      this._state = NetNodeState.Closed;
      return;
    }
    this.updateNetTips(NetTipsType.ReConnecting, true);
    this._reconnectTimer = Time.delay(RECONNECT_DELAY_SECONDS, () => {
      this.closeSocket();
      this._state = NetNodeState.Closed;
      this.connect(this._connectOptions);
      if (this._autoReconnect > 0) this._autoReconnect--;
    });
  }

  resetReceiveMsgTimer(): void {
    this._receiveMsgTimer?.cancel();
    this._receiveMsgTimer = Time.delay(IDLE_TIMEOUT_SECONDS, () => this.closeSocket());
  }

  resetHearbeatTimer(): void {
    this._keepAliveTimer?.cancel();
    this._keepAliveTimer = Time.delay(HEARTBEAT_INTERVAL_SECONDS, () =>
      this.send(this._protocolHelper.getHearbeat()),
    );
  }

  clearTimer(): void {
    // A pending reconnect is cancelled below and can't reset the state any more, so reset it here.
    if (this._reconnectTimer?.enable) this._state = NetNodeState.Closed;
    for (const timer of [this._keepAliveTimer, this._receiveMsgTimer, this._reconnectTimer]) timer?.cancel();
  }

  updateNetTips(type: NetTipsType, show: boolean): void {
    if (type === NetTipsType.Connecting) this._networkTips?.connectTips(show);
    if (type === NetTipsType.ReConnecting) this._networkTips?.reconnectTips(show);
    if (type === NetTipsType.Requesting) this._networkTips?.requestTips(show);
  }

  /** Called when the connection has been approved. Sends all waiting packets. */
  private onChecked(): void {
    this._state = NetNodeState.Working;
    this.updateNetTips(NetTipsType.Connecting, false);
    this.updateNetTips(NetTipsType.ReConnecting, false);
    if (this._requests.length === 0) return;
    for (const { buffer } of this._requests) this._socket?.send(buffer);
    this._requests = this._requests.filter(({ rspObject, rspCmd }) => rspObject && rspCmd > 0);
    this.updateNetTips(NetTipsType.Requesting, this._requests.length > 0);
  }
}
