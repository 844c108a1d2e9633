import { work } from '../work';
import { LOST, type RunPlan } from './plan';
import { playLesson } from './playLesson';
import { playRun } from './playRun';

await work((page, plan: RunPlan) => (plan.who === 'newcomer' ? playLesson : playRun)(page, plan), LOST);
