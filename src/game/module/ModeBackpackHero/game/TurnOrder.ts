import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { BackHeroProp } from './BackHeroProp';

/** Seconds of game time in which nobody else starts a skill. */
const GAP = 0.1;

/**
 * Who of the equipment acts next: all stand on the same spot and shoot one after the other, and whoever has waited
 * longest comes first. Otherwise quick weapons would keep slow ones from ever acting.
 */
export class TurnOrder {
  /** Whose turn it is right now: only he may fire. */
  current: BackHeroProp | null = null;
  /** Skills that have cooled down, the first one first. */
  private readonly waiting: BaseSkill[] = [];

  /** `busy` are those who have just started a skill. */
  constructor(private readonly busy: Set<number>) {}

  enter(skill: BaseSkill): void {
    this.waiting.add(skill);
  }

  clear(): void {
    this.busy.clear();
    this.waiting.length = 0;
  }

  /** He has started a skill: the others wait a moment. */
  hold(fighter: BackHeroProp): void {
    const { ID } = fighter;
    this.busy.add(ID);
    fighter.game.timeDelay.delay(GAP, () => this.busy.delete(ID));
  }

  /** Lets those act who can, until one of them keeps the others waiting. Who has nobody to hit keeps his place. */
  onUpdate(): void {
    const { waiting, busy } = this;
    for (let i = 0; i < waiting.length && busy.size === 0; ) {
      const skill = waiting[i];
      const fighter = skill.getOwner() as BackHeroProp;
      if (fighter.isActive && skill.isLoaded && skill.isCool) {
        this.current = fighter;
        skill.use();
        this.current = null;
        if (!skill.isExcuteIng && skill.isCool) {
          i++;
          continue;
        }
      }
      waiting.splice(i, 1);
    }
  }
}
