import { Camera } from './camera';
import { system } from './events';
import type { Node } from './node';
import { scene } from './scene';
import { TouchEvent, type TouchType } from './touchEvent';
import { Vec2 } from './vec2';

const TYPES: readonly TouchType[] = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];
const onScreen = new Vec2();
/** Milliseconds between the taps of a quick series, and of all of it; pixels between their places. */
const QUICK = 350;
const SERIES = 1000;
const NEAR = 80;
/** Milliseconds that a frame counts at most: nobody sees what comes under his finger while the screen stands still. */
const LONGEST = 100;

/** A node on the way of a touch: on the way down to the node that was hit, or from it up again. */
interface Hearer {
  readonly node: Node;
  readonly isCapture: boolean;
}

/** A node that was hit, with everybody who heard of it. */
interface Claim {
  readonly target: Node;
  hearers: Hearer[];
}

/** Quick taps on one spot. They mean who has heard all of them so far. */
interface Series {
  readonly begin: number;
  readonly end: number;
  readonly place: Vec2;
  readonly hearers: ReadonlySet<Node>;
}

interface Finger {
  readonly id: number;
  readonly location: Vec2;
  readonly previous: Vec2;
  readonly start: Vec2;
  /** Moves wait here: one a frame is delivered. */
  readonly waiting: Vec2;
  claims: Claim[];
  /** The taps that it goes on with. */
  readonly series: Series | null;
}

const fingers = new Map<number, Finger>();
let lastSeries: Series | null = null;
/** Milliseconds that the player has seen go by. */
let seen = 0;
let isDelivering = false;

/** Touches from the page or a test, in window space. Starts, ends and cancels are delivered at once. */
export const touches = {
  /** Off: only the first finger counts. */
  multiTouch: false,

  /** Whether what happens now answers a finger. */
  get isDelivering(): boolean {
    return isDelivering;
  },

  start(id: number, x: number, y: number): void {
    system.emit('touch');
    if (fingers.has(id)) touches.cancel(id);
    if (fingers.size > 0 && !touches.multiTouch) return;
    const place = () => new Vec2(x, y);
    const finger: Finger = {
      id,
      location: place(),
      previous: place(),
      start: place(),
      waiting: place(),
      claims: [],
      series: seriesAt(x, y),
    };
    fingers.set(id, finger);
    begin(finger);
  },

  move(id: number, x: number, y: number): void {
    fingers.get(id)?.waiting.setVal(x, y);
  },

  end(id: number, x: number, y: number): void {
    const finger = fingers.get(id);
    if (!finger) return;
    finger.waiting.setVal(x, y);
    deliverMove(finger);
    fingers.delete(id);
    goOnWithSeries(finger);
    for (const claim of finger.claims) {
      const { target } = claim;
      const isInside = hears(target) && isHit(target, finger.location);
      deliver(finger, claim, isInside ? 'touchend' : 'touchcancel');
    }
  },

  cancel(id: number): void {
    const finger = fingers.get(id);
    if (!finger) return;
    deliverMove(finger);
    fingers.delete(id);
    for (const claim of finger.claims) deliver(finger, claim, 'touchcancel');
  },

  /** Whether a tap on the node's middle would reach it, or what holds it. It looks through all below `ignored`. */
  reaches(node: Node, ignored?: Node): boolean {
    if (!hears(node)) return false;
    const { x, y, width, height } = node.worldBox();
    const middle = new Vec2(x + width / 2, y + height / 2);
    const place = Camera.findCamera(node)?.toScreen(middle) ?? middle;
    for (const target of listeningNodes().reverse()) {
      if (ignored && target.isChildOf(ignored)) continue;
      if (!isHit(target, place)) continue;
      if (target.isChildOf(node) || node.isChildOf(target)) return true;
      if (target.swallowTouches || target.blocksTouches) return false;
    }
    return true;
  },

  /**
   * Whether the finger only repeats a tap that was meant for others: the node has come to its place between two quick
   * taps, as a view opened or closed.
   */
  isEcho(id: number, node: Node): boolean {
    const hearers = fingers.get(id)?.series?.hearers;
    return !!hearers && !hearers.has(node);
  },

  /** Whether the finger comes down where somebody has only just been tapped. */
  isRepeated(id: number): boolean {
    return !!fingers.get(id)?.series;
  },

  /** The node has gone: fingers that came down on it move what lies below from now on, but tap nobody. */
  passOn(gone: Node): void {
    for (const finger of fingers.values()) {
      if (finger.claims.some(({ target }) => target.isChildOf(gone)))
        finger.claims = movedBelow(gone, finger);
    }
  },

  /** Once a frame. */
  step(dt: number): void {
    seen += Math.min(dt * 1000, LONGEST);
    for (const finger of fingers.values()) deliverMove(finger);
  },

  reset(): void {
    fingers.clear();
    lastSeries = null;
    touches.multiTouch = false;
  },
};

function seriesAt(x: number, y: number): Series | null {
  if (!lastSeries || seen - lastSeries.end > QUICK || seen - lastSeries.begin > SERIES) return null;
  return lastSeries.place.distance({ x, y }) < NEAR ? lastSeries : null;
}

/** A tap that nobody heard begins none: the player tries again until somebody does. */
function goOnWithSeries({ series, start, location, claims }: Finger): void {
  if (start.distance(location) > NEAR) return;
  const heard = claims.flatMap(({ hearers }) => hearers.filter(hearsEnd).map(nodeOf));
  if (!series && heard.length === 0) return;
  const hearers = new Set(series ? heard.filter((node) => series.hearers.has(node)) : heard);
  lastSeries = { begin: series?.begin ?? seen, end: seen, place: location.clone(), hearers };
}

const hearsEnd = ({ node, isCapture }: Hearer): boolean => !isCapture && node.hears('touchend');
const nodeOf = ({ node }: Hearer): Node => node;

/** The node itself, when it still takes part. */
function hears(node: Node): boolean {
  return node.activeInHierarchy && !node.isLeaving;
}

function isHit(node: Node, location: Vec2): boolean {
  const world = Camera.findCamera(node)?.toWorld(location, onScreen) ?? location;
  return node.hitTest(world);
}

/** Everything that may take a touch, in drawing order. */
function listeningNodes(): Node[] {
  const layers = new Map<Camera | null, Node[]>([[null, []]]);
  for (const camera of Camera.all) layers.set(camera, []);
  const visit = (node: Node): void => {
    if (node.letsTouchesThrough) return;
    if (node.blocksTouches || TYPES.some((type) => node.hears(type))) {
      layers.get(Camera.findCamera(node))!.push(node);
    }
    for (const child of node.orderedChildren) if (child.activeInHierarchy) visit(child);
  };
  visit(scene.root);
  return [...layers.values()].flat();
}

/** Offers the touch to what lies under the finger, from the top down, until a node keeps it. */
function begin(finger: Finger): void {
  const heard = new Set<Node>();
  const heardBefore = new Set<Node>();
  for (const target of listeningNodes().reverse()) {
    if (!hears(target) || !isHit(target, finger.location)) continue;
    const hearers = wayOf(target, finger.location).filter(({ node, isCapture }) => {
      const known = isCapture ? heardBefore : heard;
      return !known.has(node) && known.add(node);
    });
    const claim: Claim = { target, hearers };
    finger.claims.push(claim);
    deliver(finger, claim, 'touchstart');
    if (target.swallowTouches || target.blocksTouches) return;
  }
}

/** Those who only hear moves, down to whoever keeps touches to himself. */
function movedBelow(gone: Node, { location }: Finger): Claim[] {
  const claims: Claim[] = [];
  for (const target of listeningNodes().reverse()) {
    if (target.isChildOf(gone) || !hears(target) || !isHit(target, location)) continue;
    if (target.hears('touchmove') && !target.hears('touchend')) {
      claims.push({ target, hearers: [{ node: target, isCapture: false }] });
    }
    if (target.swallowTouches || target.blocksTouches) break;
  }
  return claims;
}

/** Ancestors from the top down, the node, then its ancestors again up to one that blocks. */
function wayOf(target: Node, location: Vec2): Hearer[] {
  const way: Hearer[] = [
    { node: target, isCapture: true },
    { node: target, isCapture: false },
  ];
  let isBlocked = target.blocksTouches;
  for (let node = target.parent; node; node = node.parent) {
    way.unshift({ node, isCapture: true });
    if (!isBlocked) way.push({ node, isCapture: false });
    isBlocked ||= node.blocksTouches && isHit(node, location);
  }
  return way;
}

function deliverMove(finger: Finger): void {
  if (finger.waiting.equals(finger.location)) return;
  finger.location.set(finger.waiting);
  for (const claim of [...finger.claims]) {
    if (finger.claims.includes(claim)) deliver(finger, claim, 'touchmove');
  }
  finger.previous.set(finger.location);
}

/** Who does not hear the start, because somebody stopped it, does not hear the rest either. */
function deliver(finger: Finger, claim: Claim, type: TouchType, takenByScroll = false): void {
  const event = new TouchEvent(type, finger.id, finger, takenByScroll);
  event.target = claim.target;
  const { hearers } = claim;
  for (let i = 0; i < hearers.length; i++) {
    const { node, isCapture } = hearers[i];
    if (!hears(node)) {
      hearers.splice(i--, 1);
      continue;
    }
    event.current = node;
    isDelivering = true;
    if (isCapture) node.emitCapture(type, event);
    else node.emit(type, event);
    isDelivering = false;
    if (!event.isStopped) continue;
    if (type === 'touchstart') hearers.length = i + 1;
    break;
  }
  if (event.taker && fingers.get(finger.id) === finger) handOver(finger, event.taker);
}

function handOver(finger: Finger, taker: Node): void {
  const others = finger.claims;
  const own = others.flatMap(({ hearers }) => hearers).filter(({ node }) => node === taker);
  finger.claims = [{ target: taker, hearers: own }];
  for (const claim of others) {
    claim.hearers = claim.hearers.filter(({ node }) => node !== taker);
    deliver(finger, claim, 'touchcancel', true);
  }
}
