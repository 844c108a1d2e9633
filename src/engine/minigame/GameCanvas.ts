import type { Screen } from '../screen/Screen';
import { type MiniCanvas, mini } from './api';
import { gamePlace } from './gamePlace';
import { offerRestart } from './restart';

const LOOK_MS = 500;
/** Looks after which a lost screen doesn't come back any more. */
const PATIENCE = 10;
const LOST = '画面丢失，请重新开始。\nThe picture was lost. Please start again.';

type Listener = (event: { preventDefault(): void }) => void;

/**
 * The host's first canvas, which is the screen. Hosts don't tell when it loses its drawing context and gets it back: so
 * we look.
 */
export class GameCanvas {
  readonly canvas: MiniCanvas = mini.createCanvas();
  private readonly listeners = new Map<string, Set<Listener>>();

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

  /** A lost context comes back by itself, or the player is asked to start anew. */
  watch(screen: Pick<Screen, 'isLost'>, isInFront: () => boolean): void {
    let looks = 0;
    let wasLost = false;
    setInterval(() => {
      const { isLost } = screen;
      if (isLost !== wasLost) this.tell(isLost ? 'webglcontextlost' : 'webglcontextrestored');
      wasLost = isLost;
      looks = isLost && isInFront() ? looks + 1 : 0;
      if (looks === PATIENCE) offerRestart(LOST);
    }, LOOK_MS);
  }

  /**
   * Pictures are taken of a canvas that the GPU has emptied. Whoever takes them counts the device's pixels, as if the game
   * filled its screen; the canvas may be coarser, and wider than the game.
   */
  drawBeforePictures(screen: Screen): void {
    const { canvas } = this;
    const take = canvas.toTempFilePathSync;
    if (!take) return;
    canvas.toTempFilePathSync = ({ x, y, width, height, ...file }) => {
      screen.refresh();
      screen.draw();
      const { windowWidth, pixelRatio } = mini.getSystemInfoSync();
      const density = canvas.width / windowWidth;
      const game = gamePlace();
      const scaleX = (density * game.width) / (windowWidth * pixelRatio);
      const scaleY = density / pixelRatio;
      const part = { x: game.x * density + x * scaleX, y: y * scaleY };
      return take.call(canvas, { ...part, width: width * scaleX, height: height * scaleY, ...file });
    };
  }

  /** PixiJS and the screen listen, as to a canvas of a page. */
  private tell(type: string): void {
    for (const listener of this.listeners.get(type) ?? []) listener({ preventDefault() {} });
  }
}
