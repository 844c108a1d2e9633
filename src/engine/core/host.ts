import type { AudioClip, Texture } from '../assets';
import type { Color } from './color';
import type { Rect } from './rect';

/** How long a server may take to answer. */
export const PATIENCE_MS = 30_000;

export interface HttpRequest {
  url: string;
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: string;
  /** Milliseconds; `PATIENCE_MS` when nothing is said. */
  timeout?: number;
  /** The answer is wanted as it came, not as a text. */
  isBinary?: boolean;
}

export interface HttpAnswer {
  status: number;
  text: string;
  bytes?: ArrayBuffer;
}

export interface TextStyle {
  fontSize: number;
  lineHeight: number;
  /** A ready CSS font list. */
  fontFamily: string;
  bold: boolean;
  color?: Color;
  outline?: { color: Color; width: number };
}

/** Lines to draw; x and baseline count from the upper left corner, y down. */
export interface TextBlock {
  width: number;
  height: number;
  runs: { text: string; x: number; baseline: number; style: TextStyle }[];
}

/** A text that the player edits in place. */
export interface TextEdit {
  value: string;
  maxLength: number;
  box: Rect;
  align: 'left' | 'center' | 'right';
  style: TextStyle;
  changed(text: string): void;
  ended(text: string): void;
}

export interface AudioHost {
  playMusic(clip: AudioClip): void;
  pauseMusic(): void;
  resumeMusic(): void;
  stopMusic(): void;
  setMusicVolume(volume: number): void;
  /** A handle above 0. */
  playEffect(clip: AudioClip, loop: boolean, volume?: number, finished?: () => void): number;
  stopEffect(handle: number): void;
  stopAllEffects(): void;
  setEffectsVolume(volume: number): void;
}

export interface SocketEvents {
  opened(): void;
  message(data: string | ArrayBuffer): void;
  failed(): void;
  /** Once, whoever closed it. */
  closed(): void;
}

export interface OpenSocket {
  /** False while it isn't open. */
  send(data: string | ArrayBuffer): boolean;
  close(code?: number, reason?: string): void;
}

export type FileKind = 'text' | 'json' | 'image' | 'audio';

/** There is no such file, however often it is asked for. */
export class MissingFile extends Error {}

/** Whether something failed because a file has gone, as after an update: then only a new page knows what came instead. */
export const isGone = (error: unknown): boolean =>
  error instanceof Error && (error instanceof MissingFile || isGone(error.cause));

/** Where others store on the same device, all entries of the engine's `store` begin with this. */
export const ENGINE_ENTRY = 'engine/';

/** Everything that touches the page, the GPU, sound, storage or the network. */
export interface Host {
  /** Device time in ms. */
  now(): number;
  random(): number;
  /** Raw texts; `storage` adds the types. */
  store: {
    get(key: string): string | null;
    /** Fails when there is no room. */
    set(key: string, value: string): void;
    remove(key: string): void;
    keys(): string[];
  };
  /** Fails only when nothing came back; an error status is an answer. */
  http(request: HttpRequest): Promise<HttpAnswer>;
  /** Whether the network answers right now: a device that is connected may still have none. */
  isOnline(): Promise<boolean>;
  /** Fails at once when the address can't be one. */
  openSocket(url: string, events: SocketEvents, isBinary?: boolean): OpenSocket;
  /** The app shell that holds the page; none in a browser. */
  readonly shell?: (className: string, method: string, signature: string, args: unknown[]) => unknown;
  /** A file of a bundle, by its path from the bundle's root. Fails with a `MissingFile` when asking again is no use. */
  file(bundle: string, file: string, kind: FileKind): Promise<unknown>;
  remote(url: string, kind: FileKind): Promise<unknown>;
  measureText(text: string, style: TextStyle): number;
  /** A texture with the drawn lines. */
  drawText(block: TextBlock): Texture;
  freeTexture(texture: Texture): void;
  audio: AudioHost;
  /** The answer ends it early. */
  editText(edit: TextEdit): () => void;
  /** Answers which way the text went; never rejects. A page can do without the clipboard, and copy from a field. */
  copyText(text: string, way?: 'field'): Promise<'clipboard' | 'field' | 'none'>;
  /** What the texts are written in: a page tells it to whoever reads them aloud or chooses letters for them. */
  setLanguage(language: string): void;
  vibrate(ms: number): void;
  /**
   * The box of the host's own button, which lies over the game's upper right corner, in shares of the screen: x to the
   * right, y up. Null where there is none.
   */
  menuButton(): Rect | null;
  /** Whether the player is on this page, and not on another one beside it. */
  isInFront(): boolean;
  reload(): void;
  openUrl(url: string): void;
  readonly flags: {
    browser: boolean;
    native: boolean;
    android: boolean;
    ios: boolean;
    macos: boolean;
    online: boolean;
    userAgent: string;
    /** Two letters; may throw. */
    language: string;
    /** Lower case; may throw. */
    locale: string;
    query: Record<string, string>;
  };
}

/** The running host. */
export let host: Host;

/** Once at start, before anything else of the engine runs. */
export function installHost(installed: Host): void {
  host = installed;
}
