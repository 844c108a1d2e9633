import { drawImagePart, Matrix, type Painter, type Sprite, type SpriteFrame } from '#engine';

/**
 * Width of the strip in the middle of the disc image, as a fraction of the image's width. The strip is stretched to
 * draw a stroke.
 */
const STRETCHED_IMAGE_FRACTION = 0.02;
const imageTransform = new Matrix();

/** Draws strokes with round ends, using a sprite that displays a white disc. */
export class RoundedLinePainter {
  private painter!: Painter;
  private matrix!: Matrix;
  private sprite!: Sprite;
  private frame!: SpriteFrame;

  /** Has to be called before drawing. The arguments are the ones that the sprite passes to its assembler. */
  beginDrawing(painter: Painter, matrix: Matrix, sprite: Sprite, frame: SpriteFrame): void {
    this.painter = painter;
    this.matrix = matrix;
    this.sprite = sprite;
    this.frame = frame;
  }

  drawDisc(x: number, y: number, radius: number, tint: number): void {
    const scale = (2 * radius) / this.sprite.node.width;
    this.setImageTransform(x, y, scale, 0);
    imageTransform.d = scale;
    this.drawImageStrip(0, 1, tint);
  }

  /** Draws a stroke without its round ends. */
  drawStroke(fromX: number, fromY: number, toX: number, toY: number, radius: number, tint: number): void {
    const { width } = this.sprite.node;
    const x = toX - fromX;
    const y = toY - fromY;
    const widthRatio = (2 * radius) / width / Math.hypot(x, y);
    this.setImageTransform(
      fromX + x / 2,
      fromY + y / 2,
      x / (STRETCHED_IMAGE_FRACTION * width),
      y / (STRETCHED_IMAGE_FRACTION * width),
    );
    imageTransform.c = -y * widthRatio;
    imageTransform.d = x * widthRatio;
    this.drawImageStrip((1 - STRETCHED_IMAGE_FRACTION) / 2, (1 + STRETCHED_IMAGE_FRACTION) / 2, tint);
  }

  /** Places the strip. (x, y) is its middle, and (a, b) is the vector along its length. */
  private setImageTransform(x: number, y: number, a: number, b: number): void {
    imageTransform.a = a;
    imageTransform.b = b;
    imageTransform.c = 0;
    imageTransform.tx = x;
    imageTransform.ty = y;
  }

  private drawImageStrip(from: number, to: number, tint: number): void {
    this.matrix.multiply(imageTransform, imageTransform);
    drawImagePart(this.painter, imageTransform, this.sprite, this.frame, tint, from, 0, to, 1);
  }
}
