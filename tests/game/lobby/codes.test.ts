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
import { held, lobbyStage, logIn, progress } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const EXCHANGE = 'ui/setting/ExchangeCodeView';
const RECOMMEND = 'ui/setting/RecommendCodeView';
const DAY = 86_400_000;

const gift = {
  name: 'gift',
  type: 1,
  startTime: 0,
  endTime: 1e12,
  reward: [[Item.Coin, 7, 1]],
  rewardCount: [[1, 1]],
};

beforeEach(() => {
  Manager.storage.clear();
  logIn();
  Manager.vo.switchVo.redeemCode = [
    { ...gift, code: 'once' },
    { ...gift, code: 'other' },
    { ...gift, code: 'old', endTime: 1 },
    { ...gift, code: 'daily', name: 'daily' },
    { ...gift, code: 'week', type: 2, startTime: 1, endTime: 7 },
    { ...gift, code: 'never', type: 2, startTime: 8, endTime: 9 },
  ];
});

/** What a code brings when the button is pressed twice. */
async function exchange(text: string, isLive = false): Promise<number> {
  const before = held(Item.Coin);
  UIManager.Open(EXCHANGE, MVC.openArgs().setParam({ isLive }));
  await stage.idle();
  const view = UIManager.getView(EXCHANGE)!;
  view.code.string = text;
  for (let i = 0; i < 2; i++) view.onConfirm();
  await stage.idle();
  UIManager.Close(EXCHANGE);
  await stage.seconds(0.5);
  return held(Item.Coin) - before;
}

it.each([
  ['a code holds once a day', ['once', 'once', 'other'], [7, 0, 7], 7],
  ['a daily code is new each day', ['daily', 'daily'], [7, 0], 7],
  ['a code for weekdays', ['week', 'week', 'never'], [7, 0, 0], 7],
  ['codes that are over or unknown', ['old', 'none', ''], [0, 0, 0], 0],
])('%s', async (_rule, codes, coins, nextDay) => {
  const got: number[] = [];
  for (const code of codes) got.push(await exchange(code));
  expect(got).toEqual(coins);
  stage.now += DAY;
  expect(await exchange(codes[0])).toBe(nextDay);
});

it.each([-7, 0, 2.5, 1e300, Number.POSITIVE_INFINITY])('a code never pays %d coins', async (num) => {
  const { redeemCode } = Manager.vo.switchVo;
  redeemCode.push(
    { ...gift, code: 'broken', reward: [[Item.Coin, num, 1]] },
    {
      ...gift,
      code: 'half',
      reward: [
        [Item.Diamond, num, 1],
        [Item.Coin, 7, 1],
      ],
    },
  );
  const diamonds = held(Item.Diamond);
  expect([await exchange('broken'), await exchange('half')]).toEqual([0, 7]);
  expect(held(Item.Diamond)).toBe(diamonds);
});

it('random fragments come as those of some equipment', async () => {
  const { redeemCode } = Manager.vo.switchVo;
  const reward = [
    [Item.AEquipfragments, 2, 1],
    [Item.SEquipfragments, 1e12, 1],
  ];
  redeemCode.push({ ...gift, code: 'parts', reward }, { ...gift, code: 'part', name: 'daily', reward });
  const parts = () => progress.fragmentsPack.getList().filter(({ id }) => Cfg.RoleUnlock.get(Number(id)));
  for (const code of ['parts', 'part']) {
    const before = JSON.stringify(parts());
    await exchange(code);
    expect([code, JSON.stringify(parts()) === before]).toEqual([code, false]);
  }
});

it('daily codes that an older version wrote down still count', async () => {
  const today = new Date(stage.now);
  const date = `${today.getFullYear()}${today.getMonth()}${today.getDate()}`;
  storage.setItem('daily_code_list', JSON.stringify([`daily_${date}`]));
  expect(await exchange('daily')).toBe(0);
});

it('a live gift is asked for once, and refused gifts can be tried again', async () => {
  BaseUrl.ServerDomain = 'https://office.test';
  const asked: string[] = [];
  let code = 28001007;
  stage.host.http = async ({ url }) => {
    asked.push(new URL(url).pathname);
    return {
      status: 200,
      text: JSON.stringify({ code, msg: '', data: { prop_list: [{ prop_id: 'once' }] } }),
    };
  };
  expect(await exchange('live-1', true)).toBe(0);
  code = 0;
  expect([await exchange('live-1', true), await exchange('live-1', true)]).toEqual([7, 0]);
  expect(asked).toEqual(Array(2).fill('/common/toutiao/gift-receive-reward'));
});

it('a recommendation without a reward is not used up', async () => {
  Notifier.addCall(CallID.Platform_RecommendKey, () => 'friend');
  const claim = async () => {
    UIManager.Open(RECOMMEND);
    await stage.idle();
    UIManager.getView<RecommendCodeView>(RECOMMEND)!.onClaim();
    UIManager.Close(RECOMMEND);
    await stage.seconds(0.5);
    return held(Item.Coin);
  };
  const before = held(Item.Coin);
  expect(await claim()).toBe(before);
  Manager.vo.switchVo.redeemCode.push({ ...gift, code: 'friend' });
  expect([await claim(), await claim()]).toEqual([before + 7, before + 7]);
  stage.now += DAY;
  expect(await claim()).toBe(before + 14);
});
