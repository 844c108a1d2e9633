/*
 * Music calls only set fields, while effects wait in a map under their handle until stopEffect
 * removes them or step has used up their clip's duration.
 */
import type { AudioClip } from '../assets';
import type { AudioOutput } from '../core/platform';

interface Effect {
  readonly clip: AudioClip;
  readonly loop: boolean;
  readonly volume: number;
  /** Remaining time in seconds. */
  secondsLeft: number;
  readonly onFinished: (() => void) | undefined;
}

/** Plays no sound, but records what would be audible. */
export class SilentAudio implements AudioOutput {
  music: AudioClip | null = null;
  isMusicPaused = false;
  musicVolume = 1;
  effectsVolume = 1;
  readonly effects = new Map<number, Effect>();
  private lastSoundEffectId = 0;

  playMusic(clip: AudioClip): void {
    this.music = clip;
    this.isMusicPaused = false;
  }

  pauseMusic(): void {
    this.isMusicPaused = true;
  }

  resumeMusic(): void {
    this.isMusicPaused = false;
  }

  stopMusic(): void {
    this.music = null;
  }

  setMusicVolume(volume: number): void {
    this.musicVolume = volume;
  }

  playEffect(clip: AudioClip, loop: boolean, volume = 1, onFinished?: () => void): number {
    // Incrementing first makes 1 the first handle, so 0 never refers to an effect.
    this.effects.set(++this.lastSoundEffectId, {
      clip,
      loop,
      volume,
      secondsLeft: clip.duration,
      onFinished,
    });
    return this.lastSoundEffectId;
  }

  /**
   * Drops the effect without calling onFinished; an unknown or finished handle changes nothing.
   */
  stopEffect(handle: number): void {
    this.effects.delete(handle);
  }

  setEffectsVolume(volume: number): void {
    this.effectsVolume = volume;
  }

  step(dt: number): void {
    for (const [handle, effect] of this.effects) {
      effect.secondsLeft -= dt;
      // A one-second clip stepped by 0.5 stays at 0.5 left and ends at exactly 0.
      if (effect.loop || effect.secondsLeft > 0) continue;
      // Removed before the callback runs, which may start another effect; this same loop then
      // visits that one too.
      this.effects.delete(handle);
      effect.onFinished?.();
    }
  }
}
