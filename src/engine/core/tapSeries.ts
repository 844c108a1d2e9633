import { Node } from './node';
import type { Vec2 } from './vec2';

/**
 * Maximum time between two consecutive taps in a series. Impatient players tap about twice a second until something
 * changes, and need time to notice the change.
 */
const MAX_TAP_INTERVAL_MS = 600;
/** Players can't react to a change on the screen any sooner. */
const MIN_REACTION_MS = 350;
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
  /** When a view has last closed, or 0 if none has closed since the first tap. */
  readonly viewCloseTime: number;
  readonly location: Vec2;
  /** The node that the first tap has hit. Nodes above it let the tap pass through. */
  readonly firstNode: Node | undefined;
  /** The nodes that have received all of these taps. */
  readonly tappedNodes: ReadonlySet<Node>;
  /** Nodes with higher ids didn't exist at the first tap, so they belong to a view that has opened since. */
  readonly newestNodeId: number;
}

/**
 * Returns whether a touch at this time and location continues a series. `findNodeAt` returns the node that a touch
 * would now hit.
 */
export function continuesSeries(
  { startTime, endTime, viewCloseTime, location, firstNode, newestNodeId }: TapSeries,
  timeMs: number,
  touchLocation: Vec2,
  findNodeAt: (location: Vec2) => Node | undefined,
): boolean {
  if (timeMs - startTime > MAX_SERIES_DURATION_MS) return false;
  if (location.distance(touchLocation) > MAX_DISTANCE_BETWEEN_TAPS) return false;
  const node = findNodeAt(touchLocation);
  // If the first tap has opened a menu on the tapped node, the player expects the menu there.
  const isMenu = node !== firstNode && !!firstNode && !!node?.isSelfOrDescendantOf(firstNode);
  // On slow phones, a view closes long after the tap, so the player may be tapping again when the node beneath appears.
  const wasBeneath = !!node && node.id <= newestNodeId;
  const lastTime = wasBeneath ? Math.max(endTime, viewCloseTime) : endTime;
  if (timeMs - lastTime > (isMenu ? MIN_REACTION_MS : MAX_TAP_INTERVAL_MS)) return false;
  // If the first button is still there, the player has chosen a neighbouring one on purpose.
  return findNodeAt(location) !== firstNode || node === firstNode;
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
  const tappedNodes = new Set(nodes.filter((node) => !series || series.tappedNodes.has(node)));
  // If a view has opened, the player sees the change, so the next tap already counts after the reaction time.
  const isOnNewView = !!series && !!hitNode && hitNode.id > series.newestNodeId;
  const endTime = isOnNewView ? timeMs + MIN_REACTION_MS - MAX_TAP_INTERVAL_MS : timeMs;
  return {
    startTime: timeMs,
    location: location.clone(),
    firstNode: hitNode,
    newestNodeId: Node.newestId,
    viewCloseTime: 0,
    ...series,
    endTime: Math.max(endTime, series?.endTime ?? 0),
    tappedNodes,
  };
}
