import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { GameUtil } from '#game/util/GameUtil';
import type { BackHeroProp } from './BackHeroProp';

/** After a fighter has started a skill, all other fighters wait for this many seconds of game time. */
const SKILL_INTERVAL_SECONDS = 0.1;

/**
 * Decides which fighter acts next. The fighters act one after the other, starting with the one that has waited longest.
 * Otherwise, fast weapons would prevent slow weapons from ever being used.
 */
export class TurnOrder {
  /** The fighter whose turn it is. No other fighter may fire. */
  current: BackHeroProp | null = null;
  /** Skills that have cooled down, in the order they became ready. */
  private readonly readySkills: BaseSkill[] = [];
  /** Game time at which the current wait ends, or null if the fighters don't have to wait. */
  private waitEndTime: number | null = null;

  /** `busyFighterIds` contains the IDs of the fighters that have just started a skill. */
  constructor(private readonly busyFighterIds: Set<number>) {}

  add(skill: BaseSkill): void {
    this.readySkills.add(skill);
  }

  clear(): void {
    this.busyFighterIds.clear();
    this.readySkills.length = 0;
    this.waitEndTime = null;
  }

  /** Called when a fighter starts a skill. All other fighters then wait for a moment. */
  onSkillStarted({ ID, game: { timeDelay } }: BackHeroProp): void {
    const { time } = timeDelay;
    // The previous wait ended in the middle of a frame. Subtract the rest of that frame from the new wait. Otherwise,
    // the fighters would start fewer skills at low frame rates.
    const lateness = GameUtil.clampf(time - (this.waitEndTime ?? time), 0, SKILL_INTERVAL_SECONDS);
    const wait = SKILL_INTERVAL_SECONDS - lateness;
    this.waitEndTime = time + wait;
    this.busyFighterIds.add(ID);
    timeDelay.delay(wait, () => this.busyFighterIds.delete(ID));
  }

  /**
   * Gives each waiting fighter a turn, until one of them starts a skill. Fighters without a target keep their place in
   * the queue.
   */
  onUpdate(): void {
    const { readySkills, busyFighterIds } = this;
    for (let i = 0; i < readySkills.length && busyFighterIds.size === 0; ) {
      const skill = readySkills[i];
      const fighter = skill.getOwner() as BackHeroProp;
      if (fighter.isActive && skill.isInUse && skill.isCooldownOver) {
        this.current = fighter;
        skill.use();
        this.current = null;
        if (!skill.isExcuteIng && skill.isCooldownOver) {
          i++;
          continue;
        }
      }
      readySkills.splice(i, 1);
    }
    if (busyFighterIds.size === 0) this.waitEndTime = null;
  }
}
