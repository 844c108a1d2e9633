import { Rect } from '../core/rect';
import { Size } from '../core/size';
import { Asset } from './Asset';
import { Texture } from './Texture';

interface Insets {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

interface FrameShape {
  /** Untrimmed size in design pixels; default: the place's own size. */
  size?: Size;
  /** Where the packed pixels lie in the untrimmed picture, from its lower left; default: they fill it. */
  trim?: Rect;
  border?: Insets;
}

/** A picture that sprites show: a place in a texture, seen in design pixels. */
export class SpriteFrame extends Asset {
  readonly texture: Texture;
  /** Place in the texture in its pixels, from its upper left. */
  readonly rect: Rect;
  readonly size: Size;
  readonly trim: Rect;
  /** What a sliced sprite keeps unstretched at each edge. */
  readonly border: Insets;

  /** Texture coordinates of the upper left and the lower right corner. */
  readonly u0: number;
  readonly v0: number;
  readonly u1: number;
  readonly v1: number;

  constructor(texture = new Texture(), rect?: Rect, shape: FrameShape = {}) {
    super();
    this.texture = texture;
    this.rect = rect ?? new Rect(0, 0, texture.width, texture.height);
    this.size = shape.size ?? new Size(this.rect.width, this.rect.height);
    this.trim = shape.trim ?? new Rect(0, 0, this.size.width, this.size.height);
    this.border = shape.border ?? { left: 0, right: 0, top: 0, bottom: 0 };

    // Without a picture's data (headless) a texture has no size.
    const width = texture.width || 1;
    const height = texture.height || 1;
    this.u0 = this.rect.x / width;
    this.v0 = this.rect.y / height;
    this.u1 = (this.rect.x + this.rect.width) / width;
    this.v1 = (this.rect.y + this.rect.height) / height;
  }

  override loaded(parts: readonly Asset[]): void {
    super.loaded([...parts, this.texture]);
  }
}
