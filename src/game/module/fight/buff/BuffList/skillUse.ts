import { component } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '../BuffItem';
import { deal } from '../hits';

/** Grows with the skills that its owner uses, when its layers stack. */
@component('Buff_OnSkill')
export class Buff_OnSkill extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_OnSkill, this.onSkill);
  }

  override onLoad(): void {
    if (this.isStackable) this.setLayer(0);
  }

  onSkill(..._used: unknown[]): void {
    if (this.isWeight) this.addLayer();
  }
}

/** Each use of a skill costs the hero a share of his hit points. */
@component('Buff_OnUseSkillHurt')
export class Buff_OnUseSkillHurt extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_EntityUseSkillEnd, this.onUseEnd);
  }

  private onUseEnd(): void {
    const { owner, game } = this;
    const hero = game?.mainRole;
    if (!hero) return;
    const baseVal = hero.maxAllHp * this.amount(GameatrDefine.buffDam);
    deal({ baseVal, owner }, owner.position, (hurt) => hero.behit(hurt));
  }
}

/** Lasts until the next skill was used. */
@component('Buff_OnSkillUseUnload')
export class Buff_OnSkillUseUnload extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_EntityUseSkillEnd, this.onUseEnd);
  }

  private onUseEnd(): void {
    this.mgr.clearBuff(this);
  }
}
