import { Mode } from '#game/config/modes';
import { tables } from '../../../assets/tables';
import { Crew } from '../Crew';
import { type Ending, LOST, type Visit } from './plan';

const CHAPTER: Visit = { mode: Mode.CHAINS, level: 2 };

/** The first level of each small mode, in the order of the table. */
function firstLevels(): Visit[] {
  const first = new Map<Mode, number>();
  for (const { id, type } of tables.MiniGameLv) if (!first.has(type)) first.set(type, id);
  first.delete(Mode.CHAINS);
  return [...first].map(([mode, level]) => ({ mode, level }));
}

/** Plays a chapter and a level of each small mode from the lobby to their end, won or lost: nothing may fail. */
export async function playOnce(): Promise<boolean> {
  const crew = await Crew.gather<Visit, Ending>('tools/play/once/worker.ts', LOST);
  const endings = await Promise.all(
    [CHAPTER, ...firstLevels()].map(async (visit) => ({ ...visit, ...(await crew.play(visit)) })),
  );
  crew.end();
  for (const { mode, level, won, seconds, errors } of endings) {
    const end = errors.length > 0 ? 'FAILED' : `${won ? 'won' : 'lost'} after ${seconds.toFixed()} s`;
    console.log([`${Mode[mode]} ${level}: ${end}`, ...new Set(errors)].join('\n  '));
  }
  return endings.every(({ errors }) => errors.length === 0);
}
