import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { loadMode } from '#game/module/fight/loadMode';
import { getLevelStartParam } from '#game/module/moreGames/startLevel';

const openLobby = (): void => Notifier.send(ListenID.BottomBar_OpenView, 1);

/** Opens the lobby, or a trial of the level that the platform has requested. */
export function openRequestedLevelOrLobby(): void {
  const requested = Notifier.call(CallID.Platform_Query)?.mode;
  const level = requested ? Cfg.MiniGameLv.get(requested) : undefined;
  if (level) void startTrialLevel(level);
  else openLobby();
}

async function startTrialLevel(level: Readonly<MiniGameLvRow>): Promise<void> {
  const { type } = level;
  if (!(await loadMode(type))) {
    openLobby();
    return;
  }
  Notifier.send(ListenID.Is_Back_From_Try_Play);
  Game.openFight(type, { ...getLevelStartParam(level), isTryPaly: true });
}
