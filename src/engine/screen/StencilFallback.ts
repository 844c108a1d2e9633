import { type Rectangle, RenderTarget, TextureSource } from 'pixi.js';
import { Texture } from '../assets';
import { Matrix } from '../core/matrix';
import { setTempQuad } from '../core/quad';
import { BatchPainter } from './BatchPainter';
import type { BatchRenderer } from './BatchRenderer';
import { drawFrame, type Gpu } from './Gpu';

const WHITE = 0xffffffff;
const IDENTITY_MATRIX = new Matrix();

/**
 * Makes masks work on platforms whose canvas has no stencil buffer. Each frame is first drawn to a texture that has a
 * stencil buffer. The texture is then drawn to the canvas.
 */
export class StencilFallback {
  private readonly textureSource = new TextureSource({ width: 1, height: 1 });
  private readonly target = new RenderTarget({ colorTextures: [this.textureSource], stencil: true });
  private readonly texture = new Texture(this.textureSource);
  private readonly painter: BatchPainter;

  constructor(
    private readonly gpu: Gpu,
    batchRenderer: BatchRenderer,
  ) {
    this.painter = new BatchPainter(batchRenderer);
  }

  draw(drawScene: () => void, frame?: Rectangle): void {
    const { gpu, textureSource, target, texture, painter } = this;
    const { width, height, resolution } = gpu.view.renderTarget;
    textureSource.resize((frame?.width ?? width) * resolution, height * resolution);
    drawFrame(gpu, drawScene, undefined, target);
    painter.beginFrame();
    painter.setViewTransform(1, 1, 0, 0);
    painter.drawQuad(texture, IDENTITY_MATRIX, setTempQuad(-1, -1, 1, 1, 0, 1, 1, 0), WHITE, 0);
    drawFrame(gpu, () => painter.flush(), frame);
  }
}
