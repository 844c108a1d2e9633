import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { requestFight } from '#game/module/fight/requestFight';

const LEVEL_LIST_VIEW_PATHS = ['ui/setting/PassSelectView', 'ui/setting/MiniGameView'];

/**
 * Returns the parameter that starts the level. Chapters have their own table, in which `lvid` is the ID. All other
 * modes use the row's own `id`.
 */
export const getLevelStartParam = ({ type, id, lvid }: Readonly<MiniGameLvRow>): { id?: number } => ({
  id: type === Game.Mode.CHAINS ? lvid : id,
});

/** Starts a level without any cost. If the level's mode can't be loaded, only a message appears. */
export const startLevel = (row: Readonly<MiniGameLvRow>): Promise<void> =>
  requestFight(row.type, () => {
    // A list that is still open when the fight begins would be shown again after the fight.
    closeLevelLists();
    Game.openFight(row.type, getLevelStartParam(row));
  });

export function closeLevelLists(): void {
  for (const list of LEVEL_LIST_VIEW_PATHS) if (UIManager.getView(list)) UIManager.Close(list);
}
