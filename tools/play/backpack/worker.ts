import { runWorker } from '../runWorker';
import { playLesson } from './playLesson';
import { playRun } from './playRun';
import { LOST_RUN, type RunPlan } from './runPlan';

await runWorker(
  (page, plan: RunPlan) => (plan.packingStyle === 'newcomer' ? playLesson : playRun)(page, plan),
  LOST_RUN,
);
