import { SpriteFrame } from '../assets';
import { MaskEnd } from '../core/drawOrder';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import { component } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { screenChangeCounter } from '../core/screenChangeCounter';
import { type Point, Vec2 } from '../core/vec2';
import { fieldWithRefresh } from './fieldWithRefresh';
import { Graphics } from './Graphics';
import { drawImagePart } from './spriteShapes';

export enum MaskType {
  RECT,
  /** The mask has the shape of the opaque pixels in `spriteFrame`. */
  IMAGE,
  /** The mask has the shape that is drawn with `graphics`. */
  SHAPE,
}

const WHITE = 0xffffffff;
const QUAD_INDICES = [0, 1, 2, 0, 2, 3];
const cornerVertices = new Float32Array(16);
const tempLocalPoint = new Vec2();

/** Only shows the parts of its node's children that are inside the mask. Touches outside it are ignored as well. */
@component('Mask')
export class Mask extends RenderComponent {
  override readonly maskEnd = new MaskEnd();

  @fieldWithRefresh(MaskType) type = MaskType.RECT;
  /** Whether the area outside the mask is visible instead of the area inside. */
  @fieldWithRefresh(Boolean) inverted = false;
  /** Minimum opacity of the image's pixels that belong to the mask, from 0 to 1. */
  @fieldWithRefresh(Number) alphaThreshold = 0.1;
  @fieldWithRefresh(SpriteFrame) spriteFrame: SpriteFrame | null = null;
  /** Draws the shape of the mask if `type` is `SHAPE`. */
  readonly graphics = new Graphics();

  private worldMatrix!: Matrix;
  private readonly drawStencilCallback = (painter: Painter) => this.drawStencil(painter);

  refresh(): void {
    screenChangeCounter.count++;
  }

  override containsPoint(world: Point): boolean {
    const { node } = this;
    node.worldToLocal(world, tempLocalPoint);
    const isInside =
      this.type === MaskType.SHAPE
        ? this.graphics.containsLocalPoint(tempLocalPoint)
        : node.getLocalBounds().contains(tempLocalPoint);
    return isInside !== this.inverted;
  }

  override draw(painter: Painter, matrix: Matrix): void {
    this.worldMatrix = matrix;
    painter.pushMask(
      this.inverted,
      this.drawStencilCallback,
      this.type === MaskType.IMAGE ? this.alphaThreshold : undefined,
    );
  }

  private drawStencil(painter: Painter): void {
    const { node, worldMatrix, spriteFrame: frame } = this;
    if (this.type === MaskType.SHAPE) {
      this.graphics.draw(painter, worldMatrix, 1);
    } else if (this.type === MaskType.IMAGE && frame) {
      drawImagePart(painter, worldMatrix, this, frame, WHITE, 0, 0, 1, 1);
    } else {
      const left = -node.anchorX * node.width;
      const bottom = -node.anchorY * node.height;
      cornerVertices[0] = cornerVertices[12] = left;
      cornerVertices[1] = cornerVertices[5] = bottom;
      cornerVertices[4] = cornerVertices[8] = left + node.width;
      cornerVertices[9] = cornerVertices[13] = bottom + node.height;
      painter.drawTriangles(null, worldMatrix, cornerVertices, QUAD_INDICES, QUAD_INDICES.length, WHITE, 0);
    }
  }
}
