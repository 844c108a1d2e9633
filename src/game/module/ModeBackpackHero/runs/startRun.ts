import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { RecordVo } from '#game/vo/RecordVo';
import type { PassType } from '../PassType';

const { BACKPACKHERO } = Game.Mode;
const STORED_RUN_VIEW = 'ui/ModeBackpackHero/M20_Pop_CoutinueFight';
/** Name under which a run is stored. */
const RECORD_NAME = 'MBackpackHero';

/** Parameters with which a run is started. */
export interface RunParam {
  /** ID in the `BagModeLv` table. */
  Lv?: number;
  /** Buffs that the hero has from the start. */
  Buff?: number[];
  PassType?: PassType;
}

export const readStoredRun = (): { passParam?: RunParam } | undefined => RecordVo.ReadData(RECORD_NAME);
export const hasStoredRun = (): boolean => !!readStoredRun();
export const deleteStoredRun = (): void => RecordVo.CleanData(RECORD_NAME);

function openRun(param: RunParam): void {
  Notifier.send(Game.getMouth(BACKPACKHERO).mouth, BACKPACKHERO, MVC.openArgs().setParam(param));
}

/** Continues the stored run. It was paid for when it was started. */
export const resumeRun = (): Promise<void> => Game.requestFight(BACKPACKHERO, () => openRun({}));

/**
 * Starts a run after the player has paid for it. `pay` takes the price, or returns false if the player can't afford it.
 * If another run is stored, the player first has to continue it or give it up, because otherwise it would be continued
 * instead of the new one.
 */
export async function startRun(pay: () => boolean, param: RunParam): Promise<void> {
  const start = () => Game.requestFight(BACKPACKHERO, () => pay() && openRun(param));
  // This view isn't queued, because the view that starts the run may be the first in the queue and would have to close
  // first.
  if (hasStoredRun()) UIManager.Open(STORED_RUN_VIEW, MVC.openArgs().setParam({ instead: start }));
  else await start();
}
