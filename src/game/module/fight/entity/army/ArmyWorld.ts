import type { Node, Point } from '#engine';
import type { MonsterSpec } from '#game/module/fight/Monster/WaveEntry';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import type { MonsterAOA } from '../MonsterAOA';

/** The world of a battle between two armies, with the members that its units need. */
export interface ArmyWorld extends FightWorld {
  /** Where the soldiers start. The player loses when an enemy gets down to this line. */
  readonly joytPos: Point;
  /** The hit points of the enemy base, the damage that each soldier deals to it, and the total damage so far. */
  readonly allHp: number;
  readonly oneHurt: number;
  allHurt: number;
  /** Whether gates, which multiply the soldiers that pass through them, also multiply enemies. */
  readonly mapSettingComp: { readonly isOtherDouble: boolean } | null;
  /** `ignored` is the ID of a collider that the unit doesn't react to. */
  createRole(position: Point, ignored?: string): Promise<MonsterAOA>;
  /** Resolves to null if there is no space for the unit. */
  createMonster(
    position: Point,
    target: Point,
    row: MonsterSpec,
    ignored?: string,
  ): Promise<MonsterAOA | null>;
  setGameFail(): void;
}

/** Returns the position of a map node in the coordinates of the units, as a new vector. */
export const toFieldPosition = (node: Node, world: ArmyWorld) =>
  world._entityNode.worldToLocal(node.worldPosition);
