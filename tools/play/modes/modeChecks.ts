import { Mode } from '#game/config/modes';
import { holdTheMiddleDemoIds, miniGameLevelIds } from '../../../assets/tables/facts/miniGameLevels';
import type { WorkerPool } from '../WorkerPool';
import { LAUNCHER_POSITION_COUNT } from './allOutAttack';
import { checkThatSteeringMatters } from './checkThatSteeringMatters';
import { checkWinningAngles } from './checkWinningAngles';
import { checkGateCombinations } from './dragonWar';
import { checkFruitPuzzleLevels } from './fruits';
import { checkHoneyPuzzle } from './honey';
import { checkJumpBallLevel } from './jumpBall';
import type { LevelOutcome, LevelPlan } from './levelPlan';
import { checkKnifeDuels } from './throwingKnife';

export type LevelPool = Pick<WorkerPool<LevelPlan, LevelOutcome>, 'run'>;

/** The result of a level, which is printed as one line. */
export interface LevelFinding {
  level: number;
  text: string;
  /** What is wrong with the level. Empty if nothing is wrong. */
  balanceProblems: string[];
  errors: string[];
}

/** Checks the levels of a mode by simulating players, or by counting the winning paths. */
export type ModeCheck = (pool: LevelPool) => Promise<LevelFinding[]>;

/** Functions that check the levels of each mode. Their own comments describe which results they expect. */
export const LEVEL_CHECKS_BY_MODE: Partial<Record<Mode, ModeCheck>> = {
  [Mode.THROWINGKNIFE]: checkKnifeDuels,
  [Mode.PICKUPBULLETS]: (pool) =>
    checkThatSteeringMatters(pool, miniGameLevelIds.bulletRain, {
      movingObjectLimit: 400,
      mayPlayerAlwaysWin: true,
    }),
  [Mode.TIDEDEFEND]: (pool) =>
    checkThatSteeringMatters(pool, miniGameLevelIds.hordeDefense, { movingObjectLimit: 600 }),
  [Mode.ALLOUTATTACK]: (pool) =>
    checkThatSteeringMatters(pool, miniGameLevelIds.allOutAttack, {
      movingObjectLimit: 300,
      startingPositionCount: LAUNCHER_POSITION_COUNT,
    }),
  [Mode.GUARDINGMID]: async (pool) => {
    const play = (levels: number[]) => checkThatSteeringMatters(pool, levels, { movingObjectLimit: 600 });
    return (
      await Promise.all([play([holdTheMiddleDemoIds.id]), play(miniGameLevelIds.holdTheMiddle)])
    ).flat();
  },
  [Mode.JUMPBALL]: checkJumpBallLevel,
  [Mode.DRAGONWAR]: async () => miniGameLevelIds.dragonWar.map(checkGateCombinations),
  [Mode.BULLETSREBOUND]: (pool) =>
    checkWinningAngles(pool, miniGameLevelIds.bouncyShots, 'singleBulletPlayer', {
      minConsecutiveWinningAngles: 3,
      maxWinningAngles: 40,
    }),
  [Mode.MANGUARDS]: (pool) =>
    checkWinningAngles(pool, miniGameLevelIds.oneShot, 'gunmenPlayer', {
      minConsecutiveWinningAngles: 8,
      maxWinningAngles: 60,
    }),
  [Mode.MATERIAL]: async (pool) => {
    const [honey, fruits] = await Promise.all([
      checkHoneyPuzzle(pool),
      checkFruitPuzzleLevels(pool, miniGameLevelIds.fruits),
    ]);
    return [...honey, ...fruits];
  },
};
