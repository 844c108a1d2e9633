import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Component, component, EventHandler, instantiate, Node, Sprite } from '#engine';
import type { ButtonBase } from '#game/component/UI/ButtonBase';
import { ShareButton } from '#game/component/UI/ShareButton';
import { VideoButton } from '#game/component/UI/VideoButton';
import { VideoIcon } from '#game/component/UI/VideoIcon';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { gameStage } from './gameStage';

@component('RewardReceiver')
class RewardReceiver extends Component {
  readonly receivedRewards: string[] = [];

  receive(_event: unknown, data: string): void {
    this.receivedRewards.push(data);
  }
}

const stage = await gameStage();
const screenCenter = { x: 375, y: 667 };
let node: Node;
let receiver: RewardReceiver;

function place<T extends ButtonBase>(type: new () => T): T {
  const button: T = node.addComponent(type);
  button.clickEvents = [new EventHandler(node, 'RewardReceiver', 'receive', 'prize')];
  button.viewScene = 'ShareGiftView';
  node.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
  return button;
}

beforeEach(() => {
  node = new Node('button');
  node.setContentSize(200, 80);
  receiver = node.addComponent(RewardReceiver);
});

afterEach(async () => {
  node.destroy();
  // Waits, because otherwise the next test's taps would belong to the same series of quick taps.
  await stage.seconds(0.4);
});

afterAll(() => stage.end());

describe('a button that requires a rewarded ad', () => {
  let answer: ((code: VideoAdCode) => void) | null = null;
  const keep = (callback: (code: VideoAdCode) => void) => {
    answer = callback;
  };

  beforeEach(() => {
    answer = null;
    Notifier.addListener(ListenID.Ad_ShowVideo, keep);
  });

  afterEach(() => Notifier.removeListener(ListenID.Ad_ShowVideo, keep));

  it('only gives its reward after the player has watched the ad to the end', async () => {
    place(VideoButton);
    for (const code of [VideoAdCode.NOT_COMPLITE, VideoAdCode.SHOW_SUCCESS, VideoAdCode.COMPLETE]) {
      await stage.tap(screenCenter);
      expect(receiver.receivedRewards).toEqual([]);
      answer!(code);
      await stage.seconds(0.6);
    }
    expect(receiver.receivedRewards).toEqual(['prize']);
  });

  it('requests only one ad for several quick taps, even if a coupon pays immediately', async () => {
    place(VideoButton);
    for (let tap = 0; tap < 3; tap++) {
      await stage.tap(screenCenter);
      answer?.(VideoAdCode.COMPLETE);
      answer = null;
    }
    expect(receiver.receivedRewards).toEqual(['prize']);
  });

  it('requires no ad for a single free click', async () => {
    const button = place(VideoButton);
    button.isForFree = true;
    await stage.tap(screenCenter);
    expect([receiver.receivedRewards, answer, button.isForFree]).toEqual([['prize'], null, false]);
    await stage.seconds(0.6);
    await stage.tap(screenCenter);
    expect(answer).not.toBeNull();
  });

  it('ignores a long press, and measures the duration of each press separately', async () => {
    place(VideoButton);
    stage.touchStart(screenCenter.x, screenCenter.y);
    await stage.seconds(1.2);
    stage.touchEnd();
    expect(answer).toBeNull();

    await stage.tap(screenCenter);
    answer = null;
    await stage.seconds(0.6);
    stage.touchStart(screenCenter.x, screenCenter.y);
    await stage.seconds(0.6);
    stage.touchEnd();
    expect(answer).not.toBeNull();
  });
});

it('a button that requires a rewarded ad displays the icon of what a click costs', async () => {
  const icon = new Node('videoicon');
  const sprite = icon.addComponent(Sprite);
  icon.addComponent(VideoIcon);
  icon.parent = node;
  const shown = async () => {
    await stage.seconds(0.1);
    return sprite.spriteFrame?.name;
  };
  // Views set up their buttons while the buttons are hidden.
  node.active = false;
  const video = place(VideoButton);
  video.isForFree = true;
  node.active = true;
  expect(await shown()).toBe('icon_tltq_sx0');
  Manager.vo.knapsackVo.addGoods(CurrencyConfigDefine.adcoupons_out, 1);
  video.isForFree = false;
  expect(await shown()).toBe('icon_adcard');
  const share = video.changeToShare();
  Manager.vo.knapsackVo.addGoods(CurrencyConfigDefine.adcoupons_out, -1);
  expect(await shown()).toBe('bt_share');
  share.changeToVideo();
  expect(await shown()).toBe('c5');
});

it('a share button gives its reward after a successful share, and saves the number of remaining shares', async () => {
  const button = place(ShareButton);
  button.shareID = 7;
  const today = Manager.vo.userVo.dailyData;
  Object.assign(today, { TT_ShareGiftView: 2, videoToShare: { 7: 1 } });
  const { share } = quorinSdk;
  quorinSdk.share = (_position, _entry, success) => success?.();
  await stage.tap(screenCenter);
  await stage.tap(screenCenter);
  quorinSdk.share = share;
  expect([receiver.receivedRewards.length, today.TT_ShareGiftView, today.videoToShare]).toEqual([
    2,
    0,
    { 7: 0 },
  ]);
});

describe('a pressed button', () => {
  let video: VideoButton;

  beforeEach(async () => {
    video = place(VideoButton);
    stage.touchStart(screenCenter.x, screenCenter.y);
    await stage.seconds(0.2);
    expect(node.scale).toBeCloseTo(0.9);
  });

  it('has its full size after it was hidden and shown again', async () => {
    node.active = false;
    stage.touchEnd();
    await stage.seconds(0.2);
    expect(node.scale).toBe(1);
  });

  it('is copied at its full size', () => {
    const copy = node.parent!.addChild(instantiate(node));
    stage.touchEnd();
    expect(copy.scale).toBe(1);
    copy.destroy();
  });

  it('has its full size after it was turned into another type', async () => {
    video.changeToShare();
    stage.touchEnd();
    await stage.tap(screenCenter);
    await stage.seconds(0.2);
    expect(node.scale).toBe(1);
  });
});
