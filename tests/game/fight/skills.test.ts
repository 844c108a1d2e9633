/*
 * Runs skills in a simulated fight and checks when they cast, how buffs alter their values, how
 * sub-skills are triggered and what individual skill classes do. One game serves the whole run,
 * while each test gets a fresh fight with a hero who has no skills yet. A typical test adds
 * enemies, gives the hero a skill, lets game time pass and then inspects the world. Many tests
 * first swap the fight's bullet spawning for a recorder, which collects position, direction and
 * values in a shared list. Tests about real hits, rays or hooks leave the spawning working,
 * because they need bullets that exist in the world.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { log } from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import { assetLoader } from '#game/framework/loader/AssetLoader';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Role } from '#game/module/fight/entity/Role';
import type { Skill_Magazine } from '#game/module/fight/skill/list/Skill_Magazine';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { BOOMERANG_BUFF_ID } from '../../../assets/tables/facts/weapons';
import { giveBuff } from './buffFixtures';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addMonster } from './monsterFixtures';
import {
  addBulletRow,
  addHeroWithoutSkills,
  addSubSkillRow,
  createSkillRow,
  giveSkill,
} from './skillFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

const { Release, SelectType, SpawningPos } = GameSeting;

const SLOWNESS_BUFF_ID = 1001;

interface RecordedBullet {
  x: number;
  y: number;
  /** Direction in degrees, counter-clockwise from straight up. */
  direction: number;
  vo: BulletVo;
}

/**
 * With an interval of 0 this role acts in each frame instead of ten times per second. The test of
 * cast frequency needs both kinds, since rounding to frames affects them differently.
 */
class HeroActingEveryFrame extends Role {
  protected override readonly _logicTime = 0;
}

let world: FightWorld;
let hero: OrganismBase;
/**
 * Replaced by a new list before each test. The recorder pushes into whatever list this variable
 * holds at that moment.
 */
let recordedBullets: RecordedBullet[];

beforeEach(() => {
  world = startFight();
  world.scenceSize = [-300, 300, -600, 600];
  hero = addHeroWithoutSkills(world);
  // A launch point at zero adds no shift of its own to the coordinates and angles that the tests
  // compare exactly.
  hero.skillMgr!.launchPoint.setVal(0, 0);
  recordedBullets = [];
});

/** Makes the fight record new bullets in `recordedBullets` instead of firing them. */
function recordBulletsInsteadOfFiring(): void {
  // Only this fight's method is replaced. The next test starts another fight, so nothing has to be
  // restored.
  world.spawnBullet = (_path, vo) => {
    const { startPos, shootDir } = vo;
    // Straight up (0, 1) gives 0, left (-1, 0) gives 90 and right (1, 0) gives -90. The final `||
    // 0` turns -0 into 0, because `toEqual` treats the two as different.
    const direction = Math.round((Math.atan2(-shootDir.x, shootDir.y) * 180) / Math.PI) || 0;
    recordedBullets.push({ x: Math.round(startPos.x), y: Math.round(startPos.y), direction, vo });
    // This promise stays pending, so whoever waits for the bullet doesn't continue with an object
    // that doesn't exist.
    return new Promise(() => {});
  };
}
/**
 * The height comes first because most enemies stand straight above the origin: `addEnemy(0, 400)`
 * puts one to the right, at x = 400 and y = 0.
 */
const addEnemy = (y = 300, x = 0, hp = 1000) => addFighter(world, { position: { x, y }, attributes: { hp } });
const getBulletDirections = () => recordedBullets.map(({ direction }) => direction);

it('a skill gives buffs to its owner when he gets the skill, and to the enemies that it hits', async () => {
  const enemy = addEnemy(100);
  const buffId: BagSkillRow['buffId'] = [
    [BOOMERANG_BUFF_ID, Release.OnLoad, SpawningPos.Self, 0],
    [SLOWNESS_BUFF_ID, Release.Hit, SpawningPos.HitEnemy, 0],
  ];
  // Bullets aren't recorded here, since the second buff needs a real hit. The high speed brings
  // the bullet to the enemy, 100 units away, within the half second.
  giveSkill(hero, { barrangeSpeed: 1000, buffId }, true);
  await game.runSeconds(0.5);
  expect(hero.buffMgr!.get(BOOMERANG_BUFF_ID)).toBeTruthy();
  expect(enemy.buffMgr!.get(SLOWNESS_BUFF_ID)).toBeTruthy();
});

describe('the casts of a skill', () => {
  it('start after a full cooldown, and the next cooldown begins after the last release', async () => {
    recordBulletsInsteadOfFiring();
    const times: number[] = [];
    const reported: string[] = [];
    hero.node.on(ListenID.Fight_OnSkill, () => {
      reported.push('release');
      times.push(world.gameTime);
    });
    hero.node.on(ListenID.Fight_EntityUseSkillEnd, () => reported.push('end'));
    const start = world.gameTime;
    // One release fires 5 bullets 0.1 s apart and is followed by a pause of 1 s, so releases begin
    // roughly 1.5 s apart. Three of them, with a cooldown of 2 s before and after, take less than
    // 8 s, so the 9 s below also include the first release of the next cast.
    giveSkill(hero, { cd: 2, releaseCount: 3, releaseCd: 1, barrageNum: 5, barrageCd: 0.1 }, true);
    addEnemy();
    await game.runSeconds(9);
    const [first, second, third, next] = times.map((time) => time - start);
    expect(first).toBeGreaterThan(1.99);
    expect(first).toBeLessThan(2.3);
    // With 0 digits, `toBeCloseTo` accepts a difference of less than 0.5 s.
    for (const gap of [second - first, third - second]) expect(gap).toBeCloseTo(1.6, 0);
    // The gap contains the firing of the third release, about 0.4 s, and then the full cooldown of
    // 2 s. If the cooldown began with the cast, the gap would be much shorter.
    expect(next - third).toBeGreaterThan(2.4);
    expect(reported.slice(0, 5)).toEqual(['release', 'release', 'release', 'end', 'release']);
    // Three releases of 5 bullets make 15, and the next cast may already have added some.
    expect(recordedBullets.length).toBeGreaterThanOrEqual(15);
  });

  it('only apply the bonus for last attacks to the last bullet of the last release', async () => {
    recordBulletsInsteadOfFiring();
    giveBuff(hero, [['lastAttackCrit', 0.5]]);
    // Two releases of 2 bullets make 4, and only the fourth may get the bonus. The cooldown of 5 s
    // keeps a second cast out of the 7 s, which would add more entries.
    giveSkill(hero, { cd: 5, barrageNum: 2, releaseCount: 2 }, true);
    addEnemy();
    await game.runSeconds(7);
    expect(recordedBullets.map(({ vo }) => vo.hurt.critRate)).toEqual([0, 0, 0, 0.5]);
  });

  it('are more frequent even if the cooldown is only slightly shorter', async () => {
    addEnemy();
    const [slow, quick] = [0.3, 0.27].map((cd) => giveSkill(hero, { cd, skillClass: 'Skill_Default' }, true));
    const casts: unknown[] = [];
    hero.node.on(ListenID.Fight_OnSkill, (skill) => void casts.push(skill));
    // Casting is blocked for a while first, to check that the skills don't make up for the lost
    // time afterwards. Counting these 2 s too, the slow skill could reach 32 / 0.3, about 106
    // casts, which is above the limit of 100 below.
    world.canSkill = false;
    await game.runSeconds(2);
    world.canSkill = true;
    await game.runSeconds(30);
    const times = (skill: unknown) => casts.filter((cast) => cast === skill).length;
    expect(times(slow)).toBeLessThan(30 / 0.3);
    // The cooldowns differ by a ninth, so about 11% more casts are ideal and 5% are demanded. If
    // both cooldowns were rounded up to the same number of logic steps, the counts would be equal.
    expect(times(quick)).toBeGreaterThan(1.05 * times(slow));
  });

  // The columns are the fighter's class, the cooldown and the two frame rates. At 25 frames per
  // second a cooldown of 0.1 s ends after 2.5 frames. If the remainder were dropped, each cast
  // would wait for 3 frames, or 0.12 s, and 10 s would hold about 83 casts instead of 100.
  it.each([
    ['a fighter that acts ten times per second', Role, 0.1, 120, 25],
    ['a fighter that acts in every frame', HeroActingEveryFrame, 0.05, 60, 20],
  ])('are as frequent on a slow phone as on a fast one for %s', async (_fighter, type, cd, quick, slow) => {
    addEnemy();
    recordBulletsInsteadOfFiring();
    // This is a second hero. The one from `beforeEach` has no skill, so he adds nothing to the
    // count.
    giveSkill(addHeroWithoutSkills(world, type), { cd }, true);
    const countCastsAt = async (frames: number): Promise<number> => {
      recordedBullets.length = 0;
      // Both rates cover the same 10 s: 1200 frames of 1/120 s, for example, or 250 frames of 1/25
      // s.
      await game.runFrames(10 * frames, 1 / frames);
      return recordedBullets.length;
    };
    const casts = await countCastsAt(quick);
    // One cast of difference is allowed, because the second count continues in the same fight and
    // a cast can fall on either side of the boundary.
    expect(Math.abs((await countCastsAt(slow)) - casts)).toBeLessThanOrEqual(1);
  });

  it('wait for an enemy in range, unless the skill has no range', async () => {
    recordBulletsInsteadOfFiring();
    // At 900 units the enemy is out of reach for both skills with a range of 500, the one that
    // aims and the one that shoots straight ahead.
    addEnemy(900);
    const straightAhead = { tartype: SelectType.JoytPos };
    giveSkill(hero, { ...straightAhead, dis: 500 }, true);
    giveSkill(hero, { dis: 500, tartype: SelectType.Nearby }, true);
    await game.runSeconds(1);
    expect(recordedBullets).toEqual([]);
    // A `dis` of 0 means no range, so this skill doesn't need the enemy to come closer. Only one
    // cooldown of 0.5 s fits into the 0.7 s, and the single recorded bullet also shows that the
    // first two skills are still waiting.
    giveSkill(hero, { ...straightAhead, dis: 0, cd: 0.5 }, true);
    await game.runSeconds(0.7);
    expect(getBulletDirections()).toEqual([0]);
  });

  it('also start when an enemy touches the hero, if the bullets fly straight ahead', async () => {
    recordBulletsInsteadOfFiring();
    addEnemy(10);
    giveSkill(hero, { tartype: SelectType.JoytPos, dis: 500, cd: 0.5 }, true);
    await game.runSeconds(0.7);
    expect(getBulletDirections()).toEqual([0]);
  });
});

it('buffs change the values of a skill without changing its table row', () => {
  const skill = giveSkill(hero, { dam: 2, cd: 4, damCd: 0, barrageNum: 1, dis: 100, isPen: 1 });
  giveBuff(hero, [
    ['skilldam', 0.5],
    ['cd', -0.5],
    ['skillcdval', -0.5],
    ['damcd', -1],
    ['barrageNum', -3],
    ['attackarea', 1],
    ['penNum', 2],
    ['combo', 1],
  ]);
  // Factors apply before fixed amounts: `dam` is 2 × 1.5 = 3 and `cd` is 4 × 0.5 - 0.5 = 1.5.
  // Values have lower limits, so `damCd` stops at 0.1 instead of -1 and `barrageNum` at 1 instead
  // of -2. The range doubles to 200, `isPen` becomes 1 + 2 = 3, and `combo` adds a second release.
  const { dam, cd, damCd, barrageNum, dis, isPen, releaseCount } = skill.cutVo;
  expect([dam, cd, damCd, barrageNum, dis, isPen, releaseCount]).toEqual([3, 1.5, 0.1, 1, 200, 3, 2]);
  // The changed values live in `cutVo`, while the row keeps its 2. Otherwise a buff would be
  // applied again on top of its own result.
  expect(skill.skillCfg.dam).toBe(2);
});

it('random bullet positions are around the owner, but not inside him, and within the range of the skill', () => {
  // Far from the origin, positions that ignore where the owner stands would be thousands of units
  // off and fail the upper limit. The hero has to move before he gets the skill.
  hero.setPosition({ x: 5000, y: 5000 });
  const { rangeRadio, dis } = giveSkill(hero, { barrageNum: 20, dis: 400 });
  const distances = rangeRadio.map((place) => place.distance({ x: 5000, y: 5000 }));
  expect(Math.min(...distances)).toBeGreaterThanOrEqual(hero.radius);
  expect(Math.max(...distances)).toBeLessThan(dis);
});

describe("a fighter's skills", () => {
  it('include only one level of each skill, and replacing a level is reported once', async () => {
    const reported: number[][] = [];
    const recordSkills = (skills: readonly { id: number }[]) => reported.push(skills.map(({ id }) => id));
    Notifier.addListener(ListenID.Fight_OnSkillChange, recordSkills, null);
    const row = createSkillRow();
    hero.addSkillByData(row, true, true);
    // An id higher by 1 counts as the next level and takes the place of the old one. The start
    // flag isn't passed here, so it has to be carried over from the replaced skill.
    const next = hero.addSkillByData({ ...row, id: row.id + 1 })!;
    const other = giveSkill(hero);
    await game.runSeconds(0.5);
    expect(hero.skillMgr!.skills).toEqual([next, other]);
    expect(next.isStartSkill).toBe(true);
    // All three additions happen before any time passes, and they lead to a single report with the
    // final list. The replaced level doesn't appear in it.
    expect(reported).toEqual([[next.id, other.id]]);
    // The notifier doesn't belong to the fight, so the listener is taken off here rather than left
    // for later tests.
    Notifier.removeListener(ListenID.Fight_OnSkillChange, recordSkills, null);
  });

  it('stay the same if the next level of a skill has an unknown class', () => {
    const skill = giveSkill(hero);
    // The error is announced before the call that causes it.
    game.expectError('Skill_Nowhere');
    expect(
      hero.addSkillByData({ ...skill.skillCfg, id: skill.id + 1, skillClass: 'Skill_Nowhere' }),
    ).toBeUndefined();
    // The old level may only be dropped once the new one could be created. In the other order, the
    // hero would end up with no skill here.
    expect(hero.skillMgr!.skills).toEqual([skill]);
  });

  it('are sorted by range when they are ready, starting with the longest range', async () => {
    const [a, b, c] = [500, 900, 900].map((dis) => giveSkill(hero, { dis }).id);
    await game.runSeconds(0.3);
    // Of two skills with the same range, the one added later comes first, hence c before b.
    expect(hero.skillMgr!.getReadySkill(0).map(({ id }) => id)).toEqual([c, b, a]);
    expect(hero.skillMgr!.maxGap).toBe(900);
    // The skills were given without the automatic flag. They are found when asked for with 0, but
    // not with the default argument.
    expect(hero.skillMgr!.getReadySkill()).toEqual([]);
  });
});

describe('sub-skills', () => {
  const createParentSkill = (subRelease: number, otherColumns: Partial<BagSkillRow> = {}) => {
    const subSkill = addSubSkillRow({ skillClass: 'Skill_AtkDefault', dam: 0.5, ...otherColumns });
    const skill = giveSkill(hero, {
      dam: 4,
      subRelease,
      subId: [[subSkill.id, Release.Hit, SpawningPos.Current, 0.2]],
    });
    // Reports hits to the parent skill directly, without any bullet of its own. Each hit happens
    // at a new enemy, and a copy of the position is passed on so that it stays put if the enemy
    // moves.
    const hit = (times: number) => {
      for (let i = 0; i < times; i++) skill.checkSubSkill(Release.Hit, { pos: addEnemy().position.clone() });
    };
    return { skill, hit, subSkill };
  };

  it('fire as often per cast as the parent skill allows, even if they are triggered more often', async () => {
    recordBulletsInsteadOfFiring();
    const { hit, skill } = createParentSkill(2);
    hit(5);
    await game.runSeconds(0.5);
    // Five hits give only two bullets. Their damage multiplies both skills' factors: an attack of
    // 10 × 4 × 0.5 = 20. The height of 300 shows that they start at the enemy that was hit, not at
    // the hero.
    expect(recordedBullets.map(({ y, vo }) => [y, vo.hurt.baseVal])).toEqual([
      [300, 20],
      [300, 20],
    ]);
    // These two calls stand for a new cast of the parent skill, which renews the allowance. The
    // next five hits therefore add two bullets, which makes four.
    skill.excute([]);
    skill.setCoolingTime();
    hit(5);
    await game.runSeconds(0.5);
    expect(recordedBullets).toHaveLength(4);
    expect(recordedBullets[0].vo.belongSkill.belongSkillID).toBe(skill.id);
  });

  it('end when their owner is removed, but bullets in flight still hit', async () => {
    const target = addEnemy(700);
    const friend = addFighter(world, { camp: CampType.One });
    const { id } = addSubSkillRow({ skillClass: 'Skill_RangeBomb' });
    giveSkill(
      friend,
      { cd: 0.5, barrangeSpeed: 1000, subId: [[id, Release.HitEnd, SpawningPos.Current]] },
      true,
    );
    // The bullet leaves after the cooldown of 0.5 s and needs about 0.7 s for the 700 units, so it
    // is still on its way when its owner is removed.
    await game.runSeconds(0.8);
    friend.removeEntityToUpdate();
    await game.runSeconds(1);
    // The bullet itself takes 10 of the 1000 health points. The bomb that would follow at the end
    // of the hit belongs to the removed owner and adds no damage.
    expect(target.curHp).toBe(990);
    expect(world.bulletList.size).toBe(0);
  });

  it('never fire if the parent skill allows none, unless a buff triggers them', async () => {
    recordBulletsInsteadOfFiring();
    const { hit, subSkill } = createParentSkill(0);
    hit(3);
    await game.runSeconds(0.5);
    expect(recordedBullets).toEqual([]);
    // Called on the manager, the sub-skill doesn't go through the parent skill, so the parent's
    // allowance of 0 doesn't hold it back.
    hero.skillMgr!.useSubSkill([subSkill.id, Release.Hit, SpawningPos.Self], Release.Hit, {});
    await game.runSeconds(0.5);
    expect(recordedBullets).toHaveLength(1);
  });
});

describe('the skill class', () => {
  /** Gives the hero a skill of this class, and returns the bullets that he fires within `seconds`. */
  async function getFiredBullets(
    skillClass: string,
    otherColumns: Partial<BagSkillRow>,
    seconds = 0.5,
  ): Promise<RecordedBullet[]> {
    recordBulletsInsteadOfFiring();
    // Without a pause between bullets, a cast fires all of them at once. With a cooldown of 0.3 s,
    // the default 0.5 s hold one cast and 0.9 s hold two. The caller's columns come last and can
    // override these values.
    giveSkill(hero, { skillClass, barrageCd: 0, cd: 0.3, ...otherColumns }, true);
    await game.runSeconds(seconds);
    // This is the shared list itself, so it keeps growing if a test lets more time pass.
    return recordedBullets;
  }

  it('Skill_ParallelFire fires bullets side by side, in volleys', async () => {
    addEnemy();
    const bullets = await getFiredBullets('Skill_ParallelFire', { barrageNum: 3, offSet: 30 }, 0.9);
    // The bullets are 30 units apart and centred on the hero. `lotId` counts the volleys, so both
    // casts have the same places but different numbers.
    expect(bullets.map(({ x, vo }) => [x, vo.lotId])).toEqual(
      [-30, 0, 30].map((x) => [x, 1]).concat([-30, 0, 30].map((x) => [x, 2])),
    );
  });

  it('Skill_MultiBullet fires a fan of bullets towards its target, wherever the hero and the target are', async () => {
    hero.setPosition({ x: 1000, y: 1000 });
    // The target is at the same height and 300 units to the left, which is direction 90. The fan
    // spreads 20 degrees to each side of it. Aiming from the origin instead of from the hero would
    // give other angles.
    addEnemy(1000, 700);
    await getFiredBullets('Skill_MultiBullet', { barrageNum: 3, barrageAngle: 20, offSet: 1 });
    expect(getBulletDirections()).toEqual([70, 90, 110]);
  });

  it('Skill_Flower turns further with each bullet, and continues from there in the next cast', async () => {
    addEnemy();
    await getFiredBullets('Skill_Flower', { barrageNum: 3, barrageAngle: 30, offSet: 1 }, 0.9);
    // The second cast goes on with 120 instead of starting again at 30.
    expect(getBulletDirections()).toEqual([30, 60, 90, 120, 150, 180]);
  });

  it('Skill_StruckLightning waits until an enemy is near, and then strikes immediately', async () => {
    await getFiredBullets('Skill_StruckLightning', { tartype: SelectType.Self }, 1);
    expect(recordedBullets).toEqual([]);
    addEnemy(200, 50);
    // This is shorter than the cooldown of 0.3 s, so the strike only comes in time if the skill
    // stayed ready while it found no enemy. The recorded place is the enemy's, not the hero's.
    await game.runSeconds(0.2);
    expect(recordedBullets.map(({ x, y }) => [x, y])).toEqual([[50, 200]]);
  });

  // With 6 mines, one cast runs through all three distances. With a single mine it takes three
  // casts, so the skill has to remember its place in the sequence from one cast to the next.
  it.each([1, 6])(
    'Skill_PosExcute lays mines alternately far away, in the middle and nearby, with %d mines per cast',
    async (barrageNum) => {
      addEnemy();
      recordBulletsInsteadOfFiring();
      const mines = { skillClass: 'Skill_PosExcute', tartype: SelectType.Self, barrageCd: 0, dis: 1000 };
      const skill = giveSkill(hero, { ...mines, barrageNum, cd: 0.3 }, true);
      const rows: number[] = [];
      // Bound to the skill, so that the wrapper below can still call the original method after
      // replacing it.
      const fire = skill.fire.bind(skill);
      skill.fire = (trigger) => {
        // Sorts heights into bands of 450 units: 0 to 449 is row 0, 450 to 899 is row 1 and 900 to
        // 1349 is row 2.
        rows.push(Math.floor(trigger.pos.y / 450));
        fire(trigger);
      };
      await game.runSeconds(1.5);
      expect(rows.slice(0, 3)).toEqual([2, 1, 0]);
    },
  );

  it('Skill_Sniper shows an aiming line during its cooldown, which disappears with the skill', async () => {
    const target = addEnemy();
    recordBulletsInsteadOfFiring();
    const skill = giveSkill(hero, { skillClass: 'Skill_Sniper', cd: 1 }, true);
    const findAimingLine = () => hero.node.getChildByName('sniperLine');
    await game.runSeconds(0.7);
    expect(findAimingLine()).toMatchObject({ active: true, height: 1200, angle: 0 });
    // The target dies after 0.7 s of the cooldown of 1 s. The skill has to choose the other enemy
    // before it fires, so the only shot goes to the right.
    target.isDead = true;
    const other = addEnemy(0, 400);
    await game.runSeconds(0.6);
    expect(getBulletDirections()).toEqual([-90]);
    expect(other.isActive).toBe(true);
    hero.skillMgr!.clearByID(skill.id);
    await game.runFrame();
    expect(findAimingLine()).toBeNull();
  });

  it('Skill_Sniper aims at another enemy if the pool reuses its target', async () => {
    const target = addEnemy();
    recordBulletsInsteadOfFiring();
    giveSkill(hero, { skillClass: 'Skill_Sniper', cd: 1 }, true);
    await game.runSeconds(0.7);
    // Initialising the same object again imitates reuse by the pool: the skill's old reference now
    // points to a living fighter far away. Checking only whether the target is dead wouldn't
    // notice the change.
    target.init();
    target.setPosition({ x: 0, y: 9999 });
    addEnemy(0, 400);
    await game.runSeconds(0.6);
    expect(getBulletDirections()).toEqual([-90]);
  });

  it('Skill_Sniper loads its aiming line again if this fails at first', async () => {
    addEnemy();
    vi.spyOn(log, 'warn').mockReturnValue();
    // Only the next load fails, and later ones reach the real loader. The fake must be in place
    // before the skill is given, which is when the aiming line is needed.
    vi.spyOn(assetLoader, 'loadRes').mockImplementationOnce((_path, _type, _onProgress, done) =>
      done!(new Error('offline'), null as never),
    );
    // The cooldown of 9 s outlasts the 3 s of the test, so the line should be visible the whole
    // time once it has loaded.
    giveSkill(hero, { skillClass: 'Skill_Sniper', cd: 9 }, true);
    await game.runSeconds(3);
    expect(hero.node.getChildByName('sniperLine')).toMatchObject({ active: true });
  });

  it('Skill_ResidentWeapon shows its hooks side by side, and extends them with each cast', async () => {
    addEnemy();
    const hooks = { skillClass: 'Skill_ResidentWeapon', bulletId: addBulletRow('Bullet_7200'), isPen: 999 };
    const skill = giveSkill(hero, { ...hooks, barrageNum: 2, offSet: 40, dis: 800, dur: 2, cd: 0.5 }, true);
    const getHooks = () => skill.cutBullet.map(({ node: { x, opacity, height } }) => [x, opacity, height]);
    // The first cast comes after 0.5 s, so the hooks are seen here at rest. Two hooks 40 units
    // apart lie at -20 and 20.
    await game.runSeconds(0.4);
    expect(getHooks()).toEqual([
      [-20, 255, 100],
      [20, 255, 100],
    ]);
    // At 1.9 s in total, the cast that began after about 0.5 s is still within its duration of 2
    // s, so the hooks are extended to at least the range of 800.
    await game.runSeconds(1.5);
    expect(getHooks().every(([, , height]) => height >= 800)).toBe(true);
  });

  it('Skill_Magazine reloads only when its magazine is empty, even if a buff has enlarged the magazine', async () => {
    addEnemy();
    recordBulletsInsteadOfFiring();
    const row = { skillClass: 'Skill_Magazine', tartype: SelectType.JoytPos, barrageNum: 2, cd: 0.5 };
    const skill = giveSkill(hero, row, true) as Skill_Magazine;
    await game.runSeconds(0.2);
    // The magazine grows from 2 to 3 while it is in use.
    giveBuff(hero, [['barrageNum', 1]]);
    const seenBulletCounts = new Set<number>();
    for (let i = 0; i < 40; i++) {
      await game.runSeconds(0.1);
      seenBulletCounts.add(skill.cutMagazineNum);
    }
    // A 3 shows that a reload fills the enlarged magazine, and a 0 that it is emptied completely.
    // Reloading as soon as a bullet is missing would leave out the low counts.
    expect([...seenBulletCounts].sort()).toEqual([0, 1, 2, 3]);
  });

  it('Skill_LaserAnacampsis links its rays from enemy to enemy, starting with the strongest, and ends when the strongest dies', async () => {
    const [weakEnemy, strongEnemy, mediumEnemy] = [
      addEnemy(300, 0, 100),
      addEnemy(300, 200, 900),
      addEnemy(300, 400, 500),
    ];
    // Without damage nobody dies and the order by health stays the same. The duration of 2 s also
    // keeps the rays alive until the strongest enemy is killed after 1.2 s, so their end must come
    // from his death.
    const skillColumns = {
      bulletId: addBulletRow('Bullet_11240'),
      dur: 2,
      isPen: 900,
      dam: 0,
      barrageNum: 3,
    };
    giveSkill(hero, { skillClass: 'Skill_LaserAnacampsis', ...skillColumns, cd: 0.3 }, true);
    await game.runSeconds(1.2);
    expect(weakEnemy.isActive && mediumEnemy.isActive).toBe(true);
    // The rays start at the hero, at the strongest enemy and at the second strongest one.
    expect([...world.bulletList].map(({ node }) => node.x)).toEqual([0, 200, 400]);
    strongEnemy.isDead = true;
    await game.runSeconds(0.1);
    expect(world.bulletList.size).toBe(0);
  });

  it("Skill_LaserAnacampsis doesn't fire a ray that was removed while it was loading", async () => {
    addEnemy();
    const { spawnBullet } = world;
    world.spawnBullet = async (...how) => {
      // The method was taken off its object, so the world has to be passed as `this`.
      const ray = await spawnBullet.apply(world, how);
      // The ray is removed and given back to the pool before the skill receives it, as if this had
      // happened during loading. The skill must not put it back into the world.
      world.removeEntity(ray);
      ray.unuse();
      return ray;
    };
    const skillColumns = { bulletId: addBulletRow('Bullet_11240'), dur: 0.2 };
    giveSkill(hero, { skillClass: 'Skill_LaserAnacampsis', ...skillColumns, cd: 0.3 }, true);
    await game.runSeconds(0.5);
    expect(world.bulletList.size).toBe(0);
  });

  it('Skill_LaserAnacampsis deals about as much damage on a slow phone, even with a short ray', async () => {
    const target = addEnemy();
    world.gameSpeed = 2;
    // A frame at 15 per second takes 0.067 s, a third of the ray's 0.2 s, and the higher game
    // speed makes the steps coarser still. The ray is also shorter than its damage interval of 0.3
    // s, so losing a single hit per ray would cost much of the damage.
    const skillColumns = { bulletId: addBulletRow('Bullet_11240'), dur: 0.2, damCd: 0.3, isPen: 900 };
    giveSkill(hero, { skillClass: 'Skill_LaserAnacampsis', ...skillColumns, cd: 0.5 }, true);
    const lostHealth: number[] = [];
    for (const frames of [60, 15]) {
      const before = target.curHp;
      // Both frame rates run for 5 s, so the two losses can be compared directly.
      await game.runFrames(5 * frames, 1 / frames);
      lostHealth.push(before - target.curHp);
    }
    expect(lostHealth[1]! / lostHealth[0]!).toBeGreaterThan(0.7);
  });

  it('Skill_Gravel throws stones in all directions, and Skill_SummonParallelFire summons missiles in a row', async () => {
    recordBulletsInsteadOfFiring();
    const boss = await addMonster(game, world, { hp: 100 }, { x: 0, y: 400 });
    const stones = boss.addSkillByData(
      createSkillRow({ skillClass: 'Skill_Gravel', barrageNum: 4, offSet: 1 }),
      false,
    )!;
    await game.runSeconds(0.3);
    // The skill isn't automatic, so the test starts its search for a target by hand once it has
    // had time to get ready.
    stones.checkTarget();
    await game.runSeconds(0.6);
    // Four stones divide the circle into steps of 90 degrees, and the last one, at 270, is
    // recorded as -90.
    expect(getBulletDirections()).toEqual([0, 90, 180, -90]);

    const places: number[] = [];
    // Notes where each missile would appear. With null as the result, no monster is added to the
    // fight.
    world.bronMonsterMgr!.createMonster = async (_order, { x }) => {
      places.push(Math.round(x));
      return null;
    };
    // Puts the boss back to his starting place, since time has passed since he was added.
    boss.setPosition({ x: 0, y: 400 });
    const missileRow = createSkillRow({
      skillClass: 'Skill_SummonParallelFire',
      offSet: 100,
      barrageCd: 0.1,
      buffId: [[6660, Release.OnLoad, SpawningPos.Self, 0]],
    });
    const missiles = boss.addSkillByData(missileRow, false)!;
    missiles.excute([]);
    await game.runSeconds(2);
    // Measured from the first missile, so the test depends only on the spacing of 100 and not on
    // where the row begins.
    expect(places.map((x) => x - places[0])).toEqual([0, 100, 200, 300, 400, 500]);
  });

  it("Skill_Treat heals the home and Skill_Shield adds armour to it, depending on their owner's stats", async () => {
    const appliedEffects: Record<string, number> = {};
    // Fixed stats and replaced methods on this one hero make the results predictable. Each cast
    // overwrites the previous value, so it doesn't matter how many casts happen.
    Object.assign(hero, {
      extraProperty: { heal: 10, healRate: 0.1, armor: 100 },
      treat: ({ baseVal }: { baseVal: number }) => Object.assign(appliedEffects, { heal: baseVal }),
      addArmor: (armor: number) => Object.assign(appliedEffects, { armor }),
    });
    giveBuff(hero, [
      ['hpPer', 0.5],
      ['shieldPer', 0.5],
    ]);
    const self = { tartype: SelectType.Self, dam: 2 };
    giveSkill(hero, { skillClass: 'Skill_Treat', ...self }, true);
    giveSkill(hero, { skillClass: 'Skill_Shield', ...self }, true);
    await game.runSeconds(0.4);
    // Healing adds 10 × 2 from the fixed stat and 10% of 1000 health points, and the buff raises
    // the 120 to 180. The shield is 100 × 1.5 = 150, without the factor `dam`.
    expect(appliedEffects).toEqual({ heal: (20 + 100) * 1.5, armor: 150 });
  });
});
