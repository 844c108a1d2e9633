import { runReceivedPlans } from '../runReceivedPlans';
import { CRASHED_LEVEL_OUTCOME } from './levelPlan';
import { playLevel } from './playLevel';

await runReceivedPlans(playLevel, CRASHED_LEVEL_OUTCOME);
