import { component } from '#engine';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { GameEffect } from './GameEffect';

const TURN = 350;

/** A dead fighter's art hops away and tumbles; its lifetime ends it. */
@component('EntityDieEffect')
export class EntityDieEffect extends GameEffect {
  override init(): void {
    super.init();
    const art = this.node.children[0];
    if (!art) return;
    const hop = Game.tween(art).to(0.2, { y: 100 }).to(0.5, { y: 0 }, { easing: 'bounceOut' });
    const tumble = Game.tween(art).to(0.5, {
      x: Game.random(-100, 100),
      angle: TURN * GameUtil.randomArr([-1, 1])!,
    });
    Game.tween(art).stopLast().set({ x: 0, y: 0, angle: 0 }).parallel(hop, tumble).start();
  }
}
