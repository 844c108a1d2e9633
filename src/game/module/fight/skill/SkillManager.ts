import { findClass, log, Vec2 } from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { SkillId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import type { Watcher } from '#game/framework/time/TimeDelay';
import type { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { EntityType } from '#game/module/fight/entity/EntityType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from './BaseSkill';
import { SkillModel } from './SkillModel';
import * as Sub from './Sub';
import type { TriggerData } from './TriggerData';

export { Sub };

/** IDs of skills that kill the entity that uses them. */
export const SelfDestructSkill: readonly number[] = [SkillId.ExplodeOnDeath, 66600];

/** Seconds from the last change of a hero's skills until the UI is notified. */
const SKILL_CHANGE_EVENT_DELAY_SECONDS = 0.2;

/** The skills of one entity. It has at most one skill from each family, which contains all levels of a skill. */
export class SkillManager {
  readonly poolLimt = 99;
  /** The skills in the order in which they were added. */
  skills: BaseSkill[] = [];
  /** IDs of the skills, followed by the IDs of the sub-skills. */
  skillIDs: number[] = [];
  subSkills: Sub.Data[] = [];
  /** Offset from the owner's position to the point where bullets start. */
  readonly launchPoint = new Vec2(0, 80);
  /** The result of the last `getReadySkill` call. */
  readySkill: ReadySkill[] = [];
  /** The longest range of the skills in `readySkill`. */
  maxGap = 0;
  /** Called with the ID of each skill whose cooldown is over. */
  onReady: (id: number) => void = () => {};
  private changeTimer: Watcher | undefined;

  constructor(readonly ower: OrganismBase) {}

  get game(): OrganismBase['game'] {
    return this.ower.game;
  }

  get model(): SkillModel {
    return SkillModel.getInstance;
  }

  /** The skills that aren't cast automatically. */
  get activeSkills(): BaseSkill[] {
    return this.skills.filter(({ isAuto }) => !isAuto);
  }

  get isPoolFull(): boolean {
    return this.skills.length >= this.poolLimt;
  }

  // ── Adding, using and removing skills

  add(id: number, isAuto = true, isStart = false): BaseSkill | undefined {
    const row = ModeCfg.Skill.get(id);
    return row && this.addByData(row, isAuto, isStart);
  }

  /** Adds a skill. If the entity already has a skill of the same family, the new skill replaces it. */
  addByData(row: BagSkillRow, isAuto = true, isStart = false): BaseSkill | undefined {
    if (this.isPoolFull) {
      log.warn('技能池已满');
      return undefined;
    }
    if (!findSkillClass(row)) return undefined;
    const old = this.filterMainID(this.model.getMianID(row.id));
    if (old) this.clearByID(old.id);
    const skill = this.getSkillClass(row)!;
    skill.index = this.skills.length;
    skill.isAuto = isAuto;
    skill.isStartSkill = old?.isStartSkill ?? isStart;
    this.skills.push(skill);
    this.onSkillChange();
    return skill;
  }

  /** Creates and loads the skill that the row describes, but doesn't add it to the list. */
  getSkillClass(row: BagSkillRow): BaseSkill | undefined {
    const Type = findSkillClass(row);
    if (!Type) return undefined;
    const skill = new Type();
    skill.setOwner(this.ower);
    skill.skillCfg = row;
    skill.load();
    return skill;
  }

  get(id: number): BaseSkill | undefined {
    return this.skills.find((skill) => skill.id === id);
  }

  filterMainID(family: number): BaseSkill | undefined {
    return this.skills.find(({ skillMainID }) => skillMainID === family);
  }

  hasMainID(family: number): boolean {
    return this.filterMainID(family) !== undefined;
  }

  /** Casts the skill if it is ready. Returns whether it was ready, even if there was no target. */
  use(id: number): boolean {
    const skill = this.filterMainID(this.model.getMianID(id));
    if (!skill?.isReady) return false;
    skill.checkTarget();
    return true;
  }

  clearAll(): void {
    while (this.skills.length > 0) this.skills.pop()!.unload();
    this.onSkillChange();
  }

  clearByID(id: number | undefined, isFamily = false): void {
    if (!id) return;
    const skill = isFamily ? this.filterMainID(id) : this.get(id);
    if (skill) {
      this.skills.delete(skill);
      skill.unload();
    }
    this.onSkillChange();
  }

  destroy(): void {
    for (const skill of this.subSkillInstances) skill.unload();
    this.clearAll();
  }

  /**
   * Called when the entity's skills have changed. Updates which buffs are active, because some buffs need a certain
   * skill. If the owner is a hero, the UI is notified, too.
   */
  onSkillChange(): void {
    if (this.ower.entityType === EntityType.Role) this.scheduleSkillChangeEvent();
    this.skillIDs = [...this.skills, ...this.subSkillInstances].map(({ id }) => id);
    const { buffMgr } = this.ower;
    let hasChangedBuffs = false;
    for (const buff of buffMgr?.bufflist ?? [])
      if (buff.activateForSkills(this.skillIDs)) hasChangedBuffs = true;
    // Update the skills as well, because they depend on the active buffs.
    if (hasChangedBuffs) buffMgr!.onBuffChanges();
  }

  private scheduleSkillChangeEvent(): void {
    this.changeTimer?.cancel();
    const notify = () => Notifier.send(ListenID.Fight_OnSkillChange, this.skills);
    this.changeTimer = this.ower.delayByGame(notify, SKILL_CHANGE_EVENT_DELAY_SECONDS);
  }

  // ── Updating skills

  onUpdate(dt: number): void {
    // Iterate by index, because skills may change the lists.
    for (let i = 0; i < this.skills.length; i++) this.skills[i].onUpdate(dt);
    for (let i = 0; i < this.subSkills.length; i++) this.subSkills[i].skill!.onUpdate(dt);
  }

  onBuff(change?: unknown): void {
    this.skills.forReverse((skill) => skill.onBuff(change));
    this.subSkillInstances.forReverse((skill) => skill.onBuff(change));
  }

  /** Returns the skills that are ready and have at least this range, longest range first. */
  getReadySkill(minRange = 10000): ReadySkill[] {
    this.readySkill = this.skills
      .filter((skill) => skill.isReady && skill.cutVo.dis >= minRange)
      .map(({ id, cutVo }) => ({ id, dis: cutVo.dis }))
      .reverse()
      .sort((a, b) => b.dis - a.dis);
    this.maxGap = this.readySkill[0]?.dis ?? 0;
    return this.readySkill;
  }

  // ── Managing sub-skills

  private get subSkillInstances(): BaseSkill[] {
    return this.subSkills.map(({ skill }) => skill!);
  }

  /** Returns the sub-skill entries for these rows. Skills that list the same sub-skill share one entry. */
  analysisData(rows: readonly Sub.SubSkillRow[] | undefined, owner: OrganismBase): Sub.Data[] {
    const entries = (rows ?? []).map(
      (row) => this.subSkills.find(({ ID }) => ID === row[0]) ?? new Sub.Data(row, owner),
    );
    return entries.filter(({ skill }) => skill);
  }

  /** Creates a sub-skill. It replaces an existing sub-skill of the same family. */
  addSubSkill(id: number): BaseSkill | null {
    const row = ModeCfg.Skill.get(id);
    if (!row) {
      log.warn('创建技能失败', id);
      return null;
    }
    const old = this.findSubSkillOfSameFamily(id);
    if (old) {
      this.subSkills.delete(old);
      old.skill!.unload();
    }
    return this.getSkillClass(row) ?? null;
  }

  /** Triggers a skill on behalf of a buff. */
  useSubSkill(row: Sub.SubSkillRow, release: GameSeting.Release, data: TriggerData): void {
    const entry = this.findSubSkillOfSameFamily(row[0]) ?? new Sub.Data(row, this.ower);
    if (entry.release === release) entry.tryToTriggerSkill(data);
  }

  private findSubSkillOfSameFamily(id: number): Sub.Data | undefined {
    const family = this.model.getMianID(id);
    return this.subSkills.find(({ skill }) => skill!.skillMainID === family);
  }
}

interface ReadySkill {
  id: number;
  /** Range from the skill's table row. */
  dis: number;
}

function findSkillClass({ id, skillClass: name = 'Skill_Default' }: BagSkillRow) {
  const Type = findClass<BaseSkill>(name);
  if (!Type) log.error("can't find skill class", name, id);
  return Type;
}
