import { Color, Graphics, Mask, Node, Vec2 } from '#engine';
import { showScene } from '../showScene';

const SIDE = 100;

/** Red squares side by side, each with one effect that the batch draws. */
function patch(parent: Node, place: number, look: (square: Graphics) => void): void {
  const node = parent.addChild(new Node(`patch ${place}`));
  node.x = (place - 3) * SIDE;
  const square = node.addComponent(Graphics);
  square.fillColor = Color.hex('#ff0000');
  square.fillRect(-SIDE / 2, -SIDE / 2, SIDE, SIDE);
  look(square);
}

function maskedBy(parent: Node, width: number, inverted: boolean): Node {
  const node = parent.addChild(new Node('mask'));
  node.setContentSize(width, SIDE);
  node.addComponent(Mask).inverted = inverted;
  return node;
}

void showScene((canvas) => {
  // A blur changes nothing in a plain colour, but has a program of its own.
  patch(canvas, 0, (square) => square.getMaterial(0).setProperty('resolution', new Vec2(100, 100)));
  patch(canvas, 1, (square) => {
    square.white = 0.6;
  });
  patch(canvas, 2, (square) => {
    square.grey = 1;
  });
  patch(canvas, 3, ({ node }) => {
    node.opacity = 153;
  });
  // Seen between 125 and 275 from the middle; of patch 5 only what lies within 210.
  const ring = maskedBy(maskedBy(canvas, 550, false), 250, true);
  patch(ring, 4, () => {});
  patch(maskedBy(ring, 420, false), 5, () => {});
  patch(ring, 6, () => {});
});
