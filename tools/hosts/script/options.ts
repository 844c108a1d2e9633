/** Where hosts and phones differ, and what may go wrong there. */
export interface HostOptions {
  /** Only the older generation of GPU interface, and nothing that was added to it. */
  oldGpu?: boolean;
  /** Most textures that the GPU takes at once. */
  textures?: number;
  /** The screen has no stencil buffer, whoever asks for it. */
  noStencil?: boolean;
  /** Nothing runs beside the game. */
  noWorker?: boolean;
  /** The language is that of five years ago. */
  oldLanguage?: boolean;
  /** The global object has no name. */
  noGlobalName?: boolean;
  /** There is something of a page that can do nothing: developer tools run games in browsers. */
  halfPage?: boolean;
  /** These packages don't come when they are first asked for. */
  failOnce?: string[];
}

/** What the page tells the worker. */
export type Order =
  | {
      kind: 'start';
      platform: string;
      options: HostOptions;
      canvas: OffscreenCanvas;
      size: [number, number, number];
    }
  | { kind: 'tell'; event: string; what?: unknown }
  | { kind: 'ask'; id: number; name: string; args: unknown[] };

/** What it hears back. */
export type Answer =
  | { kind: 'log'; level: 'log' | 'warn' | 'error'; text: string }
  | { kind: 'answer'; id: number; value?: unknown; error?: string };
