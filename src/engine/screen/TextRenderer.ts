import { DOMAdapter, ImageSource } from 'pixi.js';
import { Texture } from '../assets';
import type { TextBlock, TextStyle } from '../core/platform';
import type { Gpu } from './Gpu';

const MIN_TEXT_PIXEL_DENSITY = 1;
const MAX_TEXT_PIXEL_DENSITY = 2;
/** Maximum width and height of a texture that all phones support, in pixels. */
const MAX_TEXTURE_SIZE = 2048;

/** Draws texts into textures with the device's fonts. All texts are drawn on the same canvas first. */
export class TextRenderer {
  /** Texture pixels per design pixel. */
  private pixelDensity = 1;
  private readonly canvas = DOMAdapter.get().createCanvas(1, 1) as HTMLCanvasElement;
  private readonly context = this.canvas.getContext('2d', { willReadFrequently: true })!;
  /** The text in each texture. It is needed to redraw the texture if the GPU loses it. */
  private readonly textBlocksByTexture = new Map<Texture, TextBlock>();

  constructor(private readonly gpu: Gpu) {}

  /** Sets the number of device pixels per design pixel. Texts are drawn at this resolution, within limits. */
  setPixelDensity(pixels: number): void {
    const density = Math.min(MAX_TEXT_PIXEL_DENSITY, Math.max(MIN_TEXT_PIXEL_DENSITY, pixels));
    if (density === this.pixelDensity) return;
    this.pixelDensity = density;
    this.redrawAllTexts();
  }

  measureWidth(text: string, style: TextStyle): number {
    this.context.font = getCssFont(style);
    return this.context.measureText(text).width;
  }

  draw(block: TextBlock): Texture {
    const texture = new Texture();
    texture.width = block.width;
    texture.height = block.height;
    this.textBlocksByTexture.set(texture, block);
    texture.source = this.render(block);
    return texture;
  }

  freeTexture(texture: Texture): void {
    this.textBlocksByTexture.delete(texture);
    (texture.source as ImageSource | null)?.destroy();
    texture.source = null;
  }

  redrawAllTexts(): void {
    for (const [texture, block] of this.textBlocksByTexture) {
      (texture.source as ImageSource).destroy();
      texture.source = this.render(block);
    }
  }

  private render(block: TextBlock): ImageSource {
    const { canvas, context } = this;
    const density = Math.min(this.pixelDensity, MAX_TEXTURE_SIZE / Math.max(block.width, block.height));
    canvas.width = Math.max(1, Math.ceil(block.width * density));
    canvas.height = Math.max(1, Math.ceil(block.height * density));
    context.scale(canvas.width / block.width, canvas.height / block.height);
    context.lineJoin = 'round';
    for (const { text, x, baseline, style } of block.textRuns) {
      if (!style.outline?.width) continue;
      context.font = getCssFont(style);
      context.strokeStyle = style.outline.color.toHex();
      context.lineWidth = style.outline.width * 2;
      context.strokeText(text, x, baseline);
    }
    for (const { text, x, baseline, style } of block.textRuns) {
      context.font = getCssFont(style);
      context.fillStyle = style.color?.toHex() ?? '#ffffff';
      context.fillText(text, x, baseline);
    }
    const source = new ImageSource({ resource: canvas, alphaMode: 'premultiply-alpha-on-upload' });
    source.autoGarbageCollect = false;
    this.gpu.texture.initSource(source);
    return source;
  }
}

export function getCssFont({ bold, fontSize, fontFamily }: TextStyle, scale = 1): string {
  return `${bold ? 'bold ' : ''}${fontSize * scale}px ${fontFamily}`;
}
