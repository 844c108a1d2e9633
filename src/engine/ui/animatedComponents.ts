import { frameHooks } from '../core/frameHooks';
import { log } from '../core/log';

export interface Animatable {
  /** Identifies the component in error reports. */
  readonly lifecycle: { readonly debugName: string };
  advance(dt: number): void;
}

const activeAnimatedComponents = new Set<Animatable>();

/**
 * All active components with their own animation, such as skeletons and particle systems. They are updated once per
 * frame, after the tweens.
 */
export const animatedComponents = {
  add: (item: Animatable) => void activeAnimatedComponents.add(item),
  remove: (item: Animatable) => void activeAnimatedComponents.delete(item),
};

frameHooks.animate.push((dt) => {
  for (const item of activeAnimatedComponents) {
    try {
      item.advance(dt);
    } catch (error) {
      log.report(`${item.lifecycle.debugName}, animation`, error);
    }
  }
});
