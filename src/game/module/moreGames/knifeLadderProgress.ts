import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';

/**
 * Returns the levels of the knife duels. They form a ladder, which the player climbs by beating one opponent after the
 * other.
 */
export const getKnifeDuelLevels = (): Readonly<MiniGameLvRow>[] =>
  Cfg.MiniGameLv.filter({ type: Game.Mode.THROWINGKNIFE });

/** Whether the player has moved up since the ladder was last visible. */
let hasUnseenRankUp = false;

/**
 * Called when the player has won a duel. If it was a duel with the next opponent on the ladder, the player moves up
 * permanently.
 */
export function moveUpKnifeDuelLadder(beaten: Readonly<MiniGameLvRow>): void {
  const { userVo } = Manager.vo;
  if (getKnifeDuelLevels()[userVo.knifePassLv] !== beaten) return;
  userVo.knifePassLv++;
  Manager.vo.saveUserData();
  hasUnseenRankUp = true;
}

/** Returns whether the player has moved up since the ladder was last visible. Each climb is only reported once. */
export function consumeRankUpNotice(): boolean {
  const isNew = hasUnseenRankUp;
  hasUnseenRankUp = false;
  return isNew;
}
