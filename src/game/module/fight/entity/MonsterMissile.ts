import { component } from '#engine';
import type { LifeLabel } from '../ui/LifeLabel';
import { Monster } from './Monster';

/** Flies to a point and explodes there, or where it is shot down. */
@component('MonsterMissile')
export class MonsterMissile extends Monster {
  LifeLabel: LifeLabel | null = null;
}
