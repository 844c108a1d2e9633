import { SpriteFrame } from '../assets';
import type { Affine } from '../core/affine';
import type { Painter } from '../core/painter';
import { picture } from '../core/picture';
import { quad } from '../core/quad';
import { component, field } from '../core/registry';
import { RenderComponent } from '../core/renderComponent';
import { Size } from '../core/size';
import { Vec2 } from '../core/vec2';
import { shownField } from './shownField';
import { drawPart, drawRadial, drawSliced, drawTiled } from './spriteShapes';

export enum SizeMode {
  /** The picture fills the node; a node without any size takes the picture's. */
  CUSTOM,
  /** The node takes the size of the picture without its clear edges. */
  TRIMMED,
  /** The node takes the picture's full size. */
  RAW,
}

export enum SpriteType {
  SIMPLE,
  /** Corners keep their size, edges and middle stretch. */
  SLICED,
  /** The picture repeats from the lower left. */
  TILED,
  /** Only a part shows: bars, dials. */
  FILLED,
}

export enum FillType {
  HORIZONTAL,
  VERTICAL,
  RADIAL,
}

/** Fills a sprite's node with its picture in a manner of its own. */
export interface SpriteAssembler {
  draw(painter: Painter, matrix: Affine, sprite: Sprite, frame: SpriteFrame, tint: number): void;
}

const trimmed = new WeakMap<SpriteFrame, SpriteFrame>();

/** The packed pixels as a whole picture. */
function withoutEdges(frame: SpriteFrame): SpriteFrame {
  let cut = trimmed.get(frame);
  if (!cut) {
    const size = new Size(frame.trim.width, frame.trim.height);
    cut = new SpriteFrame(frame.texture, frame.rect, { size, border: frame.border });
    trimmed.set(frame, cut);
  }
  return cut;
}

/** Shows a picture on its node. */
@component('Sprite')
export class Sprite extends RenderComponent {
  @shownField(FillType) fillType = FillType.HORIZONTAL;
  /** Shown part, 0..1; negative fills the other way. */
  @shownField(Number) fillRange = 1;
  /** Where filling begins, 0..1; radial: parts of a turn from the right, counter-clockwise. */
  @shownField(Number) fillStart = 0;
  /** Middle of a radial fill, in parts of the node's size. */
  @shownField(Vec2) fillCenter = new Vec2(0.5, 0.5);

  /** Draws the picture in place of the sprite's type. */
  assembler: SpriteAssembler | null = null;

  private frame: SpriteFrame | null = null;
  /** The same, but for clear edges that the node leaves out. */
  private drawn: SpriteFrame | null = null;
  private sizing = SizeMode.CUSTOM;
  private shape = SpriteType.SIMPLE;
  /** Where the packed pixels lie in the node, in parts of its size. */
  private left = 0;
  private right = 1;
  private bottom = 0;
  private top = 1;

  @field(SpriteFrame)
  get spriteFrame(): SpriteFrame | null {
    return this.frame;
  }

  set spriteFrame(frame: SpriteFrame | null) {
    if (frame === this.frame) return;
    this.frame = frame ?? null;
    this.fit();
  }

  @field(SizeMode)
  get sizeMode(): SizeMode {
    return this.sizing;
  }

  set sizeMode(mode: SizeMode) {
    this.sizing = mode;
    this.fit();
  }

  @field(SpriteType)
  get type(): SpriteType {
    return this.shape;
  }

  set type(type: SpriteType) {
    this.shape = type;
    picture.version++;
  }

  changed(): void {
    picture.version++;
  }

  override draw(painter: Painter, matrix: Affine, alpha: number): void {
    const { drawn: frame, node } = this;
    if (!frame) return;
    const { width, height, anchorX, anchorY } = node;
    const tint = node.tint(alpha);
    if (this.assembler) {
      this.assembler.draw(painter, matrix, this, frame, tint);
    } else if (this.shape === SpriteType.SIMPLE) {
      const place = quad(
        (this.left - anchorX) * width,
        (this.bottom - anchorY) * height,
        (this.right - anchorX) * width,
        (this.top - anchorY) * height,
        frame.u0,
        frame.v0,
        frame.u1,
        frame.v1,
      );
      painter.rect(frame.texture, matrix, place, tint, this.effects);
    } else if (this.shape === SpriteType.SLICED) {
      drawSliced(painter, matrix, this, frame, tint);
    } else if (this.shape === SpriteType.TILED) {
      drawTiled(painter, matrix, this, frame, tint);
    } else {
      this.drawFilled(painter, matrix, frame, tint);
    }
  }

  private fit(): void {
    picture.version++;
    const { frame, node } = this;
    this.drawn = frame && this.sizing === SizeMode.TRIMMED ? withoutEdges(frame) : frame;
    if (!this.drawn) return;
    const { size, trim } = this.drawn;
    this.left = trim.x / size.width;
    this.right = (trim.x + trim.width) / size.width;
    this.bottom = trim.y / size.height;
    this.top = (trim.y + trim.height) / size.height;
    if (this.sizing !== SizeMode.CUSTOM || (node.width === 0 && node.height === 0)) node.setContentSize(size);
  }

  private drawFilled(painter: Painter, matrix: Affine, frame: SpriteFrame, tint: number): void {
    const { fillType, fillStart: start, fillRange: range, fillCenter } = this;
    if (fillType === FillType.RADIAL) {
      drawRadial(painter, matrix, this, frame, tint, fillCenter, start, range);
      return;
    }
    const from = Math.max(0, Math.min(start, start + range));
    const to = Math.min(1, Math.max(start, start + range));
    if (fillType === FillType.HORIZONTAL) drawPart(painter, matrix, this, frame, tint, from, 0, to, 1);
    else drawPart(painter, matrix, this, frame, tint, 0, from, 1, to);
  }
}
