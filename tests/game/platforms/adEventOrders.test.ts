import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { AdCallbacks, IosAppShellCallbacks } from '#game/sdk/QuorinSdk/adapter/common/appShell';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { SimulatedPlatformState } from '../../../tools/platforms/SimulatedPlatformState';
import { simulatedPlatforms } from '../../../tools/platforms/simulatedPlatforms';
import { createGameWithLobby } from '../progression/createGameWithLobby';
import { GameOnSimulatedPlatform } from './GameOnSimulatedPlatform';

await vi.hoisted(async () => {
  const { ENVIRONMENT_VARIABLES } = await import('../sdk/TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT_VARIABLES)) vi.stubEnv(name, value);
});

const headlessGame = await createGameWithLobby();
const appShell = globalThis as unknown as IosAppShellCallbacks & { unionSdkCallback: AdCallbacks };
let game: GameOnSimulatedPlatform;
let platformState: SimulatedPlatformState;
beforeEach(() => {
  platformState = new SimulatedPlatformState();
  platformState.adOutcome = 'late';
});
afterEach(() => game.end());
afterAll(() => headlessGame.end());

/**
 * `watched` means that the ad was closed after its end, `closed` that it was closed early or for an unknown reason.
 * `timeout` means that the platform reports nothing for a long time, and the player then continues to play.
 */
type AdEvent = 'shown' | 'rewarded' | 'watched' | 'closed' | 'error' | 'timeout';
type AdEventActions = Partial<Record<AdEvent, () => unknown>>;

const shown = () => platformState.showPendingAd!();
const rewarded = () => platformState.emit('ad-reward');
const watched = () => platformState.emit('ad-close', { isEnded: true });
const closed = () => platformState.emit('ad-close', { isEnded: false });
const error = () => platformState.emit('ad-error', {});
const timeout = async () => {
  await game.seconds(11);
  await headlessGame.tap({ x: 1, y: 1 });
  await game.seconds(3);
};

/** The events that each platform reports, in addition to `shown`. */
const adEventsByPlatform: Record<string, AdEventActions> = {
  WECHAT_GAME: { watched, closed, error },
  BYTE_DANCE: { watched, closed, error },
  KWAI_MICRO: { rewarded, watched, closed },
  BL_MICRO: { watched, closed, error },
  VIVO_MICRO: { watched, closed, error },
  OPPP_MICRO: { watched, closed, error },
  ALIPAY_MICRO: { watched, closed },
  GOOGLE_ANDROID: {
    rewarded: () => appShell.unionSdkCallback.onRewardVideoComplete(),
    closed: () => appShell.unionSdkCallback.onRewardVideoClose(),
    error: () => appShell.unionSdkCallback.onRewardVideoFail(),
  },
  NA_IOS: {
    watched: () => appShell.iOSSendMsg('rewardPlayEnd'),
    closed: () => appShell.iOSSendMsg('rewardPlayNotEnd'),
  },
};

const isClosing = (event: AdEvent): boolean => event === 'watched' || event === 'closed';

/** An ad has to appear before it can be rewarded or closed, and it appears and closes only once. */
function isPossible(order: AdEvent[]): boolean {
  const [first, ...later] = order.filter((event) => event !== 'error' && event !== 'timeout');
  return first === 'shown' && !later.includes('shown') && later.filter(isClosing).length <= 1;
}

/** Returns all possible orders of up to three events. */
function getPossibleOrders(events: AdEvent[]): AdEvent[][] {
  let orders: AdEvent[][] = [[]];
  for (let length = 1; length <= 3; length++)
    orders = [[], ...orders.flatMap((order) => events.map((event) => [...order, event]))];
  return orders.filter(isPossible);
}

it.each(Object.entries(adEventsByPlatform))(
  'on %s, an ad pauses the fight until it closes and gives its reward once, whatever the order of its events',
  async (platform, platformEvents) => {
    const simulatedPlatform = simulatedPlatforms.find((simulated) => simulated.platform === platform)!;
    game = new GameOnSimulatedPlatform(headlessGame, simulatedPlatform, platformState);
    await game.waitForLogin();
    const { knapsackVo } = Manager.vo;
    const actions: AdEventActions = { shown, timeout, ...platformEvents };
    // Counts the results of all requests, because an ad must not reward an earlier request as well.
    let rewardCount = 0;
    const countReward = (code: VideoAdCode) => {
      if (code === VideoAdCode.COMPLETE) rewardCount++;
    };
    for (const order of getPossibleOrders(Object.keys(actions) as AdEvent[])) {
      rewardCount = 0;
      // Remove the coupons, because the player could use them instead of watching an ad.
      knapsackVo.list = {};
      Notifier.send(ListenID.Ad_ShowVideo, countReward);
      await game.seconds(1);
      const pastEvents: AdEvent[] = [];
      /** Whether the ad covers the game. Undefined while the ad is loading. */
      let isOpen: boolean | undefined;
      for (const event of [...order, 'timeout'] as const) {
        await actions[event]!();
        await game.seconds(1);
        pastEvents.push(event);
        if (event === 'shown') isOpen = true;
        else if (isClosing(event) || event === 'timeout') isOpen = false;
        if (isOpen !== undefined)
          expect(Manager.AD!.isVideoIng, `is the fight paused after ${pastEvents}?`).toBe(isOpen);
      }
      const isRewardEarned = order.includes('rewarded') || order.includes('watched');
      expect(
        {
          rewards: rewardCount + knapsackVo.getVal(Item.adcoupons_out),
          isSilent: headlessGame.audio.isMusicPaused,
        },
        `after ${pastEvents}`,
      ).toEqual({ rewards: isRewardEarned ? 1 : 0, isSilent: false });
    }
  },
);
