import { work } from '../work';
import { LOST } from './plan';
import { playRun } from './playRun';

await work(playRun, LOST);
