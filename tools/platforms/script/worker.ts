/*
 * Runs the game in a worker against a simulated platform. The `start` message creates the
 * platform, strips the global scope, installs the platform's functions and then loads `game.js`.
 * After that, event messages go to the platform's state, and call messages go to
 * `handlePageRequest`, whose result is posted back under the same id. The functions handed to the
 * game share the platform's records of sounds, packages and written files, which the page can
 * partly query.
 */
import { ASSET_FOLDERS_BY_PACKAGE } from '../../miniApp/packages';
import {
  type PlatformFunction,
  type ResultHandlers,
  SimulatedPlatformState,
  simulatePlatform,
} from '../SimulatedPlatformState';
import { createSubscribeFunction, simulatedPlatforms } from '../simulatedPlatforms';
import type { MessageToPage, MessageToWorker, PhoneOptions } from './options';
import { createGraphicsFunctions, loseAndRestoreScreenContext } from './pictures';
import { removeBrowserGlobals, removeRecentJavaScriptFunctions } from './removeNames';
import { createSimulatedAudioContext, createSimulatedAudioPlayer, type PlayedSound } from './sounds';

/** The global scope. Some of its functions are saved below, because their names are removed before the game starts. */
const workerGlobalScope = globalThis as typeof globalThis & Record<string, unknown>;
const { fetch, importScripts, OffscreenCanvas, postMessage, Worker } = workerGlobalScope as unknown as {
  fetch: typeof globalThis.fetch;
  importScripts(path: string): void;
  OffscreenCanvas: typeof globalThis.OffscreenCanvas;
  postMessage(answer: MessageToPage): void;
  Worker: typeof globalThis.Worker;
};

const GAME_URL = '/game/';
/**
 * Names of the functions that create a Web Audio context, by the name of the platform's global object. All other
 * platforms can only play audio files.
 */
const AUDIO_CONTEXT_FUNCTION_NAMES: Record<string, string> = {
  wx: 'createWebAudioContext',
  tt: 'getAudioContext',
};
const PLATFORMS_WITH_GAMEGLOBAL_OBJECT = ['wx', 'tt'];
/** Platforms whose storage functions take one object instead of separate arguments. */
const PLATFORMS_WHERE_STORAGE_TAKES_OBJECT = ['qg', 'my'];
/** Milliseconds that the simulated download of a package takes. */
const PACKAGE_LOAD_MS = 200;

const createUnsubscribeFunction =
  (event: string): PlatformFunction =>
  (platformState, handler) =>
    platformState.removeListener(event, handler);

/**
 * A missing key reads as an empty string. `void` hides the results of the `Map` methods, so that
 * setting and removing return undefined.
 */
const storageFunctionsTakingKeyAndValue: Record<string, PlatformFunction> = {
  getStorageSync: ({ storage }, key) => storage.get(key) ?? '',
  setStorageSync: ({ storage }, key, value) => void storage.set(key, value),
  removeStorageSync: ({ storage }, key) => void storage.delete(key),
  getStorageInfoSync: ({ storage }) => ({ keys: [...storage.keys()] }),
};
/**
 * Here, a missing key reads as `{ data: null }`, and the function that removes a key has a
 * different name.
 */
const storageFunctionsTakingObject: Record<string, PlatformFunction> = {
  getStorageSync: ({ storage }, { key }) => ({ data: storage.get(key) ?? null }),
  setStorageSync: ({ storage }, { key, data }) => void storage.set(key, data),
  deleteStorageSync: ({ storage }, { key }) => void storage.delete(key),
};

/**
 * A simulated mini-app platform. It offers nothing but its global object, JavaScript, and the files of the packages
 * that are loaded.
 */
class SimulatedMiniAppPlatform {
  readonly state = new SimulatedPlatformState();
  readonly playedSounds: PlayedSound[] = [];
  /** Names of the packages that the game has requested, including those that aren't loaded yet. */
  readonly requestedPackageNames: string[] = [];
  /**
   * Until a package's name is in this set, `getFileUrl` treats the files in its folder as missing.
   */
  private readonly loadedPackageNames = new Set<string>();
  private readonly failingPackageNames: string[];
  /**
   * Filled by `writeFile` and read by the simulated audio player. `readFile` doesn't look here,
   * but fetches from the server.
   */
  private readonly writtenFiles = new Map<string, ArrayBuffer>();

  constructor(
    private readonly canvas: OffscreenCanvas,
    private readonly size: [number, number, number],
    private readonly options: PhoneOptions,
  ) {
    // This has to be a copy, because `loadSubpackage` takes names out of it.
    this.failingPackageNames = [...(options.packagesThatFailToLoadOnce ?? [])];
  }

  /**
   * Returns the functions that all platforms offer to the engine. `name` is the name of the platform's global object.
   */
  getPlatformFunctions(name: string): Record<string, PlatformFunction> {
    const [windowWidth, windowHeight, pixelRatio] = this.size;
    const phone = {
      platform: 'android',
      language: 'zh_CN',
      system: 'Android 12',
      model: 'phone',
      windowWidth,
      windowHeight,
      screenWidth: windowWidth,
      screenHeight: windowHeight,
      pixelRatio,
    };
    const { playedSounds, writtenFiles, requestedPackageNames } = this;
    const { createCanvas, createImage } = createGraphicsFunctions(
      this.canvas,
      (path) => this.getFileUrl(path),
      this.options,
    );
    const files = {
      readFile: (options: ResultHandlers & { filePath: string; encoding?: string }) =>
        void this.readFile(options),
      writeFile: ({ filePath, data, success }: ResultHandlers & { filePath: string; data: ArrayBuffer }) => {
        writtenFiles.set(filePath, data);
        // The callback runs from a timer, so the game gets the answer only after its own call has
        // returned.
        setTimeout(() => success?.({}));
      },
    };
    return {
      createCanvas,
      createImage,
      getSystemInfoSync: ({ version }) => ({ ...phone, SDKVersion: version }),
      // In a window 400 pixels wide, the button spans 306 to 393, which leaves 7 pixels at the
      // right edge.
      getMenuButtonBoundingClientRect: () => ({ left: windowWidth - 94, top: 48, width: 87, height: 32 }),
      getLaunchOptionsSync: ({ launch }) => ({ query: null, ...launch }),
      getFileSystemManager: () => files,
      loadSubpackage: (_world, { name: packageName, success, fail }: ResultHandlers & { name: string }) => {
        requestedPackageNames.push(packageName);
        // Whether the request fails is decided now, and taking out the name lets the next request
        // succeed. If `packFirst` is listed once, its first request finds the name and fails after
        // 200 ms. The second request gets -1 and loads the package.
        const failureIndex = this.failingPackageNames.indexOf(packageName);
        if (failureIndex >= 0) this.failingPackageNames.splice(failureIndex, 1);
        setTimeout(() => {
          if (failureIndex >= 0) {
            fail?.({ errMsg: 'no network' });
            return;
          }
          this.loadedPackageNames.add(packageName);
          success?.({});
        }, PACKAGE_LOAD_MS);
        return {
          onProgressUpdate: (onProgress: (event: { progress: number }) => void) => {
            // The handler hears of 25, 50 and 75 percent after 50, 100 and 150 ms. If it is
            // registered right after the request, this is before the result at 200 ms. Packages
            // that fail report progress too.
            for (const progress of [25, 50, 75])
              setTimeout(() => onProgress({ progress }), (progress / 100) * PACKAGE_LOAD_MS);
          },
        };
      },
      // The phone is always offline for the game's own requests. Only files and packages can be
      // loaded.
      request: (_world, { fail }: ResultHandlers) => void setTimeout(() => fail?.({ errMsg: 'offline' })),
      ...(PLATFORMS_WHERE_STORAGE_TAKES_OBJECT.includes(name)
        ? storageFunctionsTakingObject
        : storageFunctionsTakingKeyAndValue),
      onTouchStart: createSubscribeFunction('touchstart'),
      onTouchMove: createSubscribeFunction('touchmove'),
      onTouchEnd: createSubscribeFunction('touchend'),
      onTouchCancel: createSubscribeFunction('touchcancel'),
      showKeyboard: (platformState, { defaultValue }) => platformState.emit('keyboard', defaultValue),
      hideKeyboard: () => {},
      onKeyboardInput: createSubscribeFunction('input'),
      offKeyboardInput: createUnsubscribeFunction('input'),
      onKeyboardComplete: createSubscribeFunction('complete'),
      offKeyboardComplete: createUnsubscribeFunction('complete'),
      onShow: createSubscribeFunction('show'),
      onHide: createSubscribeFunction('hide'),
      onMemoryWarning: createSubscribeFunction('memory'),
      ...(name in AUDIO_CONTEXT_FUNCTION_NAMES
        ? { [AUDIO_CONTEXT_FUNCTION_NAMES[name]]: () => createSimulatedAudioContext(playedSounds) }
        : { createInnerAudioContext: () => createSimulatedAudioPlayer(playedSounds, writtenFiles) }),
      ...(!this.options.lacksWorkers && {
        // Without workers, the function is missing altogether instead of failing when called, so
        // the game can check whether it exists.
        createWorker: (_world: SimulatedPlatformState, path: string) => createPlatformWorker(path),
      }),
    };
  }

  /**
   * Reads a file from the server, as text if any encoding is given and as an `ArrayBuffer`
   * otherwise. A file whose package isn't loaded yet fails with the same message as a file that
   * doesn't exist.
   */
  private async readFile({
    filePath,
    encoding,
    success,
    fail,
  }: ResultHandlers & { filePath: string; encoding?: string }) {
    const address = this.getFileUrl(filePath);
    const response = address ? await fetch(address) : undefined;
    if (!response?.ok) fail?.({ errMsg: `readFile:fail no such file ${filePath}` });
    else success?.({ data: encoding ? await response.text() : await response.arrayBuffer() });
  }

  /** Returns the URL of a file in the game's folder, or null if its package isn't loaded yet. */
  private getFileUrl(path: string): string | null {
    // The second part of the path decides: `resources/packLobby/a.png` yields `packLobby`. If that
    // is a key of `ASSET_FOLDERS_BY_PACKAGE`, the package must have been loaded. All other files
    // are available from the start.
    const [, folder] = path.split('/');
    return folder in ASSET_FOLDERS_BY_PACKAGE && !this.loadedPackageNames.has(folder)
      ? null
      : GAME_URL + path;
  }
}

/**
 * Starts one of the game's scripts as a real worker. The server puts a prelude before scripts
 * under `/worker/`, which gives them a `worker` object. The game's side also sees bare messages
 * instead of browser events.
 */
function createPlatformWorker(path: string): object {
  const worker = new Worker(`/worker/${path}`);
  return {
    postMessage: (message: object) => worker.postMessage(message),
    onMessage: (handler: (message: unknown) => void) =>
      worker.addEventListener('message', ({ data }) => handler(data)),
  };
}

/**
 * Set by `start`, so that message has to arrive before any event or call.
 */
let miniAppPlatform: SimulatedMiniAppPlatform;

function start({ platform, options, canvas, size }: MessageToWorker & { kind: 'start' }): void {
  miniAppPlatform = new SimulatedMiniAppPlatform(canvas, size, options);
  const { globalObjects } = simulatedPlatforms.find((each) => each.platform === platform)!;
  // Install only the platform's main object. The simulated canvas in `globalObjects` isn't needed, because the game
  // creates a real canvas here.
  const [[name, ownFunctions]] = Object.entries(globalObjects!);
  // The prototypes are shared with the simulation itself, so from here on its own code can't use
  // the removed functions either.
  if (options.lacksRecentJavaScriptFunctions) removeRecentJavaScriptFunctions();
  // This deletes every global name that isn't on the list of allowed ones. The fake document, the
  // platform's object and `GameGlobal` must therefore be defined afterwards, and browser functions
  // are usable only through the constants saved above.
  removeBrowserGlobals(workerGlobalScope, options.lacksGlobalThis ? ['globalThis'] : []);
  // Define global names that make the platform's canvases look like HTML elements.
  if (options.hasFakeDocument)
    Object.assign(workerGlobalScope, { HTMLCanvasElement: OffscreenCanvas, document: { body: {} } });
  // The shared functions are spread last, so they replace functions of the same name in
  // `ownFunctions`.
  simulatePlatform(
    {
      platform,
      globalObjects: { [name]: { ...ownFunctions, ...miniAppPlatform.getPlatformFunctions(name) } },
    },
    miniAppPlatform.state,
  );
  const object = workerGlobalScope[name] as Record<string, unknown>;
  object.env = { USER_DATA_PATH: 'user' };
  if (PLATFORMS_WITH_GAMEGLOBAL_OBJECT.includes(name)) workerGlobalScope.GameGlobal = workerGlobalScope;
  // `importScripts` runs the whole script before it returns, so everything the game expects at
  // startup has to be in place by now. An error thrown here rejects the message listener's
  // promise, and the `unhandledrejection` listener below logs it.
  importScripts(`${GAME_URL}game.js`);
}

/**
 * Handles a request from the page. A few requests are about the platform, and all others call a function in `probe.ts`.
 */
function handlePageRequest(name: string, args: unknown[]): unknown {
  // `splice(0)` returns the sounds since the last request and empties the array in place. It must
  // stay the same array, because the audio objects created earlier keep adding to it.
  if (name === 'takePlayedSounds') return miniAppPlatform.playedSounds.splice(0);
  if (name === 'getRequestedPackages') return miniAppPlatform.requestedPackageNames;
  if (name === 'loseAndRestoreScreenContext') return loseAndRestoreScreenContext();
  // `probe` exists only once `game.js` has defined it. An unknown name throws, which the caller
  // turns into an error response.
  return (workerGlobalScope.probe as Record<string, (...all: unknown[]) => unknown>)[name](...args);
}

for (const level of ['log', 'warn', 'error'] as const) {
  // Sends the game's log to the page, where the test listens for errors. Everything becomes text
  // first, because some values, such as functions, can't be posted.
  console[level] = (...parts: unknown[]) => {
    const text = parts.map((part) => (part instanceof Error ? part.stack : String(part))).join(' ');
    postMessage({ kind: 'log', level, text });
  };
}
addEventListener('error', ({ message }) => console.error(message));
// A rejected promise in a worker doesn't trigger the `error` event of the page's `Worker` object,
// so without this line the page wouldn't learn of it.
addEventListener('unhandledrejection', ({ reason }) => console.error(reason));
addEventListener('message', async ({ data: request }: MessageEvent<MessageToWorker>) => {
  if (request.kind === 'start') start(request);
  else if (request.kind === 'event') miniAppPlatform.state.emit(request.event, request.data);
  else {
    const { id } = request;
    try {
      // Posting is inside the `try` as well, so a result that can't be cloned also produces an
      // error response, and the page's promise doesn't stay pending.
      postMessage({ kind: 'response', id, value: await handlePageRequest(request.name, request.args) });
    } catch (error) {
      postMessage({ kind: 'response', id, error: String(error) });
    }
  }
});
