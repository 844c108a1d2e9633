import { type Node, tween } from '#engine';

/** Shows a node that springs up a little. */
export function popIn(node: Node): void {
  node.setAttribute({ active: true, scale: 0.8 });
  tween(node).stopLast().to(0.12, { scale: 1 }, { easing: 'backOut' }).start();
}
