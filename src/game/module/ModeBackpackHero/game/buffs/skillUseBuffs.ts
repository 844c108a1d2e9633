import { component } from '#engine';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '#game/module/fight/buff/BuffItem';
import { Buff_Excute } from '#game/module/fight/buff/BuffList/periodic';
import { Buff_OnSkill } from '#game/module/fight/buff/BuffList/skillUse';
import type { SkillValues } from '#game/module/fight/skill/SkillValues';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { setStackCount } from './buffContext';

/** After a skill has been used, its next use may be stronger. A stronger use is always followed by a normal one. */
@component('Buff_NextSkillAdd')
export class Buff_NextSkillAdd extends BuffItem {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_EntityUseSkillEnd, this.onSkillEnd);
  }

  override onLoad(): void {
    this.setLayer(0);
  }

  private onSkillEnd({ id }: SkillValues): void {
    const { skillId } = this.cutVo;
    if (skillId && !skillId.includes(id)) return;
    this.setLayer(this.buffLayer === 0 && this.isWeight ? 1 : 0);
  }
}

/** Gives each use of a skill a chance to be stronger. */
@component('Buff_NextSkill')
export class Buff_NextSkill extends Buff_OnSkill {
  override onLoad(): void {
    this.setLayer(0);
  }

  override onSkill(): void {
    setStackCount(this, this.isWeight ? 1 : 0);
  }
}

/**
 * Gains a stack with each hit by the skills in `skillId`. Loses a stack when these skills haven't hit anything for a
 * while.
 */
@component('Buff_AtkAddLayer')
export class Buff_AtkAddLayer extends Buff_Excute {
  override changeListener(on: boolean): void {
    this.setNodeListenerEnabled(on, ListenID.Fight_SpawnHurt, this.onSpawnHurt);
  }

  override onLoad(): void {
    super.onLoad();
    this.setLayer(0);
  }

  private onSpawnHurt({ ownerSkill }: Hurt.Data): void {
    if (!ownerSkill || !this.cutVo.skillId?.includes(ownerSkill.id)) return;
    this._excuteDt = 0;
    this.addLayer();
  }

  override excute(): void {
    if (this.buffLayer > 0) this.unuseLayer();
  }
}

/**
 * Gains a stack with each hit by the skills in `skillId`. Loses all stacks when these skills haven't hit anything for a
 * while.
 */
@component('Buff_AtkAddLayerCleanAll')
export class Buff_AtkAddLayerCleanAll extends Buff_AtkAddLayer {
  override excute(): void {
    setStackCount(this, 0);
  }
}
