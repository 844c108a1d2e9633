import { runPlansInWorker } from '../runPlansInWorker';
import { FAILED_LEVEL_OUTCOME } from './levelPlan';
import { playLevel } from './playLevel';

await runPlansInWorker(playLevel, FAILED_LEVEL_OUTCOME);
