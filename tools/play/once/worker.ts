import { Mode } from '#game/config/modes';
import { playFight } from '../chapters/playFight';
import { SIMULATED_PLAYERS_BY_MODE } from '../modes/players';
import { playLevel } from '../modes/playLevel';
import { runReceivedPlans } from '../runReceivedPlans';
import { CRASHED_FIGHT_RESULT, type FightResult, type LevelVisit } from './levelVisit';

/**
 * Returns the name of the first simulated player for this mode. If the mode has none, the player never touches the
 * screen.
 */
const getFirstSimulatedPlayerName = (mode: Mode): string =>
  Object.keys(SIMULATED_PLAYERS_BY_MODE[mode] ?? {})[0] ?? 'idle';

await runReceivedPlans<LevelVisit, FightResult>(
  (game, { mode, level }) =>
    mode === Mode.CHAINS
      ? playFight(game, {
          lvid: level,
          seed: 1,
          completedChapterCount: level - 1,
          averageEquipmentLevel: 1,
          style: 'well',
        })
      : playLevel(game, { id: level, seed: 1, simulatedPlayerName: getFirstSimulatedPlayerName(mode) }),
  CRASHED_FIGHT_RESULT,
);
