import type { Screen } from '../screen/Screen';
import { type MiniCanvas, mini } from './api';

type Listener = (event: { preventDefault(): void }) => void;

/**
 * The host's first canvas, which is the screen. Hosts don't tell when it loses its drawing context and gets it back: so
 * we look.
 */
export class GameCanvas {
  readonly canvas: MiniCanvas = mini.createCanvas();
  private readonly listeners = new Map<string, Set<Listener>>();
  private wasLost = false;

  constructor() {
    const { canvas, listeners } = this;
    const on = (type: string, listener: Listener) =>
      listeners.set(type, (listeners.get(type) ?? new Set()).add(listener));
    Object.assign(canvas, {
      addEventListener: on,
      removeEventListener: (type: string, listener: Listener) => listeners.get(type)?.delete(listener),
    });
    // The share's picture is taken from it.
    Object.assign(globalThis, { canvas });
  }

  /** Tells PixiJS and the screen of a loss or a return since the last look; true while it is lost. */
  look(isLost: boolean): boolean {
    if (isLost === this.wasLost) return isLost;
    this.wasLost = isLost;
    const type = isLost ? 'webglcontextlost' : 'webglcontextrestored';
    for (const listener of this.listeners.get(type) ?? []) listener({ preventDefault() {} });
    return isLost;
  }

  /** Pictures are taken of a canvas that the GPU has emptied, and in pixels of the device: ours may be coarser. */
  drawBeforePictures(screen: Screen): void {
    const { canvas } = this;
    const take = canvas.toTempFilePathSync;
    if (!take) return;
    canvas.toTempFilePathSync = ({ x, y, width, height, ...file }) => {
      screen.refresh();
      screen.draw();
      const { windowWidth, pixelRatio } = mini.getSystemInfoSync();
      const scale = canvas.width / (windowWidth * pixelRatio);
      const part = { x: x * scale, y: y * scale, width: width * scale, height: height * scale };
      return take.call(canvas, { ...part, ...file });
    };
  }
}
