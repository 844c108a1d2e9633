/*
 * Relays between a test and the game's worker. Pointer events on the canvas and calls of
 * `emitEvent` go to the worker as events, while `callGame` sends a numbered request and returns a
 * promise that the matching response settles. `startGame` has to come first, because the worker
 * creates its platform only then.
 */
import type { MessageToPage, MessageToWorker, PhoneOptions } from './options';

/**
 * The page that simulates a phone with a mini-app platform. It provides the screen and the player's touches for the
 * worker that runs the game. Its global functions let a test control and inspect the game.
 */
const worker = new Worker('/platform.js');
const pendingCalls = new Map<number, { done(value: unknown): void; failed(error: Error): void }>();
let lastCallId = 0;

const post = (message: MessageToWorker, transfer: Transferable[] = []) =>
  worker.postMessage(message, transfer);

worker.addEventListener('message', ({ data }: MessageEvent<MessageToPage>) => {
  if (data.kind === 'log') {
    console[data.level](data.text);
    return;
  }
  // Responses can arrive out of order, because the worker awaits each call separately, so the id
  // selects the promise.
  const { done, failed } = pendingCalls.get(data.id)!;
  pendingCalls.delete(data.id);
  if (data.error) failed(new Error(data.error));
  else done(data.value);
});
worker.addEventListener('error', ({ message }) => console.error(message));

const canvas = document.querySelector('canvas')!;
const TOUCH_EVENT_BY_POINTER_EVENT = {
  pointerdown: 'touchstart',
  pointermove: 'touchmove',
  pointerup: 'touchend',
} as const;
for (const [type, event] of Object.entries(TOUCH_EVENT_BY_POINTER_EVENT)) {
  canvas.addEventListener(
    type as keyof typeof TOUCH_EVENT_BY_POINTER_EVENT,
    ({ pointerId, clientX, clientY, buttons }) => {
      // A mouse also moves while no button is pressed (`buttons` is 0), but a finger can't move on
      // the screen without touching it.
      if (event === 'touchmove' && !buttons) return;
      const touch = { identifier: pointerId, clientX, clientY };
      post({ kind: 'event', event, data: { touches: [touch], changedTouches: [touch] } });
    },
  );
}

Object.assign(window, {
  startGame(platform: string, options: PhoneOptions) {
    // A canvas can hand over control only once, so a second `startGame` on the same page throws.
    const screen = canvas.transferControlToOffscreen();
    const size: [number, number, number] = [innerWidth, innerHeight, devicePixelRatio];
    post({ kind: 'start', platform, options, canvas: screen, size }, [screen]);
  },
  emitEvent: (event: string, data?: unknown) => post({ kind: 'event', event, data }),
  callGame: (name: string, ...args: unknown[]) =>
    new Promise((done, failed) => {
      const id = ++lastCallId;
      pendingCalls.set(id, { done, failed });
      post({ kind: 'call', id, name, args });
    }),
});
