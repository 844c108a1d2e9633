import { type Node, Sprite } from '#engine';

/** Greys the first picture below the node. */
export function setGray(node: Node): void {
  const sprite = node.getComponentInChildren(Sprite);
  if (sprite) sprite.grey = 1;
}
