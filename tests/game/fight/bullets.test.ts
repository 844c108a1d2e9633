import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { assets, type Point, Prefab, Sprite, Vec2 } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import type { Bullet_Arrow } from '#game/module/fight/Bullet/Bullet_Arrow';
import type { Bullet_Ligature } from '#game/module/fight/Bullet/Bullet_Ligature';
import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { BulletFields } from '#game/module/fight/Bullet/BulletVo';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { give } from './buffStage';
import { addFighter, endFight, fightStage, startFight } from './fightStage';
import { addCaster, learn, lookOf } from './skillStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

const { Release } = GameSeting;
const UP = { x: 0, y: 1 };

let world: FightWorld;
let hero: OrganismBase;
let exits: [GameSeting.Release, number | undefined][];

beforeEach(() => {
  world = startFight();
  world.scenceSize = [-300, 300, -600, 600];
  hero = addCaster(world);
  exits = [];
  const exit = BulletBase.prototype.bulletExit;
  vi.spyOn(BulletBase.prototype, 'bulletExit').mockImplementation(function (
    this: BulletBase,
    release,
    target,
  ) {
    exits.push([release, target?.ID]);
    exit.call(this, release, target);
  });
});
afterEach(() => void vi.restoreAllMocks());

/** A shot of its own, without a cast. */
async function fire<T extends BulletBase>(
  skill: BaseSkill,
  fields: BulletFields = {},
  frames = 3,
): Promise<T> {
  const vo = skill.getBulletVo({ shootDir: UP, ...fields });
  let bullet: BulletBase | undefined;
  void world.spawnBullet(vo.bulletPath, vo).then((made) => {
    bullet = made;
  });
  while (!bullet) await stage.frame();
  await stage.frames(frames - 3);
  return bullet as T;
}

const foe = (y: number, hp = 1000, x = 0) => addFighter(world, { at: { x, y }, attributes: { hp } });
const lost = (fighter: OrganismBase) => 1000 - fighter.curHp;

describe('a shot and those on its way', () => {
  it.each<[string, number, number]>([
    ['one hit', 1, 1],
    ['three hits', 3, 3],
    ['all of them', 900, 4],
  ])('ends after %s', async (_, isPen, hits) => {
    const foes = [200, 300, 400, 500].map((y) => foe(y));
    await fire(learn(hero, { isPen }), { lifeTime: 1 });
    await stage.seconds(1.1);
    expect(foes.filter((each) => lost(each) > 0)).toHaveLength(hits);
    const last = isPen < 900 ? [Release.HitEnd, Release.Hit] : [Release.Hit, Release.TimeEnd];
    expect(exits.slice(-2).map(([release]) => release)).toEqual(last);
    expect(world.bulletList.size).toBe(0);
  });

  it('leaps over nobody, however quick it is and however long the frames are', async () => {
    const foes = [200, 290, 380, 470, 560].map((y) => foe(y));
    for (const prefab of ['Bullet_11000', 'Bullet_11200']) {
      await fire(learn(hero, { isPen: 900, bulletId: lookOf(prefab) }), { speed: 3600 });
      await stage.frames(10, 0.08);
    }
    expect(foes.map(lost)).toEqual([20, 20, 20, 20, 20]);
  });

  it('goes on through whom it can’t hurt, and doesn’t see whom it shall not hit', async () => {
    const [safe, unseen, last] = [200, 300, 400].map((y) => foe(y));
    give(safe, [['invincible', 0]]);
    await fire(learn(hero), { ignore: [unseen.ID] });
    await stage.seconds(1);
    expect([safe, unseen, last].map(lost)).toEqual([0, 0, 10]);
    expect(exits).toEqual([
      [Release.Hit, safe.ID],
      [Release.HitEnd, last.ID],
      [Release.Hit, last.ID],
    ]);
  });

  it('hurts again whom it rests on, when its skill lasts', async () => {
    const one = foe(0, 1000, 200);
    const rest = { startPos: { x: 200, y: 0 }, speed: 0, lifeTime: 1 };
    await fire(learn(hero, { isPen: 900, damCd: 0.25 }), rest);
    await stage.seconds(1.2);
    expect(lost(one)).toBe(10);
    await fire(learn(hero, { isPen: 900, damCd: 0.25, dur: 1 }), rest);
    await stage.seconds(1.2);
    expect(lost(one)).toBeGreaterThanOrEqual(40);
  });
});

it('a shot that is used again knows nothing of its last flight', async () => {
  const skill = learn(hero, { bulletId: 2 });
  const fields = {
    size: 200,
    lotId: 5,
    targetPos: { x: 9, y: 9 },
    shootDir: { x: 1, y: 0 },
    ignore: [7],
    lifeTime: 0.05,
  };
  const first = await fire(skill, fields, 30);
  const plain = learn(hero, { bulletId: lookOf('Bullet_11000') });
  const second = await fire(plain, { shootDir: Vec2.ZERO });
  expect(second.node).toBe(first.node);
  const { size, lotId, targetPos, shootDir, ignore } = second.vo;
  expect([size, lotId, targetPos, shootDir, ignore]).toEqual([0, 0, new Vec2(), new Vec2(), []]);
  expect(second.collider).toMatchObject({ size: { width: 26 } });
  expect(second.node.getComponentInChildren(Sprite)!.spriteFrame).toBeNull();
  expect(second.hitID.size).toBe(0);
});

it('a gate that refuses sparks refuses them for itself alone', async () => {
  const sparks = vi.spyOn(world, 'showEffectByType');
  const gate = foe(200);
  vi.spyOn(gate, 'behit').mockImplementation((hurt) => {
    hurt.hasBehitEffect = false;
    return hurt;
  });
  foe(300);
  await fire(learn(hero, { isPen: 2, hitEffect: 'Effect_HitSpark' }), {}, 60);
  expect(exits[1][0]).toBe(Release.HitEnd);
  expect(sparks).toHaveBeenCalledOnce();
});

it('copies of a shot are one hit with two records', () => {
  const skill = learn(hero);
  const one = skill.getBulletVo({ startPos: { x: 1, y: 2 }, ignore: [3] });
  const other = BulletVoPool.spawn().copy(one);
  expect(other).toMatchObject({ startPos: { x: 1, y: 2 }, ignore: [3], belongSkill: skill });
  expect(other.hurt).not.toBe(one.hurt);
  expect([other.hurt.hid, other.hurt.baseVal, other.hurt.bulletVo]).toEqual([one.hurt.hid, 10, other]);
  BulletVoPool.despawn(one);
  BulletVoPool.despawn(other);
});

describe('kinds of flight', () => {
  /** Where it flies, sampled every tenth of a second. */
  async function wayOf(bullet: BulletBase, seconds: number, dt?: number): Promise<Point[]> {
    const way: Point[] = [];
    for (let i = 0; i < seconds * 10; i++) {
      await stage.frames(dt ? Math.round(0.1 / dt) : 6, dt);
      if (!bullet.isActive) break;
      const { x, y } = bullet.node;
      way.push({ x, y });
    }
    return way;
  }

  it('bounces off the edges of the screen as often as its skill says', async () => {
    const look = { bulletId: lookOf('Bullet_11200'), reflexCount: 2, barrangeSpeed: 2000 };
    const bullet = await fire(learn(hero, look), { shootDir: { x: 0.6, y: 0.8 }, lifeTime: 9 });
    const ways = new Set<string>();
    while (bullet.isActive) {
      const { x, y } = bullet.vo.shootDir;
      ways.add(`${x} ${y}`);
      await stage.frame();
    }
    expect([...ways]).toEqual(['0.6 0.8', '-0.6 0.8', '-0.6 -0.8']);
    expect(exits).toEqual([[Release.TimeEnd, undefined]]);
  });

  it('falls and slows down by time, not by frames', async () => {
    for (const [prefab, speed] of [
      ['Bullet_40000', 400],
      ['Bullet_11341', 700],
    ] as const) {
      const skill = learn(hero, { bulletId: lookOf(prefab) });
      const ends: Point[] = [];
      for (const dt of [1 / 30, 1 / 120]) {
        const bullet = await fire(skill, { speed, lifeTime: 3 });
        (bullet as Bullet_Arrow).set?.({ angle: -45, power: 200 });
        const from = bullet.node.position.clone();
        await stage.frames(Math.round(1.5 / dt), dt);
        ends.push(bullet.node.position.sub(from));
        bullet.removeEntityToUpdate();
        await stage.frame();
      }
      expect(ends[0].x).toBeCloseTo(ends[1].x, -1);
      expect(Math.abs(ends[0].y - ends[1].y)).toBeLessThan(20);
    }
  });

  it('is lobbed over those before its target', async () => {
    const near = foe(150);
    const target = foe(600);
    const look = { bulletId: lookOf('Bullet_9997'), isPen: 900 };
    await fire(learn(hero, look), { targetPos: target.position, speed: 200 });
    await stage.seconds(1.5);
    expect([lost(near) > 0, lost(target) > 0]).toEqual([false, true]);
    expect(exits.at(-1)).toEqual([Release.TimeEnd, undefined]);
  });

  it('flies its arc as quickly as the fight goes', async () => {
    const target = foe(1500);
    world.gameSpeed = 3;
    const look = { bulletId: lookOf('Bullet_11002'), barrangeSpeed: 1000 };
    await fire(learn(hero, look), { targetPos: target.position, lifeTime: 2 });
    await stage.seconds(0.6);
    expect(lost(target)).toBe(10);
  });

  it('comes back to its owner once he has learned that', async () => {
    const look = { bulletId: lookOf('Bullet_11142'), dis: 500, barrangeSpeed: 1000 };
    const out = await wayOf(await fire(learn(hero, look)), 4);
    expect(out.at(-1)!.y).toBeGreaterThan(2500);
    give(hero, [['isBoomerang', 1]]);
    const back = await wayOf(await fire(learn(hero, look)), 4);
    expect(Math.max(...back.map(({ y }) => y))).toBeLessThan(800);
    expect(back.at(-1)!.y).toBeLessThan(400);
  });

  it('seeks a target by itself, and another one after that', async () => {
    const foes = [foe(300, 1000, -250), foe(600, 1000, 250)];
    const look = { bulletId: lookOf('Bullet_11083'), isPen: 900, barrangeSpeed: 600 };
    await fire(learn(hero, look), { lifeTime: 8 });
    await stage.seconds(8);
    expect(foes.map((each) => lost(each) > 0)).toEqual([true, true]);
  });

  it('turns back to the only target, straight behind it', async () => {
    const target = foe(500);
    await stage.frame();
    const look = { bulletId: lookOf('Bullet_11083'), isPen: 900, barrangeSpeed: 1000 };
    const way = await wayOf(await fire(learn(hero, look), { lifeTime: 4, startPos: { x: 0, y: 700 } }), 4);
    expect(Math.max(...way.map(({ y }) => y))).toBeLessThan(1600);
    expect(lost(target)).toBeGreaterThan(10);
  });

  it('circles around its owner', async () => {
    const look = { bulletId: lookOf('Bullet_11462'), area: 200, barrangeSpeed: 1600 };
    const way = await wayOf(await fire(learn(hero, look), { lifeTime: 5 }), 4);
    const distances = way.slice(15).map(({ x, y }) => Math.hypot(x, y));
    expect(Math.min(...distances)).toBeGreaterThan(80);
    expect(Math.max(...distances)).toBeLessThan(220);
  });
});

const prefabs = Object.keys(import.meta.glob('../../../assets/prefabs/entity/fight/Bullet/*.tsx'))
  .map((file) => file.split('/').at(-1)!.replace('.tsx', ''))
  // The rigid one comes with its modes, and has tests there.
  .filter((name) => name !== 'sniperLine' && name !== 'Bullet_RigidBody');

it.each([...prefabs, 'TrackBullet', 'BounceBullet', 'MineBullet'])(
  '%s flies among others, and is gone when its time is over',
  async (name) => {
    if (!prefabs.includes(name)) {
      const root = { name, components: [{ class: name }, { class: 'FCircleCollider' }] };
      assets.resources.offer(`entity/fight/Bullet/${name}`, new Prefab({ name, root }));
    }
    for (const y of [100, 250, 400]) foe(y);
    const skill = learn(hero, { bulletId: lookOf(name), isPen: 900, dur: 1, repelDic: 100 });
    await fire(skill, { lifeTime: 2, speed: 400, targetPos: { x: 0, y: 400 } });
    await stage.seconds(3.5);
    expect(world.bulletList.size).toBe(0);
  },
);

it('a ray joins two fighters as long as both live', async () => {
  const one = foe(300);
  const skill = learn(hero, { bulletId: lookOf('Bullet_11601'), isPen: 900, dur: 3 });
  const ray = await fire<Bullet_Ligature>(skill, { lifeTime: 3 });
  ray.setTarget(hero, one);
  expect(ray.node.height).toBeCloseTo(30);
  await stage.seconds(0.5);
  expect(ray.node).toMatchObject({ height: 300, angle: 0 });
  expect(lost(one)).toBeGreaterThan(0);
  one.isDead = true;
  await stage.frames(3);
  expect(ray.isActive).toBe(false);
});

it('a shot’s buffs change its speed, its size and its damage', async () => {
  const bullet = await fire(learn(hero), { speed: 100 });
  give(bullet, [['movespeed', 1]], {
    attr: [GameatrDefine.movespeed, GameatrDefine.modeScale, GameatrDefine.roleatk],
    value: [[1], [1], [0.5]],
  });
  expect([bullet.maxSpeed, bullet.node.scale, bullet.vo.hurt.baseVal]).toEqual([200, 2, 15]);
});
