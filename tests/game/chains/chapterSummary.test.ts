import { expect, it } from 'vitest';
import { chapterNumbers } from '../../../assets/tables/facts/chapters';
import { CRASHED_FIGHT_OUTCOME } from '../../../tools/play/chapters/fightPlan';
import { summarizeAverageWinRates, summarizeLevel } from '../../../tools/play/chapters/summary';

it('average win rates are only judged if all chapters were played', () => {
  const wonFight = { ...CRASHED_FIGHT_OUTCOME, isWon: true };
  const summaries = chapterNumbers.map((lvid) => summarizeLevel(lvid, [['well', [wonFight]]]));
  expect(summarizeAverageWinRates(summaries).isFine).toBe(false);
  expect(summarizeAverageWinRates(summaries.slice(7, 9)).isFine).toBe(true);
});
