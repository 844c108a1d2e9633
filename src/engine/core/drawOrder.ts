import type { Node } from './node';

/** The end of a mask. In the drawing order, it follows the descendants of the mask's node. */
export class MaskEnd {
  readonly renderer = null;
  drawOrderSection: DrawOrderItem[] | null = null;
  drawnGroupIndex = 0;
}

export type DrawOrderItem = Node | MaskEnd;

/** If more nodes than this have changed, the whole order is rebuilt, because that is faster than moving each node. */
const MAX_NODES_MOVED_ONE_BY_ONE = 100;
const MAX_SECTION_LENGTH = 64;
/**
 * All active nodes in drawing order. They are split into short sections, so that nodes can be inserted and removed
 * quickly. In crowded fights, this is much faster than rebuilding the whole order in every frame.
 */
const sections: DrawOrderItem[][] = [];
/** Nodes that were added or moved since the last frame was drawn. */
const nodesToReorder = new Set<Node>();

/** Must be called when a node's group or its position in the drawing order may have changed. */
export function markDrawOrderChanged(node: Node): void {
  if (nodesToReorder.size <= MAX_NODES_MOVED_ONE_BY_ONE) nodesToReorder.add(node);
}

/** Updates the drawing order, and returns it in sections. The sections must not be changed. */
export function updateDrawOrder(root: Node): readonly (readonly DrawOrderItem[])[] {
  if (
    nodesToReorder.size > MAX_NODES_MOVED_ONE_BY_ONE ||
    nodesToReorder.has(root) ||
    !root.drawOrderSection
  ) {
    rebuildDrawOrder(root);
  } else if (nodesToReorder.size > 0) {
    reorderChangedNodes();
  }
  nodesToReorder.clear();
  return sections;
}

export function removeFromDrawOrder(item: DrawOrderItem): void {
  const section = item.drawOrderSection;
  if (!section) return;
  item.drawOrderSection = null;
  // Move the items instead of calling `splice`, which would create another array each time.
  for (let i = section.indexOf(item) + 1; i < section.length; i++) section[i - 1] = section[i];
  section.pop();
  if (section.length === 0) sections.splice(sections.indexOf(section), 1);
}

function rebuildDrawOrder(root: Node): void {
  for (const section of sections) for (const item of section) item.drawOrderSection = null;
  sections.length = 0;
  sections.push([root]);
  root.drawOrderSection = sections[0];
  root.drawnGroupIndex = 0;
  insertChildren(root);
}

function reorderChangedNodes(): void {
  // Remove all changed nodes first, so that no node is inserted after an item that is about to move.
  for (const node of nodesToReorder) removeTreeFromDrawOrder(node);
  for (const node of nodesToReorder) {
    // Skip nodes that are already in the drawing order, because they were inserted along with an ancestor.
    if (node.activeInHierarchy && !node.drawOrderSection)
      insertTree(node, node.cameraGroupIndex, getPreviousItem(node));
  }
}

function removeTreeFromDrawOrder(node: Node): void {
  if (!node.drawOrderSection) return;
  removeFromDrawOrder(node);
  const maskEnd = node.renderer?.maskEnd;
  if (maskEnd) removeFromDrawOrder(maskEnd);
  const { children } = node;
  for (let i = 0; i < children.length; i++) removeTreeFromDrawOrder(children[i]);
}

/** Inserts a node and its descendants after the given item, and returns the last item inserted. */
function insertTree(node: Node, groupIndex: number, previous: DrawOrderItem): DrawOrderItem {
  insertAfter(previous, node, groupIndex);
  return insertChildren(node);
}

/** Inserts the descendants of a node after it, and returns the last item inserted, or the node if it has none. */
function insertChildren(node: Node): DrawOrderItem {
  const { drawnGroupIndex } = node;
  let last: DrawOrderItem = node;
  const children = node.childrenInDrawOrder;
  for (let i = 0; i < children.length; i++) {
    const child = children[i];
    if (child.activeInHierarchy) last = insertTree(child, child.groupIndex || drawnGroupIndex, last);
  }
  const maskEnd = node.renderer?.maskEnd;
  if (!maskEnd) return last;
  insertAfter(last, maskEnd, drawnGroupIndex);
  return maskEnd;
}

/** Inserts an item after the previous one. If their section is full, it is split between them. */
function insertAfter(previous: DrawOrderItem, item: DrawOrderItem, groupIndex: number): void {
  removeFromDrawOrder(item);
  let section = previous.drawOrderSection!;
  let index = section.lastIndexOf(previous) + 1;
  if (section.length === MAX_SECTION_LENGTH) {
    const nextSection = section.splice(index);
    for (const moved of nextSection) moved.drawOrderSection = nextSection;
    sections.splice(sections.lastIndexOf(section) + 1, 0, nextSection);
    if (section.length === MAX_SECTION_LENGTH) {
      section = nextSection;
      index = 0;
    }
  }
  section.push(item);
  for (let i = section.length - 1; i > index; i--) section[i] = section[i - 1];
  section[index] = item;
  item.drawOrderSection = section;
  item.drawnGroupIndex = groupIndex;
}

function getPreviousItem(node: Node): DrawOrderItem {
  const parent = node.parent!;
  const siblings = parent.childrenInDrawOrder;
  for (let i = siblings.lastIndexOf(node) - 1; i >= 0; i--) {
    if (siblings[i].drawOrderSection) return getLastItemOfTree(siblings[i]);
  }
  return parent.drawOrderSection ? parent : getPreviousItem(parent);
}

function getLastItemOfTree(node: Node): DrawOrderItem {
  const maskEnd = node.renderer?.maskEnd;
  if (maskEnd?.drawOrderSection) return maskEnd;
  const children = node.childrenInDrawOrder;
  for (let i = children.length - 1; i >= 0; i--) {
    if (children[i].drawOrderSection) return getLastItemOfTree(children[i]);
  }
  return node;
}
