import { log } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { type AdResult, VideoAdCode } from '../../BaseSdk';
import { SdkAudioAdapter } from '../../relays';
import { type HostError, messageOf } from './HostObject';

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

/** One request for a video, from the player's tap to its only final answer. The music is silent meanwhile. */
export class VideoRequest {
  private isShown = false;
  private isDone = false;
  private readonly late: Watcher | undefined;

  constructor(
    private answer: AdResult,
    private readonly failure: string,
    isMusicOurs: boolean,
  ) {
    if (isMusicOurs) SdkAudioAdapter.pauseMusic();
    this.late = Time.delay(PATIENCE, () => this.fail());
  }

  /** Its end is still to be told. */
  get isOpen(): boolean {
    return !this.isDone;
  }

  /** The player still waits for it. */
  get isComing(): boolean {
    return this.isOpen && !this.isShown;
  }

  /** It is on the screen, and takes as long as it takes. Some hosts' players hear of it. */
  shown(isTold = false): void {
    if (!this.isComing) return;
    this.isShown = true;
    this.late?.cancel();
    if (isTold) this.answer(SHOW_SUCCESS, '');
  }

  end(code: VideoAdCode, message = ''): void {
    if (this.isDone) return;
    this.isDone = true;
    this.late?.cancel();
    SdkAudioAdapter.resumeMusic();
    this.answer(code, message);
  }

  fail(message = this.failure): void {
    this.end(AD_ERROR, message);
  }

  /** Whoever asks again while it is coming gets it, and the first one nothing. */
  passTo(answer: AdResult): void {
    const before = this.answer;
    this.answer = answer;
    before(NOT_COMPLITE, '');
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
    // The last one's close was never told, but the player is back.
    this.request?.end(NOT_COMPLITE);
    this.request = new VideoRequest(answer, this.rules.failure, !this.rules.isMusicTheirs);
    return this.request;
  }

  refuse(answer: AdResult): void {
    answer(NOT_SUPPORT, this.rules.unsupported ?? '视频拉取失败，请稍后重试');
  }

  close(isWatched: boolean, request = this.request): void {
    if (isWatched) request?.end(COMPLETE, this.rules.watched);
    else request?.end(NOT_COMPLITE, this.rules.early);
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
