import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { director, Label, type Node, type Point, platform, touchInput } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { DrawPhysicsLineContact } from '#game/module/ModeMaterial/common/drawGame/DrawPhysicsLineContact';
import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { CutLevelBee } from '#game/module/ModeMaterial/honey/CutLevelBee';
import { calcArea } from '#game/module/ModeMaterial/honey/polygons';
import type { PhysicsCollider } from '#physics';
import {
  createGameForMiniGame,
  getResultView,
  openLevel,
  waitForLevelStart,
  waitForResultView,
} from '../miniGames/miniGameFixtures';

const PUZZLE_MODE_ID = 50;

const game = await createGameForMiniGame(PUZZLE_MODE_ID);
let level: CutLevel;

async function waitForLevel(): Promise<void> {
  level = director.scene.getComponentInChildren(CutLevel)!;
  // Wait until the HUD is open and touches reach the level.
  await game.runSeconds(0.5);
}

beforeEach(async () => {
  await openLevel(game, PUZZLE_MODE_ID, 300);
  await waitForLevel();
});
afterEach(async () => {
  const end = getResultView();
  if (end) end.onBtn(null, 'BackToMain');
  else Notifier.send(ListenID.Fight_BackToMain);
  await game.runSeconds(2);
});
afterAll(() => game.end());

const getLevelNode = (name: string): Node => level.dict.get(name)!;
const getBees = (): Node[] => getLevelNode('beeLayer').children;
const getHoneyDrops = (): readonly Node[] => getLevelNode('honeyLayer').children;

/** Moves all bees to this position, and keeps them there. */
function freezeBeesAt(place: Point): void {
  for (const bee of getBees()) {
    bee.getComponent(CutLevelBee)!.enabled = false;
    bee.position = place;
  }
}

async function swipe(from: Point, to: Point): Promise<void> {
  const { x, y } = director.screenCenter;
  touchInput.start(0, x + from.x, y + from.y);
  touchInput.move(0, x + to.x, y + to.y);
  await game.runFrame();
  touchInput.end(0, x + to.x, y + to.y);
}

const swipeAtHeight = (y: number) => swipe({ x: -340, y }, { x: 340, y });

it('the animated finger only shows how to cut while no bee is in the way', async () => {
  const finger = getLevelNode('sz').getChildByName('finger')!;
  freezeBeesAt({ x: 0, y: 40 });
  // Wait until the finger has finished if it had already started.
  await game.runSeconds(4);
  const left = finger.x;
  await game.runSeconds(4);
  expect(finger.x).toBe(left);
  freezeBeesAt({ x: 0, y: 380 });
  await game.runSeconds(0.3);
  expect(finger.x).toBeGreaterThan(left);
});

it('the finger shows how to cut again if the player has touched the screen without cutting anything', async () => {
  await swipe({ x: -340, y: -500 }, { x: 340, y: -500 });
  expect(getLevelNode('sz').active).toBe(false);
  await game.runSeconds(2.1);
  expect(getLevelNode('sz').active).toBe(true);
  freezeBeesAt({ x: 0, y: 300 });
  await swipeAtHeight(100);
  await game.runSeconds(2.1);
  expect(getLevelNode('sz').active).toBe(false);
});

it('a cut pours honey for the removed area, and the level is won when half of the comb is in the jar', async () => {
  freezeBeesAt({ x: 0, y: 380 });
  expect(getLevelNode('sz').active).toBe(true);
  const areaBefore = calcArea(level.honeycombCorners);
  await swipeAtHeight(140);
  expect(getLevelNode('sz').active).toBe(false);
  const cutRatio = 1 - calcArea(level.honeycombCorners) / areaBefore;
  expect(getHoneyDrops()).toHaveLength(Math.floor(cutRatio * 100));
  await swipeAtHeight(230);
  await game.runSeconds(2);
  const { touchSet } = level;
  expect(getLevelNode('labelCnt').getComponent(Label)!.string).toBe(`${2 * touchSet.size}%`);
  await swipeAtHeight(300);
  const { param, won, lost } = await waitForResultView(game);
  expect(param.isWin).toBe(true);
  expect([won.active, lost.active]).toEqual([true, false]);
  expect(getLevelNode('labelCnt').getComponent(Label)!.string).toBe('100%');
  expect([getLevelNode('gai0').active, getLevelNode('gai1').active]).toEqual([false, true]);
});

it('the jar displays two percent for each honey drop', () => {
  const { onBeginContact } = getLevelNode('check').getComponent(DrawPhysicsLineContact)!;
  const label = getLevelNode('labelCnt').getComponent(Label)!;
  for (let drops = 1; drops < level.needHoney; drops++) {
    const drop = { node: { name: 'prefabHoney' } } as PhysicsCollider;
    onBeginContact!(null!, null!, drop);
    expect(label.string).toBe(`${2 * drops}%`);
  }
});

it('the level is lost when a bee is cut off, and can be replayed', async () => {
  freezeBeesAt({ x: 0, y: 380 });
  const [lost] = getBees();
  lost.position = { x: 0, y: 60 };
  lost.getComponent(CutLevelBee)!.enabled = true;
  await swipeAtHeight(230);
  await game.runFrame();
  expect(lost.getComponent(CutLevelBee)!._isOut).toBe(true);
  const remaining = level.honeycombCorners;
  await swipeAtHeight(300);
  expect(level.honeycombCorners).toBe(remaining);
  const view = await waitForResultView(game);
  expect(view.param.isWin).toBe(false);
  view.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  await waitForLevelStart(game);
  await waitForLevel();
  expect(getHoneyDrops()).toHaveLength(0);
  freezeBeesAt({ x: 0, y: 380 });
  await swipeAtHeight(140);
  expect(getHoneyDrops().length).toBeGreaterThan(10);
});

it('a cut keeps the part with the most bees, even if it is the smaller one', async () => {
  freezeBeesAt({ x: 0, y: 60 });
  const areaBefore = calcArea(level.honeycombCorners);
  await swipeAtHeight(140);
  expect(calcArea(level.honeycombCorners)).toBeLessThan(0.3 * areaBefore);
});

it.each([
  ['starts on the comb', { x: 0, y: 215 }, { x: 340, y: 215 }],
  ['ends on the comb', { x: -340, y: 215 }, { x: 0, y: 215 }],
  ['misses the comb', { x: -340, y: -20 }, { x: 340, y: -20 }],
])('a swipe that %s cuts nothing', async (_name, from, to) => {
  const before = level.nodePattern;
  await swipe(from, to);
  expect(level.nodePattern).toBe(before);
  expect(getHoneyDrops()).toHaveLength(0);
  await swipeAtHeight(140);
  expect(level.nodePattern).not.toBe(before);
});

it('part of the comb always remains, and cuts still pour honey when there are no drops left to reuse', async () => {
  freezeBeesAt({ x: 0, y: 215 });
  for (let n = 0; n < 130; n++) {
    // Cut a thin slice off the honeycomb. Each slice pours at least one drop.
    await swipe({ x: -340, y: 20 + n * 0.6 }, { x: 340, y: 20 + n * 0.6 });
    expect(level.nodePattern?.isValid).toBe(true);
  }
  expect(getHoneyDrops().length).toBeGreaterThan(100);
});

it("the bees stay on the comb as long as the player doesn't cut", async () => {
  await game.runSeconds(30);
  // A bee that only tries a single direction can't find its way back after it has stepped off the comb.
  vi.spyOn(platform, 'random').mockReturnValue(0);
  await game.runSeconds(5);
  expect(getBees().every((bee) => !bee.getComponent(CutLevelBee)!._isOut)).toBe(true);
});
