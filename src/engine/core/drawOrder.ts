import type { Node } from './node';

/** Where an active node stands in the order in which the scene is drawn, or, without a node, where a mask ends. */
export class Place {
  /** By which cameras choose. */
  group = 0;
  next: Place | null = null;
  private previous: Place | null = null;

  constructor(readonly node: Node | null = null) {}

  get isTaken(): boolean {
    return this.previous !== null;
  }

  take(previous: Place, group: number): this {
    this.leave();
    this.group = group;
    this.previous = previous;
    this.next = previous.next;
    previous.next = this;
    if (this.next) this.next.previous = this;
    return this;
  }

  leave(): void {
    if (!this.previous) return;
    this.previous.next = this.next;
    if (this.next) this.next.previous = this.previous;
    this.previous = null;
    this.next = null;
  }
}

/** With more changes than this, one walk through the whole tree is quicker. */
const MANY = 100;
/** Stands before everything. */
const start = new Place();
/** What came into the scene or moved in it since the last picture. */
const moved = new Set<Node>();

/** The node, with everything below it, may have another place in the order, or another group. */
export function moveInOrder(node: Node): void {
  if (moved.size <= MANY) moved.add(node);
}

/** The first of all places; only what has moved is put in order anew. */
export function firstPlace(root: Node): Place | null {
  if (moved.size > MANY || !root.place.isTaken) put(root, 0, start);
  else if (moved.size > 0) settle();
  moved.clear();
  return start.next;
}

function settle(): void {
  // All leave before the first is put anywhere: none must stand behind one that is still at its old place.
  for (const node of moved) lift(node);
  for (const node of moved) {
    // One that stands again came along with a node above it.
    if (node.activeInHierarchy && !node.place.isTaken) put(node, node.drawnGroup, placeBefore(node));
  }
}

function lift(node: Node): void {
  if (!node.place.isTaken) return;
  node.place.leave();
  node.renderer?.maskEnd?.leave();
  const { children } = node;
  for (let i = 0; i < children.length; i++) lift(children[i]);
}

/** Puts the tree behind the place; gives its last one. */
function put(node: Node, group: number, previous: Place): Place {
  let last = node.place.take(previous, group);
  const children = node.orderedChildren;
  for (let i = 0; i < children.length; i++) {
    const child = children[i];
    if (child.activeInHierarchy) last = put(child, child.groupIndex || group, last);
  }
  return node.renderer?.maskEnd?.take(last, group) ?? last;
}

function placeBefore(node: Node): Place {
  const { parent } = node;
  if (!parent) return start;
  const siblings = parent.orderedChildren;
  for (let i = siblings.lastIndexOf(node) - 1; i >= 0; i--) {
    if (siblings[i].place.isTaken) return lastPlace(siblings[i]);
  }
  return parent.place.isTaken ? parent.place : placeBefore(parent);
}

function lastPlace(node: Node): Place {
  const end = node.renderer?.maskEnd;
  if (end?.isTaken) return end;
  const children = node.orderedChildren;
  for (let i = children.length - 1; i >= 0; i--) {
    if (children[i].place.isTaken) return lastPlace(children[i]);
  }
  return node.place;
}
