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
  /** Timeout in milliseconds. Default: `HTTP_TIMEOUT_MS`. */
  timeoutMs?: number;
  /** Whether to return the response as bytes instead of text. */
  returnsBytes?: boolean;
}

export interface HttpResponse {
  status: number;
  text: string;
  bytes?: ArrayBuffer;
}

export interface TextStyle {
  fontSize: number;
  lineHeight: number;
  /** Font names, separated by commas as in CSS. */
  fontFamily: string;
  bold: boolean;
  color?: Color;
  outline?: { color: Color; width: number };
}

/** A block of text that is rendered as one image. `x` and `baseline` are measured from its upper left corner. */
export interface TextBlock {
  width: number;
  height: number;
  textRuns: { text: string; x: number; baseline: number; style: TextStyle }[];
}

/** Describes the text field in which the player types. */
export interface TextFieldOptions {
  value: string;
  maxLength: number;
  box: Rect;
  alignment: 'left' | 'center' | 'right';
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
  /** Plays a sound effect and returns a handle for `stopEffect`. Handles are greater than 0. */
  playEffect(clip: AudioClip, loop: boolean, volume?: number, onFinished?: () => void): number;
  stopEffect(handle: number): void;
  setEffectsVolume(volume: number): void;
}

export interface SocketEvents {
  opened(): void;
  message(data: string | ArrayBuffer): void;
  failed(): void;
  /** Called once when the connection has been closed, no matter by which side. */
  closed(): void;
}

export interface SocketConnection {
  /** Sends a message. Returns false if the connection isn't open. */
  send(data: string | ArrayBuffer): boolean;
  close(code?: number, reason?: string): void;
}

export type FileType = 'text' | 'json' | 'image' | 'audio';

/** Thrown when the server reports that a file doesn't exist. */
export class MissingFileError extends Error {}

/**
 * Whether an error was caused by a missing file. Old files are removed when the game is updated, and the player then
 * has to reload the page.
 */
export const isMissingFileError = (error: unknown): boolean =>
  error instanceof Error && (error instanceof MissingFileError || isMissingFileError(error.cause));

/** Prefix for all keys of `Platform.store` on platforms where other code uses the same storage. */
export const ENGINE_STORAGE_KEY_PREFIX = 'engine/';

/**
 * The engine's interface to the platform on which the game runs. It provides text rendering, sound, storage and network
 * access.
 */
export interface Platform {
  /** Returns the device time in milliseconds since 1970. */
  now(): number;
  random(): number;
  /** Persistent storage for strings. Game code uses `storage` instead, which also supports numbers. */
  store: {
    get(key: string): string | null;
    /** Throws if the storage is full. */
    set(key: string, value: string): void;
    remove(key: string): void;
    keys(): string[];
  };
  /** Sends an HTTP request. The promise only rejects if there is no response. An error status counts as a response. */
  http(request: HttpRequest): Promise<HttpResponse>;
  /** Checks whether the internet can be reached. A device may be connected to a network without internet access. */
  checkIfOnline(): Promise<boolean>;
  /** Opens a WebSocket. Throws immediately if the URL is invalid. */
  openSocket(url: string, events: SocketEvents, isBinary?: boolean): SocketConnection;
  /** Calls a method of the native app that contains the page. Undefined in a browser. */
  readonly callNative?: (className: string, method: string, signature: string, args: unknown[]) => unknown;
  /** Reads a file by its path within the bundle. Rejects with a `MissingFileError` if it doesn't exist. */
  loadFile(bundle: string, file: string, type: FileType): Promise<unknown>;
  loadRemoteFile(url: string, type: FileType): Promise<unknown>;
  measureTextWidth(text: string, style: TextStyle): number;
  renderText(block: TextBlock): Texture;
  freeTexture(texture: Texture): void;
  audio: AudioOutput;
  /** Opens a text field for the player, and returns a function that closes it early. */
  openTextInput(edit: TextFieldOptions): () => void;
  /**
   * Copies text to the clipboard. Never rejects, but resolves with the method that worked. With 'field', the text is
   * copied from a hidden text field instead of through the clipboard API.
   */
  copyText(text: string, method?: 'field'): Promise<'clipboard' | 'field' | 'none'>;
  /** Sets the language of the game's texts. Browsers use it for screen readers and to choose fonts. */
  setLanguage(language: string): void;
  vibrate(ms: number): void;
  /**
   * Returns the area of the platform's own menu button, which covers the upper right corner of the game. Coordinates
   * are fractions of the screen size, from the lower left corner. Returns null if there is no such button.
   */
  getMenuButtonArea(): Rect | null;
  /** Whether the game has the focus. If not, it may still be visible next to another window. */
  isInFront(): boolean;
  reload(): void;
  readonly environment: {
    browser: boolean;
    native: boolean;
    ios: boolean;
    macos: boolean;
    online: boolean;
    userAgent: string;
    /** Two-letter language code. Reading it may throw if the device reports no language. */
    language: string;
    /** Language and region in lower case, for example "zh-cn". Reading it may throw, too. */
    locale: string;
  };
}

export let platform: Platform;

/** Must be called once at the start, before any other part of the engine runs. */
export function setPlatform(newPlatform: Platform): void {
  platform = newPlatform;
}
