import { oneShotDuelMaps } from './guardMaps';
import { bouncyShotsMaps } from './reboundMaps';

/** Levels of the mini-games, such as Bullet Rain or Dragon War. The id of a level is also the `lv` of its waves. */
export const miniGameLevelIds = {
  bulletRain: [1000, 1001, 1002, 1003, 1004],
  bouncyShots: bouncyShotsMaps.map((_, n) => 2000 + n),
  hordeDefense: [4000, 4001, 4002],
  oneShot: oneShotDuelMaps.map((_, n) => 5000 + n),
  allOutAttack: [6000, 6001, 6002],
  dragonWar: [7000, 7100],
  fruits: [400, 401, 402, 403, 404],
  holdTheMiddle: [8000, 8100, 8200],
};

/**
 * A demo of Hold the Middle for players who open the game through a link. `id` is the id of its `MiniGameLv` row, and
 * `lvid` is the `lv` of its waves.
 */
export const holdTheMiddleDemoIds = { id: 2, lvid: 10000 };

/**
 * Chapters that players can replay in the game hub after a victory. `id` is the id of the `MiniGameLv` row, and `lvid`
 * is the id of the level.
 */
export const replayableChapters = [1, 2, 3, 4, 5, 6, 7].map((chapter) => ({
  chapter,
  id: 2999 + chapter,
  lvid: 20_000 + chapter,
}));
