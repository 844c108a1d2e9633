import { runWorker } from '../runWorker';
import { LOST_LEVEL_OUTCOME } from './levelPlan';
import { playLevel } from './playLevel';

await runWorker(playLevel, LOST_LEVEL_OUTCOME);
