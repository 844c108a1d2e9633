import type { AudioClip } from '../assets';
import type { AudioHost } from '../core/host';

interface Effect {
  readonly clip: AudioClip;
  readonly loop: boolean;
  readonly volume: number;
  /** Seconds that are left. */
  left: number;
  readonly finished: (() => void) | undefined;
}

/** Plays nothing, but knows what would be heard. */
export class SilentAudio implements AudioHost {
  music: AudioClip | null = null;
  isMusicPaused = false;
  musicVolume = 1;
  effectsVolume = 1;
  readonly effects = new Map<number, Effect>();
  private lastHandle = 0;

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

  playEffect(clip: AudioClip, loop: boolean, volume = 1, finished?: () => void): number {
    this.effects.set(++this.lastHandle, { clip, loop, volume, left: clip.duration, finished });
    return this.lastHandle;
  }

  stopEffect(handle: number): void {
    this.effects.delete(handle);
  }

  stopAllEffects(): void {
    this.effects.clear();
  }

  setEffectsVolume(volume: number): void {
    this.effectsVolume = volume;
  }

  step(dt: number): void {
    for (const [handle, effect] of this.effects) {
      effect.left -= dt;
      if (effect.loop || effect.left > 0) continue;
      this.effects.delete(handle);
      effect.finished?.();
    }
  }
}
