import type { AudioClip } from '../assets';
import type { AudioHost } from '../core/host';
import { log } from '../core/log';
import { RepeatRates } from './RepeatRates';

/** Seconds: an effect whose sound is ready later than this after it was asked for would only confuse. */
export const LATEST = 0.3;

/** Seconds in which music ends: cut off, it clicks. */
const ENDING = 0.05;

/** What plays, and what makes the sounds. */
export interface SoundDevice {
  open(): AudioContext;
  /** What to play for the clip; null when it can't be made. */
  soundOf(clip: AudioClip, context: AudioContext): AudioBuffer | Promise<AudioBuffer | null>;
  /** Calls back whenever the player does what may unlock sound. */
  onGesture(unlock: () => void): void;
}

interface Effect {
  source: AudioBufferSourceNode | null;
  finished?: () => void;
}

/** Music and effects. Browsers keep silent until the player touches something: the music then asked for starts. */
export class Sound implements AudioHost {
  private context: AudioContext | null = null;
  private musicGain: GainNode | null = null;
  private effectsGain: GainNode | null = null;
  private musicVolume = 1;
  private effectsVolume = 1;

  private music: AudioClip | null = null;
  private musicSource: AudioBufferSourceNode | null = null;
  private musicFade: GainNode | null = null;
  private musicPaused = false;
  /** Where the track goes on, and the context's time when it began there. */
  private musicOffset = 0;
  private musicStart = 0;

  private readonly effects = new Map<number, Effect>();
  private readonly rates = new RepeatRates<AudioClip>();
  private lastHandle = 0;
  private nextState: Promise<void> | null = null;
  private isRefused = false;

  constructor(private readonly device: SoundDevice) {
    device.onGesture(() => this.unlock());
  }

  playMusic(clip: AudioClip): void {
    this.stopMusic();
    this.music = clip;
    void this.startMusic();
  }

  pauseMusic(): void {
    if (this.musicPaused) return;
    this.musicPaused = true;
    const { context, musicSource } = this;
    if (context && musicSource) {
      this.musicOffset += context.currentTime - this.musicStart;
      this.musicOffset %= musicSource.buffer!.duration;
    }
    this.silenceMusic();
  }

  resumeMusic(): void {
    if (!this.musicPaused) return;
    this.musicPaused = false;
    void this.startMusic();
  }

  stopMusic(): void {
    this.silenceMusic();
    this.music = null;
    this.musicPaused = false;
    this.musicOffset = 0;
  }

  setMusicVolume(volume: number): void {
    this.musicVolume = volume;
    if (this.musicGain) this.musicGain.gain.value = volume;
  }

  playEffect(clip: AudioClip, loop: boolean, volume = 1, finished?: () => void): number {
    const handle = ++this.lastHandle;
    const effect: Effect = { source: null, finished };
    this.effects.set(handle, effect);
    if (this.context) void this.startEffect(this.context, handle, clip, loop, volume);
    else if (loop) this.effects.delete(handle);
    else setTimeout(() => this.endEffect(handle), clip.duration * 1000);
    return handle;
  }

  stopEffect(handle: number): void {
    this.effects.get(handle)?.source?.stop();
    this.effects.delete(handle);
  }

  stopAllEffects(): void {
    for (const handle of [...this.effects.keys()]) this.stopEffect(handle);
  }

  setEffectsVolume(volume: number): void {
    this.effectsVolume = volume;
    if (this.effectsGain) this.effectsGain.gain.value = volume;
  }

  /** While the page is hidden time stands still for all sound. */
  hide(): void {
    void this.context?.suspend();
  }

  show(): void {
    void this.wake();
  }

  private unlock(): void {
    if (!this.context && !this.open()) return;
    if (this.context!.state !== 'running') void this.wake();
  }

  /** False where there is no sound, or not yet: the next touch tries again. */
  private open(): boolean {
    try {
      this.context = this.device.open();
    } catch (error) {
      if (!this.isRefused) log.warn('There is no sound here', error);
      this.isRefused = true;
      return false;
    }
    const out = limiterOf(this.context) ?? this.context.destination;
    this.musicGain = this.gain(this.musicVolume, out);
    this.effectsGain = this.gain(this.effectsVolume, out);
    void this.startMusic();
    return true;
  }

  private async wake(): Promise<void> {
    try {
      await this.context?.resume();
    } catch {
      // It stays silent until the player does something that counts.
    }
  }

  private gain(volume: number, into: AudioNode): GainNode {
    const gain = this.context!.createGain();
    gain.gain.value = volume;
    gain.connect(into);
    return gain;
  }

  private async startMusic(): Promise<void> {
    const { context, music } = this;
    if (!context || !music) return;
    const buffer = await this.device.soundOf(music, context);
    if (!buffer || this.music !== music || this.musicPaused || this.musicSource) return;
    this.musicSource = sourceOf(context, buffer, true);
    this.musicFade = this.gain(1, this.musicGain!);
    this.musicSource.connect(this.musicFade);
    this.musicSource.start(0, this.musicOffset);
    this.musicStart = context.currentTime;
  }

  private silenceMusic(): void {
    const { musicSource, musicFade } = this;
    const now = this.context?.currentTime ?? 0;
    if (musicFade?.gain.setTargetAtTime) {
      musicFade.gain.setTargetAtTime(0, now, ENDING / 5);
      musicSource?.stop(now + ENDING);
    } else musicSource?.stop();
    this.musicSource = this.musicFade = null;
  }

  private async startEffect(
    context: AudioContext,
    handle: number,
    clip: AudioClip,
    loop: boolean,
    volume: number,
  ): Promise<void> {
    const asked = performance.now();
    const buffer = await this.device.soundOf(clip, context);
    // Until the first finger leaves the screen: everything asked for meanwhile would burst out at once.
    while (context.state !== 'running') await this.changeOf(context);
    const effect = this.effects.get(handle);
    if (!effect) return;
    const late = performance.now() - asked > LATEST * 1000;
    if (!buffer || (late && !loop)) {
      this.endEffect(handle);
      return;
    }
    const source = sourceOf(context, buffer, loop);
    if (!loop) {
      const { currentTime } = context;
      source.playbackRate.value = this.rates.next(clip, currentTime, buffer.duration, clip.climbs);
    }
    source.connect(volume === 1 ? this.effectsGain! : this.gain(volume, this.effectsGain!));
    source.onended = () => this.endEffect(handle);
    source.start();
    effect.source = source;
  }

  /** A stopped effect is gone before its end is heard of, so nobody is told. */
  private endEffect(handle: number): void {
    const finished = this.effects.get(handle)?.finished;
    this.effects.delete(handle);
    finished?.();
  }

  /** By the plain handler: not every host knows listeners here. */
  private changeOf(context: AudioContext): Promise<void> {
    this.nextState ??= new Promise((done) => {
      context.onstatechange = () => {
        this.nextState = null;
        done();
      };
    });
    return this.nextState;
  }
}

// By the context's own functions: hosts without a page have no constructors for what it makes.

/** Many loud effects at once would be cut off at the top, which rattles. */
function limiterOf(context: AudioContext): AudioNode | null {
  const limiter = context.createDynamicsCompressor?.();
  if (!limiter) return null;
  limiter.threshold.value = -6;
  limiter.knee.value = 0;
  limiter.ratio.value = 20;
  limiter.attack.value = 0.002;
  limiter.connect(context.destination);
  return limiter;
}

function sourceOf(context: AudioContext, buffer: AudioBuffer, loop: boolean): AudioBufferSourceNode {
  const source = context.createBufferSource();
  source.buffer = buffer;
  source.loop = loop;
  return source;
}
