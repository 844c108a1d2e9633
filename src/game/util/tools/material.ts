import { type Node, Sprite } from '#engine';

/** Turns the first sprite on or below the node grey. */
export function setGray(node: Node): void {
  const sprite = node.getComponentInChildren(Sprite);
  if (sprite) sprite.grayscaleStrength = 1;
}
