import { Camera } from './camera';
import { system } from './events';
import type { Node } from './node';
import { scene } from './scene';
import { addTap, continuesSeries, type TapSeries } from './tapSeries';
import { GameTouchEvent, isDrag, type TouchState, type TouchType } from './touchEvent';
import { Vec2 } from './vec2';

const TOUCH_EVENT_TYPES: readonly TouchType[] = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];
const tempWorldPoint = new Vec2();
/**
 * Maximum time that a frame adds to `playTimeMs`. Longer frames are shortened, because the player sees no changes while
 * the screen is frozen.
 */
const MAX_COUNTED_FRAME_MS = 100;

/**
 * A node that receives a touch event. The event first travels down to the touched node (the capture phase) and then
 * back up.
 */
interface TouchListener {
  readonly node: Node;
  readonly isCaptureListener: boolean;
}

/** A touched node, along with all nodes that receive the events of the touch. */
interface TouchTarget {
  readonly node: Node;
  listeners: TouchListener[];
}

interface Finger extends TouchState {
  /** The latest position. Listeners are notified of it once per frame. */
  readonly latestLocation: Vec2;
  /** Empty while the finger is ignored. */
  touchTargets: TouchTarget[];
  tapSeries: TapSeries | null;
  canOnlyDrag: boolean;
}

/** The fingers on the screen, in the order in which they touched it. */
const fingers = new Map<number, Finger>();
let lastTapSeries: TapSeries | null = null;
/** Play time in milliseconds, with long frames shortened to `MAX_COUNTED_FRAME_MS`. */
let playTimeMs = 0;
/** The event that is being delivered, or null. */
let currentEvent: GameTouchEvent | null = null;

/**
 * Passes touches to the nodes. Positions are in design pixels from the lower left corner of the screen. Moves are
 * delivered in the next frame, all other events immediately.
 *
 * Only the first finger counts, unless a view has opened above everything that it touches. When it is lifted, the next
 * one continues the drag, because many players steer with both thumbs in turn.
 */
export const touchInput = {
  /** Whether a touch event is being delivered. Everything that happens during this time is caused by the player. */
  get isDispatchingEvent(): boolean {
    return currentEvent !== null;
  },

  /** Whether a tap is being delivered, but not a drag. */
  get isDispatchingTap(): boolean {
    return currentEvent?.isTap === true;
  },

  start(id: number, x: number, y: number): void {
    system.emit('touch');
    if (fingers.has(id)) touchInput.cancel(id);
    const isIgnored = isAnotherFingerActive();
    const position = () => new Vec2(x, y);
    const finger: Finger = {
      id,
      location: position(),
      previousLocation: position(),
      start: position(),
      latestLocation: position(),
      touchTargets: [],
      tapSeries: null,
      canOnlyDrag: false,
    };
    fingers.set(id, finger);
    if (!isIgnored) dispatchTouchStart(finger);
  },

  move(id: number, x: number, y: number): void {
    fingers.get(id)?.latestLocation.setVal(x, y);
  },

  end(id: number, x: number, y: number): void {
    const finger = fingers.get(id);
    if (!finger) return;
    finger.latestLocation.setVal(x, y);
    dispatchTouchMove(finger);
    fingers.delete(id);
    recordTap(finger);
    for (const target of finger.touchTargets) {
      const { node } = target;
      const isTapped = !finger.canOnlyDrag && canReceiveTouches(node) && isNodeHit(node, finger.location);
      dispatchTouchEvent(finger, target, isTapped ? 'touchend' : 'touchcancel');
    }
    continueWithIgnoredFinger();
  },

  cancel(id: number): void {
    const finger = fingers.get(id);
    if (!finger) return;
    dispatchTouchMove(finger);
    fingers.delete(id);
    for (const target of finger.touchTargets) dispatchTouchEvent(finger, target, 'touchcancel');
    continueWithIgnoredFinger();
  },

  cancelAll(): void {
    // Begin with the latest finger, because cancelling the first one would let the next one continue.
    for (const id of [...fingers.keys()].reverse()) touchInput.cancel(id);
  },

  /**
   * Whether a tap on the centre of the node would reach the node, an ancestor or a descendant. The `ignored` node and
   * its descendants don't block the tap.
   */
  isTappable(node: Node, ignored?: Node): boolean {
    if (!canReceiveTouches(node)) return false;
    const location = Camera.getCenterOnScreen(node);
    for (const target of getTouchableNodes().reverse()) {
      if (ignored && target.isSelfOrDescendantOf(ignored)) continue;
      if (!isNodeHit(target, location)) continue;
      if (target.isSelfOrDescendantOf(node) || node.isSelfOrDescendantOf(target)) return true;
      if (blocksTouches(target)) return false;
    }
    return true;
  },

  /**
   * Must be called when a view has appeared without an animation. The player may still be tapping what was there
   * before, so further taps on the same spot are ignored until the player pauses.
   */
  handleNewView(): void {
    if (lastTapSeries) lastTapSeries = { ...lastTapSeries, lastChangeTime: playTimeMs };
  },

  /** Must be called when a view has closed. A finger that is still on it can then drag the nodes beneath it. */
  handleClosedView(view: Node): void {
    touchInput.handleNewView();
    for (const finger of fingers.values()) {
      const { touchTargets } = finger;
      // The last target is the one that kept the touch from the nodes beneath it.
      const wasBlockedByView = touchTargets.at(-1)?.node.isSelfOrDescendantOf(view);
      finger.touchTargets = touchTargets.filter(({ node }) => !node.isSelfOrDescendantOf(view));
      if (wasBlockedByView) releaseTargets(finger);
    }
    continueWithIgnoredFinger();
  },

  /** Called once per frame. Notifies the touched nodes if a finger has moved. */
  step(dt: number): void {
    playTimeMs += Math.min(dt * 1000, MAX_COUNTED_FRAME_MS);
    for (const finger of fingers.values()) dispatchTouchMove(finger);
  },

  reset(): void {
    fingers.clear();
    lastTapSeries = null;
  },
};

/**
 * Records a tap. A tap that no node has received doesn't begin a series, because the player then means the next one as
 * the first.
 */
function recordTap(finger: Finger): void {
  if (isDrag(finger)) return;
  const { tapSeries, start, touchTargets } = finger;
  const tappedNodes = touchTargets
    .flatMap(({ listeners }) => listeners)
    .filter(({ node, isCaptureListener }) => !isCaptureListener && node.hasListener('touchend'))
    .map(({ node }) => node);
  if (tapSeries || tappedNodes.length > 0)
    lastTapSeries = addTap(tapSeries, playTimeMs, start, touchTargets.at(-1)?.node, tappedNodes);
}

function canReceiveTouches(node: Node): boolean {
  return node.activeInHierarchy && !node.isBeingDestroyed;
}

function isNodeHit(node: Node, location: Vec2): boolean {
  const worldPosition = Camera.findCameraShowing(node)?.toWorld(location, tempWorldPoint) ?? location;
  return node.hitTest(worldPosition);
}

/** Returns all nodes that can receive touches, in drawing order. */
function getTouchableNodes(): Node[] {
  const nodesByCamera = new Map<Camera | null, Node[]>([[null, []]]);
  for (const camera of Camera.activeCameras) nodesByCamera.set(camera, []);
  const visit = (node: Node): void => {
    if (node.consumesTouches || TOUCH_EVENT_TYPES.some((type) => node.hasListener(type))) {
      nodesByCamera.get(Camera.findCameraShowing(node))!.push(node);
    }
    for (const child of node.childrenInDrawOrder) if (child.activeInHierarchy) visit(child);
  };
  visit(scene.root);
  return [...nodesByCamera.values()].flat();
}

const blocksTouches = (node: Node): boolean => node.blocksTouchesBeneath || node.consumesTouches;

/** Returns the node that is hit by a touch at this location. Nodes above it let the touch pass through. */
function findNodeAt(location: Vec2, nodes = getTouchableNodes().reverse()): Node | undefined {
  const touchedNodes = nodes.filter((node) => canReceiveTouches(node) && isNodeHit(node, location));
  return touchedNodes.find(blocksTouches) ?? touchedNodes.at(-1);
}

/**
 * Whether no view has opened above the nodes that the finger touches. The finger may have left them or dragged them
 * away, so they only have to be at one end of its path.
 */
const isTouchVisible = ({ start, location, touchTargets }: Finger): boolean =>
  [start, location]
    .map((point) => findNodeAt(point))
    .some((top) => touchTargets.some(({ node }) => top?.isSelfOrDescendantOf(node)));

/** Whether new touches are ignored, because only one finger counts. */
const isAnotherFingerActive = (): boolean => [...fingers.values()].some(isTouchVisible);

/** Passes a new touch to the nodes under the finger, from top to bottom, until one of them swallows it. */
function dispatchTouchStart(finger: Finger): void {
  const bubblingNodes = new Set<Node>();
  const capturingNodes = new Set<Node>();
  const nodes = getTouchableNodes().reverse();
  const isSeriesContinued =
    lastTapSeries &&
    continuesSeries(lastTapSeries, playTimeMs, finger.location, (location) => findNodeAt(location, nodes));
  finger.tapSeries = isSeriesContinued ? lastTapSeries : null;
  for (const node of nodes) {
    if (!canReceiveTouches(node) || !isNodeHit(node, finger.location)) continue;
    const listeners = getEventPath(node, finger.location).filter((listener) => {
      const notifiedNodes = listener.isCaptureListener ? capturingNodes : bubblingNodes;
      return !notifiedNodes.has(listener.node) && notifiedNodes.add(listener.node);
    });
    const target: TouchTarget = { node, listeners };
    finger.touchTargets.push(target);
    dispatchTouchEvent(finger, target, 'touchstart');
    if (blocksTouches(node)) return;
  }
}

/** Cancels the touch for all nodes that have received it. The finger is ignored from then on. */
function releaseTargets(finger: Finger): void {
  const { touchTargets } = finger;
  finger.touchTargets = [];
  for (const target of touchTargets) dispatchTouchEvent(finger, target, 'touchcancel');
}

/** Lets a finger that is already on the screen touch the nodes that are now under it. */
function startDrag(finger: Finger): void {
  finger.canOnlyDrag = true;
  finger.touchTargets = [];
  finger.start.set(finger.location);
  dispatchTouchStart(finger);
}

/** Lets the first ignored finger drag, if no other finger counts any more. */
function continueWithIgnoredFinger(): void {
  const ignored = [...fingers.values()].find(({ touchTargets }) => touchTargets.length === 0);
  if (ignored && !isAnotherFingerActive()) startDrag(ignored);
}

/** Returns the path of a touch event: from the root to the target and back up to the first node that blocks touches. */
function getEventPath(target: Node, location: Vec2): TouchListener[] {
  const path: TouchListener[] = [
    { node: target, isCaptureListener: true },
    { node: target, isCaptureListener: false },
  ];
  let isBlocked = target.consumesTouches;
  for (let node = target.parent; node; node = node.parent) {
    path.unshift({ node, isCaptureListener: true });
    if (!isBlocked) path.push({ node, isCaptureListener: false });
    isBlocked ||= node.consumesTouches && isNodeHit(node, location);
  }
  return path;
}

function dispatchTouchMove(finger: Finger): void {
  if (finger.latestLocation.equals(finger.location)) return;
  finger.location.set(finger.latestLocation);
  for (const target of [...finger.touchTargets]) {
    if (finger.touchTargets.includes(target)) dispatchTouchEvent(finger, target, 'touchmove');
  }
  finger.previousLocation.set(finger.location);
}

/**
 * Sends an event to all listeners of a touch. If a listener stops the first event, the nodes after it don't receive the
 * later events of this touch either.
 */
function dispatchTouchEvent(
  finger: Finger,
  target: TouchTarget,
  type: TouchType,
  takenByScroll = false,
): void {
  const event = new GameTouchEvent(type, finger, takenByScroll);
  event.target = target.node;
  const { listeners } = target;
  for (let i = 0; i < listeners.length; i++) {
    const { node, isCaptureListener } = listeners[i];
    if (!canReceiveTouches(node)) {
      listeners.splice(i--, 1);
      continue;
    }
    event.current = node;
    currentEvent = event;
    if (isCaptureListener) node.emitToCaptureListeners(type, event);
    else node.emit(type, event);
    currentEvent = null;
    if (!event.isPropagationStopped) continue;
    if (type === 'touchstart') listeners.length = i + 1;
    break;
  }
  if (event.takenOverBy && fingers.get(finger.id) === finger) transferTouch(finger, event.takenOverBy);
}

function transferTouch(finger: Finger, newOwner: Node): void {
  const previousTargets = finger.touchTargets;
  const ownListeners = previousTargets
    .flatMap(({ listeners }) => listeners)
    .filter(({ node }) => node === newOwner);
  finger.touchTargets = [{ node: newOwner, listeners: ownListeners }];
  for (const target of previousTargets) {
    target.listeners = target.listeners.filter(({ node }) => node !== newOwner);
    dispatchTouchEvent(finger, target, 'touchcancel', true);
  }
}
