import type { TrackEntry } from '#engine';
import { State } from '#game/fsm/State';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/** Index of the animation track that is played on top of the track for standing and walking. */
const ATTACK_ANIMATION_TRACK_INDEX = 1;

/** Plays an attack animation while the entity keeps standing or walking. Returns null if the entity has no skeleton. */
export function playAttackAnimation(
  owner: OrganismBase,
  name = getAttackAnimationName(owner),
): TrackEntry | null {
  return owner.mySkeleton?.setAnimation(ATTACK_ANIMATION_TRACK_INDEX, name, false) ?? null;
}

const getAttackAnimationName = ({ cutStateTag }: OrganismBase): string =>
  cutStateTag === State.Type.IDLE ? 'attack01' : 'attack02';

/**
 * Plays an attack animation at a speed that suits the skill's cooldown. Partway through, the animation's blend weight
 * drops to 50%.
 */
export function playAttackAnimationWithinCooldown(owner: OrganismBase, cd: number, name?: string): void {
  const entry = playAttackAnimation(owner, name);
  if (!entry) return;
  entry.timeScale = 2 / cd;
  owner.delayByGame(
    () => {
      entry.weight = 0.5;
    },
    entry.duration * entry.timeScale * 0.5,
  );
}
