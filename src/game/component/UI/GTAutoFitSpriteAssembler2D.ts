import {
  drawImagePart,
  Matrix,
  type Painter,
  type Sprite,
  type SpriteAssembler,
  type SpriteFrame,
} from '#engine';

const enlargement = new Matrix();
const fittedMatrix = new Matrix();

/**
 * Fills the node with an image without distorting it. Parts that don't fit are cropped equally on both sides. The game
 * doesn't use this class yet.
 */
export class GTAutoFitSpriteAssembler2D implements SpriteAssembler {
  draw(painter: Painter, matrix: Matrix, sprite: Sprite, frame: SpriteFrame, tint: number): void {
    const { width, height, anchorX, anchorY } = sprite.node;
    const { size } = frame;
    const ratioX = size.width / width;
    const ratioY = size.height / height;
    // Visible fraction of the image along each axis.
    const partX = Math.min(1, ratioY / ratioX);
    const partY = Math.min(1, ratioX / ratioY);
    if (!(partX > 0 && partY > 0)) {
      drawImagePart(painter, matrix, sprite, frame, tint, 0, 0, 1, 1);
      return;
    }
    enlargement.a = 1 / partX;
    enlargement.d = 1 / partY;
    // Keep the enlarged image centred on the node.
    enlargement.tx = (0.5 - anchorX) * width * (1 - enlargement.a);
    enlargement.ty = (0.5 - anchorY) * height * (1 - enlargement.d);
    matrix.multiply(enlargement, fittedMatrix);
    const left = (1 - partX) / 2;
    const bottom = (1 - partY) / 2;
    drawImagePart(painter, fittedMatrix, sprite, frame, tint, left, bottom, left + partX, bottom + partY);
  }
}
