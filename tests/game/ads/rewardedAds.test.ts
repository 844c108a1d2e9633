import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { EventHandler, Node, Toggle } from '#engine';
import { CallID } from '#game/CallID';
import type { ButtonBase } from '#game/component/UI/ButtonBase';
import { ShareButton, VideoButton } from '#game/component/UI/rewardButtons';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ADController } from '#game/module/ad/ADController';
import { getAvailableShareId, videoToShareScene } from '#game/module/ad/videoToShare';
import type { SelectAlert } from '#game/module/alert/SelectAlert';
import { FightController } from '#game/module/fight/FightController';
import { Game } from '#game/module/fight/Game';
import { type AdResultCallback, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { createGameWithAllClasses } from '../kit/createGameWithAllClasses';

const game = await createGameWithAllClasses();
new ADController();
new FightController();
const { AD_ERROR, COMPLETE, NOT_COMPLITE, SHOW_SUCCESS } = VideoAdCode;
const COUPON_ALERT_VIEW_PATH = 'ui/common/alert/SelectAlert';

/** Reports the result of the latest ad request to the game, as the platform does. */
let reportAdResult: AdResultCallback;
const addAdCount = vi.fn();
const { knapsackVo, userVo, switchVo } = Manager.vo;

beforeEach(() => {
  vi.spyOn(quorinSdk, 'showVideoAD').mockImplementation((callback) => {
    reportAdResult = callback;
  });
  Manager.progress = { addAdCount } as unknown as typeof Manager.progress;
  addAdCount.mockClear();
  knapsackVo.list = {};
  userVo.dailyData.ignoreSelectAlert = {};
  Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs());
});
afterAll(() => game.end());

function requestAdAndRecordResults(): VideoAdCode[] {
  const codes: VideoAdCode[] = [];
  Notifier.send(ListenID.Ad_ShowVideo, (code) => codes.push(code));
  return codes;
}

const getWatchedAdCount = () => Notifier.call(CallID.Ad_ModeVideoNum);

describe('a rewarded ad', () => {
  it('pauses the fight until its end, and is counted once', () => {
    const codes = requestAdAndRecordResults();
    expect([Manager.AD!.isVideoIng, Notifier.call(CallID.Ad_VideoType)]).toEqual([true, 1]);
    reportAdResult(SHOW_SUCCESS);
    expect([Manager.AD!.isVideoIng, getWatchedAdCount()]).toEqual([true, 0]);
    reportAdResult(COMPLETE);
    expect([codes, Manager.AD!.isVideoIng, getWatchedAdCount()]).toEqual([
      [SHOW_SUCCESS, COMPLETE],
      false,
      1,
    ]);
    requestAdAndRecordResults();
    reportAdResult(NOT_COMPLITE);
    expect(getWatchedAdCount()).toBe(1);
  });

  it("that never reports its end doesn't pause the next fight, in which ads are counted from zero again", () => {
    requestAdAndRecordResults();
    reportAdResult(COMPLETE);
    requestAdAndRecordResults();
    Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs());
    expect([Manager.AD!.isVideoIng, getWatchedAdCount()]).toEqual([false, 0]);
  });
});

it.each([
  ['a coupon if the player has done something else in the meantime', AD_ERROR, 1],
  ['its reward if the player has only tapped its close button twice', SHOW_SUCCESS, 0],
])('an ad that plays after it was reported as failed gives %s', async (_what, codeBeforeTap, coupons) => {
  const codes = requestAdAndRecordResults();
  for (const code of [AD_ERROR, SHOW_SUCCESS, COMPLETE]) {
    reportAdResult(code);
    await game.runSeconds(1.1);
    if (code === codeBeforeTap) await game.tap({ x: 1, y: 1 });
  }
  expect([codes.includes(COMPLETE), knapsackVo.getVal(Item.adcoupons_out)]).toEqual([coupons === 0, coupons]);
});

it.each<[string, new () => ButtonBase]>([
  ['watched an ad', VideoButton],
  ['shared the game', ShareButton],
])(
  'a player who has %s gets a coupon if the button has disappeared in the meantime',
  async (_action, type) => {
    vi.spyOn(quorinSdk, 'share').mockImplementation((_position, _entry, onSuccess) => {
      reportAdResult = (code) => code === COMPLETE && onSuccess?.();
    });
    const node = new Node('offer');
    node.setContentSize(100, 100);
    node.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
    node.addComponent(type).clickEvents = [new EventHandler(node)];
    // Wait, or the tap would belong to the previous test's series of quick taps.
    await game.runSeconds(0.7);
    await game.tap(node);
    reportAdResult(AD_ERROR);
    node.destroy();
    await game.runFrame();
    reportAdResult(COMPLETE);
    expect(knapsackVo.getVal(Item.adcoupons_out)).toBe(1);
  },
);

describe('a coupon', () => {
  beforeEach(() => knapsackVo.addGoods(Item.adcoupons_out, 2));
  const getCouponAlert = async (): Promise<SelectAlert> => {
    await game.runSeconds(1);
    return UIManager.getView(COUPON_ALERT_VIEW_PATH)!;
  };

  const tickCheckbox = async () => {
    const { node } = await getCouponAlert();
    await game.tap(node.getComponentInChildren(Toggle)!.node);
  };

  it('replaces the ad if the player agrees', async () => {
    vi.mocked(quorinSdk.showVideoAD).mockClear();
    const codes = requestAdAndRecordResults();
    (await getCouponAlert()).onConfirm();
    await game.runSeconds(1);
    expect([codes, knapsackVo.getVal(Item.adcoupons_out)]).toEqual([[COMPLETE], 1]);
    expect(addAdCount).toHaveBeenCalledTimes(1);
    expect(quorinSdk.showVideoAD).not.toHaveBeenCalled();
    expect(Notifier.call(CallID.Ad_VideoType)).toBe(Item.adcoupons_out);
  });

  it('is kept if the player prefers to watch the ad', async () => {
    const codes = requestAdAndRecordResults();
    (await getCouponAlert()).onCancel();
    await game.runSeconds(1);
    reportAdResult(COMPLETE);
    expect([codes, knapsackVo.getVal(Item.adcoupons_out)]).toEqual([[COMPLETE], 2]);
  });

  it('is kept without a question if the reward is free', async () => {
    const areAdsSkipped = vi.spyOn(quorinSdk, 'areAdsSkipped', 'get').mockReturnValue(true);
    const codes = requestAdAndRecordResults();
    areAdsSkipped.mockRestore();
    reportAdResult(COMPLETE);
    expect([codes, await getCouponAlert(), knapsackVo.getVal(Item.adcoupons_out)]).toEqual([
      [COMPLETE],
      null,
      2,
    ]);
  });

  it('is kept if the player taps outside the question, whether the checkbox is ticked or not', async () => {
    const codes = requestAdAndRecordResults();
    await tickCheckbox();
    (await getCouponAlert()).onClickFrame();
    await game.runSeconds(1);
    expect([codes, knapsackVo.getVal(Item.adcoupons_out)]).toEqual([[NOT_COMPLITE], 2]);
    expect(userVo.dailyData.ignoreSelectAlert).toEqual({});
  });

  it.each([
    { way: 'onConfirm', left: 0 },
    { way: 'onCancel', left: 2 },
  ] as const)(
    'is used or kept without another question that day if the player ticks the checkbox: $way',
    async ({ way, left }) => {
      requestAdAndRecordResults();
      await tickCheckbox();
      (await getCouponAlert())[way]();
      await game.runSeconds(1);
      const codes = requestAdAndRecordResults();
      if (way === 'onCancel') reportAdResult(COMPLETE);
      await game.runSeconds(1);
      expect([codes, knapsackVo.getVal(Item.adcoupons_out)]).toEqual([[COMPLETE], left]);
      expect(UIManager.getView(COUPON_ALERT_VIEW_PATH)).toBeNull();
    },
  );
});

it.each<{ title: string; stored: Record<number, number>; left: Record<number, number> }>([
  { title: 'all shares are available on a new day', stored: {}, left: { 2682: 1 } },
  { title: 'used shares stay used for the rest of the day', stored: { 2682: 0 }, left: { 2682: 0 } },
  { title: 'their number is reduced to a lower limit', stored: { 2682: 9 }, left: { 2682: 1 } },
  { title: "a share that isn't offered any more is removed", stored: { 999: 3 }, left: { 2682: 1 } },
])('shares that replace ads: $title', ({ stored, left }) => {
  const canShare = vi.spyOn(quorinSdk, 'canShare', 'get').mockReturnValue(true);
  switchVo.shareCfg = { 1001: { id: 2682, num: 1 } };
  userVo.dailyData.videoToShare = stored;
  Notifier.send(ListenID.Login_Finish);
  expect(userVo.dailyData.videoToShare).toEqual(left);
  expect(getAvailableShareId(videoToShareScene.NormalBuff)).toBe(left[2682] ? 2682 : undefined);
  expect(getAvailableShareId(videoToShareScene.GameWin)).toBeUndefined();
  canShare.mockReturnValue(false);
  expect(getAvailableShareId(videoToShareScene.NormalBuff)).toBeUndefined();
});
