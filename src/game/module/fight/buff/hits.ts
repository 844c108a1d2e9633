import type { Point } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Hurt } from '#game/module/fight/util/Hurt';
import type { BuffItem } from './BuffItem';

/**
 * A hit or a heal that a buff deals, not a critical one unless told so. It has a record of its own: that of the fighter
 * may be on its way to a target.
 */
export function deal(fields: Partial<Hurt.Data>, place: Point, to: (hurt: Hurt.Data) => void): void {
  const hurt = Hurt.Pool.pop();
  hurt.set({ critValRate: 1, hitBack: 0, owner: null, ownerSkill: null, bulletVo: null, ...fields });
  hurt.hitPos.set(place);
  to(hurt);
  Hurt.Pool.push(hurt);
}

/** Who applied the buff, as long as he can be asked for his attack. */
export const casterOf = ({ caster }: BuffItem): OrganismBase | null =>
  caster?.isValid && caster.property ? caster : null;

/** Damage at a share of the caster's attack, raised by one of his bonuses; nobody's buff merely tickles. */
export function damageOf(buff: BuffItem, share: number, bonusOf: (caster: OrganismBase) => number): number {
  const caster = casterOf(buff);
  return caster ? Math.ceil(caster.property!.cut.atk * share) * (1 + bonusOf(caster)) : 1;
}

/** A hit in the name of a fighter, with his luck. */
export function strike(target: OrganismBase, by: OrganismBase, baseVal: number, place: Point): void {
  const { crit = 0, CritNum = 1 } = by.property?.cut ?? {};
  deal({ baseVal, owner: by, critRate: crit, critValRate: CritNum, hasBehitEffect: false }, place, (hurt) =>
    target.behit(hurt),
  );
}

/** The nearest fighters of the camps within the buff's reach. */
export const around = (buff: BuffItem, pos: Point, targetCamp: readonly CampType[]): OrganismBase[] => [
  ...buff.game!.LatticeElementMap.seekByPos({ pos, radius: buff.cutVo.effectArea ?? 0, targetCamp }),
];

/** Hits everybody whom the buff's row means, with the caster's skill bonus. */
export function strikeAround(buff: BuffItem, share: number): void {
  const place = buff.owner.position.clone();
  const damage = damageOf(buff, share, (caster) => caster.buffMgr?.getAttr(GameatrDefine.skilldam) ?? 0);
  for (const target of around(buff, place, buff.targetCamp)) strike(target, buff.owner, damage, place);
}

/** The owner's armour grows by the buff's amount and his own bonus. */
export function addArmor({ owner, mgr, attrMap }: BuffItem): void {
  const bonus = 1 + mgr.getAttr(GameatrDefine.shieldPer);
  owner.addArmor(attrMap.getor(GameatrDefine.shieldval, 0) * bonus);
}
