import type { Node } from './node';

/** An entry in the list that determines the drawing order: an active node or, if `node` is null, the end of a mask. */
export class DrawEntry {
  /** Index of the group that decides which cameras draw the node. */
  group = 0;
  next: DrawEntry | null = null;
  private previous: DrawEntry | null = null;

  constructor(readonly node: Node | null = null) {}

  get isInserted(): boolean {
    return this.previous !== null;
  }

  insertAfter(previous: DrawEntry, group: number): this {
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

/** Number of changed nodes above which the whole list is rebuilt, because that is faster. */
const MAX_REINSERTED_NODES = 100;
/** A sentinel before the first entry. */
const start = new DrawEntry();
/** Nodes that were added or moved since the last frame was drawn. */
const nodesToReinsert = new Set<Node>();

/** Must be called when the position of a node in the drawing order, or its group, may have changed. */
export function markForReinsertion(node: Node): void {
  if (nodesToReinsert.size <= MAX_REINSERTED_NODES) nodesToReinsert.add(node);
}

/** Returns the first entry, after updating the positions of the nodes that have changed. */
export function getFirstEntry(root: Node): DrawEntry | null {
  if (nodesToReinsert.size > MAX_REINSERTED_NODES || !root.drawEntry.isInserted) insertTree(root, 0, start);
  else if (nodesToReinsert.size > 0) reinsertNodes();
  nodesToReinsert.clear();
  return start.next;
}

function reinsertNodes(): void {
  // Remove all changed nodes before inserting the first one, so that none is inserted after an outdated entry.
  for (const node of nodesToReinsert) removeTree(node);
  for (const node of nodesToReinsert) {
    // A node that is already back in the list was inserted together with an ancestor.
    if (node.activeInHierarchy && !node.drawEntry.isInserted)
      insertTree(node, node.effectiveGroupIndex, getEntryBefore(node));
  }
}

function removeTree(node: Node): void {
  if (!node.drawEntry.isInserted) return;
  node.drawEntry.remove();
  node.renderer?.maskEndEntry?.remove();
  const { children } = node;
  for (let i = 0; i < children.length; i++) removeTree(children[i]);
}

/** Inserts a node and its descendants after the given entry, and returns the last entry inserted. */
function insertTree(node: Node, group: number, previous: DrawEntry): DrawEntry {
  let last = node.drawEntry.insertAfter(previous, group);
  const children = node.orderedChildren;
  for (let i = 0; i < children.length; i++) {
    const child = children[i];
    if (child.activeInHierarchy) last = insertTree(child, child.groupIndex || group, last);
  }
  return node.renderer?.maskEndEntry?.insertAfter(last, group) ?? last;
}

function getEntryBefore(node: Node): DrawEntry {
  const { parent } = node;
  if (!parent) return start;
  const siblings = parent.orderedChildren;
  for (let i = siblings.lastIndexOf(node) - 1; i >= 0; i--) {
    if (siblings[i].drawEntry.isInserted) return getLastEntry(siblings[i]);
  }
  return parent.drawEntry.isInserted ? parent.drawEntry : getEntryBefore(parent);
}

function getLastEntry(node: Node): DrawEntry {
  const end = node.renderer?.maskEndEntry;
  if (end?.isInserted) return end;
  const children = node.orderedChildren;
  for (let i = children.length - 1; i >= 0; i--) {
    if (children[i].drawEntry.isInserted) return getLastEntry(children[i]);
  }
  return node.drawEntry;
}
