/*
 * Plays levels of mode 31's machine, in which a hand drops pieces through gates, springs, pipes,
 * locks and mouths towards the hero. Most tests first bring the level to rest, with an empty hand
 * and the moving gate switched off, and then place or drop exactly the pieces that they want to
 * follow. What is left is counted among the children of one effect layer. Pieces are created
 * asynchronously, so the stage has to run before they can be awaited or counted.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import type { Component, Label, Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import type { PickUpWorld } from '#game/module/ModePickUpBullets/game/PickUpWorld';
import { M31_LockWall } from '#game/module/ModePickUpBullets/level/M31_LockWall';
import { M31_MoveWall } from '#game/module/ModePickUpBullets/level/M31_MoveWall';
import { M31_SpringWall } from '#game/module/ModePickUpBullets/level/M31_SpringWall';
import { MPUBEatWall } from '#game/module/ModePickUpBullets/level/MPUBEatWall';
import { miniLevels } from '../../../assets/tables/facts/miniLevels';
import { careful } from '../../../tools/play/modes/pickUpBullets';
import { hiddenByGoal, leaveLevel, levelStage, openLevel } from './levelStage';

const stage = await levelStage(Game.Mode.PICKUPBULLETS);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));

const open = (id: number) => openLevel<PickUpWorld>(stage, Game.Mode.PICKUPBULLETS, id);

/** A level whose hand drops nothing, without the gate that sweeps below it. */
async function openAtRest(id: number): Promise<PickUpWorld> {
  const world = await open(id);
  // Without this the hand's own pieces would mix with those that a test places, and the exact
  // counts below would fail.
  world.bulletNum = 0;
  partOf(world, M31_MoveWall).node.active = false;
  return world;
}

const piecesIn = ({ _botEffectNode }: PickUpWorld): Node[] => _botEffectNode.children;
const partOf = <T extends Component>({ gameNode }: PickUpWorld, type: new () => T): T =>
  gameNode.getComponentInChildren(type)!;

/** The hand drops so many onto the node. */
async function dropOn(world: PickUpWorld, node: Node, count: number): Promise<void> {
  // `drag` takes a distance, so the hand's present position is subtracted. The hand is filled only
  // afterwards, so that nothing drops on the way.
  world.drag(node.x - world.joytPos.x);
  world.bulletNum = count;
  // Time for the hand to let go of all pieces, plus one second for the last one to fall.
  await stage.seconds(count * world.dropSeconds + 1);
}

/** What is called into the field comes with the frames. */
async function comes<T>(piece: Promise<T>): Promise<T> {
  await stage.seconds(0.05);
  return piece;
}

it.each(miniLevels.pickUp)('the words that say what wins level %i hide no gate', async (id) => {
  await open(id);
  await stage.seconds(1);
  expect(hiddenByGoal()).toEqual([]);
});

it('gates multiply what the hand drops, and the hero fires each piece that reaches him', async () => {
  const world = await open(1000);
  const follow = async (seconds: number) => {
    for (let tick = 0; tick < 10 * seconds; tick++) {
      // The hand is corrected ten times a second, so `follow(4)` makes 40 small drags.
      world.drag(careful.steer(world, 0)! - world.joytPos.x);
      await stage.seconds(0.1);
    }
  };
  await follow(4);
  expect(piecesIn(world).length).toBeGreaterThan(6);
  expect(world.bulletNum).toBeLessThan(world.miniGameCfg.bullet!);
  await follow(10);
  expect(world.killMonsterNum).toBeGreaterThan(5);
});

it('no piece stays behind on the walls of the chutes', async () => {
  const world = await openAtRest(1000);
  for (const wall of world._topEffectNode.getChildByName('bulletsTopNodes0')!.children) {
    if (wall.name !== 'wall') continue;
    // The promises are left alone, because the pieces only come once the stage runs below. Each
    // one starts a single unit beside the x of its wall.
    void world.createGoodsBullets({ x: wall.x + 1, y: 400 });
  }
  await stage.seconds(8);
  expect(piecesIn(world)).toHaveLength(0);
});

it('a spring throws a piece over the walls to the gate under the roof, but only once', async () => {
  const world = await openAtRest(1001);
  const { node, angle, power } = partOf(world, M31_SpringWall);
  const piece = await comes(world.createGoodsBullets({ x: node.x, y: node.y + 60 }));
  // The body's velocity object is kept and read again after later frames, so it has to be updated
  // in place and not replaced.
  const { linearVelocity } = piece.rigidBody;
  // The piece falls at first; a velocity above zero means that the spring has just thrown it.
  while (linearVelocity.y <= 0) await stage.frame();
  const way = (angle * Math.PI) / 180;
  // The throw goes to the left, hence the minus. With an angle of 60 and a power of 1000, x would
  // be -500 and y about 866; y may lie up to a tenth lower, because gravity is already pulling.
  expect(linearVelocity.x).toBeCloseTo(-power * Math.cos(way), 0);
  expect(linearVelocity.y).toBeGreaterThan(0.9 * power * Math.sin(way));
  await stage.seconds(1.6);
  expect(piecesIn(world)).toHaveLength(2);
  // The same piece is put back above the spring. A second throw would make it far faster than a
  // quarter of the power.
  piece.node.setPosition(node.x, node.y + 60);
  await stage.seconds(0.3);
  expect(linearVelocity.y).toBeLessThan(power / 4);
});

it('pipes bring a piece into the cup, which counts it, and it falls in again from above', async () => {
  const world = await openAtRest(1002);
  const bubble = await comes(world.createGoodsBullets2({ x: 0, y: 100 }));
  // Waits at most six seconds and stops as soon as the cup has counted the piece.
  for (let i = 0; i < 60 && world.packBulletNum === 0; i++) await stage.seconds(0.1);
  await stage.seconds(0.2);
  expect(world.packBulletNum).toBe(1);
  expect(world.mapSettingComp!.cupLabel!.string).toBe('1');
  expect(bubble.isActive).toBe(false);
  const [ball, ...others] = piecesIn(world);
  expect(others).toHaveLength(0);
  expect(ball.name).toBe('MPUBGoodsBullet');
  // The bubble itself is used up, and a different piece takes its place high above the field.
  expect(ball.y).toBeGreaterThan(600);
  await stage.seconds(6);
  expect(piecesIn(world)).toHaveLength(0);
});

it('no bubble flies past a gate, nor past the end of the pipes, on a phone that shows few frames', async () => {
  const world = await openAtRest(1002);
  const columns = [-197, -100, 100, 197];
  for (const start of [-70, -95]) {
    world.packBulletNum = 0;
    for (const x of columns) void world.createGoodsBullets2({ x, y: start });
    // 75 frames of 1/15 second make five seconds, with long steps in which a fast bubble could
    // jump over a thin gate.
    await stage.frames(75, 1 / 15);
    // Each bubble has to be doubled on its way: 4 columns give 8 in the cup. One that missed its
    // gate or the end of the pipes would lower the sum.
    expect(world.packBulletNum).toBe(2 * columns.length);
  }
});

it('the hero fires as fast on a slow phone', async () => {
  const world = await openAtRest(1000);
  await stage.seconds(5);
  // Nobody falls meanwhile.
  for (const { hurtMgr } of world.monsterMap.map.values()) hurtMgr!.checkHurt = () => undefined;
  const role = world.mainRole!;
  const shotsAt = async (frames: number): Promise<number> => {
    role.bulletNum = 100;
    // Three seconds at either rate: 180 frames of 1/60 or 60 frames of 1/20. The ammunition is
    // refilled to 100 first, so what is missing afterwards is the number of shots.
    await stage.frames(3 * frames, 1 / frames);
    return 100 - role.bulletNum;
  };
  const shots = await shotsAt(60);
  expect(shots).toBeGreaterThan(10);
  // One shot of difference is allowed, since it may fall just inside or outside the three seconds.
  expect(Math.abs((await shotsAt(20)) - shots)).toBeLessThanOrEqual(1);
});

it('a lock holds its pieces until there are enough, and then stays open', async () => {
  const world = await openAtRest(1003);
  const lock = partOf(world, M31_LockWall);
  const missing = (): string => (lock.lockLabel as Label).string;
  await dropOn(world, lock.node, lock.unlockCount - 1);
  expect(missing()).toBe('1');
  // All pieces are still there, one short of the number that opens the lock.
  expect(piecesIn(world)).toHaveLength(lock.unlockCount - 1);
  await dropOn(world, lock.node, 1);
  expect(missing()).toBe('0');
  await stage.seconds(0.5);
  // More pieces than were dropped: they have left the lock and been multiplied further down.
  expect(piecesIn(world).length).toBeGreaterThan(lock.unlockCount);
  expect(missing()).toBe('0');
});

it('a mouth swallows its fill and lets the others pass; the weapon that it held then comes to the hero', async () => {
  const world = await openAtRest(1004);
  const mouth = partOf(world, MPUBEatWall);
  const { mainRole } = world;
  const pistol = mainRole!.skillId;
  await dropOn(world, mouth.node, mouth.num - 1);
  // `num` counts down what the mouth still takes. It has swallowed all but one, so no piece is
  // left, and the hero's skill hasn't changed.
  expect([mouth.num, piecesIn(world).length, mainRole!.skillId]).toEqual([1, 0, pistol]);
  await dropOn(world, mouth.node, 1);
  await stage.seconds(3);
  expect(mainRole!.skillId).toBe(world.miniGameCfg.skillAnim![0]);
  expect(mainRole!.skillId).not.toBe(pistol);
  // The mouth is full by now, so this single piece gets through and is multiplied behind it.
  await dropOn(world, mouth.node, 1);
  expect(piecesIn(world).length).toBeGreaterThan(1);
});

it('the machine stands still with the fight', async () => {
  const world = await open(1000);
  await stage.seconds(1.2);
  Notifier.send(ListenID.Fight_SetPause, true);
  const places = piecesIn(world).map(({ y }) => y);
  await stage.seconds(1);
  // Without pieces, the comparison below would hold for two empty lists and prove nothing.
  expect(places.length).toBeGreaterThan(0);
  expect(piecesIn(world).map(({ y }) => y)).toEqual(places);
});

it('who leaves the hand alone loses, once', async () => {
  await open(1000);
  const ends: (boolean | undefined)[] = [];
  const note = (won?: boolean) => void ends.push(won);
  Notifier.changeListener(true, ListenID.Fight_End, note, ends);
  for (let i = 0; i < 60 && ends.length === 0; i++) await stage.seconds(1);
  // One more second, so that a second announcement of the end would also be noted.
  await stage.seconds(1);
  Notifier.changeListener(false, ListenID.Fight_End, note, ends);
  expect(ends).toEqual([false]);
});

it('each round is reported once', async () => {
  const { bronMonsterMgr } = await open(1000);
  const reports: unknown[] = [];
  const note = (_name: string, fields?: object) => {
    const { Scene, Batch } = fields as { Scene?: string; Batch?: number };
    if (Scene === 'BatchWin') reports.push(Batch);
  };
  Notifier.changeListener(true, ListenID.Event_SendEvent, note, reports);
  // Rounds with nobody in them are over at once, so they follow each other within the second that
  // is waited below.
  for (const entry of bronMonsterMgr!.MonsterLv) entry.sumCount = 0;
  bronMonsterMgr!.batchNum = 1;
  await stage.seconds(1);
  Notifier.changeListener(false, ListenID.Event_SendEvent, note, reports);
  expect(reports).toEqual([1, 2, 3]);
});
