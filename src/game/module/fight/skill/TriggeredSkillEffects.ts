import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { nullMap, type OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from './BaseSkill';
import type { SkillValues } from './SkillValues';
import type { Data as SubSkill } from './Sub';
import type { TriggerData } from './TriggerData';

const { SpawningPos } = GameSeting;

type BuffEntry = SkillValues['buffId'][number];
type SubSkillEntry = SkillValues['subId'][number];

/**
 * The buffs and sub-skills that a skill triggers at certain moments of a cast or of a bullet's flight.
 * `GameSeting.Release` lists these moments.
 */
export class TriggeredSkillEffects {
  subSkills: SubSkill[] = [];

  constructor(private readonly skill: BaseSkill) {}

  /**
   * The buffs that the skill gives: those from its table row, and those that the owner's buffs add with a certain
   * chance.
   */
  get buffEntries(): BuffEntry[] {
    const added = this.findBuffsWithAttribute(GameatrDefine.buffEffect).filter(({ buff }) => buff.isWeight);
    return [...this.skill.skillCfg.buffId, ...added.map(({ data }) => data as BuffEntry)];
  }

  /**
   * Applies the buffs that the skill defines for the given moment. Each entry also defines which entity receives its
   * buff.
   */
  applyBuffs(target: OrganismBase, release: GameSeting.Release): void {
    const owner = this.skill.getOwner();
    for (const [id, buffRelease, receiver] of this.skill.cutVo.buffId) {
      if (buffRelease !== release) continue;
      if (receiver === SpawningPos.Self) this.applyBuff(owner, id);
      else if (receiver === SpawningPos.ToParent) this.applyBuff(owner.parent, id);
      else this.applyBuff(target, id);
    }
  }

  applyBuff(target: OrganismBase | null | undefined, id: number): void {
    const owner = this.skill.getOwner();
    const row = ModeCfg.Buff.get(id);
    if (!row || !target || (row.weight && !Game.weightFloat(row.weight))) return;
    const buff = target.addBuffByData(row, 1);
    if (!buff) return;
    buff.checkGain(undefined, undefined, owner.buffMgr?.getSpecificBuffAttr({ buffID: id }) ?? nullMap);
    buff.setCaster(owner);
  }

  get subSkillEntries(): SubSkillEntry[] {
    const { subId } = this.skill.skillCfg;
    const added = this.findBuffsWithAttribute(GameatrDefine.buffSubSkill).map(
      ({ data }) => data as SubSkillEntry,
    );
    // A buff can add the same sub-skill to all skills. A skill must not become its own sub-skill.
    return added.some(([id]) => id === this.skill.id) ? subId : [...subId, ...added];
  }

  /** Creates the sub-skills again. Their damage is a fraction of this skill's damage. */
  recreateSubSkills(): void {
    const { skill: parent } = this;
    this.subSkills = parent.mgr.analysisData(this.subSkillEntries, parent.getOwner());
    for (const { ID, skill } of this.subSkills) {
      if (!skill) continue;
      skill.skillCfg.dam = parent.skillCfg.dam * (ModeCfg.Skill.get(ID)?.dam ?? 0);
      skill.applyBuffBonuses();
    }
    this.resetSubSkillTriggerLimits();
  }

  /** Allows each sub-skill to be triggered again, up to its limit for one cast. */
  resetSubSkillTriggerLimits(): void {
    for (const entry of this.subSkills) entry.canFireNum = this.skill.cutVo.subRelease;
  }

  triggerSubSkills(release: GameSeting.Release, data: TriggerData): void {
    for (const entry of this.subSkills) {
      if (entry.release === release) entry.use({ ...data, belongSkillID: this.skill.id });
    }
  }

  /** Returns the values of this attribute from all of the owner's buffs that strengthen this skill. */
  private findBuffsWithAttribute(attribute: GameatrDefine): { buff: BuffItem; data: number[] }[] {
    const buffs = this.skill.getOwner().buffMgr?.getSpecificBuff({ skillID: this.skill.id }) ?? [];
    return buffs.flatMap((buff) =>
      buff.specialMap.filter(({ type }) => type === attribute).map(({ data }) => ({ buff, data })),
    );
  }
}
