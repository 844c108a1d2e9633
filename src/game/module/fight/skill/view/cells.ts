import { component, field, Label, Sprite } from '#engine';
import { GridViewCell } from '#game/component/gridview/GridViewCell';
import { Manager } from '#game/manager/Manager';
import { ModeCfg } from '#game/module/fight/Game';

export interface ShownSkill {
  skillId: number;
  skillNum?: number;
}

function showIcon(skillId: number, sprite: Sprite): void {
  const { icon = '' } = ModeCfg.Skill.get(skillId) ?? {};
  Manager.loader.loadSpriteToSprit(icon, sprite, sprite.node);
}

/** A skill with its name. */
@component('SkillUIDescItem')
export class SkillUIDescItem extends GridViewCell<ShownSkill> {
  @field(Label) skillName!: Label;
  @field(Sprite) icon!: Sprite;
  @field(Label) desc!: Label;

  override onRefresh({ skillId }: ShownSkill): void {
    this.skillName.string = ModeCfg.Skill.get(skillId)?.name ?? '';
    showIcon(skillId, this.icon);
  }
}

/** A skill with its number. */
@component('SkillUIItem')
export class SkillUIItem extends GridViewCell<ShownSkill> {
  @field(Label) num!: Label;
  @field(Sprite) icon!: Sprite;

  override onRefresh({ skillId, skillNum }: ShownSkill): void {
    this.num.string = String(skillNum);
    showIcon(skillId, this.icon);
  }
}

/** A talent and the costs of its levels: there is no page yet that says how they look. */
@component('InbornUPLvItem')
export class InbornUPLvItem extends GridViewCell<{ intensifyCost: number[] }> {
  cfg: { intensifyCost: number[] } | null = null;

  override onRefresh(row: { intensifyCost: number[] }): void {
    this.cfg = row;
  }
}
