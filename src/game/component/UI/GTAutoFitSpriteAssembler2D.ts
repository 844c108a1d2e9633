import {
  drawImagePart,
  Matrix,
  type Painter,
  type Sprite,
  type SpriteAssembler,
  type SpriteFrame,
} from '#engine';

const fittedMatrix = new Matrix();

/** Fills the node with an image without distorting it. Parts that don't fit are cropped equally on both sides. */
export class GTAutoFitSpriteAssembler2D implements SpriteAssembler {
  draw(painter: Painter, matrix: Matrix, sprite: Sprite, frame: SpriteFrame, tint: number): void {
    const { width, height, anchorX, anchorY } = sprite.node;
    const { size } = frame;
    const ratioX = size.width / width;
    const ratioY = size.height / height;
    // Visible fraction of the image along each axis.
    const partX = ratioX > ratioY ? ratioY / ratioX : 1;
    const partY = ratioX > ratioY ? 1 : ratioX / ratioY;
    if (!(partX > 0 && partY > 0)) {
      drawImagePart(painter, matrix, sprite, frame, tint, 0, 0, 1, 1);
      return;
    }
    const { a, b, c, d, tx, ty } = matrix;
    // Keep the scaled image centred on the node.
    const x = (0.5 - anchorX) * width * (1 - 1 / partX);
    const y = (0.5 - anchorY) * height * (1 - 1 / partY);
    fittedMatrix.a = a / partX;
    fittedMatrix.b = b / partX;
    fittedMatrix.c = c / partY;
    fittedMatrix.d = d / partY;
    fittedMatrix.tx = tx + a * x + c * y;
    fittedMatrix.ty = ty + b * x + d * y;
    const left = (1 - partX) / 2;
    const bottom = (1 - partY) / 2;
    drawImagePart(painter, fittedMatrix, sprite, frame, tint, left, bottom, left + partX, bottom + partY);
  }
}
