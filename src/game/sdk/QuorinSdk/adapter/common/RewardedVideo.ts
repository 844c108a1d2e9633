import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { type AdResult, VideoAdCode } from '../../BaseSdk';
import { SdkAudioAdapter } from '../../relays';
import { type HostError, messageOf } from './HostObject';
import { onUncovered } from './onUncovered';

const { COMPLETE, NOT_COMPLITE, AD_ERROR, NOT_SUPPORT, SHOW_SUCCESS } = VideoAdCode;

/** How a video was closed. Older hosts say nothing: then it was watched to its end. */
export interface Closed {
  isEnded?: boolean;
}

/** The host's object for a rewarded video. */
export interface VideoAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  onClose(handler: (how?: Closed) => void): void;
  offClose?(handler: (how?: Closed) => void): void;
  onError?(handler: (error: HostError) => void): void;
  onLoad?(handler: () => void): void;
}

/** Seconds until a video that isn't on the screen counts as failed: the player has gone on. */
const PATIENCE = 10;
/** Seconds that a host has to tell a video's close, once the player touches the game again. */
const CLOSING = 3;

enum State {
  /** Asked for: the player waits. */
  Coming,
  OnScreen,
  /** The player was told that it failed, or is back without a word of its close. It may still come to its end. */
  GivenUp,
  /** Its end is told, or a newer one has taken over. */
  Over,
}

/** One request for a video. The music is silent while it comes and plays. */
export class VideoRequest {
  private state = State.Coming;
  /** Until it is given up. */
  private patience: Watcher | undefined;
  private forgetTouch: (() => void) | undefined;

  constructor(
    private answer: AdResult,
    private readonly failure: string,
    private readonly isMusicOurs: boolean,
  ) {
    this.silence();
    this.patience = Time.delay(PATIENCE, () => this.fail());
  }

  /** Its end is still to come. */
  get isOpen(): boolean {
    return this.state !== State.Over;
  }

  /** The player still waits for it. */
  get isComing(): boolean {
    return this.state === State.Coming;
  }

  get isOnScreen(): boolean {
    return this.state === State.OnScreen;
  }

  /** Some hosts' players hear of it, and everybody for whom it comes late: the game stands still again. */
  shown(isTold = false): void {
    if (this.isOnScreen || !this.isOpen) return;
    const isLate = !this.isComing;
    this.state = State.OnScreen;
    this.patience?.cancel();
    this.forgetTouch = onUncovered(() => {
      this.patience = Time.delay(CLOSING, () => this.giveUp(NOT_COMPLITE));
    });
    if (isLate) this.silence();
    if (isLate || isTold) this.answer(SHOW_SUCCESS, '');
  }

  /** The host tells its end, which pays also whom it kept waiting for too long. */
  end(code: VideoAdCode, message = ''): void {
    if (!this.isOpen) return;
    const isHeard = this.state === State.GivenUp && code !== COMPLETE;
    this.leave(State.Over);
    if (!isHeard) this.answer(code, message);
  }

  fail(message = this.failure): void {
    this.giveUp(AD_ERROR, message);
  }

  /** Whoever asks again while it is coming gets it, and the first one nothing. */
  passTo(answer: AdResult): void {
    const before = this.answer;
    this.answer = answer;
    before(NOT_COMPLITE, '');
  }

  private giveUp(code: VideoAdCode, message = ''): void {
    if (!this.isComing && !this.isOnScreen) return;
    this.leave(State.GivenUp);
    this.answer(code, message);
  }

  private leave(state: State): void {
    if (this.state !== State.GivenUp) SdkAudioAdapter.resumeMusic();
    this.state = state;
    this.patience?.cancel();
    this.forgetTouch?.();
  }

  private silence(): void {
    if (this.isMusicOurs) SdkAudioAdapter.pauseMusic();
  }
}

interface Rules {
  /** What is said when the host has no videos, at a video's end or before it, and when none came. */
  unsupported?: string;
  watched?: string;
  early: string;
  failure: string;
  /** This host silences the game itself. */
  isMusicTheirs?: boolean;
}

/** The rules of a rewarded video that hold on every host. An adapter tells how its host makes and shows one. */
export class RewardedVideo {
  /** The latest one. */
  request: VideoRequest | undefined;

  constructor(private readonly rules: Rules) {}

  /** Whether a video is coming already: then this request gets it. */
  joins(answer: AdResult): boolean {
    if (!this.request?.isComing) return false;
    this.request.passTo(answer);
    return true;
  }

  begin(answer: AdResult): VideoRequest {
    // The last one's close was never told, but the player is back: this one takes over.
    this.request?.end(NOT_COMPLITE);
    this.request = new VideoRequest(answer, this.rules.failure, !this.rules.isMusicTheirs);
    return this.request;
  }

  refuse(answer: AdResult): void {
    answer(NOT_SUPPORT, this.rules.unsupported ?? '视频拉取失败，请稍后重试');
  }

  /** What was watched for an earlier request pays the latest one, unless that has a video of its own on the screen. */
  close(isWatched: boolean, request = this.request): void {
    const { request: latest, rules } = this;
    const payee = isWatched && !latest?.isOnScreen ? latest : request;
    if (isWatched) payee?.end(COMPLETE, rules.watched);
    else request?.end(NOT_COMPLITE, rules.early);
  }

  /** Loads and shows an object that serves this request alone, and tells when it is on the screen. */
  async playOnce(make: () => VideoAd | undefined, answer: AdResult, beforeLoad?: () => void): Promise<void> {
    if (this.joins(answer)) return;
    const ad = make();
    if (!ad) {
      this.refuse(answer);
      return;
    }
    const request = this.begin(answer);
    const onClose = (how?: Closed): void => {
      ad.offClose?.(onClose);
      this.close(isFullView(how), request);
    };
    try {
      ad.onClose(onClose);
      ad.onError?.((error) => log.info('激励视频', messageOf(error)));
      beforeLoad?.();
      await ad.load();
      if (!request.isComing) throw new Error('too late');
      await ad.show();
      request.shown(true);
    } catch (error) {
      log.info('激励视频', messageOf(error));
      ad.offClose?.(onClose);
      request.fail();
    }
  }
}

export const isFullView = (how?: Closed): boolean => !how || how.isEnded === true;
