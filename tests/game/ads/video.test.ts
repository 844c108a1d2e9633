import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Node, Toggle } from '#engine';
import { CallID } from '#game/CallID';
import { VideoButton } from '#game/component/UI/VideoButton';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ADController } from '#game/module/ad/ADController';
import { shareLeftFor, videoToShareScene } from '#game/module/ad/videoToShare';
import type { SelectAlert } from '#game/module/alert/SelectAlert';
import { FightController } from '#game/module/fight/FightController';
import { Game } from '#game/module/fight/Game';
import { type AdResult, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { gameStage } from '../kit/gameStage';

const stage = await gameStage();
new ADController();
new FightController();
const { COMPLETE, NOT_COMPLITE, SHOW_SUCCESS } = VideoAdCode;
const QUESTION = 'ui/common/alert/SelectAlert';

/** The platform's answer to the latest request. */
let answer: AdResult;
const addAdCount = vi.fn();
const { knapsackVo, userVo, switchVo } = Manager.vo;

beforeEach(() => {
  vi.spyOn(quorinSdk, 'showVideoAD').mockImplementation((callback) => {
    answer = callback;
  });
  Manager.progress = { addAdCount } as unknown as typeof Manager.progress;
  addAdCount.mockClear();
  knapsackVo.list = {};
  userVo.dailyData.ignoreSelectAlert = {};
  Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs());
});
afterAll(() => stage.end());

function askForVideo(): VideoAdCode[] {
  const codes: VideoAdCode[] = [];
  Notifier.send(ListenID.Ad_ShowVideo, (code) => codes.push(code));
  return codes;
}

const watched = () => Notifier.call(CallID.Ad_ModeVideoNum);

describe('a video', () => {
  it('holds the fight until its end, and counts once', () => {
    const codes = askForVideo();
    expect([Manager.AD!.isVideoIng, Notifier.call(CallID.Ad_VideoType)]).toEqual([true, 1]);
    answer(SHOW_SUCCESS);
    expect([Manager.AD!.isVideoIng, watched()]).toEqual([true, 0]);
    answer(COMPLETE);
    expect([codes, Manager.AD!.isVideoIng, watched()]).toEqual([[SHOW_SUCCESS, COMPLETE], false, 1]);
    askForVideo();
    answer(NOT_COMPLITE);
    expect(watched()).toBe(1);
  });

  it('that never tells its end does not hold the next fight, which counts anew', () => {
    askForVideo();
    answer(COMPLETE);
    askForVideo();
    Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs());
    expect([Manager.AD!.isVideoIng, watched()]).toEqual([false, 0]);
  });
});

it('one that ends when its offer has gone pays a coupon', async () => {
  const node = new Node('offer');
  node.setContentSize(100, 100);
  node.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
  node.addComponent(VideoButton);
  await stage.tap(node);
  answer(VideoAdCode.AD_ERROR);
  node.destroy();
  await stage.frame();
  answer(COMPLETE);
  expect(knapsackVo.getVal(Item.adcoupons_out)).toBe(1);
});

describe('a coupon', () => {
  beforeEach(() => knapsackVo.addGoods(Item.adcoupons_out, 2));
  const question = async (): Promise<SelectAlert> => {
    await stage.seconds(0.6);
    return UIManager.getView(QUESTION)!;
  };

  const tick = async () => {
    const { node } = await question();
    await stage.tap(node.getComponentInChildren(Toggle)!.node);
  };

  it('stands in for the video when the player agrees', async () => {
    const codes = askForVideo();
    (await question()).onConfirm();
    await stage.seconds(1);
    expect([codes, knapsackVo.getVal(Item.adcoupons_out)]).toEqual([[COMPLETE], 1]);
    expect(addAdCount).toHaveBeenCalledTimes(1);
    expect(Notifier.call(CallID.Ad_VideoType)).toBe(Item.adcoupons_out);
  });

  it('stays when he would rather watch', async () => {
    const codes = askForVideo();
    (await question()).onCancel();
    await stage.seconds(1);
    answer(COMPLETE);
    expect([codes, knapsackVo.getVal(Item.adcoupons_out)]).toEqual([[COMPLETE], 2]);
  });

  it('stays when he taps beside the question, which keeps no tick', async () => {
    const codes = askForVideo();
    await tick();
    (await question()).onClickFrame();
    await stage.seconds(1);
    expect([codes, knapsackVo.getVal(Item.adcoupons_out)]).toEqual([[NOT_COMPLITE], 2]);
    expect(userVo.dailyData.ignoreSelectAlert).toEqual({});
  });

  it.each([
    { way: 'onConfirm', left: 0 },
    { way: 'onCancel', left: 2 },
  ] as const)('is taken or kept without a question for the rest of the day: $way', async ({ way, left }) => {
    askForVideo();
    await tick();
    (await question())[way]();
    await stage.seconds(1);
    const codes = askForVideo();
    if (way === 'onCancel') answer(COMPLETE);
    await stage.seconds(1);
    expect([codes, knapsackVo.getVal(Item.adcoupons_out)]).toEqual([[COMPLETE], left]);
    expect(UIManager.getView(QUESTION)).toBeNull();
  });
});

it.each<{ title: string; stored: Record<number, number>; left: Record<number, number> }>([
  { title: 'a new day has them all', stored: {}, left: { 2682: 1 } },
  { title: 'those made today stay made', stored: { 2682: 0 }, left: { 2682: 0 } },
  { title: 'less is allowed now', stored: { 2682: 9 }, left: { 2682: 1 } },
  { title: 'one is not offered any more', stored: { 999: 3 }, left: { 2682: 1 } },
])('shares in place of videos: $title', ({ stored, left }) => {
  const canShare = vi.spyOn(quorinSdk, 'canShare', 'get').mockReturnValue(true);
  switchVo.shareCfg = { 1001: { id: 2682, num: 1 } };
  userVo.dailyData.videoToShare = stored;
  Notifier.send(ListenID.Login_Finish);
  expect(userVo.dailyData.videoToShare).toEqual(left);
  expect(shareLeftFor(videoToShareScene.NormalBuff)).toBe(left[2682] ? 2682 : undefined);
  expect(shareLeftFor(videoToShareScene.GameWin)).toBeUndefined();
  canShare.mockReturnValue(false);
  expect(shareLeftFor(videoToShareScene.NormalBuff)).toBeUndefined();
});
