import type { Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/** Data that a skill passes to the sub-skills that it triggers. */
export interface TriggerData {
  /** The position where the sub-skill starts. */
  pos?: Vec2;
  /** The bullet that triggers the sub-skill, or the entity that the bullet has hit. */
  start?: OrganismBase;
  /** The entity at the other end of a ray that begins at `start`. */
  end?: OrganismBase;
  shootDir?: Vec2;
  /** IDs of entities that the sub-skill's bullets must not hit. */
  ignoreID?: number[];
  /** ID of the skill that triggers the sub-skill. Damage is added to that skill's statistics. */
  belongSkillID?: number;
}

/** Like `TriggerData`, but the starting position is always set. */
export type PositionedTrigger = TriggerData & { pos: Vec2 };
