import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { GameSeting } from '#game/GameSeting';
import { UIManager } from '#game/manager/UIManager';
import { CARD_CHOICE_VIEW_PATH } from '#game/module/fight/buff/cards';
import type { Goods } from '#game/module/fight/entity/Goods';
import type { Role } from '#game/module/fight/entity/Role';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import type { Reward } from '#game/vo/Reward';
import { createGameForFights, destroyFight, startFight } from './fightFixtures';
import { addHero } from './monsterFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

const { Money } = GameSeting.GoodsType;
const COIN_REWARD: Reward = { id: CurrencyConfigDefine.Coin, num: 3, type: Money };
let world: FightWorld;
let hero: Role;

beforeEach(() => {
  world = startFight();
  hero = addHero(world);
  world.knapsackMgr = new KnapsackVo.Mgr(false, StorageID.VIruRiza);
});

async function dropPickup(reward: Reward, x: number): Promise<Goods> {
  const pickup = world.createGoods(reward, { x, y: 0 });
  await game.runSeconds(0.1);
  return pickup;
}

describe('a pickup', () => {
  it('waits for a second, jumps back, and then flies to the hero', async () => {
    const pickup = await dropPickup(COIN_REWARD, 80);
    await game.runSeconds(0.8);
    expect([pickup.isPickUp, pickup.node.x]).toEqual([false, 80]);
    await game.runSeconds(0.25);
    expect(pickup.node.x).toBeGreaterThan(100);
    await game.runSeconds(0.5);
    expect([world.knapsackMgr!.has(COIN_REWARD.id), pickup.isActive]).toEqual([3, false]);
  });

  it('flies to the hero immediately after landing if it fell within his reach', async () => {
    hero.property!.cut.Picking = Number.POSITIVE_INFINITY;
    world.newGoodsAm(COIN_REWARD, { x: 0, y: 500 });
    await game.runSeconds(1.6);
    expect(world.knapsackMgr!.has(COIN_REWARD.id)).toBe(3);
  });

  it('drifts to the side by up to 100 px while it falls', async () => {
    for (let i = 0; i < 20; i++) world.newGoodsAm(COIN_REWARD, { x: 900, y: 500 });
    await game.runSeconds(5);
    const distances = world._topEffectNode.children.map(({ x }) => Math.abs(x - 900));
    expect(distances).toHaveLength(20);
    expect(Math.max(...distances)).toBeLessThanOrEqual(100);
    expect(new Set(distances).size).toBeGreaterThan(5);
  });

  it("out of the hero's reach stays where it is, and grants nothing", async () => {
    const pickup = await dropPickup(COIN_REWARD, 900);
    await game.runSeconds(3);
    expect([pickup.isPickUp, pickup.node.x, world.knapsackMgr!.has(COIN_REWARD.id)]).toEqual([false, 900, 0]);
  });

  it('follows a hero who runs away', async () => {
    hero.property!.cut.Picking = 300;
    await dropPickup(COIN_REWARD, 250);
    await game.runSeconds(1);
    for (let frame = 0; frame < 60; frame++) {
      hero.node.x -= 8;
      await game.runFrame();
    }
    expect(world.knapsackMgr!.has(COIN_REWARD.id)).toBe(3);
  });

  it('can give the hero a buff', async () => {
    await dropPickup({ id: CurrencyConfigDefine.buffDrop, num: 1, param: 1 }, 50);
    await game.runSeconds(2);
    expect(hero.buffMgr?.get(1)).toBeTruthy();
  });

  it('can offer a choice of cards', async () => {
    const openInQueue = vi.spyOn(UIManager, 'OpenInQueue').mockReturnValue();
    await dropPickup({ id: 9001, num: 1, type: GameSeting.GoodsType.BuffDropSelect, param: 40021 }, 50);
    await game.runSeconds(2);
    expect(openInQueue.mock.calls.map(([view, args]) => [view, args?.param])).toEqual([
      [CARD_CHOICE_VIEW_PATH, { type: 9001, poolID: 40021 }],
    ]);
    openInQueue.mockRestore();
  });

  it('shows its text where it appears, even if it flies to the hero immediately', async () => {
    hero.property!.cut.Picking = Number.POSITIVE_INFINITY;
    world.newGoodsAm({ id: CurrencyConfigDefine.buffDrop, num: 1, param: 1 }, { x: 0, y: 500 });
    await game.runSeconds(0.5);
    const text = world._topEffectNode.children.map((node) => node.getChildByPath('bg/msg')).find(Boolean);
    expect(text?.opacity).toBe(255);
  });
});
