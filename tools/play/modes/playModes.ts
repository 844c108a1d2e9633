import { Crew } from '../Crew';
import { type LevelOutcome, type LevelPlan, LOST } from './plan';
import { type LevelCrew, PROOFS } from './proofs';

/** Tries out the levels of all small modes, or of a single one, and tells which are too hard, too easy or broken. */
export async function playModes(frames: number, only?: string): Promise<boolean> {
  const crew = await Crew.gather<LevelPlan, LevelOutcome>('tools/play/modes/worker.ts', LOST);
  const players: LevelCrew = { play: (plan) => crew.play({ ...plan, frames }) };
  const chosen = Object.entries(PROOFS).filter(([mode]) => !only || mode === only);
  const findings = (await Promise.all(chosen.map(([, prove]) => prove(players)))).flat();
  crew.end();
  for (const { level, text, faults } of findings) {
    console.log([String(level).padStart(6), text, faults.join(', ')].join('  ').trimEnd());
  }
  if (findings.length === 0) {
    console.log(`Nobody plays mode ${only}: tools/play/modes/proofs.ts says who does, and how`);
    return false;
  }
  const errors = findings.flatMap((finding) => finding.errors);
  for (const error of new Set(errors)) console.log(`\n${error}`);
  const fine = findings.filter(({ faults }) => faults.length === 0).length;
  console.log(`${fine} of ${findings.length} in range, ${errors.length} errors`);
  return fine === findings.length && errors.length === 0;
}
