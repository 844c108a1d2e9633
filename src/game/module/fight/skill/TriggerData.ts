import type { Vec2 } from '#engine';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/** What a release point tells the sub-skills that it fires. */
export interface TriggerData {
  /** Where they begin. */
  pos?: Vec2;
  /** The shot, or whom it hit. */
  start?: OrganismBase;
  end?: OrganismBase;
  shootDir?: Vec2;
  /** Ids of entities that the following shots must not hit. */
  ignoreID?: number[];
  /** The skill that fires them: the damage is counted as its own. */
  belongSkillID?: number;
}

/** The same as the sub-skill itself is told. */
export type Trigger = TriggerData & { pos: Vec2 };
