import { runPlansInWorker } from '../runPlansInWorker';
import { CRASHED_LEVEL_OUTCOME } from './levelPlan';
import { playLevel } from './playLevel';

await runPlansInWorker(playLevel, CRASHED_LEVEL_OUTCOME);
