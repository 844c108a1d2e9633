import { afterAll, beforeEach, expect, it } from 'vitest';
import { storage } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { RecommendCodeView } from '#game/module/activity/RecommendCodeView';
import { BaseUrl } from '#game/sdk/QuorinSdk/net/BaseUrl';
import { closeViews } from '../kit/closeViews';
import {
  createGameWithLobby,
  getItemCount,
  progress,
  simulateLogin,
} from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const GIFT_CODE_VIEW_PATH = 'ui/setting/ExchangeCodeView';
const REFERRAL_CODE_VIEW_PATH = 'ui/setting/RecommendCodeView';
const DAY_MS = 86_400_000;
const BUSY_SERVER_RESPONSE_MS = 9000;

const defaultGiftCodeRow = {
  name: 'gift',
  type: 1,
  startTime: 0,
  endTime: 1e12,
  reward: [[Item.Coin, 7, 1]],
  rewardCount: [[1, 1]],
};

beforeEach(async () => {
  await closeViews(game);
  Manager.storage.clear();
  simulateLogin();
  Manager.vo.switchVo.redeemCode = [
    { ...defaultGiftCodeRow, code: 'once' },
    { ...defaultGiftCodeRow, code: 'other' },
    { ...defaultGiftCodeRow, code: 'old', endTime: 1 },
    { ...defaultGiftCodeRow, code: 'daily', name: 'daily' },
    { ...defaultGiftCodeRow, code: 'week', type: 2, startTime: 1, endTime: 7 },
    { ...defaultGiftCodeRow, code: 'never', type: 2, startTime: 8, endTime: 9 },
  ];
});

it('the first tap outside the view only ends the typing, and the second one closes the view', async () => {
  let endTyping = (_text: string): void => {};
  game.platform.openTextInput = ({ onEnd }) => {
    endTyping = onEnd;
    return () => {};
  };
  UIManager.Open(GIFT_CODE_VIEW_PATH);
  await game.runUntilIdle();
  await game.runSeconds(0.5);
  const view = UIManager.getView(GIFT_CODE_VIEW_PATH)!;
  const outside = { x: 375, y: 20 };
  await game.tap(view.code.node);
  await game.runSeconds(0.5);
  await game.tap(outside);
  // Browsers end the typing after they have reported the touch.
  endTyping('once');
  await game.runSeconds(1);
  expect([UIManager.getView(GIFT_CODE_VIEW_PATH), view.code.string]).toEqual([view, 'once']);
  await game.tap(outside);
  await game.runSeconds(0.5);
  expect(UIManager.getView(GIFT_CODE_VIEW_PATH)).toBeNull();
});

/** Enters a code and presses the confirm button twice. Returns the number of coins that the player receives. */
async function getCoinsFromGiftCode(text: string, isFromLiveStream = false): Promise<number> {
  const before = getItemCount(Item.Coin);
  UIManager.Open(GIFT_CODE_VIEW_PATH, MVC.openArgs().setParam({ isLive: isFromLiveStream }));
  await game.runUntilIdle();
  const view = UIManager.getView(GIFT_CODE_VIEW_PATH)!;
  view.code.string = text;
  for (let i = 0; i < 2; i++) view.onConfirm();
  await game.runUntilIdle();
  UIManager.Close(GIFT_CODE_VIEW_PATH);
  await game.runSeconds(0.5);
  return getItemCount(Item.Coin) - before;
}

it.each([
  ['a code can be used once per day', ['once', 'once', 'other'], [7, 0, 7], 7],
  ['a daily code can be used again on the next day', ['daily', 'daily'], [7, 0], 7],
  ['a code for certain weekdays only works on those days', ['week', 'week', 'never'], [7, 0, 0], 7],
  ['expired and unknown codes have no reward', ['old', 'none', ''], [0, 0, 0], 0],
])('%s', async (_rule, codes, coins, nextDay) => {
  const receivedCoins: number[] = [];
  for (const code of codes) receivedCoins.push(await getCoinsFromGiftCode(code));
  expect(receivedCoins).toEqual(coins);
  game.currentTimeMs += DAY_MS;
  expect(await getCoinsFromGiftCode(codes[0])).toBe(nextDay);
});

it.each([-7, 0, 2.5, 1e300, Number.POSITIVE_INFINITY])(
  'a code never gives the player %d coins',
  async (num) => {
    const { redeemCode } = Manager.vo.switchVo;
    redeemCode.push(
      { ...defaultGiftCodeRow, code: 'broken', reward: [[Item.Coin, num, 1]] },
      {
        ...defaultGiftCodeRow,
        code: 'half',
        reward: [
          [Item.Diamond, num, 1],
          [Item.Coin, 7, 1],
        ],
      },
    );
    const diamonds = getItemCount(Item.Diamond);
    expect([await getCoinsFromGiftCode('broken'), await getCoinsFromGiftCode('half')]).toEqual([0, 7]);
    expect(getItemCount(Item.Diamond)).toBe(diamonds);
  },
);

it('random fragments from a code belong to an existing piece of equipment', async () => {
  const { redeemCode } = Manager.vo.switchVo;
  const reward = [
    [Item.AEquipfragments, 2, 1],
    [Item.SEquipfragments, 1e12, 1],
  ];
  redeemCode.push(
    { ...defaultGiftCodeRow, code: 'parts', reward },
    { ...defaultGiftCodeRow, code: 'part', name: 'daily', reward },
  );
  const getFragments = () =>
    progress.fragmentsPack.getList().filter(({ id }) => Cfg.RoleUnlock.get(Number(id)));
  for (const code of ['parts', 'part']) {
    const before = JSON.stringify(getFragments());
    await getCoinsFromGiftCode(code);
    expect([code, JSON.stringify(getFragments()) === before]).toEqual([code, false]);
  }
});

it('a daily code counts as used if an older version has stored it as used', async () => {
  const today = new Date(game.currentTimeMs);
  const date = `${today.getFullYear()}${today.getMonth()}${today.getDate()}`;
  storage.setItem('daily_code_list', JSON.stringify([`daily_${date}`]));
  expect(await getCoinsFromGiftCode('daily')).toBe(0);
});

it('a gift from a live stream is requested only once, unless the request was rejected, and only if its contents are known', async () => {
  BaseUrl.ServerDomain = 'https://office.test';
  const requests: string[] = [];
  let code = 28001007;
  game.platform.http = async ({ url, timeoutMs }) => {
    requests.push(new URL(url).pathname);
    if (timeoutMs! < BUSY_SERVER_RESPONSE_MS) throw new Error('timeout');
    return {
      status: 200,
      text: JSON.stringify({ code, msg: '', data: { prop_list: [{ prop_id: 'once' }] } }),
    };
  };
  expect(await getCoinsFromGiftCode('live-1', true)).toBe(0);
  code = 0;
  const { switchVo } = Manager.vo;
  const { redeemCode } = switchVo;
  switchVo.redeemCode = [];
  await getCoinsFromGiftCode('live-1', true);
  switchVo.redeemCode = redeemCode;
  expect([await getCoinsFromGiftCode('live-1', true), await getCoinsFromGiftCode('live-1', true)]).toEqual([
    7, 0,
  ]);
  expect(requests).toEqual(Array(2).fill('/common/toutiao/gift-receive-reward'));
});

it("a recommendation that brought no reward doesn't count as used", async () => {
  Notifier.addCall(CallID.Platform_RecommendKey, () => 'friend');
  const claimRecommendation = async () => {
    UIManager.Open(REFERRAL_CODE_VIEW_PATH);
    await game.runUntilIdle();
    UIManager.getView<RecommendCodeView>(REFERRAL_CODE_VIEW_PATH)!.onClaim();
    UIManager.Close(REFERRAL_CODE_VIEW_PATH);
    await game.runSeconds(0.5);
    return getItemCount(Item.Coin);
  };
  const before = getItemCount(Item.Coin);
  expect(await claimRecommendation()).toBe(before);
  Manager.vo.switchVo.redeemCode.push({ ...defaultGiftCodeRow, code: 'friend' });
  expect([await claimRecommendation(), await claimRecommendation()]).toEqual([before + 7, before + 7]);
  game.currentTimeMs += DAY_MS;
  expect(await claimRecommendation()).toBe(before + 14);
});
