import { component } from '#engine';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { RoleId } from '#game/config/ids';
import { Manager } from '#game/manager/Manager';
import { ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { LaneHero } from '#game/module/smallModes/LaneHero';

/** Skills that bring one more figure to his side. */
const COMPANIONS = [9220, 9240, 9260, 9280, 9300];

/** The hero: he fires up the field by himself, and the player moves him sideways. */
@component('MGuardingRole')
export class MGuardingRole extends LaneHero {
  protected override readonly usual = RoleId.Guard;

  /** Also those that a buff brings. */
  override addSkill(id: number, isAuto = true, isStart = false): BaseSkill | undefined {
    const row = ModeCfg.Skill.get(id);
    return row && this.addSkillByData(row, isAuto, isStart);
  }

  override addSkillByData(row: BagSkillRow, isAuto = true, isStart = false): BaseSkill | undefined {
    const skill = super.addSkillByData(row, isAuto, isStart);
    if (skill && COMPANIONS.includes(skill.id)) void this.placeCompanion(skill);
    return skill;
  }

  private async placeCompanion(skill: BaseSkill): Promise<void> {
    const [x = 0, y = 0] = skill.skillCfg.releasePos ?? [];
    const figure: GameSkeleton = await Manager.loader.loadSpineNode(
      this.myData!.spine!,
      // The place is the field's, the node is smaller.
      {
        nodeAttr: { parent: this.node, x: x / this.node.scale, y: y / this.node.scale },
        spAttr: { defaultAnimation: 'idle', loop: true },
      },
      this.node,
    );
    skill.mySkeleton = figure;
  }
}
