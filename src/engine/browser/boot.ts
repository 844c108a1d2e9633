import { system } from '../core/events';
import { installHost } from '../core/host';
import { runFrames } from '../screen/runFrames';
import { Screen } from '../screen/Screen';
import { Sound } from '../screen/Sound';
import { shownWidth } from '../screen/shownWidth';
import { browserHost } from './browserHost';
import { listenToPlayer } from './pointers';
import { pageSound } from './soundBuffers';

/** Milliseconds in which a phone's keyboard is gone. */
const KEYBOARD_CLOSES = 500;

interface Page {
  screen: Screen;
  sound: Sound;
}

/** Makes the page the engine's host and runs its frames. */
export async function boot(canvas: HTMLCanvasElement): Promise<Page> {
  const page = await openPage(canvas);
  const { screen } = page;
  fitPage(screen);
  addEventListener('resize', () => fitPage(screen));
  // The phone may have been turned while the player wrote.
  addEventListener('focusout', () => setTimeout(() => fitPage(screen), KEYBOARD_CLOSES));
  listenToPlayer(canvas);
  listenForAbsence(runFrames(screen, page.sound));
  return page;
}

/** Makes the page the engine's host; frames are left to the caller. */
export async function openPage(canvas: HTMLCanvasElement): Promise<Page> {
  const screen = await Screen.open(canvas);
  const sound = new Sound(pageSound);
  installHost(browserHost(screen, sound));
  return { screen, sound };
}

function fitPage(screen: Screen): void {
  // A phone's keyboard makes the page smaller: the game waits behind it.
  if (document.activeElement instanceof HTMLInputElement) return;
  const height = window.innerHeight;
  // A hosting page may load the game in a frame that has no size yet.
  if (height === 0 || window.innerWidth === 0) return;
  const width = shownWidth(window.innerWidth, height);
  Object.assign(screen.canvas.style, { width: `${width}px`, height: `${height}px` });
  screen.resize(width, height);
}

function listenForAbsence(setAway: (isAway: boolean) => void): void {
  document.addEventListener('visibilitychange', () => setAway(document.hidden));
  addEventListener('pagehide', () => setAway(true));
  addEventListener('pageshow', () => setAway(document.hidden));
  addEventListener('focus', () => system.emit('focus'));
}
