import { Color, Graphics, Node, Vec2 } from '#engine';
import { showScene } from '../showScene';

/** Material properties with values for the test. Each property needs its own shader program. */
const MATERIAL_PROPERTIES = { amplitude: 0.1, time: 1, lights: new Float32Array(64), dir: new Vec2(0.1, 0) };

/** Displays a row of squares, one for each material property. */
void showScene((canvas) => {
  for (const [index, [name, value]] of Object.entries(MATERIAL_PROPERTIES).entries()) {
    const square = canvas.addChild(new Node(name)).addComponent(Graphics);
    square.node.x = (index - 1.5) * 100;
    square.fillColor = Color.fromHex('#ff0000');
    square.fillRect(-50, -50, 100, 100);
    square.getMaterial(0).setProperty(name, value);
  }
});
