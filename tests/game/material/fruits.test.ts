import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Label, type Node, storage, system } from '#engine';
import { UIManager } from '#game/manager/UIManager';
import { SETTINGS_VIEW_PATH } from '#game/module/fight/FightScene';
import { Game } from '#game/module/fight/Game';
import { LEVEL_EVENT } from '#game/module/ModeMaterial/common/LevelConstant';
import { Fruit } from '#game/module/ModeMaterial/fruit/Fruit';
import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import { FruitLevelState } from '#game/module/ModeMaterial/fruit/FruitLevelState';
import {
  createGameForMiniGame,
  getResultView,
  leaveLevel,
  openLevel,
  waitForLevelStart,
} from '../miniGames/miniGameFixtures';

const PUZZLE_MODE_ID = 50;
const BEST_SCORE_KEY = 'f29487_maxScore';
/** The type of a fruit and its position relative to the centre of the fruit layer. */
type PlacedFruit = [kind: number, x: number, y: number];

const game = await createGameForMiniGame(PUZZLE_MODE_ID);
afterAll(() => game.end());

const getLevel = (): FruitLevel => Game.mgr!._mapNode.getComponentsInChildren(FruitLevel)[0];
const getDroppedFruits = (): Fruit[] =>
  getLevel()
    .requireNode('fruitParentNode')
    .children.map((node: Node) => node.getComponent(Fruit)!)
    .filter((fruit) => fruit !== getLevel().currentFruit);
const getDroppedFruitTypes = (): number[] => getDroppedFruits().map(({ mid }) => mid);

async function openFruitLevel(id = 400): Promise<FruitLevel> {
  await openLevel(game, PUZZLE_MODE_ID, id);
  await game.runSeconds(0.5);
  return getLevel();
}

const leaveFruitLevel = () => leaveLevel(game);

/** Drops fruits at these positions, and waits until they have come to rest. */
async function dropFruits(...placed: PlacedFruit[]): Promise<void> {
  for (const [kind, x, y] of placed) getLevel().startFruitPhysics(getLevel().createFruitOnPos(x, y, kind));
  await game.runSeconds(2);
}

describe('in the box of the fruit game', () => {
  beforeEach(async () => void (await openFruitLevel()));
  afterEach(leaveFruitLevel);

  it.each([
    [[1, 1], [2], 1],
    [[1, 2], [1, 2], 0],
    [[11, 11], [12], 111],
    [[12, 12], [], 0],
  ])('fruits %j become %j for %i points', async ([a, b], left, score) => {
    await dropFruits([a, -230, 0], [b, -200, 300]);
    expect([getDroppedFruitTypes().sort(), getLevel().score]).toEqual([left, score]);
  });

  it('the next fruit depends on the merged fruits, not on the dropped ones', async () => {
    await dropFruits([4, 0, 0]);
    expect(getLevel().getNextFruitId()).toBe(1);
    getLevel()._maxMergeId = 3;
    expect(getLevel().getNextFruitId()).toBe(2);
    getLevel()._maxMergeId = 4;
    const fruitCounts = [0, 0, 0, 0];
    for (let i = 0; i < 800; i++) fruitCounts[getLevel().getNextFruitId() - 1]++;
    for (const count of fruitCounts) expect(count / 200).toBeCloseTo(1, 0.5);
  });

  it('the player can aim between the walls, and drop one fruit per second', async () => {
    game.startTouch(10, 300);
    const { node } = getLevel().currentFruit!;
    expect(node.x).toBe(node.width / 2 - 375);
    game.moveTouch(740, 300);
    await game.runFrame();
    expect(node.x).toBe(375 - node.width / 2);
    game.moveTouch(375, 300);
    await game.runFrame();
    expect(node.x).toBeCloseTo(0);
    game.endTouch();
    expect(getLevel().currentFruit).toBeNull();
    await game.tap({ x: 100, y: 300 });
    game.startTouch(200, 300);
    await game.runSeconds(1.1);
    expect(getDroppedFruitTypes()).toEqual([1]);
    expect(getLevel().currentFruit?.node.x).toBeCloseTo(200 - 375);
  });

  it("a double tap that closes the settings doesn't drop a fruit, even if the finger slips", async () => {
    UIManager.Open(SETTINGS_VIEW_PATH);
    await game.runSeconds(1);
    await game.tap({ x: 375, y: 20 });
    await game.runSeconds(0.3);
    expect(UIManager.getView(SETTINGS_VIEW_PATH)).toBeNull();
    game.startTouch(375, 20);
    game.endTouch(380, 20);
    expect(getLevel().currentFruit).not.toBeNull();
  });

  it('a new fruit appears if the waiting one has merged with another', async () => {
    const waitingFruit = getLevel().currentFruit!;
    getLevel().createFruitOnPos(10, 470, 1);
    await game.runSeconds(0.5);
    expect(waitingFruit.isValid).toBe(false);
    expect(getLevel().currentFruit).toMatchObject({ isValid: true, mid: 1 });
  });
});

it('a falling fruit may cross the line, but a fruit that rests there loses the level, which can be replayed', async () => {
  storage.removeItem(BEST_SCORE_KEY);
  const first = await openFruitLevel();
  await dropFruits([3, 0, -100], [3, 0, 350]);
  expect([first._state, first.score]).toEqual([FruitLevelState.waitTouch, 3]);
  const line = first.requireNode('deadLine').y;
  getDroppedFruits()[0].node.setPosition(0, line);
  UIManager.Open(SETTINGS_VIEW_PATH);
  await game.runSeconds(3.5);
  expect([first._state, getResultView()?.param.isWin]).toEqual([FruitLevelState.lose, false]);
  expect(UIManager.isOpenOrLoading(SETTINGS_VIEW_PATH), 'the result replaces the settings').toBe(false);
  expect(storage.getItem(BEST_SCORE_KEY)).toBe('3');
  expect(first.requireNode('maxScoreText').getComponent(Label)!.string).toBe('历史高分:3');
  getResultView()!.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  await waitForLevelStart(game);
  await game.runSeconds(0.5);
  expect(getLevel()).not.toBe(first);
  expect(getLevel().score).toBe(0);
  getLevel().lose();
  expect(storage.getItem(BEST_SCORE_KEY)).toBe('3');
  await leaveFruitLevel();
  expect(Game.mgr).toBeNull();
});

it('the high score is saved when the player leaves the game, and the game is won if the score has reached the goal', async () => {
  storage.removeItem(BEST_SCORE_KEY);
  await openFruitLevel();
  await dropFruits([3, 0, -100], [3, 0, 350]);
  await leaveFruitLevel();
  expect(storage.getItem(BEST_SCORE_KEY)).toBe('3');
  await openFruitLevel();
  getLevel().updateScore(getLevel()._maxScore);
  getLevel().lose();
  await game.runSeconds(4);
  expect(getResultView()!.param.isWin).toBe(true);
  await leaveFruitLevel();
});

it('the game returns to the lobby if a level reports that a picture is missing', async () => {
  await openFruitLevel();
  system.emit(LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL);
  await game.runSeconds(1);
  expect(Game.mgr).toBeNull();
});
