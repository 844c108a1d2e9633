import type { Prefab } from '../assets/dataAssets';
import { system } from './events';
import { frameHooks } from './frameHooks';
import { createDefaultCollisionMatrix, groups } from './groups';
import { host } from './host';
import { instantiate } from './instantiate';
import { runSafely } from './log';
import { Node } from './node';
import { pausedTags, runningTweens } from './runningTweens';
import { resetScene, scene } from './scene';
import { frameCounter, hookLists, Scheduler } from './scheduler';
import { screenContent } from './screenContent';
import { screenSize } from './screenSize';
import type { Size } from './size';
import { timers } from './timers';
import { touches } from './touches';
import type { Vec2 } from './vec2';

export interface Updatable {
  update(dt: number): void;
}

/** The part of the game's manager that buttons use. */
interface GameManager {
  audio?: { playAudio(id: number): unknown };
}

interface PendingCall {
  callback: (() => void) | null;
}

/** Scene roots with these names are centred on the screen and get its size. */
const CENTERED_ROOT_NAMES = ['Canvas', '_UIRoot'];

/** This list is replaced instead of modified, because objects may be removed while a frame runs. */
let updatables: readonly Updatable[] = [];
const persistentNodes = new WeakSet<Node>();
let pendingCalls: PendingCall[] = [];
let isPaused = false;

const defaultSettings = {
  /** Target frame rate. The host skips frames to maintain it. */
  frameRate: 60,
  /** Speed factor that only game code uses. */
  timeScale: 1,
  /** The launcher sets these two, but they have no effect: the screen is always fitted by the same rule. */
  fitWidth: false,
  fitHeight: false,
  /** If false, texts use the system fonts. */
  hasFont: false,
  /** Rigid bodies only move while this is true. When it is set to false, they keep their velocities. */
  isPhysicsEnabled: false,
  /** Whether to draw the outlines of rigid bodies on top of the game. */
  showsPhysicsOutlines: false,
  languageCode: '',
  /** Set by the launcher. Buttons read it at each click, to play their sounds. */
  gameManager: null as GameManager | null,
};

/** Runs the frames and gives access to the current scene and the screen size. */
export const director = {
  ...defaultSettings,

  get frame(): number {
    return frameCounter.frame;
  },

  get scene(): Node {
    return scene.root;
  },

  get designSize(): Size {
    return screenSize.design;
  },

  /** Size of the visible area in design pixels. */
  get windowSize(): Size {
    return screenSize.window;
  },

  get canvasSize(): Size {
    return screenSize.canvas;
  },

  /** Centre of the visible area. */
  get center(): Readonly<Vec2> {
    return screenSize.center;
  },

  get multiTouch(): boolean {
    return touches.multiTouch;
  },

  set multiTouch(on: boolean) {
    touches.multiTouch = on;
  },

  /** Increases whenever the screen's content may have changed. While it stays the same, nothing has to be redrawn. */
  get contentVersion(): number {
    return screenContent.version;
  },

  requestRedraw(): void {
    screenContent.version++;
  },

  /** Runs one frame. The screen draws afterwards. */
  step(dt: number): void {
    if (isPaused) return;
    frameCounter.frame++;
    const dueCalls = pendingCalls;
    pendingCalls = [];
    runHooks(frameHooks.arrange, dt);
    runHooks(frameHooks.loads, dt);
    for (const call of dueCalls) if (call.callback) runSafely('next frame', call.callback);
    touches.step(dt);

    frameCounter.pass++;
    hookLists.start.run(dt);
    hookLists.update.run(dt);
    timers.step(dt);
    runningTweens.step(dt);
    runHooks(frameHooks.animate, dt);
    runHooks(frameHooks.physics, dt);
    for (const item of updatables) runSafely('per-frame object', () => item.update(dt));
    hookLists.lateUpdate.run(dt);
    Node.removeDestroyed();
    runHooks(frameHooks.arrange, dt);
  },

  /**
   * Calls the callback at the start of the next frame, before its updates. Returns a function that cancels the call.
   */
  callNextFrame(callback: () => void): () => void {
    const call: PendingCall = { callback };
    pendingCalls.push(call);
    return () => {
      call.callback = null;
    };
  },

  /** Updates the item in every frame until it is removed. Adding it again has no effect. */
  addUpdatable(item: Updatable): void {
    if (!updatables.includes(item)) updatables = [...updatables, item];
  },

  removeUpdatable(item: Updatable): void {
    updatables = updatables.filter((other) => other !== item);
  },

  resize(canvasWidth: number, canvasHeight: number): void {
    screenSize.fit(canvasWidth, canvasHeight);
    for (const child of scene.root.children) fitNodeToScreen(child);
    screenContent.version++;
    system.emit('resize');
  },

  /** Replaces the scene, except for persistent nodes. The new root becomes a direct child of the scene node. */
  runScene(root: Prefab | Node): void {
    for (const child of [...scene.root.children]) if (!persistentNodes.has(child)) child.destroy();
    const node = root instanceof Node ? root : instantiate(root);
    fitNodeToScreen(node);
    scene.root.addChild(node);
  },

  /** Keeps the node, together with its topmost ancestor, when the scene changes. */
  addPersistRootNode(node: Node): void {
    let top = node;
    while (top.parent && top.parent !== scene.root) top = top.parent;
    persistentNodes.add(top);
    if (!top.parent) scene.root.addChild(top);
  },

  /** Stops all frames until `resume` is called. */
  pause(): void {
    isPaused = true;
  },

  resume(): void {
    isPaused = false;
  },

  /** Restarts the game, because a page can't close itself. */
  end(): void {
    host.reload();
  },
};

/** Whether a `callNextFrame` call or a timer that isn't endless is still pending. */
export function hasPendingCalls(): boolean {
  return (
    pendingCalls.length > 0 || timers.some((timer) => !timer.isPaused && timer.runsLeft !== Scheduler.FOREVER)
  );
}

/**
 * Restores an empty scene and the default settings. Everything that modules registered when they were loaded is kept.
 */
export function resetDirector(): void {
  for (const child of scene.root.children) child.destroy();
  Node.removeDestroyed();
  resetScene();
  timers.clear();
  runningTweens.forEach((tween) => void tween.stop());
  pausedTags.clear();
  touches.reset();
  groups.collisionMatrix = createDefaultCollisionMatrix();
  pendingCalls = [];
  isPaused = false;
  Object.assign(director, defaultSettings);
}

function runHooks(hooks: readonly ((dt: number) => void)[], dt: number): void {
  for (const hook of hooks) runSafely('frame', () => hook(dt));
}

function fitNodeToScreen(node: Node): void {
  if (!CENTERED_ROOT_NAMES.includes(node.name)) return;
  node.position = screenSize.center;
  node.setContentSize(screenSize.window);
}
