import { type Node, tween } from '#engine';

const SOFT = { easing: 'sineInOut' } as const;

/** Lets the node swell and shrink for ever, or come to rest. */
export function pulse(node: Node, scale: number, seconds: number, on = true): void {
  const rest = tween(node).stopLast().set({ scale: 1 });
  if (on) {
    const once = tween(node).to(seconds, { scale }, SOFT).to(seconds, { scale: 1 }, SOFT);
    rest.then(once.union().repeatForever());
  }
  rest.start();
}
