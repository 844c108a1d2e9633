import type { Node } from './node';
import type { Vec2 } from './vec2';

/** Players can't react to a change on the screen any sooner, so quicker taps were meant for what was there before. */
const MIN_REACTION_MS = 300;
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
  /** When the last tap has ended, or when a view has closed or suddenly appeared since then. */
  readonly lastChangeTime: number;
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
  { startTime, lastChangeTime, location, firstNode }: TapSeries,
  timeMs: number,
  touchLocation: Vec2,
  findNodeAt: (location: Vec2) => Node | undefined,
): boolean {
  if (timeMs - lastChangeTime >= MIN_REACTION_MS || timeMs - startTime > MAX_SERIES_DURATION_MS) return false;
  if (location.distance(touchLocation) > MAX_DISTANCE_BETWEEN_TAPS) return false;
  // If the first button is still there, the player has chosen a neighbouring one on purpose.
  return findNodeAt(location) !== firstNode || findNodeAt(touchLocation) === firstNode;
}

/**
 * Adds a tap to a series, or begins a new one. `hitNode` is the node that the tap has hit, and `nodes` are all nodes
 * that have received it.
 */
export function addTap(
  series: TapSeries | null,
  timeMs: number,
  location: Vec2,
  hitNode: Node | undefined,
  nodes: readonly Node[],
): TapSeries {
  return {
    startTime: timeMs,
    location: location.clone(),
    firstNode: hitNode,
    ...series,
    lastChangeTime: timeMs,
    tappedNodes: new Set(nodes.filter((node) => !series || series.tappedNodes.has(node))),
  };
}
