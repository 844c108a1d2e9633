/*
 * Runs a game's script inside a worker that offers a platform's host object in place of the
 * browser's names. A `start` message builds the host, lays its operations over the platform's
 * entry in `tables`, installs the result and loads the game with `importScripts`. After that,
 * `tell` messages pass events to the host's `World`, and the remaining messages are questions,
 * answered under their id. `start` has to come first, because `host` is unset until then. Console
 * output and uncaught errors go back to the page as log messages.
 */
import { PACKAGES } from '../../minigame/packages';
import { tables } from '../tables';
import { type Handlers, install, type Operation, World } from '../World';
import { ageTheLanguage, leaveTheLanguage } from './language';
import type { Answer, HostOptions, Order } from './options';
import { loseScreen, pictureCalls } from './pictures';
import { audioContext, type Heard, recordingPlayer } from './sounds';

/** Taken before the browser's names go. */
const scope = globalThis as typeof globalThis & Record<string, unknown>;
/**
 * These constants shadow the globals in the whole module, so `fetch(address)` or `new Worker(...)`
 * further down still works once the properties of the global scope are gone.
 */
const { fetch, importScripts, OffscreenCanvas, postMessage, Worker } = scope as unknown as {
  fetch: typeof globalThis.fetch;
  importScripts(path: string): void;
  OffscreenCanvas: typeof globalThis.OffscreenCanvas;
  postMessage(answer: Answer): void;
  Worker: typeof globalThis.Worker;
};

const GAME = '/game/';
/** Hosts with Web Audio, by their own name for it; the others play recordings. */
const WEB_AUDIO: Record<string, string> = { wx: 'createWebAudioContext', tt: 'getAudioContext' };
const KNOWN_BY_NAME = ['wx', 'tt'];
/** Hosts that want the words of a call to their storage in one object. */
const BY_OBJECTS = ['qg', 'my'];
/** How long a package is on its way. */
const PACKAGE_MS = 200;

/**
 * Ties the host's function name to an event name of the world, so a handler given to `onShow` is
 * registered for the same `show` that the page sends in a `tell` order.
 */
const hears =
  (event: string): Operation =>
  (world, handler) =>
    world.hear(event, handler);
const forgets =
  (event: string): Operation =>
  (world, handler) =>
    world.forget(event, handler);

/**
 * A key that isn't stored reads as an empty string. `??` replaces only null and undefined, so a
 * stored 0 or false is returned as it is.
 */
const storedByWords: Record<string, Operation> = {
  getStorageSync: ({ store }, key) => store.get(key) ?? '',
  setStorageSync: ({ store }, key, value) => void store.set(key, value),
  removeStorageSync: ({ store }, key) => void store.delete(key),
  getStorageInfoSync: ({ store }) => ({ keys: [...store.keys()] }),
};
const storedByObjects: Record<string, Operation> = {
  getStorageSync: ({ store }, { key }) => ({ data: store.get(key) ?? null }),
  setStorageSync: ({ store }, { key, data }) => void store.set(key, data),
  deleteStorageSync: ({ store }, { key }) => void store.delete(key),
};

/** A mini-game's host: nothing but its object, the language and the files of the packages that have come. */
class ScriptHost {
  readonly world = new World();
  readonly heard: Heard[] = [];
  /** The packages that the game asked for, and those that are there. */
  readonly packages: string[] = [];
  private readonly arrived = new Set<string>();
  private readonly failing: string[];
  /**
   * Data from `writeFile` by its path. `recordingPlayer` is given this same map, so files written
   * later are visible there too.
   */
  private readonly written = new Map<string, ArrayBuffer>();

  constructor(
    private readonly canvas: OffscreenCanvas,
    private readonly size: [number, number, number],
    private readonly options: HostOptions,
  ) {
    // A copy, because `loadSubpackage` removes names as it uses them up. A name that is listed
    // twice fails twice.
    this.failing = [...(options.failOnce ?? [])];
  }

  /** What all hosts offer to the engine. */
  operations(name: string): Record<string, Operation> {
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
    const { heard, written, packages } = this;
    // The path is resolved when a picture asks for it, not now, since the result of `addressOf`
    // changes as packages arrive.
    const { createCanvas, createImage } = pictureCalls(
      this.canvas,
      (path) => this.addressOf(path),
      this.options,
    );
    const files = {
      readFile: (options: Handlers & { filePath: string; encoding?: string }) => void this.read(options),
      writeFile: ({ filePath, data, success }: Handlers & { filePath: string; data: ArrayBuffer }) => {
        written.set(filePath, data);
        // The data is stored at once, but `success` runs in a later task, after `writeFile` has
        // returned to the game.
        setTimeout(() => success?.({}));
      },
    };
    // Spreading `false` adds nothing, so with `noWorker` the object has no `createWorker` at all.
    // In the same way `name` decides which storage calls and which audio call exist, and the game
    // sees only that one kind.
    return {
      createCanvas,
      createImage,
      getSystemInfoSync: ({ version }) => ({ ...phone, SDKVersion: version }),
      // The button ends 7 short of the right edge: in a window 375 wide it starts at 281 and ends
      // at 368.
      getMenuButtonBoundingClientRect: () => ({ left: windowWidth - 94, top: 48, width: 87, height: 32 }),
      getLaunchOptionsSync: ({ launch }) => ({ query: null, ...launch }),
      getFileSystemManager: () => files,
      // Every request is noted, repeats too. Failure is decided at the call and uses up one entry
      // of `failing`: with `['a']`, the first request for `a` fails after 200 ms, and a second one
      // succeeds even if it is made before that failure is reported.
      loadSubpackage: (_world, { name: asked, success, fail }: Handlers & { name: string }) => {
        packages.push(asked);
        const at = this.failing.indexOf(asked);
        if (at >= 0) this.failing.splice(at, 1);
        setTimeout(() => {
          if (at >= 0) {
            fail?.({ errMsg: 'no network' });
            return;
          }
          // Marked before `success` runs, so that the handler can already read the package's
          // files.
          this.arrived.add(asked);
          success?.({});
        }, PACKAGE_MS);
        return {
          // Progress comes at 50, 100 and 150 ms, as 25 / 100 * 200 is 50. The time counts from
          // this call, so a handler added right after the request hears all three before the
          // result at 200 ms.
          onProgressUpdate: (hear: (event: { progress: number }) => void) => {
            for (const progress of [25, 50, 75])
              setTimeout(() => hear({ progress }), (progress / 100) * PACKAGE_MS);
          },
        };
      },
      request: (_world, { fail }: Handlers) => void setTimeout(() => fail?.({ errMsg: 'offline' })),
      ...(BY_OBJECTS.includes(name) ? storedByObjects : storedByWords),
      onTouchStart: hears('touchstart'),
      onTouchMove: hears('touchmove'),
      onTouchEnd: hears('touchend'),
      onTouchCancel: hears('touchcancel'),
      showKeyboard: (world, { defaultValue }) => world.tell('keyboard', defaultValue),
      hideKeyboard: () => {},
      onKeyboardInput: hears('input'),
      offKeyboardInput: forgets('input'),
      onKeyboardComplete: hears('complete'),
      offKeyboardComplete: forgets('complete'),
      onShow: hears('show'),
      onHide: hears('hide'),
      onMemoryWarning: hears('memory'),
      ...(name in WEB_AUDIO
        ? { [WEB_AUDIO[name]]: () => audioContext(heard) }
        : { createInnerAudioContext: () => recordingPlayer(heard, written) }),
      ...(!this.options.noWorker && { createWorker: (_world: World, path: string) => hostWorker(path) }),
    };
  }

  /**
   * Gives text if an encoding is named and an `ArrayBuffer` otherwise. A path into a package that
   * hasn't come fails without a fetch, with the same message as a file that doesn't exist.
   */
  private async read({
    filePath,
    encoding,
    success,
    fail,
  }: Handlers & { filePath: string; encoding?: string }) {
    const address = this.addressOf(filePath);
    const answer = address ? await fetch(address) : undefined;
    if (!answer?.ok) fail?.({ errMsg: `readFile:fail no such file ${filePath}` });
    else success?.({ data: encoding ? await answer.text() : await answer.arrayBuffer() });
  }

  /** Null while the file's package isn't there. */
  private addressOf(path: string): string | null {
    // The second part of the path names the package: for `a/b/c.png` it is `b`. The path is held
    // back only if `b` is a key of `PACKAGES` that hasn't arrived; otherwise the address is
    // `/game/a/b/c.png`.
    const [, folder] = path.split('/');
    return folder in PACKAGES && !this.arrived.has(folder) ? null : GAME + path;
  }
}

/**
 * Wraps a browser worker in the form of the host's: handlers get the message itself and not the
 * event around it.
 */
function hostWorker(path: string): object {
  const worker = new Worker(`/worker/${path}`);
  return {
    postMessage: (message: object) => worker.postMessage(message),
    onMessage: (handler: (message: unknown) => void) =>
      worker.addEventListener('message', ({ data }) => handler(data)),
  };
}

let host: ScriptHost;

function start({ platform, options, canvas, size }: Order & { kind: 'start' }): void {
  host = new ScriptHost(canvas, size, options);
  // The platform needs an entry with `objects`. One that has only a `shell` can't be started here.
  const { objects } = tables.find((each) => each.platform === platform)!;
  // Its canvas is no object of the host's: the game makes it.
  const [[name, own]] = Object.entries(objects!);
  if (options.oldLanguage) ageTheLanguage();
  leaveTheLanguage(scope, options.noGlobalName ? ['globalThis'] : []);
  // Every canvas of the host is one.
  if (options.halfPage) Object.assign(scope, { HTMLCanvasElement: OffscreenCanvas, document: { body: {} } });
  // The host's operations are spread last and win over the table's: `onShow` comes from
  // `operations`, while `login`, which only the table has, stays.
  install({ platform, objects: { [name]: { ...own, ...host.operations(name) } } }, host.world);
  const object = scope[name] as Record<string, unknown>;
  object.env = { USER_DATA_PATH: 'user' };
  if (KNOWN_BY_NAME.includes(name)) scope.GameGlobal = scope;
  // Comes last because `importScripts` runs the game before it returns, so the host's object must
  // be complete by now.
  importScripts(`${GAME}game.js`);
}

/** What the page may ask: the host's own knowledge first, then what the game's probe knows. */
function answer(name: string, args: unknown[]): unknown {
  // Hands over the sounds since the last question and empties the array in place. It must remain
  // the same array, because the audio calls hold a reference to it.
  if (name === 'heard') return host.heard.splice(0);
  if (name === 'packages') return host.packages;
  if (name === 'loseScreen') return loseScreen();
  // An unknown name makes this throw, and the page then receives the error as its answer.
  return (scope.probe as Record<string, (...all: unknown[]) => unknown>)[name](...args);
}

for (const level of ['log', 'warn', 'error'] as const) {
  console[level] = (...parts: unknown[]) => {
    const text = parts.map((part) => (part instanceof Error ? part.stack : String(part))).join(' ');
    postMessage({ kind: 'log', level, text });
  };
}
// This and the next listener use the replaced `console.error`, so failures outside a question
// reach the page as well.
addEventListener('error', ({ message }) => console.error(message));
addEventListener('unhandledrejection', ({ reason }) => console.error(reason));
addEventListener('message', async ({ data: order }: MessageEvent<Order>) => {
  if (order.kind === 'start') start(order);
  else if (order.kind === 'tell') host.world.tell(order.event, order.what);
  else {
    const { id } = order;
    try {
      // `await` takes plain values and promises alike. A rejection, or a value that `postMessage`
      // can't clone, ends in the `catch`, so the page gets an answer for this id in those cases
      // too. The id is needed because a slow answer can be overtaken by a later one.
      postMessage({ kind: 'answer', id, value: await answer(order.name, order.args) });
    } catch (error) {
      postMessage({ kind: 'answer', id, error: String(error) });
    }
  }
});
