import type { Node } from './node';
import type { RenderComponent } from './renderComponent';

/** Where a renderer stands in the order in which the scene is drawn, or where the mask ends that it put on. */
export class Place {
  /** By which cameras choose. */
  group = 0;
  next: Place | null = null;
  private previous: Place | null = null;

  constructor(
    readonly renderer: RenderComponent,
    readonly endsMask = false,
  ) {}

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
const MANY = 200;
/** Stands before everything. */
const start = new Place(null!);
/** What came into the scene or moved in it since the last picture. */
const moved = new Set<Node>();

/** The node, with everything below it, may have another place in the order, or another group. */
export function moveInOrder(node: Node): void {
  if (moved.size < MANY) {
    moved.add(node);
    return;
  }
  moved.clear();
  let top = node;
  while (top.parent) top = top.parent;
  moved.add(top);
}

/** The first of all places; only what has moved is put in order anew. */
export function firstPlace(): Place | null {
  if (moved.size > 0) {
    // All leave before the first is put anywhere: none must stand behind one that is still at its old place.
    for (const node of moved) lift(node);
    for (const node of moved) {
      // One that stands again came along with a node above it.
      if (!node.activeInHierarchy || node.renderer?.place.isTaken) continue;
      put(node, node.drawnGroup, placeBefore(node));
    }
    moved.clear();
  }
  return start.next;
}

function lift(node: Node): void {
  if (!node.activeInHierarchy) return;
  node.renderer?.leaveOrder();
  const { children } = node;
  for (let i = 0; i < children.length; i++) lift(children[i]);
}

/** Puts the tree behind the place; gives its last one. */
function put(node: Node, group: number, previous: Place): Place {
  const { renderer } = node;
  let last = renderer ? renderer.place.take(previous, group) : previous;
  const children = node.orderedChildren;
  for (let i = 0; i < children.length; i++) {
    const child = children[i];
    if (child.activeInHierarchy) last = put(child, child.groupIndex || group, last);
  }
  return renderer?.maskEnd?.take(last, group) ?? last;
}

function placeBefore(node: Node): Place {
  for (let at = node; at.parent; at = at.parent) {
    const siblings = at.parent.orderedChildren;
    for (let i = siblings.lastIndexOf(at) - 1; i >= 0; i--) {
      const last = lastPlace(siblings[i]);
      if (last) return last;
    }
    const above = at.parent.renderer?.place;
    if (above?.isTaken) return above;
  }
  return start;
}

function lastPlace(node: Node): Place | null {
  if (!node.activeInHierarchy) return null;
  const { renderer } = node;
  if (renderer?.maskEnd?.isTaken) return renderer.maskEnd;
  const children = node.orderedChildren;
  for (let i = children.length - 1; i >= 0; i--) {
    const last = lastPlace(children[i]);
    if (last) return last;
  }
  return renderer?.place.isTaken ? renderer.place : null;
}
