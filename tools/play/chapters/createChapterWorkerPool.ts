import { WorkerPool } from '../WorkerPool';
import { CRASHED_FIGHT_OUTCOME, type FightOutcome, type FightPlan } from './fightPlan';

export type ChapterWorkerPool = WorkerPool<FightPlan, FightOutcome>;

export const createChapterWorkerPool = (): Promise<ChapterWorkerPool> =>
  WorkerPool.create('tools/play/chapters/worker.ts', CRASHED_FIGHT_OUTCOME);
