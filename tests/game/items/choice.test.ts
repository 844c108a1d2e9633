import { afterAll, afterEach, describe, expect, it, vi } from 'vitest';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { ChoiceParam, Item_Reward2C1View, Offer } from '#game/module/item/Item_Reward2C1View';
import type { Reward } from '#game/vo/Reward';
import { gameStage } from '../kit/gameStage';

const stage = await gameStage();
const VIEW = 'ui/common/Item_Reward2C1View';
const granted = vi.fn<(rewards: Reward[], show?: boolean) => void>();
Notifier.addListener(ListenID.Item_GetReward, granted);

afterEach(async () => {
  if (UIManager.isAsked(VIEW)) UIManager.Close(VIEW);
  await stage.seconds(0.5);
  granted.mockClear();
});
afterAll(() => stage.end());

const coins = (): Offer => ({ id: 2, num: 50, isAd: 1 });
const gems = (): Offer => ({ id: 11, num: 5, isAd: 0 });

async function choose(param: Partial<ChoiceParam> = {}): Promise<Item_Reward2C1View> {
  UIManager.Open(VIEW, MVC.openArgs().setParam({ getPool: () => [coins(), gems()], ...param }));
  await stage.seconds(1);
  return UIManager.getView(VIEW)!;
}

/** Ids of what was granted, grant by grant. */
const ids = () => granted.mock.calls.map(([rewards]) => rewards.map(({ id }) => id));

describe('a choice of rewards', () => {
  it('grants the one that was tapped, silently and once', async () => {
    const view = await choose();
    for (const cell of view.root.children.slice(0, 2)) await stage.tap(cell);
    expect([ids(), granted.mock.lastCall?.[1]]).toEqual([[[11]], false]);
    await stage.seconds(1);
    expect(UIManager.getView(VIEW)).toBeNull();
  });

  it('asks for no more than it offers, and for nothing when there is nothing', async () => {
    const view = await choose({ getPool: () => [gems()], selectLimt: 3 });
    await stage.tap(view.root.children[0]);
    expect(ids()).toEqual([[11]]);
    await stage.seconds(1);
    await choose({ getPool: () => [] });
    expect([ids().length, UIManager.getView(VIEW)]).toEqual([1, null]);
  });

  it('draws anew once, and gives everything after a video', async () => {
    const getPool = vi.fn((again?: object) => (again ? [gems(), coins(), coins()] : [coins()]));
    const view = await choose({ getPool });
    view.adResetAllBuff();
    await stage.seconds(0.5);
    expect([getPool.mock.lastCall?.[0], view.nodeArr[0].active]).toEqual([
      expect.objectContaining({ isReset: true }),
      false,
    ]);
    view.adGetAllSkill();
    view.adGetAllSkill();
    expect(ids()).toEqual([[11, 2, 2]]);
  });
});
