import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { requestFight } from '#game/module/fight/requestFight';
import { BACKPACK_BATTLE_RECORD_NAME } from '#game/StorageID';
import { RecordVo } from '#game/vo/RecordVo';
import type { PassType } from '../PassType';

const { BACKPACKHERO } = Game.Mode;
export const CONTINUE_RUN_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_CoutinueFight';

/** Parameters for starting a run, which is a backpack battle that the player can interrupt and continue later. */
export interface RunParam {
  /** ID of the level in the `BagModeLv` table. */
  Lv?: number;
  /** IDs of the buffs that the hero has from the start. */
  Buff?: number[];
  PassType?: PassType;
}

/** The part of a stored run that the lobby needs. */
export interface SavedRun {
  passParam?: RunParam;
}

export const readSavedRun = (): SavedRun | undefined => RecordVo.ReadData(BACKPACK_BATTLE_RECORD_NAME);
export const hasSavedRun = (): boolean => !!readSavedRun();
export const deleteSavedRun = (): void => RecordVo.CleanData(BACKPACK_BATTLE_RECORD_NAME);

/**
 * Stores the parameters of a new run, and replaces the previous run. The player can then continue the new run even
 * after closing the page while it was loading.
 */
const saveNewRun = (passParam: RunParam): void =>
  RecordVo.SaveData(BACKPACK_BATTLE_RECORD_NAME, JSON.stringify({ passParam } satisfies SavedRun));

const openBackpackBattle = (param: RunParam): void => Game.openFight(BACKPACKHERO, param);

/** Continues the stored run. The player has already paid for it. */
export const resumeRun = (): Promise<void> => requestFight(BACKPACKHERO, () => openBackpackBattle({}));

/**
 * Starts a run after the player has paid for it. `pay` charges the player, or returns false if something is missing. If
 * another run is stored, the player first has to continue it or give it up.
 */
export async function startOrContinueRun(pay: () => boolean, param: RunParam): Promise<void> {
  const start = () =>
    requestFight(BACKPACKHERO, () => {
      if (!pay()) return;
      saveNewRun(param);
      openBackpackBattle(param);
    });
  // Open the view without the queue. In the queue, it would have to wait for the view that starts the run.
  if (hasSavedRun()) UIManager.Open(CONTINUE_RUN_VIEW_PATH, MVC.openArgs().setParam({ instead: start }));
  else await start();
}
