import { runPlansInWorker } from '../runPlansInWorker';
import { playRun } from './playRun';
import { playTutorial } from './playTutorial';
import { FAILED_RUN_OUTCOME, type RunPlan } from './runPlan';

await runPlansInWorker(
  (page, plan: RunPlan) => (plan.packingStyle === 'newcomer' ? playTutorial : playRun)(page, plan),
  FAILED_RUN_OUTCOME,
);
