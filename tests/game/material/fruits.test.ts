import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Label, type Node, storage, system } from '#engine';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { LEVEL_EVENT } from '#game/module/ModeMaterial/common/LevelConstant';
import { FruitItem } from '#game/module/ModeMaterial/fruit/FruitItem';
import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import { FruitLevelState } from '#game/module/ModeMaterial/fruit/FruitLevelState';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { leaveLevel, levelStage, openLevel, waitForLevelStart } from '../smallModes/levelStage';

const MATERIAL = 50;
const RESULT_VIEW = 'ui/ModeMaterial/M50_Pop_GameEnd';
const BEST_SCORE_KEY = 'f29487_maxScore';
/** The type of a fruit and its position relative to the centre of the fruit layer. */
type PlacedFruit = [kind: number, x: number, y: number];

const stage = await levelStage(MATERIAL);
afterAll(() => stage.end());

const level = (): FruitLevel => Game.mgr!._mapNode.getComponentsInChildren(FruitLevel)[0];
const result = () => UIManager.getView<LevelResult>(RESULT_VIEW);
const getFruits = (): FruitItem[] =>
  level()
    .requireNode('fruitParentNode')
    .children.map((node: Node) => node.getComponent(FruitItem)!)
    .filter((fruit) => fruit !== level().currentFruit);
const getFruitTypes = (): number[] => getFruits().map(({ mid }) => mid);

async function open(id = 400): Promise<FruitLevel> {
  await openLevel(stage, MATERIAL, id);
  await stage.seconds(0.5);
  return level();
}

const leaveFruitLevel = () => leaveLevel(stage);

/** Drops fruits at these positions, and waits until they have come to rest. */
async function dropFruits(...placed: PlacedFruit[]): Promise<void> {
  for (const [kind, x, y] of placed) level().startFruitPhysics(level().createFruitOnPos(x, y, kind));
  await stage.seconds(2);
}

describe('in the box of the fruit game', () => {
  beforeEach(async () => void (await open()));
  afterEach(leaveFruitLevel);

  it.each([
    [[1, 1], [2], 1],
    [[1, 2], [1, 2], 0],
    [[11, 11], [12], 111],
    [[12, 12], [], 0],
  ])('fruits %j become %j for %i points', async ([a, b], left, score) => {
    await dropFruits([a, -230, 0], [b, -200, 300]);
    expect([getFruitTypes().sort(), level().score]).toEqual([left, score]);
  });

  it('the next fruit depends on the merged fruits, not on the dropped ones', async () => {
    await dropFruits([4, 0, 0]);
    expect(level().getNextFruitId()).toBe(1);
    level()._maxMergeId = 3;
    expect(level().getNextFruitId()).toBe(2);
    level()._maxMergeId = 4;
    const given = [0, 0, 0, 0];
    for (let i = 0; i < 800; i++) given[level().getNextFruitId() - 1]++;
    for (const times of given) expect(times / 200).toBeCloseTo(1, 0.5);
  });

  it('the player can aim between the walls, and drop one fruit per second', async () => {
    stage.touchStart(10, 300);
    const { node } = level().currentFruit!;
    expect(node.x).toBe(node.width / 2 - 375);
    stage.touchMove(375, 300);
    await stage.frame();
    expect(node.x).toBeCloseTo(0);
    stage.touchEnd();
    expect(level().currentFruit).toBeNull();
    await stage.tap({ x: 100, y: 300 });
    stage.touchStart(200, 300);
    await stage.seconds(1.1);
    expect(getFruitTypes()).toEqual([1]);
    expect(level().currentFruit?.node.x).toBeCloseTo(200 - 375);
  });

  it('a new fruit appears if the waiting one has merged with another', async () => {
    const waiting = level().currentFruit!;
    level().createFruitOnPos(10, 470, 1);
    await stage.seconds(0.5);
    expect(waiting.isValid).toBe(false);
    expect(level().currentFruit).toMatchObject({ isValid: true, mid: 1 });
  });
});

it('a falling fruit may cross the line, but a fruit that rests there loses the level, which can be replayed', async () => {
  storage.removeItem(BEST_SCORE_KEY);
  const first = await open();
  await dropFruits([3, 0, -100], [3, 0, 350]);
  expect([first._state, first.score]).toEqual([FruitLevelState.waitTouch, 3]);
  const line = first.requireNode('deadLine').y;
  getFruits()[0].node.setPosition(0, line);
  await stage.seconds(3.5);
  expect([first._state, result()?.param.isWin]).toEqual([FruitLevelState.lose, false]);
  expect(storage.getItem(BEST_SCORE_KEY)).toBe('3');
  expect(first.requireNode('maxScoreText').getComponent(Label)!.string).toBe('历史高分:3');
  result()!.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  await waitForLevelStart(stage);
  await stage.seconds(0.5);
  expect(level()).not.toBe(first);
  expect(level().score).toBe(0);
  level().lose();
  expect(storage.getItem(BEST_SCORE_KEY)).toBe('3');
  await leaveFruitLevel();
  expect(Game.mgr).toBeNull();
});

it('the high score is saved when the player leaves the game, and the game is won if the score has reached the goal', async () => {
  storage.removeItem(BEST_SCORE_KEY);
  await open();
  await dropFruits([3, 0, -100], [3, 0, 350]);
  await leaveFruitLevel();
  expect(storage.getItem(BEST_SCORE_KEY)).toBe('3');
  await open();
  level().updateScore(level()._maxScore);
  level().lose();
  await stage.seconds(4);
  expect(result()!.param.isWin).toBe(true);
  await leaveFruitLevel();
});

it("the game returns to the lobby if the pictures of a level can't be loaded", async () => {
  await open();
  system.emit(LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL);
  await stage.seconds(1);
  expect(Game.mgr).toBeNull();
});
