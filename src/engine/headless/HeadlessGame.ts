import { type Asset, Texture } from '../assets';
import { assets, resetAssets } from '../assets/assets';
import type { Manifest } from '../assets/manifest';
import { Camera } from '../core/camera';
import { director, hasPendingCallbacks, resetDirector } from '../core/director';
import { log } from '../core/log';
import { createMemoryStore } from '../core/memoryStore';
import { Node } from '../core/node';
import { type Platform, setPlatform } from '../core/platform';
import { storage } from '../core/storage';
import { touchInput } from '../core/touchInput';
import type { Point } from '../core/vec2';
import { ErrorCollector } from './ErrorCollector';
import { estimateTextWidth } from './estimateTextWidth';
import { LoadInterceptor } from './LoadInterceptor';
import { readBuiltAsset } from './readBuiltAsset';
import { SilentAudio } from './SilentAudio';
import { createSeededRandom } from './seededRandom';

export interface HeadlessGameOptions {
  /** Width of the canvas in pixels. Default: the width of the design. */
  width?: number;
  /** Height of the canvas in pixels. Default: the height of the design. */
  height?: number;
  /** Device time at the start, in milliseconds since 1970. */
  startTime?: number;
  seed?: number;
  /** The available assets by path, or "built" for all assets of the built game. */
  resources?: 'built' | Record<string, Asset>;
  environment?: Partial<Platform['environment']>;
  http?: Platform['http'];
}

const SECONDS_PER_FRAME = 1 / 60;
/** Ten minutes of play at 60 frames per second. A game that is still busy after that will never become idle. */
const MAX_FRAMES_UNTIL_IDLE = 36_000;
const DEFAULT_START_TIME = new Date(2026, 0, 15, 12).getTime();

const defaultEnvironment: Platform['environment'] = {
  browser: false,
  native: false,
  ios: false,
  macos: false,
  online: true,
  userAgent: 'headless',
  language: 'zh',
  locale: 'zh-cn',
};

// Keep the original function, because a test may replace the global one with a fake timer.
const { setImmediate } = globalThis;
const flushPromises = () => new Promise<void>((resolve) => setImmediate(resolve));

/**
 * Runs the game without a browser, for tests and simulated players. There is no canvas, sound or network. The caller
 * decides when a frame runs.
 */
export class HeadlessGame {
  /** Device time in milliseconds since 1970. It advances with each frame. */
  currentTimeMs: number;
  readonly storedEntries = new Map<string, string>();
  readonly audio = new SilentAudio();
  readonly loadInterceptor: LoadInterceptor;
  /** The simulated platform. Tests may replace its functions. */
  readonly platform: Platform;
  /** Device time in milliseconds until which the network is unavailable. */
  private offlineUntilMs = 0;
  private readonly errorCollector = new ErrorCollector();
  private fingerPosition: Point = { x: 0, y: 0 };

  static create(options: HeadlessGameOptions = {}): HeadlessGame {
    return new HeadlessGame(options);
  }

  private constructor(options: HeadlessGameOptions) {
    log.silent = true;
    this.currentTimeMs = options.startTime ?? DEFAULT_START_TIME;
    this.platform = this.createPlatform(options);
    setPlatform(this.platform);
    resetDirector();
    resetAssets();
    storage.owner = '';
    this.loadInterceptor = new LoadInterceptor();
    const { resources = {} } = options;
    if (resources === 'built') {
      assets.resources.addManifest(readBuiltAsset('resources', 'manifest.json', 'json') as Manifest);
    } else {
      for (const [path, asset] of Object.entries(resources)) assets.resources.addAsset(path, asset);
    }
    director.resize(options.width ?? director.designSize.width, options.height ?? director.designSize.height);
  }

  // ── Running frames

  /** Runs one frame. Waits for pending promises before and after it. */
  async runFrame(dt = SECONDS_PER_FRAME): Promise<void> {
    await flushPromises();
    this.currentTimeMs += dt * 1000;
    director.step(dt);
    this.audio.step(dt);
    await flushPromises();
  }

  async runFrames(count: number, dt = SECONDS_PER_FRAME): Promise<void> {
    for (let i = 0; i < count; i++) await this.runFrame(dt);
  }

  async runSeconds(seconds: number): Promise<void> {
    await this.runFrames(Math.round(seconds / SECONDS_PER_FRAME));
  }

  /**
   * Runs frames until the loader is idle and no `callOnNextFrame` callback or timer is pending. Timers that run forever
   * don't count.
   */
  async runUntilIdle(): Promise<void> {
    await this.runFrame();
    for (let i = 0; hasPendingCallbacks() || !assets.isLoaderIdle(); i++) {
      if (i === MAX_FRAMES_UNTIL_IDLE)
        throw new Error(`The game is still busy after ${MAX_FRAMES_UNTIL_IDLE} frames`);
      await this.runFrame();
    }
  }

  /** Makes all file requests fail for this number of seconds. */
  goOffline(seconds: number): void {
    this.offlineUntilMs = this.currentTimeMs + seconds * 1000;
  }

  /**
   * Makes a storage operation fail until the returned function is called. With `isDenied`, the operation only fails for
   * certain keys.
   */
  makeStorageFail(operation: 'get' | 'set' | 'remove', isDenied = (_key: string) => true): () => void {
    const { store } = this.platform;
    const allowed = store[operation] as (key: string, value?: string) => unknown;
    const denying: typeof allowed = (key, value) => {
      if (isDenied(key)) throw new Error('denied');
      return allowed(key, value);
    };
    Object.assign(store, { [operation]: denying });
    return () => void Object.assign(store, { [operation]: allowed });
  }

  // ── Touches, with positions in design pixels from the lower left corner

  startTouch(x: number, y: number): void {
    touchInput.start(0, x, y);
    this.fingerPosition = { x, y };
  }

  moveTouch(x: number, y: number): void {
    touchInput.move(0, x, y);
    this.fingerPosition = { x, y };
  }

  /** Ends the touch at the given position. Without a position, the touch ends where the finger was last. */
  endTouch(x = this.fingerPosition.x, y = this.fingerPosition.y): void {
    touchInput.end(0, x, y);
  }

  /** Taps a position on the screen, or the centre of a node. */
  async tap(target: Node | Point): Promise<void> {
    const { x, y } = target instanceof Node ? Camera.getCenterOnScreen(target) : target;
    this.startTouch(x, y);
    await this.runFrame();
    this.endTouch(x, y);
    await this.runFrame();
  }

  // ── Checking the results

  /** Expects an error to be logged before the test ends. Any other logged error makes the test fail. */
  expectError(match: string | RegExp): void {
    this.errorCollector.expectError(match);
  }

  /** Allows an error to be logged. Use this for errors that only some tests in a file cause. */
  allowError(match: string | RegExp): void {
    this.errorCollector.allowError(match);
  }

  end(): void {
    resetDirector();
    this.errorCollector.end();
  }

  private createPlatform({ seed = 1, environment: overrides, http }: HeadlessGameOptions): Platform {
    const unreachable = async (request: { url: string } | string): Promise<never> => {
      throw new Error(`No network in tests: ${typeof request === 'string' ? request : request.url}`);
    };
    return {
      now: () => this.currentTimeMs,
      random: createSeededRandom(seed),
      store: createMemoryStore(this.storedEntries),
      http: http ?? unreachable,
      checkIfOnline: async () => this.currentTimeMs >= this.offlineUntilMs,
      openSocket: () => {
        throw new Error('No network in tests');
      },
      loadFile: async (bundle, file, type) => {
        if (this.currentTimeMs < this.offlineUntilMs) throw new Error('offline');
        return readBuiltAsset(bundle, file, type);
      },
      loadRemoteFile: unreachable,
      measureTextWidth: estimateTextWidth,
      renderText: ({ width, height }) => new Texture({ width, height }),
      freeTexture() {},
      audio: this.audio,
      openTextInput: () => () => {},
      copyText: async () => 'clipboard',
      setLanguage() {},
      vibrate() {},
      getMenuButtonArea: () => null,
      isInFront: () => true,
      reload() {},
      environment: { ...defaultEnvironment, ...overrides },
    };
  }
}
