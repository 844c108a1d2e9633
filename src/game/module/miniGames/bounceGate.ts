import type { Node } from '#engine';
import { Game } from '#game/module/fight/Game';

const STRETCHED_GATE_SCALE = 1.22;

/**
 * Stretches a gate for a moment after a bullet has changed its number. Further bullets don't restart the animation
 * while it is playing.
 */
export function bounceGate(gateImage: Node): void {
  if (gateImage.scaleY === 1)
    Game.tween(gateImage).to(0.05, { scaleY: STRETCHED_GATE_SCALE }).to(0.12, { scaleY: 1 }).start();
}
