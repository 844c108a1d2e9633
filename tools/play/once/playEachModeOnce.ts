import { Mode } from '#game/config/modes';
import { tables } from '../../../assets/tables';
import { WorkerPool } from '../WorkerPool';
import { CRASHED_FIGHT_RESULT, type FightResult, type LevelVisit } from './levelVisit';

const CHAPTER_TO_PLAY: LevelVisit = { mode: Mode.CHAINS, level: 2 };

/** Returns the first level of each mini-game, in the order of the table. */
function getFirstLevelsOfMiniGames(): LevelVisit[] {
  const first = new Map<Mode, number>();
  for (const { id, type } of tables.MiniGameLv) if (!first.has(type)) first.set(type, id);
  first.delete(Mode.CHAINS);
  return [...first].map(([mode, level]): LevelVisit => ({ mode, level }));
}

/**
 * Simulates one fight in a chapter and one in each mini-game, from the lobby to the end, whether won or lost. Resolves
 * to false if an error is logged.
 */
export async function playEachModeOnce(): Promise<boolean> {
  const pool = await WorkerPool.create<LevelVisit, FightResult>(
    'tools/play/once/worker.ts',
    CRASHED_FIGHT_RESULT,
  );
  const results = await Promise.all(
    [CHAPTER_TO_PLAY, ...getFirstLevelsOfMiniGames()].map(async (visit) => ({
      ...visit,
      ...(await pool.run(visit)),
    })),
  );
  pool.end();
  for (const { mode, level, isWon, seconds, errors } of results) {
    const end = errors.length > 0 ? 'FAILED' : `${isWon ? 'won' : 'lost'} after ${seconds.toFixed()} s`;
    console.log([`${Mode[mode]} ${level}: ${end}`, ...new Set(errors)].join('\n  '));
  }
  return results.every(({ errors }) => errors.length === 0);
}
