import type { Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import type { BaseSkill } from './BaseSkill';
import type { TriggerData } from './TriggerData';

const { SpawningPos } = GameSeting;

/**
 * Defines when and how a sub-skill is triggered. `release` is a `GameSeting.Release`, `position` a
 * `GameSeting.SpawningPos`. `delay` is in seconds, and `weight` is a chance from 0 to 1.
 */
export type SubSkillRow = [skill: number, release: number, position: number, delay?: number, weight?: number];

/** A sub-skill, which another skill triggers at a certain moment, for example when a bullet hits something. */
export class Data {
  /** How many more times the parent skill can trigger the sub-skill during the current cast. */
  canFireNum = 0;
  readonly ID: number;
  readonly release: GameSeting.Release;
  readonly spawningType: GameSeting.SpawningPos;
  readonly delay: number;
  readonly weight: number;
  /** Null if the skill doesn't exist. */
  readonly skill: BaseSkill | null;

  constructor([id, release, position, delay = 0, weight = 1]: SubSkillRow, owner: OrganismBase) {
    this.ID = id;
    this.release = release;
    this.spawningType = position;
    this.delay = delay;
    this.weight = weight;
    const manager = owner.skillMgr!;
    this.skill = manager.addSubSkill(id);
    if (this.skill) manager.subSkills.push(this);
  }

  /**
   * Triggers the sub-skill if its cooldown is over and its random roll succeeds. Each cast can only trigger it a
   * limited number of times.
   */
  use(data: TriggerData): void {
    if (this.canFireNum > 0 && this.tryToTriggerSkill(data)) this.canFireNum--;
  }

  /** Like `use`, but without the limit per cast. Returns whether the sub-skill was triggered. */
  tryToTriggerSkill(data: TriggerData): boolean {
    const { skill } = this;
    // Bullets may still trigger sub-skills after their owner has been removed.
    if (!skill?.isInUse || !skill.isCooldownOver || !Game.weightFloat(this.weight)) return false;
    const trigger = { ...data, pos: this.getStartPosition(skill, data) };
    skill.restartCooldown();
    skill.getOwner().delayByGame(() => {
      skill.belongSkillID = data.belongSkillID;
      skill.fire(trigger);
    }, this.delay);
    return true;
  }

  private getStartPosition({ launchPoint, joytPos }: BaseSkill, { pos }: TriggerData): Vec2 {
    if (this.spawningType === SpawningPos.JoytPos) return launchPoint.add(joytPos);
    return (this.spawningType !== SpawningPos.Self && pos) || launchPoint.clone();
  }
}
