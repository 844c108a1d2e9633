import type { ChapterCrew } from './ChapterCrew';
import type { Plan } from './plan';

/** Share of the fights that shall be won. */
const GOAL = 0.57;
/** How far a single fight moves the factor, at first: about what a tenth more wins or losses would take. */
const STRIDE = 0.8;

/** Finds the factor on a chapter's hit points with which it is won as often as it should: each fight corrects it. */
export async function findToughness(crew: ChapterCrew, plans: Plan[]): Promise<number> {
  let power = 0;
  for (const [i, plan] of plans.entries()) {
    const { won } = await crew.play({ ...plan, toughness: Math.exp(power) });
    power += (STRIDE / (i + 2)) * (Number(won) - GOAL);
  }
  return Math.exp(power);
}
