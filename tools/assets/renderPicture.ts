import { deflateSync } from 'node:zlib';
import sharp from 'sharp';
import type { PictureSource } from './addPictures';
import type { BuildCache } from './BuildCache';
import { hash } from './hash';

/**
 * Number of texture pixels per design pixel. This is sharp on phones, whose screens are 1.4 to 1.9 times as wide as the
 * design. A picture that is displayed enlarged, or that is blurred anyway, can set a different scale with `data-scale`.
 */
const DEFAULT_PICTURE_SCALE = 1.5;

/** A rendered picture without its empty margins. */
export interface Picture {
  path: string;
  /** Hash of the picture's source and scale. */
  key: string;
  alone: boolean;
  width: number;
  height: number;
  /** RGBA pixels, compressed with deflate. */
  pixels: Uint8Array;
  /** Width and height before trimming, in design pixels. */
  size: [number, number];
  /**
   * Area that is left after trimming: x, y, width and height in design pixels, from the lower left corner. It is
   * missing if nothing was trimmed.
   */
  trim?: [number, number, number, number];
  /** Nine-slice margins: left, right, top and bottom. */
  border?: [number, number, number, number];
}

export async function renderPicture(source: PictureSource, cache: BuildCache): Promise<Picture> {
  const { path, image } = source;
  const svg = source.svg ?? (await createEmptyDrawing(image!));
  const key = hash(svg, String(DEFAULT_PICTURE_SCALE), ...(image ? [image] : []));
  return { ...(await cache.get(`picture-${key}`, () => draw(svg, image))), path, key };
}

/** Creates a drawing of the same size as an image, with one design pixel for each pixel. */
async function createEmptyDrawing(image: Uint8Array): Promise<string> {
  const { width, height } = await sharp(image).metadata();
  return `<svg width="${width}" height="${height}" data-scale="1"/>`;
}

async function draw(svg: string, image?: Uint8Array): Promise<Omit<Picture, 'path' | 'key'>> {
  const [tag] = /<svg\b[^>]*>/.exec(svg) ?? [];
  if (!tag) throw new Error('is not an SVG');
  const attribute = (name: string) => new RegExp(`\\s${name}="([^"]*)"`).exec(tag)?.[1];
  const size: [number, number] = [
    Number.parseFloat(attribute('width') ?? ''),
    Number.parseFloat(attribute('height') ?? ''),
  ];
  if (!(size[0] > 0 && size[1] > 0)) throw new Error('needs a width and a height');

  const scale = Number(attribute('data-scale') ?? DEFAULT_PICTURE_SCALE);
  // Round up to whole pixels, because a picture that ends in the middle of a pixel gets a pale edge.
  const width = Math.ceil(size[0] * scale);
  const height = Math.ceil(size[1] * scale);
  const otherAttributes = tag.replace(/\s(width|height|viewBox|preserveAspectRatio)="[^"]*"/g, '');
  const viewBox = attribute('viewBox') ?? `0 0 ${size.join(' ')}`;
  const root = `<svg width="${width}" height="${height}" viewBox="${viewBox}" preserveAspectRatio="none"`;
  const picture = image
    ? sharp(image).resize(width, height, { fit: 'fill' })
    : sharp(Buffer.from(svg.replace(tag, otherAttributes.replace('<svg', root))));
  const pixels = await picture.ensureAlpha().raw().toBuffer();

  const alone = attribute('data-pack') === 'alone';
  const border = attribute('data-border')?.split(/\s+/).map(Number) as Picture['border'];
  const fullBox = { x: 0, y: 0, width, height };
  const box = alone || border ? fullBox : findVisibleBounds(pixels, fullBox);
  const [sx, sy] = [size[0] / width, size[1] / height];
  const isTrimmed = box.width < width || box.height < height;
  return {
    alone,
    width: box.width,
    height: box.height,
    pixels: deflateSync(cut(pixels, width, box), { level: 1 }),
    size,
    ...(isTrimmed && {
      trim: [box.x * sx, (height - box.y - box.height) * sy, box.width * sx, box.height * sy].map(
        round,
      ) as Picture['trim'],
    }),
    ...(border && { border }),
  };
}

const round = (value: number): number => Math.round(value * 1000) / 1000;

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Returns the area that contains visible pixels, or a single pixel if there are none. */
function findVisibleBounds(pixels: Uint8Array, { width, height }: Box): Box {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (pixels[(y * width + x) * 4 + 3] === 0) continue;
      left = Math.min(left, x);
      right = Math.max(right, x);
      top = Math.min(top, y);
      bottom = y;
    }
  }
  return right < 0
    ? { x: 0, y: 0, width: 1, height: 1 }
    : { x: left, y: top, width: right - left + 1, height: bottom - top + 1 };
}

function cut(pixels: Uint8Array, stride: number, { x, y, width, height }: Box): Uint8Array {
  const part = new Uint8Array(width * height * 4);
  for (let row = 0; row < height; row++) {
    const start = ((y + row) * stride + x) * 4;
    part.set(pixels.subarray(start, start + width * 4), row * width * 4);
  }
  return part;
}
