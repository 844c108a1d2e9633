import type { Monster } from '#game/module/fight/entity/Monster';

/** Makes the monster steer towards its target, or away from it if the monster is too close. */
export function chaseTarget(monster: Monster): void {
  const { steering } = monster;
  steering.resetFlag();
  if (monster.isInAttackRange() !== 1) {
    steering.seekOn();
    return;
  }
  steering.fleeOn();
  // `flee` returns the required change in velocity, so the current velocity is added.
  monster.velocity = steering.flee(steering.targetAgent1!.position).addSelf(monster.velocity);
}

/** Resumes the chase when a monster that moved away from its target is out of range again. */
export function resumeChaseIfOutOfRange(monster: Monster): void {
  if (monster.steering.isFleeOn() && monster.isInAttackRange() === -1) chaseTarget(monster);
}
