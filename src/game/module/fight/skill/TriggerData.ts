import type { Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/** What a release point passes to the sub-skills that it triggers. */
export interface TriggerData {
  /** Where the sub-skill starts. */
  pos?: Vec2;
  /** The bullet, or the entity that it has hit. */
  start?: OrganismBase;
  end?: OrganismBase;
  shootDir?: Vec2;
  /** IDs of entities that the sub-skill's bullets must not hit. */
  ignoreID?: number[];
  /** ID of the skill that triggers the sub-skill. The damage is added to that skill's statistics. */
  belongSkillID?: number;
}

/** The data that the sub-skill receives. Its position is always set. */
export type Trigger = TriggerData & { pos: Vec2 };
