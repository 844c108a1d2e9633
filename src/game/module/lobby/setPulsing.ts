import { type Node, tween } from '#engine';

const SMOOTH_TWEEN_OPTIONS = { easing: 'sineInOut' } as const;

/** Starts an endless pulsing animation of a node, or stops it if `isOn` is false. */
export function setPulsing(node: Node, scale: number, seconds: number, isOn = true): void {
  const animation = tween(node).stopLast().set({ scale: 1 });
  if (isOn) {
    const pulseOnce = tween(node)
      .to(seconds, { scale }, SMOOTH_TWEEN_OPTIONS)
      .to(seconds, { scale: 1 }, SMOOTH_TWEEN_OPTIONS);
    animation.append(pulseOnce.union().repeatForever());
  }
  animation.start();
}
