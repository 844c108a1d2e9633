import { runWorker } from '../runWorker';
import { playRun } from './playRun';
import { playTutorial } from './playTutorial';
import { LOST_RUN_OUTCOME, type RunPlan } from './runPlan';

await runWorker(
  (page, plan: RunPlan) => (plan.packingStyle === 'newcomer' ? playTutorial : playRun)(page, plan),
  LOST_RUN_OUTCOME,
);
