import levels from '../../assets/tables/BagModeLv';
import { CHAPTER_COUNT } from '../../assets/tables/facts/chapters';
import { parseOptions } from '../parseOptions';
import type { PackingStyle } from './backpack/runPlan';
import { simulateBackpackBattles } from './backpack/simulateBackpackBattles';
import type { PlayStyleName } from './chapters/playStyles';
import { simulateChapters } from './chapters/simulateChapters';
import { checkLongTermProgress } from './checkLongTermProgress';
import { checkMiniGames } from './modes/checkMiniGames';
import { playEachModeOnce } from './once/playEachModeOnce';

const { values: options } = parseOptions({
  options: {
    /** Levels to play, for example `1-5,1004`. */
    chapters: { type: 'string' },
    /** Number of fights for each type of player in each level. */
    fights: { type: 'string', default: '30' },
    /** Names of the simulated players, separated by commas. The results of the first one are printed in full. */
    who: { type: 'string' },
    /** Seed of the first fight. To repeat a single fight, combine this option with `--fights 1`. */
    seed: { type: 'string', default: '1' },
    /** Additional equipment levels, compared with what players usually have in each chapter. */
    lead: { type: 'string', default: '0' },
    /**
     * Id of a weapon that the players choose when a chapter lets them choose their first weapon. The output says how
     * often they win with it.
     */
    first: { type: 'string' },
    /** Saves how often each level was won. The simulation of a month (`--month`) uses these results. */
    record: { type: 'boolean', default: false },
    /** Adjusts the hit points of each chapter's enemies until players reach the target win rate, and saves them. */
    balance: { type: 'boolean', default: false },
    month: { type: 'boolean', default: false },
    /** Plays one chapter and one level of each mini-game once. */
    once: { type: 'boolean', default: false },
    modes: { type: 'boolean', default: false },
    /**
     * Simulates backpack battles in the chapters. They have their own players: "well" fills the backpack carefully,
     * "careless" takes whatever comes, and "newcomer" plays the tutorial of the first battle.
     */
    backpack: { type: 'boolean', default: false },
    /** `Mode` number of the only mini-game to play. By default, all mini-games are played. */
    only: { type: 'string' },
  },
});
/** By default, results are printed for these levels and players. */
const defaultOptions = options.backpack
  ? { chapters: '1-5,8,12,17,24,30,36', who: 'well,careless,newcomer' }
  : { chapters: `1-${CHAPTER_COUNT}`, who: 'well,still,first' };
const playerNames = (options.who ?? defaultOptions.who).split(',');
const levelIds = (options.chapters ?? defaultOptions.chapters).split(',').flatMap((range) => {
  const [from, to = from] = range.split('-').map(Number);
  return to >= from ? Array.from({ length: to - from + 1 }, (_, i) => from + i) : [Number.NaN];
});
if (levelIds.some((id) => !levels.some(({ lvid }) => lvid === id))) {
  console.error(`"--chapters ${options.chapters}" contains levels that don't exist`);
  process.exit(1);
}

async function run(): Promise<boolean> {
  if (options.month) return checkLongTermProgress();
  if (options.once) return playEachModeOnce();
  const fightOptions = {
    levelIds,
    fightCount: Number(options.fights),
    seed: Number(options.seed),
    extraEquipmentLevels: Number(options.lead),
    shouldBalanceChapters: options.balance,
  };
  if (options.backpack)
    return simulateBackpackBattles({ ...fightOptions, packingStyles: playerNames as PackingStyle[] });
  if (options.modes) return checkMiniGames(options.only);
  return simulateChapters({
    ...fightOptions,
    playStyleNames: playerNames as PlayStyleName[],
    shouldAddNewcomers: !options.who,
    preferredWeaponId: options.first ? Number(options.first) : undefined,
    shouldSaveResults: options.record,
  });
}

process.exitCode = (await run()) ? 0 : 1;
