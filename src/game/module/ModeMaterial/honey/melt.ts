import { Color, Graphics, Node, type Point, tween } from '#engine';

const HONEY = new Color(255, 196, 70);

/** Shows that a piece turns into honey. */
export function melt(outline: readonly Point[], middle: Point, layer: Node): void {
  const node = new Node('melting');
  const graphics = node.addComponent(Graphics);
  graphics.fillColor = HONEY;
  for (const { x, y } of outline) graphics.lineTo(x - middle.x, y - middle.y);
  graphics.fill();
  node.setAttribute({ parent: layer, position: middle });
  tween(node)
    .to(0.35, { scaleX: 0.5, scaleY: 0.7, y: middle.y - 60, opacity: 0 })
    .destroySelf()
    .start();
}
