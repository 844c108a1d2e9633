import { tween } from '#engine';
import { FIGURE } from '#game/module/fight/world/effects';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import type { MCRole } from './MCRole';

const FALL = 'bones/skill/fx_fall';
const RISE = 'bones/skill/fx_rise';
/** To be fetched before they are needed. */
export const KNOCK_OUT = [FIGURE, FALL, RISE];

/** He is thrown up to the middle of the screen, and so far at least. Seconds each way. */
const LEAST = 160;
const SECONDS = 0.38;
const SPIN = 360;

/** How he was turned when he fell: where he aims all around, he gets up the same way. */
let turned = 0;

/**
 * The hero is thrown off his feet, high enough to be seen above the offer or the result that opens over him. The fight
 * stands still by then: neither waits for it.
 */
export function knockOut(hero: MCRole, world: FightWorld): void {
  const { node, bodyPosition: position, mySkeleton, roleNode } = hero;
  mySkeleton?.setPause(false);
  turned = roleNode!.angle;
  tween(roleNode!)
    .stopLast()
    .to(SECONDS, { y: Math.max(-node.y, LEAST), angle: turned + SPIN }, { easing: 'sineOut' })
    .to(SECONDS, { y: 0, angle: turned + 2 * SPIN }, { easing: 'sineIn' })
    .start();
  const nodeAttr = { parent: world._topEffectNode, position };
  void world.showEffectByPath(FALL, { nodeAttr, delayRemove: 0.5 }).then((wave) => wave.setPause(false));
}

export function standUp({ roleNode, bodyPosition: position }: MCRole, world: FightWorld): void {
  tween(roleNode!).stopLast();
  roleNode!.setAttribute({ y: 0, angle: turned });
  const nodeAttr = { parent: world._botEffectNode, position };
  void world.showEffectByPath(RISE, { nodeAttr, delayRemove: 0.6 });
}
