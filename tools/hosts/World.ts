/** How a host behaves throughout a case. */
export type Mood = 'willing' | 'silent' | 'refusing' | 'throwing' | 'late';

/** What becomes of the videos. A late one is on the screen only when `showVideo` says so, and watched to its end. */
export type VideoCourse = 'watched' | 'closed' | 'unloaded' | 'unshown' | 'unanswered' | 'late';

export interface Handlers {
  success?(answer: unknown): void;
  fail?(error: object): void;
  complete?(): void;
}

// biome-ignore lint/suspicious/noExplicitAny: each operation knows its own arguments.
export type Operation = (world: World, ...args: any[]) => unknown;

/** A stand-in for a host: what it offers, and how each of its operations answers. */
export interface HostTable {
  /** The build for it, by its name in `EPlatform`. */
  platform: string;
  /** Its global objects. What isn't listed here doesn't exist there: whoever looks for it fails the case. */
  objects?: Record<string, Record<string, Operation>>;
  /** Static methods of an app shell. */
  shell?: Record<string, Operation>;
  /** The store delivers a product, whenever it likes. */
  deliver?: (product: string) => void;
}

/** What surrounds the game in one case. The operations of a stand-in look here, and leave here what they were told. */
export class World {
  mood: Mood = 'willing';
  video: VideoCourse = 'watched';
  /** How the player starts the game. */
  launch: { scene?: string; query?: Record<string, string> | null } = {};
  /** What the host knows of the game's places, and its own version. */
  isInSidebar = true;
  isOnDesktop = false;
  version = '9.0.0';
  /** The host's own storage outlasts a start of the game. */
  store = new Map<string, string | number>();
  /** The network behind the host; a page in the air has none. */
  office: (request: { url: string; method: string; data: object }) => Promise<unknown> = () =>
    Promise.reject(new Error('offline'));

  /** Brings the late video to the screen. */
  showVideo: (() => void) | undefined;
  /** Tells that the video on the screen has gone. */
  endVideo: (() => void) | undefined;
  /** Videos that were watched to their end. */
  watched = 0;
  readonly shakes: ('short' | 'long')[] = [];
  readonly shares: object[] = [];
  /** What the game looked for in vain, since no such host has it. */
  readonly unknown: string[] = [];
  private readonly handlers = new Map<string, Set<(event?: unknown) => void>>();
  private held: (() => void)[] = [];

  /** Answers an operation that takes its time. */
  answer(handlers: Handlers | undefined, value: unknown = {}): void {
    this.settle(
      () => handlers?.success?.(value),
      () => handlers?.fail?.({ errCode: 1, errMsg: 'refused', code: 1, msg: 'refused' }),
      () => handlers?.complete?.(),
    );
  }

  promise<T>(value: T): Promise<T> {
    return new Promise((resolve, reject) =>
      this.settle(
        () => resolve(value),
        () => reject({ errCode: 1, errMsg: 'refused' }),
      ),
    );
  }

  hear(event: string, handler: (event?: unknown) => void): void {
    this.handlers.set(event, (this.handlers.get(event) ?? new Set()).add(handler));
  }

  forget(event: string, handler: (event?: unknown) => void): void {
    this.handlers.get(event)?.delete(handler);
  }

  tell(event: string, what?: unknown): void {
    for (const handler of [...(this.handlers.get(event) ?? [])]) handler(what);
  }

  /** Whatever was held back is answered now. */
  release(): void {
    this.mood = 'willing';
    for (const answer of this.held.splice(0)) answer();
  }

  private settle(willing: () => void, refusing: () => void, complete?: () => void): void {
    const run = () => {
      if (this.mood === 'refusing') refusing();
      else willing();
      complete?.();
    };
    if (this.mood === 'late') this.held.push(run);
    else if (this.mood !== 'silent') queueMicrotask(run);
  }
}

const page = globalThis as unknown as Record<string, unknown>;

/** An object of a host: whoever looks there for what no such host has fails the case. */
export const watch = (world: World, name: string, object: object, known = object): object =>
  new Proxy(object, {
    get(target, key) {
      if (typeof key === 'string' && !(key in known)) world.unknown.push(`${name}.${key}`);
      return Reflect.get(target, key);
    },
  });

/** Puts the host around the game, but for the operations left out; the answer takes it away again. */
export function install(
  { objects = {}, shell }: HostTable,
  world: World,
  missing: string[] = [],
): () => void {
  const run =
    (operation: Operation) =>
    (...args: unknown[]) => {
      if (world.mood === 'throwing') throw new Error('broken host');
      return operation(world, ...args);
    };
  const names = Object.keys(objects);
  for (const [name, operations] of Object.entries(objects)) {
    const there = Object.entries(operations).filter(([key]) => !missing.includes(`${name}.${key}`));
    const object = Object.fromEntries(there.map(([key, operation]) => [key, run(operation)]));
    page[name] = watch(world, name, object, operations);
  }
  if (shell) {
    names.push('callNative');
    page.callNative = (_class: string, method: string, _signature: string, args: unknown[]) => {
      if (!(method in shell)) world.unknown.push(method);
      return missing.includes(method) ? undefined : run(shell[method] ?? (() => undefined))(...args);
    };
  }
  return () => {
    for (const name of names) delete page[name];
  };
}
