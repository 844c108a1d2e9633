/**
 * How the simulated platform responds to the game. A `silent` platform never responds, and a `late` one only responds
 * when the test calls `release`.
 */
export type PlatformBehavior = 'willing' | 'silent' | 'refusing' | 'throwing' | 'late';

/**
 * What happens when the game requests a rewarded ad. The player may watch it to the end or close it early. It may also
 * fail to load, fail to appear, or never respond. A `late` ad only appears when the test calls `showPendingAd`, and is
 * then watched to the end.
 */
export type AdOutcome = 'watched' | 'closed' | 'unloaded' | 'unshown' | 'unanswered' | 'late';

export interface ResultHandlers {
  success?(respond: unknown): void;
  fail?(error: object): void;
  complete?(): void;
}

// biome-ignore lint/suspicious/noExplicitAny: each operation has its own arguments.
export type PlatformFunction = (world: SimulatedPlatformState, ...args: any[]) => unknown;

/**
 * A simulated platform, such as WeChat or an app shell. It defines which functions the game can call, and how each of
 * them responds.
 */
export interface SimulatedPlatform {
  /** Name of the platform in `EPlatform`. */
  platform: string;
  /**
   * The platform's global objects with their functions. A test fails if the game looks up a function that isn't listed
   * here.
   */
  globalObjects?: Record<string, Record<string, PlatformFunction>>;
  /** Static methods that an app shell offers to the game. */
  shellMethods?: Record<string, PlatformFunction>;
  /** Delivers a purchased product, which the store may do at any time. */
  deliverProduct?: (product: string) => void;
}

/**
 * State of the simulated platform in one test case. It determines how the platform's functions respond, and records how
 * they were called.
 */
export class SimulatedPlatformState {
  responseBehavior: PlatformBehavior = 'willing';
  adOutcome: AdOutcome = 'watched';
  /** How the player opened the game, for example through a shared link. */
  launch: { scene?: string; query?: Record<string, string> | null } = {};
  /** Whether the platform lists the game in its sidebar. */
  isGameInSidebar = true;
  /** Whether the game has an icon on the phone's home screen. */
  hasHomeScreenIcon = false;
  /** Version of the platform. */
  version = '9.0.0';
  /** Data that the game has stored through the platform. It survives a restart of the game. */
  storage = new Map<string, string | number>();
  /**
   * Responds to requests that the game sends to the backend server through the platform. By default, the phone is
   * offline.
   */
  backend: (request: { url: string; method: string; data: object }) => Promise<unknown> = () =>
    Promise.reject(new Error('offline'));

  /** Shows the waiting ad, if `adOutcome` is `late`. Undefined if no ad is waiting. */
  showPendingAd: (() => void) | undefined;
  /** Closes the ad that is on the screen. Undefined if there is none. */
  closeAd: (() => void) | undefined;
  /** Number of ads that were watched to the end. Only counted on platforms that don't report the end of every ad. */
  watchedAdCount = 0;
  readonly vibrations: ('short' | 'long')[] = [];
  readonly messagesSharedByPlayer: object[] = [];
  /** Names of functions that the game looked up in the platform's objects, but that the real platform doesn't have. */
  readonly unknownFunctionNames: string[] = [];
  private readonly handlers = new Map<string, Set<(event?: unknown) => void>>();
  private pendingResponses: (() => void)[] = [];

  /**
   * Calls the handlers that the game has passed to a platform function. This happens asynchronously, and
   * `responseBehavior` decides which of them are called.
   */
  callHandlers(handlers: ResultHandlers | undefined, value: unknown = {}): void {
    this.respond(
      () => handlers?.success?.(value),
      () => handlers?.fail?.({ errCode: 1, errMsg: 'refused', code: 1, msg: 'refused' }),
      () => handlers?.complete?.(),
    );
  }

  createPromise<T>(value: T): Promise<T> {
    return new Promise((resolve, reject) =>
      this.respond(
        () => resolve(value),
        () => reject({ errCode: 1, errMsg: 'refused' }),
      ),
    );
  }

  addListener(event: string, handler: (event?: unknown) => void): void {
    this.handlers.set(event, (this.handlers.get(event) ?? new Set()).add(handler));
  }

  removeListener(event: string, handler: (event?: unknown) => void): void {
    this.handlers.get(event)?.delete(handler);
  }

  emit(event: string, data?: unknown): void {
    for (const handler of [...(this.handlers.get(event) ?? [])]) handler(data);
  }

  /** Responds to all calls that were held back while the platform was `late`. */
  release(): void {
    this.responseBehavior = 'willing';
    for (const respond of this.pendingResponses.splice(0)) respond();
  }

  private respond(onSuccess: () => void, onFailure: () => void, onComplete?: () => void): void {
    const callFunction = () => {
      if (this.responseBehavior === 'refusing') onFailure();
      else onSuccess();
      onComplete?.();
    };
    if (this.responseBehavior === 'late') this.pendingResponses.push(callFunction);
    else if (this.responseBehavior !== 'silent') queueMicrotask(callFunction);
  }
}

const globalScope = globalThis as unknown as Record<string, unknown>;

/**
 * Wraps an object of the platform. If the game looks up a function that the real platform doesn't have, its name is
 * recorded, and the test fails.
 */
export const createRecordingProxy = (
  platformState: SimulatedPlatformState,
  name: string,
  object: object,
  knownNames = object,
): object =>
  new Proxy(object, {
    get(target, key) {
      if (typeof key === 'string' && !(key in knownNames))
        platformState.unknownFunctionNames.push(`${name}.${key}`);
      return Reflect.get(target, key);
    },
  });

/**
 * Creates the global objects of the platform, without the `missingFunctions`. Returns a function that removes the
 * objects again.
 */
export function simulatePlatform(
  { globalObjects = {}, shellMethods }: SimulatedPlatform,
  platformState: SimulatedPlatformState,
  missingFunctions: string[] = [],
): () => void {
  const callFunction =
    (hostFunction: PlatformFunction) =>
    (...args: unknown[]) => {
      if (platformState.responseBehavior === 'throwing') throw new Error('broken platform');
      return hostFunction(platformState, ...args);
    };
  const names = Object.keys(globalObjects);
  for (const [name, functions] of Object.entries(globalObjects)) {
    const availableFunctions = Object.entries(functions).filter(
      ([key]) => !missingFunctions.includes(`${name}.${key}`),
    );
    const object = Object.fromEntries(
      availableFunctions.map(([key, hostFunction]) => [key, callFunction(hostFunction)]),
    );
    globalScope[name] = createRecordingProxy(platformState, name, object, functions);
  }
  if (shellMethods) {
    names.push('callNative');
    globalScope.callNative = (_class: string, method: string, _signature: string, args: unknown[]) => {
      if (!(method in shellMethods)) platformState.unknownFunctionNames.push(method);
      return missingFunctions.includes(method)
        ? undefined
        : callFunction(shellMethods[method] ?? (() => undefined))(...args);
    };
  }
  return () => {
    for (const name of names) delete globalScope[name];
  };
}
