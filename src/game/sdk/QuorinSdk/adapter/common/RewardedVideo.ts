import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { type AdResult, VideoAdCode } from '../../BaseSdk';
import { SdkAudioAdapter } from '../../relays';
import { getErrorMessage, type HostError } from './HostObject';
import { onReturnToGame } from './onReturnToGame';

const { COMPLETE, NOT_COMPLITE, AD_ERROR, NOT_SUPPORT, SHOW_SUCCESS } = VideoAdCode;

/**
 * Describes how a rewarded ad was closed. Older platforms pass no value, which means that the ad was watched to its
 * end.
 */
export interface CloseResult {
  isEnded?: boolean;
}

/** A platform's object for rewarded ads. */
export interface VideoAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  onClose(handler: (result?: CloseResult) => void): void;
  offClose?(handler: (result?: CloseResult) => void): void;
  onError?(handler: (error: HostError) => void): void;
  onLoad?(handler: () => void): void;
}

/** If the ad hasn't appeared after this time, the request fails and the game continues. */
const SHOW_TIMEOUT_SECONDS = 10;
/**
 * When the player can touch the game again, the ad must be over. If the platform doesn't report its end within this
 * time, the ad counts as closed early.
 */
const CLOSE_TIMEOUT_SECONDS = 3;

enum State {
  /** The player is waiting for the ad to appear. */
  Pending,
  OnScreen,
  /**
   * The game has continued without the ad, because it failed or its end wasn't reported. The player may still watch it
   * to its end and get the reward.
   */
  Abandoned,
  /** The final result was reported, or a newer request has replaced this one. */
  Finished,
}

/** A request for a rewarded ad. The music is paused while the ad loads and plays. */
export class VideoRequest {
  private state = State.Pending;
  /** Ends the request if the platform doesn't respond in time. */
  private timeout: Watcher | undefined;
  private cancelReturnCheck: (() => void) | undefined;

  constructor(
    private answer: AdResult,
    private readonly failure: string,
    private readonly pausesMusic: boolean,
  ) {
    this.pauseMusic();
    this.timeout = Time.delay(SHOW_TIMEOUT_SECONDS, () => this.fail());
  }

  /** Whether the player can still get the reward for this ad. */
  get isUnfinished(): boolean {
    return this.state !== State.Finished;
  }

  /** Whether the player is still waiting for the ad to appear. */
  get isPending(): boolean {
    return this.state === State.Pending;
  }

  get isOnScreen(): boolean {
    return this.state === State.OnScreen;
  }

  /**
   * Called when the ad appears on screen. Reports SHOW_SUCCESS if `reportsShown` is true. An ad that appears late
   * always reports it, because the game has to pause again.
   */
  markShown(reportsSuccess = false): void {
    if (this.isOnScreen || !this.isUnfinished) return;
    const isLate = !this.isPending;
    this.state = State.OnScreen;
    this.timeout?.cancel();
    this.cancelReturnCheck = onReturnToGame(() => {
      this.timeout = Time.delay(CLOSE_TIMEOUT_SECONDS, () => this.abandon(NOT_COMPLITE));
    });
    if (isLate) this.pauseMusic();
    if (isLate || reportsSuccess) this.answer(SHOW_SUCCESS, '');
  }

  /**
   * Called when the platform reports the end of the ad. If the ad was watched to its end, the player gets the reward
   * even if the game has already continued without the ad.
   */
  finish(code: VideoAdCode, message = ''): void {
    if (!this.isUnfinished) return;
    const wasReported = this.state === State.Abandoned && code !== COMPLETE;
    this.changeState(State.Finished);
    if (!wasReported) this.answer(code, message);
  }

  fail(message = this.failure): void {
    this.abandon(AD_ERROR, message);
  }

  /**
   * Assigns the ad to a newer caller, who requested one while this ad was still loading. The previous caller gets no
   * reward.
   */
  transferTo(answer: AdResult): void {
    const previousAnswer = this.answer;
    this.answer = answer;
    previousAnswer(NOT_COMPLITE, '');
  }

  private abandon(code: VideoAdCode, message = ''): void {
    if (!this.isPending && !this.isOnScreen) return;
    this.changeState(State.Abandoned);
    this.answer(code, message);
  }

  private changeState(state: State): void {
    if (this.state !== State.Abandoned) SdkAudioAdapter.resumeMusic();
    this.state = state;
    this.timeout?.cancel();
    this.cancelReturnCheck?.();
  }

  private pauseMusic(): void {
    if (this.pausesMusic) SdkAudioAdapter.pauseMusic();
  }
}

/** The messages for the player, and other properties that depend on the platform. */
interface VideoOptions {
  unsupportedMessage?: string;
  watchedMessage?: string;
  closedEarlyMessage: string;
  failureMessage: string;
  /** Whether the platform itself pauses the game's music during an ad. */
  hostPausesMusic?: boolean;
}

/** Handles rewarded ads in the same way on all platforms. The adapters only create and show the ads. */
export class RewardedVideo {
  /** The latest request. */
  request: VideoRequest | undefined;

  constructor(private readonly options: VideoOptions) {}

  /** If an ad is already loading, assigns it to the new caller and returns true. */
  joinPending(answer: AdResult): boolean {
    if (!this.request?.isPending) return false;
    this.request.transferTo(answer);
    return true;
  }

  startRequest(answer: AdResult): VideoRequest {
    // If the platform hasn't reported the end of the previous ad, its request is still open. It can be closed now,
    // because the player has returned to the game.
    this.request?.finish(NOT_COMPLITE);
    this.request = new VideoRequest(answer, this.options.failureMessage, !this.options.hostPausesMusic);
    return this.request;
  }

  reportUnsupported(answer: AdResult): void {
    answer(NOT_SUPPORT, this.options.unsupportedMessage ?? '视频拉取失败，请稍后重试');
  }

  /**
   * Called when the platform reports that an ad was closed. If the player watched an ad for an earlier request, the
   * latest request gets the reward, unless its own ad is on screen.
   */
  close(isWatched: boolean, request = this.request): void {
    const { request: latest, options } = this;
    const rewarded = isWatched && !latest?.isOnScreen ? latest : request;
    if (isWatched) rewarded?.finish(COMPLETE, options.watchedMessage);
    else request?.finish(NOT_COMPLITE, options.closedEarlyMessage);
  }

  /**
   * Creates an ad object for this request only, then loads and shows the ad. The callback also receives SHOW_SUCCESS.
   */
  async playNewAd(
    createAd: () => VideoAd | undefined,
    answer: AdResult,
    beforeLoad?: () => void,
  ): Promise<void> {
    if (this.joinPending(answer)) return;
    const ad = createAd();
    if (!ad) {
      this.reportUnsupported(answer);
      return;
    }
    const request = this.startRequest(answer);
    const onClose = (result?: CloseResult): void => {
      ad.offClose?.(onClose);
      this.close(wasWatchedToEnd(result), request);
    };
    try {
      ad.onClose(onClose);
      ad.onError?.((error) => log.info('激励视频', getErrorMessage(error)));
      beforeLoad?.();
      await ad.load();
      if (!request.isPending) throw new Error('The ad loaded too late');
      await ad.show();
      request.markShown(true);
    } catch (error) {
      log.info('激励视频', getErrorMessage(error));
      ad.offClose?.(onClose);
      request.fail();
    }
  }
}

export const wasWatchedToEnd = (result?: CloseResult): boolean => !result || result.isEnded === true;
