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

interface SpriteFrameOptions {
  /** Untrimmed size in design pixels. Default: the size of the area in the texture. */
  size?: Size;
  /** Area of the packed pixels within the untrimmed image, from its lower left corner. Default: the whole image. */
  trim?: Rect;
  border?: Insets;
}

/** An image that sprites can display: an area of a texture, with its size in design pixels. */
export class SpriteFrame extends Asset {
  readonly texture: Texture;
  /** Area in the texture, in texture pixels from the upper left corner. */
  readonly rect: Rect;
  readonly size: Size;
  readonly trim: Rect;
  /** The margins that a sliced sprite doesn't stretch. */
  readonly border: Insets;

  /** Texture coordinates of the upper left and lower right corners. */
  readonly u0: number;
  readonly v0: number;
  readonly u1: number;
  readonly v1: number;

  constructor(texture = new Texture(), rect?: Rect, options: SpriteFrameOptions = {}) {
    super();
    this.texture = texture;
    this.rect = rect ?? new Rect(0, 0, texture.width, texture.height);
    this.size = options.size ?? new Size(this.rect.width, this.rect.height);
    this.trim = options.trim ?? new Rect(0, 0, this.size.width, this.size.height);
    this.border = options.border ?? { left: 0, right: 0, top: 0, bottom: 0 };

    // Textures have no image data and no size in headless mode.
    const width = texture.width || 1;
    const height = texture.height || 1;
    this.u0 = this.rect.x / width;
    this.v0 = this.rect.y / height;
    this.u1 = (this.rect.x + this.rect.width) / width;
    this.v1 = (this.rect.y + this.rect.height) / height;
  }

  override markLoaded(parts: readonly Asset[]): void {
    super.markLoaded([...parts, this.texture]);
  }
}
