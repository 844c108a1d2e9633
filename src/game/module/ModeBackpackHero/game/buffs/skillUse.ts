import { component } from '#engine';
import { ListenID } from '#game/ListenID';
import { BuffItem } from '#game/module/fight/buff/BuffItem';
import { Buff_Excute } from '#game/module/fight/buff/BuffList/periodic';
import { Buff_OnSkill } from '#game/module/fight/buff/BuffList/skillUse';
import type { SkillValues } from '#game/module/fight/skill/SkillValues';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { setLayers } from './packBuff';

/** After a skill was used, the next use is stronger, and then none until another one was used. */
@component('Buff_NextSkillAdd')
export class Buff_NextSkillAdd extends BuffItem {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_EntityUseSkillEnd, this.onUseEnd);
  }

  override onLoad(): void {
    this.setLayer(0);
  }

  private onUseEnd({ id }: SkillValues): void {
    const { skillId } = this.cutVo;
    if (skillId && !skillId.includes(id)) return;
    this.setLayer(this.buffLayer === 0 && this.isWeight ? 1 : 0);
  }
}

/** Each use of a skill is stronger by chance. */
@component('Buff_NextSkill')
export class Buff_NextSkill extends Buff_OnSkill {
  override onLoad(): void {
    this.setLayer(0);
  }

  override onSkill(): void {
    setLayers(this, this.isWeight ? 1 : 0);
  }
}

/** Grows with the hits of its skills, and shrinks by a layer when none comes for a while. */
@component('Buff_AtkAddLayer')
export class Buff_AtkAddLayer extends Buff_Excute {
  override changeListener(on: boolean): void {
    this.listenTo(on, ListenID.Fight_SpawnHurt, this.onSpawnHurt);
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

/** The same, but it loses everything at once. */
@component('Buff_AtkAddLayerCleanAll')
export class Buff_AtkAddLayerCleanAll extends Buff_AtkAddLayer {
  override excute(): void {
    setLayers(this, 0);
  }
}
