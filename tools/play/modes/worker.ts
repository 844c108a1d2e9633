import { work } from '../work';
import { LOST } from './plan';
import { playLevel } from './playLevel';

await work(playLevel, LOST);
