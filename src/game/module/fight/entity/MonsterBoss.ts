import { component } from '#engine';
import { MonsterElite } from './MonsterElite';

/** Drops into the fight, uses its skills by reach, and keeps the hero out of its body. */
@component('MonsterBoss')
export class MonsterBoss extends MonsterElite {
  /** Its entrance is over. */
  isReadyShow = false;
  /** When it last left its skill state. */
  lastSkillTime = 0;

  getBoss(): this {
    return this;
  }

  showBoss(): void {}
  toSkill(): void {}
}
