import { director } from '../core/director';
import { system } from '../core/events';
import { installHost } from '../core/host';
import { Rect } from '../core/rect';
import { touches } from '../core/touches';
import { runFrames } from '../screen/runFrames';
import { Screen } from '../screen/Screen';
import { type MiniTouch, miniApi } from './api';
import { createSound } from './createSound';
import { GameCanvas } from './GameCanvas';
import { getGameArea } from './getGameArea';
import { reloadLostImages } from './images';
import { createMiniHost } from './miniHost';

/**
 * Seconds after which textures that aren't visible are removed from the GPU. Their files then have to be loaded again,
 * so this is longer than any fight. If the device runs out of memory, they are removed immediately.
 */
const MAX_UNUSED_TEXTURE_SECONDS = 600;

/** Connects the engine to the mini-app platform and starts running frames. */
export async function boot(): Promise<void> {
  const gameCanvas = new GameCanvas();
  // This has to happen before the screen is opened, because PixiJS looks up its upload methods at that moment.
  reloadLostImages(() => screen.refresh());
  const screen = await Screen.open(gameCanvas.canvas, MAX_UNUSED_TEXTURE_SECONDS);
  gameCanvas.redrawBeforeCapture(screen);
  const sound = createSound();
  let isInFront = true;
  installHost(createMiniHost(screen, sound, () => isInFront));
  fitScreen(screen);
  miniApi.onWindowResize?.(() => fitScreen(screen));
  listenToInput();

  const setAway = runFrames(screen, sound, () => performance.now());
  miniApi.onHide?.(() => {
    isInFront = false;
    setAway(true);
  });
  miniApi.onShow?.(() => {
    isInFront = true;
    setAway(false);
    system.emit('focus');
  });
  miniApi.onAudioInterruptionEnd?.(() => isInFront && sound.show());
  miniApi.onMemoryWarning?.(() => {
    screen.freeUnusedTextures();
    miniApi.triggerGC?.();
  });
  gameCanvas.watchContext(screen, () => isInFront);
}

let gameArea = new Rect();

function fitScreen(screen: Screen): void {
  const { windowWidth, pixelRatio } = miniApi.getSystemInfoSync();
  gameArea = getGameArea();
  screen.resize(gameArea.width, gameArea.height, pixelRatio, windowWidth);
}

function listenToInput(): void {
  const forEachTouch =
    (onTouch: (id: number, x: number, y: number) => void) =>
    ({ changedTouches }: { changedTouches: MiniTouch[] }) => {
      const { width, height } = director.windowSize;
      for (const { identifier, clientX, clientY } of changedTouches)
        onTouch(
          identifier,
          ((clientX - gameArea.x) / gameArea.width) * width,
          (1 - clientY / gameArea.height) * height,
        );
    };
  miniApi.onTouchStart(forEachTouch(touches.start));
  miniApi.onTouchMove(forEachTouch(touches.move));
  miniApi.onTouchEnd(forEachTouch(touches.end));
  miniApi.onTouchCancel?.(forEachTouch((id) => touches.cancel(id)));
}
