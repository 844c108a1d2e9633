import { Mode } from '#game/config/modes';
import { guardingTaste, miniLevels } from '../../../assets/tables/facts/miniLevels';
import type { Crew } from '../Crew';
import { PLACES } from './allOutAttack';
import { countAngles } from './countAngles';
import { countWays } from './dragonWar';
import { proveMerging } from './fruits';
import { proveCuts } from './honey';
import { proveCourse } from './jumpBall';
import type { LevelOutcome, LevelPlan } from './plan';
import { playWithCare } from './playWithCare';
import { proveDuels } from './throwingKnife';

export type LevelCrew = Pick<Crew<LevelPlan, LevelOutcome>, 'play'>;

/** What a level's line says. */
export interface Finding {
  level: number;
  text: string;
  /** Nothing when the level is as it should be. */
  faults: string[];
  errors: string[];
}

/** Plays a mode's levels, or counts their ways. */
export type Proof = (crew: LevelCrew) => Promise<Finding[]>;

/** By mode; what each has to show stands in a file beside this one. */
export const PROOFS: Partial<Record<Mode, Proof>> = {
  [Mode.THROWINGKNIFE]: proveDuels,
  [Mode.PICKUPBULLETS]: (crew) => playWithCare(crew, miniLevels.pickUp, { most: 400, isEven: true }),
  [Mode.TIDEDEFEND]: (crew) => playWithCare(crew, miniLevels.tideDefend, { most: 600 }),
  [Mode.ALLOUTATTACK]: (crew) => playWithCare(crew, miniLevels.allOut, { most: 300, choices: PLACES }),
  [Mode.GUARDINGMID]: async (crew) => {
    const play = (levels: number[]) => playWithCare(crew, levels, { most: 600 });
    return (await Promise.all([play([guardingTaste.id]), play(miniLevels.guardingMid)])).flat();
  },
  [Mode.JUMPBALL]: proveCourse,
  [Mode.DRAGONWAR]: async () => miniLevels.dragonWar.map(countWays),
  [Mode.BULLETSREBOUND]: (crew) => countAngles(crew, miniLevels.rebound, 'shoot', { wide: 3, most: 40 }),
  [Mode.MANGUARDS]: (crew) => countAngles(crew, miniLevels.guards, 'drag', { wide: 8, most: 60 }),
  [Mode.MATERIAL]: async (crew) => {
    const [honey, fruits] = await Promise.all([proveCuts(crew), proveMerging(crew, miniLevels.fruits)]);
    return [...honey, ...fruits];
  },
};
