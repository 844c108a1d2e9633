import { Camera, director, isValid, type Node, type Point } from '#engine';

/**
 * Where a text may stand beside what was hit, seen from there toward the middle of the screen. The first place that is
 * free is taken: numbers that follow each other can all be read.
 */
const PLACES: readonly Point[] = [
  { x: 14, y: 14 },
  { x: 24, y: 40 },
  { x: -34, y: 26 },
  { x: 4, y: 62 },
];
/** So near to the screen's upper edge, numbers hang below their hits: above, buttons and level hide them. */
const TOP = 300;
/** Of a digit, in sizes of its font. */
const WIDE = 0.6;
const TALL = 0.9;
/** A number shrinks while it is read: this much of its full size counts. */
const READ = 0.7;
/** The more of them are seen, the smaller is each, down to this size. */
const SHRINK = 0.03;
const SMALLEST = 0.65;

interface Shown {
  /** Moves and scales the text. */
  node: Node;
  text: Node;
  /** Of the text by itself. */
  width: number;
  height: number;
  /** Of the node, while the number is read. */
  scale: number;
}

/** The oldest first. */
const shown = new Map<Node, Shown>();

/** Finds room for a new number, which jumps out of its hit so large. Older ones that lie in its way go. */
export function takePlace(node: Node, length: number, fontSize: number, grown: number): void {
  const text = node.children[0];
  const others: Shown[] = [];
  for (const other of shown.values()) {
    if (!isValid(other.node) || !other.node.parent) shown.delete(other.node);
    else if (other.text.opacity > 0 && other.node.parent === node.parent) others.push(other);
  }
  text.scale = Math.max(1 - SHRINK * others.length, SMALLEST);
  const size = text.scale * fontSize;
  const number: Shown = { node, text, width: length * WIDE * size, height: TALL * size, scale: READ * grown };
  const side = node.x > 0 ? -1 : 1;
  const lift = isAtTop(node) ? -1 : 1;
  let covered: Shown[] = [];
  let place = PLACES[0];
  let latest = Number.POSITIVE_INFINITY;
  for (const { x, y } of PLACES) {
    text.setPosition(side * x, lift * y);
    const inTheWay = others.filter((other) => covers(number, other));
    const last = others.indexOf(inTheWay[inTheWay.length - 1]);
    if (last >= latest) continue;
    latest = last;
    covered = inTheWay;
    place = { x, y };
    if (last < 0) break;
  }
  text.setPosition(side * place.x, lift * place.y);
  // A crit stays: what is small gives way to it.
  const isHidden = covered.some((other) => other.scale > number.scale);
  text.opacity = isHidden ? 0 : 255;
  if (!isHidden) for (const other of covered) other.text.opacity = 0;
  shown.set(node, number);
}

export function leavePlace(node: Node): void {
  shown.delete(node);
}

function isAtTop(node: Node): boolean {
  const { worldPosition } = node;
  const { y } = Camera.findCamera(node)?.toScreen(worldPosition) ?? worldPosition;
  return y > director.windowSize.height - TOP;
}

function covers({ node, text, width, height, scale }: Shown, other: Shown): boolean {
  // Once it fades, it is as small as it looks.
  const size = other.node.opacity < 255 ? other.node.scale : other.scale;
  const dx = node.x + scale * text.x - other.node.x - size * other.text.x;
  const dy = node.y + scale * text.y - other.node.y - size * other.text.y;
  return (
    2 * Math.abs(dx) < scale * width + size * other.width &&
    2 * Math.abs(dy) < scale * height + size * other.height
  );
}
