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
import { BronMonsterManger } from '#game/module/fight/Monster/BronMonsterManger';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import { buffRow, give, sumOf } from './buffStage';
import { addFighter, endFight, fightStage, startFight } from './fightStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

let world: FightWorld;
let hero: Role;
let enemy: OrganismBase;

beforeEach(() => {
  world = startFight();
  hero = addFighter(world, { type: Role, camp: CampType.One, attributes: { hp: 1000, atk: 10, crit: 0 } });
  world.mainRole = hero;
  enemy = addFighter(world, { at: { x: 100, y: 0 }, attributes: { hp: 1000, atk: 20, crit: 0 } });
});

const hit = (target: OrganismBase, by: OrganismBase) => target.behit(by.getHurt());
/** The hit points that somebody loses meanwhile. */
async function loss(of: OrganismBase, seconds: number): Promise<number> {
  const before = of.curHp;
  await stage.seconds(seconds);
  return before - of.curHp;
}
/** A buff whose start hook has run. */
async function started(...row: Parameters<typeof buffRow>): Promise<BuffItem> {
  const buff = give(hero, ...row);
  await stage.seconds(0.05);
  return buff;
}

describe('layers that events bring', () => {
  it('come with each hit, up to the cap', async () => {
    const buff = await started([['skilldam', 0.1]], { className: 'Buff_OnSpawnHurt', isOverlay: 3 });
    const layers = [buff.buffLayer];
    for (let i = 0; i < 4; i++) {
      hit(enemy, hero);
      layers.push(buff.buffLayer);
    }
    expect(layers).toEqual([0, 1, 2, 3, 3]);
    expect(sumOf(hero, 'skilldam')).toBeCloseTo(0.3);
  });

  it('stay while the same victim is hit, and go with anybody who was', async () => {
    const other = addFighter(world, { at: { x: 200, y: 0 } });
    const buff = await started([], { className: 'Buff_AtkFocus', isOverlay: 9 });
    const layers = [enemy, enemy, other, other].map((victim) => {
      hit(victim, hero);
      return buff.buffLayer;
    });
    enemy.node.emit(ListenID.Fight_Dead);
    layers.push(buff.buffLayer);
    hit(other, hero);
    expect([...layers, buff.buffLayer]).toEqual([1, 2, 0, 1, 0, 1]);
  });

  it('come with time, faster than periods go', async () => {
    const buff = await started([], { className: 'Buff_OnTime', otherValue: [0.5], isOverlay: 3 });
    await stage.seconds(1.3);
    expect(buff.buffLayer).toBe(2);
    await stage.seconds(2);
    expect(buff.buffLayer).toBe(3);
  });
});

describe('damage and healing', () => {
  it('burns at the start and then every second, at a share of the attack of whoever lit it', async () => {
    give(hero, [['buffDam', 0.5]], { className: 'Buff_Hurt', otherValue: [0.5], time: 5 }).setCaster(enemy);
    expect(await loss(hero, 0.1)).toBe(10);
    expect(await loss(hero, 0.9)).toBe(0);
    expect(await loss(hero, 0.3)).toBe(10);
  });

  it('tickles when nobody lit it, or he is gone', async () => {
    give(hero, [['buffDam', 0.5]], { className: 'Buff_Hurt' });
    expect(await loss(hero, 0.1)).toBe(1);
    give(hero, [['buffDam', 0.5]], { className: 'Buff_Hurt' }).setCaster(enemy);
    enemy.removeEntityToUpdate();
    expect(await loss(hero, 0.1)).toBe(1);
  });

  it('reaches those around, of the side that the row names', async () => {
    const far = addFighter(world, { at: { x: 700, y: 0 } });
    await stage.seconds(0.1);
    const around = { className: 'Buff_VicinityHurt', effectArea: 300, object: 1 };
    give(hero, [['buffDam', 2]], around).setCaster(hero);
    await stage.seconds(0.1);
    expect([enemy, far, hero].map(({ curHp, maxAllHp }) => maxAllHp - curHp)).toEqual([20, 0, 0]);
  });

  it('wears down or heals by a share of the hit points, never critically', async () => {
    give(hero, [['recover', -0.1]], { className: 'Buff_ContinuousRecovery', time: 0.5 });
    expect(await loss(hero, 0.6)).toBe(100);
    give(hero, [['hpPer', 0.2]]);
    give(hero, [['recover', 0.05]], { className: 'Buff_ContinuousRecovery', time: 0.5 });
    expect(await loss(hero, 0.6)).toBe(-60);
  });

  it("gives back a share of the damage dealt, and leaves the hit's own damage alone", async () => {
    await started([['vampireEffect', 0.5]], { className: 'Buff_Vampire', isOverlay: 3 });
    hero.curHp = 500;
    hit(enemy, hero);
    expect([hero.curHp, enemy.curHp]).toEqual([505, 990]);
  });

  it('comes back to the attacker after a moment', async () => {
    await started([['ReboundDamVal', 7]], { className: 'Buff_ReboundDam' });
    hero.node.emit(ListenID.Fight_BeHit, enemy.getHurt());
    expect(await loss(enemy, 0.4)).toBe(0);
    expect(await loss(enemy, 0.3)).toBe(7);
  });

  it('ends a life at once', async () => {
    give(hero, [], { className: 'Buff_SetSlash' }).setCaster(enemy);
    await stage.seconds(0.1);
    expect([hero.curHp < 0, hero.buffMgr!.bufflist.length]).toEqual([true, 0]);
  });

  it('is taken by a full stack, layer by layer', async () => {
    const buff = await started([['resistDam', 1]], { className: 'Buff_ResistDamage', isOverlay: 3 });
    const landed = [1, 2, 3, 4].map(() => !!hit(hero, enemy));
    expect([landed, hero.buffMgr!.bufflist.includes(buff)]).toEqual([[false, false, false, true], false]);
  });
});

it('armour grows with hits, from the first layer on', async () => {
  give(hero, [['shieldPer', 0.5]]);
  await started([['shieldval', 10]], { className: 'Buff_OnSpawnHurtAddArmor', isOverlay: 3 });
  hit(enemy, hero);
  expect(hero.curArmor).toBe(15);
});

it('an aura reaches its holder only like the others of his camp, and fades without him', async () => {
  const friend = addFighter(world, { camp: CampType.One, at: { x: 50, y: 0 } });
  const halo = await started([['movespeed', 0.5]], { className: 'Buff_Halo', object: 2, effectArea: 300 });
  expect(sumOf(hero, 'movespeed')).toBe(0);
  await stage.seconds(1.2);
  expect([hero, friend, enemy].map((one) => sumOf(one, 'movespeed'))).toEqual([0.5, 0.5, 0]);
  hero.buffMgr!.clearBuff(halo);
  await stage.seconds(1.2);
  expect([hero, friend].map((one) => sumOf(one, 'movespeed'))).toEqual([0, 0]);
});

it('help comes once while the hit points are low, and once more each round', async () => {
  world.bronMonsterMgr = Object.assign(world.gameNode.addComponent(BronMonsterManger), { cutStatus: 1 });
  const help = buffRow([], { isOverlay: 9 });
  Cfg.Buff.addItems(help.id, help);
  await started([['addObjectBuff', help.id]], { className: 'Buff_HPLinkOnce', otherValue: [0.5] });
  const helped = () => hero.buffMgr!.get(help.id)?.buffLayer ?? 0;
  const beHit = () => hero.node.emit(ListenID.Fight_BeHit, enemy.getHurt());
  beHit();
  expect(helped()).toBe(0);
  hero.curHp = 400;
  beHit();
  beHit();
  expect([helped(), world.gameState]).toEqual([1, Game.State.START]);
  Notifier.send(ListenID.Fight_RoundState);
  beHit();
  expect(helped()).toBe(2);
});

it('money is paid once a layer', async () => {
  world.knapsackMgr = new KnapsackVo.Mgr(false, 'test');
  const row = buffRow([], {
    className: 'Buff_CurrencyReward',
    value: [[5]],
    otherValue: [CurrencyConfigDefine.Coin],
    isOverlay: 2,
  });
  for (let i = 0; i < 3; i++) {
    hero.addBuffByData(row);
    await stage.seconds(0.1);
  }
  expect(world.knapsackMgr.has(CurrencyConfigDefine.Coin)).toBe(10);
});

it('the hero becomes another one, with his skill and strength', async () => {
  const [archer, stats] = [Cfg.RoleUnlock.get(30307)!, Cfg.Role.find({ roleId: 30307, lv: 1 })!];
  give(hero, [['skilldam', 1]]);
  hero.addBuff(1039);
  await stage.seconds(0.1);
  expect([hero.myData, hero.skillMgr!.skillIDs]).toEqual([archer, [archer.startSkill]]);
  expect([hero.curHp, hero.property!.cut.atk, hero.buffMgr!.get(1039)]).toEqual([
    stats.hp,
    stats.atk,
    undefined,
  ]);
});
