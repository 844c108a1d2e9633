import type { Point } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Hurt } from '#game/module/fight/util/Hurt';
import type { BuffItem } from './BuffItem';

/**
 * Applies a buff's damage or healing, by default without critical hits. It uses a separate `Hurt.Data` object, because
 * the entity's own object may still be in use for another hit.
 */
export function applyHitOrHeal(
  fields: Partial<Hurt.Data>,
  position: Point,
  applyHit: (hurt: Hurt.Data) => void,
): void {
  const hurt = Hurt.Pool.pop();
  hurt.set({ critValRate: 1, hitBack: 0, owner: null, ownerSkill: null, bulletVo: null, ...fields });
  hurt.hitPos.set(position);
  applyHit(hurt);
  Hurt.Pool.push(hurt);
}

/** Returns the entity that applied the buff, or null if its attributes are no longer available. */
export const getValidCaster = ({ caster }: BuffItem): OrganismBase | null =>
  caster?.isValid && caster.property ? caster : null;

/**
 * Returns a buff's damage, which is a fraction of the caster's attack, increased by the caster's bonus. Without a
 * caster, the damage is 1.
 */
export function getBuffDamage(
  buff: BuffItem,
  attackRatio: number,
  getBonus: (caster: OrganismBase) => number,
): number {
  const caster = getValidCaster(buff);
  return caster ? Math.ceil(caster.property!.cut.atk * attackRatio) * (1 + getBonus(caster)) : 1;
}

/** Hits the target. The attacker's critical hit chance applies. */
export function hitTarget(
  target: OrganismBase,
  attacker: OrganismBase,
  baseVal: number,
  position: Point,
): void {
  const { crit = 0, CritNum = 1 } = attacker.property?.cut ?? {};
  applyHitOrHeal(
    { baseVal, owner: attacker, critRate: crit, critValRate: CritNum, hasBehitEffect: false },
    position,
    (hurt) => target.behit(hurt),
  );
}

/** Returns the nearest entities of the given camps within the buff's area of effect. */
export const findTargetsAround = (
  buff: BuffItem,
  pos: Point,
  targetCamp: readonly CampType[],
): OrganismBase[] => [
  ...buff.game!.LatticeElementMap.seekByPos({ pos, radius: buff.cutVo.effectArea ?? 0, targetCamp }),
];

/** Hits all entities around the owner that the buff's row targets. The caster's skill damage bonus applies. */
export function hitTargetsAroundOwner(buff: BuffItem, attackRatio: number): void {
  const position = buff.owner.position.clone();
  const damage = getBuffDamage(
    buff,
    attackRatio,
    (caster) => caster.buffMgr?.getAttr(GameatrDefine.skilldam) ?? 0,
  );
  for (const target of findTargetsAround(buff, position, buff.targetCamp))
    hitTarget(target, buff.owner, damage, position);
}

/** Increases the owner's armour by the buff's amount and the owner's armour bonus. */
export function addArmor({ owner, mgr, attrMap }: BuffItem): void {
  const bonus = 1 + mgr.getAttr(GameatrDefine.shieldPer);
  owner.addArmor(attrMap.getor(GameatrDefine.shieldval, 0) * bonus);
}
