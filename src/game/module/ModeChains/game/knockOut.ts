import { tween } from '#engine';
import { SKELETON_PREFAB } from '#game/module/fight/world/effects';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import type { MCRole } from './MCRole';

const FALL_EFFECT = 'bones/skill/fx_fall';
const RISE_EFFECT = 'bones/skill/fx_rise';
/** Paths of the effects, exported so that they can be preloaded. */
export const KNOCK_OUT_EFFECTS = [SKELETON_PREFAB, FALL_EFFECT, RISE_EFFECT];

/**
 * Minimum height of the throw, seconds until its highest point, and degrees that the hero turns until then. The fall
 * takes just as long.
 */
const MIN_THROW_HEIGHT = 160;
const ASCENT_SECONDS = 0.38;
const ASCENT_ROTATION = 360;

/** Rotation of the hero when he fell. In levels where he aims in all directions, he gets up with the same rotation. */
let initialAngle = 0;

/**
 * Throws the hero into the air, high enough to be visible above the view that opens over him. The fight is already
 * paused at this point, so the animations are started in a way that ignores the pause.
 */
export function knockOut(hero: MCRole, world: FightWorld): void {
  const { node, bodyPosition: position, mySkeleton, roleNode } = hero;
  mySkeleton?.setPause(false);
  initialAngle = roleNode!.angle;
  tween(roleNode!)
    .stopLast()
    .to(
      ASCENT_SECONDS,
      { y: Math.max(-node.y, MIN_THROW_HEIGHT), angle: initialAngle + ASCENT_ROTATION },
      { easing: 'sineOut' },
    )
    .to(ASCENT_SECONDS, { y: 0, angle: initialAngle + 2 * ASCENT_ROTATION }, { easing: 'sineIn' })
    .start();
  const nodeAttr = { parent: world._topEffectNode, position };
  void world
    .showEffectByPath(FALL_EFFECT, { nodeAttr, delayRemove: 0.5 })
    .then((wave) => wave.setPause(false));
}

export function standUp({ roleNode, bodyPosition: position }: MCRole, world: FightWorld): void {
  tween(roleNode!).stopLast();
  roleNode!.setAttribute({ y: 0, angle: initialAngle });
  const nodeAttr = { parent: world._botEffectNode, position };
  void world.showEffectByPath(RISE_EFFECT, { nodeAttr, delayRemove: 0.6 });
}
