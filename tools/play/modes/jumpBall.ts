import { Label } from '#engine';
import { UIManager } from '#game/manager/UIManager';
import { calculate } from '#game/module/ModeJumpBall/game/calculate';
import type { JumpBallWorld } from '#game/module/ModeJumpBall/game/JumpBallWorld';
import type { JumpBallScenne } from '#game/module/ModeJumpBall/view/JumpBallScenne';
import { ballCourse, GAP, PLAIN } from '../../../assets/tables/facts/ballCourse';
import type { LevelPlayer } from './playLevel';
import type { Finding, Proof } from './proofs';

const COURSE = 9000;
/** Balls for one, two and three stars. */
const STARS = [5, 10, 100];

const balls = (): number =>
  UIManager.getView<JumpBallScenne>('ui/ModeJumpBall/JumpBallScenne')?.showBallNum ?? 0;

/** Into the cell that leaves him the most balls. */
export const greedy: LevelPlayer = {
  steer(world) {
    const cells = (world as JumpBallWorld).rows[0]?.children.filter(({ active }) => active) ?? [];
    const worth = cells.map((cell) => {
      const rule = cell.children.length === 1 && cell.children[0].getComponent(Label);
      return rule ? calculate(balls(), rule.string) : balls();
    });
    return cells.length > 0 ? -cells[worth.indexOf(Math.max(...worth))].x : null;
  },
  count: balls,
};

/** Ways through the course by the balls that are left at its end; 0 = lost. */
function countWays(): Map<number, number> {
  let ways = new Map([[1, 1]]);
  for (const row of ballCourse) {
    const after = new Map<number, number>();
    const rules = row.filter((rule) => rule !== GAP);
    for (const [count, share] of ways) {
      for (const rule of rules) {
        const left = count === 0 || rule === PLAIN ? count : Math.max(0, calculate(count, rule));
        after.set(left, (after.get(left) ?? 0) + share / rules.length);
      }
    }
    ways = after;
  }
  return ways;
}

/** Every landing is counted: the best ways bring three stars, and not all do. Who never drags loses. */
export const proveCourse: Proof = async (crew): Promise<Finding[]> => {
  const [care, idle] = await Promise.all(
    ['care', 'idle'].map((player) => crew.play({ id: COURSE, player, seed: 1 })),
  );
  const ways = [...countWays()];
  const shares = STARS.map((least) =>
    ways.reduce((sum, [count, share]) => (count >= least ? sum + share : sum), 0),
  );
  const [one, two, three] = shares.map((share) => `${Math.round(100 * share)}%`);
  return [
    {
      level: COURSE,
      text: `of all ways ${one} bring a star, ${two} two, ${three} three  greedy: ${care.won ? 'won' : 'lost'}, ${care.most} balls, ${care.seconds.toFixed()} s`,
      faults: [
        !care.won && "can't be won",
        care.most < STARS[2] && 'no three stars',
        shares[2] > 0.5 && 'too easy',
        idle.won && 'wins by itself',
      ].filter((fault) => fault !== false),
      errors: [...care.errors, ...idle.errors],
    },
  ];
};
