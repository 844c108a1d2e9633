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

/** Makes the page the engine's host and runs its frames. */
export async function boot(canvas: HTMLCanvasElement): Promise<Screen> {
  const screen = await Screen.open(canvas);
  const sound = new Sound();
  installHost(browserHost(screen, sound));
  director.frameRate = FRAME_RATE;
  fitPage(screen);
  addEventListener('resize', () => fitPage(screen));
  listenToPlayer(canvas);
  runFrames(screen, sound);
  return screen;
}

/** Phones give the game the whole page, wider screens a box as wide as its design. */
function fitPage(screen: Screen): void {
  /** A phone's keyboard makes the page smaller: the game waits behind it. */
  if (document.activeElement instanceof HTMLInputElement) return;
  const height = window.innerHeight;
  const width = Math.min(window.innerWidth, Math.round((height * DESIGN_WIDTH) / DESIGN_HEIGHT));
  Object.assign(screen.canvas.style, { width: `${width}px`, height: `${height}px` });
  screen.resize(width, height);
}

function runFrames(screen: Screen, sound: Sound): void {
  const gate = new FrameGate();
  const frame = (time: number) => {
    requestAnimationFrame(frame);
    const dt = gate.pass(time / 1000, director.frameRate);
    if (dt === 0) return;
    director.step(dt);
    screen.draw();
  };
  requestAnimationFrame(frame);

  const leave = () => {
    gate.forget();
    sound.hide();
    system.emit('hide');
  };
  const comeBack = () => {
    gate.forget();
    sound.show();
    system.emit('show');
  };
  document.addEventListener('visibilitychange', () => (document.hidden ? leave() : comeBack()));
  addEventListener('pagehide', () => {
    if (!document.hidden) leave();
  });
}
