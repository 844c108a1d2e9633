import { EntityType } from '../entity/EntityType';
import type { OrganismBase } from '../entity/OrganismBase';
import { randomInt } from './draws';
import type { FightWorld, TargetQuery } from './FightWorld';

/** A monster aims at the hero alone; for all others the grid answers. */
export function findTargets(world: FightWorld, query: TargetQuery): OrganismBase[] {
  const hero = world.mainRole;
  const asker = query.target ?? hero;
  if (!asker) return [];
  if (asker.entityType === EntityType.Monster) return hero ? [hero] : [];
  const maxNum = query.maxNum || 10;
  const found = world.LatticeElementMap.seekByPos({
    pos: query.pos ?? asker.position,
    radius: query.radius || 350,
    minRadius: query.minRadius || 30,
    maxNum,
    targetCamp: query.targetCamp ?? [asker.atkCamp],
    ignoreID: query.ignoreID,
  });
  const count = found.length;
  while (count > 0 && found.length < maxNum) found.push(found[randomInt(0, count - 1)]);
  return found;
}
