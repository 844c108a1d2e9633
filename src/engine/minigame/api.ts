/** How a call that takes its time answers. */
export interface Answers<Answer = unknown> {
  /**
   * Exactly these two names are filled in by ask, which turns them into the two outcomes of a
   * promise.
   */
  success?(answer: Answer): void;
  fail?(error: { errMsg?: string }): void;
}

/**
 * Takes a handler to be called at each event. With the default of void, the handler gets no
 * argument.
 */
type Tells<Event = void> = (handler: (event: Event) => void) => void;

export interface MiniImage {
  src: string;
  width: number;
  height: number;
  /**
   * Has to be set before src, as readImage does, so that the end of loading isn't missed.
   */
  onload: (() => void) | null;
  onerror: ((error: unknown) => void) | null;
}

/** In CSS pixels from the upper left. */
export interface MiniTouch {
  /**
   * Tells fingers apart, since an event lists only the touches that changed.
   */
  identifier: number;
  clientX: number;
  clientY: number;
}

/**
 * Typed as a page's canvas so that the renderer accepts it, but GameCanvas puts addEventListener
 * and removeEventListener on it itself.
 */
export interface MiniCanvas extends HTMLCanvasElement {
  toTempFilePathSync?(part: Record<string, number>): string;
}

/** A player for a recording. */
export interface MiniPlayer {
  src: string;
  loop: boolean;
  volume: number;
  play(): void;
  pause(): void;
  /**
   * Leaves the player usable for another recording, whereas destroy ends its use.
   */
  stop(): void;
  destroy(): void;
  onEnded: Tells;
  onError?: Tells<unknown>;
}

export interface MiniSocket {
  /**
   * openSocket calls this only between onOpen and the close or error, and reports false otherwise.
   */
  send(message: { data: string | ArrayBuffer }): void;
  close(reason: { code?: number; reason?: string }): void;
  onOpen: Tells;
  onMessage: Tells<{ data: string | ArrayBuffer }>;
  onError: Tells<unknown>;
  onClose: Tells<unknown>;
}

export interface MiniWorker {
  postMessage(message: object): void;
  /**
   * With never as the event, a handler for any message type fits, so whoever listens declares what
   * the worker sends.
   */
  onMessage: Tells<never>;
}

interface MiniFiles {
  /**
   * With 'utf8' the data is a string, without an encoding it is an ArrayBuffer. The type can't
   * express this, so callers cast.
   */
  readFile(options: { filePath: string; encoding?: 'utf8' } & Answers<{ data: string | ArrayBuffer }>): void;
  writeFile(options: { filePath: string; data: ArrayBuffer } & Answers): void;
}

/**
 * An error status such as 404 arrives through success too; fail means that no answer came.
 */
interface MiniRequest extends Answers<{ statusCode: number; data: string | ArrayBuffer }> {
  url: string;
  method: string;
  header?: Record<string, string>;
  data?: string;
  /**
   * In milliseconds.
   */
  timeout: number;
  dataType: string;
  responseType: 'text' | 'arraybuffer';
}

interface MiniKeyboard extends Answers {
  defaultValue: string;
  /**
   * Has to be positive here: editText replaces 0 and less by a limit of its own.
   */
  maxLength: number;
  multiple: boolean;
  confirmHold: boolean;
  confirmType: 'done';
}

/** The object of a mini-game's host, as far as the engine uses it. Not every host has what may be missing here. */
export interface MiniApi {
  createCanvas(): MiniCanvas;
  createImage(): MiniImage;
  getSystemInfoSync(): {
    /**
     * In CSS pixels; times pixelRatio it gives the device's pixels, so 390 at a ratio of 3 is
     * 1170.
     */
    windowWidth: number;
    windowHeight: number;
    pixelRatio: number;
    platform?: string;
    language?: string;
    system?: string;
    model?: string;
  };
  /**
   * Measured from the upper left of the window, in the same pixels as windowWidth.
   */
  getMenuButtonBoundingClientRect?(): { left: number; top: number; width: number; height: number } | null;
  getLaunchOptionsSync?(): { query?: Record<string, string> | null } | null;

  getFileSystemManager(): MiniFiles;
  readonly env?: { USER_DATA_PATH: string };
  /**
   * When this is missing, bringPackage takes the package as already there.
   */
  loadSubpackage?(
    options: { name: string } & Answers,
  ): { onProgressUpdate?: Tells<{ progress: number }> } | undefined;
  request(request: MiniRequest): void;
  connectSocket(options: { url: string }): MiniSocket;
  getNetworkType?(options: Answers<{ networkType?: string }>): void;

  /**
   * Two ways of calling: a bare key answered by a bare string, or an object answered by an object
   * with data.
   */
  getStorageSync(key: string | { key: string }): string | { data?: string | null } | null;
  /**
   * The object form carries the text under both names, value and data.
   */
  setStorageSync(key: string | { key: string; value: string; data: string }, value?: string): void;
  removeStorageSync?(key: string | { key: string }): void;
  deleteStorageSync?(key: { key: string }): void;
  getStorageInfoSync?(): { keys: string[] };

  onTouchStart: Tells<{ changedTouches: MiniTouch[] }>;
  onTouchMove: Tells<{ changedTouches: MiniTouch[] }>;
  onTouchEnd: Tells<{ changedTouches: MiniTouch[] }>;
  onTouchCancel?: Tells<{ changedTouches: MiniTouch[] }>;
  showKeyboard(options: MiniKeyboard): void;
  hideKeyboard(options: object): void;
  onKeyboardInput: Tells<{ value: string }>;
  /**
   * Needs the very function that was given to onKeyboardInput, so editText keeps hold of it.
   */
  offKeyboardInput: Tells<{ value: string }>;
  onKeyboardComplete: Tells<{ value: string }>;
  offKeyboardComplete: Tells<{ value: string }>;

  /**
   * openSound prefers this to getAudioContext, and falls back on createInnerAudioContext when both
   * are missing.
   */
  createWebAudioContext?(): AudioContext;
  getAudioContext?(): AudioContext;
  createInnerAudioContext?(): MiniPlayer;
  createWorker?(path: string): MiniWorker;

  onShow?: Tells<unknown>;
  onHide?: Tells<unknown>;
  onWindowResize?: Tells<unknown>;
  onAudioInterruptionEnd?: Tells;
  onMemoryWarning?: Tells<unknown>;
  triggerGC?(): void;
  showModal?(
    options: { title: string; content: string; showCancel: boolean; confirmText: string } & Answers,
  ): void;
  restartMiniProgram?(options: object): void;
  exitMiniProgram?(options: object): void;
  setClipboardData?(options: { data: string } & Answers): void;
  vibrateShort?(options: object): void;
  vibrateLong?(options: object): void;
}

/** The name of the host's object, which the build knows. */
declare const HOST_OBJECT: string;

/**
 * Looked up once, when the module loads, so the host's object has to exist by then. The cast hides
 * a missing one from the compiler.
 */
export const mini = (globalThis as unknown as Record<string, MiniApi>)[HOST_OBJECT];
