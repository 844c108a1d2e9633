import { RenderContainer, WebGLRenderer } from 'pixi.js';
import { Camera } from '../core/camera';
import { director } from '../core/director';
import { paintCamera } from '../core/paintCamera';
import { BatchPainter } from './BatchPainter';
import { BatchSender } from './BatchSender';
import { TextPictures } from './TextPictures';

/** Finer than this nobody sees on a phone, but its GPU pays for it. */
const FINEST = 2;

/** The canvas: draws the cameras' pictures when something changed, and survives the loss of its GPU context. */
export class Screen {
  readonly texts: TextPictures;
  private readonly painter: BatchPainter;
  private readonly stage: RenderContainer;
  private shownVersion = -1;

  static async open(canvas: HTMLCanvasElement): Promise<Screen> {
    const renderer = new WebGLRenderer();
    await renderer.init({
      canvas,
      skipExtensionImports: true,
      backgroundColor: 0x000000,
      antialias: false,
      powerPreference: 'high-performance',
    });
    return new Screen(renderer, canvas);
  }

  private constructor(
    private readonly renderer: WebGLRenderer,
    readonly canvas: HTMLCanvasElement,
  ) {
    this.painter = new BatchPainter(new BatchSender(renderer));
    this.stage = new RenderContainer(() => this.painter.flush());
    this.texts = new TextPictures(renderer);
    canvas.addEventListener('webglcontextrestored', () => {
      this.texts.redraw();
      this.refresh();
    });
  }

  /** Size on the page in CSS pixels. */
  resize(width: number, height: number): void {
    this.renderer.resize(width, height, Math.min(window.devicePixelRatio, FINEST));
    director.resize(width, height);
    this.texts.density = this.canvas.width / director.windowSize.width;
    this.refresh();
  }

  /** Draws at the next chance even if nothing seems to have changed. */
  refresh(): void {
    this.shownVersion = -1;
  }

  /** A picture that still stands costs nothing: the canvas keeps it. */
  draw(): void {
    if (director.drawVersion === this.shownVersion || this.renderer.context.isLost) return;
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
    this.renderer.render(this.stage);
  }
}
