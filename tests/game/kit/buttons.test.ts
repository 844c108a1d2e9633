/*
 * Simulates taps on the centre of a headless game screen and checks what the reward buttons do
 * with them. A tap on a video button sends an ad event through Notifier; the test answers in place
 * of the ad, and a completed ad then runs the button's click events, which append to the
 * receiver's list. Share buttons go through quorinSdk.share instead, which the test replaces. The
 * node and receiver are new for each test, while the game, the player's data in Manager.vo and the
 * SDK object are shared, so tests put back what they change there.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Component, component, EventHandler, instantiate, Node, Sprite } from '#engine';
import type { ButtonBase } from '#game/component/UI/ButtonBase';
import { ShareButton, VideoButton } from '#game/component/UI/rewardButtons';
import { VideoIcon } from '#game/component/UI/VideoIcon';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { createGameWithAllClasses } from './createGameWithAllClasses';

/**
 * The name in the decorator must match the string that addButton passes to EventHandler, because
 * the click event refers to this component and its method by name.
 */
@component('RewardReceiver')
class RewardReceiver extends Component {
  readonly receivedRewards: string[] = [];

  /**
   * The second argument is the custom data of the click event, so each click that pays adds one
   * 'prize' to the list.
   */
  receive(_event: unknown, data: string): void {
    this.receivedRewards.push(data);
  }
}

const game = await createGameWithAllClasses();
/**
 * Half of 750 × 1334. The button node keeps its default position in the panel layer, so a tap here
 * hits it.
 */
const screenCenter = { x: 375, y: 667 };
let node: Node;
let rewardReceiver: RewardReceiver;

function addButton<T extends ButtonBase>(type: new () => T): T {
  const button: T = node.addComponent(type);
  button.clickEvents = [new EventHandler(node, 'RewardReceiver', 'receive', 'prize')];
  button.viewScene = 'ShareGiftView';
  // The node joins the layer last, so the click event and the view's name are already set when the
  // button enters the scene.
  node.parent = UIManager.layerRoots(MVC.eUILayer.Panel);
  return button;
}

beforeEach(() => {
  node = new Node('button');
  node.setContentSize(200, 80);
  rewardReceiver = node.addComponent(RewardReceiver);
});

afterEach(async () => {
  node.destroy();
  // Wait, or the next test's taps would belong to the same series of quick taps.
  await game.runSeconds(0.7);
});

afterAll(() => game.end());

describe('a button that requires a rewarded ad', () => {
  let reportAdResult: ((code: VideoAdCode) => void) | null = null;
  // Stores the callback instead of answering at once, so that a test decides when the ad ends and
  // with which code. While reportAdResult is null, no ad has been requested since the last reset.
  const recordCallback = (callback: (code: VideoAdCode) => void) => {
    reportAdResult = callback;
  };

  beforeEach(() => {
    reportAdResult = null;
    // Adding and removing must use the same function object, otherwise the listener would stay and
    // also react in later tests.
    Notifier.addListener(ListenID.Ad_ShowVideo, recordCallback);
  });

  afterEach(() => Notifier.removeListener(ListenID.Ad_ShowVideo, recordCallback));

  it('only gives its reward after the player has watched the ad to the end', async () => {
    addButton(VideoButton);
    // The check at the start of each round covers the code reported in the round before: round two
    // shows that NOT_COMPLITE paid nothing, round three the same for SHOW_SUCCESS. Only COMPLETE,
    // checked after the loop, pays.
    for (const code of [VideoAdCode.NOT_COMPLITE, VideoAdCode.SHOW_SUCCESS, VideoAdCode.COMPLETE]) {
      await game.tap(screenCenter);
      expect(rewardReceiver.receivedRewards).toEqual([]);
      reportAdResult!(code);
      await game.runSeconds(0.6);
    }
    expect(rewardReceiver.receivedRewards).toEqual(['prize']);
  });

  it('requests only one ad for several quick taps, even if a coupon pays immediately', async () => {
    addButton(VideoButton);
    for (let tap = 0; tap < 3; tap++) {
      await game.tap(screenCenter);
      // The first tap gets its answer immediately, as with a coupon. Resetting the callback means
      // that a second request would be answered too and would show up as a second prize.
      reportAdResult?.(VideoAdCode.COMPLETE);
      reportAdResult = null;
    }
    expect(rewardReceiver.receivedRewards).toEqual(['prize']);
  });

  it('requires no ad for a single free click', async () => {
    const button = addButton(VideoButton);
    button.isForFree = true;
    await game.tap(screenCenter);
    // The free click pays without an ad event and uses up isForFree, so the next tap, after a
    // pause, has to request an ad.
    expect([rewardReceiver.receivedRewards, reportAdResult, button.isForFree]).toEqual([
      ['prize'],
      null,
      false,
    ]);
    await game.runSeconds(0.6);
    await game.tap(screenCenter);
    expect(reportAdResult).not.toBeNull();
  });

  it('asks players on iOS to confirm the ad, but not if the reward is free', async () => {
    const isIOS = vi.spyOn(quorinSdk, 'isIOS', 'get').mockReturnValue(true);
    // While ads are skipped, the request is sent without a question even on iOS. Once this mock is
    // restored, the second tap opens the alert, and the request only follows its onConfirm.
    const areAdsSkipped = vi.spyOn(quorinSdk, 'areAdsSkipped', 'get').mockReturnValue(true);
    addButton(VideoButton).desc = '是否观看广告获得所有属性';
    await game.tap(screenCenter);
    expect(reportAdResult).not.toBeNull();
    reportAdResult = null;
    areAdsSkipped.mockRestore();
    await game.runSeconds(0.6);
    await game.tap(screenCenter);
    await game.runSeconds(0.6);
    expect(reportAdResult).toBeNull();
    UIManager.getView('ui/common/alert/SelectAlert')!.onConfirm();
    expect(reportAdResult).not.toBeNull();
    isIOS.mockRestore();
  });

  it('ignores a long press, and measures the duration of each press separately', async () => {
    addButton(VideoButton);
    game.startTouch(screenCenter.x, screenCenter.y);
    await game.runSeconds(1.2);
    game.endTouch();
    expect(reportAdResult).toBeNull();

    await game.tap(screenCenter);
    // Clears the request of the tap, so that the last check can only pass because of the second
    // press. Measured from that tap, the press would seem to last at least 0.6 + 0.6 = 1.2
    // seconds, as long as the one ignored above.
    reportAdResult = null;
    await game.runSeconds(0.6);
    game.startTouch(screenCenter.x, screenCenter.y);
    await game.runSeconds(0.6);
    game.endTouch();
    expect(reportAdResult).not.toBeNull();
  });
});

it('a button that requires a rewarded ad displays the icon of what a click costs', async () => {
  const icon = new Node('videoicon');
  const sprite = icon.addComponent(Sprite);
  icon.addComponent(VideoIcon);
  icon.parent = node;
  const getDisplayedIcon = async () => {
    // Gives the icon time to update before its sprite frame is read.
    await game.runSeconds(0.1);
    return sprite.spriteFrame?.name;
  };
  // Set up the button while it is hidden, as views do.
  node.active = false;
  const videoButton = addButton(VideoButton);
  videoButton.isForFree = true;
  node.active = true;
  expect(await getDisplayedIcon()).toBe('icon_tltq_sx0');
  Manager.vo.knapsackVo.addGoods(CurrencyConfigDefine.adcoupons_out, 1);
  videoButton.isForFree = false;
  expect(await getDisplayedIcon()).toBe('icon_adcard');
  const share = videoButton.changeToShare();
  // The coupon is removed while the button shares, so the icon after the change back is the one
  // for a video without a coupon. This also returns the shared knapsack to its earlier amount.
  Manager.vo.knapsackVo.addGoods(CurrencyConfigDefine.adcoupons_out, -1);
  expect(await getDisplayedIcon()).toBe('bt_share');
  share.changeToVideo();
  expect(await getDisplayedIcon()).toBe('c5');
});

it('a share button gives its reward after a successful share, and saves the number of remaining shares', async () => {
  const button = addButton(ShareButton);
  button.shareID = 7;
  const today = Manager.vo.userVo.dailyData;
  // Two shares remain for the view and one for share ID 7. Two successful shares take the first
  // from 2 to 0, while the second stops at 0 instead of going to -1.
  Object.assign(today, { TT_ShareGiftView: 2, videoToShare: { 7: 1 } });
  const save = vi.spyOn(Manager.vo, 'saveUserData');
  const { share } = quorinSdk;
  // This share never reports success, so the first tap neither pays nor saves. Only the next two
  // taps count, hence two rewards and two saves.
  quorinSdk.share = () => {};
  await game.tap(screenCenter);
  quorinSdk.share = (_position, _entry, success) => success?.();
  await game.tap(screenCenter);
  await game.tap(screenCenter);
  quorinSdk.share = share;
  expect([rewardReceiver.receivedRewards.length, today.TT_ShareGiftView, today.videoToShare]).toEqual([
    2,
    0,
    { 7: 0 },
  ]);
  expect(save).toHaveBeenCalledTimes(2);
});

describe('a pressed button', () => {
  let videoButton: VideoButton;

  beforeEach(async () => {
    videoButton = addButton(VideoButton);
    // The touch is still held when each test starts, with the node shrunk to 0.9, so each test has
    // to end it.
    game.startTouch(screenCenter.x, screenCenter.y);
    await game.runSeconds(0.2);
    expect(node.scale).toBeCloseTo(0.9);
  });

  it('has its full size after it was hidden and shown again', async () => {
    node.active = false;
    game.endTouch();
    node.active = true;
    await game.runSeconds(0.2);
    expect(node.scale).toBe(1);
  });

  it('is copied at its full size', () => {
    // The copy is made while the original is at 0.9, and must have its full size at once, without
    // a frame passing.
    const copy = node.parent!.addChild(instantiate(node));
    game.endTouch();
    expect(copy.scale).toBe(1);
    // The copy is a separate node, which afterEach doesn't destroy.
    copy.destroy();
  });

  it('has its full size after it was turned into another type', async () => {
    videoButton.changeToShare();
    game.endTouch();
    // If the new button had taken the pressed 0.9 for its full size, this tap would bring the node
    // back to 0.9 instead of 1.
    await game.tap(screenCenter);
    await game.runSeconds(0.2);
    expect(node.scale).toBe(1);
  });
});
