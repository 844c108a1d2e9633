import { component } from '#engine';
import type { GameSkeleton } from '#game/component/GameSkeleton';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { RoleId } from '#game/config/ids';
import { Manager } from '#game/manager/Manager';
import { ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { LaneHero } from '#game/module/miniGames/LaneHero';

/** Skills that place another fighter beside the hero. */
const COMPANION_SKILL_IDS = [9220, 9240, 9260, 9280, 9300];

/** The hero, who shoots upwards automatically while the player moves him sideways. */
@component('MGuardingRole')
export class MGuardingRole extends LaneHero {
  protected override readonly defaultRoleId = RoleId.Guard;

  /**
   * Adds a skill by its ID, for example from a buff. Calls `addSkillByData`, which also adds a companion for some
   * skills.
   */
  override addSkill(id: number, isAuto = true, isStart = false): BaseSkill | undefined {
    const row = ModeCfg.Skill.get(id);
    return row && this.addSkillByData(row, isAuto, isStart);
  }

  override addSkillByData(row: BagSkillRow, isAuto = true, isStart = false): BaseSkill | undefined {
    const skill = super.addSkillByData(row, isAuto, isStart);
    if (skill && COMPANION_SKILL_IDS.includes(skill.id)) void this.spawnCompanion(skill);
    return skill;
  }

  private async spawnCompanion(skill: BaseSkill): Promise<void> {
    const [x = 0, y = 0] = skill.skillCfg.releasePos ?? [];
    const skeleton: GameSkeleton = await Manager.loader.loadSpineNode(
      this.myData!.spine!,
      // `releasePos` is in field units, but the parent node is scaled.
      {
        nodeAttr: { parent: this.node, x: x / this.node.scale, y: y / this.node.scale },
        spAttr: { defaultAnimation: 'idle', loop: true },
      },
      this.node,
    );
    skill.mySkeleton = skeleton;
  }
}
