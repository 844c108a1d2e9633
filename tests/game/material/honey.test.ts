import { afterAll, afterEach, beforeEach, expect, it } from 'vitest';
import { director, Label, type Node, type Point, touches } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { CutLevelBee } from '#game/module/ModeMaterial/honey/CutLevelBee';
import { calcArea } from '#game/module/ModeMaterial/honey/polygons';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { levelStage, openLevel, runningLevel } from '../smallModes/levelStage';

const MATERIAL = 50;
const RESULT = 'ui/ModeMaterial/M50_Pop_GameEnd';

const stage = await levelStage(MATERIAL);
let level: CutLevel;

async function begin(): Promise<void> {
  level = director.scene.getComponentInChildren(CutLevel)!;
  // The HUD has opened: touches come through.
  await stage.seconds(0.5);
}

beforeEach(async () => {
  await openLevel(stage, MATERIAL, 300);
  await begin();
});
afterEach(async () => {
  const end = UIManager.getView<LevelResult>(RESULT);
  if (end) end.onBtn(null, 'BackToMain');
  else Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(2);
});
afterAll(() => stage.end());

const part = (name: string): Node => level.dict.get(name)!;
const bees = (): Node[] => part('beeLayer').children;
const drops = (): readonly Node[] => part('honeyLayer').children;

/** Puts all bees there, and lets them stay. */
function hold(place: Point): void {
  for (const bee of bees()) {
    bee.getComponent(CutLevelBee)!.enabled = false;
    bee.position = place;
  }
}

async function swipe(from: Point, to: Point): Promise<void> {
  const { x, y } = director.center;
  touches.start(0, x + from.x, y + from.y);
  touches.move(0, x + to.x, y + to.y);
  await stage.frame();
  touches.end(0, x + to.x, y + to.y);
}

const across = (y: number) => swipe({ x: -340, y }, { x: 340, y });

async function result(): Promise<LevelResult> {
  for (let second = 0; !UIManager.getView(RESULT); second++) {
    if (second > 15) throw new Error('The level has no end');
    await stage.seconds(1);
  }
  return UIManager.getView<LevelResult>(RESULT)!;
}

it('shows how to cut only while no bee is in the way', async () => {
  const finger = part('sz').getChildByName('finger')!;
  const left = finger.x;
  hold({ x: 0, y: 40 });
  await stage.seconds(4);
  expect(finger.x).toBe(left);
  hold({ x: 0, y: 380 });
  await stage.seconds(0.3);
  expect(finger.x).toBeGreaterThan(left);
});

it('shows it again to who has touched the comb but cut nothing', async () => {
  await swipe({ x: -340, y: -500 }, { x: 340, y: -500 });
  expect(part('sz').active).toBe(false);
  await stage.seconds(2.1);
  expect(part('sz').active).toBe(true);
  hold({ x: 0, y: 300 });
  await across(100);
  await stage.seconds(2.1);
  expect(part('sz').active).toBe(false);
});

it('pours what is cut off by its area, and is won when half of the comb is in the jar', async () => {
  hold({ x: 0, y: 380 });
  expect(part('sz').active).toBe(true);
  const whole = calcArea(level.outline);
  await across(140);
  expect(part('sz').active).toBe(false);
  const share = 1 - calcArea(level.outline) / whole;
  expect(drops()).toHaveLength(Math.floor(share * 100));
  await across(230);
  await stage.seconds(2);
  const { touchSet } = level;
  expect(part('labelCnt').getComponent(Label)!.string).toBe(`${2 * touchSet.size}%`);
  await across(300);
  const { param, won, lost } = await result();
  expect(param.isWin).toBe(true);
  expect([won.active, lost.active]).toEqual([true, false]);
  expect(part('labelCnt').getComponent(Label)!.string).toBe('100%');
  expect([part('gai0').active, part('gai1').active]).toEqual([false, true]);
});

it('is lost with a bee that was cut off, and can be played again', async () => {
  hold({ x: 0, y: 380 });
  const [lost] = bees();
  lost.position = { x: 0, y: 60 };
  lost.getComponent(CutLevelBee)!.enabled = true;
  await across(230);
  await stage.frame();
  expect(lost.getComponent(CutLevelBee)!._isOut).toBe(true);
  const remaining = level.outline;
  await across(300);
  expect(level.outline).toBe(remaining);
  const view = await result();
  expect(view.param.isWin).toBe(false);
  view.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  await runningLevel(stage);
  await begin();
  expect(drops()).toHaveLength(0);
  hold({ x: 0, y: 380 });
  await across(140);
  expect(drops().length).toBeGreaterThan(10);
});

it('keeps the piece with the most bees, also when it is the smaller one', async () => {
  hold({ x: 0, y: 60 });
  const whole = calcArea(level.outline);
  await across(140);
  expect(calcArea(level.outline)).toBeLessThan(0.3 * whole);
});

it.each([
  ['begins on the comb', { x: 0, y: 215 }, { x: 340, y: 215 }],
  ['ends on it', { x: -340, y: 215 }, { x: 0, y: 215 }],
  ['misses it', { x: -340, y: -20 }, { x: 340, y: -20 }],
])('a swipe that %s cuts nothing', async (_name, from, to) => {
  const before = level.nodePattern;
  await swipe(from, to);
  expect(level.nodePattern).toBe(before);
  expect(drops()).toHaveLength(0);
  await across(140);
  expect(level.nodePattern).not.toBe(before);
});

it('always leaves a pattern, and makes more honey when all of it is poured', async () => {
  hold({ x: 0, y: 215 });
  for (let n = 0; n < 130; n++) {
    // Slivers: each gives a drop at least.
    await swipe({ x: -340, y: 20 + n * 0.6 }, { x: 340, y: 20 + n * 0.6 });
    expect(level.nodePattern?.isValid).toBe(true);
  }
  expect(drops().length).toBeGreaterThan(100);
});

it('keeps bees on the comb for as long as nobody cuts', async () => {
  await stage.seconds(30);
  expect(bees().every((bee) => !bee.getComponent(CutLevelBee)!._isOut)).toBe(true);
});
