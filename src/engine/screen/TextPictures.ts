import { DOMAdapter, ImageSource } from 'pixi.js';
import { Texture } from '../assets';
import type { TextBlock, TextStyle } from '../core/host';
import type { Gpu } from './Gpu';

const COARSEST = 1;
const FINEST = 2;
/** Side of a texture that every phone takes. */
const LARGEST = 2048;

/** Draws texts into textures with the device's fonts, all on one canvas. */
export class TextPictures {
  /** Texture pixels for each unit of the game's space. */
  private density = 1;
  private readonly canvas = DOMAdapter.get().createCanvas(1, 1) as HTMLCanvasElement;
  private readonly context = this.canvas.getContext('2d', { willReadFrequently: true })!;
  /** What each living texture says: the GPU may forget it. */
  private readonly blocks = new Map<Texture, TextBlock>();

  constructor(private readonly gpu: Gpu) {}

  /** Device pixels for each unit; texts are drawn as finely, within reason. */
  setDensity(pixels: number): void {
    const density = Math.min(FINEST, Math.max(COARSEST, pixels));
    if (density === this.density) return;
    this.density = density;
    this.redraw();
  }

  measure(text: string, style: TextStyle): number {
    this.context.font = fontOf(style);
    return this.context.measureText(text).width;
  }

  draw(block: TextBlock): Texture {
    const texture = new Texture();
    texture.width = block.width;
    texture.height = block.height;
    this.blocks.set(texture, block);
    texture.source = this.render(block);
    return texture;
  }

  free(texture: Texture): void {
    this.blocks.delete(texture);
    (texture.source as ImageSource | null)?.destroy();
    texture.source = null;
  }

  redraw(): void {
    for (const [texture, block] of this.blocks) {
      (texture.source as ImageSource).destroy();
      texture.source = this.render(block);
    }
  }

  private render(block: TextBlock): ImageSource {
    const { canvas, context } = this;
    const density = Math.min(this.density, LARGEST / Math.max(block.width, block.height));
    canvas.width = Math.max(1, Math.ceil(block.width * density));
    canvas.height = Math.max(1, Math.ceil(block.height * density));
    context.scale(canvas.width / block.width, canvas.height / block.height);
    context.lineJoin = 'round';
    for (const { text, x, baseline, style } of block.runs) {
      if (!style.outline?.width) continue;
      context.font = fontOf(style);
      context.strokeStyle = style.outline.color.toHex();
      context.lineWidth = style.outline.width * 2;
      context.strokeText(text, x, baseline);
    }
    for (const { text, x, baseline, style } of block.runs) {
      context.font = fontOf(style);
      context.fillStyle = style.color?.toHex() ?? '#ffffff';
      context.fillText(text, x, baseline);
    }
    const source = new ImageSource({ resource: canvas, alphaMode: 'premultiply-alpha-on-upload' });
    source.autoGarbageCollect = false;
    this.gpu.texture.initSource(source);
    return source;
  }
}

/** As CSS says it. */
export function fontOf({ bold, fontSize, fontFamily }: TextStyle, scale = 1): string {
  return `${bold ? 'bold ' : ''}${fontSize * scale}px ${fontFamily}`;
}
