import type { Prefab } from '../assets/dataAssets';
import { system } from './events';
import { frameHooks } from './frameHooks';
import { groups, startMatrix } from './groups';
import { host } from './host';
import { instantiate } from './instantiate';
import { guard } from './log';
import { Node } from './node';
import { picture } from './picture';
import { pausedTags, running } from './runningTweens';
import { resetScene, scene } from './scene';
import { clock, hookLists, Scheduler } from './scheduler';
import { screenSize } from './screenSize';
import type { Size } from './size';
import { timers } from './timers';
import { touches } from './touches';
import type { Vec2 } from './vec2';

export interface PerFrame {
  update(dt: number): void;
}

/** What buttons need of the game's manager. */
interface GameManager {
  audio?: { playAudio(id: number): unknown };
}

interface Turn {
  callback: (() => void) | null;
}

/** These nodes stand in the middle of the screen, whatever its size. */
const CENTERED = ['Canvas', '_UIRoot'];

/** Replaced, never changed: its members may leave while a frame runs. */
let perFrame: readonly PerFrame[] = [];
const persistent = new WeakSet<Node>();
let turns: Turn[] = [];
let isPaused = false;

const settings = {
  /** Readable and settable; the host holds the frames to it. */
  frameRate: 60,
  /** Only game code looks at it. */
  timeScale: 1,
  /** Written by the launcher; the screen is fitted by one rule whatever they say. */
  fitWidth: false,
  fitHeight: false,
  /** Off: texts use the system's fonts. */
  hasFont: false,
  /** Rigid bodies move only while it is on; off, each keeps its velocity. */
  hasPhysics: false,
  /** Their outlines over the game. */
  showsPhysics: false,
  languageCode: '',
  /** The launcher puts it here; buttons read it at each click. */
  gameManager: null as GameManager | null,
};

/** Runs the frames and knows the scene and the screen's size. */
export const director = {
  ...settings,

  get frame(): number {
    return clock.frame;
  },

  get scene(): Node {
    return scene.root;
  },

  get designSize(): Size {
    return screenSize.design;
  },

  /** The visible area in design pixels. */
  get windowSize(): Size {
    return screenSize.window;
  },

  get canvasSize(): Size {
    return screenSize.canvas;
  },

  /** Middle of the visible area. */
  get center(): Readonly<Vec2> {
    return screenSize.center;
  },

  get multiTouch(): boolean {
    return touches.multiTouch;
  },

  set multiTouch(on: boolean) {
    touches.multiTouch = on;
  },

  /** An unchanged number means that the picture still stands. */
  get drawVersion(): number {
    return picture.version;
  },

  touchDrawing(): void {
    picture.version++;
  },

  /** One frame; the screen draws after it. */
  step(dt: number): void {
    if (isPaused) return;
    clock.frame++;
    const due = turns;
    turns = [];
    runHooks(frameHooks.arrange, dt);
    runHooks(frameHooks.loads, dt);
    for (const turn of due) if (turn.callback) guard('next turn', turn.callback);
    touches.step(dt);

    clock.pass++;
    hookLists.start.run(dt);
    hookLists.update.run(dt);
    timers.step(dt);
    running.step(dt);
    runHooks(frameHooks.animate, dt);
    runHooks(frameHooks.physics, dt);
    for (const item of perFrame) guard('per-frame object', () => item.update(dt));
    hookLists.lateUpdate.run(dt);
    Node.removeDestroyed();
    runHooks(frameHooks.arrange, dt);
  },

  /** After the current processing, before the next frame's updates; the answer cancels it. */
  nextTurn(callback: () => void): () => void {
    const turn: Turn = { callback };
    turns.push(turn);
    return () => {
      turn.callback = null;
    };
  },

  /** Registered once, it stays registered. */
  addPerFrame(item: PerFrame): void {
    if (!perFrame.includes(item)) perFrame = [...perFrame, item];
  },

  removePerFrame(item: PerFrame): void {
    perFrame = perFrame.filter((other) => other !== item);
  },

  resize(canvasWidth: number, canvasHeight: number): void {
    screenSize.fit(canvasWidth, canvasHeight);
    for (const child of scene.root.children) center(child);
    picture.version++;
    system.emit('resize');
  },

  /** Replaces everything but the persistent nodes; the given root stands directly below the scene. */
  runScene(root: Prefab | Node): void {
    for (const child of [...scene.root.children]) if (!persistent.has(child)) child.destroy();
    const node = root instanceof Node ? root : instantiate(root);
    center(node);
    scene.root.addChild(node);
  },

  /** The node, and whatever it stands in, survives a change of scene. */
  addPersistRootNode(node: Node): void {
    let top = node;
    while (top.parent && top.parent !== scene.root) top = top.parent;
    persistent.add(top);
    if (!top.parent) scene.root.addChild(top);
  },

  /** No frame runs until `resume`. */
  pause(): void {
    isPaused = true;
  },

  resume(): void {
    isPaused = false;
  },

  /** A page can't close itself, so the game ends by starting anew. */
  end(): void {
    host.reload();
  },
};

/** Whether a next-turn call or a timer with an end is left. */
export function isWaiting(): boolean {
  return turns.length > 0 || timers.some((timer) => !timer.isHeld && timer.runs !== Scheduler.FOREVER);
}

/** Back to an empty scene at the start of everything. What scripts registered while they loaded stays. */
export function resetDirector(): void {
  for (const child of scene.root.children) child.destroy();
  Node.removeDestroyed();
  resetScene();
  timers.clear();
  running.forEach((tween) => void tween.stop());
  pausedTags.clear();
  touches.reset();
  groups.matrix = startMatrix();
  turns = [];
  isPaused = false;
  Object.assign(director, settings);
}

function runHooks(hooks: readonly ((dt: number) => void)[], dt: number): void {
  for (const hook of hooks) guard('frame', () => hook(dt));
}

function center(node: Node): void {
  if (!CENTERED.includes(node.name)) return;
  node.position = screenSize.center;
  node.setContentSize(screenSize.window);
}
