import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/**
 * The animation that raises the arm of a fighter with a gun by 90 degrees. It has its own track, so that it can play at
 * the same time as other animations.
 */
const RAISE_ARM_ANIMATION = { track: 1, name: 'lift' };
const RIGHT_ANGLE_RADIANS = Math.PI / 2;

/**
 * Raises or lowers the gun to match the direction of the shot. Left and right make no difference, because the whole
 * skeleton is mirrored.
 */
export function raiseGun({ forwardDirection: { x, y }, mySkeleton }: OrganismBase): void {
  const liftEntry = mySkeleton?.setAnimation(RAISE_ARM_ANIMATION.track, RAISE_ARM_ANIMATION.name, false);
  if (liftEntry) liftEntry.weight = Math.atan2(y, Math.abs(x)) / RIGHT_ANGLE_RADIANS;
}
