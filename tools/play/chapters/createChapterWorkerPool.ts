import { WorkerPool } from '../WorkerPool';
import { FAILED_FIGHT_OUTCOME, type FightOutcome, type FightPlan } from './fightPlan';

export type ChapterWorkerPool = WorkerPool<FightPlan, FightOutcome>;

export const createChapterWorkerPool = (): Promise<ChapterWorkerPool> =>
  WorkerPool.create('tools/play/chapters/worker.ts', FAILED_FIGHT_OUTCOME);
