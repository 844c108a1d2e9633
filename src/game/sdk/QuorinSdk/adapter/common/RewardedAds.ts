import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { type AdResultCallback, VideoAdCode } from '../../BaseSdk';
import { SdkAudioAdapter } from '../../relays';
import { getErrorMessageOrCode, type PlatformError } from './PlatformApi';
import { runWhenPlayerReturns } from './runWhenPlayerReturns';

const { COMPLETE, NOT_COMPLITE, AD_ERROR, NOT_SUPPORT, SHOW_SUCCESS } = VideoAdCode;

/**
 * Describes how a rewarded ad was closed. Older platforms pass no value, which means that the ad was watched to its
 * end.
 */
export interface AdCloseResult {
  isEnded?: boolean;
}

/** A platform's object for rewarded ads. */
export interface RewardedAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  onClose(handler: (result?: AdCloseResult) => void): void;
  offClose?(handler: (result?: AdCloseResult) => void): void;
  onError?(handler: (error: PlatformError) => void): void;
  onLoad?(handler: () => void): void;
}

/** If the ad hasn't appeared after this time, the request fails and the game continues. */
const AD_SHOW_TIMEOUT_SECONDS = 10;
/**
 * When the player can touch the game again, the ad must be over. If the platform doesn't report its end within this
 * time, the ad counts as closed early.
 */
const AD_CLOSE_TIMEOUT_SECONDS = 3;

enum AdRequestState {
  /** The player is waiting for the ad to appear. */
  Pending,
  OnScreen,
  /**
   * The game has continued without the ad, because it failed, its end wasn't reported, or its reward may be reported
   * later. The player can still get the reward.
   */
  Abandoned,
  /** The final result was reported, or a newer request has replaced this one. */
  Finished,
}

/** A request for a rewarded ad. The music is paused while the ad loads and plays. */
export class RewardedAdRequest {
  private state = AdRequestState.Pending;
  /** Ends the request if the platform doesn't respond in time. */
  private timeoutTimer: Watcher | undefined;
  private stopWaitingForReturnToGame: (() => void) | undefined;
  private wasShown = false;
  private isRewardEarned = false;

  constructor(
    private onResult: AdResultCallback,
    private readonly options: RewardedAdOptions,
  ) {
    this.pauseMusic();
    this.timeoutTimer = Time.delay(AD_SHOW_TIMEOUT_SECONDS, () => this.fail());
  }

  /** Whether the player can still get the reward for this ad. */
  get isUnfinished(): boolean {
    return this.state !== AdRequestState.Finished;
  }

  /** Whether the player is still waiting for the ad to appear. */
  get isPending(): boolean {
    return this.state === AdRequestState.Pending;
  }

  get isOnScreen(): boolean {
    return this.state === AdRequestState.OnScreen;
  }

  /** Whether the game has continued without the ad, and the player can still get the reward. */
  get isAbandoned(): boolean {
    return this.state === AdRequestState.Abandoned;
  }

  /**
   * Called when the ad appears on screen. Reports SHOW_SUCCESS if `reportsShown` is true. An ad that appears late
   * always reports it, because the game has to pause again. Later calls belong to other ads, which have no reward.
   */
  markAsShown(reportsShown = false): void {
    if (this.wasShown || !this.isUnfinished) return;
    this.wasShown = true;
    const isLate = !this.isPending;
    this.state = AdRequestState.OnScreen;
    this.timeoutTimer?.cancel();
    this.stopWaitingForReturnToGame = runWhenPlayerReturns(() => {
      // Give the reward before a view receives the touch. Otherwise, the touch could decline what the ad was for.
      if (this.isRewardEarned) this.finish(COMPLETE);
      else this.timeoutTimer = Time.delay(AD_CLOSE_TIMEOUT_SECONDS, () => this.abandon(NOT_COMPLITE));
    });
    if (isLate) this.pauseMusic();
    if (isLate || reportsShown) this.onResult(SHOW_SUCCESS, '');
  }

  /**
   * Called when the platform confirms the reward, which it may do before or after it reports the end of the ad. The
   * player only gets the reward when the ad is over, because the game would continue behind the ad.
   */
  earnReward(): void {
    this.isRewardEarned = true;
    if (this.isAbandoned) this.finish(COMPLETE);
  }

  /**
   * Called when the platform reports the end of the ad. If the ad was watched to its end, the player gets the reward
   * even if the game has already continued without the ad.
   */
  finish(code: VideoAdCode, message = ''): void {
    if (!this.isUnfinished) return;
    const wasReported = this.isAbandoned;
    this.changeState(AdRequestState.Finished);
    if (code === COMPLETE || this.isRewardEarned)
      this.onResult(COMPLETE, this.options.messageAfterWatching ?? '');
    else if (!wasReported) this.onResult(code, message);
  }

  /**
   * Called when the platform reports an error. Does nothing if the ad has already appeared, because it may still be on
   * the screen, and the game would continue behind it.
   */
  fail(message = this.options.failureMessage): void {
    if (this.isPending) this.abandon(AD_ERROR, message);
  }

  /**
   * Assigns the ad to a newer request, which was made while the ad was still loading. The code that requested the ad
   * first gets the result `NOT_COMPLITE`, so its reward isn't given.
   */
  transferToNewCaller(onResult: AdResultCallback): void {
    const previousCallback = this.onResult;
    this.onResult = onResult;
    previousCallback(NOT_COMPLITE, '');
  }

  /** Reports a result, but the player still gets the reward if the platform reports it later. */
  abandon(code: VideoAdCode, message = ''): void {
    if (!this.isPending && !this.isOnScreen) return;
    if (this.isRewardEarned) {
      this.finish(COMPLETE);
      return;
    }
    this.changeState(AdRequestState.Abandoned);
    this.onResult(code, message);
  }

  /** Like `abandon`, but doesn't pause the game again if another ad appears, because that ad may have no reward. */
  abandonAfterClosing(message: string): void {
    this.wasShown = true;
    this.abandon(NOT_COMPLITE, message);
  }

  private changeState(state: AdRequestState): void {
    if (this.state !== AdRequestState.Abandoned) SdkAudioAdapter.resumeMusic();
    this.state = state;
    this.timeoutTimer?.cancel();
    this.stopWaitingForReturnToGame?.();
  }

  private pauseMusic(): void {
    if (!this.options.platformPausesMusic) SdkAudioAdapter.pauseMusic();
  }
}

/** The messages for the player, and other properties that depend on the platform. */
interface RewardedAdOptions {
  unsupportedMessage?: string;
  messageAfterWatching?: string;
  closedEarlyMessage: string;
  failureMessage: string;
  /** Whether the platform itself pauses the game's music during an ad. */
  platformPausesMusic?: boolean;
  /** Whether the platform may first report that an ad was closed early, and then that the player gets the reward. */
  canRewardAfterClosing?: boolean;
}

/** Handles rewarded ads in the same way on all platforms. The adapters only create and show the ads. */
export class RewardedAds {
  /** The latest request. */
  request: RewardedAdRequest | undefined;

  constructor(private readonly options: RewardedAdOptions) {}

  /** If an ad is already loading, assigns it to the new request and returns true. */
  takeOverPendingRequest(onResult: AdResultCallback): boolean {
    if (!this.request?.isPending) return false;
    this.request.transferToNewCaller(onResult);
    return true;
  }

  startAdRequest(onResult: AdResultCallback): RewardedAdRequest {
    // If the platform hasn't reported the end of the previous ad, its request is still open. It can be closed now,
    // because the player has returned to the game.
    this.request?.finish(NOT_COMPLITE);
    this.request = new RewardedAdRequest(onResult, this.options);
    return this.request;
  }

  reportUnsupported(onResult: AdResultCallback): void {
    onResult(NOT_SUPPORT, this.options.unsupportedMessage ?? '视频拉取失败，请稍后重试');
  }

  /**
   * Called when the platform reports that an ad was closed. If the player watched an ad for an earlier request, the
   * latest request gets the reward, unless its own ad is on screen.
   */
  close(isWatched: boolean, request = this.request): void {
    const { request: latest, options } = this;
    const rewarded = isWatched && !latest?.isOnScreen ? latest : request;
    if (isWatched) rewarded?.finish(COMPLETE);
    else if (options.canRewardAfterClosing) request?.abandonAfterClosing(options.closedEarlyMessage);
    else request?.finish(NOT_COMPLITE, options.closedEarlyMessage);
  }

  /**
   * Creates an ad object for this request only, then loads and shows the ad. The callback receives SHOW_SUCCESS when
   * the ad appears, and the final result later.
   */
  async playNewAd(
    createAd: () => RewardedAd | undefined,
    onResult: AdResultCallback,
    beforeLoad?: () => void,
  ): Promise<void> {
    if (this.takeOverPendingRequest(onResult)) return;
    const ad = createAd();
    if (!ad) {
      this.reportUnsupported(onResult);
      return;
    }
    const request = this.startAdRequest(onResult);
    const onClose = (result?: AdCloseResult): void => {
      ad.offClose?.(onClose);
      this.close(wasWatchedToEnd(result), request);
    };
    try {
      ad.onClose(onClose);
      ad.onError?.((error) => log.info('激励视频', getErrorMessageOrCode(error)));
      beforeLoad?.();
      await ad.load();
      if (!request.isPending) throw new Error('The ad loaded too late');
      await ad.show();
      request.markAsShown(true);
    } catch (error) {
      log.info('激励视频', getErrorMessageOrCode(error));
      ad.offClose?.(onClose);
      request.fail();
    }
  }
}

export const wasWatchedToEnd = (result?: AdCloseResult): boolean => !result || result.isEnded === true;
