import { runWorker } from '../runWorker';
import { LOST_FIGHT_OUTCOME } from './fightPlan';
import { playFight } from './playFight';

await runWorker(playFight, LOST_FIGHT_OUTCOME);
