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
import { endFight, fightStage, startFight } from './fightStage';
import { addHero, addMonster } from './monsterStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

const ELITE = 110;
const { Type } = State;
let world: FightWorld;
let hero: Role;

beforeEach(() => {
  world = startFight();
  world.scenceSize = [-375, 375, -600, 600];
  hero = addHero(world);
});

/** Moments, in seconds from now, at which the hero loses hit points. */
async function strikes(seconds: number): Promise<number[]> {
  const moments: number[] = [];
  const start = world.gameTime;
  hero.node.on(ListenID.Fight_BeHit, () => moments.push(world.gameTime - start));
  await stage.seconds(seconds);
  return moments;
}

const hit = (monster: Monster, val: number, hitBack = 0) =>
  monster.behit(hero.getHurt().set({ baseVal: val, critRate: 0, hitBack }));

describe('a monster', () => {
  it('walks to the hero and strikes every second interval', async () => {
    const monster = await addMonster(stage, world, { monsterID: ELITE, speed: 300 });
    monster.toMove();
    await stage.seconds(1.5);
    expect(monster.isInAttackRange()).toBe(0);
    const moments = await strikes(6);
    expect(moments).toHaveLength(3);
    expect(moments[2] - moments[1]).toBeCloseTo(2, 1);
    expect(hero.curHp).toBeLessThanOrEqual(970);
  });

  it('turns white when it is hit, for a moment', async () => {
    const monster = await addMonster(stage, world, { monsterID: ELITE });
    hit(monster, 1);
    expect(monster.twinkleNum).toBeGreaterThan(0);
    await stage.seconds(0.5);
    expect(monster.twinkleNum).toBeLessThanOrEqual(0);
  });

  it('that stands in the hero steps away before it strikes', async () => {
    const monster = await addMonster(stage, world, { monsterID: ELITE }, { x: 10, y: 0 });
    monster.toMove();
    await stage.seconds(1);
    expect(monster.isInAttackRange()).toBe(0);
    hero.setPosition({ x: 300, y: 0 });
    monster.toMove();
    await stage.seconds(2.5);
    expect(monster.node.x).toBeGreaterThan(100);
  });

  it('loses its armour first, and shows it', async () => {
    const monster = await addMonster(stage, world, { monsterID: ELITE, sheild: 30 });
    await stage.frames(2);
    expect([monster.curArmor, monster.Slot01?.alpha]).toEqual([30, 1]);
    hit(monster, 20);
    expect([monster.curArmor, monster.curHp, monster.cutStateTag]).toEqual([10, 100, Type.BEHIT]);
    hit(monster, 50);
    expect([monster.curArmor, monster.curHp, monster.Slot01?.alpha]).toEqual([0, 60, 0]);
  });

  it.each([
    ['strong', 60, 15],
    ['weak', 40, 30],
  ])('that is %s is pushed its way', async (_name, hp, way) => {
    const monster = await addMonster(stage, world, { monsterID: ELITE, repelDicPer: [0.5, 2] });
    monster.heading = Vec2.ONE.mul(1 / Math.SQRT2);
    const start = monster.position.clone();
    hit(monster, 100 - hp, 50);
    hit(monster, 0, 5000);
    while (monster.cutStateTag === Type.BEHIT) await stage.frame();
    expect(monster.position.distance(start)).toBeCloseTo(way);
  });

  it('dies, is counted, and its node serves the next one, as if it were new', async () => {
    const told: unknown[] = [];
    const onKill = (...args: unknown[]) => told.push(args);
    Notifier.addListener(ListenID.Fight_Kill, onKill, told);
    const first = await addMonster(stage, world, { monsterID: ELITE, speed: 300 });
    first.toMove();
    first.node.on(ListenID.Fight_Dead, () => told.push('dead'));
    const late: string[] = [];
    first.delayByGame(() => late.push('of its old life'), 1);
    await stage.seconds(0.3);
    hit(first, 100);
    expect([told, world.killMonsterNum]).toEqual([['dead'], 1]);
    await stage.seconds(0.3);
    expect(told[1]).toEqual([first.lvCfg, 2, first.position]);
    expect([world.monsterMap.size, first.node.parent]).toEqual([0, null]);

    const id = first.ID;
    const second = await addMonster(stage, world, { monsterID: ELITE, hp: 7 });
    expect(second).toBe(first);
    expect(second.ID).toBeGreaterThan(id);
    expect([second.curHp, second.isActive]).toEqual([7, true]);
    // Only what the frames since have added.
    expect([second.velocity.length() < 20, second.curAttackDelta < 0.1]).toEqual([true, true]);
    await stage.seconds(1);
    expect([late, second.collider!.isActive, second.radius]).toEqual([[], true, 42]);
    Notifier.removeListener(ListenID.Fight_Kill, onKill, told);
  });

  it('that is a boss has its whole entrance, also when the last one was taken away during his', async () => {
    const add = () => addMonster(stage, world, {}, undefined, MonsterBoss);
    const first = await add();
    await stage.seconds(0.8);
    first.removeEntityToUpdate();
    await stage.frames(2);
    const second = await add();
    await stage.seconds(1);
    const isReady = [second === first, second.isReadyShow];
    await stage.seconds(0.5);
    expect([...isReady, second.isReadyShow]).toEqual([true, false, true]);
  });

  it('that sprints strikes in passing and leaves no trace', async () => {
    const monster = await addMonster(stage, world, { monsterID: ELITE, speed: 600 }, { x: 600, y: 0 });
    monster.toSprint(new Vec2(-600, 0));
    const moments = await strikes(3);
    expect(moments.length).toBeGreaterThan(0);
    expect([world.killMonsterNum, world.monsterMap.size]).toEqual([0, 0]);
  });

  it('of no special class is what its prefab says, whoever had the node before', async () => {
    const missile = await addMonster(stage, world, {}, undefined, MonsterMissile);
    missile.removeEntityToUpdate();
    await stage.frames(2);
    const walker = await addMonster(stage, world);
    expect([walker.node === missile.node, walker.constructor]).toEqual([true, MonsterTidal]);
  });

  it('whose figure comes after its kind has changed wears the new one', async () => {
    const first = await addMonster(stage, world, { monsterID: 101 });
    first.removeEntityToUpdate();
    await stage.frames(2);
    const second = await addMonster(stage, world, { monsterID: 104 });
    expect(second).toBe(first);
    second.monsterId = 105;
    second.monsterId = 106;
    await stage.seconds(0.1);
    const other = await addMonster(stage, world, { monsterID: 106 });
    await stage.seconds(0.1);
    expect(second.mySkeleton!.skeletonData).toBe(other.mySkeleton!.skeletonData);
  });
});

describe('a missile', () => {
  it('flies to its point, and whoever shoots it down hears of it once', async () => {
    const kills: number[] = [];
    hero.onKill = ({ id }) => kills.push(id);
    const make = () => addMonster(stage, world, { speed: 500 }, { x: 0, y: 500 }, MonsterMissile);
    const [hitter, victim] = [await make(), await make()];
    for (const missile of [hitter, victim]) {
      missile.steering.setTargetAgent1(null);
      missile.steering.resetFlag();
      missile.steering.arriveOn({ x: 0, y: -400 });
      missile.toMove();
    }
    await stage.seconds(0.5);
    hit(victim, 500);
    expect([victim.cutStateTag, hitter.cutStateTag, kills]).toEqual([Type.DEAD, Type.MOVE, [101]]);
    await stage.seconds(2);
    expect([world.monsterMap.size, world.killMonsterNum, kills]).toEqual([0, 2, [101]]);
  });
});
