import { bodiesAfter, enemyBodies, entryAt, type RoadEntry, Sum } from '#game/module/ModeDragonWar/game/sums';
import { dragonWarRoads } from '../../../assets/tables/waves/dragonWar';
import type { Finding } from './proofs';

/** Share of all ways that may win. */
const MOST = 1 / 3;

/** Whether the dragon wins that takes these sides, row by row. */
export function wins(road: readonly RoadEntry[][], sides: readonly number[]): boolean {
  let bodies = 1;
  for (const [i, row] of road.entries()) {
    const entry = entryAt(row, sides[i] === 1);
    if (!entry) continue;
    if (entry[0] === Sum.Door) return bodies > enemyBodies(entry);
    bodies = bodiesAfter(bodies, entry);
    if (bodies === 0) return false;
  }
  return false;
}

/** Counts every way through the gates. */
export function countWays(level: number): Finding {
  const road = dragonWarRoads.filter(({ lv }) => lv === level).map(({ buffList }) => buffList as RoadEntry[]);
  let ways: number[][] = [[]];
  for (const row of road)
    ways = ways.flatMap((way) => (row[0][0] < Sum.Lock ? [0, 1] : [0]).map((side) => [...way, side]));
  const won = ways.filter((way) => wins(road, way)).length;
  const oneSided = [0, 1].filter((side) => wins(road, Array(road.length).fill(side)));
  return {
    level,
    text: `${won} of ${ways.length} ways win`,
    faults: [
      won === 0 && "can't be won",
      won > MOST * ways.length && 'too easy',
      oneSided.length > 0 && 'won by keeping to one side',
    ].filter((fault) => fault !== false),
    errors: [],
  };
}
