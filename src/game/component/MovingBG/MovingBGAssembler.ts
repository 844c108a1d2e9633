import {
  drawImagePart,
  Matrix,
  type Painter,
  type Sprite,
  type SpriteAssembler,
  type SpriteFrame,
  Vec2,
} from '#engine';

const OPAQUE_WHITE = 0xffffffff;
const translation = new Matrix();
const copyMatrix = new Matrix();

/** Draws a scrolling image that wraps around: whatever leaves the node on one side reappears on the other. */
export class MovingBGAssembler implements SpriteAssembler {
  /**
   * Distance per second, as a fraction of the image's size. A positive x moves the image to the left, and a positive y
   * moves it down.
   */
  speed = new Vec2();
  private readonly offset = new Vec2();

  scroll(dt: number): void {
    const { offset, speed } = this;
    offset.setVal(getFractionalPart(offset.x - speed.x * dt), getFractionalPart(offset.y - speed.y * dt));
  }

  /** Draws four shifted copies of the image, which fill the node together. Ignores the node's colour and opacity. */
  draw(painter: Painter, matrix: Matrix, sprite: Sprite, frame: SpriteFrame): void {
    const { x, y } = this.offset;
    this.drawCopy(painter, matrix, sprite, frame, x, y);
    this.drawCopy(painter, matrix, sprite, frame, x - 1, y);
    this.drawCopy(painter, matrix, sprite, frame, x, y - 1);
    this.drawCopy(painter, matrix, sprite, frame, x - 1, y - 1);
  }

  /**
   * Draws the part of the image that is still visible after the image was moved. `x` and `y` are the distances, as
   * fractions of the image's size.
   */
  private drawCopy(
    painter: Painter,
    matrix: Matrix,
    sprite: Sprite,
    frame: SpriteFrame,
    x: number,
    y: number,
  ): void {
    translation.tx = x * sprite.node.width;
    translation.ty = y * sprite.node.height;
    drawImagePart(
      painter,
      matrix.multiply(translation, copyMatrix),
      sprite,
      frame,
      OPAQUE_WHITE,
      Math.max(0, -x),
      Math.max(0, -y),
      Math.min(1, 1 - x),
      Math.min(1, 1 - y),
    );
  }
}

const getFractionalPart = (value: number): number => value - Math.floor(value);
