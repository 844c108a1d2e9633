import { Game } from '#game/module/fight/Game';
import type { BackpackWorld } from '#game/module/ModeBackpackHero/game/BackpackWorld';

/** Returns the current backpack battle, or null if there is none. */
export const getBackpackWorld = (): BackpackWorld | null =>
  Game.getCutMode() === Game.Mode.BACKPACKHERO ? (Game.mgr as BackpackWorld | null) : null;
