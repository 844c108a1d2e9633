import type { Answer, HostOptions, Order } from './options';

/** The phone around a mini-game's host: its screen, the player's finger, and whoever asks how it goes. */
const worker = new Worker('/host.js');
const waiting = new Map<number, { done(value: unknown): void; failed(error: Error): void }>();
let lastId = 0;

const post = (order: Order, transfer: Transferable[] = []) => worker.postMessage(order, transfer);

worker.addEventListener('message', ({ data }: MessageEvent<Answer>) => {
  if (data.kind === 'log') {
    console[data.level](data.text);
    return;
  }
  const { done, failed } = waiting.get(data.id)!;
  waiting.delete(data.id);
  if (data.error) failed(new Error(data.error));
  else done(data.value);
});
worker.addEventListener('error', ({ message }) => console.error(message));

const canvas = document.querySelector('canvas')!;
const TOUCHES = { pointerdown: 'touchstart', pointermove: 'touchmove', pointerup: 'touchend' } as const;
for (const [type, event] of Object.entries(TOUCHES)) {
  canvas.addEventListener(type as keyof typeof TOUCHES, ({ pointerId, clientX, clientY, buttons }) => {
    if (event === 'touchmove' && !buttons) return;
    const touch = { identifier: pointerId, clientX, clientY };
    post({ kind: 'tell', event, what: { touches: [touch], changedTouches: [touch] } });
  });
}

Object.assign(window, {
  startHost(platform: string, options: HostOptions) {
    const screen = canvas.transferControlToOffscreen();
    const size: [number, number, number] = [innerWidth, innerHeight, devicePixelRatio];
    post({ kind: 'start', platform, options, canvas: screen, size }, [screen]);
  },
  tell: (event: string, what?: unknown) => post({ kind: 'tell', event, what }),
  ask: (name: string, ...args: unknown[]) =>
    new Promise((done, failed) => {
      const id = ++lastId;
      waiting.set(id, { done, failed });
      post({ kind: 'ask', id, name, args });
    }),
});
