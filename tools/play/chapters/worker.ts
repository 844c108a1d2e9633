import { runPlansInWorker } from '../runPlansInWorker';
import { FAILED_FIGHT_OUTCOME } from './fightPlan';
import { playFight } from './playFight';

await runPlansInWorker(playFight, FAILED_FIGHT_OUTCOME);
