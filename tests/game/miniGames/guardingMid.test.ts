/*
 * Checks the mode in which a hero shoots at approaching enemies, gates and barrels. Monsters
 * appear over time, so most tests first wait for one of a certain type, then place, hit or remove
 * it directly and let the game run on. Skills that fire on their own are switched off where they
 * would disturb a count.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import type { GuardingWorld } from '#game/module/ModeGuardingMid/game/GuardingWorld';
import type { MGuardingRole } from '#game/module/ModeGuardingMid/game/MGuardingRole';
import { ModeGuardingFlap } from '#game/module/ModeGuardingMid/game/ModeGuardingFlap';
import { ModeGuardingMonseter } from '#game/module/ModeGuardingMid/game/ModeGuardingMonseter';
import { ModeGuardingPail } from '#game/module/ModeGuardingMid/game/ModeGuardingPail';
import {
  createGameForMiniGame,
  getResultView,
  leaveLevel,
  openLevel,
  waitForLevelStart,
} from './miniGameFixtures';

const GUARDING_MODE_ID = 38;
const PARTNER_BUFF_ID = 4;

const game = await createGameForMiniGame(GUARDING_MODE_ID);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));
const openGuardingLevel = (id: number) => openLevel<GuardingWorld>(game, GUARDING_MODE_ID, id);

const findMonsters = <T extends Monster>(world: GuardingWorld, type: new () => T): T[] =>
  [...world.monsterMap.map.values()].filter((monster): monster is T => monster instanceof type);

/** Waits for the first monster of this type, and returns it. */
async function waitForMonster<T extends Monster>(world: GuardingWorld, type: new () => T): Promise<T> {
  // Looks once before any time passes, so a monster that is already there is returned at once.
  // After that it looks again every second, up to 30 times in total.
  for (let second = 0; second < 30; second++) {
    const [found] = findMonsters(world, type);
    if (found) return found;
    await game.runSeconds(1);
  }
  throw new Error('The monster never appears');
}

it('the loading screen covers the field until a slow phone has loaded the map', async () => {
  const { loadPrefabWithRetries } = UIManager;
  // Delays each prefab by a second to imitate slow loading. The method was taken off UIManager, so
  // apply has to give it back its "this".
  UIManager.loadPrefabWithRetries = async (...args) => {
    await Time.wait(1);
    return loadPrefabWithRetries.apply(UIManager, args);
  };
  const statesWhenVisible: unknown[] = [];
  // Stores the state of the game at the moment of the event. The expected single entry also shows
  // that the event is sent just once.
  const onVisible = () => statesWhenVisible.push(Game.mgr?.gameState);
  Notifier.addListener(ListenID.Game_EndLoadMap, onVisible);
  await openGuardingLevel(8000);
  await game.runSeconds(0.1);
  Notifier.removeListener(ListenID.Game_EndLoadMap, onVisible);
  UIManager.loadPrefabWithRetries = loadPrefabWithRetries;
  expect(statesWhenVisible).toEqual([Game.State.START]);
});

it('a gate multiplies a bullet by the number on it, but not the bullets that it has created itself', async () => {
  const world = await openGuardingLevel(8000);
  const gate = await waitForMonster(world, ModeGuardingFlap);
  await game.runSeconds(6);
  // The partner's skills are removed and the hero stops firing by himself, so the bullets counted
  // later come from one deliberate shot. The wait below lets earlier bullets disappear.
  world.rolePet!.skillMgr!.clearAll();
  world.mainRole!.firstSkill!.isAuto = false;
  await game.runSeconds(3);
  expect(world.bulletList.size).toBe(0);
  // Moves the hero by his distance from the gate, so that he stands directly below it.
  world.handleDrag(gate.node.x - world.mainRole!.node.x);
  world.mainRole!.firstSkill!.use();
  const activeBulletCounts = [];
  for (let i = 0; i < 12; i++) {
    await game.runSeconds(0.1);
    activeBulletCounts.push([...world.bulletList].filter(({ isActive }) => isActive).length);
  }
  // The highest of twelve samples is used, because the bullets exist only for part of that time.
  // If the gate also multiplied its own bullets, the count would exceed its number.
  expect(`×${Math.max(...activeBulletCounts)}`).toBe(gate.lbNum.string);
});

it('a barrel breaks after a fixed number of hits, however strong they are, and gives the hero the buff on it', async () => {
  const world = await openGuardingLevel(8100);
  const barrel = await waitForMonster(world, ModeGuardingPail);
  world.mainRole!.skillMgr!.skills[0].isAuto = false;
  const { curHp } = barrel;
  const hit = () => {
    const hurt = world.mainRole!.getHurt(1000);
    // The hits follow one another without any time passing, so the hurt must not carry a cooldown.
    hurt.hurCd = 0;
    barrel.behit(hurt);
  };
  hit();
  expect(barrel.curHp).toBe(curHp - 1);
  // Starts at 1 because one hit has already been made: a barrel with 5 points gets 4 more here.
  // Each hit has a strength of 1000 but takes only one point.
  for (let i = 1; i < curHp; i++) hit();
  await game.runSeconds(0.5);
  expect(world.mainRole!.buffMgr!.get(barrel.getBuffId)!.cutVo.name).toBe(barrel.lb_desc.string);
});

it('a partner from a barrel appears beside the hero and also fires', async () => {
  const { mainRole, bulletList } = await openGuardingLevel(8100);
  // Counted before the buff is added, so that the one additional child can be recognised as the
  // partner.
  const childCount = mainRole!.node.children.length;
  mainRole!.addBuff(PARTNER_BUFF_ID);
  await game.runSeconds(0.5);
  const { skills } = mainRole!.skillMgr!;
  expect(skills).toHaveLength(2);
  expect(mainRole!.node.children).toHaveLength(childCount + 1);
  expect(mainRole!.node.children.at(-1)!.x).not.toBe(0);
  await game.runSeconds(2);
  // The partner's shots are recognised by the second skill, which wasn't there before the buff.
  expect([...bulletList].map(({ vo }) => vo.belongSkill)).toContain(skills[1]);
});

it('a level is lost when a living enemy gets through, can be replayed, and is won when all enemies are gone', async () => {
  const world = await openGuardingLevel(8000);
  const walker = await waitForMonster(world, ModeGuardingMonseter);
  // A dead enemy at this height must not end the level. The same height is used below for a living
  // one, which does end it.
  walker.toDead();
  walker.setPosition({ x: 0, y: 100 });
  await game.runFrames(3);
  expect(world.isOver).toBe(false);
  await game.runSeconds(1);
  const next = await waitForMonster(world, ModeGuardingMonseter);
  next.setPosition({ x: 300, y: 100 });
  await game.runSeconds(1.5);
  expect((world.mainRole as MGuardingRole).isDead).toBe(true);
  expect(getResultView()!.param.isWin).toBe(false);
  getResultView()!.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  const replayedWorld = await waitForLevelStart<GuardingWorld>(game);
  expect(replayedWorld).not.toBe(world);
  for (let second = 0; second < 90 && !replayedWorld.isOver; second++) {
    // Enemies are removed directly instead of being shot. findMonsters returns a new array, so
    // removing them during the loop doesn't disturb it.
    for (const monster of findMonsters(replayedWorld, ModeGuardingMonseter)) monster.removeEntityToUpdate();
    await game.runSeconds(1);
  }
  await game.runSeconds(1);
  expect(getResultView()!.param.isWin).toBe(true);
  // Gates aren't removed when the level ends.
  expect(findMonsters(replayedWorld, ModeGuardingFlap)).toHaveLength(3);
});
