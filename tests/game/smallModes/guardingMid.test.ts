/*
 * Plays levels of mode 38 and steps in where waiting would be slow or uncertain: it silences
 * shooters, hits a barrel directly, and moves or removes enemies by hand. Gates, barrels and
 * walking enemies are all kept in the world's monster map, so the tests tell them apart by class
 * and wait until the first one of a kind appears. The stage is shared, and each test leaves its
 * level at the end.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { UIManager } from '#game/manager/UIManager';
import type { Monster } from '#game/module/fight/entity/Monster';
import type { GuardingWorld } from '#game/module/ModeGuardingMid/game/GuardingWorld';
import type { MGuardingRole } from '#game/module/ModeGuardingMid/game/MGuardingRole';
import { ModeGuardingFlap } from '#game/module/ModeGuardingMid/game/ModeGuardingFlap';
import { ModeGuardingMonseter } from '#game/module/ModeGuardingMid/game/ModeGuardingMonseter';
import { ModeGuardingPail } from '#game/module/ModeGuardingMid/game/ModeGuardingPail';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { leaveLevel, levelStage, openLevel, waitForLevelStart } from './levelStage';

const GUARDING_MODE = 38;
const PARTNER_BUFF = 4;
const result = () => UIManager.getView<LevelResult>('ui/ModeGuardingMid/M38_Pop_GameEnd');

const stage = await levelStage(GUARDING_MODE);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));
const open = (id: number) => openLevel<GuardingWorld>(stage, GUARDING_MODE, id);

/**
 * `instanceof` also accepts subclasses, and the type guard gives the result the class that was
 * asked for.
 */
const findMonsters = <T extends Monster>(world: GuardingWorld, type: new () => T): T[] =>
  [...world.monsterMap.map.values()].filter((monster): monster is T => monster instanceof type);

/** Waits for the first monster of this type, and returns it. */
async function first<T extends Monster>(world: GuardingWorld, type: new () => T): Promise<T> {
  for (let second = 0; second < 30; second++) {
    const [found] = findMonsters(world, type);
    if (found) return found;
    await stage.seconds(1);
  }
  throw new Error('The monster never appears');
}

it('a gate multiplies a bullet, but not the bullets that it has created itself', async () => {
  const world = await open(8000);
  const gate = await first(world, ModeGuardingFlap);
  await stage.seconds(6);
  // The pet and the hero both stop firing, and the bullets still in flight get three seconds to
  // vanish. Only from an empty list can the single shot below be counted.
  world.rolePet!.skillMgr!.clearAll();
  world.mainRole!.firstSkill!.isAuto = false;
  await stage.seconds(3);
  expect(world.bulletList.size).toBe(0);
  world.dragHero(gate.node.x - world.mainRole!.node.x);
  world.mainRole!.firstSkill!.use();
  const seen = [];
  for (let i = 0; i < 12; i++) {
    await stage.seconds(0.1);
    seen.push([...world.bulletList].filter(({ isActive }) => isActive).length);
  }
  // The highest of twelve samples counts, as bullets come and go. If copies were multiplied again,
  // a gate of 3 would show up to 9 bullets instead of 3.
  expect(Math.max(...seen)).toBe(gate.shotMultiplier);
});

it('a barrel breaks after a fixed number of hits, however strong they are, and gives the hero its buff', async () => {
  const world = await open(8100);
  const barrel = await first(world, ModeGuardingPail);
  world.mainRole!.skillMgr!.skills[0].isAuto = false;
  // This is a copy of the starting value; `barrel.curHp` itself goes down with the hits.
  const { curHp } = barrel;
  const hit = () => {
    const hurt = world.mainRole!.getHurt(1000);
    // The hits follow each other with no frame between them, so `hurCd` is set to zero for each.
    hurt.hurCd = 0;
    barrel.behit(hurt);
  };
  hit();
  expect(barrel.curHp).toBe(curHp - 1);
  // One hit has already been given, so the loop starts at 1: a barrel with 5 points gets 4 more.
  for (let i = 1; i < curHp; i++) hit();
  await stage.seconds(0.5);
  expect(world.mainRole!.buffMgr!.get(barrel.getBuffId)).toBeTruthy();
});

it('a partner from a barrel appears beside the hero and also fires', async () => {
  const { mainRole } = await open(8100);
  // Counted before the buff is added, so that the partner shows up as exactly one more child.
  const figures = mainRole!.node.children.length;
  mainRole!.addBuff(PARTNER_BUFF);
  await stage.seconds(0.5);
  expect(mainRole!.skillMgr!.skills).toHaveLength(2);
  expect(mainRole!.node.children).toHaveLength(figures + 1);
});

it('a level is lost when a living enemy gets through, can be replayed, and is won when all enemies are gone', async () => {
  const world = await open(8000);
  const walker = await first(world, ModeGuardingMonseter);
  // This enemy is dead before it is moved to the line, so the level must go on. The next one is
  // moved there alive and ends it.
  walker.toDead();
  walker.setPosition({ x: 0, y: 100 });
  await stage.frames(3);
  expect(world.isOver).toBe(false);
  await stage.seconds(1);
  const next = await first(world, ModeGuardingMonseter);
  next.setPosition({ x: 300, y: 100 });
  await stage.seconds(1.5);
  expect((world.mainRole as MGuardingRole).isDead).toBe(true);
  expect(result()!.param.isWin).toBe(false);
  result()!.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const again = await waitForLevelStart<GuardingWorld>(stage);
  expect(again).not.toBe(world);
  for (let second = 0; second < 90 && !again.isOver; second++) {
    // Walking enemies are taken out once a second instead of being shot, so the win depends only
    // on none being left.
    for (const one of findMonsters(again, ModeGuardingMonseter)) one.removeEntityToUpdate();
    await stage.seconds(1);
  }
  await stage.seconds(1);
  expect(result()!.param.isWin).toBe(true);
  // Gates aren't removed when the level ends.
  expect(findMonsters(again, ModeGuardingFlap)).toHaveLength(3);
});
