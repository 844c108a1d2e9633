import { director } from '../core/director';
import { system } from '../core/events';
import { setPlatform } from '../core/platform';
import { Rect } from '../core/rect';
import { touchInput } from '../core/touchInput';
import { ScreenRenderer } from '../screen/ScreenRenderer';
import { startFrameLoop } from '../screen/startFrameLoop';
import { type MiniAppTouch, miniAppApi } from './api';
import { createAudioOutput } from './createAudioOutput';
import { GameCanvas } from './GameCanvas';
import { getGameArea } from './getGameArea';
import { enableImageReloading } from './images';
import { createMiniAppPlatform } from './miniAppPlatform';

/**
 * Seconds after which textures that aren't visible are removed from the GPU. Their files then have to be loaded again,
 * so this is longer than any fight. If the device runs out of memory, they are removed immediately.
 */
const MAX_TEXTURE_IDLE_SECONDS = 600;

/** Connects the engine to the mini-app platform and starts running frames. */
export async function boot(): Promise<void> {
  const gameCanvas = new GameCanvas();
  // This has to happen before the screen is opened, because PixiJS looks up its upload methods at that moment.
  enableImageReloading(() => screen.refresh());
  const screen = await ScreenRenderer.open(gameCanvas.canvas, MAX_TEXTURE_IDLE_SECONDS);
  gameCanvas.enableScreenshots(screen);
  const sound = createAudioOutput();
  let isInFront = true;
  setPlatform(createMiniAppPlatform(screen, sound, () => isInFront));
  fitScreenToWindow(screen);
  miniAppApi.onWindowResize?.(() => fitScreenToWindow(screen));
  listenToInput();

  const setAway = startFrameLoop(screen, sound, () => performance.now());
  miniAppApi.onHide?.(() => {
    isInFront = false;
    setAway(true);
  });
  miniAppApi.onShow?.(() => {
    isInFront = true;
    setAway(false);
    system.emit('focus');
  });
  miniAppApi.onAudioInterruptionEnd?.(() => isInFront && sound.show());
  miniAppApi.onMemoryWarning?.(() => {
    screen.freeUnusedTextures();
    miniAppApi.triggerGC?.();
  });
  gameCanvas.watchGpuContext(screen, () => isInFront);
}

let gameArea = new Rect();

function fitScreenToWindow(screen: ScreenRenderer): void {
  const { windowWidth, pixelRatio } = miniAppApi.getSystemInfoSync();
  gameArea = getGameArea();
  screen.resize(gameArea.width, gameArea.height, pixelRatio, windowWidth);
}

function listenToInput(): void {
  const forEachTouch =
    (onTouch: (id: number, x: number, y: number) => void) =>
    ({ changedTouches }: { changedTouches: MiniAppTouch[] }) => {
      const { width, height } = director.windowSize;
      for (const { identifier, clientX, clientY } of changedTouches)
        onTouch(
          identifier,
          ((clientX - gameArea.x) / gameArea.width) * width,
          (1 - clientY / gameArea.height) * height,
        );
    };
  const startTouches = forEachTouch(touchInput.start);
  miniAppApi.onTouchStart((event) => {
    // This means that no other finger is on the screen. If the platform didn't report the end of an earlier touch, that
    // touch would block all later ones.
    if (event.touches?.length === event.changedTouches.length) touchInput.cancelAll();
    startTouches(event);
  });
  miniAppApi.onTouchMove(forEachTouch(touchInput.move));
  miniAppApi.onTouchEnd(forEachTouch(touchInput.end));
  miniAppApi.onTouchCancel?.(forEachTouch((id) => touchInput.cancel(id)));
}
