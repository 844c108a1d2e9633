import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';

/** The opponents of the knife duels, from the lowest rung up. */
export const rungs = (): Readonly<MiniGameLvRow>[] =>
  Cfg.MiniGameLv.filter({ type: Game.Mode.THROWINGKNIFE });

/** Since the ladder was last seen. */
let hasRisen = false;

/** The player has won a duel: whoever beats the opponent before him rises, for good. */
export function climb(beaten: Readonly<MiniGameLvRow>): void {
  const { userVo } = Manager.vo;
  if (rungs()[userVo.knifePassLv] !== beaten) return;
  userVo.knifePassLv++;
  Manager.vo.saveUserData();
  hasRisen = true;
}

/** Whether there is a rise to be shown, once. */
export function takeRise(): boolean {
  const isNew = hasRisen;
  hasRisen = false;
  return isNew;
}
