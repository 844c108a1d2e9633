import type { Prefab } from '../assets/dataAssets';
import { system } from './events';
import { frameHooks } from './frameHooks';
import { createDefaultCollisionMatrix, nodeGroups } from './groups';
import { instantiate } from './instantiate';
import { runSafely } from './log';
import { Node } from './node';
import { platform } from './platform';
import { pausedTweenTags, runningTweens } from './runningTweens';
import { resetScene, scene } from './scene';
import { componentsByHook, frameCounters, RepeatCount } from './scheduler';
import { screenChangeCounter } from './screenChangeCounter';
import { screenMetrics } from './screenMetrics';
import type { Size } from './size';
import { timers } from './timers';
import { touchInput } from './touchInput';
import type { Vec2 } from './vec2';

export interface Updatable {
  update(dt: number): void;
}

/** The part of the game's manager object that buttons use to play sounds. */
interface GameManager {
  audio?: { playAudio(id: number): unknown };
}

interface PendingCall {
  callback: (() => void) | null;
}

/** Scene roots with these names are centred on the screen and resized to fill it. */
const CENTERED_ROOT_NODE_NAMES = ['Canvas', '_UIRoot'];

/**
 * Objects that are updated in every frame. The array is replaced instead of modified, because an update may remove
 * objects.
 */
let updatables: readonly Updatable[] = [];
const persistentNodes = new WeakSet<Node>();
let nextFrameCallbacks: PendingCall[] = [];
let isPaused = false;

const defaultDirectorSettings = {
  /** Target number of frames per second. On faster screens, the platform skips frames. */
  frameRate: 60,
  /** Game speed, where 1 is normal. Only game code uses this value. The engine ignores it. */
  timeScale: 1,
  /** Set by the launcher, but has no effect, because the whole design always fits on the screen. */
  fitWidth: false,
  /** Set by the launcher, but has no effect, because the whole design always fits on the screen. */
  fitHeight: false,
  /** Whether the game's own fonts are available. If not, texts use a system font. */
  hasFont: false,
  /** Whether rigid bodies move. While this is false, they keep their velocities. */
  isPhysicsEnabled: false,
  /** Whether to draw the outlines of all rigid bodies on top of the game. */
  showsPhysicsOutlines: false,
  languageCode: '',
  /** Set by the launcher. Buttons use this object to play their click sounds. */
  gameManager: null as GameManager | null,
};

/** Updates the game frame by frame, and gives access to the current scene and the screen size. */
export const director = {
  ...defaultDirectorSettings,

  get frame(): number {
    return frameCounters.frame;
  },

  get scene(): Node {
    return scene.root;
  },

  get designSize(): Size {
    return screenMetrics.design;
  },

  /** Size of the visible area in design pixels. */
  get windowSize(): Size {
    return screenMetrics.window;
  },

  get canvasSize(): Size {
    return screenMetrics.canvas;
  },

  /** Centre of the visible area. */
  get screenCenter(): Readonly<Vec2> {
    return screenMetrics.center;
  },

  /**
   * Increases whenever the screen's content may have changed. As long as it stays the same, nothing has to be redrawn.
   */
  get screenChangeCount(): number {
    return screenChangeCounter.count;
  },

  /** Updates the game by one frame, without drawing it. */
  step(dt: number): void {
    if (isPaused) return;
    frameCounters.frame++;
    const dueCalls = nextFrameCallbacks;
    nextFrameCallbacks = [];
    runFrameHooks(frameHooks.arrange, dt);
    runFrameHooks(frameHooks.loads, dt);
    for (const call of dueCalls) if (call.callback) runSafely('next frame', call.callback);
    touchInput.step(dt);

    frameCounters.updatePass++;
    componentsByHook.start.run(dt);
    componentsByHook.update.run(dt);
    timers.step(dt);
    runningTweens.step(dt);
    runFrameHooks(frameHooks.animate, dt);
    runFrameHooks(frameHooks.physics, dt);
    for (const item of updatables) runSafely('per-frame object', () => item.update(dt));
    componentsByHook.lateUpdate.run(dt);
    Node.removeDestroyedNodes();
    runFrameHooks(frameHooks.arrange, dt);
  },

  /**
   * Calls the callback at the start of the next frame, before its updates. Returns a function that cancels the call.
   */
  callOnNextFrame(callback: () => void): () => void {
    const call: PendingCall = { callback };
    nextFrameCallbacks.push(call);
    return () => {
      call.callback = null;
    };
  },

  /**
   * Calls the object's `update` method in every frame until the object is removed. Adding an object twice has no
   * effect.
   */
  addUpdatable(item: Updatable): void {
    if (!updatables.includes(item)) updatables = [...updatables, item];
  },

  removeUpdatable(item: Updatable): void {
    updatables = updatables.filter((other) => other !== item);
  },

  resize(canvasWidth: number, canvasHeight: number): void {
    screenMetrics.fit(canvasWidth, canvasHeight);
    for (const child of scene.root.children) fitSceneRootToScreen(child);
    screenChangeCounter.count++;
    system.emit('resize');
  },

  /** Replaces the current scene, but keeps persistent nodes. The new root becomes a direct child of the scene node. */
  runScene(root: Prefab | Node): void {
    for (const child of [...scene.root.children]) if (!persistentNodes.has(child)) child.destroy();
    const node = root instanceof Node ? root : instantiate(root);
    fitSceneRootToScreen(node);
    scene.root.addChild(node);
  },

  /**
   * Makes a node persistent, so that it is kept when the scene changes. This applies to the whole tree that contains
   * the node.
   */
  addPersistentNode(node: Node): void {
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

  /** Quits the game. A page can't close itself, so the game is restarted instead. */
  end(): void {
    platform.reload();
  },
};

/** Whether any callback is still pending, from `callOnNextFrame` or from a timer that doesn't run forever. */
export function hasPendingCallbacks(): boolean {
  return (
    nextFrameCallbacks.length > 0 ||
    timers.some((timer) => !timer.isPaused && timer.runsLeft !== RepeatCount.FOREVER)
  );
}

/**
 * Restores an empty scene and the default settings. Callbacks that modules registered when they were loaded are kept.
 */
export function resetDirector(): void {
  for (const child of scene.root.children) child.destroy();
  Node.removeDestroyedNodes();
  resetScene();
  timers.clear();
  runningTweens.forEach((tween) => void tween.stop());
  pausedTweenTags.clear();
  touchInput.reset();
  nodeGroups.collisionMatrix = createDefaultCollisionMatrix();
  nextFrameCallbacks = [];
  isPaused = false;
  Object.assign(director, defaultDirectorSettings);
}

function runFrameHooks(hooks: readonly ((dt: number) => void)[], dt: number): void {
  for (const hook of hooks) runSafely('frame', () => hook(dt));
}

function fitSceneRootToScreen(node: Node): void {
  if (!CENTERED_ROOT_NODE_NAMES.includes(node.name)) return;
  node.position = screenMetrics.center;
  node.setContentSize(screenMetrics.window);
}
