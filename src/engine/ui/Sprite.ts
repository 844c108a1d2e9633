import { SpriteFrame } from '../assets';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import { setTempQuad } from '../core/quad';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { screenChangeCounter } from '../core/screenChangeCounter';
import { Size } from '../core/size';
import { Vec2 } from '../core/vec2';
import { fieldWithRefresh } from './fieldWithRefresh';
import { drawImagePart, drawNineSliceImage, drawRadialFill, drawTiledImage } from './spriteShapes';

export enum SizeMode {
  /** The image is stretched to the size of the node. If the node has no size, it gets the size of the image. */
  CUSTOM,
  /** The node gets the size of the image without its transparent edges. */
  TRIMMED,
  /** The node gets the full size of the image, including its transparent edges. */
  RAW,
}

export enum SpriteType {
  SIMPLE,
  /** The corners keep their size, while the edges and the middle are stretched. */
  SLICED,
  /** The image is repeated, starting at the lower left. */
  TILED,
  /** Only a part of the image is visible, for example in progress bars. */
  FILLED,
}

export enum FillType {
  HORIZONTAL,
  VERTICAL,
  RADIAL,
}

/** Draws a sprite's image in a custom way. */
export interface SpriteAssembler {
  draw(painter: Painter, matrix: Matrix, sprite: Sprite, frame: SpriteFrame, tint: number): void;
}

const trimmedFrames = new WeakMap<SpriteFrame, SpriteFrame>();

/** Returns a copy of the frame without transparent edges. */
function getTrimmedFrame(frame: SpriteFrame): SpriteFrame {
  let trimmedFrame = trimmedFrames.get(frame);
  if (!trimmedFrame) {
    const size = new Size(frame.contentArea.width, frame.contentArea.height);
    trimmedFrame = new SpriteFrame(frame.texture, frame.rect, { size, border: frame.border });
    trimmedFrames.set(frame, trimmedFrame);
  }
  return trimmedFrame;
}

/** Displays an image on its node. */
@component('Sprite')
export class Sprite extends RenderComponent {
  @fieldWithRefresh(FillType) fillType = FillType.HORIZONTAL;
  /** The visible fraction of the image, from 0 to 1. A negative value fills the image in the opposite direction. */
  @fieldWithRefresh(Number) fillRange = 1;
  /**
   * Where the visible part starts, from 0 to 1. For a radial fill, this is a fraction of a full turn, measured
   * counter-clockwise from the right.
   */
  @fieldWithRefresh(Number) fillStart = 0;
  /** Centre of a radial fill, as fractions of the node's size. */
  @fieldWithRefresh(Vec2) fillCenter = new Vec2(0.5, 0.5);

  /** Draws the image in a custom way. If this is set, `type` has no effect. */
  assembler: SpriteAssembler | null = null;

  private frame: SpriteFrame | null = null;
  /** The frame that is actually drawn. If `sizeMode` is `TRIMMED`, its transparent edges are removed. */
  private drawnSpriteFrame: SpriteFrame | null = null;
  private _sizeMode = SizeMode.CUSTOM;
  private _type = SpriteType.SIMPLE;

  @field(SpriteFrame)
  get spriteFrame(): SpriteFrame | null {
    return this.frame;
  }

  set spriteFrame(frame: SpriteFrame | null) {
    if (frame === this.frame) return;
    this.frame = frame ?? null;
    this.updateDrawnSpriteFrame();
  }

  @field(SizeMode)
  get sizeMode(): SizeMode {
    return this._sizeMode;
  }

  set sizeMode(mode: SizeMode) {
    this._sizeMode = mode;
    this.updateDrawnSpriteFrame();
  }

  @field(SpriteType)
  get type(): SpriteType {
    return this._type;
  }

  set type(type: SpriteType) {
    this._type = type;
    screenChangeCounter.count++;
  }

  refresh(): void {
    screenChangeCounter.count++;
  }

  override draw(painter: Painter, matrix: Matrix, alpha: number): void {
    const { drawnSpriteFrame: frame, node } = this;
    if (!frame) return;
    const { width, height, anchorX, anchorY } = node;
    const tint = node.getTintWithAlpha(alpha);
    if (this.assembler) {
      this.assembler.draw(painter, matrix, this, frame, tint);
    } else if (this._type === SpriteType.SIMPLE) {
      const quad = setTempQuad(
        (frame.left - anchorX) * width,
        (frame.bottom - anchorY) * height,
        (frame.right - anchorX) * width,
        (frame.top - anchorY) * height,
        frame.u0,
        frame.v0,
        frame.u1,
        frame.v1,
      );
      painter.drawQuad(frame.texture, matrix, quad, tint, this.packedColorEffects);
    } else if (this._type === SpriteType.SLICED) {
      drawNineSliceImage(painter, matrix, this, frame, tint);
    } else if (this._type === SpriteType.TILED) {
      drawTiledImage(painter, matrix, this, frame, tint);
    } else {
      this.drawFilledPart(painter, matrix, frame, tint);
    }
  }

  private updateDrawnSpriteFrame(): void {
    screenChangeCounter.count++;
    const { frame, node } = this;
    this.drawnSpriteFrame = frame && this._sizeMode === SizeMode.TRIMMED ? getTrimmedFrame(frame) : frame;
    if (!this.drawnSpriteFrame) return;
    if (this._sizeMode !== SizeMode.CUSTOM || (node.width === 0 && node.height === 0))
      node.setContentSize(this.drawnSpriteFrame.size);
  }

  private drawFilledPart(painter: Painter, matrix: Matrix, frame: SpriteFrame, tint: number): void {
    const { fillType, fillStart: start, fillRange: range, fillCenter } = this;
    if (fillType === FillType.RADIAL) {
      drawRadialFill(painter, matrix, this, frame, tint, fillCenter, start, range);
      return;
    }
    const from = Math.max(0, Math.min(start, start + range));
    const to = Math.min(1, Math.max(start, start + range));
    if (fillType === FillType.HORIZONTAL) drawImagePart(painter, matrix, this, frame, tint, from, 0, to, 1);
    else drawImagePart(painter, matrix, this, frame, tint, 0, from, 1, to);
  }
}
