import { runWorker } from '../runWorker';
import { LOST_FIGHT } from './fightPlan';
import { playFight } from './playFight';

await runWorker(playFight, LOST_FIGHT);
