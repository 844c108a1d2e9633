export interface AsyncCallbacks<Result = unknown> {
  success?(result: Result): void;
  fail?(error: { errMsg?: string }): void;
}

type AddListener<Event = void> = (handler: (event: Event) => void) => void;

export interface MiniAppImage {
  src: string;
  width: number;
  height: number;
  onload: (() => void) | null;
  onerror: ((error: unknown) => void) | null;
}

/** A finger on the screen. Its position is in CSS pixels, measured from the upper left corner. */
export interface MiniAppTouch {
  identifier: number;
  clientX: number;
  clientY: number;
}

export interface MiniAppCanvas extends HTMLCanvasElement {
  toTempFilePathSync?(part: Record<string, number>): string;
}

/** Plays an audio file. */
export interface MiniAppAudioPlayer {
  src: string;
  loop: boolean;
  volume: number;
  play(): void;
  pause(): void;
  stop(): void;
  destroy(): void;
  onEnded: AddListener;
  onError?: AddListener<unknown>;
}

interface MiniAppSocket {
  send(message: { data: string | ArrayBuffer }): void;
  close(reason: { code?: number; reason?: string }): void;
  onOpen: AddListener;
  onMessage: AddListener<{ data: string | ArrayBuffer }>;
  onError: AddListener<unknown>;
  onClose: AddListener<unknown>;
}

/** The state of the network. Each platform only provides some of these fields. */
export interface NetworkState {
  /** The type of the connection, or 'none' if the device is offline. */
  networkType?: string;
  /** The name that vivo uses for `networkType`. */
  type?: string;
  /** Only provided by Alipay. */
  networkAvailable?: boolean;
}

export interface MiniAppWorker {
  postMessage(message: object): void;
  onMessage: AddListener<never>;
}

interface MiniAppFileSystem {
  readFile(
    options: { filePath: string; encoding?: 'utf8' } & AsyncCallbacks<{ data: string | ArrayBuffer }>,
  ): void;
  writeFile(options: { filePath: string; data: ArrayBuffer } & AsyncCallbacks): void;
}

interface MiniAppRequest extends AsyncCallbacks<{ statusCode: number; data: string | ArrayBuffer }> {
  url: string;
  method: string;
  header?: Record<string, string>;
  data?: string;
  timeout: number;
  dataType: string;
  responseType: 'text' | 'arraybuffer';
}

interface KeyboardOptions extends AsyncCallbacks {
  defaultValue: string;
  maxLength: number;
  multiple: boolean;
  confirmHold: boolean;
  confirmType: 'done';
}

/** The part of a mini-app platform's API that the engine uses. Some platforms lack the optional members. */
interface MiniAppApi {
  createCanvas(): MiniAppCanvas;
  createImage(): MiniAppImage;
  getSystemInfoSync(): {
    windowWidth: number;
    windowHeight: number;
    pixelRatio: number;
    platform?: string;
    language?: string;
    system?: string;
    model?: string;
  };
  getMenuButtonBoundingClientRect?(): { left: number; top: number; width: number; height: number } | null;

  getFileSystemManager(): MiniAppFileSystem;
  readonly env?: { USER_DATA_PATH: string };
  loadSubpackage?(
    options: { name: string } & AsyncCallbacks,
  ): { onProgressUpdate?: AddListener<{ progress: number }> } | undefined;
  request(request: MiniAppRequest): void;
  connectSocket(options: { url: string }): MiniAppSocket;
  getNetworkType?(options: AsyncCallbacks<NetworkState>): void;

  getStorageSync(key: string | { key: string }): string | { data?: string | null } | null;
  setStorageSync(key: string | { key: string; value: string; data: string }, value?: string): void;
  removeStorageSync?(key: string | { key: string }): void;
  deleteStorageSync?(key: { key: string }): void;
  getStorageInfoSync?(): { keys: string[] };

  /** `touches` contains all fingers on the screen. */
  onTouchStart: AddListener<{ touches?: MiniAppTouch[]; changedTouches: MiniAppTouch[] }>;
  onTouchMove: AddListener<{ changedTouches: MiniAppTouch[] }>;
  onTouchEnd: AddListener<{ changedTouches: MiniAppTouch[] }>;
  onTouchCancel?: AddListener<{ changedTouches: MiniAppTouch[] }>;
  showKeyboard(options: KeyboardOptions): void;
  hideKeyboard(options: object): void;
  onKeyboardInput: AddListener<{ value: string }>;
  offKeyboardInput: AddListener<{ value: string }>;
  onKeyboardComplete: AddListener<{ value: string }>;
  offKeyboardComplete: AddListener<{ value: string }>;

  createWebAudioContext?(): AudioContext;
  getAudioContext?(): AudioContext;
  createInnerAudioContext?(): MiniAppAudioPlayer;
  createWorker?(path: string): MiniAppWorker;

  onShow?: AddListener<unknown>;
  onHide?: AddListener<unknown>;
  onWindowResize?: AddListener<unknown>;
  onAudioInterruptionEnd?: AddListener;
  onMemoryWarning?: AddListener<unknown>;
  triggerGC?(): void;
  showModal?(
    options: { title: string; content: string; showCancel: boolean; confirmText: string } & AsyncCallbacks,
  ): void;
  restartMiniProgram?(options: object): void;
  exitMiniProgram?(options: object): void;
  setClipboardData?(options: { data: string } & AsyncCallbacks): void;
  vibrateShort?(options: object): void;
  vibrateLong?(options: object): void;
}

/** The name of the global object that contains the platform's API. The build replaces this constant with the name. */
declare const PLATFORM_OBJECT: string;

export const miniAppApi = (globalThis as unknown as Record<string, MiniAppApi>)[PLATFORM_OBJECT];
