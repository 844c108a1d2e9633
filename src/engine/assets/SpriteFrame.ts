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
  /** Size of the image before trimming, in design pixels. Default: the size of the area in the texture. */
  size?: Size;
  /**
   * Area that is left after trimming, measured from the lower left corner of the untrimmed image. Default: the whole
   * image.
   */
  contentArea?: Rect;
  border?: Insets;
}

/** An image that sprites can display: an area of a texture, with its size in design pixels. */
export class SpriteFrame extends Asset {
  readonly texture: Texture;
  /** Area in the texture, in pixels from the upper left corner. */
  readonly rect: Rect;
  readonly size: Size;
  readonly contentArea: Rect;
  /** Margins that keep their size when a sliced sprite is stretched. */
  readonly border: Insets;

  /** Left edge of `contentArea`, as a fraction of the image's width. */
  readonly left: number;
  /** Bottom edge of `contentArea`, as a fraction of the image's height. */
  readonly bottom: number;
  /** Right edge of `contentArea`, as a fraction of the image's width. */
  readonly right: number;
  /** Top edge of `contentArea`, as a fraction of the image's height. */
  readonly top: number;

  /** Left edge of `rect`, as a fraction of the texture's width. */
  readonly u0: number;
  /** Top edge of `rect`, as a fraction of the texture's height. */
  readonly v0: number;
  /** Right edge of `rect`, as a fraction of the texture's width. */
  readonly u1: number;
  /** Bottom edge of `rect`, as a fraction of the texture's height. */
  readonly v1: number;

  constructor(texture = new Texture(), rect?: Rect, options: SpriteFrameOptions = {}) {
    super();
    this.texture = texture;
    this.rect = rect ?? new Rect(0, 0, texture.width, texture.height);
    this.size = options.size ?? new Size(this.rect.width, this.rect.height);
    this.contentArea = options.contentArea ?? new Rect(0, 0, this.size.width, this.size.height);
    this.border = options.border ?? { left: 0, right: 0, top: 0, bottom: 0 };
    const { size, contentArea } = this;
    this.left = contentArea.x / size.width;
    this.bottom = contentArea.y / size.height;
    this.right = (contentArea.x + contentArea.width) / size.width;
    this.top = (contentArea.y + contentArea.height) / size.height;

    // Avoid a division by zero, because textures have no size in headless mode.
    const width = texture.width || 1;
    const height = texture.height || 1;
    this.u0 = this.rect.x / width;
    this.v0 = this.rect.y / height;
    this.u1 = (this.rect.x + this.rect.width) / width;
    this.v1 = (this.rect.y + this.rect.height) / height;
  }

  override finishLoading(parts: readonly Asset[]): void {
    super.finishLoading([...parts, this.texture]);
  }
}
