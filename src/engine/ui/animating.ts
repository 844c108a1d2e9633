import { frameHooks } from '../core/frameHooks';
import { log } from '../core/log';

export interface Animated {
  /** Names it in error reports. */
  readonly engineLife: { readonly where: string };
  advance(dt: number): void;
}

const running = new Set<Animated>();

/** Everything that moves by itself, advanced once a frame after the tweens. */
export const animating = {
  add: (item: Animated) => void running.add(item),
  remove: (item: Animated) => void running.delete(item),
};

frameHooks.animate.push((dt) => {
  for (const item of running) {
    try {
      item.advance(dt);
    } catch (error) {
      log.report(`${item.engineLife.where}, animation`, error);
    }
  }
});
