import type { TrackEntry } from '#engine';
import { State } from '#game/fsm/State';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/** Above what the figure does meanwhile. */
const UPPER_TRACK = 1;

/** Lets a fighter swing its arms while it stands or walks; null without such a figure. */
export function playAttack(owner: OrganismBase, name = attackOf(owner)): TrackEntry | null {
  return owner.mySkeleton?.setAnimation(UPPER_TRACK, name, false) ?? null;
}

const attackOf = ({ cutStateTag }: OrganismBase): string =>
  cutStateTag === State.Type.IDLE ? 'attack01' : 'attack02';

/** As quick as the skill is, and half given up again in the middle of it. */
export function swing(owner: OrganismBase, cd: number, name?: string): void {
  const entry = playAttack(owner, name);
  if (!entry) return;
  entry.timeScale = 2 / cd;
  owner.delayByGame(
    () => {
      entry.alpha = 0.5;
    },
    entry.duration * entry.timeScale * 0.5,
  );
}
