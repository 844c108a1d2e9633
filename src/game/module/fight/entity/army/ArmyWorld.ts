import type { Node, Point } from '#engine';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import type { MonsterAOA } from '../MonsterAOA';

/** The fight between two armies, as its units know it. */
export interface ArmyWorld extends FightWorld {
  /** Where the soldiers start; enemies who come so low have won. */
  readonly joytPos: Point;
  /** Hit points of the enemy's base, what a soldier takes off them, and what all have taken. */
  readonly allHp: number;
  readonly oneHurt: number;
  allHurt: number;
  /** Gates copy enemies, too. */
  readonly mapSettingComp: { readonly isOtherDouble: boolean } | null;
  /** `ignored`: a collider that the unit doesn't react to. */
  createRole(place: Point, ignored?: string): Promise<MonsterAOA>;
  /** Null when there is no room for it. */
  createMonster(place: Point, target: Point, row: MonsterOrder, ignored?: string): Promise<MonsterAOA | null>;
  setGameFail(): void;
}

/** Where a node of the map stands among the units, in a vector of its own. */
export const placeOf = (node: Node, world: ArmyWorld) => world._entityNode.toLocal(node.worldPosition);
