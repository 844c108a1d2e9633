import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import type { Monster } from '#game/module/fight/entity/Monster';
import { MonsterBoss } from '#game/module/fight/entity/MonsterBoss';
import { MonsterMissile } from '#game/module/fight/entity/MonsterMissile';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import type { Role } from '#game/module/fight/entity/Role';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { NodePool } from '#game/module/pool/NodePool';
import { createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addHero, addMonster } from './monsterFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(() => {
  destroyFight();
  // Some tests expect that the next monster reuses the node of the removed one.
  NodePool.clear();
});

const ELITE_MONSTER_ID = 110;
const { Type } = State;
let world: FightWorld;
let hero: Role;

beforeEach(() => {
  world = startFight();
  world.scenceSize = [-375, 375, -600, 600];
  hero = addHero(world);
});

/**
 * Waits for the given number of seconds, and returns the times at which the hero was hit. The times are in seconds
 * since the call.
 */
async function recordHitTimes(seconds: number): Promise<number[]> {
  const hitTimes: number[] = [];
  const start = world.gameTime;
  hero.node.on(ListenID.Fight_BeHit, () => hitTimes.push(world.gameTime - start));
  await game.runSeconds(seconds);
  return hitTimes;
}

const hitMonster = (monster: Monster, val: number, hitBack = 0) =>
  monster.behit(hero.getHurt().set({ baseVal: val, critRate: 0, hitBack }));

describe('a monster', () => {
  it('walks to the hero, and then attacks once every two attack intervals', async () => {
    const monster = await addMonster(game, world, { monsterID: ELITE_MONSTER_ID, speed: 300 });
    monster.toMove();
    await game.runSeconds(1.5);
    expect(monster.isInAttackRange()).toBe(0);
    const hitTimes = await recordHitTimes(6);
    expect(hitTimes).toHaveLength(3);
    expect(hitTimes[2] - hitTimes[1]).toBeCloseTo(2, 1);
    expect(hero.curHp).toBeLessThanOrEqual(970);
  });

  it('flashes white when it is hit', async () => {
    const monster = await addMonster(game, world, { monsterID: ELITE_MONSTER_ID });
    hitMonster(monster, 1);
    expect(monster.twinkleNum).toBeGreaterThan(0);
    await game.runSeconds(0.5);
    expect(monster.twinkleNum).toBeLessThanOrEqual(0);
  });

  it('is stopped by hits for equally long at every frame rate', async () => {
    const monster = await addMonster(game, world, { monsterID: ELITE_MONSTER_ID }, { x: 0, y: 500 });
    monster.toMove();
    await game.runSeconds(0.5);
    const distances = [];
    for (const frameRate of [60, 20]) {
      const { y } = monster.node;
      for (let frame = 0; frame < frameRate; frame++) {
        if (frame % (frameRate / 10) === 0) hitMonster(monster, 1);
        await game.runFrame(1 / frameRate);
      }
      distances.push(y - monster.node.y);
    }
    expect(distances[1]).toBeCloseTo(distances[0], 0);
  });

  it('that overlaps the hero steps away before it attacks', async () => {
    const monster = await addMonster(game, world, { monsterID: ELITE_MONSTER_ID }, { x: 10, y: 0 });
    monster.toMove();
    await game.runSeconds(1);
    expect(monster.isInAttackRange()).toBe(0);
    hero.setPosition({ x: 300, y: 0 });
    monster.toMove();
    await game.runSeconds(2.5);
    expect(monster.node.x).toBeGreaterThan(100);
  });

  it('loses its armour before its hit points, and the armour disappears when it is used up', async () => {
    const monster = await addMonster(game, world, { monsterID: ELITE_MONSTER_ID, sheild: 30 });
    await game.runFrames(2);
    expect([monster.curArmor, monster.Slot01?.alpha]).toEqual([30, 1]);
    hitMonster(monster, 20);
    expect([monster.curArmor, monster.curHp, monster.cutStateTag]).toEqual([10, 100, Type.BEHIT]);
    hitMonster(monster, 50);
    expect([monster.curArmor, monster.curHp, monster.Slot01?.alpha]).toEqual([0, 60, 0]);
  });

  it.each([
    [60, 15],
    [40, 30],
  ])('with %i percent of its health is pushed back by %i pixels', async (hp, distance) => {
    const monster = await addMonster(game, world, { monsterID: ELITE_MONSTER_ID, repelDicPer: [0.5, 2] });
    monster.heading = Vec2.ONE.mul(1 / Math.SQRT2);
    const start = monster.position.clone();
    hitMonster(monster, 100 - hp, 50);
    hitMonster(monster, 0, 5000);
    while (monster.cutStateTag === Type.BEHIT) await game.runFrame();
    expect(monster.position.distance(start)).toBeCloseTo(distance);
  });

  it('is counted when it dies, and its reused node behaves like a new one', async () => {
    const reported: unknown[] = [];
    const onKill = (...args: unknown[]) => reported.push(args);
    Notifier.addListener(ListenID.Fight_Kill, onKill, reported);
    const first = await addMonster(game, world, { monsterID: ELITE_MONSTER_ID, speed: 300 });
    first.toMove();
    first.node.on(ListenID.Fight_Dead, () => reported.push('dead'));
    const lateCalls: string[] = [];
    first.delayByGame(() => lateCalls.push('from its last life'), 1);
    await game.runSeconds(0.3);
    hitMonster(first, 100);
    expect([reported, world.killMonsterNum]).toEqual([['dead'], 1]);
    await game.runSeconds(0.3);
    expect(reported[1]).toEqual([first.lvCfg, 2, first.position]);
    expect([world.monsterMap.size, first.node.parent]).toEqual([0, null]);

    const id = first.ID;
    const second = await addMonster(game, world, { monsterID: ELITE_MONSTER_ID, hp: 7 });
    expect(second).toBe(first);
    expect(second.ID).toBeGreaterThan(id);
    expect([second.curHp, second.isActive]).toEqual([7, true]);
    // Both values are slightly above 0, because a few frames have passed since the monster appeared.
    expect([second.velocity.length() < 20, second.curAttackDelta < 0.1]).toEqual([true, true]);
    await game.runSeconds(1);
    expect([lateCalls, second.collider!.isActive, second.radius]).toEqual([[], true, 42]);
    Notifier.removeListener(ListenID.Fight_Kill, onKill, reported);
  });

  it('that is a boss plays its full entrance, even if the previous boss was removed during the entrance', async () => {
    const addBoss = () => addMonster(game, world, {}, undefined, MonsterBoss);
    const first = await addBoss();
    await game.runSeconds(0.8);
    first.removeEntityToUpdate();
    await game.runFrames(2);
    const second = await addBoss();
    await game.runSeconds(1);
    const readyStates = [second === first, second.isReadyShow];
    await game.runSeconds(0.5);
    expect([...readyStates, second.isReadyShow]).toEqual([true, false, true]);
  });

  it("that sprints hits the hero in passing, and isn't counted as a kill when it leaves the field", async () => {
    const monster = await addMonster(
      game,
      world,
      { monsterID: ELITE_MONSTER_ID, speed: 600 },
      { x: 600, y: 0 },
    );
    monster.toSprint(new Vec2(-600, 0));
    const hitTimes = await recordHitTimes(3);
    expect(hitTimes.length).toBeGreaterThan(0);
    expect([world.killMonsterNum, world.monsterMap.size]).toEqual([0, 0]);
  });

  it('without a special class gets the class of its prefab, even if its node had another class before', async () => {
    const missile = await addMonster(game, world, {}, undefined, MonsterMissile);
    missile.removeEntityToUpdate();
    await game.runFrames(2);
    const walker = await addMonster(game, world);
    expect([walker.node === missile.node, walker.constructor]).toEqual([true, MonsterTidal]);
  });

  it('that changes its type while its skeleton is loading gets the skeleton of the new type', async () => {
    const first = await addMonster(game, world, { monsterID: 101 });
    first.removeEntityToUpdate();
    await game.runFrames(2);
    const second = await addMonster(game, world, { monsterID: 104 });
    expect(second).toBe(first);
    second.monsterId = 105;
    second.monsterId = 106;
    await game.runSeconds(0.1);
    const other = await addMonster(game, world, { monsterID: 106 });
    await game.runSeconds(0.1);
    expect(second.mySkeleton!.skeletonData).toBe(other.mySkeleton!.skeletonData);
  });
});

describe('a missile', () => {
  it('flies to its target, and its death is only reported to the hero if he shot it down', async () => {
    const reportedKills: number[] = [];
    hero.onKill = ({ id }) => reportedKills.push(id);
    const addMissile = () => addMonster(game, world, { speed: 500 }, { x: 0, y: 500 }, MonsterMissile);
    const [hitter, victim] = [await addMissile(), await addMissile()];
    for (const missile of [hitter, victim]) {
      missile.steering.setTargetAgent1(null);
      missile.steering.resetFlag();
      missile.steering.arriveOn({ x: 0, y: -400 });
      missile.toMove();
    }
    await game.runSeconds(0.5);
    hitMonster(victim, 500);
    expect([victim.cutStateTag, hitter.cutStateTag, reportedKills]).toEqual([Type.DEAD, Type.MOVE, [101]]);
    await game.runSeconds(2);
    expect([world.monsterMap.size, world.killMonsterNum, reportedKills]).toEqual([0, 2, [101]]);
  });
});
