import { Affine, drawPart, type Painter, type Sprite, type SpriteFrame } from '#engine';

/** Of the disc's picture: a strip through its middle, which can be drawn out to any length. */
const STRIP = 0.02;
const spot = new Affine();

/** Draws round strokes for a sprite that shows a white disc. */
export class Brush {
  private painter!: Painter;
  private matrix!: Affine;
  private sprite!: Sprite;
  private frame!: SpriteFrame;

  /** With what the sprite's assembler is given. */
  take(painter: Painter, matrix: Affine, sprite: Sprite, frame: SpriteFrame): void {
    this.painter = painter;
    this.matrix = matrix;
    this.sprite = sprite;
    this.frame = frame;
  }

  disc(x: number, y: number, radius: number, tint: number): void {
    const scale = (2 * radius) / this.sprite.node.width;
    this.lay(x, y, scale, 0);
    spot.d = scale;
    this.stamp(0, 1, tint);
  }

  /** A stroke without ends. */
  bar(fromX: number, fromY: number, toX: number, toY: number, radius: number, tint: number): void {
    const { width } = this.sprite.node;
    const x = toX - fromX;
    const y = toY - fromY;
    const across = (2 * radius) / width / Math.hypot(x, y);
    this.lay(fromX + x / 2, fromY + y / 2, x / (STRIP * width), y / (STRIP * width));
    spot.c = -y * across;
    spot.d = x * across;
    this.stamp((1 - STRIP) / 2, (1 + STRIP) / 2, tint);
  }

  /** Where the stroke's middle is, and where its length leads. */
  private lay(x: number, y: number, a: number, b: number): void {
    spot.a = a;
    spot.b = b;
    spot.c = 0;
    spot.tx = x;
    spot.ty = y;
  }

  private stamp(from: number, to: number, tint: number): void {
    this.matrix.multiply(spot, spot);
    drawPart(this.painter, spot, this.sprite, this.frame, tint, from, 0, to, 1);
  }
}
