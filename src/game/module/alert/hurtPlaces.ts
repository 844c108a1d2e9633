import type { Node, Point } from '#engine';

/** Where texts stand beside what was hit, in turn and toward the middle of the screen: all of them can be read at once. */
const PLACES: readonly Point[] = [
  { x: 12, y: 14 },
  { x: 28, y: 36 },
  { x: 8, y: 58 },
];
/** A number shrinks while it is read: this much of its full size counts. */
const READ = 0.7;
/** Of a line's height. */
const DIGITS = 0.7;

let turn = 0;
/** The numbers that are seen. */
const seen = new Set<Node>();

/**
 * Places a new number, which jumps out of its hit to that size. Older ones that lie there go early: several on one spot
 * can't be read. Only crits stay, and it isn't seen below them.
 */
export function takePlace(node: Node, size: number, isCrit: boolean): void {
  const text = node.children[0];
  const { x, y } = PLACES[turn++ % PLACES.length];
  text.setPosition(node.x > 0 ? -x : x, y);
  text.opacity = 255;
  for (const other of seen) {
    if (!other.isValid) seen.delete(other);
    // Crits have a prefab of their own.
    else if (!isCrit && other.name !== node.name && covers(node, READ * size, other)) {
      // For one that isn't seen, no other has to go.
      text.opacity = 0;
      return;
    }
  }
  for (const other of seen) {
    if (!covers(node, READ * size, other)) continue;
    other.children[0].opacity = 0;
    seen.delete(other);
  }
  seen.add(node);
}

export function leavePlace(node: Node): void {
  seen.delete(node);
}

/** Both as large as the new one is read. */
function covers(node: Node, scale: number, other: Node): boolean {
  const text = node.children[0];
  const older = other.children[0];
  const dx = Math.abs(node.x - other.x + scale * (text.x - older.x));
  const dy = Math.abs(node.y - other.y + scale * (text.y - older.y));
  return 2 * dx < scale * (text.width + older.width) && dy < scale * DIGITS * text.height;
}
