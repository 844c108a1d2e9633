import { Label } from '#engine';
import { UIManager } from '#game/manager/UIManager';
import { calculate } from '#game/module/ModeJumpBall/game/calculate';
import type { JumpBallWorld } from '#game/module/ModeJumpBall/game/JumpBallWorld';
import type { JumpBallScenne } from '#game/module/ModeJumpBall/view/JumpBallScenne';
import { bounceBallCourse, GAP_CELL, PLAIN_TRAMPOLINE_CELL } from '../../../assets/tables/facts/ballCourse';
import { formatPercent, listProblems } from '../results';
import type { LevelFinding, ModeCheck } from './modeChecks';
import type { LevelPlayer } from './playLevel';

const JUMP_BALL_LEVEL_ID = 9000;
/** Minimum number of balls for one, two and three stars. */
const MIN_BALLS_FOR_STARS = [5, 10, 100];

const getBallCount = (): number =>
  UIManager.getView<JumpBallScenne>('ui/ModeJumpBall/JumpBallScenne')?.showBallNum ?? 0;

/** Always chooses the cell that leaves the player with the most balls. */
export const greedyJumpBallPlayer: LevelPlayer = {
  makeMove(world) {
    const cells = (world as JumpBallWorld).rows[0]?.children.filter(({ active }) => active) ?? [];
    const ballsLeft = cells.map((cell) => {
      const rule = cell.children.length === 1 && cell.children[0].getComponent(Label);
      return rule ? calculate(getBallCount(), rule.string) : getBallCount();
    });
    return cells.length > 0 ? -cells[ballsLeft.indexOf(Math.max(...ballsLeft))].x : null;
  },
  countObjectsOnField: getBallCount,
};

/**
 * Follows all paths through the course, and returns the fraction of paths that end with each number of balls. With 0
 * balls, the player loses.
 */
function getBallCountProbabilities(): Map<number, number> {
  let shareByBalls = new Map([[1, 1]]);
  for (const row of bounceBallCourse) {
    const nextShares = new Map<number, number>();
    const rules = row.filter((rule) => rule !== GAP_CELL);
    for (const [count, share] of shareByBalls) {
      for (const rule of rules) {
        const ballsLeft =
          count === 0 || rule === PLAIN_TRAMPOLINE_CELL ? count : Math.max(0, calculate(count, rule));
        nextShares.set(ballsLeft, (nextShares.get(ballsLeft) ?? 0) + share / rules.length);
      }
    }
    shareByBalls = nextShares;
  }
  return shareByBalls;
}

/**
 * Checks every path through the course. The best paths have to earn three stars, but at most half of all paths may. A
 * player who never drags has to lose.
 */
export const checkJumpBallLevel: ModeCheck = async (pool): Promise<LevelFinding[]> => {
  const [greedyOutcome, idleOutcome] = await Promise.all(
    ['care', 'idle'].map((player) =>
      pool.run({ id: JUMP_BALL_LEVEL_ID, simulatedPlayerName: player, seed: 1 }),
    ),
  );
  const shareByBalls = [...getBallCountProbabilities()];
  const shares = MIN_BALLS_FOR_STARS.map((minBalls) =>
    shareByBalls.reduce((sum, [count, share]) => (count >= minBalls ? sum + share : sum), 0),
  );
  const [one, two, three] = shares.map(formatPercent);
  return [
    {
      level: JUMP_BALL_LEVEL_ID,
      text: `paths with at least one star: ${one}, two: ${two}, three: ${three}  greedy player: ${greedyOutcome.isWon ? 'won' : 'lost'}, ${greedyOutcome.maxMovingObjectCount} balls, ${greedyOutcome.seconds.toFixed()} s`,
      balanceProblems: listProblems({
        "can't be won": !greedyOutcome.isWon,
        "doesn't reach three stars": greedyOutcome.maxMovingObjectCount < MIN_BALLS_FOR_STARS[2],
        'too easy': shares[2] > 0.5,
        'wins by itself': idleOutcome.isWon,
      }),
      errors: [...greedyOutcome.errors, ...idleOutcome.errors],
    },
  ];
};
