import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';

const LISTS = ['ui/setting/PassSelectView', 'ui/setting/MiniGameView'];

/** The chapters have a table of their own; all others find their level by this row. */
export const levelParam = ({ type, id, lvid }: Readonly<MiniGameLvRow>): { id?: number } => ({
  id: type === Game.Mode.CHAINS ? lvid : id,
});

/** Opens the level, which costs nothing. A mode that isn't there yet says so, and nothing else happens. */
export const startLevel = (row: Readonly<MiniGameLvRow>): Promise<void> =>
  Game.startOnce(row.type, () => {
    Notifier.send(Game.getMouth(row.type).mouth, row.type, MVC.openArgs().setParam(levelParam(row)));
    closeLists();
  });

export function closeLists(): void {
  for (const list of LISTS) if (UIManager.getView(list)) UIManager.Close(list);
}
