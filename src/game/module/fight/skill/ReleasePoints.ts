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
type SubEntry = SkillValues['subId'][number];

/** What a skill hands out at the moments of its casts and its shots: buffs, and skills that it fires. */
export class ReleasePoints {
  subSkills: SubSkill[] = [];

  constructor(private readonly skill: BaseSkill) {}

  // ── Buffs

  /** The row's, and those that buffs of the owner add by chance. */
  get buffs(): BuffEntry[] {
    const added = this.addedBy(GameatrDefine.buffEffect).filter(({ buff }) => buff.isWeight);
    return [...this.skill.skillCfg.buffId, ...added.map(({ data }) => data as BuffEntry)];
  }

  /** Each goes to whom it is meant for. */
  giveBuffs(target: OrganismBase, release: GameSeting.Release): void {
    const owner = this.skill.getOwner();
    for (const [id, when, whom] of this.skill.cutVo.buffId) {
      if (when !== release) continue;
      if (whom === SpawningPos.Self) this.giveBuff(owner, id);
      else if (whom === SpawningPos.ToParent) this.giveBuff(owner.parent, id);
      else this.giveBuff(target, id);
    }
  }

  giveBuff(target: OrganismBase | null | undefined, id: number): void {
    const owner = this.skill.getOwner();
    const row = ModeCfg.Buff.get(id);
    if (!row || !target || (row.weight && !Game.weightFloat(row.weight))) return;
    const buff = target.addBuffByData(row, 1);
    if (!buff) return;
    buff.checkGain(undefined, undefined, owner.buffMgr?.getSpecificBuffAttr({ buffID: id }) ?? nullMap);
    buff.setCaster(owner);
  }

  // ── Sub-skills

  get subRows(): SubEntry[] {
    const { subId } = this.skill.skillCfg;
    const added = this.addedBy(GameatrDefine.buffSubSkill).map(({ data }) => data as SubEntry);
    // What a buff brings to every skill is not for those that it brings.
    return added.some(([id]) => id === this.skill.id) ? subId : [...subId, ...added];
  }

  /** Their damage is a part of the skill's own. */
  resetSubSkills(): void {
    const { skill: parent } = this;
    this.subSkills = parent.mgr.analysisData(this.subRows, parent.getOwner());
    for (const { ID, skill } of this.subSkills) {
      if (!skill) continue;
      skill.skillCfg.dam = parent.skillCfg.dam * (ModeCfg.Skill.get(ID)?.dam ?? 0);
      skill.applyGains();
    }
    this.refill();
  }

  /** Each may fire so often until the next cast ends. */
  refill(): void {
    for (const entry of this.subSkills) entry.canFireNum = this.skill.cutVo.subRelease;
  }

  fire(release: GameSeting.Release, data: TriggerData): void {
    for (const entry of this.subSkills) {
      if (entry.release === release) entry.use({ ...data, belongSkillID: this.skill.id });
    }
  }

  /** Rows that the owner's buffs hold for this very skill. */
  private addedBy(attribute: GameatrDefine): { buff: BuffItem; data: number[] }[] {
    const buffs = this.skill.getOwner().buffMgr?.getSpecificBuff({ skillID: this.skill.id }) ?? [];
    return buffs.flatMap((buff) =>
      buff.specialMap.filter(({ type }) => type === attribute).map(({ data }) => ({ buff, data })),
    );
  }
}
