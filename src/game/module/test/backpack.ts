import { Game } from '#game/module/fight/Game';
import type { PackWorld } from '#game/module/ModeBackpackHero/game/PackWorld';

/** The backpack battle that runs. */
export const backpackFight = (): PackWorld | null =>
  Game.getCutMode() === Game.Mode.BACKPACKHERO ? (Game.mgr as PackWorld | null) : null;
