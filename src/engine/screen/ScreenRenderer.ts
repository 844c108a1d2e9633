import { Rectangle, type TextureSource } from 'pixi.js';
import { Camera } from '../core/camera';
import { director } from '../core/director';
import { paintCameraView } from '../core/paintCameraView';
import { BatchPainter } from './BatchPainter';
import { BatchRenderer } from './BatchRenderer';
import { createGpuRenderer, drawFrame, freeUnusedTextures, type Gpu, hasStencilBuffer } from './Gpu';
import { StencilFallback } from './StencilFallback';
import { TextRenderer } from './TextRenderer';

/**
 * Maximum number of canvas pixels per CSS pixel. More pixels would slow down the GPU without a visible difference on a
 * phone.
 */
const MAX_PIXEL_DENSITY = 2;

/**
 * The canvas on which the game is drawn. It is only redrawn when something has changed. If the GPU context is lost, it
 * recovers.
 */
export class ScreenRenderer {
  readonly textRenderer: TextRenderer;
  private readonly painter: BatchPainter;
  private readonly stencilFallback: StencilFallback | null;
  private gameArea: Rectangle | undefined;
  private drawnContentVersion = -1;
  private readonly flush = () => this.painter.flush();

  /**
   * Creates the screen and its GPU context. Textures that haven't been visible for `maxUnusedSeconds` are removed from
   * the GPU and have to be uploaded again.
   */
  static async open(canvas: HTMLCanvasElement, maxUnusedSeconds = 60): Promise<ScreenRenderer> {
    return new ScreenRenderer(await createGpuRenderer(canvas, maxUnusedSeconds), canvas);
  }

  private constructor(
    private readonly gpu: Gpu,
    readonly canvas: HTMLCanvasElement,
  ) {
    const batchRenderer = new BatchRenderer(gpu);
    this.painter = new BatchPainter(batchRenderer);
    this.stencilFallback = hasStencilBuffer(gpu) ? null : new StencilFallback(gpu, batchRenderer);
    this.textRenderer = new TextRenderer(gpu);
    canvas.addEventListener('webglcontextrestored', () => {
      this.textRenderer.redrawAllTexts();
      this.refresh();
    });
  }

  /**
   * Resizes the canvas and the game. Sizes are in CSS pixels, and `density` is the number of device pixels per CSS
   * pixel. If the canvas is wider than the game, the game is centred on it.
   */
  resize(width: number, height: number, density = devicePixelRatio, canvasWidth = width): void {
    this.gpu.resize(canvasWidth, height, Math.min(density, MAX_PIXEL_DENSITY));
    this.gameArea =
      width < canvasWidth ? new Rectangle((canvasWidth - width) / 2, 0, width, height) : undefined;
    director.resize(width, height);
    this.textRenderer.setPixelDensity(this.canvas.height / director.windowSize.height);
    this.refresh();
  }

  /** Uploads an image to the GPU before it is needed, to avoid a delay during play. */
  uploadTexture(source: TextureSource): void {
    this.gpu.texture.initSource(source);
  }

  /**
   * Frees GPU memory when the device runs low on memory. Images that aren't visible are uploaded again when they are
   * needed.
   */
  freeUnusedTextures(): void {
    freeUnusedTextures(this.gpu);
  }

  /** Whether the GPU context is lost, temporarily or permanently. */
  get isContextLost(): boolean {
    return this.gpu.context.isLost;
  }

  /** Draws the next frame even if nothing seems to have changed. */
  refresh(): void {
    this.drawnContentVersion = -1;
  }

  /** Draws the frame if anything has changed. Otherwise, the canvas keeps its content. */
  draw(): void {
    if (director.screenChangeCount === this.drawnContentVersion || this.isContextLost) return;
    this.drawnContentVersion = director.screenChangeCount;
    this.painter.beginFrame();
    const { width, height } = director.windowSize;
    for (const camera of Camera.activeCameras) {
      const { tx, ty } = camera.node.worldMatrix;
      const scaleX = (2 * camera.zoomRatio) / width;
      const scaleY = (2 * camera.zoomRatio) / height;
      this.painter.setViewTransform(scaleX, scaleY, -tx * scaleX, -ty * scaleY);
      paintCameraView(camera, this.painter);
    }
    if (this.stencilFallback) this.stencilFallback.draw(this.flush, this.gameArea);
    else drawFrame(this.gpu, this.flush, this.gameArea);
  }
}
