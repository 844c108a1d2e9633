import { Color, Graphics, Node, type Point, tween } from '#engine';

const HONEY_COLOR = new Color(255, 196, 70);

/** Shows a piece of honeycomb melting into honey. */
export function showHoneycombMelting(outline: readonly Point[], center: Point, layer: Node): void {
  const node = new Node('melting');
  const graphics = node.addComponent(Graphics);
  graphics.fillColor = HONEY_COLOR;
  for (const { x, y } of outline) graphics.lineTo(x - center.x, y - center.y);
  graphics.fill();
  node.setAttribute({ parent: layer, position: center });
  tween(node)
    .to(0.35, { scaleX: 0.5, scaleY: 0.7, y: center.y - 60, opacity: 0 })
    .destroySelf()
    .start();
}
