import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { RecordVo } from '#game/vo/RecordVo';
import type { PassType } from '../PassType';

const { BACKPACKHERO } = Game.Mode;
const STORED = 'ui/ModeBackpackHero/M20_Pop_CoutinueFight';
/** Under which name a run is kept. */
const RUN = 'MBackpackHero';

/** What a run is started with. */
export interface RunParam {
  /** A `BagModeLv` row. */
  Lv?: number;
  /** Buffs that the home begins with. */
  Buff?: number[];
  PassType?: PassType;
}

export const storedRun = (): { passParam?: RunParam } | undefined => RecordVo.ReadData(RUN);
export const hasStoredRun = (): boolean => !!storedRun();
export const dropStoredRun = (): void => RecordVo.CleanData(RUN);

function open(param: RunParam): void {
  Notifier.send(Game.getMouth(BACKPACKHERO).mouth, BACKPACKHERO, MVC.openArgs().setParam(param));
}

/** Goes on with the stored run, which was paid for. */
export const resumeRun = (): Promise<void> => Game.startOnce(BACKPACKHERO, () => open({}));

/**
 * Starts a run when `pay` has taken its price; it answers false when something is missing. While another run is stored,
 * the player first decides what becomes of that: a start would go on with it.
 */
export async function startRun(pay: () => boolean, param: RunParam): Promise<void> {
  const start = () => Game.startOnce(BACKPACKHERO, () => pay() && open(param));
  // At once: the screen that starts the run may be the queue's first.
  if (hasStoredRun()) UIManager.Open(STORED, MVC.openArgs().setParam({ instead: start }));
  else await start();
}
