import { Mode } from '#game/config/modes';
import { playFight } from '../chapters/playFight';
import { PLAYERS } from '../modes/players';
import { playLevel } from '../modes/playLevel';
import { work } from '../work';
import { type Ending, LOST, type Visit } from './plan';

/** The first one that a mode has; somebody who never touches the screen where there is none. */
const playerOf = (mode: Mode): string => Object.keys(PLAYERS[mode] ?? {})[0] ?? 'idle';

await work<Visit, Ending>(
  (page, { mode, level }) =>
    mode === Mode.CHAINS
      ? playFight(page, { lvid: level, seed: 1, chapters: level - 1, equipment: 1, manner: 'well' })
      : playLevel(page, { id: level, seed: 1, player: playerOf(mode) }),
  LOST,
);
