import { Game } from '#game/module/fight/Game';
import { Fruit } from '#game/module/ModeMaterial/fruit/Fruit';
import { FruitLevel, HALF_BOX_WIDTH } from '#game/module/ModeMaterial/fruit/FruitLevel';
import type { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { countWins, listProblems } from '../results';
import type { LevelFinding, LevelPool } from './modeChecks';
import { playGames } from './playGames';
import type { LevelPlayer } from './playLevel';

/** Distance between neighbouring drop positions that the player considers. */
const DROP_POSITION_SPACING = 15;
const GAMES_PER_PLAYER = 10;

interface FruitBall {
  x: number;
  y: number;
  radius: number;
  kind: number;
}

const getFruitLevel = (world: LevelWorld): FruitLevel =>
  world._mapNode.getComponentsInChildren(FruitLevel)[0];

const toFruitBall = ({ node, mid }: Fruit): FruitBall => ({
  x: node.x,
  y: node.y,
  radius: node.width / 2,
  kind: mid,
});

/** Creates a simulated player who drops each fruit as soon as it is ready. */
const createFruitPuzzlePlayer = (choose: (balls: FruitBall[], held: FruitBall) => number): LevelPlayer => ({
  makeMove(world) {
    const level = getFruitLevel(world);
    const { currentFruit } = level;
    if (!currentFruit?.isValid) return null;
    const fruits = level.requireNode('fruitParentNode').getComponentsInChildren(Fruit);
    const others = fruits.filter((fruit) => fruit !== currentFruit).map(toFruitBall);
    level.aimAtX(choose(others, toFruitBall(currentFruit)));
    level.dropFruit();
    return null;
  },
  countObjectsOnField: (world) => getFruitLevel(world).score,
  hasReachedGoal(world) {
    const { score, _maxScore } = getFruitLevel(world);
    return score >= _maxScore;
  },
});

/** Returns the ball that a ball of this radius would land on, and the height where it would come to rest. */
function findLandingSpot(
  balls: readonly FruitBall[],
  x: number,
  radius: number,
): { y: number; on: FruitBall | null } {
  let best: { y: number; on: FruitBall | null } = { y: Number.NEGATIVE_INFINITY, on: null };
  for (const ball of balls) {
    const contactDistance = radius + ball.radius;
    const offset = Math.abs(x - ball.x);
    const y =
      offset < contactDistance
        ? ball.y + Math.sqrt(contactDistance ** 2 - offset ** 2)
        : Number.NEGATIVE_INFINITY;
    if (y > best.y) best = { y, on: ball };
  }
  return best;
}

/**
 * Drops a fruit on one of the same kind if possible, preferably on the highest one. Otherwise drops it where it falls
 * deepest.
 */
export const fruitMatchingPlayer = createFruitPuzzlePlayer((balls, { radius, kind }) => {
  let best = { x: 0, worth: Number.NEGATIVE_INFINITY };
  for (let x = radius - HALF_BOX_WIDTH; x <= HALF_BOX_WIDTH - radius; x += DROP_POSITION_SPACING) {
    const { y, on: ball } = findLandingSpot(balls, x, radius);
    const value = ball?.kind === kind ? 10_000 + y - Math.abs(x - ball.x) : -y;
    if (value > best.worth) best = { x, worth: value };
  }
  return best.x;
});

export const randomlyDroppingPlayer = createFruitPuzzlePlayer(() =>
  Game.random(-HALF_BOX_WIDTH, HALF_BOX_WIDTH),
);

/**
 * Checks that the fruit puzzle rewards thinking. Players who drop fruits on others of the same kind should usually
 * succeed, and players who drop them anywhere should not.
 */
export const checkFruitPuzzleLevels = (pool: LevelPool, levels: readonly number[]): Promise<LevelFinding[]> =>
  Promise.all(
    levels.map(async (id) => {
      const [mergingGames, randomGames] = await Promise.all([
        playGames(pool, id, 'fruitMatchingPlayer', GAMES_PER_PLAYER),
        playGames(pool, id, 'randomlyDroppingPlayer', GAMES_PER_PLAYER),
      ]);
      const [mergingWins, randomWins] = [mergingGames, randomGames].map(countWins);
      const longest = Math.max(...mergingGames.map(({ seconds }) => seconds));
      return {
        level: id,
        text: `${mergingWins} of ${GAMES_PER_PLAYER} games go well if fruits are dropped on equal ones, within ${longest.toFixed()} s; ${randomWins} if they are dropped anywhere`,
        balanceProblems: listProblems({ 'too hard': mergingWins < 8, 'too easy': randomWins > 3 }),
        errors: [...mergingGames, ...randomGames].flatMap(({ errors }) => errors),
      };
    }),
  );
