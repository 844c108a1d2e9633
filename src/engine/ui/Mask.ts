import { SpriteFrame } from '../assets';
import type { Affine } from '../core/affine';
import { Place } from '../core/drawOrder';
import type { Painter } from '../core/painter';
import { picture } from '../core/picture';
import { component } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { type Point, Vec2 } from '../core/vec2';
import { Graphics } from './Graphics';
import { shownField } from './shownField';
import { drawPart } from './spriteShapes';

export enum MaskType {
  RECT,
  /** The opaque part of a picture. */
  IMAGE,
  /** What is drawn into `graphics`. */
  SHAPE,
}

const WHITE = 0xffffffff;
const QUAD = [0, 1, 2, 0, 2, 3];
const corners = new Float32Array(16);
const local = new Vec2();

/** Clips everything below its node, drawing and touches alike. */
@component('Mask')
export class Mask extends RenderComponent {
  override readonly maskEnd = new Place();

  @shownField(MaskType) type = MaskType.RECT;
  /** Shows what lies outside instead. */
  @shownField(Boolean) inverted = false;
  /** Pixels of the picture that are less opaque count as outside, 0..1. */
  @shownField(Number) alphaThreshold = 0.1;
  @shownField(SpriteFrame) spriteFrame: SpriteFrame | null = null;
  /** Draw the shape here. */
  readonly graphics = new Graphics();

  private matrix!: Affine;
  private readonly drawStencil = (painter: Painter) => this.paintStencil(painter);

  changed(): void {
    picture.version++;
  }

  override containsPoint(world: Point): boolean {
    const { node } = this;
    node.toLocal(world, local);
    let isInside: boolean;
    if (this.type === MaskType.SHAPE) {
      isInside = this.graphics.covers(local);
    } else {
      const x = local.x + node.anchorX * node.width;
      const y = local.y + node.anchorY * node.height;
      isInside = x >= 0 && x <= node.width && y >= 0 && y <= node.height;
    }
    return isInside !== this.inverted;
  }

  override draw(painter: Painter, matrix: Affine): void {
    this.matrix = matrix;
    painter.pushMask(
      this.inverted,
      this.drawStencil,
      this.type === MaskType.IMAGE ? this.alphaThreshold : undefined,
    );
  }

  private paintStencil(painter: Painter): void {
    const { node, matrix, spriteFrame: frame } = this;
    if (this.type === MaskType.SHAPE) {
      this.graphics.draw(painter, matrix, 1);
    } else if (this.type === MaskType.IMAGE && frame) {
      drawPart(painter, matrix, this, frame, WHITE, 0, 0, 1, 1);
    } else {
      const left = -node.anchorX * node.width;
      const bottom = -node.anchorY * node.height;
      corners[0] = corners[12] = left;
      corners[1] = corners[5] = bottom;
      corners[4] = corners[8] = left + node.width;
      corners[9] = corners[13] = bottom + node.height;
      painter.triangles(null, matrix, corners, 4, QUAD, QUAD.length, WHITE, 0);
    }
  }
}
