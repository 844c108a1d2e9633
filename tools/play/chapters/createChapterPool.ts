import { WorkerPool } from '../WorkerPool';
import { type FightOutcome, type FightPlan, LOST_FIGHT_OUTCOME } from './fightPlan';

export type ChapterPool = WorkerPool<FightPlan, FightOutcome>;

export const createChapterPool = (): Promise<ChapterPool> =>
  WorkerPool.create('tools/play/chapters/worker.ts', LOST_FIGHT_OUTCOME);
