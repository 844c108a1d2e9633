import type { AudioClip } from '../assets';
import { log } from '../core/log';
import type { AudioOutput } from '../core/platform';
import { PitchVariation } from './PitchVariation';

/**
 * Maximum delay of a sound effect in seconds. If its sound isn't ready by then, the effect is skipped, because a late
 * sound would be confusing.
 */
export const MAX_SOUND_EFFECT_DELAY_SECONDS = 0.3;

/** Duration of the fade-out when music stops, in seconds. An abrupt end would make a clicking noise. */
const FADE_OUT_SECONDS = 0.05;

/** Creates a platform's audio context and sounds. */
export interface SoundDevice {
  open(): AudioContext;
  /** Returns the sound for a clip, or null if it can't be created. */
  getSoundBuffer(clip: AudioClip, context: AudioContext): AudioBuffer | Promise<AudioBuffer | null>;
  /** Calls `unlock` whenever the player does something that may allow the browser to play sound. */
  onUserGesture(unlock: () => void): void;
}

interface Effect {
  sourceNode: AudioBufferSourceNode | null;
  onFinished?: () => void;
}

/**
 * Plays music and sound effects. Browsers only allow sound after the player has touched the page. Music that was
 * requested earlier starts at that moment.
 */
export class Sound implements AudioOutput {
  private context: AudioContext | null = null;
  private musicGainNode: GainNode | null = null;
  private effectsGainNode: GainNode | null = null;
  private musicVolume = 1;
  private effectsVolume = 1;

  private music: AudioClip | null = null;
  private musicSourceNode: AudioBufferSourceNode | null = null;
  private musicFadeGainNode: GainNode | null = null;
  private isMusicPaused = false;
  /** Position in the track at which the music continues, in seconds. */
  private musicResumePositionSeconds = 0;
  /** The audio context's time when the music last started. */
  private musicStartTime = 0;

  private readonly effects = new Map<number, Effect>();
  private readonly pitchVariation = new PitchVariation<AudioClip>();
  private lastSoundEffectId = 0;
  private pendingAudioContextChange: Promise<void> | null = null;
  private hasWarnedAboutMissingSound = false;

  constructor(private readonly device: SoundDevice) {
    device.onUserGesture(() => this.unlock());
  }

  playMusic(clip: AudioClip): void {
    this.stopMusic();
    this.music = clip;
    void this.startMusic();
  }

  pauseMusic(): void {
    if (this.isMusicPaused) return;
    this.isMusicPaused = true;
    const { context, musicSourceNode } = this;
    if (context && musicSourceNode) {
      this.musicResumePositionSeconds += context.currentTime - this.musicStartTime;
      this.musicResumePositionSeconds %= musicSourceNode.buffer!.duration;
    }
    this.fadeOutMusic();
  }

  resumeMusic(): void {
    if (!this.isMusicPaused) return;
    this.isMusicPaused = false;
    void this.startMusic();
  }

  stopMusic(): void {
    this.fadeOutMusic();
    this.music = null;
    this.isMusicPaused = false;
    this.musicResumePositionSeconds = 0;
  }

  setMusicVolume(volume: number): void {
    this.musicVolume = volume;
    if (this.musicGainNode) this.musicGainNode.gain.value = volume;
  }

  playEffect(clip: AudioClip, loop: boolean, volume = 1, onFinished?: () => void): number {
    const handle = ++this.lastSoundEffectId;
    const effect: Effect = { sourceNode: null, onFinished };
    this.effects.set(handle, effect);
    if (this.context) void this.startEffect(this.context, handle, clip, loop, volume);
    else if (loop) this.effects.delete(handle);
    else setTimeout(() => this.finishEffect(handle), clip.duration * 1000);
    return handle;
  }

  stopEffect(handle: number): void {
    this.effects.get(handle)?.sourceNode?.stop();
    this.effects.delete(handle);
  }

  setEffectsVolume(volume: number): void {
    this.effectsVolume = volume;
    if (this.effectsGainNode) this.effectsGainNode.gain.value = volume;
  }

  /** Pauses all sound while the page is hidden. */
  hide(): void {
    void this.context?.suspend();
  }

  show(): void {
    void this.resumeContext();
  }

  private unlock(): void {
    if (!this.context && !this.open()) return;
    if (this.context!.state !== 'running') void this.resumeContext();
  }

  /**
   * Opens the audio context. Returns false if that fails. In this case, the next attempt follows when the player
   * touches the screen.
   */
  private open(): boolean {
    try {
      this.context = this.device.open();
    } catch (error) {
      if (!this.hasWarnedAboutMissingSound) log.warn('Sound is not available', error);
      this.hasWarnedAboutMissingSound = true;
      return false;
    }
    const out = createVolumeLimiter(this.context) ?? this.context.destination;
    this.musicGainNode = this.createGainNode(this.musicVolume, out);
    this.effectsGainNode = this.createGainNode(this.effectsVolume, out);
    void this.startMusic();
    return true;
  }

  private async resumeContext(): Promise<void> {
    try {
      await this.context?.resume();
    } catch {
      // The sound stays off until the next attempt, when the player touches the screen or presses a key.
    }
  }

  private createGainNode(volume: number, into: AudioNode): GainNode {
    const gain = this.context!.createGain();
    gain.gain.value = volume;
    gain.connect(into);
    return gain;
  }

  private async startMusic(): Promise<void> {
    const { context, music } = this;
    if (!context || !music) return;
    const buffer = await this.device.getSoundBuffer(music, context);
    if (!buffer || this.music !== music || this.isMusicPaused || this.musicSourceNode) return;
    this.musicSourceNode = createAudioSource(context, buffer, true);
    this.musicFadeGainNode = this.createGainNode(1, this.musicGainNode!);
    this.musicSourceNode.connect(this.musicFadeGainNode);
    this.musicSourceNode.start(0, this.musicResumePositionSeconds);
    this.musicStartTime = context.currentTime;
  }

  private fadeOutMusic(): void {
    const { musicSourceNode, musicFadeGainNode } = this;
    const now = this.context?.currentTime ?? 0;
    if (musicFadeGainNode?.gain.setTargetAtTime) {
      musicFadeGainNode.gain.setTargetAtTime(0, now, FADE_OUT_SECONDS / 5);
      musicSourceNode?.stop(now + FADE_OUT_SECONDS);
    } else musicSourceNode?.stop();
    this.musicSourceNode = this.musicFadeGainNode = null;
  }

  private async startEffect(
    context: AudioContext,
    handle: number,
    clip: AudioClip,
    loop: boolean,
    volume: number,
  ): Promise<void> {
    const requestTime = performance.now();
    const buffer = await this.device.getSoundBuffer(clip, context);
    // The context may only start when the player lifts a finger for the first time. Without waiting here, all effects
    // that were requested until then would play at once.
    while (context.state !== 'running') await this.waitForStateChange(context);
    const effect = this.effects.get(handle);
    if (!effect) return;
    const isLate = performance.now() - requestTime > MAX_SOUND_EFFECT_DELAY_SECONDS * 1000;
    if (!buffer || (isLate && !loop)) {
      this.finishEffect(handle);
      return;
    }
    const source = createAudioSource(context, buffer, loop);
    if (!loop) {
      const { currentTime } = context;
      source.playbackRate.value = this.pitchVariation.choosePlaybackRate(
        clip,
        currentTime,
        buffer.duration,
        clip.pitchRisesOnRepeat,
      );
    }
    source.connect(volume === 1 ? this.effectsGainNode! : this.createGainNode(volume, this.effectsGainNode!));
    source.onended = () => this.finishEffect(handle);
    source.start();
    effect.sourceNode = source;
  }

  /**
   * Called when an effect has finished. If the effect was stopped, the caller isn't notified, because `stopEffect` has
   * already removed it.
   */
  private finishEffect(handle: number): void {
    const onFinished = this.effects.get(handle)?.onFinished;
    this.effects.delete(handle);
    onFinished?.();
  }

  /**
   * Returns a promise that resolves when the state of the context changes. It uses `onstatechange`, because some
   * platforms don't support event listeners here.
   */
  private waitForStateChange(context: AudioContext): Promise<void> {
    this.pendingAudioContextChange ??= new Promise((done) => {
      context.onstatechange = () => {
        this.pendingAudioContextChange = null;
        done();
      };
    });
    return this.pendingAudioContextChange;
  }
}

// The functions below create audio nodes with methods of the context, because mini-app platforms don't support the
// constructors.

/**
 * Creates a node that limits the volume. Without it, many loud effects at once would sound distorted. Returns null if
 * the platform doesn't support this.
 */
function createVolumeLimiter(context: AudioContext): AudioNode | null {
  const limiter = context.createDynamicsCompressor?.();
  if (!limiter) return null;
  limiter.threshold.value = -6;
  limiter.knee.value = 0;
  limiter.ratio.value = 20;
  limiter.attack.value = 0.002;
  limiter.connect(context.destination);
  return limiter;
}

function createAudioSource(context: AudioContext, buffer: AudioBuffer, loop: boolean): AudioBufferSourceNode {
  const source = context.createBufferSource();
  source.buffer = buffer;
  source.loop = loop;
  return source;
}
