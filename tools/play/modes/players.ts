import { Mode } from '#game/config/modes';
import { HALF_FIELD_WIDTH } from '#game/module/miniGames/LevelWorld';
import { carefulPlayer as attack } from './allOutAttack';
import { fruitMatchingPlayer, randomlyDroppingPlayer } from './fruits';
import { carefulPlayer as guarding } from './guardingMid';
import { carefulHoneyPlayer, randomHoneyPlayer } from './honey';
import { greedyJumpBallPlayer } from './jumpBall';
import { TESTED_TOUCH_POSITION_COUNT } from './levelPlan';
import { gunmenPlayer } from './manGuards';
import { carefulPlayer as pickUpBullets } from './pickUpBullets';
import type { LevelPlayer } from './playLevel';
import { singleBulletPlayer } from './rebound';
import { randomKnifePlayer, skilledKnifePlayer } from './throwingKnife';
import { carefulPlayer as tideDefence } from './tideDefend';

/** Never touches the screen. */
export const idle: LevelPlayer = { makeMove: () => null };

/** Creates a player whose thumb rests at one of `TESTED_TOUCH_POSITION_COUNT` positions. */
const createStationaryPlayer = (player: LevelPlayer): LevelPlayer => ({
  ...player,
  makeMove: (_, option) => HALF_FIELD_WIDTH * ((2 * option + 1) / TESTED_TOUCH_POSITION_COUNT - 1),
});

/** The simulated players for the levels of each mode, by name. */
export const SIMULATED_PLAYERS_BY_MODE: Partial<Record<Mode, Record<string, LevelPlayer>>> = {
  [Mode.THROWINGKNIFE]: { skilledKnifePlayer, randomKnifePlayer },
  [Mode.PICKUPBULLETS]: { care: pickUpBullets, rest: createStationaryPlayer(pickUpBullets) },
  [Mode.TIDEDEFEND]: { care: tideDefence, rest: createStationaryPlayer(tideDefence) },
  [Mode.ALLOUTATTACK]: { care: attack, rest: createStationaryPlayer(attack) },
  [Mode.GUARDINGMID]: { care: guarding, rest: createStationaryPlayer(guarding) },
  [Mode.JUMPBALL]: { care: greedyJumpBallPlayer, idle },
  [Mode.BULLETSREBOUND]: { singleBulletPlayer },
  [Mode.MANGUARDS]: { gunmenPlayer },
  [Mode.MATERIAL]: { carefulHoneyPlayer, randomHoneyPlayer, fruitMatchingPlayer, randomlyDroppingPlayer },
};
