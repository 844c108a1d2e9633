import { system } from '../core/events';
import { setPlatform } from '../core/platform';
import { getGameWidth } from '../screen/getGameWidth';
import { ScreenRenderer } from '../screen/ScreenRenderer';
import { Sound } from '../screen/Sound';
import { startFrameLoop } from '../screen/startFrameLoop';
import { createBrowserPlatform } from './browserPlatform';
import { listenToInput } from './listenToInput';
import { browserSoundDevice } from './soundDevice';

/** Milliseconds that a phone's keyboard needs to close. */
const KEYBOARD_CLOSING_MS = 500;

/** Connects the engine to the page and starts the frame loop. */
export async function boot(canvas: HTMLCanvasElement): Promise<void> {
  const { screenRenderer, sound } = await initEngine(canvas);
  fitToWindow(screenRenderer);
  addEventListener('resize', () => fitToWindow(screenRenderer));
  // The phone may have been rotated while the player was typing.
  addEventListener('focusout', () => setTimeout(() => fitToWindow(screenRenderer), KEYBOARD_CLOSING_MS));
  listenToInput(canvas);
  watchVisibility(startFrameLoop(screenRenderer, sound));
}

/** Connects the engine to the page, but doesn't start the frame loop. */
export async function initEngine(
  canvas: HTMLCanvasElement,
): Promise<{ screenRenderer: ScreenRenderer; sound: Sound }> {
  const screenRenderer = await ScreenRenderer.open(canvas);
  const sound = new Sound(browserSoundDevice);
  setPlatform(createBrowserPlatform(screenRenderer, sound));
  return { screenRenderer, sound };
}

function fitToWindow(screen: ScreenRenderer): void {
  // A phone's on-screen keyboard makes the page smaller, but the game keeps its size behind the keyboard.
  if (document.activeElement instanceof HTMLInputElement) return;
  const height = window.innerHeight;
  // If another page embeds the game, its frame may not have a size yet.
  if (height === 0 || window.innerWidth === 0) return;
  const width = getGameWidth(window.innerWidth, height);
  Object.assign(screen.canvas.style, { width: `${width}px`, height: `${height}px` });
  screen.resize(width, height);
}

function watchVisibility(setAway: (isAway: boolean) => void): void {
  document.addEventListener('visibilitychange', () => setAway(document.hidden));
  addEventListener('pagehide', () => setAway(true));
  addEventListener('pageshow', () => setAway(document.hidden));
  addEventListener('focus', () => system.emit('focus'));
  addEventListener('blur', () => system.emit('blur'));
}
