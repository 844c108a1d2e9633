import type { Node } from './node';
import type { Vec2 } from './vec2';

/**
 * Maximum time between two consecutive taps in a series. Impatient players tap about twice a second until something
 * changes, and need time to notice the change.
 */
const MAX_TAP_INTERVAL_MS = 600;
/** Maximum time between the first and the last tap in a series. */
const MAX_SERIES_DURATION_MS = 1500;
/** Maximum distance between the first tap in a series and all others, in design pixels. */
const MAX_DISTANCE_BETWEEN_TAPS = 80;

/**
 * Several taps on the same spot. They were probably all meant for what the first one has hit, even if a view has opened
 * or closed since then.
 */
export interface TapSeries {
  readonly startTime: number;
  readonly endTime: number;
  readonly location: Vec2;
  /** The node that the first tap has hit. Nodes above it let the tap pass through. */
  readonly firstNode: Node | undefined;
  /** The nodes that have received all of these taps. */
  readonly tappedNodes: ReadonlySet<Node>;
}

/**
 * Returns whether a touch at this time and location continues a series. `findNodeAt` returns the node that a touch
 * would now hit.
 */
export function continuesSeries(
  { startTime, endTime, location, firstNode }: TapSeries,
  timeMs: number,
  touchLocation: Vec2,
  findNodeAt: (location: Vec2) => Node | undefined,
): boolean {
  if (timeMs - endTime > MAX_TAP_INTERVAL_MS || timeMs - startTime > MAX_SERIES_DURATION_MS) return false;
  if (location.distance(touchLocation) > MAX_DISTANCE_BETWEEN_TAPS) return false;
  // If the first button is still there, the player has chosen a neighbouring one on purpose.
  return findNodeAt(location) !== firstNode || findNodeAt(touchLocation) === firstNode;
}

/** Adds a tap to a series, or begins a new one. `nodes` are the nodes that have received the tap. */
export const addTap = (
  series: TapSeries | null,
  timeMs: number,
  location: Vec2,
  firstNode: Node | undefined,
  nodes: readonly Node[],
): TapSeries => ({
  startTime: timeMs,
  location: location.clone(),
  firstNode,
  ...series,
  endTime: timeMs,
  tappedNodes: new Set(nodes.filter((node) => !series || series.tappedNodes.has(node))),
});
