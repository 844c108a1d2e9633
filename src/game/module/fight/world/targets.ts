import { EntityType } from '../entity/EntityType';
import type { OrganismBase } from '../entity/OrganismBase';
import type { FightWorld, TargetQuery } from './FightWorld';
import { randomInt } from './random';

/** Finds targets in the grid. Monsters only target the hero. */
export function findTargets(world: FightWorld, query: TargetQuery): OrganismBase[] {
  const hero = world.mainRole;
  const searcher = query.target ?? hero;
  if (!searcher) return [];
  if (searcher.entityType === EntityType.Monster) return hero ? [hero] : [];
  const maxNum = query.maxNum || 10;
  const found = world.LatticeElementMap.seekByPos({
    pos: query.pos ?? searcher.position,
    radius: query.radius || 350,
    minRadius: query.minRadius || 30,
    maxNum,
    targetCamp: query.targetCamp ?? [searcher.atkCamp],
    ignoreID: query.ignoreID,
  });
  const count = found.length;
  while (count > 0 && found.length < maxNum) found.push(found[randomInt(0, count - 1)]);
  return found;
}
