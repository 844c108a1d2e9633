import type { Node } from '#engine';
import { Game } from '#game/module/fight/Game';

const HEIGHT = 1.22;

/** A shot has made something of a gate: it starts up. More of them in this moment change nothing. */
export function jolt(art: Node): void {
  if (art.scaleY === 1) Game.tween(art).to(0.05, { scaleY: HEIGHT }).to(0.12, { scaleY: 1 }).start();
}
