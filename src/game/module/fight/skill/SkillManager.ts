import { classByName, log, Vec2 } from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { SkillId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import type { Watcher } from '#game/framework/time/TimeDelay';
import type { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { EntityType } from '#game/module/fight/entity/EntityType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { BaseSkill } from './BaseSkill';
import { SkillModel } from './SkillModel';
import * as Sub from './Sub';
import type { TriggerData } from './TriggerData';

export { Sub };

/** Whoever uses one of these dies of it. */
export const SelfDestructSkill: readonly number[] = [SkillId.Blast, 66600];

/** Seconds in which a hero's changes are gathered into one notice. */
const NOTICE_DELAY = 0.2;

/** The skills of one fighter: one of a family, ticked together. */
export class SkillManager {
  readonly poolLimt = 99;
  /** In order of adding. */
  skills: BaseSkill[] = [];
  /** Of the skills, then of the sub-skills. */
  skillIDs: number[] = [];
  subSkills: Sub.Data[] = [];
  /** From the owner's place to where shots start. */
  readonly launchPoint = new Vec2(0, 80);
  /** What the last `getReadySkill` found, and the longest reach in it. */
  readySkill: ReadySkill[] = [];
  maxGap = 0;
  /** Hears of every skill that has cooled down. */
  onReady: (id: number) => void = () => {};
  private changeTimer: Watcher | undefined;

  constructor(readonly ower: OrganismBase) {}

  get game(): OrganismBase['game'] {
    return this.ower.game;
  }

  get model(): SkillModel {
    return SkillModel.getInstance;
  }

  /** Those that are cast on demand. */
  get activeSkills(): BaseSkill[] {
    return this.skills.filter(({ isAuto }) => !isAuto);
  }

  get isPoolFull(): boolean {
    return this.skills.length >= this.poolLimt;
  }

  // ── Skills

  add(id: number, isAuto = true, isStart = false): BaseSkill | undefined {
    const row = ModeCfg.Skill.get(id);
    return row && this.addByData(row, isAuto, isStart);
  }

  /** Takes the place of another level of the same family. */
  addByData(row: BagSkillRow, isAuto = true, isStart = false): BaseSkill | undefined {
    if (this.isPoolFull) {
      log.warn('技能池已满');
      return undefined;
    }
    if (!skillClass(row)) return undefined;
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

  /** A skill of the class that its row names, loaded onto the owner but not in its list. */
  getSkillClass(row: BagSkillRow): BaseSkill | undefined {
    const Type = skillClass(row);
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

  /** True when the skill was ready, also when it found nobody to hit. */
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
      GameUtil.deleteArrItem(this.skills, skill);
      skill.unload();
    }
    this.onSkillChange();
  }

  destroy(): void {
    for (const skill of this.subInstances) skill.unload();
    this.clearAll();
  }

  /** Tells the screen of a hero's skills, and each buff whether its skill is there. */
  onSkillChange(): void {
    if (this.ower.entityType === EntityType.Role) this.noticeLater();
    this.skillIDs = [...this.skills, ...this.subInstances].map(({ id }) => id);
    const { buffMgr } = this.ower;
    let isOther = false;
    for (const buff of buffMgr?.bufflist ?? []) {
      if (!buff.cutVo.skillId) continue;
      const wasActive = buff._isActive;
      buff._isActive = buff.isBoundTo(this.skillIDs);
      isOther ||= buff._isActive !== wasActive;
      // Setting its layers works out its attributes anew.
      if (buff._isActive) buff.setAttribute({ buffLayer: buff.buffLayer });
    }
    // Also the skills themselves read what such buffs give.
    if (isOther) buffMgr!.onBuffChanges();
  }

  private noticeLater(): void {
    this.changeTimer?.cancel();
    const notice = () => Notifier.send(ListenID.Fight_OnSkillChange, this.skills);
    this.changeTimer = this.ower.delayByGame(notice, NOTICE_DELAY);
  }

  // ── Ticks

  onUpdate(dt: number): void {
    // By index: what a skill does may change the lists.
    for (let i = 0; i < this.skills.length; i++) this.skills[i].onUpdate(dt);
    for (let i = 0; i < this.subSkills.length; i++) this.subSkills[i].skill!.onUpdate(dt);
  }

  onBuff(change?: unknown): void {
    this.skills.forReverse((skill) => skill.onBuff(change));
    this.subInstances.forReverse((skill) => skill.onBuff(change));
  }

  /** Skills that could be cast now and reach at least that far, the farthest first. */
  getReadySkill(least = 10000): ReadySkill[] {
    this.readySkill = this.skills
      .filter((skill) => skill.isReady && skill.cutVo.dis >= least)
      .map(({ id, cutVo }) => ({ id, dis: cutVo.dis }))
      .reverse()
      .sort((a, b) => b.dis - a.dis);
    this.maxGap = this.readySkill[0]?.dis ?? 0;
    return this.readySkill;
  }

  // ── Sub-skills

  private get subInstances(): BaseSkill[] {
    return this.subSkills.map(({ skill }) => skill!);
  }

  /** The entries for these rows: skills that list the same sub-skill share one. */
  analysisData(rows: readonly Sub.SubRow[] | undefined, owner: OrganismBase): Sub.Data[] {
    const entries = (rows ?? []).map(
      (row) => this.subSkills.find(({ ID }) => ID === row[0]) ?? new Sub.Data(row, owner),
    );
    return entries.filter(({ skill }) => skill);
  }

  /** Takes the place of another level of the same family. */
  addSubSkill(id: number): BaseSkill | null {
    const row = ModeCfg.Skill.get(id);
    if (!row) {
      log.warn('创建技能失败', id);
      return null;
    }
    const family = this.model.getMianID(id);
    const old = this.subSkills.find(({ skill }) => skill!.skillMainID === family);
    if (old) {
      GameUtil.deleteArrItem(this.subSkills, old);
      old.skill!.unload();
    }
    return this.getSkillClass(row) ?? null;
  }

  /** For buffs, which fire skills of their own. */
  useSubSkill(row: Sub.SubRow, release: GameSeting.Release, data: TriggerData): void {
    const family = this.model.getMianID(row[0]);
    const entry =
      this.subSkills.find(({ skill }) => skill!.skillMainID === family) ?? new Sub.Data(row, this.ower);
    if (entry.release === release) entry.trigger(data);
  }
}

interface ReadySkill {
  id: number;
  /** Reach as the table counts it. */
  dis: number;
}

function skillClass({ id, skillClass: name = 'Skill_Default' }: BagSkillRow) {
  const Type = classByName<BaseSkill>(name);
  if (!Type) log.error("can't find skill class", name, id);
  return Type;
}
