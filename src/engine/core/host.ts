import type { AudioClip, Texture } from '../assets';
import type { Color } from './color';
import type { Rect } from './rect';

/** Default timeout for server requests, in milliseconds. */
export const HTTP_TIMEOUT_MS = 30_000;

export interface HttpRequest {
  url: string;
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: string;
  /** In milliseconds. Default: `HTTP_TIMEOUT_MS`. */
  timeout?: number;
  /** True to receive the response as bytes instead of text. */
  isBinary?: boolean;
}

export interface HttpResponse {
  status: number;
  text: string;
  bytes?: ArrayBuffer;
}

export interface TextStyle {
  fontSize: number;
  lineHeight: number;
  /** A CSS font-family list. */
  fontFamily: string;
  bold: boolean;
  color?: Color;
  outline?: { color: Color; width: number };
}

/** Text to draw. `x` and `baseline` are measured from the upper left corner, with y pointing down. */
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
  onChange(text: string): void;
  onEnd(text: string): void;
}

export interface AudioOutput {
  playMusic(clip: AudioClip): void;
  pauseMusic(): void;
  resumeMusic(): void;
  stopMusic(): void;
  setMusicVolume(volume: number): void;
  /** Returns a handle greater than 0, for `stopEffect`. */
  playEffect(clip: AudioClip, loop: boolean, volume?: number, onFinished?: () => void): number;
  stopEffect(handle: number): void;
  stopAllEffects(): void;
  setEffectsVolume(volume: number): void;
}

export interface SocketEvents {
  opened(): void;
  message(data: string | ArrayBuffer): void;
  failed(): void;
  /** Called once, no matter which side closed the connection. */
  closed(): void;
}

export interface SocketConnection {
  /** Returns false if the connection isn't open. */
  send(data: string | ArrayBuffer): boolean;
  close(code?: number, reason?: string): void;
}

export type FileType = 'text' | 'json' | 'image' | 'audio';

/** The server says that the file doesn't exist. */
export class MissingFileError extends Error {}

/**
 * Whether an error was caused by a file that no longer exists, for example after an update. The player then has to
 * reload the page to get the new files.
 */
export const isMissingFileError = (error: unknown): boolean =>
  error instanceof Error && (error instanceof MissingFileError || isMissingFileError(error.cause));

/** Prefix of all entries of `Host.store`, on hosts where other code uses the same storage. */
export const ENGINE_KEY_PREFIX = 'engine/';

/** The engine's interface to its environment: the page, the GPU, sound, storage and the network. */
export interface Host {
  /** Device time in milliseconds. */
  now(): number;
  random(): number;
  /** Stores plain strings. `storage` adds support for numbers. */
  store: {
    get(key: string): string | null;
    /** Throws if the storage is full. */
    set(key: string, value: string): void;
    remove(key: string): void;
    keys(): string[];
  };
  /** Rejects only if there is no response. An error status counts as a response. */
  http(request: HttpRequest): Promise<HttpResponse>;
  /** Whether the network responds right now. Even a connected device may have no internet access. */
  isOnline(): Promise<boolean>;
  /** Throws immediately if the URL is invalid. */
  openSocket(url: string, events: SocketEvents, isBinary?: boolean): SocketConnection;
  /** Calls a method of the native app that contains the page. Undefined in a browser. */
  readonly callNative?: (className: string, method: string, signature: string, args: unknown[]) => unknown;
  /** Reads a file by its path within the bundle. Rejects with a `MissingFileError` if it doesn't exist. */
  loadFile(bundle: string, file: string, type: FileType): Promise<unknown>;
  loadRemoteFile(url: string, type: FileType): Promise<unknown>;
  measureText(text: string, style: TextStyle): number;
  renderText(block: TextBlock): Texture;
  freeTexture(texture: Texture): void;
  audio: AudioOutput;
  /** Returns a function that ends the editing early. */
  editText(edit: TextEdit): () => void;
  /**
   * Copies text to the clipboard and resolves with the method that worked; never rejects. With 'field', the text is
   * copied from a hidden text field, without the clipboard API.
   */
  copyText(text: string, method?: 'field'): Promise<'clipboard' | 'field' | 'none'>;
  /** Announces the language of the game's texts. Browsers use it for screen readers and to choose fonts. */
  setLanguage(language: string): void;
  vibrate(ms: number): void;
  /**
   * The area of the host's own menu button, which covers the upper right corner of the game. It is given in fractions
   * of the screen, with y pointing up. Null if there is no such button.
   */
  getMenuButtonArea(): Rect | null;
  /** Whether the game has the focus. Without it, the game may still be visible next to another window. */
  isInFront(): boolean;
  reload(): void;
  openUrl(url: string): void;
  readonly environment: {
    browser: boolean;
    native: boolean;
    android: boolean;
    ios: boolean;
    macos: boolean;
    online: boolean;
    userAgent: string;
    /** A two-letter code. Reading it may throw. */
    language: string;
    /** In lower case. Reading it may throw. */
    locale: string;
    query: Record<string, string>;
  };
}

export let host: Host;

/** Must be called once at the start, before any other part of the engine runs. */
export function installHost(newHost: Host): void {
  host = newHost;
}
