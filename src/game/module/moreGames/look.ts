import type { Component, Sprite } from '#engine';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { MoreGames } from './MoreGames';

/** Challenges are played by the chapters' rules. */
const mouthOf = (row: MoreGames.LevelRow) =>
  Game.getMouth(MoreGames.isMiniGame(row) ? row.type : Game.Mode.CHAINS);

/** A level without a name or picture of its own has its mode's. */
export const nameOf = (row: MoreGames.LevelRow): string => row.name || (mouthOf(row).name ?? '');

export function showIcon(row: MoreGames.LevelRow, icon: Sprite, owner: Component): void {
  const own = MoreGames.isMiniGame(row) ? row.icon : row.lvicon;
  const path = own || mouthOf(row).icon;
  if (path) void Manager.loader.loadSpriteToSprit(path, icon, owner.node);
}

export const lockText = (row: MoreGames.LevelRow): string =>
  formatStr('通关第%d章解锁', MoreGames.chapterOf(row) || 1);

/** Videos seen, of those that open the level. */
export const videoText = (row: MoreGames.LevelRow): string => {
  const seen = MoreGames.videosSeen(row);
  const all = MoreGames.videosFor(row);
  return `<outline color=black width=4><color=#ffe064>${seen}</c>/ ${all}</outline>`;
};
