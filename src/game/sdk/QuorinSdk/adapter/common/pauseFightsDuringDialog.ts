import { runWhenPlayerReturns } from './runWhenPlayerReturns';

const openDialogs = new Set<Promise<unknown>>();

/** Whether a dialog of the platform covers the game. */
export const isDialogOpen = (): boolean => openDialogs.size > 0;

/**
 * Pauses fights until the player has answered a dialog of the platform, because the dialog covers the game. If the
 * platform doesn't report the answer, the fight continues when the player touches the game.
 */
export function pauseFightsDuringDialog(answer: Promise<unknown>): void {
  const continueFight = () => openDialogs.delete(answer);
  openDialogs.add(answer);
  runWhenPlayerReturns(continueFight);
  answer.then(continueFight, continueFight);
}
