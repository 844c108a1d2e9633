import { director } from '../core/director';
import { system } from '../core/events';
import { touches } from '../core/touches';

/** CSS pixels from the side of the screen within which an iPhone takes a finger's way for the way back a page. */
const SIDE = 30;

/** Hands fingers, mouse and keys on inside the browser's own events: only there may code copy, open and play. */
export function listenToPlayer(canvas: HTMLCanvasElement): void {
  const at = (event: PointerEvent, tell: (id: number, x: number, y: number) => void) => {
    const box = canvas.getBoundingClientRect();
    const { width, height } = director.windowSize;
    const x = ((event.clientX - box.left) / box.width) * width;
    const y = (1 - (event.clientY - box.top) / box.height) * height;
    tell(event.pointerId, x, y);
  };
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    canvas.setPointerCapture(event.pointerId);
    at(event, touches.start);
  });
  canvas.addEventListener('pointermove', (event) => {
    if (event.buttons) at(event, touches.move);
  });
  canvas.addEventListener('pointerup', (event) => at(event, touches.end));
  canvas.addEventListener('pointercancel', (event) => touches.cancel(event.pointerId));
  // Who steers from the side of the screen would leave the game: no style forbids that. A tap beside a text that is being
  // written stays the browser's, as it ends the text.
  canvas.addEventListener('touchstart', (event) => {
    if (document.activeElement instanceof HTMLInputElement) return;
    const isAtSide = ({ clientX }: Touch) => Math.min(clientX, window.innerWidth - clientX) < SIDE;
    if (Array.from(event.changedTouches).some(isAtSide)) event.preventDefault();
  });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  addEventListener('keydown', (event) => {
    if (event.target instanceof HTMLInputElement) return;
    system.emit('keydown', event.key.length === 1 ? event.key.toUpperCase() : event.key);
  });
}
