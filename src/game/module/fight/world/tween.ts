import { tween as engineTween, type Node, type Tween } from '#engine';
import { GameSeting } from '#game/GameSeting';

/** Creates a tween that pauses with the fight. */
export function tween<T extends object>(target: T): Tween<T> {
  return engineTween(target).tag(GameSeting.TweenType.Game);
}

/** Makes the node blink three times. */
export function warnTween(node: Node): Tween<Node> {
  node.opacity = 0;
  const blink = tween(node).to(0.3, { opacity: 255 }).to(0.3, { opacity: 0 });
  return tween(node).repeat(3, blink).start();
}
