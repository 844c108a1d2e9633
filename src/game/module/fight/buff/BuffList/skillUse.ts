import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '../BuffItem';
import { applyHitOrHeal } from '../hits';

/** A buff that gains a stack when the owner uses a skill. If the buff can have several stacks, it starts with none. */
@component('Buff_OnSkill')
export class Buff_OnSkill extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_OnSkill, this.onSkill);
  }

  override onLoad(): void {
    if (this.isStackable) this.setLayer(0);
  }

  onSkill(..._used: unknown[]): void {
    if (this.isWeight) this.addLayer();
  }
}

/** Damages the hero by a fraction of his maximum hit points each time the owner uses a skill. */
@component('Buff_OnUseSkillHurt')
export class Buff_OnUseSkillHurt extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_EntityUseSkillEnd, this.onSkillUsed);
  }

  private onSkillUsed(): void {
    const { owner, game } = this;
    const hero = game?.mainRole;
    if (!hero) return;
    const baseVal = hero.maxAllHp * this.getAttributeValue(GameatrDefine.buffDam);
    applyHitOrHeal({ baseVal, owner }, owner.position, (hurt) => hero.behit(hurt));
  }
}

/** A buff that ends as soon as the owner has used a skill. */
@component('Buff_OnSkillUseUnload')
export class Buff_OnSkillUseUnload extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_EntityUseSkillEnd, this.onSkillUsed);
  }

  private onSkillUsed(): void {
    this.mgr.clearBuff(this);
  }
}
