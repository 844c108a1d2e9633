import type { Node, Point } from '#engine';

/**
 * Offsets of damage numbers from their target, in px. New numbers use the offsets in turn. The x offsets point towards
 * the middle of the screen, so that several numbers can be read at the same time.
 */
const DAMAGE_NUMBER_OFFSETS: readonly Point[] = [
  { x: 12, y: 14 },
  { x: 28, y: 36 },
  { x: 8, y: 58 },
];
/**
 * Damage numbers shrink while they are visible. Overlaps are therefore calculated with this fraction of their full
 * size.
 */
const DAMAGE_NUMBER_SCALE_FOR_OVERLAP_CHECK = 0.7;
/** Height of the digits, as a fraction of the line height. */
const DIGIT_TO_LINE_HEIGHT_RATIO = 0.7;

let nextOffsetIndex = 0;
/** The damage numbers that are currently visible. */
const visibleDamageNumbers = new Set<Node>();

/**
 * Positions a new damage number. Older numbers that it overlaps disappear early, because they would be unreadable.
 * Normal numbers never replace a critical hit, and are hidden instead.
 */
export function placeDamageNumber(node: Node, maxScale: number, isCrit: boolean): void {
  const text = node.children[0];
  const { x, y } = DAMAGE_NUMBER_OFFSETS[nextOffsetIndex++ % DAMAGE_NUMBER_OFFSETS.length];
  text.setPosition(node.x > 0 ? -x : x, y);
  text.opacity = 255;
  for (const other of visibleDamageNumbers) {
    if (!other.isValid) visibleDamageNumbers.delete(other);
    // Hide the new number if it overlaps a critical hit. Critical hits have a different prefab, and therefore a
    // different node name.
    else if (
      !isCrit &&
      other.name !== node.name &&
      doDamageNumbersOverlap(node, DAMAGE_NUMBER_SCALE_FOR_OVERLAP_CHECK * maxScale, other)
    ) {
      // The new number is hidden, so it doesn't cover any older numbers.
      text.opacity = 0;
      return;
    }
  }
  for (const other of visibleDamageNumbers) {
    if (!doDamageNumbersOverlap(node, DAMAGE_NUMBER_SCALE_FOR_OVERLAP_CHECK * maxScale, other)) continue;
    other.children[0].opacity = 0;
    visibleDamageNumbers.delete(other);
  }
  visibleDamageNumbers.add(node);
}

export function forgetDamageNumber(node: Node): void {
  visibleDamageNumbers.delete(node);
}

/** Whether a new number overlaps an older one. Both are compared at the scale of the new number. */
function doDamageNumbersOverlap(node: Node, scale: number, other: Node): boolean {
  const text = node.children[0];
  const older = other.children[0];
  const dx = Math.abs(node.x - other.x + scale * (text.x - older.x));
  const dy = Math.abs(node.y - other.y + scale * (text.y - older.y));
  return 2 * dx < scale * (text.width + older.width) && dy < scale * DIGIT_TO_LINE_HEIGHT_RATIO * text.height;
}
