import type { LevelExpRow } from '#game/config/LevelExpCfg';

const LEVELS = 58;
const totals = [0, 2, 5, 9, 16, 26, 38, 52, 67, 84];

/** Each further level costs two more than the one before it; the sixteenth of them only one more. */
for (let step = 1; totals.length < LEVELS; step++) {
  const cost = (step < 16 ? 16 : 17) + 2 * step;
  totals.push(totals[totals.length - 1] + cost);
}

const rows: LevelExpRow[] = totals.map((levelUpExp, i) => ({ id: i + 1, levelUpExp }));
export default rows;
