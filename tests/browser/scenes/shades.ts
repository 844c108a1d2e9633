import { Color, Graphics, Node, Vec2 } from '#engine';
import { showScene } from '../showScene';

/** What materials ask for; each has a program of its own. */
const VALUES = { amplitude: 0.1, time: 1, lights: new Float32Array(64), dir: new Vec2(0.1, 0) };

/** Squares side by side, one with each shade. */
void showScene((canvas) => {
  for (const [place, [name, value]] of Object.entries(VALUES).entries()) {
    const square = canvas.addChild(new Node(name)).addComponent(Graphics);
    square.node.x = (place - 1.5) * 100;
    square.fillColor = Color.hex('#ff0000');
    square.fillRect(-50, -50, 100, 100);
    square.getMaterial(0).setProperty(name, value);
  }
});
