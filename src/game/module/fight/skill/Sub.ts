import type { Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import type { BaseSkill } from './BaseSkill';
import type { TriggerData } from './TriggerData';

const { SpawningPos } = GameSeting;

/** Skill id, release point, where it begins, seconds until then, chance. */
export type SubRow = [skill: number, release: number, position: number, delay?: number, weight?: number];

/** A skill that another one fires at a release point. */
export class Data {
  /** Firings left until its parent's cast ends. */
  canFireNum = 0;
  readonly ID: number;
  readonly release: GameSeting.Release;
  readonly spawningType: GameSeting.SpawningPos;
  readonly delay: number;
  readonly weight: number;
  /** Null when there is no such skill. */
  readonly skill: BaseSkill | null;

  constructor([id, release, position, delay = 0, weight = 1]: SubRow, owner: OrganismBase) {
    this.ID = id;
    this.release = release;
    this.spawningType = position;
    this.delay = delay;
    this.weight = weight;
    const manager = owner.skillMgr!;
    this.skill = manager.addSubSkill(id);
    if (this.skill) manager.subSkills.push(this);
  }

  /** Fires if it has an allowance left, has cooled down and is lucky. */
  use(data: TriggerData): void {
    if (this.canFireNum > 0 && this.trigger(data)) this.canFireNum--;
  }

  /** The same without an allowance: whoever calls it sets no limit. */
  trigger(data: TriggerData): boolean {
    const { skill } = this;
    // Shots may outlive their owner.
    if (!skill?.isLoaded || !skill.isCool || !Game.weightFloat(this.weight)) return false;
    const trigger = { ...data, pos: this.begin(skill, data) };
    skill.restartCooldown();
    skill.getOwner().delayByGame(() => {
      skill.belongSkillID = data.belongSkillID;
      skill.fire(trigger);
    }, this.delay);
    return true;
  }

  private begin({ launchPoint, joytPos }: BaseSkill, { pos }: TriggerData): Vec2 {
    if (this.spawningType === SpawningPos.JoytPos) return launchPoint.add(joytPos);
    return (this.spawningType !== SpawningPos.Self && pos) || launchPoint.clone();
  }
}
