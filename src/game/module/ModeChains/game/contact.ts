import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { DragonBody } from '#game/module/fight/entity/DragonBody';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { MCBoss } from './MCBoss';

/** Seconds between two hits of the same part of a boss. */
const BOSS_PAUSE = 1;

/** What the hero's side suffers by touching an enemy: a dragon's section hurts once, when it comes. */
export function touchOf(enemy: BaseEntity | null, isNew: boolean): Hurt.Data | undefined {
  if (isNew && enemy instanceof DragonBody && enemy.curIndex !== 0) return enemy.owerChains?.getHurt();
  if (!(enemy instanceof MCBoss)) return undefined;
  const hurt = enemy.getHurt();
  hurt.hurCd = BOSS_PAUSE;
  hurt.hid = enemy.ID;
  return hurt;
}
