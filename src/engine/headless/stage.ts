import { type Asset, Texture } from '../assets';
import { assets, resetAssets } from '../assets/assets';
import type { Manifest } from '../assets/manifest';
import { Camera } from '../core/camera';
import { director, isWaiting, resetDirector } from '../core/director';
import { firstPlace } from '../core/drawOrder';
import { type Host, installHost } from '../core/host';
import { log } from '../core/log';
import { Node } from '../core/node';
import { storage } from '../core/storage';
import { touches } from '../core/touches';
import type { Point, Vec2 } from '../core/vec2';
import { readBuilt } from './builtFiles';
import { ErrorWatch } from './ErrorWatch';
import { LoadHolds } from './LoadHolds';
import { measureText } from './measureText';
import { SilentAudio } from './SilentAudio';
import { seededRandom } from './seededRandom';

export interface StageOptions {
  /** Size of the canvas. */
  width?: number;
  height?: number;
  /** Device time in ms at the start. */
  now?: number;
  seed?: number;
  /** Assets by path, or those of the built game. */
  resources?: 'built' | Record<string, Asset>;
  flags?: Partial<Host['flags']>;
  http?: Host['http'];
}

const FRAME = 1 / 60;
/** Ten minutes of play: who is busy longer never rests. */
const MOST_FRAMES = 36_000;
const NOON = new Date(2026, 0, 15, 12).getTime();

const flags: Host['flags'] = {
  browser: false,
  native: false,
  android: false,
  ios: false,
  macos: false,
  online: true,
  userAgent: 'headless',
  language: 'zh',
  locale: 'zh-cn',
  query: {},
};

// Taken now: a test may put a clock of its own in its place.
const { setImmediate } = globalThis;
const settled = () => new Promise<void>((resolve) => setImmediate(resolve));

/** The engine in a test: no canvas, sound or network, and frames stepped by hand. */
export class Stage {
  /** Device time in ms; frames move it on. */
  now: number;
  readonly store = new Map<string, string>();
  readonly audio = new SilentAudio();
  readonly loads: LoadHolds;
  /** Tests may replace single functions of it. */
  readonly host: Host;
  /** Until then there is no network. */
  private onlineFrom = 0;
  private readonly errors = new ErrorWatch();
  /** Where each finger last was. */
  private readonly fingers = new Map<number, Point>();

  static create(options: StageOptions = {}): Stage {
    return new Stage(options);
  }

  private constructor(options: StageOptions) {
    log.silent = true;
    this.now = options.now ?? NOON;
    this.host = this.makeHost(options);
    installHost(this.host);
    resetDirector();
    resetAssets();
    storage.owner = '';
    this.loads = new LoadHolds();
    const { resources = {} } = options;
    if (resources === 'built') {
      assets.resources.list(readBuilt('resources', 'manifest.json', 'json') as Manifest);
    } else {
      for (const [path, asset] of Object.entries(resources)) assets.resources.offer(path, asset);
    }
    director.resize(options.width ?? director.designSize.width, options.height ?? director.designSize.height);
  }

  // ── Time

  /** One frame, with whatever promises settle before and after it. */
  async frame(dt = FRAME): Promise<void> {
    await settled();
    this.now += dt * 1000;
    director.step(dt);
    this.audio.step(dt);
    await settled();
  }

  async frames(count: number, dt = FRAME): Promise<void> {
    for (let i = 0; i < count; i++) await this.frame(dt);
  }

  async seconds(seconds: number): Promise<void> {
    await this.frames(Math.round(seconds / FRAME));
  }

  /** Until no load, next-turn call or due timer is left. */
  async idle(): Promise<void> {
    await this.frame();
    for (let i = 0; isWaiting() || !assets.isLoaderIdle(); i++) {
      if (i === MOST_FRAMES) throw new Error(`The stage is still busy after ${MOST_FRAMES} frames`);
      await this.frame();
    }
  }

  /** Every file is refused for so long. */
  goOffline(seconds: number): void {
    this.onlineFrom = this.now + seconds * 1000;
  }

  /** The device denies the game this with its entries, or with some of them, until the answer is called. */
  deny(what: 'get' | 'set' | 'remove', isDenied = (_key: string) => true): () => void {
    const { store } = this.host;
    const allowed = store[what] as (key: string, value?: string) => unknown;
    const denying: typeof allowed = (key, value) => {
      if (isDenied(key)) throw new Error('denied');
      return allowed(key, value);
    };
    Object.assign(store, { [what]: denying });
    return () => void Object.assign(store, { [what]: allowed });
  }

  // ── Touches, in design pixels from the lower left

  touchStart(x: number, y: number, id = 0): void {
    touches.start(id, x, y);
    this.fingers.set(id, { x, y });
  }

  touchMove(x: number, y: number, id = 0): void {
    touches.move(id, x, y);
    this.fingers.set(id, { x, y });
  }

  /** Where the finger last was, unless told otherwise. */
  touchEnd(x?: number, y?: number, id = 0): void {
    const last = this.fingers.get(id) ?? { x: 0, y: 0 };
    touches.end(id, x ?? last.x, y ?? last.y);
  }

  /** Presses and lifts a finger on a point, or on the middle of a node as it is shown. */
  async tap(target: Node | Point): Promise<void> {
    const { x, y } = target instanceof Node ? middleOf(target) : target;
    this.touchStart(x, y);
    await this.frame();
    this.touchEnd(x, y);
    await this.frame();
  }

  // ── What came of it

  /** The nodes that a camera shows, or all cameras, in drawing order. */
  drawn(camera?: string): Node[] {
    const nodes: Node[] = [];
    for (const one of Camera.all) {
      if (camera !== undefined && one.node.name !== camera) continue;
      for (let place = firstPlace(director.scene); place; place = place.next) {
        if (one.shows(place.group) && place.node?.renderer) nodes.push(place.node);
      }
    }
    return nodes.filter((node) => node.worldAlpha > 0);
  }

  /** An error that has to be logged before the end; all others fail the test there. */
  expectError(match: string | RegExp): void {
    this.errors.expect(match);
  }

  end(): void {
    resetDirector();
    this.errors.end();
  }

  private makeHost({ seed = 1, flags: given, http }: StageOptions): Host {
    const { store, audio } = this;
    const unreachable = async (request: { url: string } | string): Promise<never> => {
      throw new Error(`No network in tests: ${typeof request === 'string' ? request : request.url}`);
    };
    return {
      now: () => this.now,
      random: seededRandom(seed),
      store: {
        get: (key) => store.get(key) ?? null,
        set: (key, value) => void store.set(key, value),
        remove: (key) => void store.delete(key),
        keys: () => [...store.keys()],
      },
      http: http ?? unreachable,
      isOnline: async () => this.now >= this.onlineFrom,
      openSocket: () => {
        throw new Error('No network in tests');
      },
      file: async (bundle, file, kind) => {
        if (this.now < this.onlineFrom) throw new Error('offline');
        return readBuilt(bundle, file, kind);
      },
      remote: unreachable,
      measureText,
      drawText: ({ width, height }) => new Texture({ width, height }),
      freeTexture() {},
      audio,
      editText: () => () => {},
      copyText: async () => 'clipboard',
      setLanguage() {},
      vibrate() {},
      menuButton: () => null,
      isInFront: () => true,
      reload() {},
      openUrl() {},
      flags: { ...flags, ...given },
    };
  }
}

function middleOf(node: Node): Vec2 {
  const world = node.worldBox().center;
  return Camera.findCamera(node)?.toScreen(world) ?? world;
}
