import { tween as engineTween, type Tween } from '#engine';
import { GameSeting } from '#game/GameSeting';

/** A tween that stands still while the fight is paused. */
export function tween<T extends object>(target: T): Tween<T> {
  return engineTween(target).tag(GameSeting.TweenType.Game);
}
