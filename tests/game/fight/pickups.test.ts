import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { GameSeting } from '#game/GameSeting';
import { UIManager } from '#game/manager/UIManager';
import { CARD_CHOICE } from '#game/module/fight/buff/cards';
import type { Goods } from '#game/module/fight/entity/Goods';
import type { Role } from '#game/module/fight/entity/Role';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import type { Reward } from '#game/vo/Reward';
import { endFight, fightStage, startFight } from './fightStage';
import { addHero } from './monsterStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

const { Money } = GameSeting.GoodsType;
const COINS: Reward = { id: CurrencyConfigDefine.Coin, num: 3, type: Money };
let world: FightWorld;
let hero: Role;

beforeEach(() => {
  world = startFight();
  hero = addHero(world);
  world.knapsackMgr = new KnapsackVo.Mgr(false, StorageID.VIruRiza);
});

async function drop(what: Reward, x: number): Promise<Goods> {
  const goods = world.createGoods(what, { x, y: 0 });
  await stage.seconds(0.1);
  return goods;
}

describe('a pickup', () => {
  it('waits a second, jumps back, and then flies to the hero', async () => {
    const goods = await drop(COINS, 80);
    await stage.seconds(0.8);
    expect([goods.isPickUp, goods.node.x]).toEqual([false, 80]);
    await stage.seconds(0.25);
    expect(goods.node.x).toBeGreaterThan(100);
    await stage.seconds(0.5);
    expect([world.knapsackMgr!.has(COINS.id), goods.isActive]).toEqual([3, false]);
  });

  it('that is noticed while it falls flies to the hero at once', async () => {
    hero.property!.cut.Picking = Number.POSITIVE_INFINITY;
    world.newGoodsAm(COINS, { x: 0, y: 500 });
    await stage.seconds(1.6);
    expect(world.knapsackMgr!.has(COINS.id)).toBe(3);
  });

  it('comes down beside those that lie there already, but into no reach of which it fell out', async () => {
    world.gameCamera.cutZoomRatio = 0.6;
    hero.property!.cut.Picking = 210;
    for (let i = 0; i < 4; i++) world.newGoodsAm(COINS, { x: 350.3, y: 500 });
    await stage.seconds(5);
    const places = world._topEffectNode.children.filter(({ active }) => active).map(({ x }) => x);
    places.sort((a, b) => a - b);
    const gaps = places.slice(1).map((x, i) => x - places[i]);
    expect([places.length, Math.min(...gaps) >= 180]).toEqual([4, true]);
  });

  it('out of reach stays, and grants nothing when the fight ends', async () => {
    const goods = await drop(COINS, 900);
    await stage.seconds(3);
    expect([goods.isPickUp, goods.node.x, world.knapsackMgr!.has(COINS.id)]).toEqual([false, 900, 0]);
  });

  it('follows a hero who runs away', async () => {
    hero.property!.cut.Picking = 300;
    await drop(COINS, 250);
    await stage.seconds(1);
    for (let frame = 0; frame < 60; frame++) {
      hero.node.x -= 8;
      await stage.frame();
    }
    expect(world.knapsackMgr!.has(COINS.id)).toBe(3);
  });

  it('may be a buff', async () => {
    await drop({ id: CurrencyConfigDefine.buffDrop, num: 1, param: 1 }, 50);
    await stage.seconds(2);
    expect(hero.buffMgr?.get(1)).toBeTruthy();
  });

  it('may be a choice of cards', async () => {
    const ask = vi.spyOn(UIManager, 'OpenInQueue').mockReturnValue();
    await drop({ id: 9001, num: 1, type: GameSeting.GoodsType.BuffDropSelect, param: 40021 }, 50);
    await stage.seconds(2);
    expect(ask.mock.calls.map(([view, args]) => [view, args?.param])).toEqual([
      [CARD_CHOICE, { type: 9001, poolID: 40021 }],
    ]);
    ask.mockRestore();
  });

  it('can be read where it pops up by a hero to whom it flies at once', async () => {
    hero.property!.cut.Picking = Number.POSITIVE_INFINITY;
    world.newGoodsAm({ id: CurrencyConfigDefine.buffDrop, num: 1, param: 1 }, { x: 0, y: 500 });
    await stage.seconds(0.5);
    const words = world._topEffectNode.children.map((node) => node.getChildByPath('bg/msg')).find(Boolean);
    expect(words?.opacity).toBe(255);
  });
});
