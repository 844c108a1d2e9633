/*
 * Plays chapters and the arena on one shared headless game, and checks how fights are won, lost,
 * revived and handed over to a boss. Tests open a fight with `startChapter`, usually disarm the
 * hero so that he shoots nothing unplanned, force a situation by changing the state of the fight,
 * and then let game time pass. Pop-ups are recorded instead of opened, so outcomes are read from
 * `requestedPopUps`. After each test the player returns to the lobby, so no fight runs on into the
 * next one.
 */
import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { Skeleton } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { MonsterMissile } from '#game/module/fight/entity/MonsterMissile';
import { Game } from '#game/module/fight/Game';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { RoundStatus } from '#game/module/ModeChains/game/enums';
import {
  createGameWithRecordedPopUps,
  disarmHero,
  killDragon,
  leaveChapter,
  requestedPopUps,
  startChapter,
} from './chapterFixtures';

const game = await createGameWithRecordedPopUps();
afterEach(() => leaveChapter(game));
afterAll(() => game.end());

const INVINCIBILITY_BUFF_ID = 9991;
/**
 * Lists `isWin` of every recorded result, oldest first. `startChapter` empties the record, so the
 * list covers the current fight, and a fight that ended twice would show two entries.
 */
const getFightOutcomes = () =>
  requestedPopUps.filter(({ view }) => view === 'M33_Pop_GameEnd').map(({ param }) => param.isWin);

/** Moves every dragon past the line where the hero stands. */
async function moveDragonsPastHero(world: ChapterWorld): Promise<void> {
  for (const dragon of world.chainsList) {
    dragon.loadIndex = dragon.roundMonster.length;
    // A footprint alternates x and y values. Filling it with one number therefore sets both
    // coordinates of every point, and it is the y value, 100 below the hero's line, that matters
    // here.
    dragon.footprint.fill(world.roleY - 100);
  }
  await game.runSeconds(0.5);
}

describe('a chapter', () => {
  it('starts without any input, and the hero destroys a segment within 20 seconds', async () => {
    const world = await startChapter(game, { id: 1 });
    await game.runSeconds(20);
    expect(world.killMonsterNum).toBeGreaterThan(0);
    // The progress is the share of destroyed segments: 3 of 60 would give 0.05.
    expect(world.progress).toBeCloseTo(world.killMonsterNum / world.totalLen);
  });

  it('is won in slow motion when the last dragon has lost all its segments', async () => {
    const world = await startChapter(game, { id: 10 });
    disarmHero(world);
    await game.runSeconds(5);
    const [first, second] = world.chainsList;
    killDragon(first);
    await game.runSeconds(1);
    expect(getFightOutcomes()).toEqual([]);
    // This copies the current number, so that the check below can measure how far the fight's time
    // has advanced since the last dragon died.
    const { time } = world.timeDelay;
    killDragon(second);
    await game.runSeconds(0.8);
    expect(getFightOutcomes()).toEqual([]);
    await game.runSeconds(0.4);
    expect(getFightOutcomes()).toEqual([true]);
    // The game has run for 1.2 seconds since the kill, but the fight's time may advance by less
    // than 0.15, which is what makes this slow motion.
    expect(world.timeDelay.time - time).toBeLessThan(0.15);
    // The global time scale is shared by all skeletons, so it has to be back at 1 when the fight
    // is over.
    expect([world.gameState, Skeleton.globalTimeScale]).toEqual([Game.State.NONE, 1]);
  });

  it('stays won if the hero is hit or the player taps the pause button during the slow motion', async () => {
    // High difficulty offers no revive, so a death during the slow motion would show up directly
    // as a lost fight.
    const world = await startChapter(game, { id: 1, isHighDiff: true });
    disarmHero(world);
    await game.runSeconds(5);
    killDragon(world.chainsList[0]);
    await game.runSeconds(0.5);
    const hero = world.mainRole!;
    // The hit takes exactly the health that is left, so it would kill the hero if it still
    // counted.
    hero.behit(hero.getHurt().set({ baseVal: hero.curHp }));
    world.uiView!.pauseGame();
    await game.runSeconds(0.7);
    expect(getFightOutcomes()).toEqual([true]);
  });

  it("is lost when a dragon passes the hero's line, unless the hero is invincible", async () => {
    const world = await startChapter(game, { id: 1 });
    disarmHero(world);
    await game.runSeconds(1);
    world.mainRole!.addBuff(INVINCIBILITY_BUFF_ID);
    // The dragons are moved twice because the first pass only proves the protection. The second
    // one, without the buff, has to defeat the hero.
    await moveDragonsPastHero(world);
    expect(world.mainRole!.isDead).toBe(false);
    world.mainRole!.buffMgr!.clearBuffByID(INVINCIBILITY_BUFF_ID);
    await moveDragonsPastHero(world);
    expect(requestedPopUps.at(-1)?.view).toBe('M33_Pop_Revive');
  });

  it.each([25, 29])(
    'shows a warning in level %i when a dragon comes near the captive, but not when it passes the invincible hero',
    async (id) => {
      const world = await startChapter(game, { id });
      disarmHero(world);
      const { node: warningLight } = world.gameNode.getComponentInChildren(DangerLight)!;
      const getShortestDistance = () =>
        Math.min(...world.chainsList.map(({ distanceToRouteEnd }) => distanceToRouteEnd));
      while (getShortestDistance() > 1700) await game.runFrame();
      const before = world.chainsList[0].bodyList[0].position.y;
      // The first body part is already below y = 0 while the light is still off, so the remaining
      // distance to the end of the route decides, not the height on the screen.
      expect([before < 0, warningLight.opacity]).toEqual([true, 0]);
      while (getShortestDistance() > 300) await game.runFrame();
      expect([warningLight.opacity > 50, warningLight.y]).toEqual([true, world.captive!.node.y]);
    },
  );

  it('with high difficulty is lost immediately, without a revive', async () => {
    const world = await startChapter(game, { id: 1, isHighDiff: true });
    world.mainRole!.toDead();
    expect(getFightOutcomes()).toEqual([false]);
  });

  it('returns to the lobby if its table rows are missing', async () => {
    const events: unknown[] = [];
    Notifier.addListener(ListenID.Fight_BackToMain, () => events.push('back'));
    await expect(startChapter(game, { id: 987654 })).rejects.toThrow();
    // This is checked before `afterEach` sends the same notification, so the one entry comes from
    // the failed start.
    expect(events).toEqual(['back']);
    expect(Game.mgr).toBe(null);
  });
});

it('the dragon of chapter 2 triggers the warning light at once, but needs at least 8 seconds to reach the hero', async () => {
  const world = await startChapter(game, { id: 2 });
  disarmHero(world);
  const { node: warningLight } = world.gameNode.getComponentInChildren(DangerLight)!;
  let maxOpacity = 0;
  // After 2.8 seconds, good players destroy the first segment. This pushes the dragon back, and the light fades.
  for (let step = 0; step < 25; step++) {
    await game.runSeconds(0.1);
    maxOpacity = Math.max(maxOpacity, warningLight.opacity);
  }
  expect(maxOpacity).toBeGreaterThan(0.45 * 255);
  // Together with the 2.5 seconds above, this makes the 8 seconds that the hero must survive.
  await game.runSeconds(5.5);
  expect(world.mainRole!.isDead).toBe(false);
});

describe('a revive', () => {
  it('protects the new captive from the dragon that killed the previous one', async () => {
    const world = await startChapter(game, { id: 25 });
    disarmHero(world);
    await game.runSeconds(8);
    const hero = world.mainRole!;
    const { x, y } = hero.petList[0].position;
    // Even entries of the footprint are x values and odd ones y values. Every point of the
    // footprint and the path becomes the captive's position, so the dragons stay on top of him
    // wherever they are on their route.
    for (const dragon of world.chainsList) {
      dragon.footprint = dragon.footprint.map((_, i) => (i % 2 ? y : x));
      dragon.pathList = dragon.pathList.map(() => ({ x, y }));
    }
    for (let reviveCount = 0; reviveCount < 2; reviveCount++) {
      // The hero is not hurt directly here. The test waits until the dragons cause the defeat, and
      // the second round shows that the protection after a revive ends again.
      while (!hero.isDead) await game.runFrame();
      Notifier.send(ListenID.Fight_ReliveSuccess);
      await game.runSeconds(3);
      expect(hero.isDead).toBe(false);
    }
  });

  it('pushes the dragons back, heals the hero and makes him invincible for a while', async () => {
    const world = await startChapter(game, { id: 1 });
    disarmHero(world);
    await game.runSeconds(14);
    const [dragon] = world.chainsList;
    const hero = world.mainRole!;
    const before = dragon.curIndex;
    // Without this the hero would still have health when he dies, and the check for full health
    // would not prove any healing.
    hero.curHp = 0;
    hero.toDead();
    Notifier.send(ListenID.Fight_ReliveSuccess);
    // A revive moves a dragon back by 100 steps, but not below index 10: from 350 it goes to 250,
    // from 60 to 10.
    expect(dragon.curIndex).toBe(Math.max(10, before - 100));
    expect([hero.isDead, hero.curHpProgress, hero.isInvincible]).toEqual([false, 1, true]);
    expect(world.gameState).toBe(Game.State.START);
    await game.runSeconds(5.5);
    expect(hero.isInvincible).toBe(false);
  });

  it('never moves a dragon forwards, not even one that has just appeared', async () => {
    const { chainsList, mainRole } = await startChapter(game, { id: 25 });
    await game.runSeconds(0.5);
    // The index is copied before the revive. A dragon that hasn't got beyond index 10 yet must
    // keep its place, because raising it to that minimum would move it towards the hero.
    const [{ curIndex }] = chainsList;
    mainRole!.toDead();
    Notifier.send(ListenID.Fight_ReliveSuccess);
    expect(chainsList[0].curIndex).toBe(curIndex);
  });

  it('is offered when a paused fight resumes, not during the pause', async () => {
    const world = await startChapter(game, { id: 1 });
    Notifier.send(ListenID.Fight_SetPause, true);
    world.mainRole!.toDead();
    expect(requestedPopUps).toEqual([]);
    Notifier.send(ListenID.Fight_SetPause, false);
    await game.runFrames(3);
    expect(requestedPopUps.map(({ view }) => view)).toEqual(['M33_Pop_Revive']);
    // The pop-up is only recorded, so no view can have caused this pause. The fight itself stops
    // while the revive is offered.
    expect(world.gameState).toBe(Game.State.PAUSE);
  });

  it('heals a captive who is still alive instead of adding another one', async () => {
    const world = await startChapter(game, { id: 25 });
    await game.runSeconds(1);
    // Inactive entries are left out, so a captive who was replaced would not be mistaken for the
    // living one.
    const getCaptives = () => world.mainRole!.petList.filter(({ isActive }) => isActive);
    const [captive] = getCaptives();
    captive.curHp = 1;
    world.mainRole!.toDead();
    Notifier.send(ListenID.Fight_ReliveSuccess);
    await game.runSeconds(1);
    expect(getCaptives()).toEqual([captive]);
    expect(captive.curHpProgress).toBe(1);
  });
});

/** Opens the arena, and waits until its boss has appeared. */
async function openBossFight(): Promise<ChapterWorld> {
  const world = await startChapter(game, { id: 10000 });
  disarmHero(world);
  // The hero keeps this buff after the function returns. Tests in which the boss has to hurt him
  // must remove it first.
  world.mainRole!.addBuff(INVINCIBILITY_BUFF_ID);
  await game.runSeconds(5);
  killDragon(world.chainsList[0]);
  // The entrance of the boss takes most of this time. The fight is still paused 3.5 seconds after
  // the dragon's death and runs again after 7.
  await game.runSeconds(7);
  return world;
}

describe('the arena', () => {
  it.each([
    [1, 1],
    [0.25, 2],
  ])(
    'lets a boss use more skills at once when he has less health (health %d, %d skills)',
    async (healthRatio, count) => {
      const world = await openBossFight();
      for (const part of world.bossParts) part.curHp = healthRatio * part.maxAllHp;
      const getActiveSkills = () =>
        world.bossParts.flatMap(({ skillMgr }) => skillMgr!.skills.filter((each) => each.isExcuteIng));
      // Prevent the boss from using skills until several of them are ready.
      const { startBossSkills } = world.bronMonsterMgr!;
      world.bronMonsterMgr!.startBossSkills = () => {};
      await game.runSeconds(20);
      world.bronMonsterMgr!.startBossSkills = startBossSkills;
      // The time is short, so that the skills that the boss has just started together are still
      // being executed when they are counted.
      await game.runSeconds(0.15);
      expect(getActiveSkills()).toHaveLength(count);
    },
  );

  it('lets the boss choose its next skills in the frame in which a claw is removed', async () => {
    const { bossParts, bronMonsterMgr } = await openBossFight();
    // No frame runs between the removal and the choice of skills, so the manager has had no update
    // in which to notice the missing claw.
    bossParts.find(({ isHead }) => !isHead)!.removeEntityToUpdate();
    expect(() => bronMonsterMgr!.startBossSkills()).not.toThrow();
  });

  it('hurts a hero who touches the boss, and hurts him again if he stays there', async () => {
    const { mainRole, bossParts, bronMonsterMgr } = await openBossFight();
    bronMonsterMgr!.startBossSkills = () => {};
    mainRole!.buffMgr!.clearBuffByID(INVINCIBILITY_BUFF_ID);
    const stayAtBossAndGetHp = async (frames: number): Promise<number> => {
      for (let frame = 0; frame < frames; frame++) {
        // The position is set again before each frame, so that the two stay in contact even if the
        // hero or the boss moves.
        mainRole!.setPosition(bossParts[0].position);
        await game.runFrame();
      }
      return mainRole!.curHp;
    };
    const hp = await stayAtBossAndGetHp(3);
    expect(hp).toBeLessThan(mainRole!.maxAllHp);
    expect(await stayAtBossAndGetHp(70)).toBeLessThan(hp);
  });

  it("contains stones that fall on the hero's line, can be destroyed and don't count as parts of the boss", async () => {
    const world = await openBossFight();
    const getStones = () =>
      [...world.monsterMap.map.values()].filter((each) => each instanceof MonsterMissile);
    const head = world.bossParts.find(({ isHead }) => isHead)!;
    // The head keeps just the skill that the stones come from, so its other skills can't delay it.
    for (const { mgr, id } of head.skillMgr!.skills) if (id !== 6660) mgr.clearByID(id);
    while (getStones().length === 0) await game.runSeconds(0.5);
    const [stone] = getStones();
    const { y } = stone.position;
    expect(stone.curHp).toBeLessThan(5000);
    await game.runSeconds(2);
    expect(stone.position.y).toBeLessThan(y - 300);
    // Stones are in the same map as the monsters, but the boss still has his three parts.
    expect(world.bossParts).toHaveLength(3);
    await game.runSeconds(12);
    expect(stone.isActive).toBe(false);
  });

  it('contains rays of the boss that keep moving after they have hit the hero', async () => {
    const { mainRole, bossParts, bulletList } = await openBossFight();
    mainRole!.buffMgr!.clearBuffByID(INVINCIBILITY_BUFF_ID);
    // The lists are copied first, because the loop below removes skills from the managers that own
    // them.
    const skills = bossParts.flatMap(({ skillMgr }) => [...skillMgr!.skills]);
    const laser = skills.find(({ id }) => id === 6720)!;
    for (const { mgr, id } of skills) if (id !== laser.id) mgr.clearByID(id);
    while (!laser.isExcuteIng) await game.runSeconds(0.5);
    await game.runSeconds(9);
    expect(mainRole!.curHp).toBeLessThan(mainRole!.maxAllHp);
    // Both rays must still exist 9 seconds later, although the hero has lost health to them by
    // then.
    expect([...bulletList].filter(({ vo }) => vo.belongSkill === laser)).toHaveLength(2);
  });

  it('sends its boss after the last dragon was killed, and is won when the boss dies', async () => {
    const world = await startChapter(game, { id: 10000 });
    disarmHero(world);
    await game.runSeconds(5);
    killDragon(world.chainsList[0]);
    expect(world.bronMonsterMgr!.cutStatus).toBe(RoundStatus.TRANSITIONAM);
    await game.runSeconds(3.5);
    expect(world.bronMonsterMgr!.cutStatus).toBe(RoundStatus.BOSSCOMEON);
    // The player closes a view during the boss's entrance. This must not resume the fight.
    Notifier.send(ListenID.Fight_SetPause, false);
    expect(world.gameState).toBe(Game.State.PAUSE);
    await game.runSeconds(3.5);
    expect(world.gameState).toBe(Game.State.START);
    expect(getFightOutcomes()).toEqual([]);

    expect(world.bossParts).toHaveLength(3);
    expect(world.bossHp).toBe(world.bossMaxHp);
    for (const part of world.bossParts) {
      part.curHp = 0;
      part.toDead();
    }
    await game.runSeconds(1);
    expect(getFightOutcomes()).toEqual([true]);
  });
});
