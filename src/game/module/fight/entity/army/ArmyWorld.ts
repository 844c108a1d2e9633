import type { Node, Point } from '#engine';
import type { MonsterSpec } from '#game/module/fight/waves/WaveEntry';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import type { MonsterAOA } from '../MonsterAOA';

/** The world of a battle between two armies, with the members that its units need. */
export interface ArmyWorld extends FightWorld {
  /** Starting position of the soldiers. The player loses when an enemy reaches this height. */
  readonly joytPos: Point;
  /** Hit points of the enemy base. */
  readonly allHp: number;
  /** Damage that each soldier deals to the enemy base. */
  readonly oneHurt: number;
  /** Total damage to the enemy base so far. */
  allHurt: number;
  /** Whether gates, which multiply the soldiers that pass through them, also multiply enemies. */
  readonly mapSettingComp: { readonly isOtherDouble: boolean } | null;
  /** Creates a soldier. `ignored` is the ID of a collider that the soldier doesn't react to. */
  createRole(position: Point, ignored?: string): Promise<MonsterAOA>;
  /** Creates an enemy. Resolves to null if no enemy could be created. */
  createMonster(
    position: Point,
    target: Point,
    row: MonsterSpec,
    ignored?: string,
  ): Promise<MonsterAOA | null>;
  setGameFail(): void;
}

/** Returns the position of a map node in the coordinate system of the units, as a new vector. */
export const getPositionOnField = (node: Node, world: ArmyWorld) =>
  world._entityNode.worldToLocal(node.worldPosition);
