import { afterAll, afterEach, describe, expect, it, vi } from 'vitest';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { ChoiceParam, Item_Reward2C1View, RewardOffer } from '#game/module/item/Item_Reward2C1View';
import type { Reward } from '#game/vo/Reward';
import { createGameWithAllClasses } from '../kit/createGameWithAllClasses';

const game = await createGameWithAllClasses();
const REWARD_CHOICE_VIEW_PATH = 'ui/common/Item_Reward2C1View';
const onRewardGranted = vi.fn<(rewards: Reward[], show?: boolean) => void>();
Notifier.addListener(ListenID.Item_GetReward, onRewardGranted);

afterEach(async () => {
  if (UIManager.isOpenOrLoading(REWARD_CHOICE_VIEW_PATH)) UIManager.Close(REWARD_CHOICE_VIEW_PATH);
  await game.runSeconds(0.5);
  onRewardGranted.mockClear();
});
afterAll(() => game.end());

const createCoinOffer = (): RewardOffer => ({ id: 2, num: 50, isAd: 1 });
const createGemOffer = (): RewardOffer => ({ id: 11, num: 5, isAd: 0 });

async function openRewardChoice(param: Partial<ChoiceParam> = {}): Promise<Item_Reward2C1View> {
  UIManager.Open(
    REWARD_CHOICE_VIEW_PATH,
    MVC.openArgs().setParam({ getPool: () => [createCoinOffer(), createGemOffer()], ...param }),
  );
  await game.runSeconds(1);
  return UIManager.getView(REWARD_CHOICE_VIEW_PATH)!;
}

/** Returns the ids of all granted rewards, with one list for each event. */
const getGrantedRewardIds = () => onRewardGranted.mock.calls.map(([rewards]) => rewards.map(({ id }) => id));

describe('a choice of rewards', () => {
  it('grants the reward that was tapped, only once and without announcing it', async () => {
    const view = await openRewardChoice();
    for (const cell of view.root.children.slice(0, 2)) await game.tap(cell);
    expect([getGrantedRewardIds(), onRewardGranted.mock.lastCall?.[1]]).toEqual([[[11]], false]);
    await game.runSeconds(1);
    expect(UIManager.getView(REWARD_CHOICE_VIEW_PATH)).toBeNull();
  });

  it("doesn't ask for more choices than it offers, and closes if there are none", async () => {
    const view = await openRewardChoice({ getPool: () => [createGemOffer()], selectLimt: 3 });
    await game.tap(view.root.children[0]);
    expect(getGrantedRewardIds()).toEqual([[11]]);
    await game.runSeconds(1);
    await openRewardChoice({ getPool: () => [] });
    expect([getGrantedRewardIds().length, UIManager.getView(REWARD_CHOICE_VIEW_PATH)]).toEqual([1, null]);
  });

  it('can be rerolled once, and grants everything for an ad', async () => {
    const getPool = vi.fn((rerollOptions?: object) =>
      rerollOptions ? [createGemOffer(), createCoinOffer(), createCoinOffer()] : [createCoinOffer()],
    );
    const view = await openRewardChoice({ getPool });
    view.adResetAllBuff();
    await game.runSeconds(0.5);
    expect([getPool.mock.lastCall?.[0], view.nodeArr[0].active]).toEqual([
      expect.objectContaining({ isReset: true }),
      false,
    ]);
    view.adGetAllSkill();
    view.adGetAllSkill();
    expect(getGrantedRewardIds()).toEqual([[11, 2, 2]]);
  });
});
