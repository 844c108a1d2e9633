import { component } from '#engine';
import { Monster } from './Monster';

/** A unit of either marching army. */
@component('MonsterAOA')
export class MonsterAOA extends Monster {
  /** Colliders that it has reacted to. */
  ignore: string[] = [];
}
