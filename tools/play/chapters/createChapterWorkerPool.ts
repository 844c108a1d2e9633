import { WorkerPool } from '../WorkerPool';
import { type FightOutcome, type FightPlan, LOST_FIGHT_OUTCOME } from './fightPlan';

export type ChapterWorkerPool = WorkerPool<FightPlan, FightOutcome>;

export const createChapterWorkerPool = (): Promise<ChapterWorkerPool> =>
  WorkerPool.create('tools/play/chapters/worker.ts', LOST_FIGHT_OUTCOME);
