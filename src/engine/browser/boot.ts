import { director } from '../core/director';
import { system } from '../core/events';
import { installHost } from '../core/host';
import { browserHost } from './browserHost';
import { FrameGate } from './frameGate';
import { listenToPlayer } from './pointers';
import { Screen } from './Screen';
import { Sound } from './Sound';

const DESIGN_WIDTH = 750;
const DESIGN_HEIGHT = 1334;
const FRAME_RATE = 59;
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
  runFrames(page);
  return page;
}

/** Makes the page the engine's host; frames are left to the caller. */
export async function openPage(canvas: HTMLCanvasElement): Promise<Page> {
  const screen = await Screen.open(canvas);
  const sound = new Sound();
  installHost(browserHost(screen, sound));
  director.frameRate = FRAME_RATE;
  return { screen, sound };
}

/** Phones give the game the whole page, wider screens a box as wide as its design. */
function fitPage(screen: Screen): void {
  // A phone's keyboard makes the page smaller: the game waits behind it.
  if (document.activeElement instanceof HTMLInputElement) return;
  const height = window.innerHeight;
  // A hosting page may load the game in a frame that has no size yet.
  if (height === 0 || window.innerWidth === 0) return;
  const width = Math.min(window.innerWidth, Math.round((height * DESIGN_WIDTH) / DESIGN_HEIGHT));
  Object.assign(screen.canvas.style, { width: `${width}px`, height: `${height}px` });
  screen.resize(width, height);
}

function runFrames({ screen, sound }: Page): void {
  const gate = new FrameGate();
  const frame = (time: number) => {
    requestAnimationFrame(frame);
    const dt = gate.pass(time / 1000, director.frameRate);
    if (dt === 0) return;
    director.step(dt);
    screen.draw();
  };
  requestAnimationFrame(frame);

  let isAway = false;
  const setAway = (away: boolean) => {
    if (away === isAway) return;
    isAway = away;
    gate.forget();
    if (away) sound.hide();
    else sound.show();
    system.emit(away ? 'hide' : 'show');
  };
  document.addEventListener('visibilitychange', () => setAway(document.hidden));
  addEventListener('pagehide', () => setAway(true));
  addEventListener('pageshow', () => setAway(document.hidden));
  addEventListener('focus', () => system.emit('focus'));
}
