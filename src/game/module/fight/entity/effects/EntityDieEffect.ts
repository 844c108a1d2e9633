import { component } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { GameEffect } from './GameEffect';

const TOTAL_TUMBLE_DEGREES = 350;

/** A death effect in which the entity's art hops away and tumbles. The effect is removed at the end of its lifetime. */
@component('EntityDieEffect')
export class EntityDieEffect extends GameEffect {
  override init(): void {
    super.init();
    const art = this.node.children[0];
    if (!art) return;
    const hopTween = Game.tween(art).to(0.2, { y: 100 }).to(0.5, { y: 0 }, { easing: 'bounceOut' });
    const tumbleTween = Game.tween(art).to(0.5, {
      x: Game.random(-100, 100),
      angle: TOTAL_TUMBLE_DEGREES * GameUtil.randomArr([-1, 1])!,
    });
    Game.tween(art).stopLast().set({ x: 0, y: 0, angle: 0 }).parallel(hopTween, tumbleTween).start();
  }
}
