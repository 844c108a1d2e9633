/*
 * Plays the plans that `simulateBackpackBattles` hands to its pool, choosing tutorial or normal
 * run by packing style.
 */
import { runReceivedPlans } from '../runReceivedPlans';
import { playRun } from './playRun';
import { playTutorial } from './playTutorial';
import { CRASHED_RUN_OUTCOME, type RunPlan } from './runPlan';

await runReceivedPlans(
  (page, plan: RunPlan) => (plan.packingStyle === 'newcomer' ? playTutorial : playRun)(page, plan),
  CRASHED_RUN_OUTCOME,
);
