import type { Node } from './node';

/**
 * An entry in the linked list that determines the drawing order. It stands for an active node or, if `node` is null,
 * for the end of a mask.
 */
export class DrawOrderEntry {
  /** Index of the group that decides which cameras draw the node. */
  group = 0;
  next: DrawOrderEntry | null = null;
  private previous: DrawOrderEntry | null = null;

  constructor(readonly node: Node | null = null) {}

  get isInserted(): boolean {
    return this.previous !== null;
  }

  insertAfter(previous: DrawOrderEntry, group: number): this {
    this.remove();
    this.group = group;
    this.previous = previous;
    this.next = previous.next;
    previous.next = this;
    if (this.next) this.next.previous = this;
    return this;
  }

  remove(): void {
    if (!this.previous) return;
    this.previous.next = this.next;
    if (this.next) this.next.previous = this.previous;
    this.previous = null;
    this.next = null;
  }
}

/** If more nodes than this have changed, the whole list is rebuilt, because that is faster than moving each node. */
const MAX_NODES_MOVED_ONE_BY_ONE = 100;
/** Sentinel that precedes the first entry. */
const drawOrderSentinel = new DrawOrderEntry();
/** Nodes that were added or moved since the last frame was drawn. */
const nodesToReorder = new Set<Node>();

/** Must be called when a node's group or its position in the drawing order may have changed. */
export function markDrawOrderChanged(node: Node): void {
  if (nodesToReorder.size <= MAX_NODES_MOVED_ONE_BY_ONE) nodesToReorder.add(node);
}

/** Updates the drawing order and returns its first entry. */
export function updateDrawOrder(root: Node): DrawOrderEntry | null {
  if (nodesToReorder.size > MAX_NODES_MOVED_ONE_BY_ONE || !root.drawOrderEntry.isInserted)
    insertIntoDrawOrder(root, 0, drawOrderSentinel);
  else if (nodesToReorder.size > 0) reorderChangedNodes();
  nodesToReorder.clear();
  return drawOrderSentinel.next;
}

function reorderChangedNodes(): void {
  // Remove all changed nodes first, so that no node is inserted after an entry that is about to move.
  for (const node of nodesToReorder) removeFromDrawOrder(node);
  for (const node of nodesToReorder) {
    // Skip nodes that are already back in the list, because they were inserted along with an ancestor.
    if (node.activeInHierarchy && !node.drawOrderEntry.isInserted)
      insertIntoDrawOrder(node, node.cameraGroupIndex, getPreviousDrawOrderEntry(node));
  }
}

function removeFromDrawOrder(node: Node): void {
  if (!node.drawOrderEntry.isInserted) return;
  node.drawOrderEntry.remove();
  node.renderer?.maskEndMarker?.remove();
  const { children } = node;
  for (let i = 0; i < children.length; i++) removeFromDrawOrder(children[i]);
}

/** Inserts a node and its descendants after the given entry, and returns the last entry inserted. */
function insertIntoDrawOrder(node: Node, group: number, previous: DrawOrderEntry): DrawOrderEntry {
  let last = node.drawOrderEntry.insertAfter(previous, group);
  const children = node.childrenInDrawOrder;
  for (let i = 0; i < children.length; i++) {
    const child = children[i];
    if (child.activeInHierarchy) last = insertIntoDrawOrder(child, child.groupIndex || group, last);
  }
  return node.renderer?.maskEndMarker?.insertAfter(last, group) ?? last;
}

function getPreviousDrawOrderEntry(node: Node): DrawOrderEntry {
  const { parent } = node;
  if (!parent) return drawOrderSentinel;
  const siblings = parent.childrenInDrawOrder;
  for (let i = siblings.lastIndexOf(node) - 1; i >= 0; i--) {
    if (siblings[i].drawOrderEntry.isInserted) return getLastDrawOrderEntry(siblings[i]);
  }
  return parent.drawOrderEntry.isInserted ? parent.drawOrderEntry : getPreviousDrawOrderEntry(parent);
}

function getLastDrawOrderEntry(node: Node): DrawOrderEntry {
  const end = node.renderer?.maskEndMarker;
  if (end?.isInserted) return end;
  const children = node.childrenInDrawOrder;
  for (let i = children.length - 1; i >= 0; i--) {
    if (children[i].drawOrderEntry.isInserted) return getLastDrawOrderEntry(children[i]);
  }
  return node.drawOrderEntry;
}
