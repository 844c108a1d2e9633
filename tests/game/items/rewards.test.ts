import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { director, Node } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { ItemController } from '#game/module/item/ItemController';
import { showRewards } from '#game/module/lobby/goods/showRewards';
import type { Reward } from '#game/vo/Reward';
import { createGameWithAllClasses } from '../kit/createGameWithAllClasses';

const game = await createGameWithAllClasses();
new ItemController();
const itemController = Manager.items!;
const { Fragment } = GameSeting.GoodsType;
const UNKNOWN_ITEM_ID = 999999;

beforeEach(() => {
  Manager.progress = {
    addFragment: vi.fn(),
    setAutoChipChangeUnEquip: vi.fn(),
  } as unknown as typeof Manager.progress;
  Manager.vo.knapsackVo.list = {};
});
afterAll(() => game.end());

const getItemCount = (id: number | string): number => Manager.vo.knapsackVo.getVal(id);
const giveRewards = (rewards: Reward[], show?: boolean) =>
  Notifier.send(ListenID.Item_GetReward, rewards, show);

describe('rewards in tables', () => {
  it('turn random fragments into fragments of some equipment with their rarity', () => {
    expect(itemController.briefRewardTo([{ id: Item.SEquipfragments, num: 3 }])).toEqual([
      { id: 1016, num: 3, type: Fragment, rarity: 4, param: 0 },
    ]);
    const rewards = itemController.briefRewardArrTo([[Item.Equipfragments, 40, 7]]);
    expect(rewards.map(({ id }) => id).sort()).toEqual([1000, 1001]);
    expect(rewards.reduce((sum, { num }) => sum + num, 0)).toBe(40);
    expect(rewards[0]).toMatchObject({ type: Fragment, rarity: 1, param: 7 });
  });

  it('add random fragments to earlier entries, but keep later entries separate', () => {
    const mergedRewards = itemController.briefRewardArrTo([
      [1000, 1],
      [1001, 1],
      [Item.Equipfragments, 10],
    ]);
    expect([mergedRewards.length, mergedRewards.reduce((sum, { num }) => sum + num, 0)]).toEqual([2, 12]);
    const separateRewards = itemController.briefRewardArrTo([
      [Item.Equipfragments, 10],
      [1000, 1],
    ]);
    expect(separateRewards.at(-1)).toMatchObject({ id: 1000, num: 1 });
  });

  it('keep random fragments unchanged in flat lists', () => {
    expect(itemController.arrToReward([2, 100, 0, 10, 3, 0], 3)).toEqual([
      { id: 2, num: 100, type: 1, rarity: 1 },
      { id: 10, num: 3, type: Fragment, rarity: 1 },
    ]);
  });

  it('are left out if the tables lack them', () => {
    game.expectError('There is no item');
    expect(
      itemController.briefRewardArrTo([
        [UNKNOWN_ITEM_ID, 1],
        [2, 5],
      ]),
    ).toHaveLength(1);
  });
});

describe('a reward', () => {
  it('is added to the bag for its type, and is displayed', () => {
    const open = vi.spyOn(UIManager, 'Open').mockImplementation(() => {});
    const rewards: Reward[] = [
      { id: Item.Coin, num: 100 },
      { id: 1003, num: 2 },
      { id: Item.Box, num: 1 },
      { id: Item.evilBox, num: 1 },
    ];
    giveRewards(rewards);
    expect([getItemCount(Item.Coin), getItemCount(Item.Box), getItemCount(Item.evilBox)]).toEqual([
      100, 0, 0,
    ]);
    expect(vi.mocked(Manager.progress!.addFragment).mock.calls).toEqual([
      [1003, 2],
      [Item.Box, 1],
    ]);
    expect(Manager.progress!.setAutoChipChangeUnEquip).toHaveBeenCalledWith(1003);
    expect(open.mock.calls[0][1]?.param).toEqual({ data: rewards });
    expect(rewards[0]).toMatchObject({ type: 1, rarity: 1 });
    giveRewards([{ id: Item.Coin, num: 1 }], false);
    expect(open).toHaveBeenCalledTimes(1);
  });

  it('that the tables lack is skipped, but the other rewards are granted', () => {
    game.expectError('There is no item');
    giveRewards(
      [
        { id: UNKNOWN_ITEM_ID, num: 1 },
        { id: Item.Coin, num: 5 },
      ],
      false,
    );
    expect(getItemCount(Item.Coin)).toBe(5);
  });
});

it('a list of rewards destroys the cells that it replaces, so that their images can be released', async () => {
  const list = new Node('rewards');
  list.parent = director.scene;
  const rewards = [{ id: Item.Coin, num: 1 }];
  const animation = { secondsBetweenRewards: 0, maxScale: 1 };
  showRewards(list, rewards, animation);
  const [replacedCell] = list.children;
  showRewards(list, rewards, animation);
  await game.runFrame();
  expect([replacedCell.isValid, list.childCount]).toEqual([false, 1]);
});

describe('a price', () => {
  const requestPayment = async (type: number, val: number): Promise<number[]> => {
    const codes: number[] = [];
    Notifier.call(CallID.Item_User, { type, val, call: (code) => codes.push(code) });
    await game.runFrame();
    return codes;
  };

  it('is paid in full or not at all', async () => {
    const tip = vi.spyOn(AlertManager, 'showNormalTips').mockResolvedValue();
    Manager.vo.knapsackVo.addGoods(Item.Energy, 4);
    expect([await requestPayment(Item.Energy, 5), getItemCount(Item.Energy)]).toEqual([[], 4]);
    expect(tip.mock.calls[0][0]).toBe('体力不足');
    expect([await requestPayment(Item.Energy, 4), getItemCount(Item.Energy)]).toEqual([[0], 0]);
    expect(await requestPayment(Item.Energy, 0)).toEqual([0]);
  });

  it('in an unknown currency is rejected', async () => {
    game.expectError('There is no item');
    expect(await requestPayment(UNKNOWN_ITEM_ID, 1)).toEqual([]);
  });
});

it('a new player receives energy only once', () => {
  for (let login = 0; login < 2; login++) Notifier.send(ListenID.Login_Finish);
  expect(getItemCount(Item.Energy)).toBe(30);
});
