import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { BaseSkill } from '../BaseSkill';
import type { SkillTarget } from '../targets';

/** A fighter in the backpack battle. It represents an item from the backpack and has additional attributes. */
interface BackpackFighter extends OrganismBase {
  extraProperty?: { heal: number; healRate: number; armor: number };
}

/** Heals the hero. Only fighters in the backpack battle can use this skill. */
@component('Skill_Treat')
export class Skill_Treat extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const owner: BackpackFighter = this.getOwner();
    const { extraProperty } = owner;
    if (!extraProperty) return;
    const { heal, healRate } = extraProperty;
    const { hurt } = this;
    const amount = this.cutVo.dam * heal + (this.game.mainRole?.maxAllHp ?? 0) * healRate;
    hurt.baseVal = amount * (1 + (owner.buffMgr?.getAttr(GameatrDefine.hpPer) ?? 0));
    owner.treat(hurt);
  }
}

/** Adds armour to the hero. Only fighters in the backpack battle can use this skill. */
@component('Skill_Shield')
export class Skill_Shield extends BaseSkill {
  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    const owner: BackpackFighter = this.getOwner();
    if (!owner.extraProperty) return;
    const bonus = owner.buffMgr?.getAttr(GameatrDefine.shieldPer) ?? 0;
    owner.addArmor(owner.extraProperty.armor * (1 + bonus));
  }
}
