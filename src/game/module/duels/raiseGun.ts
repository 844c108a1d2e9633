import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/** Gunmen have an animation that lifts the arm by a right angle; it plays beside all others. */
const LIFT = { track: 1, name: 'lift' };
const RIGHT_ANGLE = Math.PI / 2;

/** The gun points up or down as the shot will fly; to which side, the whole figure shows. */
export function raiseGun({ forwardDirection: { x, y }, mySkeleton }: OrganismBase): void {
  const lift = mySkeleton?.setAnimation(LIFT.track, LIFT.name, false);
  if (lift) lift.alpha = Math.atan2(y, Math.abs(x)) / RIGHT_ANGLE;
}
