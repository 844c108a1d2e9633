import {
  Affine,
  drawPart,
  type Painter,
  type Sprite,
  type SpriteAssembler,
  type SpriteFrame,
  Vec2,
} from '#engine';

const OPAQUE_WHITE = 0xffffffff;
const moved = new Affine();

/** Draws a picture that has wandered out of its node on one side and comes in again on the other. */
export class MovingBGAssembler implements SpriteAssembler {
  /** In picture sizes a second; the picture goes against it, as the ground does beneath a runner. */
  speed = new Vec2();
  private readonly way = new Vec2();

  advance(dt: number): void {
    const { way, speed } = this;
    way.setVal(wrap(way.x - speed.x * dt), wrap(way.y - speed.y * dt));
  }

  /** The ground keeps its colours, whatever its node's colour and opacity. */
  draw(painter: Painter, matrix: Affine, sprite: Sprite, frame: SpriteFrame): void {
    const { x, y } = this.way;
    this.drawCopy(painter, matrix, sprite, frame, x, y);
    this.drawCopy(painter, matrix, sprite, frame, x - 1, y);
    this.drawCopy(painter, matrix, sprite, frame, x, y - 1);
    this.drawCopy(painter, matrix, sprite, frame, x - 1, y - 1);
  }

  /** What the node shows of the picture at this distance, in picture sizes. */
  private drawCopy(
    painter: Painter,
    matrix: Affine,
    sprite: Sprite,
    frame: SpriteFrame,
    x: number,
    y: number,
  ): void {
    const right = x * sprite.node.width;
    const up = y * sprite.node.height;
    moved.a = matrix.a;
    moved.b = matrix.b;
    moved.c = matrix.c;
    moved.d = matrix.d;
    moved.tx = matrix.tx + matrix.a * right + matrix.c * up;
    moved.ty = matrix.ty + matrix.b * right + matrix.d * up;
    const left = Math.max(0, -x);
    const bottom = Math.max(0, -y);
    drawPart(
      painter,
      moved,
      sprite,
      frame,
      OPAQUE_WHITE,
      left,
      bottom,
      Math.min(1, 1 - x),
      Math.min(1, 1 - y),
    );
  }
}

const wrap = (share: number): number => share - Math.floor(share);
