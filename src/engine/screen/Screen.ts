import { Rectangle, type TextureSource } from 'pixi.js';
import { Camera } from '../core/camera';
import { director } from '../core/director';
import { paintCamera } from '../core/paintCamera';
import { BatchPainter } from './BatchPainter';
import { BatchSender } from './BatchSender';
import { drawPicture, freeUnseen, type Gpu, hasStencil, openGpu } from './Gpu';
import { SideScreen } from './SideScreen';
import { TextPictures } from './TextPictures';

/** Finer than this nobody sees on a phone, but its GPU pays for it. */
const FINEST = 2;

/** The canvas: draws the cameras' pictures when something changed, and survives the loss of its GPU context. */
export class Screen {
  readonly texts: TextPictures;
  private readonly painter: BatchPainter;
  private readonly side: SideScreen | null;
  private frame: Rectangle | undefined;
  private shownVersion = -1;
  private readonly flush = () => this.painter.flush();

  /** Pictures that were not seen for so many seconds have to come to the GPU again. */
  static async open(canvas: HTMLCanvasElement, secondsUnseen = 60): Promise<Screen> {
    return new Screen(await openGpu(canvas, secondsUnseen), canvas);
  }

  private constructor(
    private readonly gpu: Gpu,
    readonly canvas: HTMLCanvasElement,
  ) {
    const sender = new BatchSender(gpu);
    this.painter = new BatchPainter(sender);
    this.side = hasStencil(gpu) ? null : new SideScreen(gpu, sender);
    this.texts = new TextPictures(gpu);
    canvas.addEventListener('webglcontextrestored', () => {
      this.texts.redraw();
      this.refresh();
    });
  }

  /**
   * Size in the pixels by which the host counts, and how many of the device's own are in one. The game may stand in the
   * middle of a wider canvas.
   */
  resize(width: number, height: number, density = devicePixelRatio, canvasWidth = width): void {
    this.gpu.resize(canvasWidth, height, Math.min(density, FINEST));
    this.frame = width < canvasWidth ? new Rectangle((canvasWidth - width) / 2, 0, width, height) : undefined;
    director.resize(width, height);
    this.texts.setDensity(this.canvas.height / director.windowSize.height);
    this.refresh();
  }

  /** Now, while something is loading, rather than in the middle of play. */
  upload(picture: TextureSource): void {
    this.gpu.texture.initSource(picture);
  }

  /** For a device whose memory is short: what isn't on the screen now comes back when it is seen again. */
  freeUnseen(): void {
    freeUnseen(this.gpu);
  }

  /** Whether the drawing context is gone, for now or for good. */
  get isLost(): boolean {
    return this.gpu.context.isLost;
  }

  /** Draws at the next chance even if nothing seems to have changed. */
  refresh(): void {
    this.shownVersion = -1;
  }

  /** A picture that still stands costs nothing: the canvas keeps it. */
  draw(): void {
    if (director.drawVersion === this.shownVersion || this.isLost) return;
    this.shownVersion = director.drawVersion;
    this.painter.begin();
    const { width, height } = director.windowSize;
    for (const camera of Camera.all) {
      const { tx, ty } = camera.node.worldMatrix;
      const scaleX = (2 * camera.zoomRatio) / width;
      const scaleY = (2 * camera.zoomRatio) / height;
      this.painter.setView(scaleX, scaleY, -tx * scaleX, -ty * scaleY);
      paintCamera(camera, this.painter);
    }
    if (this.side) this.side.draw(this.flush, this.frame);
    else drawPicture(this.gpu, this.flush, this.frame);
  }
}
