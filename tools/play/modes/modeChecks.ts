import { Mode } from '#game/config/modes';
import { guardingDemoLevel, smallModeLevels } from '../../../assets/tables/facts/smallModeLevels';
import type { WorkerPool } from '../WorkerPool';
import { LAUNCHER_POSITION_COUNT } from './allOutAttack';
import { checkAngles } from './checkAngles';
import { checkSteering } from './checkSteering';
import { checkPaths } from './dragonWar';
import { checkFruitPuzzle } from './fruits';
import { checkHoneyPuzzle } from './honey';
import { checkCourse } from './jumpBall';
import type { LevelOutcome, LevelPlan } from './levelPlan';
import { checkDuels } from './throwingKnife';

export type LevelPool = Pick<WorkerPool<LevelPlan, LevelOutcome>, 'run'>;

/** The result of a level, which is printed as one line. */
export interface LevelFinding {
  level: number;
  text: string;
  /** What is wrong with the level. Empty if it is as it should be. */
  faults: string[];
  errors: string[];
}

/** Checks the levels of a mode by simulating players, or by counting the winning paths. */
export type ModeCheck = (crew: LevelPool) => Promise<LevelFinding[]>;

/** The checks for the levels of each mode. The function of each check describes what it expects. */
export const MODE_CHECKS: Partial<Record<Mode, ModeCheck>> = {
  [Mode.THROWINGKNIFE]: checkDuels,
  [Mode.PICKUPBULLETS]: (crew) =>
    checkSteering(crew, smallModeLevels.pickUp, { maxObjects: 400, luckEvensOut: true }),
  [Mode.TIDEDEFEND]: (crew) => checkSteering(crew, smallModeLevels.tideDefend, { maxObjects: 600 }),
  [Mode.ALLOUTATTACK]: (crew) =>
    checkSteering(crew, smallModeLevels.allOut, { maxObjects: 300, optionCount: LAUNCHER_POSITION_COUNT }),
  [Mode.GUARDINGMID]: async (crew) => {
    const play = (levels: number[]) => checkSteering(crew, levels, { maxObjects: 600 });
    return (await Promise.all([play([guardingDemoLevel.id]), play(smallModeLevels.guardingMid)])).flat();
  },
  [Mode.JUMPBALL]: checkCourse,
  [Mode.DRAGONWAR]: async () => smallModeLevels.dragonWar.map(checkPaths),
  [Mode.BULLETSREBOUND]: (crew) =>
    checkAngles(crew, smallModeLevels.rebound, 'shoot', { minAdjacentWins: 3, maxWins: 40 }),
  [Mode.MANGUARDS]: (crew) =>
    checkAngles(crew, smallModeLevels.guards, 'aimAndFire', { minAdjacentWins: 8, maxWins: 60 }),
  [Mode.MATERIAL]: async (crew) => {
    const [honey, fruits] = await Promise.all([
      checkHoneyPuzzle(crew),
      checkFruitPuzzle(crew, smallModeLevels.fruits),
    ]);
    return [...honey, ...fruits];
  },
};
