import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Label, type Node, storage, system } from '#engine';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { LEVEL_EVENT } from '#game/module/ModeMaterial/common/LevelConstant';
import { FruitItem } from '#game/module/ModeMaterial/fruit/FruitItem';
import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import { FruitLevelState } from '#game/module/ModeMaterial/fruit/FruitLevelState';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { leaveLevel, levelStage, openLevel, runningLevel } from '../smallModes/levelStage';

const MATERIAL = 50;
const RESULT = 'ui/ModeMaterial/M50_Pop_GameEnd';
const BEST = 'f29487_maxScore';
/** The kind and where it lies, from the middle of the fruits' layer. */
type Placed = [kind: number, x: number, y: number];

const stage = await levelStage(MATERIAL);
afterAll(() => stage.end());

const level = (): FruitLevel => Game.mgr!._mapNode.getComponentsInChildren(FruitLevel)[0];
const result = () => UIManager.getView<LevelResult>(RESULT);
const fruits = (): FruitItem[] =>
  level()
    .part('fruitParentNode')
    .children.map((node: Node) => node.getComponent(FruitItem)!)
    .filter((fruit) => fruit !== level().currentFruit);
const kinds = (): number[] => fruits().map(({ mid }) => mid);

async function open(id = 400): Promise<FruitLevel> {
  await openLevel(stage, MATERIAL, id);
  await stage.seconds(0.5);
  return level();
}

const leave = () => leaveLevel(stage);

/** Lets fruits fall at these places, and waits until they lie. */
async function pour(...placed: Placed[]): Promise<void> {
  for (const [kind, x, y] of placed) level().startFruitPhysics(level().createFruitOnPos(x, y, kind));
  await stage.seconds(2);
}

describe('in a box', () => {
  beforeEach(async () => void (await open()));
  afterEach(leave);

  it.each([
    [[1, 1], [2], 1],
    [[1, 2], [1, 2], 0],
    [[11, 11], [12], 111],
    [[12, 12], [], 0],
  ])('fruits %j become %j for %i points', async ([a, b], left, score) => {
    await pour([a, -230, 0], [b, -200, 300]);
    expect([kinds().sort(), level().score]).toEqual([left, score]);
  });

  it('what comes next follows what was made, not what was placed', async () => {
    await pour([4, 0, 0]);
    expect(level().getNextFruitId()).toBe(1);
    level()._maxMergeId = 3;
    expect(level().getNextFruitId()).toBe(2);
    level()._maxMergeId = 4;
    const given = [0, 0, 0, 0];
    for (let i = 0; i < 800; i++) given[level().getNextFruitId() - 1]++;
    for (const times of given) expect(times / 200).toBeCloseTo(1, 0.5);
  });

  it('a finger aims within the walls, and drops one fruit a second', async () => {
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
    expect(kinds()).toEqual([1]);
    expect(level().currentFruit?.node.x).toBeCloseTo(200 - 375);
  });

  it('another waits when one that came up took the waiting one along', async () => {
    const waiting = level().currentFruit!;
    level().createFruitOnPos(10, 470, 1);
    await stage.seconds(0.5);
    expect(waiting.isValid).toBe(false);
    expect(level().currentFruit).toMatchObject({ isValid: true, mid: 1 });
  });
});

it('a fruit passes the dead line once; one that has landed loses there, and the level can be played again', async () => {
  storage.removeItem(BEST);
  const first = await open();
  await pour([3, 0, -100], [3, 0, 350]);
  expect([first._state, first.score]).toEqual([FruitLevelState.waitTouch, 3]);
  const line = first.part('deadLine').y;
  fruits()[0].node.setPosition(0, line);
  await stage.seconds(3.5);
  expect([first._state, result()?.param.isWin]).toEqual([FruitLevelState.lose, false]);
  expect(storage.getItem(BEST)).toBe('3');
  expect(first.part('maxScoreText').getComponent(Label)!.string).toBe('历史高分:3');
  result()!.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  await runningLevel(stage);
  await stage.seconds(0.5);
  expect(level()).not.toBe(first);
  expect(level().score).toBe(0);
  level().lose();
  expect(storage.getItem(BEST)).toBe('3');
  await leave();
  expect(Game.mgr).toBeNull();
});

it('the record outlives a game that is left, and a game that reached its goal is won', async () => {
  storage.removeItem(BEST);
  await open();
  await pour([3, 0, -100], [3, 0, 350]);
  await leave();
  expect(storage.getItem(BEST)).toBe('3');
  await open();
  level().updateScore(level()._maxScore);
  level().lose();
  await stage.seconds(4);
  expect(result()!.param.isWin).toBe(true);
  await leave();
});

it('a level whose art fails leads back to the lobby', async () => {
  await open();
  system.emit(LEVEL_EVENT.GAME_ASSET_DOWNDOWN_FAIL);
  await stage.seconds(1);
  expect(Game.mgr).toBeNull();
});
