import { runPlansInWorker } from '../runPlansInWorker';
import { CRASHED_FIGHT_OUTCOME } from './fightPlan';
import { playFight } from './playFight';

await runPlansInWorker(playFight, CRASHED_FIGHT_OUTCOME);
