import { runReceivedPlans } from '../runReceivedPlans';
import { CRASHED_FIGHT_OUTCOME } from './fightPlan';
import { playFight } from './playFight';

await runReceivedPlans(playFight, CRASHED_FIGHT_OUTCOME);
