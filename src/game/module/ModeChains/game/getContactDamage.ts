import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { DragonBody } from '#game/module/fight/entity/DragonBody';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { MCBoss } from './MCBoss';

/** Seconds until the same part of a boss can hit again. */
const SECONDS_BETWEEN_HITS_BY_BOSS = 1;

/**
 * Returns the hit that the hero or the captive takes from touching an enemy. A dragon's segments only cause damage at
 * the first contact.
 */
export function getContactDamage(enemy: BaseEntity | null, isFirstContact: boolean): Hurt.Data | undefined {
  if (isFirstContact && enemy instanceof DragonBody && enemy.curIndex !== 0)
    return enemy.owerChains?.getHurt();
  if (!(enemy instanceof MCBoss)) return undefined;
  const hurt = enemy.getHurt();
  hurt.hurCd = SECONDS_BETWEEN_HITS_BY_BOSS;
  hurt.hid = enemy.ID;
  return hurt;
}
