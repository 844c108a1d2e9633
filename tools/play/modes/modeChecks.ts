import { Mode } from '#game/config/modes';
import { holdTheMiddleDemoLevel, miniGameLevelIds } from '../../../assets/tables/facts/miniGameLevels';
import type { WorkerPool } from '../WorkerPool';
import { LAUNCHER_POSITION_COUNT } from './allOutAttack';
import { checkAngles } from './checkAngles';
import { checkSteering } from './checkSteering';
import { checkGatePaths } from './dragonWar';
import { checkFruitPuzzle } from './fruits';
import { checkHoneyPuzzle } from './honey';
import { checkBallCourse } from './jumpBall';
import type { LevelOutcome, LevelPlan } from './levelPlan';
import { checkKnifeDuels } from './throwingKnife';

export type LevelPool = Pick<WorkerPool<LevelPlan, LevelOutcome>, 'run'>;

/** The result of a level, which is printed as one line. */
export interface LevelFinding {
  level: number;
  text: string;
  /** What is wrong with the level. Empty if nothing is wrong. */
  faults: string[];
  errors: string[];
}

/** Checks the levels of a mode by simulating players, or by counting the winning paths. */
export type ModeCheck = (pool: LevelPool) => Promise<LevelFinding[]>;

/** Functions that check the levels of each mode. Their own comments describe which results they expect. */
export const MODE_CHECKS: Partial<Record<Mode, ModeCheck>> = {
  [Mode.THROWINGKNIFE]: checkKnifeDuels,
  [Mode.PICKUPBULLETS]: (pool) =>
    checkSteering(pool, miniGameLevelIds.bulletRain, { maxObjectCount: 400, canAlwaysBeWon: true }),
  [Mode.TIDEDEFEND]: (pool) => checkSteering(pool, miniGameLevelIds.hordeDefense, { maxObjectCount: 600 }),
  [Mode.ALLOUTATTACK]: (pool) =>
    checkSteering(pool, miniGameLevelIds.allOutAttack, {
      maxObjectCount: 300,
      steeringOptionCount: LAUNCHER_POSITION_COUNT,
    }),
  [Mode.GUARDINGMID]: async (pool) => {
    const play = (levels: number[]) => checkSteering(pool, levels, { maxObjectCount: 600 });
    return (
      await Promise.all([play([holdTheMiddleDemoLevel.id]), play(miniGameLevelIds.holdTheMiddle)])
    ).flat();
  },
  [Mode.JUMPBALL]: checkBallCourse,
  [Mode.DRAGONWAR]: async () => miniGameLevelIds.dragonWar.map(checkGatePaths),
  [Mode.BULLETSREBOUND]: (pool) =>
    checkAngles(pool, miniGameLevelIds.bouncyShots, 'shoot', {
      minAdjacentWinningAngleCount: 3,
      maxWinningAngleCount: 40,
    }),
  [Mode.MANGUARDS]: (pool) =>
    checkAngles(pool, miniGameLevelIds.oneShot, 'aimAndFire', {
      minAdjacentWinningAngleCount: 8,
      maxWinningAngleCount: 60,
    }),
  [Mode.MATERIAL]: async (pool) => {
    const [honey, fruits] = await Promise.all([
      checkHoneyPuzzle(pool),
      checkFruitPuzzle(pool, miniGameLevelIds.fruits),
    ]);
    return [...honey, ...fruits];
  },
};
