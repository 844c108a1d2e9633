import { component } from '#engine';
import { Monster } from './Monster';

/** A stronger monster, outlined. */
@component('MonsterElite')
export class MonsterElite extends Monster {}
