import { asTable } from './month/Diary';
import { Home } from './month/Home';
import { casual, diligent } from './month/habits';
import { live } from './month/live';
import { judge } from './month/rules';

const DAYS = 30;
/** Players of each kind: the first one's diary is shown, the rules hold for all. */
const LIVES = 5;

/** Lives a month of players of both kinds and tells how it went; false when a rule is broken. */
export async function liveMonths(): Promise<boolean> {
  const home = new Home();
  const faults: string[] = [];
  for (const habits of [diligent, casual]) {
    for (let seed = 1; seed <= LIVES; seed++) {
      const days = await live(home, habits, DAYS, seed);
      if (seed === 1) console.log(`\nA ${habits.name} player\n${asTable(days)}`);
      faults.push(...judge(days).map((fault) => `${habits.name} player ${seed}: ${fault}`));
    }
  }
  home.end();
  console.log(faults.length > 0 ? `\n${faults.join('\n')}` : '\nAll rules hold.');
  return faults.length === 0;
}
