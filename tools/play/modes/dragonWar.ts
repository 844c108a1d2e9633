import {
  type GateSpec,
  GateType,
  getBodyCountAfterGate,
  getEnemyBodyCount,
  getGateOnSide,
} from '#game/module/ModeDragonWar/game/gates';
import { dragonWarWaves } from '../../../assets/tables/waves/dragonWar';
import { listProblems } from '../results';
import type { LevelFinding } from './modeChecks';

/** Maximum share of all paths that may lead to a win. */
const MAX_WINNING_PATH_SHARE = 1 / 3;

/**
 * Whether the player's dragon wins if it takes this path through the gates. For each row of gates, `sides` contains the
 * chosen side, 0 or 1.
 */
function isWinningPath(gateRows: readonly GateSpec[][], sides: readonly number[]): boolean {
  let bodies = 1;
  for (const [i, row] of gateRows.entries()) {
    const entry = getGateOnSide(row, sides[i] === 1);
    if (!entry) continue;
    if (entry[0] === GateType.Door) return bodies > getEnemyBodyCount(entry);
    bodies = getBodyCountAfterGate(bodies, entry);
    if (bodies === 0) return false;
  }
  return false;
}

/** Tries every path through the gates and counts those that win. */
export function checkGateCombinations(level: number): LevelFinding {
  const gateRows = dragonWarWaves
    .filter(({ lv }) => lv === level)
    .map(({ buffList }) => buffList as GateSpec[]);
  let paths: number[][] = [[]];
  for (const row of gateRows)
    paths = paths.flatMap((path) =>
      (row[0][0] < GateType.Lock ? [0, 1] : [0]).map((side) => [...path, side]),
    );
  const winningCount = paths.filter((path) => isWinningPath(gateRows, path)).length;
  const winningSides = [0, 1].filter((side) => isWinningPath(gateRows, Array(gateRows.length).fill(side)));
  return {
    level,
    text: `${winningCount} of ${paths.length} paths win`,
    balanceProblems: listProblems({
      "can't be won": winningCount === 0,
      'too easy': winningCount > MAX_WINNING_PATH_SHARE * paths.length,
      'won by staying on one side': winningSides.length > 0,
    }),
    errors: [],
  };
}
