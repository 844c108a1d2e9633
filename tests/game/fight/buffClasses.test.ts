import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { CampType } from '#game/module/fight/entity/CampType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Role } from '#game/module/fight/entity/Role';
import { Game } from '#game/module/fight/Game';
import { BronMonsterManger } from '#game/module/fight/waves/BronMonsterManger';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { createBuffRow, getBuffBonus, giveBuff } from './buffFixtures';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

let world: FightWorld;
let hero: Role;
let enemy: OrganismBase;

beforeEach(() => {
  world = startFight();
  hero = addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1000, atk: 10, crit: 0 } });
  world.mainRole = hero;
  enemy = addFighter(world, { position: { x: 100, y: 0 }, attributes: { hp: 1000, atk: 20, crit: 0 } });
});

const hitFighter = (target: OrganismBase, attacker: OrganismBase) => target.behit(attacker.getHurt());
/** Returns how many hit points the fighter loses within the given number of seconds. */
async function measureHealthLoss(fighter: OrganismBase, seconds: number): Promise<number> {
  const healthBefore = fighter.curHp;
  await game.runSeconds(seconds);
  return healthBefore - fighter.curHp;
}
/** Gives the hero a buff, and waits until the buff's `onLoad` hook has run. */
async function giveBuffAndWait(...rowArguments: Parameters<typeof createBuffRow>): Promise<BuffItem> {
  const buff = giveBuff(hero, ...rowArguments);
  await game.runSeconds(0.05);
  return buff;
}

describe('stacks that a buff gains from events', () => {
  it('increase with each hit that the hero lands, up to the maximum', async () => {
    const buff = await giveBuffAndWait([['skilldam', 0.1]], { className: 'Buff_OnSpawnHurt', isOverlay: 3 });
    const stackCounts = [buff.buffLayer];
    for (let i = 0; i < 4; i++) {
      hitFighter(enemy, hero);
      stackCounts.push(buff.buffLayer);
    }
    expect(stackCounts).toEqual([0, 1, 2, 3, 3]);
    expect(getBuffBonus(hero, 'skilldam')).toBeCloseTo(0.3);
  });

  it('increase while the hero hits the same target, and are lost when the target changes or dies', async () => {
    const other = addFighter(world, { position: { x: 200, y: 0 } });
    const buff = await giveBuffAndWait([], { className: 'Buff_AtkFocus', isOverlay: 9 });
    const stackCounts = [enemy, enemy, other, other].map((victim) => {
      hitFighter(victim, hero);
      return buff.buffLayer;
    });
    enemy.node.emit(ListenID.Fight_Dead);
    stackCounts.push(buff.buffLayer);
    hitFighter(other, hero);
    expect([...stackCounts, buff.buffLayer]).toEqual([1, 2, 0, 1, 0, 1]);
  });

  it('increase over time, even with an interval of less than a second', async () => {
    const buff = await giveBuffAndWait([], { className: 'Buff_OnTime', otherValue: [0.5], isOverlay: 3 });
    await game.runSeconds(1.3);
    expect(buff.buffLayer).toBe(2);
    await game.runSeconds(2);
    expect(buff.buffLayer).toBe(3);
  });
});

describe('a buff', () => {
  it('deals damage at the start and then every second, based on the attack of the fighter who caused the buff', async () => {
    giveBuff(hero, [['buffDam', 0.5]], { className: 'Buff_Hurt', otherValue: [0.5], time: 5 }).setCaster(
      enemy,
    );
    expect(await measureHealthLoss(hero, 0.1)).toBe(10);
    expect(await measureHealthLoss(hero, 0.9)).toBe(0);
    expect(await measureHealthLoss(hero, 0.3)).toBe(10);
  });

  it('deals only 1 damage if no fighter caused it, or if that fighter no longer exists', async () => {
    giveBuff(hero, [['buffDam', 0.5]], { className: 'Buff_Hurt' });
    expect(await measureHealthLoss(hero, 0.1)).toBe(1);
    giveBuff(hero, [['buffDam', 0.5]], { className: 'Buff_Hurt' }).setCaster(enemy);
    enemy.removeEntityToUpdate();
    expect(await measureHealthLoss(hero, 0.1)).toBe(1);
  });

  it('hurts nearby fighters of the side that its table row defines', async () => {
    const distantEnemy = addFighter(world, { position: { x: 700, y: 0 } });
    await game.runSeconds(0.1);
    const around = { className: 'Buff_VicinityHurt', effectArea: 300, object: 1 };
    giveBuff(hero, [['buffDam', 2]], around).setCaster(hero);
    await game.runSeconds(0.1);
    expect([enemy, distantEnemy, hero].map(({ curHp, maxAllHp }) => maxAllHp - curHp)).toEqual([20, 0, 0]);
  });

  it('takes or restores a percentage of the hit points, and is never critical', async () => {
    hero.property!.set({ crit: 1, CritNum: 2 });
    hero.updateProperty();
    giveBuff(hero, [['recover', -0.1]], { className: 'Buff_ContinuousRecovery', time: 0.5 });
    expect(await measureHealthLoss(hero, 0.6)).toBe(100);
    giveBuff(hero, [['hpPer', 0.2]]);
    giveBuff(hero, [['recover', 0.05]], { className: 'Buff_ContinuousRecovery', time: 0.5 });
    expect(await measureHealthLoss(hero, 0.6)).toBe(-60);
  });

  it('heals the attacker by a percentage of the damage, without reducing the damage', async () => {
    await giveBuffAndWait([['vampireEffect', 0.5]], { className: 'Buff_Vampire', isOverlay: 3 });
    hero.curHp = 500;
    hitFighter(enemy, hero);
    expect([hero.curHp, enemy.curHp]).toEqual([505, 990]);
  });

  it('reflects damage to the attacker after half a second', async () => {
    await giveBuffAndWait([['ReboundDamVal', 7]], { className: 'Buff_ReboundDam' });
    hero.node.emit(ListenID.Fight_BeHit, enemy.getHurt());
    expect(await measureHealthLoss(enemy, 0.4)).toBe(0);
    expect(await measureHealthLoss(enemy, 0.3)).toBe(7);
  });

  it('can kill a fighter immediately', async () => {
    giveBuff(hero, [], { className: 'Buff_SetSlash' }).setCaster(enemy);
    await game.runSeconds(0.1);
    expect([hero.curHp < 0, hero.buffMgr!.bufflist.length]).toEqual([true, 0]);
  });

  it('absorbs hits when it has its maximum number of stacks, one stack for each hit', async () => {
    const buff = await giveBuffAndWait([['resistDam', 1]], { className: 'Buff_ResistDamage', isOverlay: 3 });
    const hitsThatLanded = [1, 2, 3, 4].map(() => !!hitFighter(hero, enemy));
    expect([hitsThatLanded, hero.buffMgr!.bufflist.includes(buff)]).toEqual([
      [false, false, false, true],
      false,
    ]);
  });
});

it('a buff adds armour with each hit, starting with the first one', async () => {
  giveBuff(hero, [['shieldPer', 0.5]]);
  await giveBuffAndWait([['shieldval', 10]], { className: 'Buff_OnSpawnHurtAddArmor', isOverlay: 3 });
  hitFighter(enemy, hero);
  expect(hero.curArmor).toBe(15);
});

it('an aura affects its owner as well as his allies, and ends when it is removed', async () => {
  const ally = addFighter(world, { camp: CampType.One, position: { x: 50, y: 0 } });
  const aura = await giveBuffAndWait([['movespeed', 0.5]], {
    className: 'Buff_Halo',
    object: 2,
    effectArea: 300,
  });
  expect(getBuffBonus(hero, 'movespeed')).toBe(0);
  await game.runSeconds(1.2);
  expect([hero, ally, enemy].map((one) => getBuffBonus(one, 'movespeed'))).toEqual([0.5, 0.5, 0]);
  hero.buffMgr!.clearBuff(aura);
  await game.runSeconds(1.2);
  expect([hero, ally].map((one) => getBuffBonus(one, 'movespeed'))).toEqual([0, 0]);
});

it('a buff for low hit points is only given once per round', async () => {
  world.bronMonsterMgr = Object.assign(world.gameNode.addComponent(BronMonsterManger), { cutStatus: 1 });
  const helpBuff = createBuffRow([], { isOverlay: 9 });
  Cfg.Buff.addItems(helpBuff.id, helpBuff);
  await giveBuffAndWait([['addObjectBuff', helpBuff.id]], {
    className: 'Buff_HPLinkOnce',
    otherValue: [0.5],
  });
  const getHelpStacks = () => hero.buffMgr!.get(helpBuff.id)?.buffLayer ?? 0;
  const reportHit = () => hero.node.emit(ListenID.Fight_BeHit, enemy.getHurt());
  reportHit();
  expect(getHelpStacks()).toBe(0);
  hero.curHp = 400;
  reportHit();
  reportHit();
  expect([getHelpStacks(), world.gameState]).toEqual([1, Game.State.START]);
  Notifier.send(ListenID.Fight_RoundState);
  reportHit();
  expect(getHelpStacks()).toBe(2);
});

it('a buff with a reward pays its money once for each stack', async () => {
  world.knapsackMgr = new KnapsackVo.Mgr(false, 'test');
  const rowArguments = createBuffRow([], {
    className: 'Buff_CurrencyReward',
    value: [[5]],
    otherValue: [CurrencyConfigDefine.Coin],
    isOverlay: 2,
  });
  for (let i = 0; i < 3; i++) {
    hero.addBuffByData(rowArguments);
    await game.runSeconds(0.1);
  }
  expect(world.knapsackMgr.has(CurrencyConfigDefine.Coin)).toBe(10);
});

it("a buff can turn the hero into another one, with that hero's skill and stats", async () => {
  const [archer, stats] = [Cfg.RoleUnlock.get(30307)!, Cfg.Role.find({ roleId: 30307, lv: 1 })!];
  giveBuff(hero, [['skilldam', 1]]);
  hero.addBuff(1039);
  await game.runSeconds(0.1);
  expect([hero.myData, hero.skillMgr!.skillIDs]).toEqual([archer, [archer.startSkill]]);
  expect([hero.curHp, hero.property!.cut.atk, hero.buffMgr!.get(1039)]).toEqual([
    stats.hp,
    stats.atk,
    undefined,
  ]);
});
