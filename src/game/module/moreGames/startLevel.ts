import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';

const LISTS = ['ui/setting/PassSelectView', 'ui/setting/MiniGameView'];

/** These modes look their levels up by the row itself. */
const OWN_LEVELS: readonly number[] = [Game.Mode.THROWINGKNIFE, Game.Mode.GUARDINGMID];

/** What a mode is told of the level. */
export const levelParam = (row: Readonly<MiniGameLvRow>): object => {
  if (OWN_LEVELS.includes(row.type)) return { id: row.id };
  return row.lvid ? { id: row.lvid } : row;
};

/** Opens the level, which costs nothing. A mode that isn't there yet says so, and nothing else happens. */
export const startLevel = (row: Readonly<MiniGameLvRow>): Promise<void> =>
  Game.startOnce(row.type, () => {
    // From a running fight the way leads through the lobby.
    if (Game.getCutMode() !== Game.Mode.NONE) Notifier.send(ListenID.Fight_BackToMain);
    Notifier.send(Game.getMouth(row.type).mouth, row.type, MVC.openArgs().setParam(levelParam(row)));
    closeLists();
  });

export function closeLists(): void {
  for (const list of LISTS) if (UIManager.getView(list)) UIManager.Close(list);
}
