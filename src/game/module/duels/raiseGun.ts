import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/**
 * Fighters with a gun have an animation that raises the arm by 90 degrees. It plays on its own track, at the same time
 * as all others.
 */
const LIFT_ANIMATION = { track: 1, name: 'lift' };
const RIGHT_ANGLE = Math.PI / 2;

/**
 * Raises or lowers the gun to match the direction of the shot. Left and right don't matter here, because the whole
 * skeleton is mirrored.
 */
export function raiseGun({ forwardDirection: { x, y }, mySkeleton }: OrganismBase): void {
  const liftEntry = mySkeleton?.setAnimation(LIFT_ANIMATION.track, LIFT_ANIMATION.name, false);
  if (liftEntry) liftEntry.alpha = Math.atan2(y, Math.abs(x)) / RIGHT_ANGLE;
}
