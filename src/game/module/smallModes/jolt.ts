import type { Node } from '#engine';
import { Game } from '#game/module/fight/Game';

const HEIGHT = 1.22;

/** A shot has made something of a gate: it starts up. */
export function jolt(art: Node): void {
  Game.tween(art).stopLast().to(0.05, { scaleY: HEIGHT }).to(0.12, { scaleY: 1 }).start();
}
