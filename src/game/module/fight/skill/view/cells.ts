import { component, field, Label, Sprite } from '#engine';
import { GridViewCell } from '#game/component/gridview/GridViewCell';
import { Manager } from '#game/manager/Manager';
import { ModeCfg } from '#game/module/fight/Game';

export interface SkillCellData {
  skillId: number;
  skillNum?: number;
}

function showSkillIcon(skillId: number, sprite: Sprite): void {
  const { icon = '' } = ModeCfg.Skill.get(skillId) ?? {};
  Manager.loader.loadSpriteToSprit(icon, sprite, sprite.node);
}

/** Shows a skill's icon and name. */
@component('SkillUIDescItem')
export class SkillUIDescItem extends GridViewCell<SkillCellData> {
  @field(Label) skillName!: Label;
  @field(Sprite) icon!: Sprite;
  @field(Label) desc!: Label;

  override onRefresh({ skillId }: SkillCellData): void {
    this.skillName.string = ModeCfg.Skill.get(skillId)?.name ?? '';
    showSkillIcon(skillId, this.icon);
  }
}

/** Shows a skill's icon and the `skillNum` from the cell data. */
@component('SkillUIItem')
export class SkillUIItem extends GridViewCell<SkillCellData> {
  @field(Label) num!: Label;
  @field(Sprite) icon!: Sprite;

  override onRefresh({ skillId, skillNum }: SkillCellData): void {
    this.num.string = String(skillNum);
    showSkillIcon(skillId, this.icon);
  }
}

/** A list cell for a talent with the costs of its levels. It only stores the data, because no view shows it yet. */
@component('InbornUPLvItem')
export class InbornUPLvItem extends GridViewCell<{ intensifyCost: number[] }> {
  cfg: { intensifyCost: number[] } | null = null;

  override onRefresh(row: { intensifyCost: number[] }): void {
    this.cfg = row;
  }
}
