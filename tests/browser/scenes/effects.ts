import { ImageSource } from 'pixi.js';
import { Color, Graphics, Mask, Node, Sprite, SpriteFrame, Texture, Vec2 } from '#engine';
import { showScene } from '../showScene';

const SQUARE_SIZE = 100;

/** Adds a red square to a row of squares. `index` is its position in the row. */
function addSquare(parent: Node, index: number, applyEffect: (square: Graphics) => void): void {
  const node = parent.addChild(new Node(`square ${index}`));
  node.x = (index - 3) * SQUARE_SIZE;
  const square = node.addComponent(Graphics);
  square.fillColor = Color.fromHex('#ff0000');
  square.fillRect(-SQUARE_SIZE / 2, -SQUARE_SIZE / 2, SQUARE_SIZE, SQUARE_SIZE);
  applyEffect(square);
}

/** Adds a red image whose centre is to the right of the screen. */
function addImageBesideScreen(parent: Node, distance: number, y: number): Sprite {
  const resource = new OffscreenCanvas(SQUARE_SIZE, SQUARE_SIZE);
  const context = resource.getContext('2d')!;
  context.fillStyle = 'red';
  context.fillRect(0, 0, SQUARE_SIZE, SQUARE_SIZE);
  const node = parent.addChild(new Node('image beside the screen'));
  node.setPosition(375 + distance, y);
  const sprite = node.addComponent(Sprite);
  sprite.spriteFrame = new SpriteFrame(new Texture(new ImageSource({ resource })));
  return sprite;
}

function addMask(parent: Node, width: number, inverted: boolean): Node {
  const node = parent.addChild(new Node('mask'));
  node.setContentSize(width, SQUARE_SIZE);
  node.addComponent(Mask).inverted = inverted;
  return node;
}

void showScene((canvas) => {
  // A blur doesn't change a plain colour, but it needs its own shader program.
  addSquare(canvas, 0, (square) => square.getMaterial(0).setProperty('resolution', new Vec2(100, 100)));
  addSquare(canvas, 1, (square) => {
    square.whiteFlashStrength = 0.6;
  });
  addSquare(canvas, 2, (square) => {
    square.grayscaleStrength = 1;
  });
  addSquare(canvas, 3, ({ node }) => {
    node.opacity = 153;
  });
  // Only a corner of the first image is on the screen, and only the outline of the second one.
  addImageBesideScreen(canvas, SQUARE_SIZE / 2, 200).node.angle = 45;
  addImageBesideScreen(canvas, SQUARE_SIZE / 2 + 1, -200).setOutLine(Color.fromHex('#00ff00'), 0.008);
  // The masks only show the area between 125 and 275 pixels from the centre. Square 5 is also cut off at 210 pixels.
  const ring = addMask(addMask(canvas, 550, false), 250, true);
  addSquare(ring, 4, () => {});
  addSquare(addMask(ring, 420, false), 5, () => {});
  addSquare(ring, 6, () => {});
});
