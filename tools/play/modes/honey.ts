import { director, type Point, platform } from '#engine';
import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { CutLevelState } from '#game/module/ModeMaterial/honey/CutLevelState';
import {
  calcArea,
  getMassCenter2,
  lineCutPolygon,
  PointLocation,
  relationPointToPolygon,
} from '#game/module/ModeMaterial/honey/polygons';
import { countWins, listProblems, mean } from '../results';
import type { LevelFinding, ModeCheck } from './modeChecks';
import { playGames } from './playGames';
import type { LevelPlayer } from './playLevel';

const HONEY_LEVEL_ID = 300;
const GAMES_PER_PLAYER = 20;
/** Half the length of a cut, which is long enough to cross any honeycomb. */
const HALF_CUT_LENGTH = 1000;
/**
 * Number of `makeMove` calls between choosing a cut and making it. This takes 0.3 seconds, like the reaction of a real
 * player.
 */
const CUT_DELAY_IN_MOVES = 2;
/** Minimum distance between a cut and a bee. Closer cuts are too risky for the player. */
const MIN_DISTANCE_FROM_CUT_TO_BEE = 85;

interface Cut {
  from: Point;
  to: Point;
}

const findLevel = (): CutLevel => director.scene.getComponentInChildren(CutLevel)!;
const getBeePositions = (): Point[] =>
  findLevel()
    .dict.get('beeLayer')!
    .children.map(({ position }) => position);

function createCutThroughPoint({ x, y }: Point, angle: number): Cut {
  const [dx, dy] = [HALF_CUT_LENGTH * Math.cos(angle), HALF_CUT_LENGTH * Math.sin(angle)];
  return { from: { x: x - dx, y: y - dy }, to: { x: x + dx, y: y + dy } };
}

function makeCut({ from, to }: Cut): void {
  const game = findLevel();
  const touchNode = game.dict.get('nodeTouch')!;
  game.recalcResults(touchNode.localToWorld(from), touchNode.localToWorld(to));
}

/**
 * Returns how much honey the cut would pour, or 0 if a bee is too close. Pieces of the honeycomb with a bee on them
 * don't count.
 */
function getHoneyAreaFreedByCut({ from, to }: Cut, outline: readonly Point[]): number {
  const [dx, dy] = [(to.x - from.x) / (2 * HALF_CUT_LENGTH), (to.y - from.y) / (2 * HALF_CUT_LENGTH)];
  const isClose = ({ x, y }: Point) =>
    Math.abs((x - from.x) * dy - (y - from.y) * dx) < MIN_DISTANCE_FROM_CUT_TO_BEE;
  if (getBeePositions().some(isClose)) return 0;
  const free = lineCutPolygon(from, to, outline, []).filter((piece) =>
    getBeePositions().every((bee) => relationPointToPolygon(bee, piece) === PointLocation.OUTSIDE),
  );
  return free.reduce((sum, piece) => sum + calcArea(piece), 0);
}

function findBestCut(outline: readonly Point[]): Cut | null {
  let best: Cut | null = null;
  let mostHoney = 0;
  for (let tries = 0; tries < 60; tries++) {
    const corner = outline[Math.floor(platform.random() * outline.length)];
    const middle = getMassCenter2(outline);
    const fraction = platform.random();
    const point = {
      x: middle.x + (corner.x - middle.x) * fraction,
      y: middle.y + (corner.y - middle.y) * fraction,
    };
    const cut = createCutThroughPoint(point, platform.random() * Math.PI);
    const honey = getHoneyAreaFreedByCut(cut, outline);
    if (honey > mostHoney) [best, mostHoney] = [cut, honey];
  }
  return best;
}

/** The cut that the player is about to make in each level, and the number of `makeMove` calls until then. */
const plannedCutByLevel = new WeakMap<CutLevel, { cut: Cut; looks: number }>();

/** Cuts where there are no bees, and reacts as slowly as a real player. */
export const carefulHoneyPlayer: LevelPlayer = {
  makeMove() {
    const game = findLevel();
    if (game.state !== CutLevelState.waitTouch) return null;
    const plan = plannedCutByLevel.get(game);
    const cut = plan ? null : findBestCut(game.honeycombCorners);
    if (cut) plannedCutByLevel.set(game, { cut, looks: CUT_DELAY_IN_MOVES });
    if (!plan || --plan.looks > 0) return null;
    makeCut(plan.cut);
    plannedCutByLevel.delete(game);
    return null;
  },
};

/** Cuts through the middle whenever possible, without waiting or looking for bees. */
export const randomHoneyPlayer: LevelPlayer = {
  makeMove() {
    const game = findLevel();
    if (game.state !== CutLevelState.waitTouch) return null;
    makeCut(createCutThroughPoint(getMassCenter2(game.honeycombCorners), platform.random() * Math.PI));
    return null;
  },
};

/** Checks that players who pay attention to the bees usually win, and that others usually lose. */
export const checkHoneyPuzzle: ModeCheck = async (pool): Promise<LevelFinding[]> => {
  const [carefulOutcomes, hastyOutcomes] = await Promise.all([
    playGames(pool, HONEY_LEVEL_ID, 'carefulHoneyPlayer', GAMES_PER_PLAYER),
    playGames(pool, HONEY_LEVEL_ID, 'randomHoneyPlayer', GAMES_PER_PLAYER),
  ]);
  const [carefulWins, hastyWins] = [carefulOutcomes, hastyOutcomes].map(countWins);
  const seconds = mean(carefulOutcomes.map((outcome) => outcome.seconds));
  return [
    {
      level: HONEY_LEVEL_ID,
      text: `${carefulWins} of ${GAMES_PER_PLAYER} games are won with cuts beside the bees, in ${seconds.toFixed()} s; ${hastyWins} with cuts through the middle`,
      balanceProblems: listProblems({
        'too hard': carefulWins < 0.7 * GAMES_PER_PLAYER,
        'too easy': hastyWins > 0.3 * GAMES_PER_PLAYER,
      }),
      errors: [...carefulOutcomes, ...hastyOutcomes].flatMap(({ errors }) => errors),
    },
  ];
};
