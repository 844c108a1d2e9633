import { type Played, played } from './played';

/** The hard variants of a chapter are as strong as itself where nobody has played them. */
const VARIANTS = 1000;
const LAST_VARIANT = 2999;

function rowsOf(lvid: number): Played[] {
  const rows = played.filter((row) => row.lvid === lvid);
  if (rows.length > 0) return rows.sort((a, b) => a.equipment - b.equipment);
  if (lvid > VARIANTS && lvid <= LAST_VARIANT) return rowsOf(lvid % VARIANTS);
  throw new Error(`Nobody has played level ${lvid}`);
}

const between = (from: number, to: number, share: number): number => from + (to - from) * share;

/** What a fight of the level may bring to a player with such equipment: between those who were played, in between. */
export function chanceOf(lvid: number, equipment: number): Played {
  const rows = rowsOf(lvid);
  const above = rows.find((row) => row.equipment >= equipment) ?? rows.at(-1)!;
  const below = rows.findLast((row) => row.equipment <= equipment) ?? rows[0];
  const share = above === below ? 0 : (equipment - below.equipment) / (above.equipment - below.equipment);
  const mix = (column: 'won' | 'progress' | 'minutes') => between(below[column], above[column], share);
  return { lvid, equipment, won: mix('won'), progress: mix('progress'), minutes: mix('minutes') };
}
