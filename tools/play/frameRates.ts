import { formatPercent, getWinRate } from './results';

/** Frames per second of the simulated phones. */
const FRAME_RATES = [20, 30, 60];
/**
 * Difference between the highest and the lowest win rate that can be due to chance, in standard deviations of a single
 * win rate. It is large, because many levels are compared.
 */
const MAX_DEVIATIONS_BY_CHANCE = 5;

interface PlayedFight {
  level: number;
  seed: number;
  isWon: boolean;
}

/** Returns the frame rate at which the fight with this seed is played. Successive seeds have different frame rates. */
const getFrameRate = (seed: number): number => FRAME_RATES[seed % FRAME_RATES.length];

export const getSecondsPerFrame = (seed: number): number => 1 / getFrameRate(seed);

/** Finds levels that are won much more often at one frame rate than at another. */
export class FrameRateComparison {
  private readonly fights: PlayedFight[] = [];

  add(fight: PlayedFight): void {
    this.fights.push(fight);
  }

  /** Prints the win rates, and what depends on the frame rate. Returns whether nothing does. */
  print(): boolean {
    const { fights } = this;
    console.log(`\nWon at each frame rate: ${formatWinRates(fights)}`);
    const findings = [...new Set(fights.map(({ level }) => level))]
      .map((level) => fights.filter((fight) => fight.level === level))
      .filter(dependsOnFrameRate)
      .map((group) => `Level ${group[0].level} depends on the frame rate: ${formatWinRates(group)}`);
    if (dependsOnFrameRate(fights)) findings.push('The average of all levels depends on the frame rate');
    for (const finding of findings) console.log(finding);
    return findings.length === 0;
  }
}

const getWinRates = (fights: PlayedFight[]): number[] =>
  FRAME_RATES.map((rate) => getWinRate(fights.filter(({ seed }) => getFrameRate(seed) === rate)));

const formatWinRates = (fights: PlayedFight[]): string =>
  getWinRates(fights)
    .map((winRate, i) => `${formatPercent(winRate)} at ${FRAME_RATES[i]}`)
    .join(', ');

function dependsOnFrameRate(fights: PlayedFight[]): boolean {
  const winRates = getWinRates(fights);
  const average = getWinRate(fights);
  const standardDeviation = Math.sqrt((average * (1 - average) * FRAME_RATES.length) / fights.length);
  return Math.max(...winRates) - Math.min(...winRates) > MAX_DEVIATIONS_BY_CHANCE * standardDeviation;
}
