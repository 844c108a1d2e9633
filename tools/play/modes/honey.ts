import { director, host, type Point } from '#engine';
import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { CutLevelState } from '#game/module/ModeMaterial/honey/CutLevelState';
import {
  calcArea,
  getMassCenter2,
  lineCutPolygon,
  Relation,
  relationPointToPolygon,
} from '#game/module/ModeMaterial/honey/polygons';
import type { LevelOutcome } from './plan';
import type { LevelPlayer } from './playLevel';
import type { Finding, Proof } from './proofs';

const HONEY = 300;
const GAMES = 20;
/** Longer than any pattern is wide. */
const FAR = 1000;
/** Looks at the field until a cut that was chosen is made: 0.3 s. */
const HAND = 2;
/** A bee this close to the line keeps him from cutting there. */
const WARY = 85;

interface Cut {
  from: Point;
  to: Point;
}

const level = (): CutLevel => director.scene.getComponentInChildren(CutLevel)!;
const bees = (): Point[] =>
  level()
    .dict.get('beeLayer')!
    .children.map(({ position }) => position);

function lineThrough({ x, y }: Point, angle: number): Cut {
  const [dx, dy] = [FAR * Math.cos(angle), FAR * Math.sin(angle)];
  return { from: { x: x - dx, y: y - dy }, to: { x: x + dx, y: y + dy } };
}

function make({ from, to }: Cut): void {
  const game = level();
  const pad = game.dict.get('nodeTouch')!;
  game.recalcResults(pad.toWorld(from), pad.toWorld(to));
}

/** What it would pour, if there is no bee on that side. */
function yieldOf({ from, to }: Cut, outline: readonly Point[]): number {
  const [dx, dy] = [(to.x - from.x) / (2 * FAR), (to.y - from.y) / (2 * FAR)];
  const isClose = ({ x, y }: Point) => Math.abs((x - from.x) * dy - (y - from.y) * dx) < WARY;
  if (bees().some(isClose)) return 0;
  const free = lineCutPolygon(from, to, outline, []).filter((piece) =>
    bees().every((bee) => relationPointToPolygon(bee, piece) === Relation.OUTSIDE),
  );
  return free.reduce((sum, piece) => sum + calcArea(piece), 0);
}

function bestCut(outline: readonly Point[]): Cut | null {
  let best: Cut | null = null;
  let most = 0;
  for (let tries = 0; tries < 60; tries++) {
    const corner = outline[Math.floor(host.random() * outline.length)];
    const middle = getMassCenter2(outline);
    const share = host.random();
    const place = {
      x: middle.x + (corner.x - middle.x) * share,
      y: middle.y + (corner.y - middle.y) * share,
    };
    const cut = lineThrough(place, host.random() * Math.PI);
    const honey = yieldOf(cut, outline);
    if (honey > most) [best, most] = [cut, honey];
  }
  return best;
}

/** What he is about to do. */
const plans = new WeakMap<CutLevel, { cut: Cut; looks: number }>();

/** Cuts where no bee is, as late as a hand. */
export const cutter: LevelPlayer = {
  steer() {
    const game = level();
    if (game.state !== CutLevelState.waitTouch) return null;
    const plan = plans.get(game);
    const cut = plan ? null : bestCut(game.outline);
    if (cut) plans.set(game, { cut, looks: HAND });
    if (!plan || --plan.looks > 0) return null;
    make(plan.cut);
    plans.delete(game);
    return null;
  },
};

/** Cuts through the middle at once, and again while he may. */
export const hacker: LevelPlayer = {
  steer() {
    const game = level();
    if (game.state !== CutLevelState.waitTouch) return null;
    make(lineThrough(getMassCenter2(game.outline), host.random() * Math.PI));
    return null;
  },
};

/** Who looks where the bees are wins, and who doesn't loses one. */
export const proveCuts: Proof = async (crew): Promise<Finding[]> => {
  const play = (player: string) =>
    Promise.all(Array.from({ length: GAMES }, (_, n) => crew.play({ id: HONEY, player, seed: n + 1 })));
  const [careful, hasty] = await Promise.all([play('cutter'), play('hacker')]);
  const wins = (outcomes: LevelOutcome[]): number => outcomes.filter(({ won }) => won).length;
  const seconds = careful.reduce((sum, outcome) => sum + outcome.seconds / GAMES, 0);
  return [
    {
      level: HONEY,
      text: `beside the bees ${wins(careful)} of ${GAMES} win, in ${seconds.toFixed()} s; through the middle ${wins(hasty)}`,
      faults: [wins(careful) < 0.7 * GAMES && 'too hard', wins(hasty) > 0.3 * GAMES && 'too easy'].filter(
        (fault) => fault !== false,
      ),
      errors: [...careful, ...hasty].flatMap(({ errors }) => errors),
    },
  ];
};
