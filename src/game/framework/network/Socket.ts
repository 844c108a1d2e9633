export type Packet = string | ArrayBuffer;

/** Address of a server, either as a URL or in parts. */
export interface ConnectOptions {
  url?: string;
  protocol?: string;
  ip?: string;
  port?: number | string;
  /** Packets are received as an `ArrayBuffer`, unless this contains another value. */
  binaryType?: string;
}

/** The interface through which `NetNode` uses a connection to a server. */
export interface Socket {
  connect(options: ConnectOptions): boolean;
  send(packet: Packet): boolean;
  close(code?: number, reason?: string): void;
  onConnected?: () => void;
  onMessage?: (packet: Packet) => void;
  onError?: () => void;
  onClosed?: () => void;
}
