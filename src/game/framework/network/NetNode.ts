import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import type { Protocol } from './protocols';
import type { ConnectOptions, Packet, Socket } from './Socket';

export enum NetNodeState {
  Closed,
  Connecting,
  /** Open, but not yet allowed to be used. */
  Checking,
  Working,
}

export enum NetTipsType {
  Connecting,
  ReConnecting,
  Requesting,
}

/** Tells the player what the channel is waiting for. */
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
  /** Id of the packet that answers it; 0 = none does. */
  rspCmd: number;
  rspObject: ResponseHandler | null;
}

/** Seconds between signs of life, without any packet, and until a lost connection is tried again. */
const HEARTBEAT = 10;
const SILENCE = 1000;
const RECONNECT = 30;

const runHandler = ({ target, callback }: ResponseHandler, packet: Packet): void => {
  callback.call(target, 0, packet);
};

/** One channel to a server: its connection, and the requests that wait for their answers. */
export class NetNode {
  /** A check after the socket has opened; it calls the function when it has passed. */
  _connectedCallback: ((passed: () => void) => void) | null = null;
  /** Asked at the socket's end; false stops whatever would follow. */
  _disconnectCallback: (() => boolean) | null = null;
  /** Attempts to connect again that are left; below 0 without end. */
  protected _autoReconnect = 0;
  private _state = NetNodeState.Closed;
  private _socket: Socket | null = null;
  private _protocolHelper!: Protocol;
  private _networkTips: NetworkTips | null = null;
  private _callbackExecuter = runHandler;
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
    runner: typeof runHandler = runHandler,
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

  /** Forgets everything that waits, too. */
  close(code?: number, reason?: string): void {
    this.clearTimer();
    this._listener.clear();
    this._requests = [];
    for (const kind of [NetTipsType.Connecting, NetTipsType.ReConnecting, NetTipsType.Requesting]) {
      this.updateNetTips(kind, false);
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

  /** Until its answer comes it is sent again with every new connection. */
  request(packet: Packet, rspCmd: number, rspObject: ResponseHandler, showTips = true, force = false): void {
    if (this._state === NetNodeState.Working || force) this._socket?.send(packet);
    this._requests.push({ buffer: packet, rspCmd, rspObject });
    if (showTips) this.updateNetTips(NetTipsType.Requesting, true);
  }

  /** False when the same answer is awaited already. */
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

  /** Takes the place of all others for this packet. */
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
    const at = this.getNetListenersIndex(cmd, { target, callback });
    if (at >= 0) this._listener.set(cmd, this._listener.get(cmd)!.toSpliced(at, 1));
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
    const answered = this._requests.findIndex(({ rspCmd }) => rspCmd === id);
    if (answered >= 0) {
      const [{ rspObject }] = this._requests.splice(answered, 1);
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
    this._reconnectTimer = Time.delay(RECONNECT, () => {
      this.closeSocket();
      this._state = NetNodeState.Closed;
      this.connect(this._connectOptions);
      if (this._autoReconnect > 0) this._autoReconnect--;
    });
  }

  resetReceiveMsgTimer(): void {
    this._receiveMsgTimer?.cancel();
    this._receiveMsgTimer = Time.delay(SILENCE, () => this.closeSocket());
  }

  resetHearbeatTimer(): void {
    this._keepAliveTimer?.cancel();
    this._keepAliveTimer = Time.delay(HEARTBEAT, () => this.send(this._protocolHelper.getHearbeat()));
  }

  clearTimer(): void {
    // Nothing else would tell that the lost connection has ended.
    if (this._reconnectTimer?.enable) this._state = NetNodeState.Closed;
    for (const timer of [this._keepAliveTimer, this._receiveMsgTimer, this._reconnectTimer]) timer?.cancel();
  }

  updateNetTips(kind: NetTipsType, show: boolean): void {
    if (kind === NetTipsType.Connecting) this._networkTips?.connectTips(show);
    if (kind === NetTipsType.ReConnecting) this._networkTips?.reconnectTips(show);
    if (kind === NetTipsType.Requesting) this._networkTips?.requestTips(show);
  }

  /** The channel may be used: what waited goes first. */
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
