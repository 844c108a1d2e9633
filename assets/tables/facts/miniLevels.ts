import { guardMaps } from './guardMaps';
import { reboundMaps } from './reboundMaps';

/** Levels of the small modes: each is also the `lv` of its waves. */
export const miniLevels = {
  pickUp: [1000, 1001, 1002, 1003, 1004],
  rebound: reboundMaps.map((_, n) => 2000 + n),
  tideDefend: [4000, 4001, 4002],
  guards: guardMaps.map((_, n) => 5000 + n),
  allOut: [6000, 6001, 6002],
  dragonWar: [7000, 7100],
  fruits: [400, 401, 402, 403, 404],
  guardingMid: [8000, 8100, 8200],
};

/** A taste of the guarding mode, for those whom a link brings: its `MiniGameLv` row and its waves. */
export const guardingTaste = { id: 2, lvid: 10000 };

/** Chapters that can be fought again in the hub once they are won: their `MiniGameLv` rows, and the levels that they are. */
export const fightsAgain = [1, 2, 3, 4, 5, 6, 7].map((chapter) => ({
  chapter,
  id: 2999 + chapter,
  lvid: 20_000 + chapter,
}));
