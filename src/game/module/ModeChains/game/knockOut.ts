import { tween } from '#engine';
import { SKELETON_EFFECT_PREFAB_PATH } from '#game/module/fight/world/effects';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import type { MCRole } from './MCRole';

const FALL_EFFECT_PATH = 'bones/skill/fx_fall';
const STAND_UP_EFFECT_PATH = 'bones/skill/fx_rise';
/** Paths of the assets for the knock-out animation. They are exported so that the assets can be preloaded. */
export const KNOCKOUT_ASSET_PATHS = [SKELETON_EFFECT_PREFAB_PATH, FALL_EFFECT_PATH, STAND_UP_EFFECT_PATH];

/** Minimum height that the hero is thrown to. */
const MIN_KNOCKOUT_FLIGHT_HEIGHT = 160;
/** Seconds until the hero reaches the highest point. The fall takes just as long. */
const KNOCKOUT_RISE_SECONDS = 0.38;
/** Degrees that the hero spins on the way up, and again on the way down. */
const KNOCKOUT_SPIN_DEGREES = 360;

/**
 * Rotation of the hero before he was thrown into the air. He stands up with the same rotation, because it is his aiming
 * direction in some levels.
 */
let angleBeforeKnockout = 0;

/**
 * Throws the hero into the air, high enough to be visible above the view that opens over him. The fight is already
 * paused at this point, so the animations must ignore the pause.
 */
export function knockOut(hero: MCRole, world: FightWorld): void {
  const { node, bodyPosition: position, mySkeleton, roleNode } = hero;
  mySkeleton?.setPause(false);
  angleBeforeKnockout = roleNode!.angle;
  tween(roleNode!)
    .stopLast()
    .to(
      KNOCKOUT_RISE_SECONDS,
      {
        y: Math.max(-node.y, MIN_KNOCKOUT_FLIGHT_HEIGHT),
        angle: angleBeforeKnockout + KNOCKOUT_SPIN_DEGREES,
      },
      { easing: 'sineOut' },
    )
    .to(
      KNOCKOUT_RISE_SECONDS,
      { y: 0, angle: angleBeforeKnockout + 2 * KNOCKOUT_SPIN_DEGREES },
      { easing: 'sineIn' },
    )
    .start();
  const nodeAttr = { parent: world._topEffectNode, position };
  void world
    .showEffectByPath(FALL_EFFECT_PATH, { nodeAttr, delayRemove: 0.5 })
    .then((wave) => wave.setPause(false));
}

export function standUp({ roleNode, bodyPosition: position }: MCRole, world: FightWorld): void {
  tween(roleNode!).stopLast();
  roleNode!.setAttribute({ y: 0, angle: angleBeforeKnockout });
  const nodeAttr = { parent: world._botEffectNode, position };
  void world.showEffectByPath(STAND_UP_EFFECT_PATH, { nodeAttr, delayRemove: 0.6 });
}
