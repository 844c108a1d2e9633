import { type Point, platform, Vec2 } from '#engine';
import { createSeededRandom } from '#engine/headless/seededRandom';
import { getThrowPowerForTarget, MAX_THROW_POWER } from '#game/module/fight/Bullet/knifeFlight';
import type { KnifeWorld } from '#game/module/ModeThrowingKnife/game/KnifeWorld';
import { RoundStatus } from '#game/module/ModeThrowingKnife/game/RoundStatus';
import { GameUtil } from '#game/util/GameUtil';
import { knifeDuels } from '../../../assets/tables/facts/knifeDuels';
import { getWinRate, listProblems, mean } from '../results';
import type { LevelFinding, ModeCheck } from './modeChecks';
import type { LevelPlayer } from './playLevel';

/** Maximum error of the player's aim, as a fraction of the distance that the finger pulls. */
const MAX_RELATIVE_PULL_ERROR = 0.1;

const getRandomOffset = (length: number): Point => GameUtil.AngleAndLenToPos(360 * platform.random(), length);

/** Creates a simulated player who pulls the knife back and lets go. */
const createKnifeDuelPlayer = (pull: (world: KnifeWorld) => Vec2): LevelPlayer => ({
  makeMove(world) {
    const duel = world as KnifeWorld;
    if (duel.bronMonsterMgr!.cutStaus !== RoundStatus.MyRound) return null;
    duel.mainRole!.onTouchMove({ start: Vec2.ZERO, location: pull(duel) });
    duel.mainRole!.onTouchEnd();
    return null;
  },
});

/** Knows how far and in which direction to pull, and makes only small errors. */
export const skilledKnifePlayer = createKnifeDuelPlayer(({ mainRole, miniGameCfg, monster }) => {
  const [[, angle]] = miniGameCfg.hitPowAng!;
  const distance = monster!.position.sub(mainRole!.position);
  const power = Math.min(
    MAX_THROW_POWER,
    getThrowPowerForTarget(-angle - 180, distance, mainRole!.property!.cut.speed),
  );
  const pull = new Vec2().set(GameUtil.AngleAndLenToPos(-angle, power));
  return pull.addSelf(getRandomOffset(MAX_RELATIVE_PULL_ERROR * power * Math.sqrt(platform.random())));
});

export const randomKnifePlayer = createKnifeDuelPlayer(() =>
  new Vec2().set(getRandomOffset(MAX_THROW_POWER * platform.random())),
);

const getRandomFraction = createSeededRandom(1);
/** The seeds are far apart, because the fight's simple generator returns related numbers for neighbouring seeds. */
const duelSeeds = Array.from({ length: 100 }, () => Math.floor(getRandomFraction() * 1e6));
/** Fraction of duels that the skilled player should win in the first level. */
const FIRST_LEVEL_TARGET_WIN_RATE = 0.9;
/**
 * Fraction of duels that the skilled player should win in the last level. The target decreases evenly from the first
 * level to the last.
 */
const LAST_LEVEL_TARGET_WIN_RATE = 0.5;
/** Allowed difference between the skilled player's win rate and its goal. */
const WIN_RATE_TOLERANCE = 0.1;
const MAX_WIN_RATE_OF_RANDOM_PLAYER = 0.2;

/**
 * Checks that skilled players usually win, although less often in later levels, and that players who pull at random
 * usually lose.
 */
export const checkKnifeDuels: ModeCheck = (pool) =>
  Promise.all(
    knifeDuels.map(async ({ id }, level): Promise<LevelFinding> => {
      const play = (player: string) =>
        Promise.all(duelSeeds.map((seed) => pool.run({ id, simulatedPlayerName: player, seed })));
      const [skilledDuels, randomDuels] = await Promise.all([
        play('skilledKnifePlayer'),
        play('randomKnifePlayer'),
      ]);
      const [skilledWinRate, randomWinRate] = [skilledDuels, randomDuels].map(getWinRate);
      const goal =
        FIRST_LEVEL_TARGET_WIN_RATE +
        ((LAST_LEVEL_TARGET_WIN_RATE - FIRST_LEVEL_TARGET_WIN_RATE) * level) / (knifeDuels.length - 1);
      const seconds = mean(skilledDuels.map((duel) => duel.seconds));
      return {
        level: id,
        text: `right pulls win ${skilledWinRate.toFixed(2)} (goal ${goal.toFixed(2)})  random ones ${randomWinRate.toFixed(2)}  ${seconds.toFixed()} s`,
        balanceProblems: listProblems({
          'too hard': skilledWinRate < goal - WIN_RATE_TOLERANCE,
          'too easy': skilledWinRate > goal + WIN_RATE_TOLERANCE,
          'won by chance': randomWinRate > MAX_WIN_RATE_OF_RANDOM_PLAYER,
        }),
        errors: [...skilledDuels, ...randomDuels].flatMap(({ errors }) => errors),
      };
    }),
  );
