import { Mode } from '#game/config/modes';
import { playFight } from '../chapters/playFight';
import { PLAYERS_BY_MODE } from '../modes/players';
import { playLevel } from '../modes/playLevel';
import { runWorker } from '../runWorker';
import { type FightResult, type LevelVisit, LOST_FIGHT_RESULT } from './levelVisit';

/**
 * Returns the name of the first simulated player for this mode. If the mode has none, the player never touches the
 * screen.
 */
const getFirstSimulatedPlayer = (mode: Mode): string => Object.keys(PLAYERS_BY_MODE[mode] ?? {})[0] ?? 'idle';

await runWorker<LevelVisit, FightResult>(
  (game, { mode, level }) =>
    mode === Mode.CHAINS
      ? playFight(game, {
          lvid: level,
          seed: 1,
          completedChapterCount: level - 1,
          averageEquipmentLevel: 1,
          style: 'well',
        })
      : playLevel(game, { id: level, seed: 1, playerName: getFirstSimulatedPlayer(mode) }),
  LOST_FIGHT_RESULT,
);
