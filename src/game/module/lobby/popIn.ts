import { type Node, tween } from '#engine';

/** Shows a node with a small pop-up animation. */
export function popIn(node: Node): void {
  node.setAttribute({ active: true, scale: 0.8 });
  tween(node).stopLast().to(0.12, { scale: 1 }, { easing: 'backOut' }).start();
}
