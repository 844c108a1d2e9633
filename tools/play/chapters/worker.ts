import { work } from '../work';
import { LOST } from './plan';
import { playFight } from './playFight';

await work(playFight, LOST);
