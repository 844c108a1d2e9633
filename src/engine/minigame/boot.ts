import { director } from '../core/director';
import { system } from '../core/events';
import { installHost } from '../core/host';
import { Rect } from '../core/rect';
import { touches } from '../core/touches';
import { runFrames } from '../screen/runFrames';
import { Screen } from '../screen/Screen';
import { type MiniTouch, mini } from './api';
import { GameCanvas } from './GameCanvas';
import { gamePlace } from './gamePlace';
import { miniHost } from './miniHost';
import { openSound } from './openSound';
import { watchPictures } from './pictures';

/** Pictures are read anew after that: no fight lasts as long. A memory warning doesn't wait for it. */
const SECONDS_UNSEEN = 600;

/** Makes the mini-game's host the engine's and runs its frames. */
export async function boot(): Promise<void> {
  const gameCanvas = new GameCanvas();
  // Before the GPU is opened, which asks then who uploads what.
  watchPictures(() => screen.refresh());
  const screen = await Screen.open(gameCanvas.canvas, SECONDS_UNSEEN);
  gameCanvas.drawBeforePictures(screen);
  const sound = openSound();
  let isInFront = true;
  installHost(miniHost(screen, sound, () => isInFront));
  fitScreen(screen);
  mini.onWindowResize?.(() => fitScreen(screen));
  listenToPlayer();

  const setAway = runFrames(screen, sound, () => performance.now());
  mini.onHide?.(() => {
    isInFront = false;
    setAway(true);
  });
  mini.onShow?.(() => {
    isInFront = true;
    setAway(false);
    system.emit('focus');
  });
  mini.onAudioInterruptionEnd?.(() => isInFront && sound.show());
  mini.onMemoryWarning?.(() => {
    screen.freeUnseen();
    mini.triggerGC?.();
  });
  gameCanvas.watch(screen, () => isInFront);
}

let place = new Rect();

function fitScreen(screen: Screen): void {
  const { windowWidth, pixelRatio } = mini.getSystemInfoSync();
  place = gamePlace();
  screen.resize(place.width, place.height, pixelRatio, windowWidth);
}

function listenToPlayer(): void {
  const each =
    (tell: (id: number, x: number, y: number) => void) =>
    ({ changedTouches }: { changedTouches: MiniTouch[] }) => {
      const { width, height } = director.windowSize;
      for (const { identifier, clientX, clientY } of changedTouches)
        tell(identifier, ((clientX - place.x) / place.width) * width, (1 - clientY / place.height) * height);
    };
  mini.onTouchStart(each(touches.start));
  mini.onTouchMove(each(touches.move));
  mini.onTouchEnd(each(touches.end));
  mini.onTouchCancel?.(each((id) => touches.cancel(id)));
}
