import { host, type Point, Vec2 } from '#engine';
import { seededRandom } from '#engine/headless/seededRandom';
import { FULL_POWER, powerFor } from '#game/module/fight/Bullet/arrowFlight';
import type { KnifeWorld } from '#game/module/ModeThrowingKnife/game/KnifeWorld';
import { RoundStatus } from '#game/module/ModeThrowingKnife/game/RoundStatus';
import { GameUtil } from '#game/util/GameUtil';
import { knifeDuels } from '../../../assets/tables/facts/knifeDuels';
import type { LevelPlayer } from './playLevel';
import type { Finding, Proof } from './proofs';

/** A share of the pull by which a finger misses its place at most. */
const TREMBLE = 0.1;

const around = (length: number): Point => GameUtil.AngleAndLenToPos(360 * host.random(), length);

/** Pulls, and lets go. */
const puller = (pull: (world: KnifeWorld) => Vec2): LevelPlayer => ({
  steer(world) {
    const duel = world as KnifeWorld;
    if (duel.bronMonsterMgr!.cutStaus !== RoundStatus.MyRound) return null;
    duel.mainRole!.onTouchMove({ start: Vec2.ZERO, location: pull(duel) });
    duel.mainRole!.onTouchEnd();
    return null;
  },
});

/** Knows the pull, and nearly makes it. */
export const skilled = puller(({ mainRole, miniGameCfg, monster }) => {
  const [[, angle]] = miniGameCfg.hitPowAng!;
  const way = monster!.position.sub(mainRole!.position);
  const power = Math.min(FULL_POWER, powerFor(-angle - 180, way, mainRole!.property!.cut.speed));
  const pull = new Vec2().set(GameUtil.AngleAndLenToPos(-angle, power));
  return pull.addSelf(around(TREMBLE * power * Math.sqrt(host.random())));
});

export const random = puller(() => new Vec2().set(around(FULL_POWER * host.random())));

const luck = seededRandom(1);
/** Far apart: from neighbouring ones the fight's simple generator gives numbers that go together. */
const seeds = Array.from({ length: 100 }, () => Math.floor(luck() * 1e6));
/** Shares of the duels that the skilled one wins on the first rung and on the last, and how near they have to be. */
const FIRST = 0.9;
const LAST = 0.5;
const NEAR = 0.1;
const MOST_BY_CHANCE = 0.2;

/** Whoever knows how far to pull wins, and less and less often the higher he stands; whoever doesn't loses. */
export const proveDuels: Proof = (crew) =>
  Promise.all(
    knifeDuels.map(async ({ id }, rung): Promise<Finding> => {
      const play = (player: string) => Promise.all(seeds.map((seed) => crew.play({ id, player, seed })));
      const [skill, chance] = await Promise.all([play('skilled'), play('random')]);
      const [won, lucky] = [skill, chance].map((all) => all.filter((duel) => duel.won).length / all.length);
      const wanted = FIRST + ((LAST - FIRST) * rung) / (knifeDuels.length - 1);
      const seconds = skill.reduce((sum, duel) => sum + duel.seconds, 0) / skill.length;
      return {
        level: id,
        text: `right pulls win ${won.toFixed(2)} (${wanted.toFixed(2)})  random ones ${lucky.toFixed(2)}  ${seconds.toFixed()} s`,
        faults: [
          won < wanted - NEAR && 'too hard',
          won > wanted + NEAR && 'too easy',
          lucky > MOST_BY_CHANCE && 'won by chance',
        ].filter((fault) => fault !== false),
        errors: [...skill, ...chance].flatMap(({ errors }) => errors),
      };
    }),
  );
