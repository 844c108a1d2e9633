import { Mode } from '#game/config/modes';
import { HALF_FIELD_WIDTH } from '#game/module/miniGames/LevelWorld';
import { carefulPlayer as attack } from './allOutAttack';
import { dropAnywhere, dropOnSameKind } from './fruits';
import { carefulPlayer as guarding } from './guardingMid';
import { carefulCutter, hastyCutter } from './honey';
import { greedyPlayer } from './jumpBall';
import { THUMB_POSITION_COUNT } from './levelPlan';
import { aimAndFire } from './manGuards';
import { carefulPlayer as pickUpBullets } from './pickUpBullets';
import type { LevelPlayer } from './playLevel';
import { shoot } from './rebound';
import { randomPuller, skilledPuller } from './throwingKnife';
import { carefulPlayer as tideDefence } from './tideDefend';

/** Never touches the screen. */
export const idle: LevelPlayer = { steer: () => null };

/** Creates a player whose thumb rests at one of `THUMB_POSITION_COUNT` positions. */
const createStationaryPlayer = (player: LevelPlayer): LevelPlayer => ({
  ...player,
  steer: (_, option) => HALF_FIELD_WIDTH * ((2 * option + 1) / THUMB_POSITION_COUNT - 1),
});

/** The simulated players for the levels of each mode, by name. */
export const PLAYERS_BY_MODE: Partial<Record<Mode, Record<string, LevelPlayer>>> = {
  [Mode.THROWINGKNIFE]: { skilledPuller, randomPuller },
  [Mode.PICKUPBULLETS]: { care: pickUpBullets, rest: createStationaryPlayer(pickUpBullets) },
  [Mode.TIDEDEFEND]: { care: tideDefence, rest: createStationaryPlayer(tideDefence) },
  [Mode.ALLOUTATTACK]: { care: attack, rest: createStationaryPlayer(attack) },
  [Mode.GUARDINGMID]: { care: guarding, rest: createStationaryPlayer(guarding) },
  [Mode.JUMPBALL]: { care: greedyPlayer, idle },
  [Mode.BULLETSREBOUND]: { shoot },
  [Mode.MANGUARDS]: { aimAndFire },
  [Mode.MATERIAL]: { carefulCutter, hastyCutter, dropOnSameKind, dropAnywhere },
};
