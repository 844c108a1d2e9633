export type Packet = string | ArrayBuffer;

/** Where a socket leads: a whole address, or its parts. */
export interface ConnectOptions {
  url?: string;
  protocol?: string;
  ip?: string;
  port?: number | string;
  /** Packets arrive as byte buffers unless something else stands here. */
  binaryType?: string;
}

/** What a channel needs of a socket. */
export interface Socket {
  connect(options: ConnectOptions): boolean;
  send(packet: Packet): boolean;
  close(code?: number, reason?: string): void;
  onConnected?: () => void;
  onMessage?: (packet: Packet) => void;
  onError?: () => void;
  onClosed?: () => void;
}
