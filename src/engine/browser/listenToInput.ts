import { director } from '../core/director';
import { system } from '../core/events';
import { touchInput } from '../core/touchInput';

/**
 * Width of the area at each side of the screen in which iPhones interpret a swipe as going back to the previous page,
 * in CSS pixels.
 */
const SWIPE_BACK_EDGE_WIDTH = 30;

/**
 * Passes touches, mouse and key events on to the game. This has to happen within the browser's own event handlers.
 * Otherwise, the browser wouldn't allow the game to copy text, open pages or play sound.
 */
export function listenToInput(canvas: HTMLCanvasElement): void {
  const withPosition = (event: PointerEvent, handle: (id: number, x: number, y: number) => void) => {
    const box = canvas.getBoundingClientRect();
    const { width, height } = director.windowSize;
    const x = ((event.clientX - box.left) / box.width) * width;
    const y = (1 - (event.clientY - box.top) / box.height) * height;
    handle(event.pointerId, x, y);
  };
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    // A primary pointer means that no other finger is on the screen. If the browser didn't report the end of an earlier
    // touch, that touch would block all later ones.
    if (event.isPrimary) touchInput.cancelAll();
    canvas.setPointerCapture(event.pointerId);
    withPosition(event, touchInput.start);
  });
  canvas.addEventListener('pointermove', (event) => {
    if (event.buttons) withPosition(event, touchInput.move);
  });
  canvas.addEventListener('pointerup', (event) => withPosition(event, touchInput.end));
  canvas.addEventListener('pointercancel', (event) => touchInput.cancel(event.pointerId));
  // Prevent the swipe that goes back to the previous page, because players also steer near the sides of the screen. CSS
  // can't prevent it. While a text field is active, the browser has to handle the touch, because a tap outside the
  // field ends the editing.
  canvas.addEventListener('touchstart', (event) => {
    if (document.activeElement instanceof HTMLInputElement) return;
    const isAtSide = ({ clientX }: Touch) =>
      Math.min(clientX, window.innerWidth - clientX) < SWIPE_BACK_EDGE_WIDTH;
    if (Array.from(event.changedTouches).some(isAtSide)) event.preventDefault();
  });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  addEventListener('keydown', (event) => {
    if (event.target instanceof HTMLInputElement) return;
    system.emit('keydown', event.key.length === 1 ? event.key.toUpperCase() : event.key);
  });
}
