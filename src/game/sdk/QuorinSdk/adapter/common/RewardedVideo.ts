import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { type AdResult, VideoAdCode } from '../../BaseSdk';
import { SdkAudioAdapter } from '../../relays';
import { getErrorMessage, type HostError } from './HostObject';
import { onReturnToGame } from './onReturnToGame';

const { COMPLETE, NOT_COMPLITE, AD_ERROR, NOT_SUPPORT, SHOW_SUCCESS } = VideoAdCode;

/** How a rewarded ad was closed. Older hosts pass no value, which means that the ad was watched to its end. */
export interface CloseResult {
  isEnded?: boolean;
}

/** The host's object for rewarded ads. */
export interface VideoAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  onClose(handler: (result?: CloseResult) => void): void;
  offClose?(handler: (result?: CloseResult) => void): void;
  onError?(handler: (error: HostError) => void): void;
  onLoad?(handler: () => void): void;
}

/** Seconds until an ad that hasn't appeared counts as failed, so that the game can continue. */
const SHOW_TIMEOUT_SECONDS = 10;
/** Seconds that the host has to report that the ad was closed, after the player has touched the game again. */
const CLOSE_TIMEOUT_SECONDS = 3;

enum State {
  /** The player waits for the ad to appear. */
  Pending,
  OnScreen,
  /**
   * The player was told that the ad failed, or returned to the game without the host reporting that the ad was closed.
   * The ad may still be completed.
   */
  Abandoned,
  /** The final result was reported, or a newer request has replaced this one. */
  Finished,
}

/** A request for a rewarded ad. The music is paused while the ad loads and plays. */
export class VideoRequest {
  private state = State.Pending;
  /** The timer after which the request is given up. */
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

  /** Whether the final result is still missing. */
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
   * Called when the ad appears on screen. SHOW_SUCCESS is reported if the host's adapter asks for it. It is always
   * reported if the ad appears late, because the game has to pause again.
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
   * Called when the host reports the end of the ad. A completed ad earns its reward even if the request was already
   * given up.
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
   * Passes the ad on to a newer request that was made while the player was waiting. The first caller gets no reward.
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

interface VideoOptions {
  /**
   * Messages for the player: the host has no ads, the ad was watched to its end, it was closed early, or it failed to
   * load.
   */
  unsupportedMessage?: string;
  watchedMessage?: string;
  closedEarlyMessage: string;
  failureMessage: string;
  /** Whether the host pauses the game's music by itself. */
  hostPausesMusic?: boolean;
}

/** The rules for rewarded ads that hold on every host. The adapters only create and show the ads. */
export class RewardedVideo {
  /** The latest request. */
  request: VideoRequest | undefined;

  constructor(private readonly options: VideoOptions) {}

  /** Lets a new request take over the ad that is already loading. Returns false if there is none. */
  joinPending(answer: AdResult): boolean {
    if (!this.request?.isPending) return false;
    this.request.transferTo(answer);
    return true;
  }

  startRequest(answer: AdResult): VideoRequest {
    // The host never reported that the previous ad was closed, but the player is back, so the new request replaces the
    // old one.
    this.request?.finish(NOT_COMPLITE);
    this.request = new VideoRequest(answer, this.options.failureMessage, !this.options.hostPausesMusic);
    return this.request;
  }

  reportUnsupported(answer: AdResult): void {
    answer(NOT_SUPPORT, this.options.unsupportedMessage ?? '视频拉取失败，请稍后重试');
  }

  /**
   * Called when the host reports that an ad was closed. An ad that was watched for an earlier request rewards the
   * latest one, unless that has its own ad on screen.
   */
  close(isWatched: boolean, request = this.request): void {
    const { request: latest, options } = this;
    const rewarded = isWatched && !latest?.isOnScreen ? latest : request;
    if (isWatched) rewarded?.finish(COMPLETE, options.watchedMessage);
    else request?.finish(NOT_COMPLITE, options.closedEarlyMessage);
  }

  /** Creates an ad object for this request only, loads it and shows it. The callback also receives SHOW_SUCCESS. */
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
