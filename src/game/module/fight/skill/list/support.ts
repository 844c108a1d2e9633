import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { BaseSkill } from '../BaseSkill';
import type { Target } from '../targets';

/** What fighters of the backpack have beyond others. */
interface Supporter extends OrganismBase {
  extraProperty?: { heal: number; healRate: number; armor: number };
}

/** Heals the owner's home. */
@component('Skill_Treat')
export class Skill_Treat extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const owner: Supporter = this.getOwner();
    const { extraProperty } = owner;
    if (!extraProperty) return;
    const { heal, healRate } = extraProperty;
    const { hurt } = this;
    const amount = this.cutVo.dam * heal + (this.game.mainRole?.maxAllHp ?? 0) * healRate;
    hurt.baseVal = amount * (1 + (owner.buffMgr?.getAttr(GameatrDefine.hpPer) ?? 0));
    owner.treat(hurt);
  }
}

/** Armours the owner's home. */
@component('Skill_Shield')
export class Skill_Shield extends BaseSkill {
  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    const owner: Supporter = this.getOwner();
    if (!owner.extraProperty) return;
    const more = owner.buffMgr?.getAttr(GameatrDefine.shieldPer) ?? 0;
    owner.addArmor(owner.extraProperty.armor * (1 + more));
  }
}
