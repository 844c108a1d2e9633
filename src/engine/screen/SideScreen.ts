import { type Rectangle, RenderTarget, TextureSource } from 'pixi.js';
import { Texture } from '../assets';
import { Affine } from '../core/affine';
import { quad } from '../core/quad';
import { BatchPainter } from './BatchPainter';
import type { BatchSender } from './BatchSender';
import { drawPicture, type Gpu } from './Gpu';

const WHITE = 0xffffffff;
const STILL = new Affine();

/**
 * Some hosts give the screen no stencil buffer, in which masks are cut. There each picture is drawn into a texture that
 * has one, and then shown.
 */
export class SideScreen {
  private readonly source = new TextureSource({ width: 1, height: 1 });
  private readonly target = new RenderTarget({ colorTextures: [this.source], stencil: true });
  private readonly texture = new Texture(this.source);
  private readonly painter: BatchPainter;

  constructor(
    private readonly gpu: Gpu,
    sender: BatchSender,
  ) {
    this.painter = new BatchPainter(sender);
  }

  draw(picture: () => void, frame?: Rectangle): void {
    const { gpu, source, target, texture, painter } = this;
    const { width, height, resolution } = gpu.view.renderTarget;
    source.resize((frame?.width ?? width) * resolution, height * resolution);
    drawPicture(gpu, picture, undefined, target);
    painter.begin();
    painter.setView(1, 1, 0, 0);
    painter.rect(texture, STILL, quad(-1, -1, 1, 1, 0, 1, 1, 0), WHITE, 0);
    drawPicture(gpu, () => painter.flush(), frame);
  }
}
