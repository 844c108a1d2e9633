import { Affine, drawPart, type Painter, type Sprite, type SpriteAssembler, type SpriteFrame } from '#engine';

const fitted = new Affine();

/** Covers the node with a picture that keeps its proportions: what sticks out is cut off evenly on two sides. */
export class GTAutoFitSpriteAssembler2D implements SpriteAssembler {
  draw(painter: Painter, matrix: Affine, sprite: Sprite, frame: SpriteFrame, tint: number): void {
    const { width, height, anchorX, anchorY } = sprite.node;
    const { size } = frame;
    const across = size.width / width;
    const up = size.height / height;
    // The part of the picture that shows, along each side.
    const partX = across > up ? up / across : 1;
    const partY = across > up ? 1 : across / up;
    if (!(partX > 0 && partY > 0)) {
      drawPart(painter, matrix, sprite, frame, tint, 0, 0, 1, 1);
      return;
    }
    const { a, b, c, d, tx, ty } = matrix;
    // The node's middle shows the picture's, so everything grows from there.
    const x = (0.5 - anchorX) * width * (1 - 1 / partX);
    const y = (0.5 - anchorY) * height * (1 - 1 / partY);
    fitted.a = a / partX;
    fitted.b = b / partX;
    fitted.c = c / partY;
    fitted.d = d / partY;
    fitted.tx = tx + a * x + c * y;
    fitted.ty = ty + b * x + d * y;
    const left = (1 - partX) / 2;
    const bottom = (1 - partY) / 2;
    drawPart(painter, fitted, sprite, frame, tint, left, bottom, left + partX, bottom + partY);
  }
}
