import { Game } from '#game/module/fight/Game';
import { FruitItem } from '#game/module/ModeMaterial/fruit/FruitItem';
import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import type { LevelPlayer } from './playLevel';
import type { Finding, LevelCrew } from './proofs';

const HALF_WIDTH = 375;
/** Between two places that he considers. */
const STEP = 15;
const TRIES = 10;

interface Ball {
  x: number;
  y: number;
  radius: number;
  kind: number;
}

const levelOf = (world: LevelWorld): FruitLevel => world._mapNode.getComponentsInChildren(FruitLevel)[0];

const ballOf = ({ node, mid }: FruitItem): Ball => ({
  x: node.x,
  y: node.y,
  radius: node.width / 2,
  kind: mid,
});

/** Drops each fruit as soon as it waits. */
const dropper = (choose: (balls: Ball[], held: Ball) => number): LevelPlayer => ({
  steer(world) {
    const level = levelOf(world);
    const { currentFruit } = level;
    if (!currentFruit?.isValid) return null;
    const fruits = level.part('fruitParentNode').getComponentsInChildren(FruitItem);
    const others = fruits.filter((fruit) => fruit !== currentFruit).map(ballOf);
    level.aimAt(choose(others, ballOf(currentFruit)));
    level.drop();
    return null;
  },
  count: (world) => levelOf(world).score,
  hasDoneWell(world) {
    const { score, _maxScore } = levelOf(world);
    return score >= _maxScore;
  },
});

/** On whom a ball of this radius lands when it falls there, and how high it lies then. */
function landing(balls: readonly Ball[], x: number, radius: number): { y: number; on: Ball | null } {
  let best: { y: number; on: Ball | null } = { y: Number.NEGATIVE_INFINITY, on: null };
  for (const on of balls) {
    const reach = radius + on.radius;
    const off = Math.abs(x - on.x);
    const y = off < reach ? on.y + Math.sqrt(reach ** 2 - off ** 2) : Number.NEGATIVE_INFINITY;
    if (y > best.y) best = { y, on };
  }
  return best;
}

/** On one of its kind if it can reach any, the highest first; else where it falls deepest. */
export const likeOnLike = dropper((balls, { radius, kind }) => {
  let best = { x: 0, worth: Number.NEGATIVE_INFINITY };
  for (let x = radius - HALF_WIDTH; x <= HALF_WIDTH - radius; x += STEP) {
    const { y, on } = landing(balls, x, radius);
    const worth = on?.kind === kind ? 10_000 + y - Math.abs(x - on.x) : -y;
    if (worth > best.worth) best = { x, worth };
  }
  return best.x;
});

export const anywhere = dropper(() => Game.random(-HALF_WIDTH, HALF_WIDTH));

/** Whether thinking pays: like on like makes a good game, dropping them anywhere seldom does. */
export const proveMerging = (crew: LevelCrew, levels: readonly number[]): Promise<Finding[]> =>
  Promise.all(
    levels.map(async (id) => {
      const play = (player: string) =>
        Promise.all(Array.from({ length: TRIES }, (_, i) => crew.play({ id, player, seed: i + 1 })));
      const [like, any] = await Promise.all([play('likeOnLike'), play('anywhere')]);
      const [liked, dropped] = [like, any].map((games) => games.filter(({ won }) => won).length);
      const longest = Math.max(...like.map(({ seconds }) => seconds));
      return {
        level: id,
        text: `like on like does well in ${liked} of ${TRIES} games, within ${longest.toFixed()} s; anywhere in ${dropped}`,
        faults: [liked < 8 && 'too hard', dropped > 3 && 'too easy'].filter((fault) => fault !== false),
        errors: [...like, ...any].flatMap(({ errors }) => errors),
      };
    }),
  );
