import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { levelParam } from '#game/module/moreGames/startLevel';

const openLobby = (): void => Notifier.send(ListenID.BottomBar_OpenView, 1);

/** Leads to the lobby, or as a try-play into the level that the host was asked to open. */
export function openFirstView(): void {
  const asked = Notifier.call(CallID.Platform_Query)?.mode;
  const level = asked ? Cfg.MiniGameLv.get(asked) : undefined;
  if (level) void tryOut(level);
  else openLobby();
}

async function tryOut(level: Readonly<MiniGameLvRow>): Promise<void> {
  const { type } = level;
  if (!(await Game.prepare(type))) {
    openLobby();
    return;
  }
  Notifier.send(ListenID.Is_Back_From_Try_Play);
  Notifier.send(
    Game.getMouth(type).mouth,
    type,
    MVC.openArgs().setParam({ ...levelParam(level), isTryPaly: true }),
  );
}
