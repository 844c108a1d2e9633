/*
 * Fires bullets in a small fight and checks what they hit, how they move and what remains after
 * their removal. Most tests create a skill with the columns they need, fire one bullet through
 * `fireBullet`, run frames and then compare the enemies' lost health. `beforeEach` also records
 * the reason and target of each bullet exit, so tests can check the order of hits and endings. A
 * hit of the usual test skill costs 10 health, on which many of the expected numbers are based.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { assets, type Point, Prefab, Sprite, Vec2 } from '#engine';
import { GameatrDefine } from '#game/config/GameatrDefine';
import { GameSeting } from '#game/GameSeting';
import type { Bullet_Arrow } from '#game/module/fight/Bullet/Bullet_Arrow';
import type { Bullet_Ligature } from '#game/module/fight/Bullet/Bullet_Ligature';
import { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { BulletOptions } from '#game/module/fight/Bullet/BulletVo';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { giveBuff } from './buffFixtures';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addBulletRow, addHeroWithoutSkills, addSubSkillRow, giveSkill } from './skillFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

const { Release, SpawningPos } = GameSeting;
const UP_DIRECTION = { x: 0, y: 1 };

let world: FightWorld;
let hero: OrganismBase;
/**
 * One entry per call of `bulletExit`: the reason, and the ID of the enemy if there is one.
 */
let recordedBulletExits: [GameSeting.Release, number | undefined][];

beforeEach(() => {
  world = startFight();
  // The order is left, right, bottom, top. The bouncing test depends on these edges.
  world.scenceSize = [-300, 300, -600, 600];
  hero = addHeroWithoutSkills(world);
  recordedBulletExits = [];
  // The original is kept so that the replacement can record the call and still let the bullet end
  // normally.
  const exit = BulletBase.prototype.bulletExit;
  // This has to be a `function`, since an arrow function wouldn't receive the bullet as `this`.
  vi.spyOn(BulletBase.prototype, 'bulletExit').mockImplementation(function (
    this: BulletBase,
    release,
    target,
  ) {
    // Recorded before the original runs, so an exit that triggers another one comes first in the
    // list.
    recordedBulletExits.push([release, target?.ID]);
    exit.call(this, release, target);
  });
});

/** Fires a single bullet without casting the skill. */
async function fireBullet<T extends BulletBase>(
  skill: BaseSkill,
  bulletOptions: BulletOptions = {},
  frames = 3,
): Promise<T> {
  // The options come last, so a test can replace the upward direction.
  const vo = skill.getBulletVo({ shootDir: UP_DIRECTION, ...bulletOptions });
  let bullet: BulletBase | undefined;
  // Not awaited, because the bullet may need frames to appear and nobody would run them during the
  // wait. The loop below runs frames until the promise has delivered the bullet.
  void world.spawnBullet(vo.bulletPath, vo).then((made) => {
    bullet = made;
  });
  while (!bullet) await game.runFrame();
  // Three frames are counted as used for spawning, however many the loop took. The default of 3
  // thus adds none, and 60 adds 57. Smaller numbers than 3 make no sense here.
  await game.runFrames(frames - 3);
  return bullet as T;
}

const addEnemy = (y: number, hp = 1000, x = 0) =>
  addFighter(world, { position: { x, y }, attributes: { hp } });
/**
 * Only correct for fighters that started with 1000 health, the default of `addEnemy`.
 */
const getLostHealth = (fighter: OrganismBase) => 1000 - fighter.curHp;

describe('a bullet and the enemies in its path', () => {
  it.each<[string, number, number]>([
    ['one hit', 1, 1],
    ['three hits', 3, 3],
    ['hitting all enemies', 900, 4],
  ])('the bullet ends after %s', async (_, isPen, hits) => {
    // Four enemies stand in line, so `isPen: 3` leaves the last one unharmed, while 900 is more
    // than the bullet can use up.
    const enemies = [200, 300, 400, 500].map((y) => addEnemy(y));
    await fireBullet(giveSkill(hero, { isPen }), { lifeTime: 1 });
    await game.runSeconds(1.1);
    expect(enemies.filter((each) => getLostHealth(each) > 0)).toHaveLength(hits);
    // If the hits are used up, the last hit is recorded as `HitEnd` followed by `Hit`. Otherwise
    // the last entry after the hits is the end of the lifetime.
    const last = isPen < 900 ? [Release.HitEnd, Release.Hit] : [Release.Hit, Release.TimeEnd];
    expect(recordedBulletExits.slice(-2).map(([release]) => release)).toEqual(last);
    expect(world.bulletList.size).toBe(0);
  });

  // At a speed of 3600 and 0.08 seconds per frame, a bullet moves 288 units at once, but the
  // enemies are only 90 apart. It therefore has to check the path between two positions and not
  // just where it lands. Three bullets with 10 damage each make 30 per enemy.
  it('the bullet hits every enemy, no matter how fast it is and how long the frames are', async () => {
    const enemies = [200, 290, 380, 470, 560].map((y) => addEnemy(y));
    for (const prefab of ['Bullet_11000', 'Bullet_11200', 'Bullet_Waves']) {
      await fireBullet(giveSkill(hero, { isPen: 900, bulletId: addBulletRow(prefab) }), { speed: 3600 });
      await game.runFrames(10, 0.08);
    }
    expect(enemies.map(getLostHealth)).toEqual([30, 30, 30, 30, 30]);
  });

  // The skill allows a single hit. The invincible enemy produces a `Hit` but loses no health and
  // doesn't use up that hit, and the ignored enemy produces no exit at all. So the bullet still
  // reaches the last one.
  it('the bullet passes through invincible enemies and those that it has to ignore', async () => {
    const [invincibleEnemy, ignoredEnemy, last] = [200, 300, 400].map((y) => addEnemy(y));
    giveBuff(invincibleEnemy, [['invincible', 0]]);
    await fireBullet(giveSkill(hero), { ignore: [ignoredEnemy.ID] });
    await game.runSeconds(1);
    expect([invincibleEnemy, ignoredEnemy, last].map(getLostHealth)).toEqual([0, 0, 10]);
    expect(recordedBulletExits).toEqual([
      [Release.Hit, invincibleEnemy.ID],
      [Release.HitEnd, last.ID],
      [Release.Hit, last.ID],
    ]);
  });

  it('a bullet that rests on an enemy only hits repeatedly if its skill has a duration', async () => {
    const one = addEnemy(0, 1000, 200);
    // With no speed, the bullet stays on the enemy for its whole lifetime of one second.
    const restingOptions = { startPos: { x: 200, y: 0 }, speed: 0, lifeTime: 1 };
    await fireBullet(giveSkill(hero, { isPen: 900, damCd: 0.25 }), restingOptions);
    await game.runSeconds(1.2);
    expect(getLostHealth(one)).toBe(10);
    await fireBullet(giveSkill(hero, { isPen: 900, damCd: 0.25, dur: 1 }), restingOptions);
    // Running 1.2 seconds each time makes sure that the first bullet is gone before the second one
    // starts.
    await game.runSeconds(1.2);
    // This total includes the 10 from the first bullet, so the second one must have hit at least
    // three times.
    expect(getLostHealth(one)).toBeGreaterThanOrEqual(40);
  });
});

it('a bullet can trigger sub-skills throughout its flight', async () => {
  const { id } = addSubSkillRow();
  const skill = giveSkill(hero, { subId: [[id, Release.Process, SpawningPos.Current]] });
  // The sub-skill's `fire` is replaced, so the calls are counted without spawning further bullets.
  const fire = vi.spyOn(skill.subSkill[0].skill!, 'fire').mockReturnValue();
  await fireBullet(skill, { lifeTime: 0.55 });
  await game.runSeconds(1);
  // Five calls in 0.55 seconds are about one per tenth of a second.
  expect(fire).toHaveBeenCalledTimes(5);
});

it('a reused bullet keeps no data from its previous flight', async () => {
  const skill = giveSkill(hero, { bulletId: 2 });
  // Each of these options differs from its default, so anything that survives the reuse is noticed
  // below.
  const bulletOptions = {
    size: 200,
    lotId: 5,
    targetPos: { x: 9, y: 9 },
    shootDir: { x: 1, y: 0 },
    ignore: [7],
    lifeTime: 0.05,
  };
  // The 27 additional frames last much longer than the lifetime of 0.05 seconds, so the bullet is
  // back in the pool afterwards.
  const first = await fireBullet(skill, bulletOptions, 30);
  // Set directly on the bullet and not through its options, so resetting the `vo` alone wouldn't
  // clear it.
  first.isRotate = 300;
  const plainSkill = giveSkill(hero, { bulletId: addBulletRow('Bullet_11000') });
  // The zero vector replaces the default direction of `fireBullet`. Otherwise `shootDir` couldn't
  // be compared with an empty vector.
  const second = await fireBullet(plainSkill, { shootDir: Vec2.ZERO });
  // Proves that the node was really reused. With a new node, the checks below would pass without
  // testing anything.
  expect(second.node).toBe(first.node);
  const { size, lotId, targetPos, shootDir, ignore } = second.vo;
  expect([size, lotId, targetPos, shootDir, ignore]).toEqual([0, 0, new Vec2(), new Vec2(), []]);
  expect(second.collider).toMatchObject({ size: { width: 26 } });
  expect(second.node.getComponentInChildren(Sprite)!.spriteFrame).toBeNull();
  expect(second.hitID.size).toBe(0);
  expect(second.isRotate).toBe(0);
});

it('an enemy can suppress the hit spark on itself, but not those on other enemies', async () => {
  const showEffect = vi.spyOn(world, 'showEffectByType');
  const sparklessEnemy = addEnemy(200);
  // The flag is changed on the hurt that the bullet passes in. It must not carry over to the hit
  // on the second enemy.
  vi.spyOn(sparklessEnemy, 'behit').mockImplementation((hurt) => {
    hurt.hasBehitEffect = false;
    return hurt;
  });
  addEnemy(300);
  await fireBullet(giveSkill(hero, { isPen: 2, hitEffect: 'Effect_HitSpark' }), {}, 60);
  // With `isPen: 2`, a second exit of `HitEnd` shows that the bullet reached the second enemy, so
  // the single spark below belongs to that one.
  expect(recordedBulletExits[1][0]).toBe(Release.HitEnd);
  expect(showEffect).toHaveBeenCalledOnce();
});

it('a copied bullet counts as the same hit, but has its own damage record', () => {
  const skill = giveSkill(hero);
  const one = skill.getBulletVo({ startPos: { x: 1, y: 2 }, ignore: [3] });
  const other = BulletVoPool.spawn().copy(one);
  expect(other).toMatchObject({ startPos: { x: 1, y: 2 }, ignore: [3], belongSkill: skill });
  expect(other.hurt).not.toBe(one.hurt);
  // The shared `hid` marks both as one hit. The hurt itself is a separate object that points to
  // the copy, so changing one doesn't affect the other.
  expect([other.hurt.hid, other.hurt.baseVal, other.hurt.bulletVo]).toEqual([one.hurt.hid, 10, other]);
  // No bullet was spawned for these two, so the test has to return them to the pool itself.
  BulletVoPool.despawn(one);
  BulletVoPool.despawn(other);
});

describe('a flying bullet', () => {
  /** Returns the bullet's positions, recorded every tenth of a second until the bullet is removed. */
  async function recordPositions(
    bullet: BulletBase,
    seconds: number,
    frameSeconds?: number,
  ): Promise<Point[]> {
    const positions: Point[] = [];
    for (let i = 0; i < seconds * 10; i++) {
      // Six frames of the default length make a tenth of a second. For another frame length the
      // number is calculated, for example 3 frames for 1/30.
      await game.runFrames(frameSeconds ? Math.round(0.1 / frameSeconds) : 6, frameSeconds);
      // Checked before recording, so the last entry is a position from the flight and not from a
      // removed bullet.
      if (!bullet.isActive) break;
      const { x, y } = bullet.node;
      positions.push({ x, y });
    }
    return positions;
  }

  // The bullet flies to the upper right. The right edge at 300 is closer along its path than the
  // top at 600, so x is reversed first and then y. Two reflections give three directions.
  it('bounces off the edges of the screen as often as its skill allows', async () => {
    const skillColumns = { bulletId: addBulletRow('Bullet_11200'), reflexCount: 2, barrangeSpeed: 2000 };
    const bullet = await fireBullet(giveSkill(hero, skillColumns), {
      shootDir: { x: 0.6, y: 0.8 },
      lifeTime: 9,
    });
    // A set keeps the order of insertion and drops repetitions, so it becomes the sequence of
    // directions.
    const directions = new Set<string>();
    while (bullet.isActive) {
      const { x, y } = bullet.vo.shootDir;
      directions.add(`${x} ${y}`);
      await game.runFrame();
    }
    expect([...directions]).toEqual(['0.6 0.8', '-0.6 0.8', '-0.6 -0.8']);
    expect(recordedBulletExits).toEqual([[Release.TimeEnd, undefined]]);
  });

  it('falls and slows down in the same way at any frame rate', async () => {
    for (const [prefab, speed] of [
      ['Bullet_40000', 400],
      ['Bullet_11341', 700],
    ] as const) {
      const skill = giveSkill(hero, { bulletId: addBulletRow(prefab) });
      const flownDistances: Point[] = [];
      // Both runs last 1.5 seconds, with 45 long frames or 180 short ones.
      for (const frameSeconds of [1 / 30, 1 / 120]) {
        const bullet = await fireBullet(skill, { speed, lifeTime: 3 });
        // Only some of the bullet classes have `set`, hence the optional call.
        (bullet as Bullet_Arrow).set?.({ angle: -45, power: 200 });
        const from = bullet.node.position.clone();
        await game.runFrames(Math.round(1.5 / frameSeconds), frameSeconds);
        flownDistances.push(bullet.node.position.sub(from));
        // The lifetime of 3 seconds isn't over yet, so the bullet is removed by hand before the
        // next run.
        bullet.removeEntityToUpdate();
        await game.runFrame();
      }
      // A precision of -1 permits a difference of less than 5 units. The height gets a wider
      // tolerance of 20.
      expect(flownDistances[0].x).toBeCloseTo(flownDistances[1].x, -1);
      expect(Math.abs(flownDistances[0].y - flownDistances[1].y)).toBeLessThan(20);
    }
  });

  it('can fly over the enemies in front of its target', async () => {
    const nearEnemy = addEnemy(150);
    const target = addEnemy(600);
    // The skill could hit many enemies, so the near one is spared because of the flight path and
    // not because the hits were used up.
    const skillColumns = { bulletId: addBulletRow('Bullet_9997'), isPen: 900 };
    await fireBullet(giveSkill(hero, skillColumns), { targetPos: target.position, speed: 200 });
    await game.runSeconds(1.5);
    expect([getLostHealth(nearEnemy) > 0, getLostHealth(target) > 0]).toEqual([false, true]);
    expect(recordedBulletExits.at(-1)).toEqual([Release.TimeEnd, undefined]);
  });

  it('flies faster in an arc if the game speed is higher', async () => {
    const target = addEnemy(1500);
    // At normal speed, 1500 units at 1000 per second take at least 1.5 seconds. Three times as
    // fast, that is 0.5, which fits into the 0.6 seconds below.
    world.gameSpeed = 3;
    const skillColumns = { bulletId: addBulletRow('Bullet_11002'), barrangeSpeed: 1000 };
    await fireBullet(giveSkill(hero, skillColumns), { targetPos: target.position, lifeTime: 2 });
    await game.runSeconds(0.6);
    expect(getLostHealth(target)).toBe(10);
  });

  // With frames of 0.08 seconds, the first bullet covers about 88 units per frame and the second
  // one about 18. Coming within 1 unit therefore requires the last step to end on the target
  // instead of passing it.
  it.each([
    ['flies in an arc', 'Bullet_11002', 1100],
    ['is thrown', 'Bullet_9997', 220],
  ])('reaches its target exactly if it %s, no matter how long the frames are', async (_, prefab, speed) => {
    const targetPos = new Vec2(50, 200);
    const bullet = await fireBullet(giveSkill(hero, { bulletId: addBulletRow(prefab) }), {
      targetPos,
      speed,
    });
    let shortestDistance = Number.POSITIVE_INFINITY;
    while (bullet.isActive) {
      // Measured before each frame, so the position before the removal is included, but not the
      // one after it.
      shortestDistance = Math.min(shortestDistance, bullet.position.distance(targetPos));
      await game.runFrame(0.08);
    }
    expect(shortestDistance).toBeLessThan(1);
  });

  it('only returns to its owner if the owner has the boomerang buff', async () => {
    const skillColumns = { bulletId: addBulletRow('Bullet_11142'), dis: 500, barrangeSpeed: 1000 };
    const outwardPath = await recordPositions(await fireBullet(giveSkill(hero, skillColumns)), 4);
    expect(outwardPath.at(-1)!.y).toBeGreaterThan(2500);
    // The buff stays on the hero, so the flight without it has to come first.
    giveBuff(hero, [['isBoomerang', 1]]);
    const returnPath = await recordPositions(await fireBullet(giveSkill(hero, skillColumns)), 4);
    // The second bullet must turn back before 800 and be on its way down at the end, whereas the
    // first one has passed 2500.
    expect(Math.max(...returnPath.map(({ y }) => y))).toBeLessThan(800);
    expect(returnPath.at(-1)!.y).toBeLessThan(400);
  });

  it('homes in on one target, and then on another one', async () => {
    // The enemies stand on opposite sides, so a bullet that flies straight up or keeps to its
    // first target can't hit both.
    const enemies = [addEnemy(300, 1000, -250), addEnemy(600, 1000, 250)];
    const skillColumns = { bulletId: addBulletRow('Bullet_11083'), isPen: 900, barrangeSpeed: 600 };
    await fireBullet(giveSkill(hero, skillColumns), { lifeTime: 8 });
    await game.runSeconds(8);
    expect(enemies.map((each) => getLostHealth(each) > 0)).toEqual([true, true]);
  });

  it("doesn't follow its target when the pool reuses it as another enemy", async () => {
    const target = addEnemy(500);
    await game.runFrame();
    const skillColumns = { bulletId: addBulletRow('Bullet_11083'), barrangeSpeed: 300 };
    const { node } = await fireBullet(giveSkill(hero, skillColumns));
    // `init` makes the same object a new enemy, as reuse by the pool does. If the bullet still
    // followed the object, it would turn towards x = 2000.
    target.init();
    target.setPosition({ x: 2000, y: 0 });
    await game.runSeconds(0.8);
    expect(node.x).toBeCloseTo(0);
  });

  it('turns around if the only target is directly behind it', async () => {
    const target = addEnemy(500);
    await game.runFrame();
    const skillColumns = { bulletId: addBulletRow('Bullet_11083'), isPen: 900, barrangeSpeed: 1000 };
    // The bullet starts at 700 and flies up, while the target is at 500 on the same line. The turn
    // is exactly 180 degrees, so neither side is the shorter one, and the bullet still has to pick
    // one.
    const positions = await recordPositions(
      await fireBullet(giveSkill(hero, skillColumns), { lifeTime: 4, startPos: { x: 0, y: 700 } }),
      4,
    );
    expect(Math.max(...positions.map(({ y }) => y))).toBeLessThan(1600);
    // More than 10 means that it came back for at least a second hit.
    expect(getLostHealth(target)).toBeGreaterThan(10);
  });

  it('circles around its owner', async () => {
    const skillColumns = { bulletId: addBulletRow('Bullet_11462'), area: 200, barrangeSpeed: 1600 };
    const positions = await recordPositions(
      await fireBullet(giveSkill(hero, skillColumns), { lifeTime: 5 }),
      4,
    );
    // The first 15 positions, or 1.5 seconds, are skipped because the bullet first has to reach
    // its orbit. The distance is measured from the origin, where the hero stands.
    const distances = positions.slice(15).map(({ x, y }) => Math.hypot(x, y));
    expect(Math.min(...distances)).toBeGreaterThan(80);
    expect(Math.max(...distances)).toBeLessThan(220);
  });
});

/**
 * Only the file names are used and no prefab is loaded here. A new prefab in this folder is tested
 * automatically.
 */
const bulletPrefabNames = Object.keys(import.meta.glob('../../../assets/prefabs/entity/fight/Bullet/*.tsx'))
  .map((file) => file.split('/').at(-1)!.replace('.tsx', ''))
  // The sniper's aiming line isn't a bullet. `Bullet_RigidBody` is tested with the modes that use it.
  .filter((name) => name !== 'sniperLine' && name !== 'Bullet_RigidBody');

it.each([...bulletPrefabNames, 'TrackBullet', 'BounceBullet', 'MineBullet'])(
  '%s flies among enemies, and is removed at the end of its lifetime',
  async (name) => {
    // These three classes have no prefab file in the folder, so a minimal one with the class and a
    // circle collider is registered under the path where bullets are looked up.
    if (!bulletPrefabNames.includes(name)) {
      const root = { name, components: [{ class: name }, { class: 'FCircleCollider' }] };
      assets.resources.addAsset(`entity/fight/Bullet/${name}`, new Prefab({ name, root }));
    }
    for (const y of [100, 250, 400]) addEnemy(y);
    const skill = giveSkill(hero, { bulletId: addBulletRow(name), isPen: 900, dur: 1, repelDic: 100 });
    await fireBullet(skill, { lifeTime: 2, speed: 400, targetPos: { x: 0, y: 400 } });
    // The lifetime is 2 seconds, which leaves 1.5 for endings that take longer.
    await game.runSeconds(3.5);
    expect(world.bulletList.size).toBe(0);
  },
);

it('a ray connects two fighters until one of them dies', async () => {
  const one = addEnemy(300);
  const skill = giveSkill(hero, { bulletId: addBulletRow('Bullet_11601'), isPen: 900, dur: 3 });
  const ray = await fireBullet<Bullet_Ligature>(skill, { lifeTime: 3 });
  ray.setTarget(hero, one);
  // The ray starts with a length of 30 and only later spans the 300 units to the enemy.
  expect(ray.node.height).toBeCloseTo(30);
  await game.runSeconds(0.5);
  expect(ray.node).toMatchObject({ height: 300, angle: 0 });
  expect(getLostHealth(one)).toBeGreaterThan(0);
  // The ray has used little more than 0.5 of its 3 seconds, so its end within three frames can
  // only come from the death.
  one.isDead = true;
  await game.runFrames(3);
  expect(ray.isActive).toBe(false);
});

it("a bullet's own buffs change its speed, size and damage", async () => {
  const bullet = await fireBullet(giveSkill(hero), { speed: 100 });
  // The columns in the second argument replace the `movespeed` pair in the first one, so the speed
  // bonus counts once. The results are 100 × 2 = 200, a scale of 1 × 2 = 2, and 10 × 1.5 = 15
  // damage.
  giveBuff(bullet, [['movespeed', 1]], {
    attr: [GameatrDefine.movespeed, GameatrDefine.modeScale, GameatrDefine.roleatk],
    value: [[1], [1], [0.5]],
  });
  expect([bullet.maxSpeed, bullet.node.scale, bullet.vo.hurt.baseVal]).toEqual([200, 2, 15]);
});
