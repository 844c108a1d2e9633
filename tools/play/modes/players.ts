import { Mode } from '#game/config/modes';
import { HALF_FIELD_WIDTH } from '#game/module/miniGames/LevelWorld';
import { carefulPlayer as attack } from './allOutAttack';
import { matchingFruitPlayer, randomFruitPlayer } from './fruits';
import { carefulPlayer as guarding } from './guardingMid';
import { carefulHoneyPlayer, randomHoneyPlayer } from './honey';
import { greedyPlayer } from './jumpBall';
import { TOUCH_POSITION_COUNT } from './levelPlan';
import { gunPlayer } from './manGuards';
import { carefulPlayer as pickUpBullets } from './pickUpBullets';
import type { LevelPlayer } from './playLevel';
import { singleBulletPlayer } from './rebound';
import { randomKnifePlayer, skilledKnifePlayer } from './throwingKnife';
import { carefulPlayer as tideDefence } from './tideDefend';

/** Never touches the screen. */
export const idle: LevelPlayer = { makeMove: () => null };

/** Creates a player whose thumb rests at one of `TOUCH_POSITION_COUNT` positions. */
const createStationaryPlayer = (player: LevelPlayer): LevelPlayer => ({
  ...player,
  makeMove: (_, option) => HALF_FIELD_WIDTH * ((2 * option + 1) / TOUCH_POSITION_COUNT - 1),
});

/** The simulated players for the levels of each mode, by name. */
export const PLAYERS_BY_MODE: Partial<Record<Mode, Record<string, LevelPlayer>>> = {
  [Mode.THROWINGKNIFE]: { skilledKnifePlayer, randomKnifePlayer },
  [Mode.PICKUPBULLETS]: { care: pickUpBullets, rest: createStationaryPlayer(pickUpBullets) },
  [Mode.TIDEDEFEND]: { care: tideDefence, rest: createStationaryPlayer(tideDefence) },
  [Mode.ALLOUTATTACK]: { care: attack, rest: createStationaryPlayer(attack) },
  [Mode.GUARDINGMID]: { care: guarding, rest: createStationaryPlayer(guarding) },
  [Mode.JUMPBALL]: { care: greedyPlayer, idle },
  [Mode.BULLETSREBOUND]: { singleBulletPlayer },
  [Mode.MANGUARDS]: { gunPlayer },
  [Mode.MATERIAL]: { carefulHoneyPlayer, randomHoneyPlayer, matchingFruitPlayer, randomFruitPlayer },
};
