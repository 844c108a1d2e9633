import type { Monster } from '#game/module/fight/entity/Monster';

/** Switches the steering to the monster's target, or away from it when the monster stands in it. */
export function chase(monster: Monster): void {
  const { steering } = monster;
  steering.resetFlag();
  if (monster.isInAttackRange() !== 1) {
    steering.seekOn();
    return;
  }
  steering.fleeOn();
  // Fleeing keeps the velocity that there is.
  monster.velocity = steering.flee(steering.targetAgent1!.position).addSelf(monster.velocity);
}

/** Follows a target that has got away since. */
export function chaseAgain(monster: Monster): void {
  if (monster.steering.isFleeOn() && monster.isInAttackRange() === -1) chase(monster);
}
