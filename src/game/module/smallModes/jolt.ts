import type { Node } from '#engine';
import { Game } from '#game/module/fight/Game';

const HEIGHT = 1.22;

/** A gate starts up when a shot changes it, but not anew for each of those that hit it meanwhile. */
export function jolt(art: Node): void {
  if (art.scaleY === 1) Game.tween(art).to(0.05, { scaleY: HEIGHT }).to(0.12, { scaleY: 1 }).start();
}
