/*
 * Ties the generic crew to the worker script, plans and outcomes of chapters.
 */
import { Crew } from '../Crew';
import { LOST, type Outcome, type Plan } from './plan';

export type ChapterCrew = Crew<Plan, Outcome>;

export const gatherChapterCrew = (): Promise<ChapterCrew> =>
  Crew.gather('tools/play/chapters/worker.ts', LOST);
