import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Role } from '#game/module/fight/entity/Role';
import type { Skill_Magazine } from '#game/module/fight/skill/list/Skill_Magazine';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { give } from './buffStage';
import { addFighter, endFight, fightStage, startFight } from './fightStage';
import { addMonster } from './monsterStage';
import { addCaster, learn, lookOf, skillRow, subSkillRow } from './skillStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

const { Release, SelectType, SpawningPos } = GameSeting;

interface Shot {
  x: number;
  y: number;
  /** Degrees counter-clockwise from up. */
  way: number;
  vo: BulletVo;
}

class Eager extends Role {
  protected override readonly _logicTime = 0;
}

let world: FightWorld;
let hero: OrganismBase;
let shots: Shot[];

beforeEach(() => {
  world = startFight();
  world.scenceSize = [-300, 300, -600, 600];
  hero = addCaster(world);
  hero.skillMgr!.launchPoint.setVal(0, 0);
  shots = [];
});

/** Shots are noted and don't fly. */
function noteShots(): void {
  world.spawnBullet = (_path, vo) => {
    const { startPos, shootDir } = vo;
    const way = Math.round((Math.atan2(-shootDir.x, shootDir.y) * 180) / Math.PI) || 0;
    shots.push({ x: Math.round(startPos.x), y: Math.round(startPos.y), way, vo });
    return new Promise(() => {});
  };
}
const foe = (y = 300, x = 0, hp = 1000) => addFighter(world, { at: { x, y }, attributes: { hp } });
const ways = () => shots.map(({ way }) => way);

describe('a cast', () => {
  it('comes after a whole cooldown, and counts the next one from its end', async () => {
    noteShots();
    const times: number[] = [];
    const told: string[] = [];
    hero.node.on(ListenID.Fight_OnSkill, () => {
      told.push('release');
      times.push(world.gameTime);
    });
    hero.node.on(ListenID.Fight_EntityUseSkillEnd, () => told.push('end'));
    const start = world.gameTime;
    learn(hero, { cd: 2, releaseCount: 3, releaseCd: 1, barrageNum: 5, barrageCd: 0.1 }, true);
    foe();
    await stage.seconds(9);
    const [first, second, third, next] = times.map((time) => time - start);
    expect(first).toBeGreaterThan(1.99);
    expect(first).toBeLessThan(2.3);
    for (const gap of [second - first, third - second]) expect(gap).toBeCloseTo(1.6, 0);
    expect(next - third).toBeGreaterThan(2.4);
    expect(told.slice(0, 5)).toEqual(['release', 'release', 'release', 'end', 'release']);
    expect(shots.length).toBeGreaterThanOrEqual(15);
  });

  it('gives the last shot of all its releases the bonus of the last', async () => {
    noteShots();
    give(hero, [['lastAttackCrit', 0.5]]);
    learn(hero, { cd: 5, barrageNum: 2, releaseCount: 2 }, true);
    foe();
    await stage.seconds(7);
    expect(shots.map(({ vo }) => vo.hurt.critRate)).toEqual([0, 0, 0, 0.5]);
  });

  it('comes sooner by however little its cooldown is shorter', async () => {
    foe();
    const [slow, quick] = [0.3, 0.27].map((cd) => learn(hero, { cd, skillClass: 'Skill_Default' }, true));
    const casts: unknown[] = [];
    hero.node.on(ListenID.Fight_OnSkill, (skill) => void casts.push(skill));
    world.canSkill = false;
    await stage.seconds(2);
    world.canSkill = true;
    await stage.seconds(30);
    const times = (skill: unknown) => casts.filter((cast) => cast === skill).length;
    expect(times(slow)).toBeLessThan(30 / 0.3);
    expect(times(quick)).toBeGreaterThan(1.05 * times(slow));
  });

  it.each([
    { who: 'whoever acts ten times a second', type: Role, cd: 0.1, quick: 120, slow: 25 },
    { who: 'whoever acts in every frame', type: Eager, cd: 0.05, quick: 60, slow: 20 },
  ])('comes as often on a slow phone, from $who', async ({ type, cd, quick, slow }) => {
    foe();
    noteShots();
    learn(addCaster(world, type), { cd }, true);
    const castsAt = async (frames: number): Promise<number> => {
      shots.length = 0;
      await stage.frames(10 * frames, 1 / frames);
      return shots.length;
    };
    const casts = await castsAt(quick);
    expect(Math.abs((await castsAt(slow)) - casts)).toBeLessThanOrEqual(1);
  });

  it('waits for somebody in reach, unless it has no reach of its own', async () => {
    noteShots();
    foe(900);
    const ahead = { tartype: SelectType.JoytPos };
    learn(hero, { ...ahead, dis: 500 }, true);
    learn(hero, { dis: 500, tartype: SelectType.Nearby }, true);
    await stage.seconds(1);
    expect(shots).toEqual([]);
    learn(hero, { ...ahead, dis: 0, cd: 0.5 }, true);
    await stage.seconds(0.7);
    expect(ways()).toEqual([0]);
  });

  it('comes also from within an enemy, when it flies straight ahead', async () => {
    noteShots();
    foe(10);
    learn(hero, { tartype: SelectType.JoytPos, dis: 500, cd: 0.5 }, true);
    await stage.seconds(0.7);
    expect(ways()).toEqual([0]);
  });
});

it('buffs raise a skill’s values, each in its own way', () => {
  const skill = learn(hero, { dam: 2, cd: 4, damCd: 0, barrageNum: 1, dis: 100, isPen: 1 });
  give(hero, [
    ['skilldam', 0.5],
    ['cd', -0.5],
    ['skillcdval', -0.5],
    ['damcd', -1],
    ['barrageNum', -3],
    ['attackarea', 1],
    ['penNum', 2],
    ['combo', 1],
  ]);
  const { dam, cd, damCd, barrageNum, dis, isPen, releaseCount } = skill.cutVo;
  expect([dam, cd, damCd, barrageNum, dis, isPen, releaseCount]).toEqual([3, 1.5, 0.1, 1, 200, 3, 2]);
  expect(skill.skillCfg.dam).toBe(2);
});

it('random places lie around the owner, within his reach', () => {
  hero.setPosition({ x: 5000, y: 5000 });
  const { rangeRadio, dis } = learn(hero, { barrageNum: 20, dis: 400 });
  const distances = rangeRadio.map((place) => place.distance({ x: 5000, y: 5000 }));
  expect(Math.min(...distances)).toBeGreaterThanOrEqual(hero.radius);
  expect(Math.max(...distances)).toBeLessThan(dis);
});

describe('a fighter’s skills', () => {
  it('are one of a family: a new level takes the place, and tells the screen once', async () => {
    const told: number[][] = [];
    const hear = (skills: readonly { id: number }[]) => told.push(skills.map(({ id }) => id));
    Notifier.addListener(ListenID.Fight_OnSkillChange, hear, null);
    const row = skillRow();
    hero.addSkillByData(row, true, true);
    const next = hero.addSkillByData({ ...row, id: row.id + 1 })!;
    const other = learn(hero);
    await stage.seconds(0.5);
    expect(hero.skillMgr!.skills).toEqual([next, other]);
    expect(next.isStartSkill).toBe(true);
    expect(told).toEqual([[next.id, other.id]]);
    Notifier.removeListener(ListenID.Fight_OnSkillChange, hear, null);
  });

  it('stay when the next level is of no class', () => {
    const skill = learn(hero);
    stage.expectError('Skill_Nowhere');
    expect(
      hero.addSkillByData({ ...skill.skillCfg, id: skill.id + 1, skillClass: 'Skill_Nowhere' }),
    ).toBeUndefined();
    expect(hero.skillMgr!.skills).toEqual([skill]);
  });

  it('are told by reach when they are ready', async () => {
    const [a, b, c] = [500, 900, 900].map((dis) => learn(hero, { dis }).id);
    await stage.seconds(0.3);
    expect(hero.skillMgr!.getReadySkill(0).map(({ id }) => id)).toEqual([c, b, a]);
    expect(hero.skillMgr!.maxGap).toBe(900);
    expect(hero.skillMgr!.getReadySkill()).toEqual([]);
  });
});

describe('sub-skills', () => {
  const parent = (subRelease: number, more: Partial<BagSkillRow> = {}) => {
    const sub = subSkillRow({ skillClass: 'Skill_AtkDefault', dam: 0.5, ...more });
    const skill = learn(hero, {
      dam: 4,
      subRelease,
      subId: [[sub.id, Release.Hit, SpawningPos.Current, 0.2]],
    });
    const hit = (times: number) => {
      for (let i = 0; i < times; i++) skill.checkSubSkill(Release.Hit, { pos: foe().position.clone() });
    };
    return { skill, hit, sub };
  };

  it('fire as often in a cast as they are allowed, counted when they are triggered', async () => {
    noteShots();
    const { hit, skill } = parent(2);
    hit(5);
    await stage.seconds(0.5);
    expect(shots.map(({ y, vo }) => [y, vo.hurt.baseVal])).toEqual([
      [300, 20],
      [300, 20],
    ]);
    skill.excute([]);
    skill.setCoolingTime();
    hit(5);
    await stage.seconds(0.5);
    expect(shots).toHaveLength(4);
    expect(shots[0].vo.belongSkill.belongSkillID).toBe(skill.id);
  });

  it('end with their owner, whose shots fly on', async () => {
    const target = foe(700);
    const friend = addFighter(world, { camp: CampType.One });
    const { id } = subSkillRow({ skillClass: 'Skill_RangeBomb' });
    learn(friend, { cd: 0.5, barrangeSpeed: 1000, subId: [[id, Release.HitEnd, SpawningPos.Current]] }, true);
    await stage.seconds(0.8);
    friend.removeEntityToUpdate();
    await stage.seconds(1);
    expect(target.curHp).toBe(990);
    expect(world.bulletList.size).toBe(0);
  });

  it('never fire without an allowance, unless a buff asks for them', async () => {
    noteShots();
    const { hit, sub } = parent(0);
    hit(3);
    await stage.seconds(0.5);
    expect(shots).toEqual([]);
    hero.skillMgr!.useSubSkill([sub.id, Release.Hit, SpawningPos.Self], Release.Hit, {});
    await stage.seconds(0.5);
    expect(shots).toHaveLength(1);
  });
});

describe('classes', () => {
  /** What a skill of the class shoots within so many seconds. */
  async function cast(skillClass: string, more: Partial<BagSkillRow>, seconds = 0.5): Promise<Shot[]> {
    noteShots();
    learn(hero, { skillClass, barrageCd: 0, cd: 0.3, ...more }, true);
    await stage.seconds(seconds);
    return shots;
  }

  it('shoots side by side, in volleys', async () => {
    foe();
    const made = await cast('Skill_ParallelFire', { barrageNum: 3, offSet: 30 }, 0.9);
    expect(made.map(({ x, vo }) => [x, vo.lotId])).toEqual(
      [-30, 0, 30].map((x) => [x, 1]).concat([-30, 0, 30].map((x) => [x, 2])),
    );
  });

  it('fans out toward its target, wherever the two stand', async () => {
    hero.setPosition({ x: 1000, y: 1000 });
    foe(1000, 700);
    await cast('Skill_MultiBullet', { barrageNum: 3, barrageAngle: 20, offSet: 1 });
    expect(ways()).toEqual([70, 90, 110]);
  });

  it('turns on from petal to petal, and from cast to cast', async () => {
    foe();
    await cast('Skill_Flower', { barrageNum: 3, barrageAngle: 30, offSet: 1 }, 0.9);
    expect(ways()).toEqual([30, 60, 90, 120, 150, 180]);
  });

  it('strikes nobody while nobody is near, and then at once', async () => {
    await cast('Skill_StruckLightning', { tartype: SelectType.Self }, 1);
    expect(shots).toEqual([]);
    foe(200, 50);
    await stage.seconds(0.2);
    expect(shots.map(({ x, y }) => [x, y])).toEqual([[50, 200]]);
  });

  it.each([1, 6])('lays mines far, in the middle and near in turns, %d a cast', async (barrageNum) => {
    foe();
    noteShots();
    const mines = { skillClass: 'Skill_PosExcute', tartype: SelectType.Self, barrageCd: 0, dis: 1000 };
    const skill = learn(hero, { ...mines, barrageNum, cd: 0.3 }, true);
    const rows: number[] = [];
    const fire = skill.fire.bind(skill);
    skill.fire = (trigger) => {
      rows.push(Math.floor(trigger.pos.y / 450));
      fire(trigger);
    };
    await stage.seconds(1.5);
    expect(rows.slice(0, 3)).toEqual([2, 1, 0]);
  });

  it('aims with a line while it cools down, and takes it along when it goes', async () => {
    const target = foe();
    noteShots();
    const skill = learn(hero, { skillClass: 'Skill_Sniper', cd: 1 }, true);
    const line = () => hero.node.getChildByName('sniperLine');
    await stage.seconds(0.7);
    expect(line()).toMatchObject({ active: true, height: 1200, angle: 0 });
    target.isDead = true;
    const other = foe(0, 400);
    await stage.seconds(0.6);
    expect(ways()).toEqual([-90]);
    expect(other.isActive).toBe(true);
    hero.skillMgr!.clearByID(skill.id);
    await stage.frame();
    expect(line()).toBeNull();
  });

  it('reloads when its magazine is empty, though it may have grown meanwhile', async () => {
    foe();
    noteShots();
    const row = { skillClass: 'Skill_Magazine', tartype: SelectType.JoytPos, barrageNum: 2, cd: 0.5 };
    const skill = learn(hero, row, true) as Skill_Magazine;
    await stage.seconds(0.2);
    give(hero, [['barrageNum', 1]]);
    const left = new Set<number>();
    for (let i = 0; i < 40; i++) {
      await stage.seconds(0.1);
      left.add(skill.cutMagazineNum);
    }
    expect([...left].sort()).toEqual([0, 1, 2, 3]);
  });

  it('leaps on with a ray to the strongest, and lets go when the first one dies', async () => {
    const [weak, strong, near] = [foe(300, 0, 100), foe(300, 200, 900), foe(300, 400, 500)];
    const look = { bulletId: lookOf('Bullet_11240'), dur: 2, isPen: 900, dam: 0, barrageNum: 3 };
    learn(hero, { skillClass: 'Skill_LaserAnacampsis', ...look, cd: 0.3 }, true);
    await stage.seconds(1.2);
    expect(weak.isActive && near.isActive).toBe(true);
    expect(world.bulletList.size).toBe(3);
    strong.isDead = true;
    await stage.seconds(0.1);
    expect(world.bulletList.size).toBe(0);
  });

  it('fires no ray that has gone with its fight before it was laid', async () => {
    foe();
    const { spawnBullet } = world;
    world.spawnBullet = async (...how) => {
      const ray = await spawnBullet.apply(world, how);
      world.removeEntity(ray);
      ray.unuse();
      return ray;
    };
    const look = { bulletId: lookOf('Bullet_11240'), dur: 0.2 };
    learn(hero, { skillClass: 'Skill_LaserAnacampsis', ...look, cd: 0.3 }, true);
    await stage.seconds(0.5);
    expect(world.bulletList.size).toBe(0);
  });

  it('hurts as much with a short ray on a slow phone', async () => {
    const target = foe();
    world.gameSpeed = 2;
    const look = { bulletId: lookOf('Bullet_11240'), dur: 0.2, damCd: 0.3, isPen: 900 };
    learn(hero, { skillClass: 'Skill_LaserAnacampsis', ...look, cd: 0.5 }, true);
    const losses: number[] = [];
    for (const frames of [60, 15]) {
      const before = target.curHp;
      await stage.frames(5 * frames, 1 / frames);
      losses.push(before - target.curHp);
    }
    expect(losses[1]! / losses[0]!).toBeGreaterThan(0.7);
  });

  it('throws stones all around, and calls missiles in a row', async () => {
    noteShots();
    const boss = await addMonster(stage, world, { hp: 100 }, { x: 0, y: 400 });
    const stones = boss.addSkillByData(
      skillRow({ skillClass: 'Skill_Gravel', barrageNum: 4, offSet: 1 }),
      false,
    )!;
    await stage.seconds(0.3);
    stones.checkTarget();
    await stage.seconds(0.6);
    expect(ways()).toEqual([0, 90, 180, -90]);

    const places: number[] = [];
    world.bronMonsterMgr!.createMonster = async (_order, { x }) => {
      places.push(Math.round(x));
      return null;
    };
    boss.setPosition({ x: 0, y: 400 });
    const call = skillRow({
      skillClass: 'Skill_SummonParallelFire',
      offSet: 100,
      barrageCd: 0.1,
      buffId: [[6660, Release.OnLoad, SpawningPos.Self, 0]],
    });
    const missiles = boss.addSkillByData(call, false)!;
    missiles.excute([]);
    await stage.seconds(2);
    expect(places.map((x) => x - places[0])).toEqual([0, 100, 200, 300, 400, 500]);
  });

  it('heals and armours a home, by its owner’s figures', async () => {
    const got: Record<string, number> = {};
    Object.assign(hero, {
      extraProperty: { heal: 10, healRate: 0.1, armor: 100 },
      treat: ({ baseVal }: { baseVal: number }) => Object.assign(got, { heal: baseVal }),
      addArmor: (armor: number) => Object.assign(got, { armor }),
    });
    give(hero, [
      ['hpPer', 0.5],
      ['shieldPer', 0.5],
    ]);
    const self = { tartype: SelectType.Self, dam: 2 };
    learn(hero, { skillClass: 'Skill_Treat', ...self }, true);
    learn(hero, { skillClass: 'Skill_Shield', ...self }, true);
    await stage.seconds(0.4);
    expect(got).toEqual({ heal: (20 + 100) * 1.5, armor: 150 });
  });
});
