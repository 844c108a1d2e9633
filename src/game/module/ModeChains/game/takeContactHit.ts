import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { DragonBody } from '#game/module/fight/entity/DragonBody';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { MCBoss } from './MCBoss';

/** Seconds until the same part of a boss can hit again. */
const SECONDS_BETWEEN_HITS_BY_BOSS = 1;

/** Deals the damage of an enemy that touches the hero or the captive. */
export function takeContactHit(
  victim: OrganismBase,
  enemy: BaseEntity | null,
  isFirstContact: boolean,
): void {
  const hurt = getContactDamage(enemy, isFirstContact);
  if (hurt) victim.behit(hurt);
}

/** Returns the hit that contact with the enemy causes. A dragon's segments only cause damage at the first contact. */
function getContactDamage(enemy: BaseEntity | null, isFirstContact: boolean): Hurt.Data | undefined {
  if (isFirstContact && enemy instanceof DragonBody && enemy.curIndex !== 0)
    return enemy.owerChains?.getHurt();
  if (!(enemy instanceof MCBoss)) return undefined;
  const hurt = enemy.getHurt();
  hurt.hurCd = SECONDS_BETWEEN_HITS_BY_BOSS;
  hurt.hid = enemy.ID;
  return hurt;
}
