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

@component('Taker')
class Taker extends Component {
  readonly taken: string[] = [];

  take(_event: unknown, data: string): void {
    this.taken.push(data);
  }
}

const stage = await gameStage();
const middle = { x: 375, y: 667 };
let node: Node;
let taker: Taker;

function place<T extends ButtonBase>(type: new () => T): T {
  const button: T = node.addComponent(type);
  button.clickEvents = [new EventHandler(node, 'Taker', 'take', 'prize')];
  button.viewScene = 'ShareGiftView';
  node.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
  return button;
}

beforeEach(() => {
  node = new Node('button');
  node.setContentSize(200, 80);
  taker = node.addComponent(Taker);
});

afterEach(async () => {
  node.destroy();
  // The next test's taps are no quick ones after these.
  await stage.seconds(0.4);
});

afterAll(() => stage.end());

describe('a video button', () => {
  let answer: ((code: VideoAdCode) => void) | null = null;
  const keep = (callback: (code: VideoAdCode) => void) => {
    answer = callback;
  };

  beforeEach(() => {
    answer = null;
    Notifier.addListener(ListenID.Ad_ShowVideo, keep);
  });

  afterEach(() => Notifier.removeListener(ListenID.Ad_ShowVideo, keep));

  it('pays only for a video watched to its end', async () => {
    place(VideoButton);
    for (const code of [VideoAdCode.NOT_COMPLITE, VideoAdCode.SHOW_SUCCESS, VideoAdCode.COMPLETE]) {
      await stage.tap(middle);
      expect(taker.taken).toEqual([]);
      answer!(code);
      await stage.seconds(0.6);
    }
    expect(taker.taken).toEqual(['prize']);
  });

  it('asks once for a double tap, also when a coupon pays at once', async () => {
    place(VideoButton);
    for (let tap = 0; tap < 3; tap++) {
      await stage.tap(middle);
      answer?.(VideoAdCode.COMPLETE);
      answer = null;
    }
    expect(taker.taken).toEqual(['prize']);
  });

  it('needs no video for one free click', async () => {
    const button = place(VideoButton);
    button.isForFree = true;
    await stage.tap(middle);
    expect([taker.taken, answer, button.isForFree]).toEqual([['prize'], null, false]);
    await stage.seconds(0.6);
    await stage.tap(middle);
    expect(answer).not.toBeNull();
  });

  it('takes a long press for none, and lets only the latest press decide', async () => {
    place(VideoButton);
    stage.touchStart(middle.x, middle.y);
    await stage.seconds(1.2);
    stage.touchEnd();
    expect(answer).toBeNull();

    await stage.tap(middle);
    answer = null;
    await stage.seconds(0.6);
    stage.touchStart(middle.x, middle.y);
    await stage.seconds(0.6);
    stage.touchEnd();
    expect(answer).not.toBeNull();
  });
});

it('a video button shows what a click costs', async () => {
  const icon = new Node('videoicon');
  const sprite = icon.addComponent(Sprite);
  icon.addComponent(VideoIcon);
  icon.parent = node;
  const shown = async () => {
    await stage.seconds(0.1);
    return sprite.spriteFrame?.name;
  };
  // Views fill what they still hide.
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

it('a share button pays when the share succeeded, and saves what is left of the quota', async () => {
  const button = place(ShareButton);
  button.shareID = 7;
  const today = Manager.vo.userVo.dailyData;
  Object.assign(today, { TT_ShareGiftView: 2, videoToShare: { 7: 1 } });
  const { share } = quorinSdk;
  quorinSdk.share = (_position, _entry, success) => success?.();
  await stage.tap(middle);
  await stage.tap(middle);
  quorinSdk.share = share;
  expect([taker.taken.length, today.TT_ShareGiftView, today.videoToShare]).toEqual([2, 0, { 7: 0 }]);
});

describe('a button under the finger', () => {
  let video: VideoButton;

  beforeEach(async () => {
    video = place(VideoButton);
    stage.touchStart(middle.x, middle.y);
    await stage.seconds(0.2);
    expect(node.scale).toBeCloseTo(0.9);
  });

  it('comes back in its full size when it was hidden meanwhile', async () => {
    node.active = false;
    stage.touchEnd();
    await stage.seconds(0.2);
    expect(node.scale).toBe(1);
  });

  it('gives its copy the full size', () => {
    const copy = node.parent!.addChild(instantiate(node));
    stage.touchEnd();
    expect(copy.scale).toBe(1);
    copy.destroy();
  });

  it('keeps its full size when it becomes another kind', async () => {
    video.changeToShare();
    stage.touchEnd();
    await stage.tap(middle);
    await stage.seconds(0.2);
    expect(node.scale).toBe(1);
  });
});
