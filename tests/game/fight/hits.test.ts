/*
 * Checks how a hit from one fighter on another is evaluated, and how buffs change the attributes
 * behind it. In each test a fresh attacker and target are created; the attacker's getHurt supplies
 * a damage record, behit on the target fills in its type and value, and undefined means that the
 * hit didn't count. Because the record is reused, its values must be read before the next hit. The
 * second group gives buffs directly to a fighter and compares its hit points and attributes before
 * and after.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { ListenID } from '#game/ListenID';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { Hurt } from '#game/module/fight/util/Hurt';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { giveBuff } from './buffFixtures';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

const { Type } = Hurt;
let world: FightWorld;
let attacker: OrganismBase;
let target: OrganismBase;

beforeEach(() => {
  world = startFight();
  // Without a critical chance the results are predictable, and an attack of 10 is the damage of a
  // plain hit.
  attacker = addFighter(world, { attributes: { crit: 0, atk: 10, CritNum: 2 } });
  target = addFighter(world);
});

describe('a hit', () => {
  it('damages each fighter that it meets, but only once per cooldown', async () => {
    const other = addFighter(world);
    const hurt = attacker.getHurt().set({ baseVal: 10.2, hurCd: 0.5, owner: attacker });
    // The base value of 10.2 is rounded up to 11. The cooldown is kept per target: the other
    // fighter is hit in between, but the second hit on the first target is refused.
    expect([target, other, target].map((fighter) => fighter.behit(hurt)?.val)).toEqual([11, 11, undefined]);
    await game.runSeconds(0.3);
    expect(target.behit(hurt)).toBeUndefined();
    await game.runSeconds(0.4);
    // After 0.7 seconds in total the cooldown of 0.5 has passed. The target has then lost 22 of
    // its 100 hit points, the other fighter 11.
    expect(target.behit(hurt)).toBe(hurt);
    expect([target.curHp, other.curHp]).toEqual([78, 89]);
  });

  it('without a skill keeps no data from the previous hit that used the same damage record', () => {
    const skill = { cutVo: {} } as BaseSkill;
    // Leaves traces in the shared record, which the next getHurt call has to clear.
    Object.assign(attacker.getHurt(), { ownerSkill: skill, hitBack: 50 });
    expect(attacker.getHurt()).toMatchObject({ ownerSkill: null, hitBack: 0 });
  });

  it('is evaluated separately for each target', () => {
    const guardedTarget = addFighter(world);
    giveBuff(guardedTarget, [['shieldBlock', 1]]);
    const hurt = attacker.getHurt().set({ baseVal: 10, critRate: 1, critValRate: 2 });
    // The value is read directly after the hit, since all three hits write to the same record. The
    // target comes up again after the blocked hit to show that the block doesn't carry over.
    const results = [target, guardedTarget, target].map((fighter) => [fighter.behit(hurt)!.type, hurt.val]);
    expect(results).toEqual([
      [Type.Critical, 20],
      [Type.Block, 0],
      [Type.Critical, 20],
    ]);
    hurt.critRate = 0;
    expect(target.behit(hurt)!.type).toBe(Type.Default);
    // A type that was set in advance is kept: neither the certain critical hit nor the block buff
    // replaces it.
    hurt.set({ type: Type.Slash, critRate: 1 });
    expect([target.behit(hurt)!.type, guardedTarget.behit(hurt)!.type]).toEqual([Type.Slash, Type.Slash]);
  });

  // An expected value of undefined means that behit returned nothing, while 0 is a hit that counts
  // but does no damage. The finishing buff includes its limit, so 30 hit points give 15 damage and
  // 31 give 10. A wounded target takes 10 * 1.25 = 12.5, rounded up to 13.
  it.each<[string, () => void, number | undefined]>([
    ['deals as much damage as the attack', () => {}, 10],
    [
      'deals more damage to targets with few hit points if the attacker has a finishing buff',
      () => {
        target.curHp = 30;
        giveBuff(attacker, [['slayingDamage_30', 0.5]]);
      },
      15,
    ],
    [
      'deals normal damage to other targets if the attacker has a finishing buff',
      () => {
        target.curHp = 31;
        giveBuff(attacker, [['slayingDamage_30', 0.5]]);
      },
      10,
    ],
    ['deals more damage to a wounded target', () => giveBuff(target, [['deepHurt', 0.25]]), 13],
    ['has no effect on an invincible target', () => giveBuff(target, [['invincible', 1]]), undefined],
    ['deals no damage if the attacker is disarmed', () => giveBuff(attacker, [['disarm', 1]]), 0],
    [
      'only removes a stack of resistance if the target has one',
      () => giveBuff(target, [['resistDam', 1]]),
      undefined,
    ],
  ])('%s', (_name, prepare, damage) => {
    // The preparation must run inside the test, because attacker and target don't exist yet when
    // the table is built.
    prepare();
    expect(target.behit(attacker.getHurt())?.val).toBe(damage);
  });

  it('deals damage again after the last stack of resistance was removed', () => {
    giveBuff(target, [['resistDam', 1]]);
    // The elements are evaluated in order: the first hit uses up the single stack, so the second
    // does damage.
    expect([target.behit(attacker.getHurt()), target.behit(attacker.getHurt())?.val]).toEqual([
      undefined,
      10,
    ]);
  });

  it('from a distance is stronger if the attacker has a buff for long-range hits', () => {
    const skill = { skillMainID: 9000, dis: 100, skillBuffItem: [], cutVo: {} } as unknown as BaseSkill;
    attacker.skillMgr = { skillIDs: [9000, 1], onBuff() {}, destroy() {} } as never;
    giveBuff(attacker, [['damdis', 0.5]], { otherValue: [1], skillId: [9000] });
    // This buff names another skill than the one that hits. If it were applied as well, the far
    // hit would be much stronger than 15.
    giveBuff(attacker, [['damdis', 7]], { otherValue: [1], skillId: [1] });
    const hit = () =>
      target.behit(attacker.getHurt().set({ baseVal: 10, owner: attacker, ownerSkill: skill }))!.val;
    // The bonus starts at the distance of exactly 100 given by the skill, so 99 still counts as
    // near.
    target.setPosition({ x: 99, y: 0 });
    const nearDamage = hit();
    target.setPosition({ x: 100, y: 0 });
    expect([nearDamage, hit()]).toEqual([10, 15]);
  });

  it('is reported to the attacker, but only while the attacker is alive', () => {
    const reportedHits: unknown[] = [];
    attacker.node.on(ListenID.Fight_SpawnHurt, (...args: unknown[]) => reportedHits.push(args));
    const hurt = attacker.getHurt();
    target.behit(hurt);
    attacker.isDead = true;
    target.behit(hurt);
    expect(reportedHits).toEqual([[hurt, target]]);
  });
});

describe('the attributes of a fighter', () => {
  // The fighters start with a maximum of 100 and are set to 50. A maximum of 150 keeps the half,
  // which is 75; a maximum of 40 cuts the hit points down to 40.
  it.each<[string, Parameters<typeof giveBuff>[1], number]>([
    ['keep the percentage of hit points when the maximum rises', [['hp', 0.5]], 75],
    ['reduce the hit points when the maximum falls below them', [['hp', -0.6]], 40],
    ["don't change the hit points when a buff only affects the attack", [['roleatk', 1]], 50],
  ])('%s', (_name, attributes, hp) => {
    target.curHp = 50;
    giveBuff(target, attributes);
    expect(target.curHp).toBeCloseTo(hp);
  });

  it('change with the buffs, and return to their old values when the buffs are removed', () => {
    const { speed, atk } = target.property!.set({ speed: 100, atk: 10 }).base;
    giveBuff(target, [
      ['movespeed', -1.5],
      ['roleatk', 1],
      ['roleatkval', 5],
      ['modeScale', 0.5],
    ]);
    const { cut } = target.property!;
    // A speed change of -150 percent stops at 0 instead of turning negative. The flat bonus is
    // added before the percentage: (10 + 5) * 2 = 30, not 25.
    expect([cut.speed, target.maxSpeed, cut.atk, target.node.scale]).toEqual([0, 0, 30, 1.5]);
    target.buffMgr!.clearBuff();
    expect([cut.speed, target.maxSpeed, cut.atk, target.node.scale]).toEqual([speed, speed, atk, 1]);
  });

  it('without hit points result in a health of 0 percent', () => {
    target.property!.set({ hp: 0 });
    target.updateProperty();
    target.initHp();
    // With a maximum of 0 the progress would be 0 / 0, so it has to be 0 explicitly and not NaN.
    expect([target.curHp, target.curHpProgress]).toEqual([0, 0]);
  });

  it('increase healing if the fighter has a healing buff', () => {
    giveBuff(target, [['hpPer', 0.2]]);
    target.curHp = 10;
    target.treat(attacker.getHurt().set({ baseVal: 20 }));
    // The healing of 20 grows by 20 percent to 24, which is added to the 10 hit points left.
    expect(target.curHp).toBe(34);
  });
});
