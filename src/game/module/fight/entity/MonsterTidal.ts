import { component } from '#engine';
import { Monster } from './Monster';

/** Comes down the screen toward the hero's line. */
@component('MonsterTidal')
export class MonsterTidal extends Monster {}
