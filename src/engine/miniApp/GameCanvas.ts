import type { ScreenRenderer } from '../screen/ScreenRenderer';
import { type MiniAppCanvas, miniAppApi } from './api';
import { getGameArea } from './getGameArea';
import { offerRestart } from './restart';

const GPU_CONTEXT_CHECK_INTERVAL_MS = 500;
/** Number of checks after which a lost GPU context is considered permanently lost. */
const MAX_GPU_RECOVERY_CHECKS = 10;
const GPU_CONTEXT_LOST_MESSAGE = '画面丢失，请重新开始。\nThe picture was lost. Please start again.';

type Listener = (event: { preventDefault(): void }) => void;

/**
 * The canvas that is displayed on the screen. Mini-app platforms don't report when the canvas loses or regains its GPU
 * context, so this is checked regularly.
 */
export class GameCanvas {
  readonly canvas: MiniAppCanvas = miniAppApi.createCanvas();
  private readonly listeners = new Map<string, Set<Listener>>();

  constructor() {
    const { canvas, listeners } = this;
    const on = (type: string, listener: Listener) =>
      listeners.set(type, (listeners.get(type) ?? new Set()).add(listener));
    Object.assign(canvas, {
      addEventListener: on,
      removeEventListener: (type: string, listener: Listener) => listeners.get(type)?.delete(listener),
    });
    // The code that shares screenshots expects the canvas in this global variable.
    Object.assign(globalThis, { canvas });
  }

  /**
   * Reports when the GPU context is lost and restored. If it isn't restored, the player is asked to restart the game.
   */
  watchGpuContext(screen: Pick<ScreenRenderer, 'isContextLost'>, isInFront: () => boolean): void {
    let lostChecks = 0;
    let wasLost = false;
    setInterval(() => {
      const isLost = screen.isContextLost;
      if (isLost !== wasLost) this.emit(isLost ? 'webglcontextlost' : 'webglcontextrestored');
      wasLost = isLost;
      lostChecks = isLost && isInFront() ? lostChecks + 1 : 0;
      if (lostChecks === MAX_GPU_RECOVERY_CHECKS) offerRestart(GPU_CONTEXT_LOST_MESSAGE);
    }, GPU_CONTEXT_CHECK_INTERVAL_MS);
  }

  /**
   * Redraws the game before each screenshot, because the GPU has already cleared the canvas. Callers specify the area
   * in device pixels, as if the game filled the screen. The area is converted to canvas pixels, because the canvas may
   * have a lower resolution and may be wider than the game.
   */
  enableScreenshots(screen: ScreenRenderer): void {
    const { canvas } = this;
    const capture = canvas.toTempFilePathSync;
    if (!capture) return;
    canvas.toTempFilePathSync = ({ x, y, width, height, ...file }) => {
      screen.refresh();
      screen.draw();
      const { windowWidth, pixelRatio } = miniAppApi.getSystemInfoSync();
      const density = canvas.width / windowWidth;
      const game = getGameArea();
      const scaleX = (density * game.width) / (windowWidth * pixelRatio);
      const scaleY = density / pixelRatio;
      const capturedArea = { x: game.x * density + x * scaleX, y: y * scaleY };
      return capture.call(canvas, {
        ...capturedArea,
        width: width * scaleX,
        height: height * scaleY,
        ...file,
      });
    };
  }

  /** Calls the event listeners that PixiJS and the screen have added to the canvas. */
  private emit(type: string): void {
    for (const listener of this.listeners.get(type) ?? []) listener({ preventDefault() {} });
  }
}
