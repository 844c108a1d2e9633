import type { Component, Sprite } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { MoreGames } from './MoreGames';

/** Returns the level's mode with its name and icon. Challenges use the mode of the chapters. */
const getModeOfLevel = (row: MoreGames.LevelRow) =>
  Game.getMouth(MoreGames.isMiniGame(row) ? row.type : Game.Mode.CHAINS);

/** Returns the level's own name, or the name of its mode if the level has none. */
export const getLevelName = (row: MoreGames.LevelRow): string => row.name || (getModeOfLevel(row).name ?? '');

export function showLevelIcon(row: MoreGames.LevelRow, icon: Sprite, owner: Component): void {
  const ownIcon = MoreGames.isMiniGame(row) ? row.icon : row.lvicon;
  const path = ownIcon || getModeOfLevel(row).icon;
  if (path) void Manager.loader.loadSpriteToSprit(path, icon, owner.node);
}

export const getUnlockConditionText = (row: MoreGames.LevelRow): string =>
  formatStr('通关第%d章解锁', MoreGames.getRequiredChapterNumber(row) || 1);

/** Returns two numbers as text: how many rewarded ads the player has watched, and how many unlock the level. */
export const getAdProgressText = (row: MoreGames.LevelRow): string => {
  const watched = MoreGames.getWatchedAdCount(row);
  const required = MoreGames.getRequiredAdCount(row);
  return `<outline color=black width=4><color=#ffe064>${watched}</c>/ ${required}</outline>`;
};
